#include "deckbuilder/CardArt.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <memory>

#include "cardmodel/OrvantaCard.h"
#include "core/CachedResources.h"
#include "presentation/CardFace.h"
#include "presentation/CardPictures.h"
#include "server/SavedDecks.h"

using namespace engine;

// Rows come and go with every change of the deck; those that show the same card share its picture.
static std::map<std::string, std::weak_ptr<Texture>> pictures;
constexpr float PICTURE_WIDTH = 320;

void CardArt::Show(int newCard) {
    if (newCard == card) return;
    card = newCard;
    wanted.clear();
    auto& image = *Get<RawImage>();
    image.texture = nullptr;
    image.SetEnabled(false);
    if (!card) return;
    const TemporaryCard made(card);
    focus = made->IsLocation() ? 0.5f : 0.36f;
    const auto names = CardFace::ArtNames(made);
    const auto found = std::ranges::find_if(names, CardPictures::IsHere);
    if (found != names.end()) wanted = *found;
    OnFrame(0);
}

void CardArt::OnFrame(float) {
    if (wanted.empty()) return;
    TexturePtr texture = pictures[wanted].lock();
    if (!texture) {
        if (!CardPictures::Prepare(wanted, PICTURE_WIDTH)) return;
        pictures[wanted] = texture = CardPictures::Small(wanted, PICTURE_WIDTH);
    }
    wanted.clear();
    auto& image = *Get<RawImage>();
    image.texture = texture;
    image.SetEnabled(texture != nullptr);
    Fit();
}

void CardArt::Fit() {
    auto* image = Get<RawImage>();
    if (!image || !image->texture) return;
    const glm::vec2 size = image->Area().Size();
    if (size.x <= 0 || size.y <= 0) return;
    const float shape = float(image->texture->Width()) / float(image->texture->Height()), window = size.x / size.y;
    if (window < shape) {
        image->uv = {(1 - window / shape) / 2, 0, window / shape, 1};
    } else {
        const float height = shape / window;
        image->uv = {0, std::clamp(1 - focus - height / 2, 0.f, 1 - height), 1, height};
    }
}

void ShowHeroPainting(RawImage& image, int heroCard) {
    image.texture =
        heroCard ? CachedResources::Load<Texture>(fmt::format("HeroArt/hero_{}", SavedDecks::HeroNumber(heroCard)))
                 : nullptr;
    image.SetEnabled(image.texture != nullptr);
}

bool ShowCosmetic(Image& image, int cosmetic) {
    image.sprite = nullptr;
    const CardNumberInfo info = OrvantaCard::GetCardInfo(cosmetic);
    if (info.CardSet == CardSet::AltHeroes) {
        const auto names = CardFace::ArtNames(TemporaryCard(cosmetic));
        const auto found = std::ranges::find_if(names, CardPictures::IsHere);
        if (found != names.end()) image.sprite = Sprite::Of(CardPictures::Local(*found));
    } else if (cosmetic) {
        const char* kind = info.CardSet == CardSet::Sleeves   ? "back"
                           : info.CardSet == CardSet::Playmat ? "playmat"
                                                              : "pet";
        image.sprite = CachedResources::Load<const Sprite>(fmt::format("Cards/512/{}{:03}", kind, info.CardNumber));
    }
    image.SetEnabled(image.sprite != nullptr);
    return image.sprite != nullptr;
}

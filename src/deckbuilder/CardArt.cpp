/*
 * Shows a card's painting in a window of any shape, cropped around a height that suits the kind of
 * card. Show empties the image and starts Load, which waits for the file, takes a texture that
 * another row holds or makes one, and lets Fit choose the visible part. The shared map holds weak
 * pointers, so it keeps no texture alive by itself.
 */
#include "deckbuilder/CardArt.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>
#include <memory>

#include "cardmodel/OrvantaCard.h"
#include "core/CachedResources.h"
#include "core/base/CoroutineManager.h"
#include "presentation/CardFace.h"
#include "presentation/CardPictures.h"
#include "presentation/DelayedLoadTexture.h"
#include "session/SavedDecks.h"

using namespace engine;

// Rows come and go with every change of the deck; those that show the same card share its picture.
static std::map<std::string, std::weak_ptr<Texture>> pictures;
constexpr float PICTURE_WIDTH = 320;

void CardArt::Show(int newCard) {
    // Showing the same card again neither blanks its picture nor starts a second load.
    if (newCard == card) return;
    card = newCard;
    auto& image = *Get<RawImage>();
    image.texture = nullptr;
    image.SetEnabled(false);
    if (!card) return;
    const TemporaryCard made(card);
    focus = made->IsLocation() ? 0.5f : made->IsHero() ? 0.46f : 0.36f;  // some heroes are painted from close by
    CoroutineManager::Start(Load(card, CardFace::ArtNames(made)), Ref(this));
}

Routine CardArt::Load(int wanted, std::vector<std::string> names) {
    co_yield DelayedLoadTexture::Arrival(names, CardPictures::FOLDER);
    const std::string found = DelayedLoadTexture::FirstHere(names, CardPictures::FOLDER);
    if (found.empty()) co_return;
    // Tries once a frame until the picture is prepared, another row has made it, or this row has
    // turned to another card.
    while (wanted == card && !pictures[found].lock() && !CardPictures::Prepare(found, PICTURE_WIDTH))
        co_yield NextFrame;
    if (wanted != card) co_return;
    // Looked up again, as another row may have made the texture during the wait.
    TexturePtr texture = pictures[found].lock();
    if (!texture) pictures[found] = texture = CardPictures::Small(found, PICTURE_WIDTH);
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
        // The window is narrower than the picture: full height, with equal parts cut from both
        // sides.
        image->uv = {(1 - window / shape) / 2, 0, window / shape, 1};
    } else {
        const float height = shape / window;
        // Centres the strip on focus, which counts from the top while uv counts from the bottom.
        // At height 0.5, a focus of 0.36 starts it at 0.39; a focus of 0.1 would give 0.65 and is
        // held at 0.5, so the strip stays inside the picture.
        image->uv = {0, std::clamp(1 - focus - height / 2, 0.f, 1 - height), 1, height};
    }
}

// Card 0 clears the image, and a painting that is not found hides it as well.
void ShowHeroPainting(RawImage& image, int heroCard) {
    image.texture = heroCard
                        ? CachedResources::Load<Texture>(fmt::format("HeroArt/hero_{}", CardIds::HeroNumber(heroCard)))
                        : nullptr;
    image.SetEnabled(image.texture != nullptr);
}

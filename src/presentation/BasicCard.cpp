/*
 * Gives a card object its looks, from the data of a card or from a plain image name. Either way
 * Prepare first clears what the former card left, so one object can show many cards in turn.
 * SetInfo then lets the composite draw the card if there is one that can, else falls back on a
 * front texture or a foil, and adds the digits last. Pointer events are only passed on to manager,
 * and dropped while there is none.
 */
#include "presentation/BasicCard.h"

#include <fmt/format.h>

#include <utility>

#include "cardmodel/OrvantaCard.h"
#include "core/CachedResources.h"
#include "engine/render/Textures.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"

using namespace engine;

namespace {

// The children of cardItems that ShowNumber fills. A place missing here wouldn't be hidden by
// Prepare and would keep the number of the former card.
constexpr const char* DIGITS[] = {"attack", "health", "health01", "health10", "health001", "health010", "health100"};
constexpr int FIRST_PRODUCT = 500, LAST_PRODUCT = 899, FIRST_DECK = 600;

bool IsCosmetic(CardSet set) { return set == CardSet::Sleeves || set == CardSet::Playmat || set == CardSet::Pets; }

// Numbers are filled up to three digits, so number 7 of Skeinfall is kn007. Sets without a case of
// their own share the prefix om.
std::string FaceName(CardSet set, int number) {
    switch (set) {
        case CardSet::Vessarite:
            return fmt::format("va{:03}", number);
        case CardSet::Skeinfall:
            return fmt::format("kn{:03}", number);
        case CardSet::Tarnholds:
            return fmt::format("tz{:03}", number);
        case CardSet::Kindlerise:
            return fmt::format("ki{:03}", number);
        case CardSet::Campaign:
            return fmt::format("cp{:03}", number);
        case CardSet::Sleeves:
            return fmt::format("back{:03}", number);
        case CardSet::Playmat:
            return fmt::format("playmat{:03}", number);
        case CardSet::Pets:
            return fmt::format("pet{:03}", number);
        default:
            return fmt::format("om{:03}", number);
    }
}

// The first nine numbers have names of their own, the decks are counted from 600: 503 gives
// cards/knpack, 602 gives cards/vadeck02.
std::string ProductName(int number) {
    constexpr const char* packs[] = {"vessarite", "vapack", "vapack2",     "knpack",   "tzpack",
                                     "kipack",    "cppack", "premiumpack", "prizepack"};
    const size_t pack = size_t(number - FIRST_PRODUCT);
    return pack < std::size(packs) ? std::string("cards/") + packs[pack]
                                   : fmt::format("cards/vadeck{:02}", number - FIRST_DECK);
}

void Activate(const Ref<SceneObject>& object, bool isActive) {
    if (object) object->SetActive(isActive);
}

}  // namespace

// A scene file may name the card.
void BasicCard::OnCreated() {
    if (cardNumberAndSet) SetCard(cardNumberAndSet);
}

void BasicCard::SetCard(int theCardNumberAndSet) {
    cardNumberAndSet = theCardNumberAndSet;
    Owner().name = fmt::format("Card {}", theCardNumberAndSet);
    SetInfo(TemporaryCard(theCardNumberAndSet));
}

// Has to run before anything is shown or registered for the new card, since it hides the layers
// and digits and resets the textures.
void BasicCard::Prepare() {
    for (auto* layer : {&foil, &blockchainFoil, &blockchainFrame}) Activate(*layer, false);
    if (cardItems)
        for (const char* digit : DIGITS) Activate(cardItems->Child(digit), false);
    Loader().ResetTextures();
}

void BasicCard::SetInfo(Card card) {
    Prepare();
    const bool isAltHero = card->CardSet == CardSet::AltHeroes;
    // Such a card counts as a foil hero whatever flag and type it came with. This must happen
    // before isPrecious is worked out, or it would get an ordinary front.
    if (isAltHero) {
        card->CardFlag = CardFlag::Foil;
        card->CardType = CardTypeEnum::Hero;
    }
    const bool isPrecious = card->CardFlag == CardFlag::Foil || card->CardFlag == CardFlag::Blockchain;
    auto* composite = Get<CardComposite>();
    // False without a composite, or when the composite doesn't take the card; the simple textures
    // below are for these cases.
    const bool isComposed = composite && composite->Show(card, isPrecious, isPrecious && !isAltHero);
    const int number = card->CardNumber;
    // Sleeves, playmats, pets and alt heroes may have numbers in the same range without being
    // products.
    const bool isProduct =
        number >= FIRST_PRODUCT && number <= LAST_PRODUCT && !IsCosmetic(card->CardSet) && !isAltHero;
    if (!isComposed && !isPrecious) SetFront(card);
    // A product that isn't composed ends here: it has no digits, and its object keeps its scale.
    if (!isComposed && isProduct) return;
    if (isPrecious) SetFoil(card, isComposed);
    SetSize(card->CardSet == CardSet::Playmat);
    if (!IsCosmetic(card->CardSet) && number > 0) SetStats(card);
}

void BasicCard::SetFront(Card card) {
    const int number = card->CardNumber;
    // Without a number the front borrows the material of the card's back, and so shows a face-down
    // card. If there is no back either, the front stays as it is.
    if (number <= 0) {
        if (auto* back = cardBack ? cardBack->Get<Renderer>() : nullptr)
            Front().SetSharedMaterial(back->SharedMaterial());
        return;
    }
    const bool isCosmetic = IsCosmetic(card->CardSet) || card->CardSet == CardSet::AltHeroes;
    if (isCosmetic || number < FIRST_PRODUCT || number > LAST_PRODUCT) {
        // An Alt card has a picture of its own: kn007b instead of kn007.
        const char* suffix = Has(card->CardFlag, CardFlag::Alt) ? "b" : "";
        return Loader().RegisterTexture(cardFront.Get(), FaceName(card->CardSet, number) + suffix);
    }
    const std::string product = ProductName(number);
    TexturePtr picture = CachedResources::Load<Texture>(product);
    if (!picture) {  // a card's back until it has come from the content host
        picture = CachedResources::Load<Texture>("Cards/512/back000");
        Loader().RegisterTexture(cardFront.Get(), product);
    }
    Front().OwnMaterial().texture = picture;
}

void BasicCard::SetFoil(Card card, bool isComposed) {
    const bool isBlockchain = card->CardFlag == CardFlag::Blockchain;
    const bool isAltHero = card->CardSet == CardSet::AltHeroes;
    const auto& layer = isBlockchain ? blockchainFoil : foil;
    // The frame belongs to a composed card too, while the layer is only for cards drawn from plain
    // textures.
    Activate(blockchainFrame, isBlockchain);
    Activate(layer, !isComposed && !isAltHero);
    if (isComposed || card->CardSet == CardSet::Pets) return;
    const std::string name =
        isAltHero ? fmt::format("ah{:04}", int(card->CardNumber)) : FaceName(card->CardSet, card->CardNumber);
    const bool isSheet = card->CardSet == CardSet::Sleeves || card->CardSet == CardSet::Playmat;
    // Foil number 7 of Skeinfall takes kn007f for its front and kn007fm for the layer. Sleeves and
    // playmats keep the plain name for the front, such as back003, with back003fm for the layer.
    Loader().RegisterTexture(cardFront.Get(), isSheet ? name : name + "f", layer.Get(), name + "fm");
}

// The scale is set back to 1 because the object may have shown a playmat before. In the
// DailyReward scene it is left alone.
void BasicCard::SetSize(bool isPlaymat) {
    if (isPlaymat)
        GetTransform().SetLocalScale({1, 1, 0.42f});
    else if (Scenes::ActiveName() != "DailyReward")
        GetTransform().SetLocalScale({1, 1, 1});
}

void BasicCard::SetStats(Card card) {
    if (card->IsHero() || card->IsAlly()) {
        const int health = card->CurHealth;
        // Up to 40 one picture holds the whole number, above that each digit has its own place: 27
        // goes to health as it is, 57 becomes 5 and 7, 125 becomes 1, 2 and 5.
        if (health <= 40) {
            ShowNumber("health", health);
        } else if (health < 100) {
            ShowNumber("health10", health / 10);
            ShowNumber("health01", health % 10);
        } else {
            ShowNumber("health100", health / 100 % 10);
            ShowNumber("health010", health / 10 % 10);
            ShowNumber("health001", health % 10);
        }
    }
    if (card->IsAlly() || card->IsWeapon()) ShowNumber("attack", card->Attack);
    // Armor shows its durability in the place of the attack and its defense in that of the health.
    // Below, a weapon shows its durability only up to 39.
    if (card->IsArmor()) {
        ShowNumber("attack", card->Durability);
        ShowNumber("health", card->Defense);
    } else if (card->IsWeapon() ? card->Durability <= 39 : card->HasActualDurability()) {
        ShowNumber("health", card->Durability);
    }
}

void BasicCard::ShowNumber(const char* place, int number) {
    SceneObject* digit = cardItems ? cardItems->Child(place) : nullptr;
    auto* renderer = digit ? digit->Get<Renderer>() : nullptr;
    if (!renderer) return;
    const TexturePtr picture = CachedResources::Load<Texture>(fmt::format("cards/numbers/{}", number));
    // A number without a picture hides its place instead of showing an empty one.
    digit->SetActive(picture != nullptr);
    renderer->OwnMaterial().texture = picture;
}

// Shows a picture by name, without card data and so without digits. The composite has to be
// hidden, as it may still show the former card. A cardNo of 0 registers no picture.
void BasicCard::SetCard(int cardNo, const std::string& imageName) {
    cardNumberAndSet = cardNo;
    Owner().name = fmt::format("Card {}", cardNo);
    Prepare();
    if (auto* composite = Get<CardComposite>()) composite->Hide();
    if (cardNo > 0) Loader().RegisterTexture(cardFront.Get(), imageName);
    SetSize(imageName.starts_with("playmat"));
}

// Made at the first request and kept from then on. The digits are gathered from thousands down to
// ones, and a list too short for this type is skipped, so a count may have fewer than four places.
CountText* BasicCard::GetCount(int type) {
    auto& count = counts.at(size_t(type));
    if (count) return count.Get();
    std::vector<SceneObject*> digits;
    for (auto* places : {&numThousands, &numHundreds, &numTens, &numOnes})
        if (size_t(type) < places->size()) digits.push_back((*places)[size_t(type)].Get());
    count = CountText::Create(digits, true, false);
    return count.Get();
}

// The counts are emptied but kept for the next use. Clearing manager cuts the card off from its
// former screen, so later pointer events don't reach it.
void BasicCard::ResetForPool() {
    for (auto& count : counts)
        if (count) count->SetText("");
    if (auto* composite = Get<CardComposite>()) composite->SetTint({});
    Front().OwnMaterial().color = {};
    manager = nullptr;
}

void BasicCard::OnPointerDown(PointerEvent&) {
    if (manager) manager->OnCardDown(Owner());
}
void BasicCard::OnPointerUp(PointerEvent&) {
    if (manager) manager->OnCardUp(Owner());
}
void BasicCard::OnPointerEnter(PointerEvent&) {
    if (manager) manager->OnCardOver(Owner());
}
void BasicCard::OnPointerExit(PointerEvent&) {
    if (manager) manager->OnCardOut(Owner());
}
void BasicCard::OnDrag(PointerEvent&) {
    if (manager) manager->OnCardDrag(Owner());
}

void BasicCard::Describe(Type<BasicCard>& type) {
    // Scene files call this field card, and OnCreated shows the card it names.
    type.Field("card", &BasicCard::cardNumberAndSet);
    // The only required one, as its renderer is handed on unchecked; layers, back and digits are
    // skipped where they aren't set.
    FIELD(cardFront).Required();
    FIELD(foil);
    FIELD(blockchainFoil);
    FIELD(blockchainFrame);
    FIELD(cardBack);
    FIELD(cardItems);
    FIELD(numOnes);
    FIELD(numTens);
    FIELD(numHundreds);
    FIELD(numThousands);
}

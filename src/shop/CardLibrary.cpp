#include "shop/CardLibrary.h"

#include <algorithm>

#include "cardmodel/OrvantaCard.h"
#include "engine/render/Camera.h"
#include "session/Decks.h"
#include "session/Player.h"

using namespace engine;

namespace CardLibrary {

std::string CountLabel(int number, bool displayOneQty) {
    if (number < (displayOneQty ? 1 : 2)) return "";
    return number < 1000 ? "x" + std::to_string(number) : std::to_string(std::min(number, 9999));
}

void DrawNumberOfCard(BasicCard& card, int number, bool displayOneQty, int kind) {
    constexpr Color TINTS[] = {Hex(0xFFFFFF), Hex(0xF2BD62), Hex(0x7FD8FF)};
    CountText* count = card.GetCount(kind);
    if (!count) return;
    count->SetText(CountLabel(number, displayOneQty));
    count->Get<TextMesh>()->color = TINTS[kind];
}

void PrepareFace(BasicCard& card) {
    const auto* composite = card.Get<CardComposite>();
    if (!composite->IsShowing() || !composite->face->picture) return;
    const float unit = Camera::Main()->PixelsPerUnit(card.GetTransform().Position());
    composite->face->picture->For(CardComposite::HEIGHT * unit);
}

int SortScore(int cardNumber) {
    const CardNumberInfo card = OrvantaCard::GetCardInfo(cardNumber);
    const bool isFoil = card.CardFlag == CardFlag::Foil, isBlockchain = card.CardFlag == CardFlag::Blockchain;
    const int number = card.CardNumber, tens = number * 10,
              print = isBlockchain                     ? -3
                      : isFoil                         ? -2
                      : card.CardFlag == CardFlag::Alt ? -1
                                                       : 0;
    // Heroes that were printed again stand beside their first print, and those of later sets among the first heroes.
    const auto hero = [&](int first) { return tens - (isBlockchain ? 2 : isFoil ? 1 : 0) + first; };
    const int plain = (tens + print) * 100;
    const int score = [&] {
        switch (card.CardSet) {
            case CardSet::Omenreach:
                return number > 200 ? hero(-1998) * 100 : plain + 1'000'000;
            case CardSet::Skeinfall:
                return number <= 10 ? hero(20205) : number > 200 ? hero(18505) : plain + 2'000'000;
            case CardSet::Tarnholds:
                return number >= 300 ? hero(17207) : plain + 3'000'000;
            case CardSet::Campaign:
                return plain + 4'000'000;
            case CardSet::Kindlerise:
                return number > 200 ? hero(18605) : plain + 5'000'000;
            case CardSet::AltHeroes:
                return plain + 61'000'000;
            default:
                return plain;
        }
    }();
    return card.CardType == CardTypeEnum::Hero ? score + 700'000'000 : score;
}

glm::vec3 FacingPlayer(int cardId) {
    return TemporaryCard(cardId)->IsLocation() ? glm::vec3(0, 270, 90) : glm::vec3(90, 180, 0);
}

int CanSellQty(int cardId) {
    return std::max(
        0, GameManager::GetLibraryCount(cardId) - int(std::ranges::count(GameManager::decks.playerDeck, cardId)));
}

}  // namespace CardLibrary

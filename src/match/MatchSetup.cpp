#include "match/MatchSetup.h"

#include <algorithm>

#include "cardmodel/ScriptClass.h"
#include "match/GameModel.h"

namespace {

// A deck may hold its hero in other clothes, too, and he appears in those.
int Dressed(int hero, const MatchSetup::Deck& deck) {
    const auto classOf = [](int id) {
        const CardNumberInfo info = OrvantaCard::GetCardInfo(id);
        return &ScriptClass::For(info.CardSet, info.CardNumber);
    };
    int dressed = hero;
    for (int id : deck)
        if (OrvantaCard::GetCardInfo(id).CardSet == CardSet::AltHeroes && classOf(id) == classOf(hero)) dressed = id;
    return dressed;
}

}  // namespace

bool MatchSetup::IsHero(int cardNumberAndSet) {
    return OrvantaCard::GetCardInfo(cardNumberAndSet).CardType == CardTypeEnum::Hero;
}

bool MatchSetup::IsCosmetic(int cardNumberAndSet) {
    CardSet set = OrvantaCard::GetCardInfo(cardNumberAndSet).CardSet;
    return set == CardSet::Sleeves || set == CardSet::Playmat || set == CardSet::Pets || set == CardSet::AltHeroes;
}

void MatchSetup::CreateCards(const std::array<Deck, 2>& decks, OwnerSideEnum first) {
    const OwnerSideEnum sides[] = {first, OppositeOf(first)};
    auto deckOf = [&](OwnerSideEnum side) -> const Deck& { return decks[static_cast<std::size_t>(side)]; };
    for (OwnerSideEnum side : sides)
        for (int id : deckOf(side))
            if (!IsCosmetic(id) && IsHero(id)) GameModel::SetHero(OrvantaCard::Create(Dressed(id, deckOf(side)), side));
    std::size_t longest = std::max(decks[0].size(), decks[1].size());
    for (std::size_t i = 0; i < longest; ++i)
        for (OwnerSideEnum side : sides) {
            const Deck& deck = deckOf(side);
            if (i < deck.size() && !IsCosmetic(deck[i]) && !IsHero(deck[i]))
                GameModel::AddDeck(OrvantaCard::Create(deck[i], side));
        }
}

#include "cardsets/ki/Families.h"

// Duration 3. Ships can't use abilities. Fire damage is reduced by 1. When Torrential Downpurr enters play, shuffle
// all allies with predator that cost 3 or more into their owners' decks.
struct ki151 final : LastingSupport<3> {
    void Init() override { Support("Torrential Downpurr", {.cost = 3, .rarity = Common, .use = Neutral}); }
    void OnCast() override {
        SpecificCard::OnCast();
        if (!PassivesOn()) return;
        CardList soaked = Where(AllAllies(), [](Card ally) {
            return ally->CastCost >= 3 && ally->HasKeywordAbility(Predator) &&
                   GameModel::CheckCanUsePassiveAbilities(ally);
        });
        for (Card ally : soaked) ShuffleAllyIntoItsOwnersDeck(ally);
    }
    bool CheckCanUseAbilities(Card check) override { return !check->IsShip(); }
    int GetDamageReduction(Card, int, Card, bool, AttackTypeEnum type, bool) override {
        return type == Fire && PassivesOn() ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return check->IsShip() ? Popup("Can't activate abilities.") : "";
    }
};

#include "cardmodel/SpecificCard.h"

// Heal your hero or a friendly ally for 4. Remove its negative effects and enemy attachments.
struct va091 final : SpecificCard {
    void Init() override { Ability("Healing Touch", {.cost = 3, .rarity = Common, .use = Priest, .targets = 1}); }
    CardList GetTargets() override {
        CardList friends{MyHero()};
        friends.Add(MyAllies());
        return Where(friends, [this](Card card) { return NeedsCare(card); });
    }
    void OnCast() override {
        MoveToCastPosition();
        DoNewEffect(healSwirl, FirstTarget());
        FirstTarget()->Heal(4, MyHero());
        Cleanse(FirstTarget());
        MoveCastCardToGraveyard();
    }
};

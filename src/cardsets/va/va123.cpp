/*
 * Turns allies in the graveyard into healing, then exiles itself instead of joining them there.
 */
#include "cardmodel/SpecificCard.h"

// Exile up to 5 allies from your graveyard. Heal your hero for 2 for each. Exile Soul Reaper.
struct va123 final : SpecificCard {
    void Init() override { Ability("Soul Reaper", {.cost = 3, .rarity = Common, .use = Elemental}); }
    bool CanCast() override { return !Souls().IsEmpty(); }
    void OnCast() override {
        MoveToCastPosition();
        const CardList souls = Souls();
        // Both the exiles and the healing use this capped count: 7 souls exile 5 and heal 10.
        const int count = std::min(souls.Count(), 5);
        for (int i = 0; i < count; ++i) GameModel::ExileFromGraveyard(souls[i]);
        DoNewEffect(MySide() == OwnerSideEnum::Player ? oldSoulReaperPlayer : oldSoulReaperOpponent, {});
        MyHero()->Heal(2 * count, MyHero());
        GameModel::Exile(parent, true, false);
    }
    float AI_ActionScore() override {
        const int souls = Souls().Count(), missing = MyHero()->MaxHealth - MyHero()->CurHealth;
        // Five souls with 8 health missing score 100, with 4 missing -100; above ten souls the
        // missing health doesn't matter.
        return souls > 10 || (souls > 3 && souls < missing) ? 100 : -100;
    }

private:
    static CardList Souls() {
        return Where(GameModel::Graveyard(), [](Card card) { return card->IsAlly(); });
    }
};

#include "cardmodel/SpecificCard.h"

// Destroy the ally with the highest health. Play only with a friendly ally.
struct kn136 final : SpecificCard {
    void Init() override { Ability("The Bigger They Are", {.cost = 4, .rarity = Common, .use = Human}); }
    bool CanCast() override { return !GameModel::Allies().IsEmpty(); }
    void OnCast() override {
        BlockInput(1);
        SpellDamage(Biggest(), 99);
        MoveCastCardToGraveyard();
    }
    float AI_ActionScore() override { return CanCast() && !IsMine(Biggest()) ? 0 : -100; }

private:
    Card Biggest() const {
        CardList allies = MyAllies();
        allies.Add(TheirAllies());
        return Best(allies, [](Card ally) -> int { return ally->CurHealth; });
    }
};

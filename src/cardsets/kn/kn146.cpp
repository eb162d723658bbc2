#include "cardmodel/SpecificCard.h"

// Destroy the ally with the highest attack. Play only with a friendly ally.
struct kn146 final : SpecificCard {
    void Init() override { Ability("The Harder They Fall", {.cost = 4, .rarity = Common, .use = Shadow}); }
    bool CanCast() override { return !GameModel::Allies().IsEmpty(); }
    void OnCast() override {
        BlockInput(1);
        SpellDamage(Strongest(), 99);
        MoveCastCardToGraveyard();
    }
    float AI_ActionScore() override { return CanCast() && !IsMine(Strongest()) ? 0 : -100; }

private:
    Card Strongest() const {
        CardList allies = MyAllies();
        allies.Add(TheirAllies());
        return Best(allies, [](Card ally) -> int { return ally->Attack; });
    }
};

#include "cardmodel/SpecificCard.h"

// Duration 1. The enemy hero can't attack or use its ability. When Interference is played, your hero's shadow energy
// rises to that of the enemy hero.
struct om098 final : SpecificCard {
    void Init() override { Support("Interference", {.cost = 4, .rarity = Uncommon, .use = Elemental}); }
    void OnCast() override {
        GameModel::AddItem(parent);
        MyHero()->SetShadowEnergy(std::max(int(MyHero()->ShadowEnergy), int(TheirHero()->ShadowEnergy)));
    }
    void OnTurnStart() override { Destroy(parent); }
    int GetDuration() override { return 1; }
    bool CheckCanUseAbilities(Card check) override { return !check->IsHero() || IsMine(check); }
    bool CanAttack(Card check) override { return CheckCanUseAbilities(check); }
    std::string GetPopupContentForCard(Card check) override {
        return CheckCanUseAbilities(check) ? "" : Popup("Can't activate ability or attack.");
    }
};

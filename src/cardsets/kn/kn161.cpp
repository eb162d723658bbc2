#include "cardmodel/SpecificCard.h"

// When your hero is damaged, Startleshell Vest has +2 defense until the end of the turn. 1D: Deal damage equal to
// Startleshell Vest's defense to an ally.
struct kn161 final : SpecificCard {
    OwnerSideEnum startledIn = OwnerSideEnum::Unset;  // whose turn it was

    void Init() override {
        Armor("Startleshell Vest", {.cost = 2,
                                    .defense = 1,
                                    .durability = 2,
                                    .rarity = Common,
                                    .use = Neutral,
                                    .abilityCost = 1,
                                    .abilityTargets = 1});
        parent->UsesDurability = true;
    }
    void OnCast() override {
        GameModel::AddItem(parent);
        if (GameModel::Data().ActiveHeroWasDealtDamageThisTurn) Startle();
    }
    void OnAfterDamage(Card damagedCard, DamageInfo&) override {
        if (damagedCard == MyHero()) Startle();
    }
    void OnTurnStart() override { CalmDown(TheirSide()); }
    void OnTurnEnd() override { CalmDown(MySide()); }
    CardList GetAbilityTargets() override { return GetTargets_AllAllies(); }
    void OnUseAbility() override {
        SpellDamage(FirstTarget(), parent->Defense);
        LoseDurability();
    }
    Card AI_PickBestTarget() override {
        Card enemy = AI_PickBestToDamage(GetAbilityTargets(), parent->Defense);
        return enemy ? enemy : GetAbilityTargets().FirstOrNone();
    }
    float AI_ActionScore() override {
        if (!GameModel::ItemsContains(parent)) return AI_ActionScoreHeroItem();
        return TheirAllies().IsEmpty() ? -100 : 0;
    }

private:
    void Startle() {
        if (startledIn == GameModel::CurSide() || !PassivesOn()) return;
        if (startledIn == OwnerSideEnum::Unset) parent->SetDefense(parent->Defense + 2);
        startledIn = GameModel::CurSide();
    }
    void CalmDown(OwnerSideEnum turnOf) {
        if (startledIn != turnOf) return;
        parent->SetDefense(parent->Defense - 2);
        startledIn = OwnerSideEnum::Unset;
    }
};

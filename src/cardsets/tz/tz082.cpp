#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. When it takes damage during your opponent's turn, heal your hero for as much.
struct tz082 final : SpecificCard {
    void Init() override { Attachment("Sacred Martyr", {.cost = 1, .rarity = Common, .use = Priest, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (!IsMyHost(damagedCard) || IsMyTurn() || di.DamageType == AttackTypeEnum::HealthReduction) return;
        GameModel::GetHero(damagedCard)->Heal(std::min<int>(di.Damage, damagedCard->CurHealth), damagedCard);
    }
};

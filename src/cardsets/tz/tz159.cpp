#include "cardmodel/SpecificCard.h"

// Attach to a friendly Aldmor ally. It has additional attack equal to the higher shadow energy of both heroes, up to
// 4. When it kills an enemy ally, your hero gains 1 shadow energy.
struct tz159 final : SpecificCard {
    void Init() override { Attachment("Urge to Ascend", {.cost = 4, .rarity = Common, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyTypeAllies_ForAttachment(Aldmor); }
    int GetAttackValueChange(Card card) override {
        return IsMyHost(card) ? std::min(4, std::max<int>(MyHero()->ShadowEnergy, TheirHero()->ShadowEnergy)) : 0;
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        Card host = parent->AttachedTo;
        if (!host || IsMine(damagedCard) || !IsFatal(di, host, damagedCard)) return;
        Card hero = GameModel::GetHero(host);
        hero->SetShadowEnergy(hero->ShadowEnergy + 1);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

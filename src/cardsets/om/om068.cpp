#include "cardmodel/SpecificCard.h"

// Attach to your hero. When an attachment that was targeted during your turn is destroyed, heal your hero for 3 and it
// gains 1 shadow energy.
struct om068 final : SpecificCard {
    Card targeted, targeter;

    void Init() override { Attachment("Lingering Essence", {.cost = 2, .rarity = Common, .use = Priest}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    void OnTargeted(Card by, Card target) override {
        if (!IsMyTurn()) return;
        if (target && target->IsAbility())
            targeted = target, targeter = by;
        else if (by != targeter)
            targeted = targeter = {};
    }
    void OnTurnEnd() override { targeted = targeter = {}; }
    void OnCardDetached(Card attachedTo, Card removed, bool dontKill, OwnerSideEnum, OwnerSideEnum) override {
        const bool isCrew = attachedTo->IsShip() && removed->OriginalCardType == CardTypeEnum::Ally;
        if (removed == targeted && !dontKill && !isCrew && IsMyTurn()) Reward();
    }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        if (targeted == parent && !dontKill) Reward();
        SpecificCard::Detach(dontKill, parentLeftPlay);
    }

private:
    void Reward() const {
        Card hero = MyHero();
        hero->SetShadowEnergy(hero->ShadowEnergy + 1);
        hero->Heal(3, hero);
        DoNewEffect(healTiny, hero);
    }
};

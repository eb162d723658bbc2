#include "cardmodel/SpecificCard.h"

// Attach to your hero. Your weapon gains 1 attack. When your hero kills an ally in combat, your allies gain 1 attack.
struct tz058 final : SpecificCard {
    void Init() override { Attachment("Carnage", {.cost = 1, .rarity = Uncommon, .use = Warrior}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override {
        AttachTo(MyHero());
        if (!PassivesOn()) return;
        for (Card item : CardList(MyItems()))
            if (item->IsWeapon()) Strengthen(item);
    }
    void OnBeforeDamage(Card damagedCard, DamageInfo& di) override {
        if (!IsDeadlyBlow(di, MyHero(), damagedCard)) return;
        for (Card ally : CardList(MyAllies())) Strengthen(ally);
    }

private:
    void Strengthen(Card card) const {
        card->GainBaseAttack(1);
        DoNewEffect(holyBuff, card);
    }
};

#include "cardmodel/SpecificCard.h"

// Attach to your hero. While you have only one ally, it has +2 attack and is immune to enemy attachments.
struct om097 final : SpecificCard {
    void Init() override { Attachment("Super Focus", {.cost = 4, .rarity = Uncommon, .use = Elemental}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    int GetAttackValueChange(Card card) override { return IsMyAlly(card) && MyAllies().Count() < 2 ? 2 : 0; }
    bool CheckImmuneToEnemyAttachments(Card check) override { return IsMyAlly(check) && MyAllies().Count() < 2; }
    std::string GetPopupContentForCard(Card check) override {
        return AttackPopup(check, " attack, immune to enemy attachments.");
    }
};

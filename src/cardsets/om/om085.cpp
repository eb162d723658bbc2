#include "cardmodel/SpecificCard.h"

// Attach to your hero. Your weapon has +1 attack while you have 2 or more allies.
struct om085 final : SpecificCard {
    void Init() override { Attachment("Unstoppable", {.cost = 2, .rarity = Common, .use = Vorrak}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    int GetAttackValueChange(Card card) override {
        if (!card->IsWeapon() || card != MyWeapon()) return 0;
        return Where(MyAllies(), [](Card ally) { return ally->CurHealth > 0; }).Count() >= 2 ? 1 : 0;
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

#include <fmt/format.h>

#include "cardmodel/SpecificCard.h"

// Attach to your hero. When an enemy ally is destroyed, heal your hero for 2. When Rampage has healed 12 or more
// damage, destroy it.
struct va068 final : SpecificCard {
    int damageHealed = 0;

    void Init() override { Attachment("Rampage", {.cost = 4, .rarity = Uncommon, .use = Warrior}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    void OnDestroyed(Card card, OwnerSideEnum sideBefore) override {
        Card hero = parent->AttachedTo;
        if (!card->IsAlly() || sideBefore == hero->OwnerSide || !hero->IsDamaged()) return;
        damageHealed += std::min(hero->MaxHealth - hero->CurHealth, 2);
        hero->Heal(2, hero);
        DoNewEffect(healTiny, hero);
        if (damageHealed > 11) Destroy(parent);
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup(fmt::format("{} damage has been healed.", damageHealed)) : "";
    }
};

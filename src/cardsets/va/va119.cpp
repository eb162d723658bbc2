#include <fmt/format.h>

#include "cardmodel/SpecificCard.h"

// Attach to your hero. At the start of your turn, if you have no allies, heal your hero for 2. When Lone Wolf has
// healed 12 or more damage, destroy it.
struct va119 final : SpecificCard {
    int damageHealed = 0;

    void Init() override { Attachment("Lone Wolf", {.cost = 4, .rarity = Common, .use = Vorrak}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    void OnTurnStart() override {
        Card hero = parent->AttachedTo;
        if (!GameModel::Allies().IsEmpty() || !hero->IsDamaged()) return;
        damageHealed += std::min(hero->MaxHealth - hero->CurHealth, 2);
        hero->Heal(2, hero);
        DoNewEffect(healTiny, hero);
        BlockInput(1);
        if (damageHealed > 11) Destroy(parent);
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup(fmt::format("{} damage has been healed.", damageHealed)) : "";
    }
};

#include "cardmodel/SpecificCard.h"

// Attach to the enemy hero until the end of its next turn. It loses 1 shadow energy and can't use its ability.
struct va152 final : SpecificCard {
    void Init() override { Attachment("Drain Power", {.cost = 1, .rarity = Common, .use = Neutral}); }
    bool CanCast() override {
        Card hero = TheirHero();
        return hero->CanBeTargetedBy(MyHero(), false) && !hero->HasAttached(152, CardSet::Vessarite);
    }
    void OnCast() override {
        TheirHero()->SetShadowEnergy(TheirHero()->ShadowEnergy - 1);
        AttachTo(TheirHero());
    }
    bool CheckCanUseAbilities(Card check) override { return !IsMyHost(check); }
    void OnTurnEnd() override { Destroy(parent); }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup("Can't activate hero ability.") : "";
    }
};

/*
 * Improves a bow and, through it, the hero: the attack bonus goes to the host, ambush to the hero.
 */
#include "cardmodel/SpecificCard.h"

// Attach to your bow. It has +1 attack and your hero has ambush.
struct va081 final : SpecificCard {
    void Init() override { Attachment("Aimed Shot", {.cost = 2, .rarity = Common, .use = Hunter, .targets = 1}); }
    CardList GetTargets() override {
        return Where(MyItems(), [](Card item) {
            // 81 is this card's own number, so a bow that already carries one can't take a second.
            return item->IsWeapon() && item->AttackType == Bow && !item->HasAttached(81, CardSet::Vessarite);
        });
    }
    void OnCast() override {
        AttachTo(FirstTarget());
        DoNewEffect(holyBuff, FirstTarget());
    }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    // The host is the bow, so the hero is compared directly instead of through IsMyHost.
    bool CheckHasAmbush(Card card) override { return card == MyHero(); }
    std::string GetPopupContentForCard(Card check) override { return IsMyHost(check) ? Popup("+1 attack.") : ""; }
    float AI_ActionScore() override { return CanCast() ? 120 : -200; }
};

#include "cardmodel/SpecificCard.h"

// Attach to an enemy ally. Deal 2 Electric damage to it. It loses all abilities.
struct kn121 final : SpecificCard {
    bool isAsking = false;  // who grants the immunity may ask for his own abilities

    void Init() override {
        Attachment("Shocking Grasp", {.cost = 2, .rarity = Common, .use = Elemental, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForAttachment(); }
    void OnCast() override {
        SpecificCard::OnCast();
        if (Card host = FirstTarget(); host && Afflicts(host)) SpellDamage(host, 2, Electric);
    }
    bool CheckCanUseAbilities(Card check) override { return !Afflicts(check); }
    bool CheckCanUsePassiveAbilities(Card check) override {
        if (isAsking) return true;
        isAsking = true;
        const bool isLost = Afflicts(check);
        isAsking = false;
        return !isLost;
    }
    std::string GetPopupContentForCard(Card check) override {
        return Afflicts(check) ? Popup("Lost all passive abilities and can't activate abilities.") : "";
    }
};

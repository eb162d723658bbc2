#include "cardmodel/SpecificCard.h"

// Exhaust your hero. Attach to an enemy ally until the start of its second turn from now. It can't attack and loses
// all abilities.
struct kn061 final : SpecificCard {
    int turnCountdown = 2;
    bool isAsking = false;  // who grants the immunity may ask for his own abilities

    void Init() override {
        Attachment("Lythian Shackles", {.cost = 0, .rarity = Common, .use = Warrior, .targets = 1});
    }
    bool CanCast() override { return !MyHero()->IsEffectivelyExhausted() && SpecificCard::CanCast(); }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForAttachment(); }
    void OnCast() override {
        MyHero()->SetFullyExhausted(true);
        turnCountdown = 2;
        SpecificCard::OnCast();
    }
    bool CanAttack(Card check) override { return !Afflicts(check); }
    bool CheckCanUseAbilities(Card check) override { return !Afflicts(check); }
    bool CheckCanUsePassiveAbilities(Card check) override {
        if (isAsking) return true;
        isAsking = true;
        const bool isLost = Afflicts(check);
        isAsking = false;
        return !isLost;
    }
    void OnTurnStart() override {
        if (--turnCountdown == 0) Destroy(parent);
    }
    std::string GetPopupContentForCard(Card check) override {
        return Afflicts(check) ? Popup("Can't attack and lost all abilities.") : "";
    }
};

/*
 * Keeps opposing abilities off the other Twilight Tribe allies. One private test serves both the
 * targeting rule and the popup, so the two agree.
 */
#include "cardmodel/SpecificCard.h"

// Your opponent's abilities can't target other Twilight Tribe allies.
struct ki023 final : SpecificCard {
    void Init() override {
        Ally("Zorasta, Twilight of the Dawn",
             {.cost = 5, .attack = 2, .health = 6, .sub = TwilightTribe, .rarity = Epic, .use = Human, .unique = true});
    }
    bool CanBeTargeted(Card check, Card targeter, bool isAttackTarget) override {
        // Attacks and her own side's cards pass whether or not the ally is veiled.
        return isAttackTarget || IsMine(targeter) || !IsVeiled(check);
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsVeiled(check) ? Popup("Can't be targeted by opposing abilities.") : "";
    }

private:
    bool IsVeiled(Card card) const {
        return card != parent && card->IsAlly() && card->IsA(TwilightTribe) && PassivesOn();
    }
};

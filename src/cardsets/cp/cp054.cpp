#include "cardmodel/SpecificCard.h"

// Hypnogician has steadfast and stealth while you have a card in hand that your opponent owns. 0VA: Exchange a card
// from your hand for a random card from your opponent's hand.
struct cp054 final : SpecificCard {
    void Init() override {
        Ally("Hypnogician", {.cost = 3,
                             .attack = 1,
                             .health = 6,
                             .rarity = Legendary,
                             .use = Neutral,
                             .abilityCost = 0,
                             .abilityTargets = 1,
                             .unique = true});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override { return GameModel::Hand(); }
    bool CanUseAbility() override { return !GameModel::Hand().IsEmpty() && !GameModel::EnemyHand().IsEmpty(); }
    void OnUseAbility() override {
        if (!GameModel::HandContains(FirstTarget())) return;  // discarded since it was chosen
        const CardList& theirs = GameModel::EnemyHand();
        Card given = FirstTarget(), taken = theirs[GameModel::RandomRange(0, theirs.Count())];
        GameModel::RemoveHand(given);
        GameModel::RemoveHand(taken);
        std::swap(given->OwnerSide, taken->OwnerSide);
        GameModel::AddHand(taken);
        GameModel::AddHand(given);
    }
    bool CheckHasSteadfast(Card check) override { return check == parent && IsEntranced(); }
    bool CheckHasStealth(Card check) override { return check == parent && IsEntranced(); }
    std::string GetPopupContentForCard(Card check) override {
        return check == parent && IsEntranced() ? Popup("Steadfast and stealth.") : "";
    }

private:
    bool IsEntranced() const {
        return Any(GameModel::Hand(MySide()), [this](Card card) { return card->OriginalOwner != MySide(); }) &&
               PassivesOn();
    }
};

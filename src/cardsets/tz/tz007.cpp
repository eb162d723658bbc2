#include "cardmodel/SpecificCard.h"

// 1: Another friendly ally becomes a Twilight Tribe ally. Renew as many of your resources as it costs. At the end of
// the turn, it is killed.
struct tz007 final : SpecificCard {
    CardList doomed;

    void Init() override {
        Ally("Twilight Shepherdess", {.cost = 3,
                                      .attack = 1,
                                      .health = 6,
                                      .sub = TwilightTribe,
                                      .rarity = Common,
                                      .use = Human,
                                      .abilityCost = 1,
                                      .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_FriendlyAllies(), [this](Card ally) { return ally != parent; });
    }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        ally->CardSubType = TwilightTribe;
        GameModel::RenewResources(ally->CastCost);
        doomed.Add(ally);
    }
    void OnTurnEnd() override {
        for (Card ally : std::exchange(doomed, {}))
            if (GameModel::AlliesContains(ally)) DealDamage(ally, 99, AttackTypeEnum::EndOfTurn);
    }
    void OnCardReset(Card card) override { doomed.Remove(card); }
    void OnDestroyed(Card card, OwnerSideEnum) override { doomed.Remove(card); }
    std::string GetPopupContentForCard(Card check) override {
        return doomed.Contains(check) ? Popup("Will be killed at end of turn.") : "";
    }
};

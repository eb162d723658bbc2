#include "cardmodel/SpecificCard.h"

// Altitude. While Silus the Sea Sentry has altitude, enemy allies have no passive abilities in the turn in which they
// are summoned. 1: Silus gains altitude. Exile an enemy ally that costs 3 or less, or disable one that costs more for
// a turn.
struct ki176 final : SpecificCard {
    bool isAsking = false;  // two of them would ask each other without an end

    void Init() override {
        Ally("Silus the Sea Sentry", {.cost = 6,
                                      .attack = 4,
                                      .health = 5,
                                      .sub = WyvernRider,
                                      .rarity = Uncommon,
                                      .use = Neutral,
                                      .keywords = Altitude,
                                      .abilityCost = 1,
                                      .unique = true});
        parent->DisplayKeywords = Altitude;
    }
    bool CheckCanUsePassiveAbilities(Card check) override {
        if (check == parent || !check->IsAlly() || IsMine(check) || isAsking) return true;
        const bool isSettled = GameModel::AlliesContains(check) || GameModel::GraveyardContains(check);
        if (isSettled && !IsNew(check)) return true;
        isAsking = true;
        const bool isWatching = parent->HasKeywordAbility(Altitude) && PassivesOn();
        isAsking = false;
        return !isWatching;
    }
    int NumberOfAbilityTargets() override { return !GetAbilityTargets().IsEmpty(); }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_EnemyAllies(),
                     [](Card ally) { return ally->CastCost > 3 || !GameModel::CheckHasSteadfast(ally); });
    }
    void OnUseAbility() override {
        if (Card ally = FirstTarget()) ally->CastCost > 3 ? ally->Disable(1) : GameModel::Exile(ally, true, false);
        parent->SetKeywordAbility(Altitude);
    }
    std::string GetPopupContentForCard(Card check) override {
        const bool isStunned = check->IsAlly() && !IsMine(check) && IsNew(check) && parent->HasKeywordAbility(Altitude);
        return isStunned && PassivesOn() ? Popup("Passive abilities lost this turn.") : "";
    }

private:
    static bool IsNew(Card ally) { return GameModel::Data().AlliesSummonedThisTurn.Contains(ally); }
};

/*
 * Works out which cards can be chosen in the current phase and keeps them in
 * Data().HighlightedCards, with or without a screen. ForEachAttackTarget is the one walk over
 * legal attack targets; HasAttackTargets stops it at the first hit, while GetAttackTargets lets it
 * run through. HighlightCards clears the old choice, fills in the new one by phase and then has
 * the screen draw it.
 */
#include "match/GameModel.h"

namespace {

// Protectors shield the other allies of the side that is attacked, never its hero.
bool IsAttackTarget(Card target, Card attacker, bool isShielded) {
    if (isShielded && !GameModel::CheckIsProtector(target)) return false;
    return target->CanBeTargetedBy(attacker, true) && target->CanBeAttackedBy(attacker);
}

// Calls found(target) for each legal target until it answers true.
template <class Found>
void ForEachAttackTarget(Card attacker, Found found) {
    Card hero = GameModel::GetEnemyHero();
    if (hero && IsAttackTarget(hero, attacker, false) && found(hero)) return;
    if (GameModel::EnemyAllies().IsEmpty()) return;
    // One protector among the enemy allies limits the choice to protectors, unless the attacking
    // card ignores them. The hero was tested above with no shield.
    bool isShielded = GameModel::EnemyProtectorCount() > 0 && !(attacker && attacker->IgnoresProtector());
    for (Card ally : GameModel::EnemyAllies())
        if (IsAttackTarget(ally, attacker, isShielded) && found(ally)) return;
}

}  // namespace

void GameModel::HighlightCards() {
    UnhighlightCards();
    switch (CurGameState()) {
        case GameState::action:
            GetActionReadyCards();
            break;
        case GameState::sacrifice:
            HighlightCards(Hand());
            break;
        case GameState::target:
            // Without an attacking card the list stays empty, as cleared above.
            if (Data().Attacker) HighlightCards(GetTargetChoices());
            break;
        default:
            break;
    }
    if (MatchScreen* screen = Game()) screen->DrawHighlightedCards();
}

void GameModel::HighlightCards(const CardList& cards) { Data().HighlightedCards = cards; }

void GameModel::UnhighlightCards() {
    // The cards' own marks are reset just for a shown match; the list below is cleared in copies
    // too.
    if (Game())
        for (int guid = 1; guid <= Model().cards.Count(); ++guid)
            if (Card(guid)->IsHighlighted) Card(guid)->HighlightCard(false);
    Data().HighlightedCards.Clear();
}

bool GameModel::HasAttackTargets(Card attacker) {
    bool hasTarget = false;
    // The assignment yields true, which ends the walk at once.
    ForEachAttackTarget(attacker, [&](Card) { return hasTarget = true; });
    return hasTarget;
}

CardList GameModel::GetAttackTargets(Card attacker, bool doHighlight) {
    CardList targets;
    ForEachAttackTarget(attacker, [&](Card target) {
        targets.Add(target);
        return false;
    });
    if (doHighlight) {
        HighlightCards(targets);
        // The attacking card is lit as well but is not among the returned targets.
        if (attacker) attacker->HighlightCard(true);
        if (MatchScreen* screen = Game()) screen->DrawHighlightedCards();
    }
    return targets;
}

bool GameModel::MayAttack(Card attacker) {
    // A hero needs a weapon, any other card must be one of the current allies.
    const bool isArmed = attacker == GetHero() ? bool(GetWeapon(attacker)) : Allies().Contains(attacker);
    return isArmed && attacker->CanAttack() && HasAttackTargets(attacker);
}

CardList GameModel::GetTargetChoices() {
    const ::GameData& data = Data();
    // An attack takes precedence over an ability. Apart from attacks, data.Attacker is
    // dereferenced here, so it must be set.
    return data.IsAttacking ? GetAttackTargets(data.Attacker)
           : data.IsAbility ? data.Attacker->GetAbilityTargets()
                            : data.Attacker->GetTargets();
}

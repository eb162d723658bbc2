/*
 * Puts a number on the current match by adding up weighted terms for each side and taking the
 * difference. Score asks SideScore for both sides, adds the bonus for a fallen hero and flips the
 * sign for the side to move. While a side is summed, it is made the current one, because the rules
 * are asked on its behalf, and the former side is restored afterwards. Nothing is stored between
 * calls; the weights and the current match are the only input.
 */
#include "match/ai/AIEvaluation.h"

#include <algorithm>

#include "cardmodel/SpecificCard.h"

namespace {

constexpr int USABLE_ABILITY_COST = 8;

bool Lives(Card card) { return card && card->CurHealth > 0; }

// The side to move, for a scope: the rules answer for it.
struct ToMove {
    // Initialised before the constructor's body runs, so it holds the side from before the switch.
    // The destructor needs it to put the match back.
    OwnerSideEnum before = GameModel::CurSide();
    explicit ToMove(OwnerSideEnum side) { Become(side); }
    ~ToMove() { Become(before); }
    static void Become(OwnerSideEnum side) {
        if (GameModel::CurSide() != side) GameModel::SetCurSide(side);
    }
};

}  // namespace

float AIEvaluation::Score(const AIWeights& weights) {
    // The difference is taken from Player's view first. Separate statements fix which side is
    // summed first, which a single subtraction would leave open.
    float difference = SideScore(OwnerSideEnum::Player, weights);
    difference -= SideScore(OwnerSideEnum::Enemy, weights);
    // A hero that is absent doesn't count as fallen. If both have fallen, the first branch wins
    // and the position counts as lost for Player.
    auto hasFallen = [](OwnerSideEnum side) { return GameModel::GetHero(side) && !Lives(GameModel::GetHero(side)); };
    if (hasFallen(OwnerSideEnum::Player))
        difference -= weights.Victory;
    else if (hasFallen(OwnerSideEnum::Enemy))
        difference += weights.Victory;
    return GameModel::CurSide() == OwnerSideEnum::Player ? difference : -difference;
}

float AIEvaluation::SideScore(OwnerSideEnum side, const AIWeights& weights) {
    float score = 0;
    if (Card hero = GameModel::GetHero(side)) {
        score += weights.HeroHealth * static_cast<float>(hero->CurHealth);
        score += weights.ShadowEnergy * static_cast<float>(hero->ShadowEnergy);
    }
    // With a ResourceTarget of 8, 10 resources split into 8 and 2; at the default weights that
    // gives 8 * 2 + 2 * 2 = 20.
    int resources = GameModel::Resources(side).Count(), wanted = std::min(resources, weights.ResourceTarget);
    score += weights.Resource * static_cast<float>(wanted);
    score += weights.ResourceLate * static_cast<float>(resources - wanted);
    score += weights.CardInHand * static_cast<float>(GameModel::Hand(side).Count());
    if (weights.HandCardCost != 0)
        for (Card card : GameModel::Hand(side)) score += weights.HandCardCost * static_cast<float>(card->CastCost);

    // Lasts until the function returns, so the keyword, attachment and threat terms below are also
    // worked out with this side to move.
    ToMove rulesAnswerFor(side);
    for (Card ally : GameModel::Allies(side)) {
        if (!Lives(ally)) continue;
        score += weights.AllyHealth * static_cast<float>(ally->CurHealth);
        score += weights.AllyCost * static_cast<float>(ally->CastCost);
        // At the default weights an ally with 3 health, cost 2, attack 2 and an ability for 5 adds
        // 3 + 2 + 8 + 2 = 15, or 7 when it can't attack.
        if (ally->CanAttack(false)) score += weights.AllyAttack * static_cast<float>(ally->Attack);
        if (ally->AbilityCost() <= USABLE_ABILITY_COST) score += weights.AllyAbility;
        score += KeywordScore(ally, weights);
    }
    for (Card item : GameModel::Items(side))
        score += item->HasActualDurability() ? weights.ItemDurability * static_cast<float>(item->Durability)
                                             : weights.ItemCost * static_cast<float>(item->CastCost);
    if (weights.Attachment != 0 || weights.AttachmentCost != 0) score += AttachmentScore(side, weights);
    if (weights.Threat != 0 || weights.Lethal != 0) score += ThreatScore(side, weights);
    return score;
}

// A weight of zero is tested first, which spares the rule checks for keywords that don't count.
// Stealth and Altitude need both the keyword and the rules' leave to use it.
float AIEvaluation::KeywordScore(Card card, const AIWeights& weights) {
    float score = 0;
    if (weights.Protector != 0 && GameModel::CheckIsProtector(card)) score += weights.Protector;
    if (weights.Stealth != 0 && card->HasKeywordAbility(KeywordAbilities::Stealth) &&
        GameModel::CheckCanUseStealth(card))
        score += weights.Stealth;
    if (weights.Altitude != 0 && card->HasKeywordAbility(KeywordAbilities::Altitude) &&
        GameModel::CheckCanUseAltitude(card))
        score += weights.Altitude;
    if (weights.Shroud != 0 && GameModel::CheckHasShroud(card)) score += weights.Shroud;
    return score;
}

float AIEvaluation::AttachmentScore(OwnerSideEnum side, const AIWeights& weights) {
    float score = 0;
    auto addFrom = [&](Card host) {
        if (!Lives(host)) return;
        for (Card attached : host->AttachedCards())
            if (attached->OwnerSide == side)
                score += weights.Attachment + weights.AttachmentCost * static_cast<float>(attached->CastCost);
    };
    // Hosts of both sides are visited, because what counts is who owns the attachment: one that
    // this side put on an enemy ally is credited to this side.
    for (OwnerSideEnum hosts : {OwnerSideEnum::Player, OwnerSideEnum::Enemy}) {
        addFrom(GameModel::GetHero(hosts));
        for (Card ally : GameModel::Allies(hosts)) addFrom(ally);
    }
    return score;
}

float AIEvaluation::ThreatScore(OwnerSideEnum side, const AIWeights& weights) {
    OwnerSideEnum other = OppositeOf(side);
    Card victim = GameModel::GetHero(other), hero = GameModel::GetHero(side);
    if (!Lives(victim)) return 0;
    // A single living protector on the other side removes the whole term, the lethal bonus
    // included.
    for (Card ally : GameModel::Allies(other))
        if (Lives(ally) && GameModel::CheckIsProtector(ally)) return 0;
    int damage = Lives(hero) ? std::max(0, int(hero->Attack)) : 0;
    // Sums the attack of all living allies without asking CanAttack. Negative attack counts as 0,
    // so it can't lower what the others deal.
    for (Card ally : GameModel::Allies(side))
        if (Lives(ally)) damage += std::max(0, int(ally->Attack));
    // Damage beyond the hero's health earns nothing more. With 9 damage against 6 health, a Threat
    // of 2 and a Lethal of 50, the result is 12 + 50 = 62.
    float score = weights.Threat * static_cast<float>(std::min(damage, int(victim->CurHealth)));
    return damage >= victim->CurHealth ? score + weights.Lethal : score;
}

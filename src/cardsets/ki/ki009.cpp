/*
 * Strengthens a friendly Felinian ally through a paid ability, and goes into its owner's deck when
 * an expensive enemy ally is summoned. The AI picks from the same target list that the ability
 * offers.
 */
#include "cardmodel/SpecificCard.h"

// Stealth, predator. 1: A friendly Felinian ally gains +1 attack and haste. When an enemy ally that costs 6 or more is
// summoned, shuffle Domhnall, Felinial Guerrillero into its owner's deck.
struct ki009 final : SpecificCard {
    void Init() override {
        Ally("Domhnall, Felinial Guerrillero", {.cost = 4,
                                                .attack = 2,
                                                .health = 6,
                                                .sub = Felinian,
                                                .rarity = Rare,
                                                .use = Human,
                                                .keywords = Stealth | Predator,
                                                .abilityCost = 1,
                                                .abilityTargets = 1,
                                                .unique = true});
    }
    CardList GetAbilityTargets() override {
        return Where(GetTargets_FriendlyAllies(),
                     [](Card ally) { return GameModel::IsAllyWithAlignment(ally, Felinian); });
    }
    void OnUseAbility() override {
        Card ally = FirstTarget();
        if (!ally) return;
        DoNewEffect(holyBuff, ally);
        // Haste joins the keywords the ally already has; nothing here takes it away at the end of
        // the turn.
        ally->Keywords |= Haste;
        ally->GainBaseAttack(1);
    }
    Card AI_PickBestTarget() override {
        // An ally with cost 5 and attack 2 scores 7 and beats one with cost 3 and attack 3, which
        // scores 6.
        return Best(GetAbilityTargets(), [](Card ally) { return ally->CastCost + ally->Attack; });
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        // A cost of 5 leaves him in play, 6 sends him off; a card already marked as summoned
        // doesn't count.
        if (card->SummonedAlready || IsMine(card) || !card->IsAlly() || card->CastCost <= 5 || !PassivesOn()) return;
        ShuffleAllyIntoItsOwnersDeck(parent);
    }
};

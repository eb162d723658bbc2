#include "cardmodel/SpecificCard.h"

// When Ergon is summoned, if you control Vera, deal 3 Arcane damage to all enemy allies. 0VA: Put Ergon on the bottom
// of your deck. Put the card that was there into your hand.
struct tz087 final : SpecificCard {
    void Init() override {
        Ally("Ergon, Grand Inquisitor", {.cost = 4,
                                         .attack = 4,
                                         .health = 3,
                                         .sub = Templar,
                                         .rarity = Uncommon,
                                         .use = Priest,
                                         .attackType = Arcane,
                                         .abilityCost = 0,
                                         .unique = true});
        parent->UsesShadowEnergy = true;
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        if (!Any(MyAllies(), [](Card ally) { return ally->IsCardNumber(86, CardSet::Tarnholds); })) return;
        for (Card ally : CardList(TheirAllies())) DealDamage(ally, 3, Arcane);
    }
    void OnUseAbility() override {
        if (GameModel::CheckHasSteadfast(parent) || GameModel::IsHandFull(parent->OriginalOwner)) return;
        GameModel::ReturnAllyToHandFromPlay(parent, true);
        Card bottom = GameModel::Deck(MySide()).FirstOrNone();
        GameModel::RemoveHand(parent);
        PutUnderOwnersDeck(parent);
        if (bottom) GameModel::AddHand(bottom);
        UpdateHand(false);
    }
};

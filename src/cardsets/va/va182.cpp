#include "cardmodel/SpecificCard.h"

// When your hero deals combat damage to an enemy, both players put the top card of the other player's deck into their
// hand.
struct va182 final : SpecificCard {
    void Init() override {
        Weapon("Dimension Ripper",
               {.cost = 4, .attack = 2, .durability = 3, .rarity = Epic, .use = Warrior | Elemental});
    }
    void OnAttackDamage(Card attacker, Card target) override {
        if (attacker != MyHero() || IsMine(target) || !PassivesOn()) return;
        TakeTopCard(MySide());
        TakeTopCard(TheirSide());
    }

private:
    void TakeTopCard(OwnerSideEnum taker) const {
        const OwnerSideEnum loser = OppositeOf(taker);
        GameData& data = GameModel::Data();
        if (GameModel::Deck(loser).IsEmpty()) {
            // The damage is shown at once, not after the blow.
            const bool wasShown = std::exchange(data.DoingAttackAnimation, false);
            GameModel::GetHero(loser)->Damage(1);
            data.DoingAttackAnimation = wasShown;
            return;
        }
        if (GameModel::IsHandFull(taker)) return;
        if (taker != MySide()) ++data.OpposingPlayerHasDrawnCardsThisTurn;
        DrawFromOtherDeck(taker);
    }
};

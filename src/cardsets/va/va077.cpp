/*
 * Keeps a list of allies summoned on its side while it is in play and grants haste to those on it.
 */
#include "cardmodel/LastingSupport.h"

// Duration 3. Allies that you summon have haste.
struct va077 final : LastingSupport<3> {
    CardList summoned;  // while Portal is in play

    void Init() override { Support("Portal", {.cost = 4, .rarity = Common, .use = Mage}); }
    bool CanCast() override { return OncePerSide(); }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (IsMyAlly(card) && !card->SummonedAlready && card->JustSummoned) summoned.Add(card);
    }
    bool CheckHasHaste(Card card) override { return summoned.Contains(card); }
    // A card that is reset or destroyed leaves the list, so it doesn't keep haste from its earlier
    // summoning.
    void OnCardReset(Card card) override { summoned.Remove(card); }
    void OnDestroyed(Card card, OwnerSideEnum) override { summoned.Remove(card); }
    float AI_ActionScore() override { return CanCast() ? 10 : -10; }
};

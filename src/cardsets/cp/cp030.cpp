#include "cardmodel/SeekCards.h"

// Wild allies that you summon have defender until the start of your next turn. While Uru, King of Beasts is your only
// Wild ally, the others cost you 2 less. 2VA: Seek a Wild ally.
struct cp030 final : SeekAbility {
    CardList guards;

    void Init() override {
        Ally("Uru, King of Beasts", {.cost = 5,
                                     .attack = 3,
                                     .health = 6,
                                     .sub = Wild,
                                     .rarity = Epic,
                                     .use = Neutral,
                                     .attackType = Claw,
                                     .abilityCost = 2,
                                     .unique = true});
        parent->UsesShadowEnergy = true;
    }
    bool IsSought(Card card) const override { return card->IsAlly() && card->IsA(Wild); }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsMyAlly(card) || !card->IsA(Wild)) return;
        guards.Add(card);
        if (card != parent) return;
        for (Card ally : MyAllies(Wild))
            if (ally != parent && WasSummonedThisTurn(ally)) guards.Add(ally);
    }
    void OnTurnStart() override { guards.Clear(); }
    bool CheckIsDefender(Card check, Card) override { return guards.Contains(check) && PassivesOn(); }
    int GetSummoningCostIncrease(Card card) override {
        const bool isCheaper = card != parent && IsMyAlly(card) && card->IsA(Wild);
        return isCheaper && !Any(MyAllies(Wild), [this](Card ally) { return ally != parent; }) ? -2 : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        return GameModel::HandContains(check) && GetSummoningCostIncrease(check)
                   ? Popup("Costs 2 less resources to summon.")
                   : "";
    }
};

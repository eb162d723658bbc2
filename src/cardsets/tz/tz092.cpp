#include "cardmodel/SpecificCard.h"

// Has stealth while its attack is 0. When Covert Operative is summoned, return another ally to its controller's hand.
// If it was an enemy, Covert Operative joins your opponent. It is readied at the start and end of its turns.
struct tz092 final : SpecificCard {
    bool changesSides = false;

    void Init() override {
        Ally("Covert Operative", {.cost = 2, .attack = 0, .health = 2, .rarity = Common, .use = Rogue});
    }
    bool CheckHasStealth(Card check) override {
        return check == parent && parent->Attack <= 0 && PassivesOn() && GameModel::CheckCanUseStealth(parent);
    }
    CardList GetTargets() override {
        return TargetableAllies([this](Card ally) { return ally != parent && HasRoomInHand(ally->OwnerSide); });
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        Card ally = FirstTarget();
        if (!ally || GameModel::CheckHasSteadfast(ally) || !CheckHandSize(ally, false)) return;
        changesSides = !IsMine(ally);
        GameModel::ReturnAllyToHandFromPlay(ally, false);
    }
    void OnCardCast(Card card) override {
        if (card == parent && std::exchange(changesSides, false)) GameModel::SwitchSidesAlly(parent, false);
    }
    void OnTurnStart() override { parent->MakeReadied(); }
    void OnTurnEnd() override { parent->MakeReadied(); }
};

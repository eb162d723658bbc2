#include "cardmodel/SpecificCard.h"

// When Slingblade Demon is summoned, return a friendly ally to its owner's hand. If you do, ready 2 of your resources.
struct kn055 final : SpecificCard {
    void Init() override {
        Ally("Slingblade Demon", {.cost = 3, .attack = 3, .health = 3, .rarity = Rare, .use = Shadow, .unique = true});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GameModel::Allies(), [this](Card ally) {
            return HasRoomInHand(ally->OriginalOwner) && !GameModel::CheckHasSteadfast(ally);
        });
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!FirstTarget()) return;
        GameModel::ReturnAllyToHandFromPlay(FirstTarget(), true);
        GameModel::RenewResources(2);
    }
};

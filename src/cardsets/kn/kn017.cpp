#include "cardmodel/SpecificCard.h"

// Ambush. When Midnight Sentinel is summoned, a friendly ally gains ambush and +2 health. If it has ambush already, it
// gains +1 attack instead of ambush.
struct kn017 final : SpecificCard {
    void Init() override {
        Ally("Midnight Sentinel",
             {.cost = 2, .attack = 2, .health = 2, .rarity = Common, .use = Human, .keywords = Ambush});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        Card ally = FirstTarget();
        if (!ally) return;
        ally->GainHealth(2);
        if (GameModel::CheckHasAmbush(ally))
            ally->GainBaseAttack(1);
        else
            ally->Keywords |= Ambush;
    }
};

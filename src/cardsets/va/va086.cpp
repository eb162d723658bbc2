#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally until the start of your next turn. It has ambush and stealth, and +1 attack while it is
// your only ally.
struct va086 final : SpecificCard {
    void Init() override { Attachment("Into the Forest", {.cost = 1, .rarity = Common, .use = Hunter, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnCast() override {
        AttachTo(FirstTarget());
        DoNewEffect(shadowCloud, FirstTarget());
    }
    bool CheckHasStealth(Card card) override { return IsMyHost(card) && GameModel::CheckCanUseStealth(card); }
    bool CheckHasAmbush(Card card) override { return IsMyHost(card); }
    int GetAttackValueChange(Card card) override {
        return IsMyHost(card) && GameModel::Allies(card->OwnerSide).Count() == 1 ? 1 : 0;
    }
    void OnTurnStart() override { Destroy(parent); }
    float AI_ActionScore() override { return CanCast() && !GameModel::EnemyAllies().IsEmpty() ? 50 : -100; }
};

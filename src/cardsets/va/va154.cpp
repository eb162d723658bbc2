#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally until the start of your next turn. It has +2 attack, or +3 if it fights with a blade.
struct va154 final : SpecificCard {
    void Init() override { Attachment("Extra Sharp", {.cost = 2, .rarity = Common, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override {
        if (!IsMyHost(card)) return 0;
        return card->AttackType == Sword ? 3 : 2;
    }
    void OnTurnStart() override { Destroy(parent); }
    std::string GetPopupContentForCard(Card check) override { return IsMyHost(check) ? Popup("+2 attack.") : ""; }
    Card AI_PickBestTarget() override {
        Card best = Best(
            GetTargets(), [](Card ally) { return ally->CanAttack() ? int(ally->Attack) : 0; }, 0);
        return best ? best : GetTargets().FirstOrNone();
    }
    float AI_ActionScore() override {
        Card ally = AI_PickBestTarget();
        return ally && ally->CanAttack() ? 0 : -9999;
    }
};

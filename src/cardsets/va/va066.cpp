/*
 * Strengthens its host by answering the game's queries about protector, attack and health, so the
 * bonuses hold just while it is attached.
 */
#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has protector, +1 attack and +1 health.
struct va066 final : SpecificCard {
    void Init() override {
        Attachment("Warrior Training", {.cost = 2, .rarity = Common, .use = Warrior, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnCast() override {
        AttachTo(FirstTarget());
        DoNewEffect(healTiny, FirstTarget());
    }
    bool CheckIsProtector(Card card) override { return IsMyHost(card); }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    int GetHealthValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup("Protector, +1 attack and +1 health.") : "";
    }
    Card AI_PickBestTarget() override {
        // Health weighs double: an ally with 2 attack and 5 health rates 12, one with 4 attack and
        // 3 health rates 10.
        return Best(GetTargets(), [](Card ally) { return ally->Attack + 2 * ally->CurHealth; });
    }
    float AI_ActionScore() override {
        Card ally = AI_PickBestTarget();
        // Only the top pick is tested: with 6 attack and 4 health it rates 14 and beats a 2/5
        // ally, yet fails the health test, giving -100.
        return ally && GameModel::Allies().Count() > 2 && ally->CurHealth > 4 && ally->Attack > 1 ? 100 : -100;
    }
};

#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally until the start of your next turn. It has defender and +1 attack, or +2 attack while it is
// your only ally.
struct om031 final : SpecificCard {
    void Init() override { Attachment("Alert and Able", {.cost = 1, .rarity = Common, .use = Warrior, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    void OnTurnStart() override { Destroy(parent); }
    bool CheckIsDefender(Card check, Card) override { return IsMyHost(check); }
    int GetAttackValueChange(Card card) override {
        return !IsMyHost(card) ? 0 : GameModel::Allies(card->OwnerSide).Count() == 1 ? 2 : 1;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup("<b>Defender</b>, +" + std::to_string(GetAttackValueChange(check)) + " attack.")
                               : "";
    }
};

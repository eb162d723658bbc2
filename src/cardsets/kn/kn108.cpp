#include "cardmodel/SpecificCard.h"

// Attach to an enemy ally until the end of this turn. You control it.
struct kn108 final : SpecificCard {
    bool switched = false;

    void Init() override { Attachment("Coercion", {.cost = 5, .rarity = Uncommon, .use = Rogue, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GetTargets_EnemyAllies_ForAttachment(),
                     [this](Card ally) { return ally->CanCastOnSpecifiedSide(MySide()); });
    }
    void OnCast() override {
        if (Card ally = FirstTarget(); ally && !GameModel::CheckImmuneToEnemyAttachments(ally)) {
            GameModel::SwitchSidesAlly(ally);
            switched = true;
        }
        SpecificCard::OnCast();
    }
    void OnTurnEnd() override { Destroy(parent); }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        Card host = parent->AttachedTo;
        SpecificCard::Detach(dontKill, parentLeftPlay);
        if (switched && host->CanCastOnSpecifiedSide(host->EnemySide()))
            GameModel::SwitchSidesAlly(host, parentLeftPlay || host->CurHealth <= 0);
    }
};

#include "cardmodel/LastingSupport.h"

// Duration 2. When you play Replicate, seek a copy of an ally you control and put it into play. 0: The active location
// changes sides.
struct tz113 final : LastingSupport<2> {
    void Init() override {
        Support("Replicate", {.cost = 3, .rarity = Common, .use = Elemental, .keywords = Seek, .abilityCost = 0});
    }
    bool CanCast() override { return CanCastOnlyOneItem(); }
    CardList GetTargets() override {
        return Where(GameModel::Deck(), [this](Card card) {
            return card->IsAlly() && Any(MyAllies(), [card](Card ally) { return ally->IsSameCard(card); });
        });
    }
    int NumberOfTargets() override {
        return !GameModel::ItemsContains(parent) && !GameModel::Deck().IsEmpty() && !GameModel::IsHandFull(MySide()) &&
               PassivesOn();
    }
    CardList GetAbilityTargets() override { return GameModel::ItemsContains(parent) ? CardList() : GetTargets(); }
    void StartTargeting() override { StartTargetingForSeek(); }
    bool CanBeCanceled() override { return false; }
    bool ShowDoneInsteadOfCancel() override { return true; }
    bool DisableDragWhenCast() override { return true; }
    bool IsSummonedAbilityTargeted() override { return true; }
    void OnCast() override {
        GameModel::AddItem(parent);
        if (!PassivesOn()) return;
        Card copy = FirstTarget();
        DoSeek();
        if (!copy || !GameModel::HandContains(copy) || !copy->CanCast()) return;
        GameModel::RemoveHand(copy);
        copy->SummonedAlready = true;
        GameModel::AddAllyWithoutSummoning(copy);
    }
    bool CanUseAbility() override { return static_cast<bool>(GameModel::GetActiveLocation()); }
    void OnUseAbility() override {
        Card location = GameModel::GetActiveLocation();
        location->OwnerSide = location->EnemySide();
    }
};

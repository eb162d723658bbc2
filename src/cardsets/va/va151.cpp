/*
 * Keeps allies of both sides from attacking while it is in play. Casting starts a visual effect, a
 * countdown at turn end destroys the card, and the reset hook stops the effect.
 */
#include "cardmodel/SpecificCard.h"

// Allies can't attack until the end of your next turn. Play only while no Rain Delay is in play.
struct va151 final : SpecificCard {
    // The first OnTurnEnd leaves 1, the second reaches 0 and destroys the card.
    int turnCountdown = 2;

    void Init() override { Support("Rain Delay", {.cost = 2, .rarity = Common, .use = Neutral}); }
    bool CanCast() override {
        CardList items = MyItems();
        items.Add(TheirItems());
        // Looks through the items of both sides, so a copy held by either player blocks the cast.
        return Where(items, [this](Card item) { return item->IsSameCard(parent); }).IsEmpty();
    }
    void OnCast() override {
        GameModel::AddItem(parent);
        parent->StartEffect("vfx/RainDelay");
        BlockInput(1);
    }
    bool CanAttack(Card check) override { return !IsWaiting(check); }
    void OnTurnEnd() override {
        if (--turnCountdown == 0) parent->DestroyCard();
    }
    void OnBeforeReset() override { parent->StopEffect("vfx/RainDelay"); }
    std::string GetPopupContentForCard(Card check) override { return IsWaiting(check) ? Popup("Can't attack.") : ""; }
    float AI_ActionScore() override {
        // Equal numbers of allies also score -100.
        return GameModel::Allies().Count() < GameModel::EnemyAllies().Count() ? 0 : -100;
    }

private:
    // The dying check lifts the ban as soon as this card is on its way out.
    bool IsWaiting(Card card) const { return card->IsAlly() && !parent->IsThisItemOrAbilityDying(); }
};

#include "cardmodel/SpecificCard.h"

// Play from your fourth turn on. Its controller's allies that cost 2 or less have haste, ambush and meek during the
// turn they are summoned, but can't use abilities or attack heroes. When any ally of its controller that costs 2 or
// less is destroyed, the controller's hero takes 1 damage and the ally is exiled.
struct tz189 final : SpecificCard {
    void Init() override { Location("Arthyle's Pass: Dead Man's Breach", {.rarity = Uncommon, .use = Neutral}); }
    bool CanCast() override { return GameModel::CanCastLocation(4, parent); }
    bool CheckHasHaste(Card card) override { return IsRecruit(card); }
    bool CheckHasAmbush(Card check) override { return IsRecruit(check); }
    bool CheckHasMeek(Card check) override { return IsRecruit(check); }
    bool CheckCanUseAbilities(Card check) override { return !IsRecruit(check); }
    bool CanBeAttackedBy(Card check, Card attacker) override {
        return !check->IsHero() || !attacker || attacker->OwnerSide != GameModel::CurSide() || !IsRecruit(attacker) ||
               !GameModel::CheckCanUsePassiveAbilities(attacker);
    }
    void OnDestroyed(Card card, OwnerSideEnum beforeDestroyedOwnerSide) override {
        if (!card->IsAlly() || card->CastCost > 2 || beforeDestroyedOwnerSide != MySide()) return;
        MyHero()->Damage(1, TheirHero());
        card->ExileWhenMovedToGraveyard = true;
    }
    std::string GetPopupContentForCard(Card check) override {
        return IsRecruit(check) ? Popup("Can't activate abilities.") : "";
    }

private:
    bool IsRecruit(Card ally) const { return IsMyAlly(ally) && ally->CastCost <= 2 && WasSummonedThisTurn(ally); }
};

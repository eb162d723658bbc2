#include "cardmodel/SpecificCard.h"

// Attach to a friendly ally. It has +1 attack. When Blessed Charge is removed by something that targeted it, your hero
// gains 1 shadow energy and deals 2 Arcane damage to all enemy allies.
struct tz085 final : SpecificCard {
    Card lastTargeter;         // that aimed at an ability
    bool wasTargeted = false;  // by it

    void Init() override { Attachment("Blessed Charge", {.cost = 2, .rarity = Common, .use = Priest, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) ? 1 : 0; }
    void OnTargeted(Card targeter, Card target) override {
        if (target->IsAbility()) {
            wasTargeted = target == parent;
            lastTargeter = targeter;
        } else if (targeter != lastTargeter) {
            wasTargeted = false;
            lastTargeter = {};
        }
    }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        Card hero = MyHero();  // the graveyard may give this card to its other owner
        SpecificCard::Detach(dontKill, parentLeftPlay);
        if (!wasTargeted) return;
        hero->SetShadowEnergy(hero->ShadowEnergy + 1);
        for (Card ally : CardList(GameModel::Allies(hero->EnemySide()))) ally->Damage(2, hero, false, false, Arcane);
    }
    std::string GetPopupContentForCard(Card check) override { return AttackPopup(check); }
};

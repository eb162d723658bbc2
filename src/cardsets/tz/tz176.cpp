#include "cardmodel/SpecificCard.h"

// When Life-infusing Scepter is destroyed, attach it to your ally with the lowest health. It has +2 attack and +4
// health.
struct tz176 final : SpecificCard {
    bool returnsToPlay = false;

    void Init() override {
        Weapon("Life-infusing Scepter",
               {.cost = 5, .attack = 2, .durability = 4, .rarity = Rare, .use = Priest | Elemental});
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card == parent && parent->IsWeapon() && PassivesOn()) returnsToPlay = true;
    }
    void OnEnterGraveyard(Card card) override {
        if (card != parent || !returnsToPlay || !GameModel::GraveyardContains(parent)) return;
        parent->RemoveAttachCards(MySide());
        Card ally = Weakest(MyAllies());
        if (!ally || ally->HasAttached(parent->CardNumber, parent->CardSet)) return;
        GameModel::RemoveGraveyard(parent, true);
        parent->CardType = CardTypeEnum::Ability;
        parent->CardSubType = CardSubTypeEnum::Attachment;
        AttachTo(ally);
        parent->RevivedBy = parent;
        parent->Revived = true;
    }
    // Its destruction ends with a reset, which forgets the host.
    void OnRevived() override {
        parent->AttachedTo = parent->listedIn;
        parent->SetFullyExhausted(false);
        parent->SetAbilityExhausted(false);
        parent->SetNeverBeenReadied(false);
    }
    int GetAttackValueChange(Card card) override { return IsMyHost(card) && PassivesOn() ? 2 : 0; }
    int GetHealthValueChange(Card card) override { return IsMyHost(card) && PassivesOn() ? 4 : 0; }
};

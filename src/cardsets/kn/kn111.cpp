#include "cardmodel/SpecificCard.h"

// Attach to a friendly Vorrak ally until the end of this turn. It has haste and attacks a random enemy. Then, at the
// end of the turn, return it to your hand.
struct kn111 final : SpecificCard {
    void Init() override { Attachment("Midnight Howl", {.cost = 1, .rarity = Common, .use = Vorrak, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyTypeAllies_ForAttachment(CardSubTypeEnum::Vorrak); }
    void OnCast() override {
        SpecificCard::OnCast();
        if (FirstTarget()) AttackAtRandom(FirstTarget());
    }
    bool CheckHasHaste(Card card) override { return IsMyHost(card); }
    void OnTurnEnd() override {
        Card host = parent->AttachedTo;
        if (GameModel::IsHandFull(host->OwnerSide) || GameModel::CheckHasSteadfast(host))
            Destroy(parent);
        else
            GameModel::ReturnAllyToHandFromPlay(host, false);
    }
};

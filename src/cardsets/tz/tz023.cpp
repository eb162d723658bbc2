#include "cardmodel/SpecificCard.h"

// 3: When another target ally is destroyed, put it into play under your control as an Undead ally with no abilities.
struct tz023 final : SpecificCard {
    CardList marked, dying;

    void Init() override {
        Ally("Kiruth Devotee", {.cost = 2,
                                .attack = 1,
                                .health = 4,
                                .sub = Undead,
                                .rarity = Common,
                                .use = Shadow,
                                .attackType = Ice,
                                .abilityCost = 3,
                                .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        return TargetableAllies([this](Card ally) { return ally != parent && !marked.Contains(ally); });
    }
    void OnUseAbility() override { marked.Add(FirstTarget()); }
    void OnCardReset(Card card) override { marked.Remove(card); }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (marked.Contains(card)) dying.Add(card);
    }
    void OnEnterGraveyard(Card card) override {
        if (!dying.Contains(card)) return;
        dying.Remove(card);
        if (!GameModel::GraveyardContains(card)) return;
        card->RemoveAttachCards(OwnerSideEnum::Unset);
        if (card->OriginalCardType != CardTypeEnum::Ally || !card->CanCastOnSpecifiedSide(MySide())) return;
        GameModel::RemoveGraveyard(card, true);
        card->OwnerSide = MySide();
        card->LoseScript();
        card->HasNoAbilities = card->SummonedAlready = true;
        card->CardSubType = Undead;
        card->Keywords = KeywordAbilities::None;
        card->AddForceInfoPanel("Returned to play as an Undead ally with no abilities.");
        GameModel::AddAllyWithoutSummoning(card);
        card->RevivedBy = parent;
        card->Revived = true;
    }
};

#include "cardsets/ki/Families.h"

// When Hitaris, Master of Trophies is summoned, he deals 3 damage to an ally. Allies that he kills become your
// artifacts without abilities, one of each. When an artifact is destroyed, he gains +1 attack. 0: Destroy one of your
// artifacts.
struct ki084 final : Killer {
    void Init() override {
        Ally("Hitaris, Master of Trophies", {.cost = 5,
                                             .attack = 2,
                                             .health = 6,
                                             .rarity = Epic,
                                             .use = Hunter,
                                             .attackType = Bow,
                                             .abilityCost = 0,
                                             .abilityTargets = 1,
                                             .unique = true});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override { return GetTargets_AllAllies(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        DealDamage(FirstTarget(), 3);
    }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        if (!Any(MyItems(), [card](Card item) { return item->IsSameCard(card); })) Killer::OnBeforeDamage(card, di);
    }
    //! What makes it an artifact for good is the end of its destruction, in the card's own rules.
    void OnEnterGraveyard(Card card) override {
        if (!killed.Remove(card) || !GameModel::GraveyardContains(card)) return;
        card->RemoveAttachCards(OwnerSideEnum::Unset);
        card->CardType = CardTypeEnum::Item;
        card->CardSubType = CardSubTypeEnum::Artifact;
        GameModel::RemoveGraveyard(card, true);
        card->LoseScript();
        card->UsesDurability = false;
        card->Durability = 0;
        card->Keywords = KeywordAbilities::None;
        card->HasNoAbilities = card->SummonedAlready = true;
        card->OwnerSide = MySide();
        GameModel::AddItem(card);
        if (card->CastCost > 3) GameModel::Data().ArtifactAtLeast4CcEnteredOrLeftPlayThisTurn = true;
        card->RevivedBy = parent;
        card->Revived = true;
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (card->IsItem() && card->IsArtifact() && PassivesOn()) parent->GainBaseAttack(1);
    }
    CardList GetAbilityTargets() override {
        return Where(GameModel::Items(), [this](Card item) { return item->IsArtifact() && CanTarget(item); });
    }
    void OnUseAbility() override { DealDamage(FirstTarget(), 99); }
};

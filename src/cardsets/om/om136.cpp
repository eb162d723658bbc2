#include "cardmodel/SpecificCard.h"

// 2VA: Gain control of an attachment and attach it anew.
struct om136 final : SpecificCard {
    void Init() override {
        Armor("Morphic Armor", {.cost = 5,
                                .defense = 2,
                                .durability = 3,
                                .rarity = Epic,
                                .use = Elemental,
                                .abilityCost = 2,
                                .abilityTargets = 2});
        parent->UsesShadowEnergy = true;
    }
    CardList GetAbilityTargets() override {
        Card moved = FirstTarget();
        if (!moved) {
            return Where(GetTargets_AllAttachments(), [](Card card) {
                return card->OriginalCardType != CardTypeEnum::Ally && card->OriginalCardType != CardTypeEnum::Item;
            });
        }
        if (moved->NumberOfTargets() != 0) {
            const OwnerSideEnum side = std::exchange(moved->OwnerSide, MySide());
            const CardList hosts = moved->GetTargets();
            moved->OwnerSide = side;
            return hosts;
        }
        // It was made for a hero: its player's own, or the opponent's.
        Card hero = moved->OwnerSide == moved->AttachedTo->OwnerSide ? GameModel::GetHero() : GameModel::GetEnemyHero();
        return hero->HasAttached(moved->CardNumber, moved->CardSet) ? CardList() : CardList{hero};
    }
    void OnUseAbility() override {
        const CardList chosen = std::exchange(targets, {});
        if (chosen.Count() != 2) return;
        Card moved = chosen[0], host = chosen[1];
        moved->AttachedTo->RemoveAttachedCard(moved, true);
        moved->OwnerSide = MySide();
        moved->SummonedAlready = false;
        moved->ClearTargets();
        moved->SetTarget(host);
        moved->OnCast();
    }
};

/*
 * Turns an enemy ally into an item in place: the same card object is stripped, taken off the ally
 * list and put among the items.
 */
#include "cardmodel/SpecificCard.h"

// Your hero loses 1 shadow energy. An enemy ally loses all abilities and becomes an artifact.
struct kn079 final : SpecificCard {
    void Init() override {
        Ability("Transmogrification Curse", {.cost = 4, .rarity = Uncommon, .use = Mage, .targets = 1});
    }
    bool CanCast() override { return MyHero()->ShadowEnergy >= 1 && SpecificCard::CanCast(); }
    CardList GetTargets() override {
        return Where(GetTargets_EnemyAllies(), [](Card ally) {
            // An ally is no target if the same card already lies among the enemy's items, as the
            // change would put a second one there.
            return Where(GameModel::EnemyItems(), [ally](Card item) { return item->IsSameCard(ally); }).IsEmpty();
        });
    }
    void OnCast() override {
        // CanCast demanded at least 1, so this can't drop below 0.
        MyHero()->SetShadowEnergy(MyHero()->ShadowEnergy - 1);
        Card ally = FirstTarget();
        ally->CardType = CardTypeEnum::Item;
        ally->CardSubType = CardSubTypeEnum::Artifact;
        ally->RemoveAttachCards(OwnerSideEnum::Unset);
        ally->RemoveNegativeEffects(false);
        // It leaves the allies before AddItem below, so it is never listed as both.
        GameModel::RemoveAlly(ally);
        ally->LoseScript();
        ally->UsesDurability = false;
        ally->Durability = 0;
        ally->Keywords = KeywordAbilities::None;
        ally->HasNoAbilities = ally->SummonedAlready = true;
        ally->SetForceInfoPanels({"Lost all abilities and became an artifact."});
        GameModel::AddItem(ally);
        ally->RefreshDisplay();
        UpdateHand(false);
        MoveCastCardToGraveyard();
    }
    // The AI takes the costliest ally, as the effect removes it whatever its cost.
    Card AI_PickBestTarget() override { return AI_PickMostExpensive(GetTargets()); }
};

#include "cardmodel/SpecificCard.h"

// When Vera is summoned, if you control Ergon, heal your hero for 4 and draw 2 cards. 0VA: Vera takes the place of
// your first resource. Put that card into your hand.
struct tz086 final : SpecificCard {
    void Init() override {
        Ally("Vera, High Priestess", {.cost = 4,
                                      .attack = 3,
                                      .health = 4,
                                      .sub = Templar,
                                      .rarity = Uncommon,
                                      .use = Priest,
                                      .attackType = Arcane,
                                      .abilityCost = 0,
                                      .unique = true});
        parent->UsesShadowEnergy = true;
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (!IsSummoningOf(card) || !PassivesOn()) return;
        if (!Any(MyAllies(), [](Card ally) { return ally->IsCardNumber(87, CardSet::Tarnholds); })) return;
        Heal(MyHero(), 4);
        Draw(2);
    }
    void OnUseAbility() override {
        const OwnerSideEnum side = MySide();
        if (GameModel::CheckHasSteadfast(parent) || GameModel::IsHandFull(side)) return;
        const CardZone& resources = GameModel::Resources(side);
        Card first = resources.FirstOrNone();
        GameModel::RemoveAlly(parent);  // first: an attachment that comes off might take her elsewhere
        parent->ResetCard(OwnerSideEnum::Unset);
        GameModel::AddResource(parent);
        GameModel::Resources(side).Remove(parent);
        GameModel::Resources(side).Insert(0, parent);
        if (first && first->OriginalCardNumber > 0) {  // one that was never a card stays
            GameModel::RemoveResource(first);
            first->SetCard(first->OriginalCardNumber, side);
            GameModel::AddHand(first);
        }
        GameModel::UpdateAvailableMana();
        UpdateHand(false);
    }
};

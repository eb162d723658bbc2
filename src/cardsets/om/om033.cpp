#include "cardmodel/SpecificCard.h"

// When Braxnorian Veteran is summoned, return a Warrior attachment from your graveyard to your hand.
struct om033 final : SpecificCard {
    void Init() override {
        Ally("Braxnorian Veteran", {.cost = 4, .attack = 3, .health = 4, .rarity = Common, .use = Warrior});
    }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        return Where(GameModel::Graveyard(),
                     [](Card card) { return card->IsAttachment() && card->UsableBy == UsableBy::Warrior; });
    }
    void OnCast() override {
        if (Card attachment = FirstTarget()) TakeFromGraveyard(attachment);
        GameModel::AddAlly(parent, true);
    }
};

#include "cardmodel/SpecificCard.h"

// Attach to your armor. It gains +1 durability and is only destroyed when it has no durability left. When Lythite
// Coating is destroyed, the armor loses 1 durability.
struct om034 final : SpecificCard {
    void Init() override { Attachment("Lythite Coating", {.cost = 3, .rarity = Common, .use = Warrior, .targets = 1}); }
    CardList GetTargets() override {
        return Where(GameModel::Items(), [this](Card item) {
            return item->IsArmor() && !item->HasAttached(parent->CardNumber, parent->CardSet);
        });
    }
    void OnCast() override {
        AttachTo(FirstTarget());
        GainDurability(FirstTarget(), 1);
    }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        Card armor = parent->AttachedTo;
        SpecificCard::Detach(dontKill, parentLeftPlay);
        if (!dontKill && !parentLeftPlay) armor->DecreaseDurability(false, false);
    }
    bool CheckCanItemBeDestroyed(Card check) override { return !IsMyHost(check); }
    std::string GetPopupContentForCard(Card check) override {
        return IsMyHost(check) ? Popup("Can only be destroyed by having its durability reduced to 0.") : "";
    }
};

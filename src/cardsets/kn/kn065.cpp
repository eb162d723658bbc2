#include "cardmodel/SpecificCard.h"

// Attach to your hero. When you play a weapon, an armor, or a Warrior ally, item or support, heal your hero and
// friendly Warrior allies for 1.
struct kn065 final : SpecificCard {
    void Init() override { Attachment("Mettle of the Warrior", {.cost = 4, .rarity = Common, .use = Warrior}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(GameModel::GetHero()); }
    void OnCardCast(Card card) override {
        const bool isOfWarrior =
            Has(card->UsableBy, Warrior) && (card->IsAlly() || card->IsItem() || card->IsSupport());
        if (!IsMyTurn() || (!isOfWarrior && !card->IsWeapon() && !card->IsArmor())) return;
        Mend(MyHero());
        for (Card ally : CardList(MyAllies()))
            if (Has(ally->UsableBy, Warrior)) Mend(ally);
    }

private:
    void Mend(Card card) const {
        Heal(card, 1);
        DoNewEffect(healTiny, card);
    }
};

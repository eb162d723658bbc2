#include "cardmodel/SpecificCard.h"

// Attach to your hero. At the start of your turn, if you have an ally, heal your hero for 1.
struct kn138 final : SpecificCard {
    void Init() override { Attachment("Live Together, Die Alone", {.cost = 4, .rarity = Uncommon, .use = Human}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(GameModel::GetHero()); }
    void OnTurnStart() override {
        Card hero = GameModel::GetHero();
        if (GameModel::Allies().IsEmpty() || !hero->IsDamaged()) return;
        BlockInput(1);
        hero->Heal(1, hero);
    }
};

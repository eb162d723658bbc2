#include "cardmodel/SpecificCard.h"

// Attach to your hero. At the start of your turn, draw a card, then your hero takes 1 damage.
struct va070 final : SpecificCard {
    void Init() override { Attachment("Blood Frenzy", {.cost = 3, .rarity = Common, .use = Warrior}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    void OnTurnStart() override {
        Card hero = GameModel::GetHero();
        GameModel::Draw(GameModel::CurSide());
        hero->Damage(1, hero);
        DoNewEffect(bloodBuff, hero);
    }
    float AI_ActionScore() override { return CanCast() && MyHero()->CurHealth >= MyHero()->MaxHealth / 2 ? 100 : -100; }
};

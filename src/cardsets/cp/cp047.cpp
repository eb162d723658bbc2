#include "cardmodel/SpecificCard.h"

// Attach to your hero. At the end of your turn, allies that you summoned this turn take 1 damage and gain +1 attack.
struct cp047 final : SpecificCard {
    void Init() override { Attachment("Blood Rush", {.cost = 2, .rarity = Common, .use = Neutral}); }
    bool CanCast() override { return CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    void OnTurnEnd() override {
        for (Card ally : CardList(MyAllies())) {
            if (!WasSummonedThisTurn(ally)) continue;
            SpellDamage(ally, 1);
            ally->GainBaseAttack(1);
        }
    }
};

#include "cardmodel/SpecificCard.h"

// When Vorrak Shredder is summoned, enemy allies lose 1 attack. Then destroy all allies with 0 attack.
struct ki111 final : SpecificCard {
    void Init() override {
        Ally("Vorrak Shredder", {.cost = 7,
                                 .attack = 7,
                                 .health = 6,
                                 .sub = CardSubTypeEnum::Vorrak,
                                 .rarity = Uncommon,
                                 .use = Vorrak,
                                 .attackType = Claw});
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!PassivesOn()) return;
        for (Card ally : CardList(GameModel::EnemyAllies())) ally->GainBaseAttack(-1);
        for (Card ally : AllAllies()) {
            ally->UpdateAttack();
            if (ally->Attack == 0) DealDamage(ally, 99);
        }
    }
};

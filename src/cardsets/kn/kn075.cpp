#include "cardmodel/SpecificCard.h"

// Attach to an enemy artifact. At the start of its controller's turn, deal 1 Fire damage to their hero. When
// Incendiary Curse leaves play, deal 3 Fire damage to the enemy hero.
struct kn075 final : SpecificCard {
    void Init() override { Attachment("Incendiary Curse", {.cost = 3, .rarity = Common, .use = Mage, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_AllEnemyArtifacts_ForAttachment(); }
    void OnTurnStart() override { SpellDamage(GameModel::GetHero(parent->AttachedTo), 1, Fire); }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        Card hero = MyHero(), enemy = TheirHero();
        SpecificCard::Detach(dontKill, parentLeftPlay);
        enemy->Damage(3, hero, false, false, Fire);
    }
};

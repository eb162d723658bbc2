#include "cardmodel/SpecificCard.h"

// Sustain: its controller's hero takes 1 damage. Attach to an enemy ally. It has -2 attack, and the allies next to it
// have -1 attack.
struct tz062 final : SpecificCard {
    void Init() override {
        Attachment("Subdue", {.cost = 3, .rarity = Uncommon, .use = Mage, .keywords = Sustain, .targets = 1});
    }
    CardList GetTargets() override { return GetTargets_EnemyAllies_ForAttachment(); }
    int GetAttackValueChange(Card card) override {
        Card host = parent->AttachedTo;
        if (!host || !card->IsAlly()) return 0;
        const int change = card == host ? -2 : host->Script().IsAdjacentTo(card) ? -1 : 0;
        return change && !GameModel::CheckImmuneToEnemyAttachments(card) ? change : 0;
    }
    bool PaySustainCost(Card card) override {
        if (Afflicts(card)) {
            Card hero = GameModel::GetHero(card);
            hero->Damage(1, hero, false, true, AttackTypeEnum::EmptyDeck);
        }
        return true;
    }
    std::string GetPopupContentForCard(Card check) override {
        return GetAttackValueChange(check) == -2 ? Popup("<b>Sustain</b>: 1HP and -2 attack.") : AttackPopup(check);
    }
};

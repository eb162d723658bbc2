#include "cardsets/ki/Families.h"

// When Asgeir, Ashwalker enters play, he deals 2 Fire damage to the enemy hero. When he is destroyed, he returns for 2
// turns as a support: Fire damage to you and your allies is reduced by 1, and to enemy allies increased by 1.
struct ki178 final : ReturningElemental<2> {
    void Init() override {
        Ally("Asgeir, Ashwalker",
             {.cost = 5, .attack = 3, .health = 5, .rarity = Rare, .use = Neutral, .attackType = Fire, .unique = true});
    }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (IsEntrance(card)) DealDamage(TheirHero(), 2, Fire);
    }
    int GetDamageReduction(Card check, int, Card, bool, AttackTypeEnum type, bool) override {
        return type == Fire ? Tempers(check) : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        const int change = Tempers(check);
        return change
                   ? Popup(change > 0 ? "Fire damage taken is reduced by 1." : "Fire damage taken is increased by 1.")
                   : "";
    }

private:
    int Tempers(Card card) const {
        const bool isMine = IsMine(card) && (card->IsHero() || card->IsAlly());
        if (!isMine && !(card->IsAlly() && !IsMine(card))) return 0;
        return IsSupporting() ? (isMine ? 1 : -1) : 0;
    }
};

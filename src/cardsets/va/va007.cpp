#include "cardmodel/SpecificCard.h"

// 4VA: Destroy an attachment, or remove all negative effects and enemy attachments from your hero or a friendly ally.
struct va007 final : SpecificCard {
    void Init() override {
        Hero("Jericho Spellbane", {.health = 26, .use = Human | Priest, .abilityCost = 4, .abilityTargets = 1});
    }
    CardList GetAbilityTargets() override {
        CardList found;
        AddAttachments(found, GameModel::GetHero());
        AddAfflicted(found, GameModel::GetHero());
        for (Card ally : GameModel::Allies()) {
            AddAttachments(found, ally);
            AddAfflicted(found, ally);
        }
        for (Card item : GameModel::Items()) AddAttachments(found, item);
        for (Card enemy : GetTargets_AllEnemies()) AddAttachments(found, enemy);
        for (Card item : GetTargets_AllEnemyItemsOrSupportAbilities()) AddAttachments(found, item);
        return found;
    }
    void OnUseAbility() override {
        UpdateHand(false);
        Card target = FirstTarget();
        if (target->AttachedTo) {
            Destroy(target);
            return;
        }
        if (IsImmune(target)) return;
        Cleanse(target);
    }
    Card AI_PickBestTarget() override {
        return Best(GetAbilityTargets(), [this](Card card) { return Rate(card); });
    }
    float AI_ActionScore() override {
        Card best = AI_PickBestTarget();
        return best ? Rate(best) : -999;
    }

private:
    void AddAttachments(CardList& found, Card host) const {
        for (Card attached : host->AttachedCards())
            if (CanTarget(attached) && GameModel::ConfirmCardIsNotCrew(attached)) found.Add(attached);
    }
    // Once for each enemy attachment, so that the more afflicted card weighs more.
    void AddAfflicted(CardList& found, Card card) const {
        const int before = found.Count();
        for (Card attached : card->AttachedCards())
            if (!IsMine(attached)) found.Add(card);
        if (found.Count() == before && card->HasNegativeEffects()) found.Add(card);
    }
    // Some attachments of the first set are worth more or less than the rest: those that help whoever carries them stay
    // on ours and go from the enemy's, those that harm the other way round.
    int Rate(Card card) const {
        int rating = card->HasNegativeEffects() ? 20 : 0;
        switch (card->CardNumber) {
            case 92:   // Inner Strength
            case 97:   // Holy Shield
            case 133:  // Reinforced Armor
            case 154:  // Extra Sharp
                rating -= 10;
                break;
            case 67:   // Crippling Blow
            case 72:   // Freezing Grip
            case 73:   // Poison Gas
            case 75:   // Engulfing Flames
            case 80:   // Clinging Webs
            case 82:   // Poison Arrow
            case 83:   // Flaming Arrow
            case 89:   // Net Trap
            case 100:  // Book of Curses
                rating += 10;
                break;
        }
        return IsMine(card) ? rating : -rating;
    }
};

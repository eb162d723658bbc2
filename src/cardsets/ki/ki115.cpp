#include "cardmodel/SpecificCard.h"

// Destroy an enemy ally. If you have a Vorrak ally and your hero has ambush or stealth, also destroy the allies next
// to it that share its race.
struct ki115 final : SpecificCard {
    void Init() override { Ability("Moonlit Massacre", {.cost = 5, .rarity = Uncommon, .use = Vorrak, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_EnemyAllies(); }
    void OnCast() override {
        if (Card ally = FirstTarget()) {
            CardList victims{ally};
            if (IsFullMoon()) victims.Add(Kin(ally));
            for (Card victim : victims) SpellDamage(victim, 99);
        }
        MoveCastCardToGraveyard();
    }

private:
    bool IsFullMoon() const {
        Card hero = MyHero();
        return Any(MyAllies(), [](Card ally) { return ally->IsVorrakAlly(); }) && hero &&
               (GameModel::CheckHasAmbush(hero) || GameModel::CheckHasStealth(hero));
    }
    static CardList Kin(Card ally) {
        const CardSubTypeEnum race = GameModel::IsAllyWithAlignment(ally, Felinian) ? Felinian : ally->CardSubType;
        if (race == CardSubTypeEnum::None) return {};
        return Where(GameModel::Allies(ally->OwnerSide), [&](Card other) {
            return ally->Script().IsAdjacentTo(other) && GameModel::IsAllyWithAlignment(other, race);
        });
    }
};

#include "cardmodel/SpecificCard.h"
#include "presentation/cards/CardText.h"

// When your hero fights an enemy on your turn, deal 1 damage to it first for each of these that your allies fight
// with: Fire, Ice, Electric, Arcane.
struct tz177 final : SpecificCard {
    void Init() override {
        Weapon("Rage of Elements",
               {.cost = 5, .attack = 1, .durability = 5, .rarity = Uncommon, .use = Mage | Elemental});
    }
    void OnEnterCombat(Card attacker, Card target) override {
        Card foe = FoeOf(MyHero(), attacker, target);
        if (!foe || IsMine(foe) || (!foe->IsHero() && !foe->IsAlly()) || !IsMyTurn() || !PassivesOn()) return;
        for (AttackTypeEnum type : {Fire, Ice, Electric, Arcane})
            if (HasAllyWith(type)) SpellDamage(foe, 1, type);
    }
    std::string GetPopupContentForCard(Card check) override {
        if (check != parent || !PassivesOn()) return "";
        std::string text;
        auto add = [&](AttackTypeEnum type, std::string_view piece) {
            if (HasAllyWith(type)) text.append(text.empty() ? "" : ", ").append(cards::CardText::TranslatePopup(piece));
        };
        add(Arcane, "1 arcane damage");
        add(Electric, "1 electrical damage");
        add(Fire, "1 fire damage");
        add(Ice, "1 ice damage");
        return Popup("Ability Damage", text.empty() ? cards::CardText::TranslatePopup("(no damage)") : text);
    }

private:
    bool HasAllyWith(AttackTypeEnum type) const {
        return Any(MyAllies(), [type](Card ally) { return ally->AttackType == type; });
    }
};

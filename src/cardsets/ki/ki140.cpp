#include "cardsets/ki/Families.h"
#include "presentation/cards/CardText.h"

// Duration 3. Allies with haste have -1 attack, allies with stealth have -1 health, and allies with steadfast have +1
// health.
struct ki140 final : LastingSupport<3> {
    void Init() override { Support("Digging In", {.cost = 1, .rarity = Common, .use = Human}); }
    int GetAttackValueChange(Card card) override {
        return card->IsAlly() && GameModel::CheckHasHaste(card) && PassivesOn() ? -1 : 0;
    }
    int GetHealthValueChange(Card card) override {
        return card->IsAlly() && PassivesOn() ? GameModel::CheckHasSteadfast(card) - GameModel::CheckHasStealth(card)
                                              : 0;
    }
    std::string GetPopupContentForCard(Card check) override {
        if (!check->IsAlly() || !PassivesOn()) return "";
        std::string text;
        auto say = [&text](bool applies, std::string_view line) {
            if (applies) text += (text.empty() ? "" : " ") + cards::CardText::TranslatePopup(line);
        };
        say(GameModel::CheckHasHaste(check), "Attack -1 due to Haste.");
        say(GameModel::CheckHasStealth(check), "Health -1 due to Stealth.");
        say(GameModel::CheckHasSteadfast(check), "Health +1 due to Steadfast.");
        return text.empty() ? "" : Popup(text);
    }
};

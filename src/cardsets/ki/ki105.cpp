#include "cardmodel/SpecificCard.h"

// Exhaust your hero. Attach to an enemy ally that costs 3 or less. You control it, and it is disabled. Sustain: Pay 1
// resource.
struct ki105 final : SpecificCard {
    bool hasSwitched = false;

    void Init() override { Attachment("Kidnap!", {.cost = 0, .rarity = Common, .use = Rogue, .targets = 1}); }
    bool CanCast() override { return MyHero() && !MyHero()->IsEffectivelyExhausted() && !GetTargets().IsEmpty(); }
    CardList GetTargets() override {
        return Where(GetTargets_EnemyAllies_ForAttachment(),
                     [this](Card ally) { return ally->CastCost <= 3 && ally->CanCastOnSpecifiedSide(MySide()); });
    }
    void OnCast() override {
        MyHero()->SetFullyExhausted(true);
        Card ally = FirstTarget();
        if (ally && !GameModel::CheckImmuneToEnemyAttachments(ally)) {
            GameModel::SwitchSidesAlly(ally);
            hasSwitched = true;
        }
        SpecificCard::OnCast();
    }
    bool PaySustainCost(Card card) override { return SustainWithResource(card); }
    // The victim goes home.
    void Detach(bool dontKill, bool parentLeftPlay) override {
        Card victim = parent->listedIn;
        const bool wasTaken = hasSwitched;
        SpecificCard::Detach(dontKill, parentLeftPlay);
        if (victim && wasTaken && victim->CanCastOnSpecifiedSide(victim->EnemySide()))
            GameModel::SwitchSidesAlly(victim, parentLeftPlay || victim->CurHealth <= 0);
    }
};

#include "cardmodel/SpecificCard.h"

// When you play another card, Royal Guard gains: haste for a support, steadfast for an attachment, shroud for an
// artifact, ambush for a weapon, defender for armor, protector for a location.
struct tz012 final : SpecificCard {
    bool hasSteadfast = false, hasProtector = false;
    bool wasReadied = false;  // by a support, once

    void Init() override { Ally("Royal Guard", {.cost = 2, .attack = 2, .health = 3, .rarity = Common, .use = Human}); }
    void OnCardCast(Card card) override {
        if (!IsMine(card) || !PassivesOn()) return;
        if (card->IsLocation()) hasProtector = true;
        if (card->IsAttachment()) hasSteadfast = true;
        if (card->IsArtifact()) parent->SetKeywordAbility(Shroud);
        if (card->IsWeapon()) parent->SetKeywordAbility(Ambush);
        if (card->IsArmor()) parent->SetKeywordAbility(Defender);
        if (!card->IsSupport()) return;
        parent->SetKeywordAbility(Haste);
        if (WasSummonedThisTurn(parent) && !std::exchange(wasReadied, true)) parent->SetFullyExhausted(false);
    }
    bool CheckIsProtector(Card check) override { return check == parent && hasProtector; }
    bool CheckHasSteadfast(Card check) override { return check == parent && hasSteadfast; }
};

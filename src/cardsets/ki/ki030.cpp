/*
 * An ally that gets +1/+1 for each card attached to it and can attach its side's weapons to
 * itself. The ability exiles the chosen weapon from play or the graveyard, brings it back without
 * its script and attaches it as a blank card.
 */
#include <fmt/format.h>
#include "cardmodel/SpecificCard.h"

// Warring Transmuter has +1 attack and +1 health for each attachment it carries. 0: Attach a weapon of yours, in play
// or in your graveyard, to Warring Transmuter. It loses its abilities.
struct ki030 final : SpecificCard {
    void Init() override {
        Ally("Warring Transmuter", {.cost = 3,
                                    .attack = 2,
                                    .health = 5,
                                    .sub = Scaleforge,
                                    .rarity = Rare,
                                    .use = Shadow,
                                    .abilityCost = 0,
                                    .abilityTargets = 1});
    }
    int GetAttackValueChange(Card card) override {
        return card == parent && PassivesOn() ? card->AttachedCards().Count() : 0;
    }
    // Health reuses the attack count, so the two bonuses always match: three attachments give
    // +3/+3.
    int GetHealthValueChange(Card card) override { return GetAttackValueChange(card); }
    void OnCardAttached(Card) override {
        parent->UpdateAttack();
        parent->UpdateHealth();
    }
    std::string GetPopupContentForCard(Card check) override {
        const int count = GetAttackValueChange(check);
        // Both placeholders take argument 0, so a count of 2 shows +2/+2. For other cards the
        // count is 0 and there is no popup.
        return count ? Popup(fmt::format("+{0}/+{0} from attachments", count)) : "";
    }
    CardList GetAbilityTargets() override {
        CardList weapons = MyItems();
        weapons.Add(GameModel::Graveyard(MySide()));
        // The filter runs on the merged list, so it drops other items as well as other cards in
        // the graveyard.
        return Where(weapons, [](Card card) { return card->IsWeapon(); });
    }
    void OnUseAbility() override {
        Card weapon = FirstTarget();
        if (!weapon) return;
        CloseGraveyard();
        // Each place needs its own exile call. A weapon that is in neither by now ends the ability
        // with nothing attached.
        if (GameModel::GraveyardContains(weapon))
            GameModel::ExileFromGraveyard(weapon);
        else if (GameModel::ItemsContains(weapon))
            GameModel::Exile(weapon, true, false);
        else
            return;
        if (!GameModel::RemovedContains(weapon)) return;  // another card has answered and taken it
        GameModel::ReturnToTheGame(weapon);
        weapon->LoseScript();
        weapon->CardSubType = CardSubTypeEnum::Attachment;
        weapon->HasNoAbilities = true;
        parent->AttachCard(weapon, true);
    }
};

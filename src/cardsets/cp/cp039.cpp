#include "cardmodel/SpecificCard.h"

// Attach to a friendly Outlaw ally. Enemy allies that it damages in combat are destroyed. At the end of your turn,
// exile Hit and Run and shuffle that ally into its owner's deck.
struct cp039 final : SpecificCard {
    void Init() override { Attachment("Hit and Run", {.cost = 1, .rarity = Common, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_FriendlyTypeAllies_ForAttachment(Outlaw); }
    void OnAfterDamage(Card damagedCard, DamageInfo& di) override {
        if (di.Source && IsMyHost(di.Source) && di.IsCombatDamage && di.Damage > 0 && damagedCard->IsAlly() &&
            !IsMine(damagedCard))
            SpellDamage(damagedCard, 99);
    }
    void OnTurnEnd() override {
        Card host = parent->AttachedTo;
        GameModel::Exile(parent, true, false);
        ShuffleAllyIntoItsOwnersDeck(host);
    }
};

#include "cardmodel/SeekCards.h"

// When General of Unaxio is summoned, seek an attachment for an ally or item and put it on top of your deck. If you
// control no attachments, draw it.
struct tz006 final : SeekWhenSummoned {
    void Init() override {
        Ally("General of Unaxio", {.cost = 5,
                                   .attack = 3,
                                   .health = 6,
                                   .sub = Templar,
                                   .rarity = Rare,
                                   .use = Human,
                                   .attackType = Arcane,
                                   .keywords = Seek});
    }
    bool IsSought(Card card) const override {
        if (!card->IsAbility() || !card->IsAttachment() || card->NumberOfTargets() == 0) return false;
        const CardList hosts = card->GetTargets();
        for (Card hero : {MyHero(), TheirHero()})
            if (hero && (hosts.Contains(hero) || hero->HasAttached(card->CardNumber, card->CardSet))) return false;
        return true;
    }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (PassivesOn() && SeekOntoDeck() && !ControlsAttachments()) Draw();
    }
};

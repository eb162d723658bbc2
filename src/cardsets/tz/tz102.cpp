#include "cardmodel/SeekCards.h"

// When Vorrak Prophet is summoned, seek an attachment and put it on top of your deck. If you control no attachments,
// draw a card.
struct tz102 final : SeekWhenSummoned {
    void Init() override {
        Ally("Vorrak Prophet", {.cost = 2,
                                .attack = 1,
                                .health = 4,
                                .sub = CardSubTypeEnum::Vorrak,
                                .rarity = Common,
                                .use = Vorrak,
                                .attackType = Claw,
                                .keywords = Seek});
    }
    bool IsSought(Card card) const override { return card->IsAbility() && card->IsAttachment(); }
    void OnCast() override {
        GameModel::AddAlly(parent, true);
        if (!PassivesOn()) return;
        SeekOntoDeck();
        if (!ControlsAttachments()) Draw();
    }
};

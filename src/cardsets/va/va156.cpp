/*
 * Destroys one attachment and then itself, with the AI choosing by a fixed rating for each card
 * number.
 */
#include "cardmodel/SpecificCard.h"

// Destroy an attachment.
struct va156 final : SpecificCard {
    void Init() override { Ability("Sever Ties", {.cost = 3, .rarity = Rare, .use = Neutral, .targets = 1}); }
    CardList GetTargets() override { return GetTargets_AllAttachments(); }
    void OnCast() override {
        Destroy(FirstTarget());
        Destroy(parent);
    }
    Card AI_PickBestTarget() override {
        // The sign flips for attachments that aren't the caster's own: card 133 rates -10, so an
        // enemy copy scores 10 and an own copy -10.
        return Best(GetTargets(), [this](Card card) {
            const int rating = RateForItsHost(card);
            return IsMine(card) ? rating : -rating;
        });
    }

private:
    // Unlisted numbers rate 0 and so rank between the two groups, whoever owns them.
    static int RateForItsHost(Card card) {
        switch (card->CardNumber) {
            case 92:
            case 97:
            case 133:
            case 154:
                return -10;
            case 67:
            case 72:
            case 73:
            case 75:
            case 80:
            case 82:
            case 83:
            case 89:
            case 100:
                return 10;
            default:
                return 0;
        }
    }
};

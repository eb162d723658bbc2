#pragma once
#include <string>
#include <utility>
#include <vector>

#include "cardmodel/Card.h"
#include "engine/ui/Text.h"

// The column of explanations beside a card that is looked at: its keywords and statuses, with the turns they last, and
// the notes of other cards about it. One for the match; part of the template MatchHud.
class CardInfoPanel : public engine::Component {
public:
    enum class KeywordType {
        poisoned,
        ablaze,
        frozen,
        disabled,
        ambush,
        stealth,
        haste,
        protector,
        defender,
        hidden,
        steadfast,
        duration,
        sustain,
        meek,
        seek,
        owner,
        shroud,
        transformed,
        distracted,
        stoned,
        predator,
        lilyt,
        altitude
    };
    // What applies to the card, with the turns left, or 0.
    static std::vector<std::pair<KeywordType, int>> GetKeywords(Card card);
    static std::string KeywordText(KeywordType type);  // rich text, in the language of card texts

    static void ShowKeywordsForCard(Card card, bool isOnRightSide);  // beside the zoomed card
    // Beside a card that takes that part of the window (0 to 1, y down).
    static void Place(bool isOnRightSide, const engine::Rect& cardArea);
    static void Reset();

    engine::Ref<engine::SceneObject> panel;  // the first one; the others are its copies
    void OnCreated() override;
    static void Describe(engine::Type<CardInfoPanel>& type);

private:
    void Add(const std::string& text, int turns);
};

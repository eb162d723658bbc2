#pragma once
#include <string>
#include <vector>

#include "engine/ui/Controls.h"

// For who writes cards: a practice match that begins in the player's action phase, with resources, both hands open and
// the wanted cards at hand. Its panel brings any other card into the match. Only for who plays without an account, so
// nothing can be earned with it.
class TestMode : public engine::Component {
public:
    // The next matches are such tests. Cards go by class or name; a hero among them is the player's. Throws
    // std::invalid_argument for what is no card.
    static void Start(const std::vector<std::string>& names);
    static void Stop() { isWanted = false; }
    static bool IsOn();

    engine::Ref<engine::Text> found;
    std::vector<engine::Ref<engine::Button>> buttons;

    void OnStart() override;
    void OnFrame(float seconds) override;
    void OnChanged(const std::string& name);
    void SetTesting();        // the player draws the card
    void SetTestingAI();      // the enemy has no other card in hand and deck
    void SetTestingAICast();  // the enemy casts it; what needs a target comes to his hand
    static void Describe(engine::Type<TestMode>& type);

private:
    static inline bool isWanted = false;
    static inline std::vector<int> atHand;
    int card = 0;  // named in the panel
};

#pragma once
#include "modes/TournamentBracket.h"

// For who works on the bracket: a finished tournament of sample players, in each size.
class BracketTest : public engine::Component {
public:
    engine::Ref<TournamentBracket> bracket;

    void OnStart() override { Show(8); }
    void Show(int players);
    static void Describe(engine::Type<BracketTest>& type);
};

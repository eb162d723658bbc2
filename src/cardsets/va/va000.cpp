#include "cardmodel/SpecificCard.h"

// Provides 1 resource each turn.
//
// What a card becomes when it is sacrificed. A spent one has the number -1.
struct va000 final : SpecificCard {};

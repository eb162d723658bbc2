#pragma once

#include <type_traits>

#include "cardmodel/HookMask.h"
#include "cardmodel/SpecificCard.h"
#include "match/PlayOrder.h"

namespace hooks {

template <class Member>
inline constexpr bool isEvent = false;
template <class... Params>
inline constexpr bool isEvent<void (SpecificCard::*)(Params...)> = true;

template <auto Member>
struct Id;
#define X(name)                                  \
    template <>                                  \
    struct Id<&SpecificCard::name> {             \
        static constexpr Hook hook = Hook::name; \
    };
HOOKS_IN_PLAY(X)
#undef X

}  // namespace hooks

// The cards in play that have something to say to a hook, in the order in which events reach them:
//
//     for (Card card : CardsWith<&SpecificCard::GetMaxAttack>())
//         cap = std::min(cap, card->Script().GetMaxAttack(self));
//
// For events (hooks without an answer), what is in play is settled when the walk starts, and a card that has left its
// place since is skipped. Questions must not change the match.
template <auto Member>
auto CardsWith(int places = EVERYWHERE) {
    using Walk = std::conditional_t<hooks::isEvent<decltype(Member)>, PlayWalk, PlayQuery>;
    return Walk(GameModel::Model().playOrder, hooks::Id<Member>::hook, places);
}

// Tells every card in play: Broadcast<&SpecificCard::OnFrozen>(card).
template <auto Member, class... Args>
void Broadcast(const Args&... args) {
    for (Card card : CardsWith<Member>()) (card->Script().*Member)(args...);
}

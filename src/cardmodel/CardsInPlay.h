#pragma once

#include "cardmodel/HookMask.h"
#include "cardmodel/SpecificCard.h"
#include "match/PlayOrder.h"

namespace hooks {

template <auto Member>
struct Id;
#define X(name) \
    template <>  \
    struct Id<&SpecificCard::name> { static constexpr Hook hook = Hook::name; };
HOOKS_IN_PLAY(X)
#undef X

}  // namespace hooks

// The cards in play that have something to say to a hook, in the order in which events reach them:
//
//     for (Card card : CardsWith<&SpecificCard::GetMaxAttack>())
//         cap = std::min(cap, card->Script().GetMaxAttack(self));
//
// What is in play is settled when the walk starts; a card that has left its place since is skipped.
template <auto Member>
PlayWalk CardsWith(int places = EVERYWHERE) {
    return PlayWalk(GameModel::Model().playOrder, hooks::Id<Member>::hook, places);
}

// Tells every card in play: Broadcast<&SpecificCard::OnFrozen>(card).
template <auto Member, class... Args>
void Broadcast(const Args&... args) {
    for (Card card : CardsWith<Member>()) (card->Script().*Member)(args...);
}

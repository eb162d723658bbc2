/*
 * Checks the current match for broken rules and describes it as text. BrokenInvariant runs five
 * checks, each of which answers with an empty string or a sentence about what it found, and passes
 * on the first sentence in its order. StateLines writes the lists and card figures of the same
 * match as lines that can be compared. Everything is read through the static functions of
 * GameModel, so the match to examine must be the current one. The checks expect a moment between
 * two moves, when no command, combat or copy is open.
 */
#include "Invariants.h"

#include <fmt/format.h>

#include <map>

namespace {

using Problem = std::string;

// The guid goes with the name because copies of one card share the name, and the places are
// counted by guid.
std::string Name(Card card) { return fmt::format("{} ({})", card->GetCardName(), card.Guid()); }

// Notes every place where a guid is met, then asks for exactly one place per guid from 1 to
// numberOfCards. A card that is both in hand and in the deck has two entries, a card that got lost
// has none; both are reported with the places that were found.
Problem Places(int numberOfCards) {
    std::map<int, std::vector<std::string>> places;
    auto note = [&](Card card, std::string place) { places[card.Guid()].push_back(std::move(place)); };
    // The lambda below can't return from Places, so it leaves its finding here. It is looked at
    // after all lists are walked, and a later mismatch replaces an earlier one.
    Problem problem;
    // An attachment is noted through the card that carries it, one level deep. The link is checked
    // from both ends: the carrier lists the attachment, and its AttachedTo must name the carrier.
    auto noteInPlay = [&](Card card, const char* place) {
        note(card, place);
        for (Card attached : card->AttachedCards()) {
            note(attached, fmt::format("attached to {}", Name(card)));
            if (attached->AttachedTo != card) problem = Name(attached) + " is attached to a card that it doesn't know";
        }
    };
    for (OwnerSideEnum side : {OwnerSideEnum::Player, OwnerSideEnum::Enemy}) {
        const PlayerModel& player = GameModel::Player(side);
        if (player.hero) noteInPlay(player.hero, "hero");
        for (Card card : player.allies) noteInPlay(card, "allies");
        for (Card card : player.items) noteInPlay(card, "items");
        for (Card card : player.hand) note(card, "hand");
        for (Card card : player.deck) note(card, "deck");
        for (Card card : player.graveyard) note(card, "graveyard");
        for (Card card : player.resources) note(card, "resources");
        for (Card card : player.removed) note(card, "removed");
        // Control has to agree with the list: a card that changed sides must have moved to the
        // other side's allies or items, too.
        for (const auto* list : {&player.allies, &player.items})
            for (Card card : *list)
                if (card->OwnerSide != side) return Name(card) + " is in play on a side that doesn't control it";
        if (!player.orphanedCards.IsEmpty()) return Name(player.orphanedCards.First()) + " is in no place";
    }
    for (Card card : GameModel::Locations()) noteInPlay(card, "locations");
    if (!problem.empty()) return problem;
    // Guids run from 1 to the count. Comparing the count first is what lets the loop below look up
    // each guid up to numberOfCards.
    if (GameModel::Model().cards.Count() != numberOfCards) return "the number of cards changed";
    for (int guid = 1; guid <= numberOfCards; ++guid) {
        // A destroyed resource leaves the match.
        bool mayBeGone = Card(guid)->CardType == CardTypeEnum::Resource;
        // A guid that was never noted gets an empty list here, so its size reads 0. A resource
        // passes with 0 or 1 places but still fails with 2; any other card needs exactly 1.
        if (places[guid].size() != 1 && !(mayBeGone && places[guid].empty()))
            return fmt::format("{} is in {} places: {}", Name(Card(guid)), places[guid].size(),
                               fmt::join(places[guid], ", "));
    }
    return "";
}

// Compares a card with a fresh one of the same number and set, and answers with the first
// difference as the end of a sentence. Kinds puts the name and the pile before it, as in "... (12)
// in the hand has other keywords".
Problem TraceOfPlay(Card card, OwnerSideEnum side) {
    const TemporaryCard printed(card->CardNumber, card->CardSet, side);
    // A card that was controlled by the other side fails here until its OwnerSide names the side
    // of the pile again.
    if (card->OwnerSide != side) return "belongs to the other side";
    if (card->CardType != printed->CardType || card->CardSubType != printed->CardSubType) return "is of another kind";
    if (card->Keywords != printed->Keywords) return "has other keywords";
    // CanGainBonus is compared with the print because a card may be printed without it, whereas
    // HasNoAbilities has to be false for any card.
    if (card->HasNoAbilities || card->CanGainBonus != printed->CanGainBonus) return "has lost its abilities";
    // These are the base values and the cost. The current attack and health are not compared.
    if (card->BaseAttack != printed->BaseAttack || card->BaseHealth != printed->BaseHealth ||
        card->Durability != printed->Durability || card->CastCost != printed->CastCost)
        return "has other figures";
    // A countdown counts as soon as it isn't 0, so one remaining turn of frost is enough to fail.
    if (card->IsOnFire || card->IsPoisoned || card->IsCrippled || card->FrozenCountdown || card->DisabledCountdown ||
        card->WebbedCountdown || card->DistractedCountdown || card->CantDefendCountdown)
        return "still suffers";
    if (card->AttachedTo || card->HasAttachments()) return "is still attached";
    if (card->Revived || card->RevivedBy || card->DiesAtTurnEnd) return "remembers a death";
    if (card->IsFullyExhausted || card->IsAbilityExhausted || card->NeverBeenReadied) return "is exhausted";
    if (card->SummonedAlready) return "was summoned already";
    return "";
}

// In play a card is what its place asks for. Elsewhere it is as printed, whatever happened to it in play.
Problem Kinds() {
    for (OwnerSideEnum side : {OwnerSideEnum::Player, OwnerSideEnum::Enemy}) {
        const PlayerModel& player = GameModel::Player(side);
        for (Card ally : player.allies)
            if (!ally->IsAlly()) return Name(ally) + " stands among the allies and is none";
        // Supports share this list with the items, so either kind is accepted.
        for (Card item : player.items)
            if (!item->IsItem() && !item->IsSupport()) return Name(item) + " lies among the items and is none";
        // Only these three piles are held against the print; resources and removed cards are left
        // out. The pointers spare copying the lists.
        const std::pair<const char*, const CardList*> piles[] = {
            {"hand", &player.hand}, {"deck", &player.deck}, {"graveyard", &player.graveyard}};
        for (const auto& [pile, cards] : piles)
            for (Card card : *cards)
                if (const Problem trace = TraceOfPlay(card, side); !trace.empty())
                    return fmt::format("{} in the {} {}", Name(card), pile, trace);
    }
    return "";
}

// Checks the ranges of the figures in play and, in the action phase, the mana against the
// resources.
Problem Numbers() {
    // When the match is over, the fallen may still lie in play, so only the two checks for missing
    // health are dropped. Energy, maximum health and attack are checked all the same.
    bool isOver = GameModel::Model().gameState.IsOver();
    for (OwnerSideEnum side : {OwnerSideEnum::Player, OwnerSideEnum::Enemy}) {
        Card hero = GameModel::GetHero(side);
        if (hero->CurHealth <= 0 && !isOver) return Name(hero) + " has fallen and the match goes on";
        if (hero->ShadowEnergy < 0 || hero->ShadowEnergy > 10) return Name(hero) + " has impossible shadow energy";
        for (Card ally : GameModel::Allies(side)) {
            if (ally->CurHealth < 1 && !isOver) return Name(ally) + " has no health and stays in play";
            if (ally->CurHealth > ally->MaxHealth) return Name(ally) + " has more health than its maximum";
            if (ally->Attack < 0) return Name(ally) + " has negative attack";
        }
    }
    // Mana is compared in the action phase alone; in other phases the check ends here without a
    // finding.
    if (GameModel::CurGameState() != GameState::action) return "";
    int ready = 0;
    // A resource counts as ready while its CardNumber is 0. Three resources with the numbers 0, 0
    // and 57 give 2, so the available mana must be 2.
    for (Card resource : GameModel::Resources()) ready += resource->CardNumber == 0;
    return GameModel::AvailableMana() == ready
               ? ""
               : fmt::format("mana is {} with {} ready resources", GameModel::AvailableMana(), ready);
}

// Looks for state that belongs to a move in progress. Called in the middle of a combat or on a
// stacked copy, it reports that as a fault.
Problem Leftovers() {
    const GameData& data = GameModel::Data();
    if (GameModel::Model().gameState.IsLocked()) return "the phase is locked";
    if (data.DoingAttackAnimation || data.InCombat || data.AbortCombat) return "a combat is left behind";
    if (data.EndingTurn) return "the turn is still ending";
    if (GameModel::CommandDepth() != 0 || PlayWalk::OpenWalks() != 0) return "a command is open";
    if (GameModel::StackedCopies() != 0) return "a copy is left behind";
    return GameModel::HasDelayedEffects() ? "a card effect is left behind" : "";
}

// Refreshing the status must reach a fixed point. The first two passes may still change values;
// what counts is that a third one leaves the hash as it was.
Problem Statuses() {
    // The refreshes run on a copy so that the check leaves the match alone. Both hashes have to be
    // taken before CleanupTesting, and nothing may return in between, or the copy would stay
    // behind.
    GameModel::CreateCopy();
    GameModel::RefreshStatus();
    GameModel::RefreshStatus();
    std::uint64_t twice = GameModel::Hash();
    GameModel::RefreshStatus();
    bool isSettled = twice == GameModel::Hash();
    GameModel::CleanupTesting();
    if (!isSettled) return "attack and health change again each time they are worked out";
    return "";
}

}  // namespace

std::string BrokenInvariant(int numberOfCards) {
    // The last act of a match may stop halfway.
    const Problem places = GameModel::Model().gameState.IsOver() ? "" : Places(numberOfCards);
    // All five checks have run before the loop starts, Places first and the others from left to
    // right. The order in the list decides what is reported: a combat left behind hides a wrong
    // card in hand.
    for (const Problem& problem : {Leftovers(), places, Kinds(), Numbers(), Statuses()})
        if (!problem.empty()) return problem;
    return "";
}

// Two clients may each see themselves as Player. When one passes Player and the other Enemy,
// "first" means the same person in both, and the lines can be compared one by one.
std::vector<std::string> StateLines(OwnerSideEnum first) {
    std::vector<std::string> lines;
    auto side = [&](OwnerSideEnum which) {
        return which == OwnerSideEnum::Unset ? "nobody" : which == first ? "first" : "second";
    };
    // Keeps the order of the list, so two decks with the same cards in another order give
    // different lines.
    auto guids = [](const CardList& cards) {
        std::vector<int> all;
        for (Card card : cards) all.push_back(card.Guid());
        return fmt::format("{}", fmt::join(all, " "));
    };
    lines.push_back(fmt::format("turn {} of {}, random seed {}", GameModel::TurnCounter(), side(GameModel::CurSide()),
                                GameModel::Data().RandomSeed));
    // Starts with the given side, not with a fixed one, or the lines of two clients would come in
    // a different order.
    for (OwnerSideEnum which : {first, OppositeOf(first)}) {
        const PlayerModel& player = GameModel::Player(which);
        const std::pair<const char*, const CardList*> lists[] = {
            {"allies", &player.allies},  {"items", &player.items},         {"hand", &player.hand},
            {"deck", &player.deck},      {"graveyard", &player.graveyard}, {"resources", &player.resources},
            {"removed", &player.removed}};
        for (auto [name, list] : lists) lines.push_back(fmt::format("{}'s {}: {}", side(which), name, guids(*list)));
    }
    lines.push_back("locations: " + guids(GameModel::Locations()));
    // Goes by guid and not by list, so a card that lies in no list is described as well.
    for (int guid = 1; guid <= GameModel::Model().cards.Count(); ++guid) {
        // The casts print flags as 0 or 1, several of them side by side: "exhausted 010" means
        // that only IsAbilityExhausted is set.
        const OrvantaCard& card = *Card(guid);
        lines.push_back(fmt::format(
            "{} ({}): number {} of {} from {}, cost {}, attack {} base {} bonus {}, health {}/{} base {}, durability "
            "{}, "
            "defense {}, energy {}, keywords {}, type {}/{}, attacks {}, countdowns {} {} {} {} {}, exhausted {}{}{}, "
            "summoned {}{}{}, lost {}{}, burns {}{}{}, revived {}, dying {}, carries {}",
            card.GetCardName(), guid, int(card.CardNumber), side(card.OwnerSide), side(card.OriginalOwner),
            int(card.CastCost), int(card.Attack), int(card.BaseAttack), card.AttackBonusEndTurn, int(card.CurHealth),
            int(card.MaxHealth), int(card.BaseHealth), int(card.Durability), int(card.Defense), int(card.ShadowEnergy),
            Bits(card.Keywords), static_cast<int>(card.CardType), static_cast<int>(card.CardSubType), card.AttackCount,
            card.CantDefendCountdown, card.DistractedCountdown, card.WebbedCountdown, card.DisabledCountdown,
            card.FrozenCountdown, int(card.IsFullyExhausted), int(card.IsAbilityExhausted), int(card.NeverBeenReadied),
            int(card.JustSummoned), int(card.SummonedAlready), int(card.AttackedDirectlyThisTurn),
            int(card.HasNoAbilities), int(card.CanGainBonus), int(card.IsOnFire), int(card.IsPoisoned),
            int(card.IsCrippled), int(card.Revived), int(card.isDying), guids(card.AttachedCards())));
    }
    return lines;
}

/*
 * Folds a match into one 64-bit number that two clients can compare although each sees itself as
 * Player. GameModel::Hash feeds in the match-wide values, then the zones of the side named first
 * and of its opposite, then each card's own fields by guid. The result depends on the order of
 * these steps, so both clients must run the same sequence and name the same real side first.
 */
#include "cardmodel/SpecificCard.h"

namespace {

// FNV-1a over whole numbers. Sides are told apart by who was named first, since each client sees itself as Player.
class Hasher {
public:
    explicit Hasher(OwnerSideEnum first) : first(first) {}

    void Add(std::int64_t value) { state = (state ^ static_cast<std::uint64_t>(value)) * 1099511628211u; }
    void Add(Card card) { Add(card.Guid()); }
    // A side named first gives 0 whether this client calls it Player or Enemy; the other gives 1.
    void Add(OwnerSideEnum side) { Add(side == OwnerSideEnum::Unset ? -1 : side == first ? 0 : 1); }
    // The count goes in first to keep neighbouring lists apart: {5} then {} feeds 1, 5, 0, but {}
    // then {5} feeds 0, 1, 5.
    void Add(const CardList& cards) {
        Add(cards.Count());
        for (Card card : cards) Add(card);
    }
    template <class... Values>
    void AddAll(const Values&... values) {
        (Add(values), ...);
    }
    std::uint64_t Result() const { return state; }

private:
    std::uint64_t state = 14695981039346656037u;
    OwnerSideEnum first;
};

void AddCard(Hasher& hash, const OrvantaCard& card) {
    hash.AddAll(card.CardNumber, static_cast<int>(card.CardSet), card.OriginalOwner, card.OwnerSide,
                Bits(card.CardFlag), Bits(card.Keywords), static_cast<int>(card.CardType),
                static_cast<int>(card.CardSubType), static_cast<int>(card.AttackType));
    hash.AddAll(card.CastCost, card.MaxHealth, card.CurHealth, card.Durability, card.Defense, card.Attack,
                card.BaseAttack, card.BaseHealth, card.ShadowEnergy, card.AttackBonusEndTurn, card.AttackCount);
    hash.AddAll(card.CantDefendCountdown, card.DistractedCountdown, card.WebbedCountdown, card.DisabledCountdown,
                card.FrozenCountdown);
    std::int64_t flags = 0;
    // One bit per flag, the first listed ending highest: true, false, true would give 5.
    // Reordering the list changes the hash.
    for (bool flag : {card.IsFullyExhausted, card.IsAbilityExhausted, card.HasNoAbilities, card.NeverBeenReadied,
                      card.IsCanAttack, card.IsCanDefend, card.CanGainBonus, card.JustSummoned, card.SummonedAlready,
                      card.AttackedDirectlyThisTurn, card.WasDisabled, card.WasFrozen, card.IsOnFire, card.IsPoisoned,
                      card.IsCrippled, card.Revived, card.isDying})
        flags = flags * 2 + flag;
    hash.AddAll(flags, card.DiesAtTurnEnd, card.AttachedCards());
}

}  // namespace

std::uint64_t GameModel::Hash(OwnerSideEnum first) {
    const GameModel& model = Model();
    // Each client calls the end by its own name: the other one's victory is its defeat.
    GameState::GameStateType phase = model.gameState.CurGameState();
    // With Enemy first, the loser's defeat is hashed as victory, which matches the winner hashing
    // with Player first. A tie needs no swap.
    if (first == OwnerSideEnum::Enemy && (phase == GameState::victory || phase == GameState::defeat))
        phase = phase == GameState::victory ? GameState::defeat : GameState::victory;
    Hasher hash(first);
    hash.AddAll(model.curSide, model.turnCounter, static_cast<int>(phase), model.gameData.RandomSeed, model.locations);
    for (OwnerSideEnum side : {first, OppositeOf(first)}) {
        const PlayerModel& player = Player(side);
        hash.AddAll(player.hero, player.allies, player.items, player.resources, player.hand, player.removed,
                    player.deck, player.graveyard);
    }
    for (int guid = 1; guid <= model.cards.Count(); ++guid) AddCard(hash, *Card(guid));
    return hash.Result();
}

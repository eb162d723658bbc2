/*
 * Gives the card model its shared vocabulary and the arithmetic for the enums that are used as bit
 * sets. A plain enum holds one of its values at a time, while CardFlag, UsableBy and
 * KeywordAbilities can hold several bits at once. These three opt in through isFlags, which
 * satisfies the Flags concept and so makes the operators below available to them. The operators
 * unwrap their operands with Bits, compute on the integers and cast the result back.
 */
#pragma once

#include <cstdint>
#include <type_traits>

#include "presentation/cards/CardSet.h"

// The side that controls a card or is to move. Sides index the players and their controllers.
enum class OwnerSideEnum : std::int8_t { Unset = -1, Player = 0, Enemy = 1, End = 2 };

// Any side but Player yields Player, so Unset and End do too.
constexpr OwnerSideEnum OppositeOf(OwnerSideEnum side) {
    return side == OwnerSideEnum::Player ? OwnerSideEnum::Enemy : OwnerSideEnum::Player;
}

enum class CardTypeEnum : std::uint8_t {
    Hero,
    Ally,
    Ability,
    Item,
    Resource,
    Location,
    Sleeves,
    Playmat,
    Extras,
    Any,
};

enum class CardSubTypeEnum : std::uint8_t {
    None,
    Attachment,
    Support,
    Artifact,
    Weapon,
    Armor,
    Trap,
    Homunculus,
    Vorrak,
    Undead,
    Templar,
    Ravager,
    Aldmor,
    Yari,
    TwilightTribe,
    Ship,
    Pirate,
    AlignedAlly,
    Wild,
    Outlaw,
    Felinian,
    Dragon,
    Kyberian,
    Krugal,
    Scaleforge,
    Musketeer,
    WyvernRider,
    Any,
};

enum class RarityEnum : std::uint8_t { Common, Hero, Uncommon, Rare, Epic, Legendary, Any };

enum class AttackTypeEnum : std::uint8_t {
    Sword,
    Claw,
    Bow,
    Fangs,
    Arcane,
    Electric,
    Ice,
    Fire,
    Poison,
    EmptyDeck,
    HealthReduction,
    EndOfTurn,
    None,
};

// The print of a card: bits, since some ids decode to a mixture.
enum class CardFlag : std::uint8_t { Normal = 0, Foil = 1, Alt = 2, Blockchain = 4 };

// Who may put a card into a deck: a faction, or classes.
enum class UsableBy : std::uint16_t {
    Nobody = 0,
    Human = 1,
    Shadow = 2,
    // Human and Shadow together: Has(Neutral, Human) holds, but Has(Human, Neutral) does not,
    // since 1 & 3 is 1 and not 3.
    Neutral = 3,
    Warrior = 8,
    Mage = 16,
    Hunter = 32,
    Priest = 64,
    Rogue = 128,
    Vorrak = 256,
    Elemental = 512,
};

enum class KeywordAbilities : std::uint16_t {
    None = 0,
    Protector = 1,
    Haste = 2,
    Defender = 4,
    Stealth = 8,
    Ambush = 16,
    WasKilledAtEndOfTurn = 32,
    Sustain = 64,
    Meek = 128,
    Seek = 256,
    Shroud = 512,
    Awakens = 1024,
    Predator = 2048,
    Altitude = 4096,
};

// False unless specialized, so a new bit enum needs its own line here before the operators accept
// it.
template <class E>
inline constexpr bool isFlags = false;
template <>
inline constexpr bool isFlags<CardFlag> = true;
template <>
inline constexpr bool isFlags<UsableBy> = true;
template <>
inline constexpr bool isFlags<KeywordAbilities> = true;

template <class E>
concept Flags = isFlags<E>;
template <Flags E>
constexpr auto Bits(E flags) {
    return static_cast<std::underlying_type_t<E>>(flags);
}
template <Flags E>
constexpr E operator|(E a, E b) {
    return static_cast<E>(Bits(a) | Bits(b));
}
template <Flags E>
constexpr E operator&(E a, E b) {
    return static_cast<E>(Bits(a) & Bits(b));
}
template <Flags E>
constexpr E operator^(E a, E b) {
    return static_cast<E>(Bits(a) ^ Bits(b));
}
// Sets the unnamed bits as well: ~Foil is 254, and 5 & 254 leaves 4, Blockchain.
template <Flags E>
constexpr E operator~(E a) {
    return static_cast<E>(~Bits(a));
}
template <Flags E>
constexpr E& operator|=(E& a, E b) {
    return a = a | b;
}
template <Flags E>
constexpr E& operator&=(E& a, E b) {
    return a = a & b;
}
template <Flags E>
constexpr E& operator^=(E& a, E b) {
    return a = a ^ b;
}
// Every bit of part is set.
template <Flags E>
constexpr bool Has(E flags, E part) {
    return (flags & part) == part;
}
// An empty part gives false here, whereas Has gives true for it.
template <Flags E>
constexpr bool HasAny(E flags, E part) {
    return Bits(flags & part) != 0;
}

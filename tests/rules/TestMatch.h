#pragma once

#include <doctest/doctest.h>

#include "cardmodel/ScriptClass.h"

constexpr OwnerSideEnum PLAYER = OwnerSideEnum::Player;
constexpr OwnerSideEnum ENEMY = OwnerSideEnum::Enemy;

// Two heroes of 30 health on an empty board, the Player side to move in its action phase, no screen.
struct TestMatch {
    GameModel model;
    Card hero, enemyHero;

    TestMatch() {
        GameModel::SetModel(model);
        for (OwnerSideEnum side : {PLAYER, ENEMY}) GameModel::SetHero(With<PlainHero>(side));
        hero = GameModel::GetHero();
        enemyHero = GameModel::GetEnemyHero();
        GameModel::SetGameState(GameState::action);
    }

    static Card Ally(int attack, int health, OwnerSideEnum side = PLAYER) {
        Card card = With<PlainAlly>(side);
        card->Attack = card->BaseAttack = attack;
        card->TestSetHealth(health);
        return Enter(card);
    }
    static Card Weapon(int attack, int durability, OwnerSideEnum side = PLAYER) {
        Card card = With<PlainWeapon>(side);
        card->Attack = card->BaseAttack = attack;
        card->Durability = durability;
        GameModel::AddItem(card);
        return card;
    }
    static Card Armor(int defense, int durability, OwnerSideEnum side = PLAYER) {
        Card card = With<PlainArmor>(side);
        card->Defense = defense;
        card->Durability = durability;
        GameModel::AddItem(card);
        return card;
    }
    // Ready to act, as if it had been there for a turn.
    static Card Enter(Card ally) {
        GameModel::AddAllyWithoutSummoning(ally);
        ally->MakeReadied();
        return ally;
    }
    // A card with the rules of T, in no zone. T gets a number that no printed card has.
    template <class T>
    static Card With(OwnerSideEnum side = PLAYER) {
        static const int number = nextNumber++;
        static const std::string name = "va" + std::to_string(number);
        static const ScriptClass* const classes[] = {&ClassOf<T>(name)};
        if (&ScriptClass::For(CardSet::Vessarite, number) != classes[0]) ScriptClass::Register(classes);
        return OrvantaCard::Create(number, side);
    }

private:
    struct PlainHero final : SpecificCard {
        void Init() override { Hero("Hero", {.health = 30}); }
    };
    struct PlainAlly final : SpecificCard {
        void Init() override { Ally("Ally", {.cost = 1, .attack = 1, .health = 1}); }
    };
    struct PlainWeapon final : SpecificCard {
        void Init() override { Weapon("Weapon", {.cost = 1, .attack = 1, .durability = 1}); }
    };
    struct PlainArmor final : SpecificCard {
        void Init() override { Armor("Armor", {.cost = 1, .defense = 1, .durability = 1}); }
    };

    static inline int nextNumber = 900;
};

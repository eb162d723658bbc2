#pragma once

#include <doctest/doctest.h>
#include <fmt/format.h>

#include <functional>
#include <string>
#include <vector>

#include "cardmodel/SpecificCard.h"
#include "cardsets/CardSets.h"
#include "match/GameController.h"

// Cards of the later sets: kn + 11 is kn011. Those of the core set are their numbers.
constexpr int om = 10000, kn = 20000, tz = 30000, ki = 40000, cp = 330000;

// Of a script's name.
inline int IdOf(std::string_view name) {
    int base = 0;
    for (auto [prefix, first] : {std::pair{"om", om}, {"kn", kn}, {"tz", tz}, {"ki", ki}, {"cp", cp}})
        if (name.starts_with(prefix)) base = first;
    return base + std::stoi(std::string(name.substr(2)));
}

// A match without a screen in the middle of my turn: two heroes with plenty of shadow energy, nothing else in play.
class CardTable {
public:
    static constexpr OwnerSideEnum ME = OwnerSideEnum::Player, THEY = OwnerSideEnum::Enemy;

    explicit CardTable(int myHero = 1, int theirHero = 1) {
        LoadCardSets();
        GameModel::SetCurSide(ME);
        GameModel::SetHero(Make(myHero, ME));
        GameModel::SetHero(Make(theirHero, THEY));
        MyHero()->ShadowEnergy = TheirHero()->ShadowEnergy = 10;
        Act();
    }

    Card MyHero() const { return GameModel::GetHero(ME); }
    Card TheirHero() const { return GameModel::GetHero(THEY); }

    // Cards put into play without being cast, ready to act.
    Card Mine(int number) { return PutIntoPlay(Make(number, ME)); }
    Card Theirs(int number) { return PutIntoPlay(Make(number, THEY)); }
    Card InHand(int number, OwnerSideEnum side = ME) {
        Card card = Make(number, side);
        GameModel::AddHand(card);
        return card;
    }
    Card InDeck(int number, OwnerSideEnum side = ME) {
        Card card = Make(number, side);
        GameModel::AddDeck(card);
        return card;
    }
    Card InGraveyard(int number, OwnerSideEnum side = ME) {
        Card card = Make(number, side);
        GameModel::AddGraveyard(card);
        return card;
    }
    Card Attached(int number, Card host, OwnerSideEnum side) {
        Card card = Make(number, side);
        host->AttachCard(card, true);
        host->UpdateAttack();
        host->UpdateHealth();
        return card;
    }
    void Resources(int count, OwnerSideEnum side = ME) {
        for (int i = 0; i < count; ++i) GameModel::CreateResource(side);
        GameModel::UpdateAvailableMana();
    }

    // Casts a card in hand or uses the ability of one in play, then what it queued. The targets go to one part after
    // the other; without any left, the choice is done.
    Card Play(Card card, std::initializer_list<Card> targets = {}) {
        Act();
        GameController controller;
        const Card* next = targets.begin();
        for (Card part = card; part; part = GameModel::Data().queuedClickedCard) {
            controller.Cast(part);
            while (GameModel::CurGameState() == GameState::target)
                next == targets.end() ? GameModel::DoneTargeting() : GameModel::SetTarget(*next++, false);
        }
        REQUIRE(next == targets.end());
        return card;
    }
    Card Cast(int number, std::initializer_list<Card> targets = {}) { return Play(InHand(number), targets); }
    void Fight(Card attacker, Card target) {
        Act();
        GameModel::Attack(attacker, target, true);
    }
    void EndTurn() {
        GameModel::EndTurn();
        Act();
    }

private:
    static Card Make(int number, OwnerSideEnum side) { return OrvantaCard::Create(number, side); }
    static void Act() {
        GameModel::SetGameState(GameState::action);
        GameModel::GameStateActivate(GameState::action);
    }
    static Card PutIntoPlay(Card card) {
        card->SummonedAlready = true;
        if (card->IsAlly())
            GameModel::AddAllyWithoutSummoning(card);
        else
            GameModel::AddItem(card);
        card->MakeReadied();
        GameModel::RefreshStatus();
        return card;
    }

    GameModel model;
    GameModel::Scope current{model};
};

// One row of a table: the situation in a line, what happens, and the figures to be seen afterwards.
struct CardCase {
    const char* situation;
    std::function<std::vector<int>()> play;
    std::vector<int> figures;
};

inline void CheckCases(const std::vector<CardCase>& cases) {
    for (const CardCase& c : cases) {
        INFO(std::string(c.situation));
        CHECK(fmt::format("{}", fmt::join(c.play(), " ")) == fmt::format("{}", fmt::join(c.figures, " ")));
    }
}

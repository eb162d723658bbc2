/*
 * Fills one side's panel from the current model. Show reads all its numbers anew at each call and
 * keeps none, so the caller must have set the model that is meant; MatchHud::UpdateGUI does so
 * with the live one. The portrait alone is loaded once, and SetTurn is called apart from Show.
 */
#include "matchscreen/HudSide.h"

#include <fmt/format.h>

#include "core/CachedResources.h"
#include "engine/scenefile/SceneValue.h"
#include "match/GameModel.h"
#include "matchscreen/NetworkMatch.h"

using namespace engine;

namespace {

constexpr int HORDE_HEALTH = 100;  // a hero with that much stands for a whole horde: its cards are its health

}  // namespace

void HudSide::ShowPortrait(Card hero) {
    const auto load = [](const std::string& name) { return CachedResources::Load<const Sprite>("GUI/" + name); };
    if (hero->CurHealth <= HORDE_HEALTH)
        avatar->sprite = load(fmt::format("hero{}r", CardIds::PortraitNumber(CardNumberInfo(*hero).CardNumberAndSet)));
    // Catches both cases: a horde, for which nothing was loaded above, and a portrait that could
    // not be found.
    if (!avatar->sprite) avatar->sprite = load("hero_horder");
    frame->sprite = load(NetworkMatch::IsEpic(hero->OwnerSide) ? "hero_epic" : "hero_frame");
}

void HudSide::Show(OwnerSideEnum side) {
    const Card hero = GameModel::GetHero(side);
    if (!hero) return;
    // A sprite that is set counts as done, which spares loading at each pass.
    if (!avatar->sprite) ShowPortrait(hero);
    const int cards = GameModel::Deck(side).Count(), inHand = GameModel::Hand(side).Count(),
              dead = GameModel::Graveyard(side).Count(), owned = GameModel::Resources(side).Count();
    int health = std::max(int(hero->CurHealth), 0), most = hero->MaxHealth;
    // With 30 cards in the deck, 5 in hand and 2 allies, health is 37; 4 dead and 3 resources make
    // it 37 / 44.
    if (side == OwnerSideEnum::Enemy && health >= HORDE_HEALTH) {
        health = cards + inHand + GameModel::Allies(side).Count();
        most = health + dead + owned;
    }
    // The lower bound of 1 avoids a division by zero.
    this->health->fillAmount = float(health) / float(std::max(most, 1));
    healthText->text = fmt::format("{} / {}", health, most);
    // AvailableMana takes no side, so it is shown just for the side whose turn it is: "3 / 5"
    // then, "5" otherwise.
    resources->text = GameModel::CurSide() == side ? fmt::format("{} / {}", GameModel::AvailableMana(), owned)
                                                   : std::to_string(owned);
    energy->text = std::to_string(hero->ShadowEnergy);
    hand->text = std::to_string(inHand);
    deck->text = std::to_string(cards);
    graveyard->text = std::to_string(dead);
}

void HudSide::SetTurn(bool isItsTurn) {
    idle->SetActive(!isItsTurn);
    active->SetActive(isItsTurn);
}

void HudSide::Describe(Type<HudSide>& type) {
    FIELD(idle).Required();
    FIELD(active).Required();
    FIELD(avatar).Required();
    FIELD(frame).Required();
    FIELD(title).Required();
    FIELD(health).Required();
    FIELD(healthText).Required();
    FIELD(resources).Required();
    FIELD(energy).Required();
    FIELD(hand).Required();
    FIELD(deck).Required();
    FIELD(graveyard).Required();
}

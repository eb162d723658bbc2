#pragma once
#include <array>

#include "cardmodel/Card.h"
#include "cardmodel/CardEnums.h"
#include "engine/scene/SceneObject.h"

class CountText;

// Where cards lie. Positions are the world's: x runs to the player's left, y up, z towards the player; angles in
// degrees, z 180 is face down. As a component it shows a side's counters on the mat.
class Playmat : public engine::Component {
public:
    int playerSide = 0;
    engine::Ref<engine::SceneObject> deck, graveyard, resources, location;  // places of the counters

    // The hero is larger than the others. In a crowded row cards are smaller, so that none covers another's figures.
    static float ScaleOf(Card card);
    static glm::vec3 HeroLocation(Card hero);
    // count: the number of cards to lay out for; -1: those in hand.
    static glm::vec3 HandLocation(OwnerSideEnum side, int i, int count = -1);
    static glm::vec3 HandRotation(OwnerSideEnum side, int i, int count = -1);
    // Who plays sees with his side's eyes; who watches strangers, with nobody's.
    static bool IsHandHidden(OwnerSideEnum side);  // from who sits at this screen
    static bool IsSecret(Card card);               // laid face down by a side that he isn't on
    static glm::vec3 ItemsLocation(OwnerSideEnum side, int i);
    static glm::vec3 ItemsRotation(OwnerSideEnum side, int i);
    static glm::vec3 AlliesLocation(OwnerSideEnum side, int i);
    static glm::vec3 AlliesLocation(Card ally);
    static glm::vec3 ResourcesLocation(OwnerSideEnum side, int i);
    static glm::vec3 DeckLocation(OwnerSideEnum side, int i);
    static glm::vec3 DeckRotation(OwnerSideEnum side, int i);
    static glm::vec3 GraveyardLocation(OwnerSideEnum side, int i);
    static glm::vec3 GraveyardRotation(OwnerSideEnum side, int i);
    static glm::vec3 LocationsLocation(int i);
    static glm::vec3 LocationsRotation(int i);
    static glm::vec3 CastedCardLocation();

    void OnStart() override;
    void OnFrame(float) override;
    static void Describe(engine::Type<Playmat>& type);

private:
    engine::Ref<CountText> deckText, graveyardText, resourcesText, locationText;
};

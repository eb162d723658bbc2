#pragma once
#include <vector>

#include "cardmodel/CardEnums.h"
#include "presentation/BasicCard.h"

// What the merchant's tabs ask of cards and collections.
namespace CardLibrary {

constexpr int FOIL = 1000, BLOCKCHAIN = 4000;  // between the ids of a card and of those prints

// "x3" below the card, from 1 or from 2 up. Kinds: 0 the card itself, 1 foils, 2 blockchain prints.
void DrawNumberOfCard(BasicCard& card, int number, bool displayOneQty, int kind);
std::string CountLabel(int number, bool displayOneQty);
// Composes the face of a card that still lies on it, so that it is there when the card turns. Call it every frame.
void PrepareFace(BasicCard& card);
// The order in which a collection is listed: by set and number, special prints first, heroes at the end.
int SortScore(int cardNumber);
// How a card before the camera is turned so that the player can read it; locations are printed across.
glm::vec3 FacingPlayer(int cardId);
int CanSellQty(int cardId);  // owned copies of that print that the active deck doesn't need

}  // namespace CardLibrary

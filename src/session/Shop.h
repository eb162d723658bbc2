#pragma once
#include <map>
#include <string>
#include <vector>

#include "core/base/Routine.h"
#include "engine/base/Signal.h"
#include "engine/scene/SceneObject.h"

struct MerchantDeckInfo {
    int deckNum = 0;
    std::string title, productId, description, image;
    int price = 0;        // in the premium currency
    std::string listing;  // its cards, the hero first
    bool available = false;
};

// The merchant. Purchases change gold, collection and stock at once, by the server's rules; the next login refresh
// brings the server's own figures.
namespace GameManager {

struct Shop {
    std::map<int, int> merchantPrice;      // card id to gold
    std::map<int, int> merchantInventory;  // card id to copies in stock; what is missing isn't sold
    std::vector<MerchantDeckInfo> merchantDecks;
};
inline Shop shop;

// The cards of a bought pack or deck: ids, and whether they lie face down. The merchant's screen reveals them.
inline engine::Signal<const std::vector<int>&, bool> onPackOpened;

int MerchantPrice(int cardId);
int MerchantInventory(int cardId);  // -1: not sold
std::vector<int> GetMerchantStore();
bool CanBuyCard(int cardId);  // the player has a hero who can use it

void UpdateMerchantInventory();
Routine MerchantBuyCard(int cardId, int quantity, bool suppressMessages);
// These answer the object with "OnUsePAC", "OnSellCard" and "OnPurchasePack".
void MerchantUsePAC(int cardId, int quantity, engine::Ref<engine::SceneObject> callback);
void MerchantSellCard(int cardId, int quantity, engine::Ref<engine::SceneObject> callback);
void PurchasePack(int productNumber, int quantity, engine::Ref<engine::SceneObject> callback);

}  // namespace GameManager

#pragma once
#include <string>

#include "core/base/Routine.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Motion.h"
#include "session/Shop.h"
#include "shop/MerchantTab.h"

class QuantityBox;

enum class PackFilter { boosters = 1, decks, sleeves, playmats };

// What is sold for the premium currency: boosters, ready decks, sleeves and playmats. Packs and decks that the player
// has won wait here to be opened.
class PackManager : public MerchantTab {
public:
    // A sleeve or playmat that the server offers.
    struct PackageDeck {
        int id = 0;  // the product's number
        int price = 0;
        std::string title, image, description;
        int cardNum = 0;  // the card that it gives
    };
    static std::vector<PackageDeck> ReadCatalogue(const std::string& answer);

    engine::Ref<engine::PanelAnimation> panelDetails;  // beside the held product
    engine::Ref<engine::Text> titleText, descriptionText, buyText;
    engine::Ref<engine::SceneObject> buySvIcon;
    engine::Ref<QuantityBox> quantity;

    void ShowProducts(PackFilter filter);
    int LastBought() const { return lastBought; }  // or opened: the product's number
    bool HasCatalogue() const { return !listPack.empty(); }
    bool IsFrontPage() const { return packFilter == PackFilter::boosters; }

    void OnStart() override;
    static void Describe(engine::Type<PackManager>& type);

protected:
    Grid Layout() const override;
    int Collect() override;
    void ShowCard(BasicCard& card, int index) override;
    void OnPlay(bool isPlay) override;
    void OnHold(BasicCard& card, int index) override;
    void OnPutBack(BasicCard& card) override;
    glm::vec3 HoldPlace() const override;

private:
    struct Product {
        int number = 0, price = 0;
        std::string title, description, image;
        int Unopened() const;  // how many the player has, now
    };
    static void ShowLabel(BasicCard& card, const Product& product);
    void CollectBoosters();
    void CollectDecks();
    void CollectCosmetics();
    Routine GetPackInDB();
    void OnButtonBuy();

    PackFilter packFilter = PackFilter::boosters;
    std::vector<PackageDeck> listPack;
    std::vector<Product> products;  // of the category
    int shown = 0;                  // the held one
    int lastBought = 501;           // the first booster
};

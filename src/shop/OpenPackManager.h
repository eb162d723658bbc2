#pragma once
#include <string>

#include "engine/ui/Text.h"
#include "shop/MerchantTab.h"
#include "shop/RevealLight.h"

// The cards that the player has just got. Those of a pack burst out of it and lie face down until he turns them, one by
// one or all at once.
class OpenPackManager : public MerchantTab {
public:
    engine::Ref<engine::Text> buttonText;
    engine::Ref<RevealLight> light;

    void SetCards(std::vector<int> newCards, int pack);  // 0: nothing to tear open, they lie face up
    void PutBack() override;
    bool IsHolding() const override { return pack || MerchantTab::IsHolding(); }
    static void Describe(engine::Type<OpenPackManager>& type);

protected:
    Grid Layout() const override;
    int Collect() override;
    void ShowCard(BasicCard& card, int index) override;
    void OnPlay(bool isPlay) override;
    void OnUpdate(float seconds) override;
    void OnHold(BasicCard& card, int index) override;
    void OnPutBack(BasicCard& card) override;
    glm::vec3 HoldPlace() const override { return {0, -2, 54}; }  // below the notice of its rarity
    bool IsPooled() const override { return false; }              // they keep their outlines

private:
    struct Entry {
        int card;
        bool isViewed;
    };
    void SealPack();
    void ShakePack(float seconds);
    void TearPack();
    void Present();
    void OnButtonDoneOrReveal();
    void RevealNext();
    void EndReveal();
    bool IsAllViewed() const;

    std::vector<Entry> openPackCards;
    int packNumber = 0;
    engine::Ref<BasicCard> pack;            // while it is closed
    float shaken = 0;                       // seconds
    bool isTurning = false, isNew = false;  // the held card; and nobody has seen it before
    int lastPageSeen = 0;
    int revealing = -1;  // the next slot that "reveal all" turns
    float revealDelay = 0;
    std::string bestRarity;
};

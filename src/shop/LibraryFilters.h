#pragma once
#include <string>

#include "cardmodel/CardEnums.h"
#include "engine/ui/Controls.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Lists.h"
#include "engine/ui/Motion.h"
#include "presentation/cards/CardSet.h"

// Which of the merchant's cards are listed.
struct LibraryFilters {
    CardTypeEnum filterType = CardTypeEnum::Any;
    CardSubTypeEnum filterSubType = CardSubTypeEnum::Any;
    int filterCost = -1;  // -1: any
    std::string filterSearch;
    RarityEnum filterRarity = RarityEnum::Any;
    CardSet filterSet = CardSet::Any;
    bool filterShowUnusable = true;  // cards that the active deck's hero cannot use, too
    bool filterFoilsOnly = false;    // of which the player owns a foil
    bool filterClassOnly = false;    // without those that a whole faction may use

    bool Passes(int cardId) const;
    int CountMerchant() const;  // how many of the merchant's cards pass
};

// The panel that chooses them. Nothing counts before OK.
class FilterPanel : public engine::Component {
public:
    engine::Ref<engine::Dropdown> comboType, comboSubtype, comboCost, comboRarity, comboSet;
    engine::Ref<engine::SceneObject> subtypeRow;
    engine::Ref<engine::Toggle> toggleShowUnusable, toggleFoilsOnly, toggleClassOnly;
    engine::Ref<engine::InputField> inputSearch;
    engine::Ref<engine::Text> textCardCount;
    engine::Signal<> accepted;
    LibraryFilters filters;

    void Open();
    LibraryFilters GetFiltersFromPanel() const;

    void OnCreated() override;
    void OnFrame(float) override;
    static void Describe(engine::Type<FilterPanel>& type);

private:
    struct Selection {
        int type = 0, subtype = 0, cost = 0, rarity = 0, set = 0;
        bool showUnusable = true, foilsOnly = false, classOnly = false;
        std::string search;
    };
    void ListChoices();
    Selection Selected() const;
    void Select(const Selection& selection);
    void OnComboTypeChange();
    void OnChange();
    void OnInputChange() { needToUpdateCardCount = true; }
    void OnButtonOK();
    void OnButtonCancel();
    void OnButtonReset();

    Selection last;  // when it was opened
    bool needToUpdateCardCount = false;
};

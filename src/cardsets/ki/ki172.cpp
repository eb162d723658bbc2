#include "cardsets/ki/Families.h"

// Altitude. While Skyborne Lookout has altitude, enemy allies lose stealth. 0: Skyborne Lookout gains altitude and is
// exhausted. Use only without altitude.
struct ki172 final : Flyer {
    void Init() override {
        Ally("Skyborne Lookout", {.cost = 2,
                                  .attack = 2,
                                  .health = 2,
                                  .sub = WyvernRider,
                                  .rarity = Common,
                                  .use = Neutral,
                                  .keywords = Altitude,
                                  .abilityCost = 0});
        parent->DisplayKeywords = Altitude;
    }
    bool CheckCanUseStealth(Card check) override {
        return !check->IsAlly() || IsMine(check) || !IsFlying() || !GameModel::AlliesContains(parent) || !PassivesOn();
    }
    std::string GetPopupContentForCard(Card check) override {
        return Has(check->Keywords, Stealth) && !CheckCanUseStealth(check) ? Popup("Loses stealth.") : "";
    }
};

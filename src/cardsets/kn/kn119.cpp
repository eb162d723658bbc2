/*
 * Works out protector afresh at each query and stores nothing, so it follows changes among the
 * allies.
 */
#include "cardmodel/SpecificCard.h"

// Griptooth has protector while all your allies are Vorrak.
struct kn119 final : SpecificCard {
    void Init() override {
        Ally("Griptooth", {.cost = 5,
                           .attack = 2,
                           .health = 6,
                           .sub = CardSubTypeEnum::Vorrak,
                           .rarity = Uncommon,
                           .use = Vorrak,
                           .attackType = Claw,
                           .unique = true});
    }
    bool CheckIsProtector(Card check) override {
        // Looks for an ally that isn't Vorrak; finding none grants protector, so Griptooth without
        // companions has it too.
        return check == parent && Where(MyAllies(), [](Card ally) { return !ally->IsVorrakAlly(); }).IsEmpty();
    }
};

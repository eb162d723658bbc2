#include "cardmodel/SpecificCard.h"

// Zealous Mystic has haste while a card is attached to it. When it is summoned, move an attachment from a friendly
// ally to Zealous Mystic.
struct kn022 final : SpecificCard {
    void Init() override {
        Ally("Zealous Mystic", {.cost = 2,
                                .attack = 1,
                                .health = 3,
                                .sub = Templar,
                                .rarity = Uncommon,
                                .use = Human,
                                .attackType = Arcane});
    }
    bool CanCast() override { return true; }
    int NumberOfTargets() override { return TargetsIfAny(); }
    CardList GetTargets() override {
        CardList found;
        for (Card ally : GameModel::Allies())
            for (Card attached : ally->AttachedCards())
                if (CanTarget(attached) && FitsMe(attached)) found.Add(attached);
        return found;
    }
    // Before the opponent's cards answer its coming.
    void OnSummonedOrEnteredPlay(Card card) override {
        Card attached = IsSummoningOf(card) ? FirstTarget() : Card();
        if (!attached || !attached->listedIn || !FitsMe(attached)) return;
        attached->listedIn->RemoveAttachedCard(attached, true);
        parent->AttachCard(attached, true);
    }
    bool CheckHasHaste(Card card) override { return card == parent && parent->AttachedCardsCount() > 0; }

private:
    // Whether the attachment's controller could play it on this ally, which has to stand in play for the answer.
    bool FitsMe(Card attached) const {
        struct Rehearsal {
            Card ally;
            OwnerSideEnum side = GameModel::CurSide();
            bool isNew = !GameModel::AlliesContains(ally);
            Rehearsal(Card ally, OwnerSideEnum caster) : ally(ally) {
                if (isNew) GameModel::Allies(ally->OwnerSide).Add(ally);
                GameModel::SetCurSide(caster);
            }
            ~Rehearsal() {
                GameModel::SetCurSide(side);
                if (isNew) GameModel::Allies(ally->OwnerSide).Remove(ally);
            }
        } rehearsal(parent, attached->OwnerSide);
        return attached->GetTargets().Contains(parent);
    }
};

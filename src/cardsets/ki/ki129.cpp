#include "cardmodel/SpecificCard.h"

// Attach to your hero. Allies that you summon with ambush and stealth have shroud until your next turn. The first time
// after each start of your turn that an enemy ally dies outside of combat, draw a card.
struct ki129 final : SpecificCard {
    bool drewThisTurn = false;
    CardList gainedShroud;

    void Init() override {
        Attachment("Inevitable's Imbuement", {.cost = 2, .rarity = Rare, .use = Rogue | Elemental});
    }
    bool CanCast() override { return MyHero() && CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    void OnSummonedOrEnteredPlay(Card card) override {
        if (IsMyAlly(card)) GiveShroud(card);
    }
    void OnCardCast(Card) override { GiveShroud(); }
    void OnCardAbility(Card) override { GiveShroud(); }
    void OnTurnStart() override {
        drewThisTurn = false;
        RemoveShroud();
    }
    void Detach(bool dontKill, bool parentLeftPlay) override {
        RemoveShroud();
        SpecificCard::Detach(dontKill, parentLeftPlay);
    }
    void OnAfterDamage(Card card, DamageInfo& di) override {
        if (drewThisTurn || di.IsCombatDamage || !card->IsAlly() || IsMine(card) || card->CurHealth > 0) return;
        drewThisTurn = true;
        Draw();
    }

private:
    void GiveShroud() {
        for (Card ally : MyAllies()) GiveShroud(ally);
    }
    void GiveShroud(Card ally) {
        if (!WasSummonedThisTurn(ally) || gainedShroud.Contains(ally) || Has(ally->Keywords, Shroud)) return;
        if (!GameModel::CheckHasStealth(ally) || !GameModel::CheckHasAmbush(ally)) return;
        ally->SetKeywordAbility(Shroud);
        gainedShroud.Add(ally);
    }
    void RemoveShroud() {
        for (Card ally : gainedShroud)
            if (MyAllies().Contains(ally)) ally->RemoveKeywordAbility(Shroud);
        gainedShroud.Clear();
    }
};

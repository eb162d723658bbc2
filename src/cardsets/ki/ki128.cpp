#include "cardmodel/SpecificCard.h"

// Attach to your hero. The first friendly ally that dies during your turn while you play an ability returns to play.
// Until the end of your turn, abilities can't target it.
struct ki128 final : SpecificCard {
    Card spell;
    Card savedAlly;
    bool revivedAlready = false;

    void Init() override { Attachment("Temporal Preservation", {.cost = 3, .rarity = Rare, .use = Elemental}); }
    bool CanCast() override { return MyHero() && CanCastAttachmentOnHero(); }
    void OnCast() override { AttachTo(MyHero()); }
    void OnBeforeCardCast(Card card, bool isAbility) override {
        spell = !isAbility && IsMine(card) && card->IsAbility() ? card : Card();
    }
    void OnAfterCardCast(Card, bool) override { spell = Card(); }
    void OnEnterCombat(Card, Card) override { spell = Card(); }
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        if (spell && !savedAlly && IsMyAlly(card) && di.Damage >= card->CurHealth) savedAlly = card;
    }
    void OnEnterGraveyard(Card card) override {
        if (card != savedAlly || revivedAlready) return;
        if (!GameModel::GraveyardContains(card)) {
            savedAlly = spell = Card();
        } else if (card->OriginalCardType == CardTypeEnum::Ally) {
            revivedAlready = true;
            Revive(card);
        }
    }
    void OnTurnEnd() override {
        savedAlly = spell = Card();
        revivedAlready = false;
    }
    bool CanBeTargeted(Card check, Card, bool isAttackTarget) override {
        return isAttackTarget || !savedAlly || check != savedAlly;
    }
    std::string GetPopupContentForCard(Card check) override {
        return savedAlly && check == savedAlly ? Popup("Can't be targeted by abilities until the end of your turn.")
                                               : "";
    }
};

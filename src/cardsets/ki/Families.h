#pragma once

#include "cardmodel/LastingSupport.h"

// What several cards of this set have in common.

// Knows the allies that it kills this turn.
struct Killer : SpecificCard {
    CardList killed;

    void OnBeforeDamage(Card card, DamageInfo& di) override {
        if (IsFatal(di, parent, card) && PassivesOn()) killed.Add(card);
    }
    void OnTurnStart() override { killed.Clear(); }
    void OnTurnEnd() override { killed.Clear(); }
};

// Answers enemy allies that die of damage.
struct DeathWatcher : SpecificCard {
    CardList doomed;

    virtual void OnEnemyKilled(Card ally) = 0;
    void OnBeforeDamage(Card card, DamageInfo& di) override {
        if (card->IsAlly() && !IsMine(card) && di.Damage >= card->CurHealth) doomed.Add(card);
    }
    void OnDestroyed(Card card, OwnerSideEnum) override {
        if (doomed.Remove(card)) OnEnemyKilled(card);
    }
    void OnCardReset(Card card) override { doomed.Remove(card); }
    void OnTurnStart() override { doomed.Clear(); }
    void OnTurnEnd() override { doomed.Clear(); }
};

// Can take off again after it has lost altitude.
struct Flyer : SpecificCard {
    bool CanUseAbility() override { return !IsFlying(); }
    void OnUseAbility() override { TakeOff(); }

protected:
    bool IsFlying() const { return parent->HasKeywordAbility(Altitude); }
    void TakeOff() const {
        parent->SetKeywordAbility(Altitude);
        parent->SetFullyExhausted(true);
    }
};

// Reveals the top card of its side's deck: a Felinian ally is discarded, anything else shuffled into the deck.
struct FelinianSeer : SpecificCard {
protected:
    bool FindsFelinian() const {
        if (GameModel::Deck(MySide()).IsEmpty()) return false;
        Card top = GameModel::Deck(MySide()).Last();
        Reveal(top);
        if (!GameModel::IsAllyWithAlignment(top, Felinian)) {
            GameModel::ShuffleDeck(MySide());
            return false;
        }
        GameModel::RemoveDeck(top);
        GameModel::AddGraveyard(top);
        GameModel::OnDiscardFromDeck(top->OwnerSide, top, parent);
        return true;
    }
};

// Takes no damage from an expensive ability that the opponent casts.
struct SpellProof : SpecificCard {
    Card spell;

    void OnBeforeCardCast(Card card, bool isAbility) override {
        const bool isSpell = !isAbility && card->IsAbility() && !IsMine(card);
        spell = isSpell && GameModel::GetSummoningCost(card) >= 5 ? card : Card();
    }
    void OnTurnStart() override { spell = Card(); }
    void OnTurnEnd() override { spell = Card(); }
    int GetDamageReduction(Card check, int damage, Card attacker, bool isCombatDamage, AttackTypeEnum, bool) override {
        const bool isSpared = check == parent && !isCombatDamage && spell && attacker == TheirHero() &&
                              GameModel::Data().Attacker == spell;
        return isSpared && PassivesOn() ? damage + 99 : 0;
    }
};

// Once raised, it holds some of the opponent's cards back until its owner's next turn.
struct Barricade : SpecificCard {
    bool isRaised = false;

    virtual bool HoldsBack(Card enemy) const = 0;
    void OnUseAbility() override {
        isRaised = true;
        LoseDurability();
    }
    void OnTurnStart() override { isRaised = false; }
    bool CanAttack(Card check) override { return !isRaised || IsMine(check) || !HoldsBack(check); }
    std::string GetPopupContentForCard(Card check) override { return CanAttack(check) ? "" : Popup("Can't attack."); }
};

// Goes aboard its side's ship with its ability.
struct Sailor : SpecificCard {
    bool CanUseAbility() override { return static_cast<bool>(MyShip()); }
    void OnUseAbility() override { JoinCrew(parent); }
};

// A ship that takes an ally from the hand into its crew.
struct RecruitingShip : SpecificCard {
    CardList GetAbilityTargets() override { return HandAllies(); }
    void OnUseAbility() override {
        JoinCrew(FirstTarget());
        if (parent->UsesDurability) LoseDurability();
    }
};

// An ally that comes back from the graveyard as a support for some turns of its owner.
template <int turns>
struct ReturningElemental : SpecificCard {
    int turnCountdown = turns;

    void OnEnterGraveyard(Card card) override {
        if (card != parent || !card->IsAlly() || !GameModel::GraveyardContains(card) || !PassivesOn()) return;
        GameModel::RemoveGraveyard(card, true);
        BecomeSupport();
        card->Revived = true;
        card->RevivedBy = card;
        GameModel::AddItem(card);
        card->RefreshDisplay();
    }
    // The end of its destruction has printed it anew.
    void OnRevived() override {
        if (parent->RevivedBy != parent) return;
        BecomeSupport();
        DestroyOtherItem();
    }
    int GetDuration() override { return parent->IsAbility() ? turnCountdown : 0; }
    void OnTurnEnd() override {
        if (parent->IsAbility() && --turnCountdown == 0) Destroy(parent);
    }

protected:
    bool IsSupporting() const { return parent->IsSupport() && GameModel::ItemsContains(parent) && PassivesOn(); }
    bool IsEntrance(Card card) const { return card == parent && card->IsAlly() && PassivesOn(); }
    bool IsEnemyTarget(Card card) const { return (card->IsHero() || card->IsAlly()) && !IsMine(card); }

private:
    void BecomeSupport() const {
        parent->CardType = CardTypeEnum::Ability;
        parent->CardSubType = CardSubTypeEnum::Support;
        parent->MaxHealth = parent->CurHealth = 0;
        parent->SummonedAlready = true;
        parent->SetForceInfoPanels({"Returned to play as a Support Ability."});
    }
};

// Turns another card into plain gear without abilities.
struct GearMaker : SpecificCard {
protected:
    void BecomeGear(Card card, CardSubTypeEnum kind, int durability, std::string_view line) const {
        card->LoseScript();
        card->CardType = CardTypeEnum::Item;
        card->CardSubType = kind;
        card->UsesDurability = false;
        card->Durability = card->BaseHealth = card->MaxHealth = card->CurHealth = durability;
        card->OriginalHealth = static_cast<std::int16_t>(durability);
        card->Keywords = KeywordAbilities::None;
        card->HasNoAbilities = card->SummonedAlready = true;
        card->OwnerSide = MySide();
        card->IsPlayedFaceDown = false;
        card->SetForceInfoPanels({std::string(line)});
    }
    void BecomeWeapon(Card card, AttackTypeEnum type, int attack, int durability, std::string_view line) const {
        BecomeGear(card, CardSubTypeEnum::Weapon, durability, line);
        card->BaseAttack = card->Attack = attack;
        card->OriginalAttack = static_cast<std::int16_t>(attack);
        card->AttackType = card->OriginalAttackType = type;
    }
};

// An attachment that no hero can carry.
inline bool AttachesToAlliesOnly(Card attachment) {
    const CardList hosts = attachment->GetTargets();
    return attachment->NumberOfTargets() != 0 && !hosts.Contains(GameModel::GetHero()) &&
           !hosts.Contains(GameModel::GetEnemyHero());
}

/*
 * Recomputes a card's attack and health from base values and from what scripts contribute, and
 * applies the states that hinder it, such as frozen, disabled, burning or poisoned. UpdateAttack
 * and UpdateHealth take a short path when no card in play has a say, and otherwise collect
 * contributions through AskAbout before storing the result with SetAttack or SetHealth. The
 * setters clamp the value and tell the match screen, if there is one. The states are countdowns or
 * flags, which RemoveNegativeEffects clears together. PaySustainCosts settles the tolls of a card,
 * its attachments and the location in a fixed order.
 */
#include <algorithm>

#include "cardmodel/ScriptClass.h"

namespace {

// What the card's own script, its attachments and the cards in play answer about it.
template <auto Hook, class Use>
void AskAbout(OrvantaCard& card, int places, Use use) {
    Card self = card.Self();
    // The own script is called just when it implements the hook; a ship is asked regardless.
    if (card.IsShip() || card.Script().scriptClass->hooks.Has(hooks::Id<Hook>::hook)) use((card.Script().*Hook)(self));
    if (card.HasAttachments())
        for (Card attached : card.AttachedCards()) use((attached->Script().*Hook)(self));
    for (Card other : CardsWith<Hook>(places))
        if (other != self && !other->IsAttachedIn(self)) use((other->Script().*Hook)(self));
}

constexpr HookMask SHAPING_ATTACK = {Hook::GetAttackValueChange, Hook::GetAttackTypeChange, Hook::GetMaxAttack};
constexpr HookMask SHAPING_HEALTH = {Hook::GetHealthValueChange, Hook::GetMaxHealth};

// Both recomputations run after every act for every card in play, and mostly nobody has a say in them.
bool IsShaped(const OrvantaCard& card, const HookMask& shaping) {
    const HookMask& inPlay = GameModel::Model().playOrder.Hooks();  // makes isInPlayOrder exact
    // A card outside the play order counts as shaped and takes the long path, which also holds the
    // handling of cards in hand.
    return !card.isInPlayOrder || inPlay.HasAny(shaping);
}

// The countdowns keep what fits; play never gets near.
std::int16_t Turns(int countdown) { return static_cast<std::int16_t>(std::clamp(countdown, 0, 30000)); }

}  // namespace

void OrvantaCard::UpdateAttack() {
    if (!IsShaped(*this, SHAPING_ATTACK)) {
        AttackType = OriginalAttackType;
        // CanGainBonus blocks gains alone; a negative bonus goes through.
        int bonus = AttackBonusEndTurn > 0 && !CanGainBonus ? 0 : AttackBonusEndTurn;
        return SetAttack(BaseAttack + bonus);
    }
    if (GameModel::HandContains(Self())) {
        if (Attack == OriginalAttack) return;
        // In hand a card falls back to its original attack, and gains to its base are dropped.
        BaseAttack = OriginalAttack;
        SetAttack(OriginalAttack);
        return;
    }
    AttackTypeEnum change = GetAttackTypeChange();
    AttackType = change == AttackTypeEnum::None ? OriginalAttackType : change;

    int sum = BaseAttack;
    // Each contribution is judged by itself, not the sum: with base 3, bonuses of 2 and -1 give 4,
    // but 2 when CanGainBonus is false.
    auto add = [&](int bonus) { sum += bonus > 0 && !CanGainBonus ? 0 : bonus; };
    add(AttackBonusEndTurn);
    AskAbout<&SpecificCard::GetAttackValueChange>(*this, HEROES | HERO_CARDS | ALLIES | ALLY_CARDS | ITEMS | LOCATION,
                                                  add);
    // The floor of 0 is applied before the cap, so the cap has the last word.
    SetAttack(std::min(std::max(sum, 0), GameModel::GetMaxAttack(Self())));
}

AttackTypeEnum OrvantaCard::GetAttackTypeChange() {
    if (!GameModel::Model().playOrder.Hooks().Has(Hook::GetAttackTypeChange)) return AttackTypeEnum::None;
    // The order settles conflicts: the active hero comes first, then the other hero, then the
    // rest, and the first answer other than None wins.
    for (int places : {int(ACTIVE_HERO), int(OTHER_HERO), ACTIVE_ALLIES | ACTIVE_ITEMS | LOCATION})
        for (Card card : CardsWith<&SpecificCard::GetAttackTypeChange>(places)) {
            AttackTypeEnum change = card->Script().GetAttackTypeChange(Self());
            if (change != AttackTypeEnum::None) return change;
        }
    return AttackTypeEnum::None;
}

void OrvantaCard::SetAttack(int newAttack) {
    Attack = std::max(newAttack, 0);
    // A hero that holds shadow energy shows it in place of its attack.
    if (IsHero() && ShadowEnergy > 0) return;
    if (Attack > 40) Attack = 40;
    if (MatchScreen* screen = GameModel::Game()) screen->Show(Self(), MatchScreen::Part::Attack);
}

void OrvantaCard::GainBaseAttack(int amount) {
    // A loss still goes through when CanGainBonus is false.
    if ((amount > 0 && !CanGainBonus) || HasLeftPlay()) return;
    // The base itself stops at 0, so losses beyond that are forgotten: 2 - 5 gives 0, and a later
    // gain of 3 makes 3.
    BaseAttack = std::max(BaseAttack + amount, 0);
    UpdateAttack();
    // Losses end here; the hooks below are told of gains alone.
    if (amount <= 0) return;
    Script().OnBaseAttackGain();
    if (IsAlly()) GameModel::OnAllyGainedHealthOrAttack(Self());
}

void OrvantaCard::UpdateHealth(int oldHealth) {
    // A card at 0 stays there, so a rise in maximum health cannot bring it back.
    if (CurHealth <= 0) return;
    bool isShaped = IsShaped(*this, SHAPING_HEALTH);
    // With nobody shaping health, there is work left only if the base, the maximum or the current
    // value has moved.
    if (!isShaped && BaseHealth == MaxHealth && CurHealth == oldHealth && CurHealth <= MaxHealth) return;
    if (isShaped && GameModel::HandContains(Self())) {
        if (BaseHealth == CurHealth) return;
        CurHealth = MaxHealth = BaseHealth;
        SetHealth(CurHealth);
        return;
    }
    // Zero or negative for a wounded card. The wound is carried over to the new maximum: 3 of 5 is
    // -2, so a bonus of 2 makes it 5 of 7, and losing that bonus makes it 3 of 5 again.
    int missing = CurHealth - MaxHealth;
    int max = BaseHealth;
    AskAbout<&SpecificCard::GetHealthValueChange>(*this, HEROES | HERO_CARDS | ALLIES | ITEMS | LOCATION,
                                                  [&](int change) { max += change; });
    int health = std::max(missing + max, 0);
    int cap = GameModel::GetMaxHealth(Self());
    // The maximum comes down with the health, or the next call would take the difference for a
    // wound. At 5 of 7 with a cap of 4, both become 4.
    if (health > cap) health = max = cap;
    MaxHealth = max;
    SetHealth(health);

    MatchScreen* screen = GameModel::Game();
    if (screen && CurHealth != oldHealth && !GameModel::GraveyardContains(Self()))
        screen->ShowFloatingNumber(
            Self(), std::abs(CurHealth - oldHealth),
            CurHealth > oldHealth ? MatchScreen::Float::HealthGain : MatchScreen::Float::HealthLoss);
}

void OrvantaCard::SetHealth(int health) {
    // Values above 900 are stored as 40, except for number 300 of whatever set: 900 stays, 901
    // becomes 40.
    CurHealth = health > 900 && CardNumber != 300 ? 40 : std::max(health, 0);
    if (MatchScreen* screen = GameModel::Game()) screen->Show(Self(), MatchScreen::Part::Health);
}

void OrvantaCard::TestSetHealth(int health) {
    CurHealth = MaxHealth = BaseHealth = health;
    OriginalHealth = static_cast<std::int16_t>(health);
}

void OrvantaCard::SetDefense(int newDefense) {
    if (!IsArmor()) return;
    Defense = newDefense;
    if (MatchScreen* screen = GameModel::Game()) screen->Show(Self(), MatchScreen::Part::Defense);
}

void OrvantaCard::SetShadowEnergy(int newEnergy) {
    // A hero with attack keeps its shadow energy as it is; so does any card that is not a hero.
    if (!IsHero() || Attack > 0) return;
    int old = ShadowEnergy;
    ShadowEnergy = std::clamp(newEnergy, 0, 10);
    if (MatchScreen* screen = GameModel::Game()) screen->Show(Self(), MatchScreen::Part::ShadowEnergy);
    // Compared after clamping, so a hero already at 10 that is given more triggers nothing.
    if (ShadowEnergy > old) GameModel::OnGainedShadowEnergy(Self());
}

// Recomputes attack and health rather than just redrawing them, so the values can change.
void OrvantaCard::RefreshDisplay() {
    UpdateAttack();
    UpdateHealth();
    UpdateDurability(false);
    UpdateExhausted();
}

void OrvantaCard::SetFullyExhausted(bool exhausted) {
    IsFullyExhausted = exhausted;
    UpdateExhausted();
}

void OrvantaCard::SetAbilityExhausted(bool exhausted) {
    (IsLocation() ? IsFullyExhausted : IsAbilityExhausted) = exhausted;
    UpdateExhausted();
}

void OrvantaCard::SetNeverBeenReadied(bool neverBeen) {
    NeverBeenReadied = neverBeen;
    UpdateExhausted();
}

void OrvantaCard::MakeReadied() {
    NeverBeenReadied = IsFullyExhausted = AttackedDirectlyThisTurn = false;
    // A hero's ability stays exhausted here and has to be readied separately.
    if (!IsHero()) IsAbilityExhausted = false;
    UpdateExhausted();
}

bool OrvantaCard::IsEffectivelyExhausted() {
    if (IsFullyExhausted) return true;
    if (!NeverBeenReadied) return false;
    // Haste lifts just the wait of a freshly summoned card; full exhaustion was answered above and
    // holds despite it.
    return !(JustSummoned && !SummonedAlready && GameModel::CheckHasHaste(Self()));
}

void OrvantaCard::Freeze(int countdown) {
    if (!CanBeIncapacitated() || !CanBeFrozen()) return;
    int old = FrozenCountdown;
    if (countdown > 0) WasFrozen = false;
    // A shorter freeze does not cut a longer one: with 3 left, a freeze of 1 leaves 3. Disable, in
    // contrast, overwrites its countdown.
    FrozenCountdown = Turns(std::max(old, countdown));
    StartEffect("Ice");
    // Freezing a card that is already frozen is not announced again.
    if (old == 0) GameModel::OnFrozen(Self());
}

void OrvantaCard::Stone(int countdown) {
    CantDefendCountdown = Turns(countdown);
    StartEffect("CantDefend");
}

void OrvantaCard::Distract(int countdown) {
    DistractedCountdown = Turns(countdown);
    StartEffect("CantAttack");
}

void OrvantaCard::Disable(int countdown) {
    if (!CanBeIncapacitated() || !CanBeDisabled()) return;
    if (countdown > 0) WasDisabled = false;
    DisabledCountdown = Turns(countdown);
    StartEffect("Disabled");
}

void OrvantaCard::Web(int countdown) {
    if (!CanBeIncapacitated()) return;
    Disable(countdown);
    WebbedCountdown = Turns(countdown);
    StartEffect("Webs");
}

void OrvantaCard::SetOnFire(Card source) {
    if (!GameModel::CheckCanBeAblazed(Self())) return;
    // The latest source replaces the earlier one even if the card already burns; the effect is
    // started once. Poison works the same way.
    FireSource = source;
    if (!IsOnFire) StartEffect("Flames");
    IsOnFire = true;
}

void OrvantaCard::Poison(Card source) {
    if (!Script().CanBePoisoned()) return;
    PoisonSource = source;
    if (!IsPoisoned) StartEffect("Poison");
    IsPoisoned = true;
}

// The fire and poison go on after their source is destroyed, and its hero takes its place as the
// source.
void OrvantaCard::RemoveDOTSource(Card destroyedSource) {
    for (Card* source : {&FireSource, &PoisonSource})
        if (*source == destroyedSource) *source = GameModel::GetHero(destroyedSource);
}

bool OrvantaCard::IsDisabled() {
    if (DisabledCountdown > 0) return true;
    // These attachments disable for as long as they are attached, without a countdown, so the
    // card's immunities are asked here each time.
    if (HasAttachments() && CanBeDisabled() && CanBeIncapacitated())
        for (Card attached : AttachedCards()) {
            // Coming from the card's own side, it disables without the test for immunity to enemy
            // attachments below.
            bool isOwnKidnap = attached->IsCardNumber(105, ::CardSet::Kindlerise) && attached->OwnerSide == OwnerSide;
            if (isOwnKidnap) return true;
            bool disables = attached->IsCardNumber(111, ::CardSet::Vessarite) ||
                            attached->IsCardNumber(105, ::CardSet::Kindlerise) ||
                            (IsAlly() && attached->IsCardNumber(45, ::CardSet::Kindlerise));
            if (disables && !GameModel::CheckImmuneToEnemyAttachments(Self())) return true;
        }
    return Script().IsDisabledByItself();
}

bool OrvantaCard::CanBeIncapacitated() { return Script().CanBeIncapacitated(); }
bool OrvantaCard::CanBeFrozen() { return Script().CanBeFrozen(); }
bool OrvantaCard::CanBeDisabled() { return Script().CanBeDisabled(); }

bool OrvantaCard::HasNegativeEffects() {
    return FrozenCountdown > 0 || CantDefendCountdown > 0 || DistractedCountdown > 0 || IsOnFire || IsPoisoned ||
           IsCrippled || WasDisabled || WasFrozen || IsDisabled();
}

void OrvantaCard::RemoveNegativeEffects(bool leaveFlamesEffect) {
    if (GameModel::Game())
        for (std::string_view effect :
             {"Ice", "Flames", "Webs", "Poison", "vfx/CursePriest", "Stoned", "Distracted", "CantAttack", "CantDefend"})
            if (effect != "Flames" || !leaveFlamesEffect) StopEffect(effect);
    WasDisabled = WasFrozen = IsOnFire = IsPoisoned = IsCrippled = false;
    CantDefendCountdown = DistractedCountdown = WebbedCountdown = DisabledCountdown = FrozenCountdown = 0;
    GameModel::GameStateActivate(GameState::action, true);
}

bool OrvantaCard::HasKeywordAbility(KeywordAbilities keyword) {
    // Holding the bit is not enough: a card that cannot use its passive abilities answers no, and
    // Altitude and Stealth each have a further condition.
    if (!Has(Keywords, keyword) || !GameModel::CheckCanUsePassiveAbilities(Self())) return false;
    if (keyword == KeywordAbilities::Altitude) return GameModel::CheckCanUseAltitude(Self());
    if (keyword == KeywordAbilities::Stealth) return GameModel::CheckCanUseStealth(Self());
    return true;
}

void OrvantaCard::SetKeywordAbility(KeywordAbilities keyword) {
    Keywords |= keyword;
    UpdateEffects();
}

void OrvantaCard::RemoveKeywordAbility(KeywordAbilities keyword) {
    // The test matters because ^= flips the bit and would add a keyword the card does not have.
    if (HasKeywordAbility(keyword)) Keywords ^= keyword;
    UpdateEffects();
}

bool OrvantaCard::TakesToll(Card payer) {
    // A named local, so that it lives until the cost has been paid.
    const LastingEffect effect(GameModel::Game(), Self());
    return Script().PaySustainCost(payer);
}

// The card's own toll comes first, then those of its attachments, then the location's; the first
// one not paid ends it all. After that the attachments settle their own costs in the same way, and
// so on down through whatever is attached to them.
void OrvantaCard::PaySustainCosts() {
    Card self = Self();
    if (!TakesToll(self)) return;
    // Gathered anew for each round, since the tolls in between may change what is attached.
    auto paying = [&] {
        return SpecificCard::Where(AttachedCards(), [](Card card) { return GameModel::ConfirmCardIsNotCrew(card); });
    };
    for (Card attached : paying())
        if (attached->IsAttachedIn(self) && !attached->TakesToll(self)) return;
    Card location = GameModel::GetActiveLocation();
    if (location && !location->TakesToll(self)) return;
    for (Card attached : paying())
        if (attached->IsAttachedIn(self)) attached->PaySustainCosts();
}

bool OrvantaCard::IsVorrakAlly() const {
    // Either sign will do, the class it is usable by or its subtype, but it has to be an ally.
    return IsAlly() && (Has(UsableBy, ::UsableBy::Vorrak) || IsA(CardSubTypeEnum::Vorrak));
}

int OrvantaCard::GetAttackValueChange(Card card) { return Script().GetAttackValueChange(card); }
int OrvantaCard::GetHealthValueChange(Card card) { return Script().GetHealthValueChange(card); }
int OrvantaCard::GetDefenseValueChange(Card card) { return Script().GetDefenseValueChange(card); }

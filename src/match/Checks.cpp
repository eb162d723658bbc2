#include "cardmodel/ScriptClass.h"
#include "cardmodel/SpecificCard.h"

namespace {

// Asks every card in play, then the cards attached to the one in question, which may not be in play. The answer is the
// expected one unless somebody answers otherwise: with `true` any card may forbid, with `false` any card may allow.
template <auto Check, class... More>
bool Ask(bool expected, Card card, More... more) {
    for (Card asked : CardsWith<Check>())
        if ((asked->Script().*Check)(card, more...) != expected && GameModel::ConfirmCardIsNotCrew(asked))
            return !expected;
    for (Card attached = card->firstAttached; attached; attached = attached->nextAttached)
        if (attached->Script().scriptClass->hooks.Has(hooks::Id<Check>::hook) &&
            (attached->Script().*Check)(card, more...) != expected)
            return !expected;
    return expected;
}

bool HasPrinted(Card card, KeywordAbilities keyword) { return Has(card->Keywords, keyword); }

// Cheap, and false for most cards: it neither has the keyword nor can be given it.
bool MayHave(Card card, KeywordAbilities keyword, Hook grant) {
    return HasPrinted(card, keyword) || card->HasAttachments() || GameModel::Model().playOrder.Hooks().Has(grant);
}

}  // namespace

bool GameModel::CheckCanUsePassiveAbilities(Card card) {
    return ConfirmCardIsNotCrew(card) && Ask<&SpecificCard::CheckCanUsePassiveAbilities>(true, card);
}

bool GameModel::CheckCanUseHaste(Card card) {
    return CheckCanUsePassiveAbilities(card) && Ask<&SpecificCard::CheckCanUseHaste>(true, card);
}

bool GameModel::CheckCanUseAmbush(Card card) {
    return CheckCanUsePassiveAbilities(card) && Ask<&SpecificCard::CheckCanUseAmbush>(true, card);
}

bool GameModel::CheckCanUseProtector(Card card) {
    return CheckCanUsePassiveAbilities(card) && Ask<&SpecificCard::CheckCanUseProtector>(true, card);
}

bool GameModel::CheckCanUseAltitude(Card card) {
    return CheckCanUsePassiveAbilities(card) && Ask<&SpecificCard::CheckCanUseAltitude>(true, card);
}

bool GameModel::CheckCanUseHidden(Card card) {
    return CheckCanUsePassiveAbilities(card) && Ask<&SpecificCard::CheckCanUseHidden>(true, card);
}

bool GameModel::CheckCanUseStealth(Card card) {
    return !card->IsAbility() && !card->IsItem() && CheckCanUsePassiveAbilities(card) &&
           Ask<&SpecificCard::CheckCanUseStealth>(true, card);
}

bool GameModel::CheckCanUseAbilities(Card card) { return Ask<&SpecificCard::CheckCanUseAbilities>(true, card); }

bool GameModel::CheckCanUseDefender(Card card) { return Ask<&SpecificCard::CheckCanUseDefender>(true, card); }

bool GameModel::CheckCanGenerateShadowEnergy(Card card) {
    return Ask<&SpecificCard::CheckCanGenerateShadowEnergy>(true, card);
}

bool GameModel::CheckCanReturnToHandFromGraveyard(Card card) {
    return Ask<&SpecificCard::CheckCanReturnToHandFromGraveyard>(true, card);
}

bool GameModel::CheckCanItemBeDestroyed(Card card) { return Ask<&SpecificCard::CheckCanItemBeDestroyed>(true, card); }

bool GameModel::CheckCanBeAblazed(Card card) { return Ask<&SpecificCard::CheckCanBeAblazed>(true, card); }

bool GameModel::CheckCanSupportAbilitiesPreventAttack(Card card) {
    return Ask<&SpecificCard::CheckCanSupportAbilitiesPreventAttack>(true, card);
}

bool GameModel::CheckShouldExhaustAfterAttack(Card card) {
    return Ask<&SpecificCard::CheckShouldExhaustAfterAttack>(true, card);
}

bool GameModel::CheckImmuneToEnemyAttachments(Card card) {
    return Ask<&SpecificCard::CheckImmuneToEnemyAttachments>(false, card);
}

bool GameModel::CheckIsProtector(Card card) {
    if (!MayHave(card, KeywordAbilities::Protector, Hook::CheckIsProtector)) return false;
    if (!CheckCanUseProtector(card)) return false;
    return HasPrinted(card, KeywordAbilities::Protector) ||
           (IsInPlay(card) && Ask<&SpecificCard::CheckIsProtector>(false, card));
}

bool GameModel::CheckIsDefender(Card card) {
    if (!MayHave(card, KeywordAbilities::Defender, Hook::CheckIsDefender)) return false;
    if (!CheckCanUseDefender(card) || !CheckCanUsePassiveAbilities(card)) return false;
    return HasPrinted(card, KeywordAbilities::Defender) ||
           (IsInPlay(card) && Ask<&SpecificCard::CheckIsDefender>(false, card, Data().Attacker));
}

bool GameModel::CheckHasAmbush(Card card) {
    if (!MayHave(card, KeywordAbilities::Ambush, Hook::CheckHasAmbush)) return false;
    if (!CheckCanUseAmbush(card)) return false;
    return HasPrinted(card, KeywordAbilities::Ambush) ||
           (IsInPlay(card) && Ask<&SpecificCard::CheckHasAmbush>(false, card));
}

bool GameModel::CheckHasHaste(Card card) {
    if (!MayHave(card, KeywordAbilities::Haste, Hook::CheckHasHaste)) return false;
    return CheckCanUseHaste(card) &&
           (HasPrinted(card, KeywordAbilities::Haste) || Ask<&SpecificCard::CheckHasHaste>(false, card));
}

bool GameModel::CheckHasMeek(Card card) {
    if (!MayHave(card, KeywordAbilities::Meek, Hook::CheckHasMeek)) return false;
    if (HasPrinted(card, KeywordAbilities::Meek) && CheckCanUsePassiveAbilities(card)) return true;
    return IsInPlay(card) && Ask<&SpecificCard::CheckHasMeek>(false, card);
}

bool GameModel::CheckHasShroud(Card card) {
    if (!MayHave(card, KeywordAbilities::Shroud, Hook::CheckHasShroud)) return false;
    if (HasPrinted(card, KeywordAbilities::Shroud) && CheckCanUsePassiveAbilities(card)) return true;
    return IsInPlay(card) && Ask<&SpecificCard::CheckHasShroud>(false, card);
}

bool GameModel::CheckHasStealth(Card card) {
    if (!MayHave(card, KeywordAbilities::Stealth, Hook::CheckHasStealth)) return false;
    if (!CheckCanUseStealth(card)) return false;
    return HasPrinted(card, KeywordAbilities::Stealth) ||
           (IsInPlay(card) && Ask<&SpecificCard::CheckHasStealth>(false, card));
}

bool GameModel::CheckHasSteadfast(Card card) {
    return CheckCanUsePassiveAbilities(card) && Ask<&SpecificCard::CheckHasSteadfast>(false, card);
}

int GameModel::EnemyProtectorCount() {
    Card hero = GetEnemyHero();
    int count = hero && CheckIsProtector(hero);
    for (Card ally : EnemyAllies()) count += CheckIsProtector(ally);
    return count;
}

bool GameModel::IsInPlay(Card card) {
    return card->AttachedTo || GetHero(card) == card || AlliesContains(card) || ItemsContains(card);
}

bool GameModel::IsAllyWithAlignment(Card card, CardSubTypeEnum alignment) {
    if (!card->IsAlly()) return false;
    if (card->IsA(alignment)) return true;
    if (alignment != CardSubTypeEnum::Felinian || !card->IsA(CardSubTypeEnum::None)) return false;
    for (Card item : Items(card->OriginalOwner))
        if (item->IsCardNumber(132, CardSet::Kindlerise) && !item->HasNoAbilities && CheckCanUsePassiveAbilities(item))
            return true;
    return false;
}

bool GameModel::ConfirmCardIsNotCrew(Card card) {
    if (!card->AttachedTo || card->OriginalCardType != CardTypeEnum::Ally || !card->AttachedTo->IsShip()) return true;
    // An impostor under foreign control keeps his abilities.
    return card->IsCardNumber(109, CardSet::Kindlerise) && card->OwnerSide != card->OriginalOwner;
}

std::vector<std::string> GameModel::GetPopupContentForCard(Card card) {
    std::vector<std::string> lines;
    if (card->DiesAtTurnEnd)
        lines.push_back(SpecificCard::Popup(card->DiesAtTurnEnd->CardName, "Will be killed at end of turn."));
    for (Card asked : CardsWith<&SpecificCard::GetPopupContentForCard>()) {
        if (!ConfirmCardIsNotCrew(asked)) continue;
        std::string line = asked->Script().GetPopupContentForCard(card);
        if (!line.empty()) lines.push_back(std::move(line));
    }
    return lines;
}

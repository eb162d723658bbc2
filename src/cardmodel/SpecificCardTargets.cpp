#include "cardmodel/SpecificCard.h"

namespace {

using Test = bool (*)(const SpecificCard&, Card);

bool Targetable(const SpecificCard& script, Card card) { return script.CanTarget(card); }
// No second copy of an attachment on the same host.
bool WithoutCopy(const SpecificCard& script, Card card) {
    return !card->HasAttached(script.parent->CardNumber, script.parent->CardSet);
}
bool NotYetChosen(const SpecificCard& script, Card card) { return !script.targets.Contains(card); }

template <class... Tests>
void AddFrom(CardList& list, const SpecificCard& script, const CardList& cards, Tests... tests) {
    for (Card card : cards)
        if ((tests(script, card) && ...)) list.Add(card);
}

CardList HeroOf(OwnerSideEnum side) {
    Card hero = GameModel::GetHero(side);
    return hero ? CardList{hero} : CardList();
}
CardList Friends() {
    CardList cards = HeroOf(GameModel::CurSide());
    cards.Add(GameModel::Allies());
    return cards;
}
CardList Enemies() {
    CardList cards = HeroOf(GameModel::EnemySide());
    cards.Add(GameModel::EnemyAllies());
    return cards;
}

template <class... Tests>
CardList Pick(const SpecificCard& script, const CardList& cards, Tests... tests) {
    CardList list;
    AddFrom(list, script, cards, tests...);
    return list;
}

CardList Together(CardList first, const CardList& second) {
    first.Add(second);
    return first;
}

bool IsItem(const SpecificCard&, Card card) { return card->IsItem(); }
bool IsAbility(const SpecificCard&, Card card) { return card->IsAbility(); }

}  // namespace

CardList SpecificCard::GetTargets_AllEnemies() const { return Pick(*this, Enemies(), Targetable); }

CardList SpecificCard::GetTargets_AllEnemyItemsOrSupportAbilities() const {
    return Pick(*this, GameModel::EnemyItems(), Targetable);
}

CardList SpecificCard::GetTargets_AllEnemyItemsOnly() const {
    return Pick(*this, GameModel::EnemyItems(), IsItem, Targetable);
}

CardList SpecificCard::GetTargets_AllItems() const {
    return Pick(*this, Together(GameModel::Items(), GameModel::EnemyItems()), IsItem, Targetable);
}

CardList SpecificCard::GetTargets_AllAbilities() const {
    CardList list;
    for (const CardRow* items : {&GameModel::Items(), &GameModel::EnemyItems()})
        for (Card item : *items) {
            AddFrom(list, *this, {item}, IsAbility, Targetable);
            AddFrom(list, *this, item->AttachedCards(), IsAbility, Targetable);
        }
    CardList hosts = HeroOf(GameModel::CurSide());
    hosts.Add(HeroOf(GameModel::EnemySide()));
    hosts.Add(GameModel::Allies());
    hosts.Add(GameModel::EnemyAllies());
    for (Card host : hosts) AddFrom(list, *this, host->AttachedCards(), IsAbility, Targetable);
    return list;
}

CardList SpecificCard::GetTargets_AllItems_ForReturnToHand() const {
    return Where(GetTargets_AllItems(), [](Card item) { return !GameModel::IsHandFull(item->OriginalOwner); });
}

CardList SpecificCard::GetTargets_AllEnemyArtifacts_ForAttachment() const {
    auto isArtifact = [](const SpecificCard&, Card card) { return card->IsArtifact(); };
    return Pick(*this, GameModel::EnemyItems(), isArtifact, WithoutCopy, Targetable);
}

CardList SpecificCard::GetTargets_AllEnemyArtifactWeaponArmor_ForAttachment() const {
    auto isNoTrap = [](const SpecificCard&, Card card) { return !card->IsA(CardSubTypeEnum::Trap); };
    return Pick(*this, GameModel::EnemyItems(), isNoTrap, WithoutCopy, Targetable);
}

CardList SpecificCard::GetTargets_EnemyAllies() const { return Pick(*this, GameModel::EnemyAllies(), Targetable); }
CardList SpecificCard::GetTargets_EnemyAllies_ForDisable() const { return GetTargets_EnemyAllies(); }
CardList SpecificCard::GetTargets_AllFriendly() const { return Pick(*this, Friends(), Targetable); }
CardList SpecificCard::GetTargets_FriendlyAllies() const { return Pick(*this, GameModel::Allies(), Targetable); }

CardList SpecificCard::GetTargets_DifferentFriendlyAllies() const {
    return Pick(*this, GameModel::Allies(), NotYetChosen, Targetable);
}

CardList SpecificCard::GetTargets_AllAllies_ForAttachment() const {
    return Together(GetTargets_FriendlyAllies_ForAttachment(), GetTargets_EnemyAllies_ForAttachment());
}

CardList SpecificCard::GetTargets_FriendlyAllies_ForAttachment() const {
    return Pick(*this, GameModel::Allies(), WithoutCopy, Targetable);
}

CardList SpecificCard::GetTargets_EnemyAllies_ForAttachment() const {
    return Pick(*this, GameModel::EnemyAllies(), WithoutCopy, Targetable);
}

CardList SpecificCard::GetTargets_FriendlyTypeAllies(CardSubTypeEnum type) const {
    return Where(GameModel::Allies(),
                 [&](Card card) { return IsMine(card) && card->IsAlly() && card->IsA(type) && CanTarget(card); });
}

CardList SpecificCard::GetTargets_FriendlyTypeAllies_ForAttachment(CardSubTypeEnum type) const {
    return Pick(*this, GetTargets_FriendlyTypeAllies(type), WithoutCopy);
}

CardList SpecificCard::GetTargets_AllEnemies_ForAttachment() const {
    return Pick(*this, Enemies(), WithoutCopy, Targetable);
}

CardList SpecificCard::GetTargets_AllFriendly_ForAttachment() const { return Pick(*this, Friends(), WithoutCopy); }

CardList SpecificCard::GetTargets_All_ForAttachment() const {
    Card hero = GameModel::GetHero();
    return Where(Pick(*this, Together(Friends(), Enemies()), WithoutCopy),
                 [&](Card card) { return card->CanBeTargetedBy(hero, false); });
}

CardList SpecificCard::GetTargets_DifferentHeroesAndAllies() const {
    return Pick(*this, Together(Friends(), Enemies()), NotYetChosen, Targetable);
}

CardList SpecificCard::GetTargets_AllAllies() const { return Together(GameModel::Allies(), GetTargets_EnemyAllies()); }

CardList SpecificCard::GetTargets_DifferentEnemies() const { return Pick(*this, Enemies(), NotYetChosen, Targetable); }

static CardList Hosts() {
    CardList hosts = Friends();
    hosts.Add(GameModel::Items());
    hosts.Add(Enemies());
    hosts.Add(GameModel::EnemyItems());
    return hosts;
}

CardList SpecificCard::GetTargets_AllAttachments() const {
    CardList list;
    for (Card host : Hosts()) {
        if (!host->HasAttachments() || !CanTarget(host)) continue;
        for (Card attached : host->AttachedCards())
            if ((!host->IsItem() || GameModel::ConfirmCardIsNotCrew(attached)) && CanTarget(attached))
                list.Add(attached);
    }
    return list;
}

CardList SpecificCard::GetAllAttachments() const {
    CardList list;
    for (Card host : Hosts()) list.Add(host->AttachedCards());
    return list;
}

CardList SpecificCard::GetTargets_MyWeapon_ForAttachment() const {
    Card hero = GameModel::GetHero();
    return Where(Pick(*this, GameModel::Items(), WithoutCopy),
                 [&](Card item) { return item->IsWeapon() && IsMine(item) && item->CanBeTargetedBy(hero, false); });
}

CardList SpecificCard::GetTargets_AttachmentsAndItems(OwnerSideEnum side) const {
    CardList list = Where(GetTargets_AllAttachments(), [side](Card card) { return card->OwnerSide == side; });
    AddFrom(list, *this, GameModel::Items(side), Targetable);
    return list;
}

// --- what the computer opponent picks --------------------------------------------------------------------------------

Card SpecificCard::AI_PickMostExpensive(const CardList& cards) {
    return Best(cards, [](Card card) -> int { return card->CastCost; });
}

Card SpecificCard::AI_PickCheapest(const CardList& cards) {
    return Best(cards, [](Card card) { return -card->CastCost; });
}

Card SpecificCard::AI_PickBestToDamage(const CardList& cards, int damage) const {
    CardList candidates = Where(cards, [this](Card card) { return !IsMine(card); });
    CardList kills = Where(candidates, [damage](Card card) { return card->CurHealth <= damage; });
    for (Card card : kills)
        if (card->IsHero()) return card;
    return AI_PickMostExpensive(kills.IsEmpty() ? candidates : kills);
}

Card SpecificCard::AI_PickMostDamagedFriendly(const CardList& cards) const {
    return Best(
        cards, [this](Card card) { return IsMine(card) ? card->MaxHealth - card->CurHealth : 0; }, 0);
}

Card SpecificCard::BestTargetForDamage(const CardList& targets, int damage) const {
    auto score = [damage](Card card) {
        if (!card->CanBeDamaged(false)) return 1;
        int worth = card->IsHero() ? 5 : int(card->CastCost);
        return damage >= card->CurHealth ? 2 * worth : worth;
    };
    Card best = Best(targets, score, 0);
    return best ? best : targets.FirstOrNone();
}

Card SpecificCard::BestTargetToDisable(const CardList& targets) const {
    Card best = Best(
        targets, [](Card card) { return card->CanAttack() ? card->CastCost + card->Attack : 0; }, 0);
    return best ? best : targets.FirstOrNone();
}

Card SpecificCard::AI_PickBestTarget() {
    const GameData& data = GameModel::Data();
    bool isBeingCast = data.Attacker == parent && !data.IsAbility && !data.IsAttacking && data.TargetsNeeded > 0;
    bool usesAbility = NumberOfAbilityTargets() > 0 && !GameModel::HandContains(parent) && !isBeingCast;
    return (usesAbility ? GetAbilityTargets() : GetTargets()).FirstOrNone();
}

float SpecificCard::AI_ActionScore() { return parent->IsWeapon() || parent->IsArmor() ? AI_ActionScoreHeroItem() : 0; }

float SpecificCard::AI_ActionScoreHeroItem() const {
    if (GameModel::ItemsContains(parent)) return 0;
    for (Card item : GameModel::Items())
        if (item->CardType == parent->CardType) return -100;
    return 100;
}

float SpecificCard::AI_ActionScoreAttackBonus() {
    int ready = Where(GameModel::Allies(), [](Card ally) { return ally->CanAttack(); }).Count();
    return ready > 0 ? 2 * ready / 3.0f : -100;
}

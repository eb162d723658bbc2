#include "CardTable.h"
#include "cardmodel/ScriptClass.h"

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

// The computer opponent and the info panel ask cards at any time, whatever is on the table.
TEST_CASE("every card can rate itself and explain others, on a bare and on a crowded table") {
    LoadCardSets();
    for (const ScriptClass* script : ScriptClass::All()) {
        const int number = IdOf(script->name);
        if (number == 0) continue;
        CAPTURE(script->name);
        for (bool crowded : {false, true}) {
            CAPTURE(crowded);
            CardTable table;
            Card wolf;
            if (crowded) {
                wolf = table.Mine(49);
                table.Attached(67, wolf, THEY);
                wolf->Damage(1);
                for (int gear : {185, 175, 146}) table.Mine(gear), table.Theirs(gear);
                for (int ally : {22, 31}) table.Theirs(ally), table.InGraveyard(ally), table.InHand(ally);
                table.Resources(6);
            }
            const bool isHero = TemporaryCard(number)->IsHero();
            Card card = isHero ? table.MyHero() : table.InHand(number);
            if (isHero) card->SetCard(number, ME);
            for (bool inPlay : {false, true}) {
                CAPTURE(inPlay);
                if (inPlay && card->IsAlly()) GameModel::AddAlly(card, true);
                if (inPlay && card->IsItem()) GameModel::AddItem(card);
                const int choices = card->GetTargets().Count() + card->GetAbilityTargets().Count();
                CHECK_NOTHROW(card->AI_ActionScore());
                CHECK_NOTHROW(card->AI_ShouldUseAbilityBeforeAttacking());
                if (choices) CHECK_NOTHROW(card->AI_PickBestTargetForAbility());
                CHECK_NOTHROW(GameModel::GetPopupContentForCard(card));
                CHECK_NOTHROW(GameModel::GetPopupContentForCard(table.TheirHero()));
                if (wolf) CHECK_NOTHROW(GameModel::GetPopupContentForCard(wolf));
            }
        }
    }
}

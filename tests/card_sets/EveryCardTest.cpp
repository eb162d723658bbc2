/*
 * Puts each numbered card on a bare and on a crowded table, first as it starts and then in play,
 * and asks it for scores, targets and popup lines, none of which may throw. TildeLanguage swaps
 * the card texts for a language whose popup lines all read "~", so a translated line without that
 * sign has no entry in the terms. It has to outlive the loop, because its destructor puts the
 * settings back and deletes the folder.
 */
#include <filesystem>
#include <fstream>
#include <nlohmann/json.hpp>
#include "CardTable.h"

#include "cardmodel/ScriptClass.h"
#include "engine/base/Files.h"
#include "presentation/cards/CardText.h"

using cards::CardText;

constexpr auto ME = CardTable::ME, THEY = CardTable::THEY;

namespace {

// A language in which every line about cards is "~".
struct TildeLanguage {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / "orvanta_card_sets";

    TildeLanguage() {
        nlohmann::json terms = nlohmann::json::parse(std::ifstream(SOURCE_FOLDER "/tests/card_sets/terms.json"));
        // Taken by reference, so that the values inside terms change while their keys stay as they
        // are.
        for (auto& line : terms["popups"]) line = "~";
        std::filesystem::create_directories(folder);
        engine::Files::Write(folder / "vacards.530.xx.terms.json", terms.dump());
        // The language has to match the "xx" in the file name above.
        Use(folder, "xx");
    }
    ~TildeLanguage() {
        // The texts are turned away from the folder before it is deleted.
        Use({}, "");
        std::filesystem::remove_all(folder);
    }

private:
    static void Use(const std::filesystem::path& data, const char* language) {
        engine::Files::SetDataFolder(data);
        CardText::Reload();
        CardText::LanguageOverride = language;
    }
};

void CheckLinesAbout(Card card) {
    // Declared outside the check so that it can be read afterwards; if the call throws, it stays
    // empty and the loop has nothing to do.
    std::vector<std::string> lines;
    CHECK_NOTHROW(lines = GameModel::GetPopupContentForCard(card));
    for (const std::string& line : lines) {
        INFO("A line that tests/card_sets/terms.json and the translations lack: ", line);
        CHECK(CardText::TranslatePopup(line).find('~') != line.npos);
    }
}

}  // namespace

// The computer opponent and the info panel ask cards at any time, whatever is on the table.
TEST_CASE("every card can rate itself and explain others, on a bare and on a crowded table") {
    LoadCardSets();
    const TildeLanguage language;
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
            // A hero doesn't belong in the hand, so its card is put onto the hero who is already
            // on the table.
            const bool isHero = TemporaryCard(number)->IsHero();
            Card card = isHero ? table.MyHero() : table.InHand(number);
            if (isHero) card->SetCard(number, ME);
            // The second pass moves an ally or item into play. Other cards stay where they are and
            // are asked again.
            for (bool inPlay : {false, true}) {
                CAPTURE(inPlay);
                if (inPlay && card->IsAlly()) GameModel::AddAlly(card, true);
                if (inPlay && card->IsItem()) GameModel::AddItem(card);
                // The choice of a best target is asked for only when the card or its ability has
                // at least one target.
                const int choices = card->GetTargets().Count() + card->GetAbilityTargets().Count();
                CHECK_NOTHROW(card->AI_ActionScore());
                CHECK_NOTHROW(card->AI_ShouldUseAbilityBeforeAttacking());
                if (choices) CHECK_NOTHROW(card->AI_PickBestTargetForAbility());
                CheckLinesAbout(card);
                CheckLinesAbout(table.TheirHero());
                if (wolf) CheckLinesAbout(wolf);
            }
        }
    }
}

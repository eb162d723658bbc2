/*
 * Fills two panels with what the server tells of players. TopPlayers opens with its loading state
 * set, asks for the boards, and lays out the chosen tab again when they arrive; the rows are read
 * straight from GameManager::content. PlayerProfile shows a placeholder, asks for one player and
 * turns the lines of the answer into text, level and picture. Both callbacks hold a Ref to their
 * panel and do nothing once it is gone.
 */
#include "shell/TopPlayers.h"

#include "core/base/BuildConfig.h"
#include "core/base/CoroutineManager.h"
#include "core/base/Loc.h"
#include "core/ui/ChoiceButtons.h"
#include "engine/base/Strings.h"
#include "engine/scenefile/SceneValue.h"
#include "engine/scenes/Scenes.h"
#include "engine/text/Markup.h"
#include "engine/ui/Lists.h"
#include "session/Decks.h"
#include "session/GameManager.h"
#include "session/HeaderMenu.h"
#include "session/Names.h"
#include "session/Player.h"
#include "session/Requests.h"
#include "session/Session.h"

using namespace engine;

// --- leaderboards ---

void TopPlayerListItem::SetData(const TopPlayerInfo& shown) {
    name = shown.name;
    // Rank 0 means no rank and is shown as "--", while 3 becomes "3.".
    rankNumber->text = shown.rank ? fmt::format("{}.", shown.rank) : "--";
    playerName->text = GameManager::FormatPlayerName(shown.name, shown.status, shown.tag);
    score->text = std::to_string(shown.score);
    playerHero->sprite = GameManager::GetHeroImage(shown.hero);
    playerFrameEpic->SetActive(GameManager::IsEpicStatus(shown.status));
}

void TopPlayerListItem::OnButtonClick() {
    GameManager::PressedGUIButton();
    // A row without a name has no profile to open, so the press only makes its usual response.
    if (!name.empty()) HeaderMenu::Instance().ShowPlayerProfile(name);
}

void TopPlayerListItem::Describe(Type<TopPlayerListItem>& type) {
    FIELD(rankNumber).Required();
    FIELD(playerName).Required();
    FIELD(score).Required();
    FIELD(playerHero).Required();
    FIELD(playerFrameEpic).Required();
    CALL(OnButtonClick);
}

static TopPlayerInfo Unranked() {
    const GameManager::Player& player = GameManager::player;
    const std::vector<int> deck = GameManager::GetPlayerDeck();
    // Stands in when the server sent no entry for the player, so that his own row still shows his
    // name, hero and guild tag.
    return {.hero = deck.empty() ? 1 : deck[0],
            .name = player.playerName,
            .status = player.playerStatus,
            .tag = player.guildTag};
}

void TopPlayers::Open() {
    HeaderPanel::Open();
    // Set before OnTab runs below, which otherwise would show the own row and might say that the
    // board is empty.
    isLoading = true;
    champion->Owner().Parent()->SetActive(false);
    tabs->SetSelected(0);
    GameManager::GetTopPlayers([self = Ref(this)] {
        if (self) self->OnTopPlayersLoaded();
    });
    OnTab(0);  // without the old rows, which are gone
}

void TopPlayers::OnTab(int index) {
    const GameManager::Content& content = GameManager::content;
    const GameManager::Leaderboard* const boards[] = {&content.topScores, &content.topRating,
                                                      &content.topMeltdownScores, &content.topProTourScores};
    // Tabs 0 to 3 are boards and a higher index shows the about page. A negative index becomes a
    // huge number in the cast and lands there too.
    const bool isBoard = size_t(index) < std::size(boards);
    board->SetActive(isBoard);
    about->SetActive(!isBoard);
    if (!isBoard) return;
    const GameManager::Leaderboard& shown = *boards[index];
    own->Owner().SetActive(!isLoading);
    TopPlayerInfo player = shown.own.name.empty() ? Unranked() : shown.own;  // who has no rank may have points
    // Set in both cases: an entry without a name may still carry a score, which Unranked does not
    // know.
    player.score = shown.own.score;
    own->SetData(player);
    empty->Owner().SetActive(!isLoading && shown.rows.empty());
    // An empty board and a failed request look alike in the rows; hasLeaderboards tells which of
    // the two to report.
    empty->SetTerm(content.hasLeaderboards ? "TOP_EMPTY" : "SERVER_ERROR_RETRY");
    RecycledList& list = *row->Owner().GetInParents<RecycledList>(true);
    // The list keeps these functions after OnTab returns. They refer to the board inside
    // GameManager::content, not to a copy, so a change of its rows needs a new Reload, as
    // OnTopPlayersLoaded does through OnTab.
    list.count = [&shown] { return int(shown.rows.size()); };
    list.cellSize = [this](int) { return row->Owner().rect->Height(); };
    list.cell = [this, &list, &shown](int i) {
        SceneObject* cell = list.Reuse(row->Owner());
        cell->Get<TopPlayerListItem>()->SetData(shown.rows[size_t(i)]);
        return cell;
    };
    list.Reload();
}

void TopPlayers::OnTopPlayersLoaded() {
    isLoading = false;
    // The player may have changed tabs while waiting, so the selected one is laid out, not the
    // first.
    OnTab(tabs->SelectedIndex());
    champion->text = GameManager::content.topChampionName;
    // The parent goes with the text, so that no empty frame stays when there is no champion.
    champion->Owner().Parent()->SetActive(!champion->text.empty());
    const std::string& picture = GameManager::content.topChampionImage;
    if (!BuildConfig::cardsBaseUrl.empty() && !picture.empty())
        CoroutineManager::Start(LoadSleeves(BuildConfig::cardsBaseUrl + "512/" + picture), Ref(this));
}

// The address is taken by value because the routine goes on after its caller has returned, when a
// reference to the joined string would be dangling.
Routine TopPlayers::LoadSleeves(std::string url) {
    const auto result = std::make_shared<NetworkingResult>();
    co_yield NetworkingManager::GetAsset(url, result);
    // Without a texture the sleeves stay as they were.
    if (!result->texture) co_return;
    championSleeves->texture = result->texture;
    championSleeves->color = {1, 1, 1, 1};
}

void TopPlayers::Describe(Type<TopPlayers>& type) {
    DescribePanel(type);
    FIELD(tabs).Required();
    FIELD(board).Required();
    FIELD(about).Required();
    FIELD(empty).Required();
    FIELD(own).Required();
    FIELD(row).Required();
    FIELD(champion).Required();
    FIELD(championSleeves).Required();
    CALL(OnTab);
}

// --- profiles ---

void PlayerProfile::Show(const std::string& name) {
    playerName = name;
    // These marks can come with a displayed name but are not part of the one to ask for: "*Ann"
    // becomes "Ann".
    std::erase_if(playerName, [](char c) { return c == '*' || c == '+' || c == '@'; });
    text->text = Loc::T("Contacting Server...");
    level->text = "";
    avatar->sprite = GameManager::GetHeroImage(0);
    epicFrame->SetActive(false);
    games->interactable = Scenes::Exists("Lobby");
    message->interactable = Scenes::Exists("MessageSystem");
    Open();
    GameManager::GetPlayerProfile(playerName, [self = Ref(this), asked = playerName](const std::string& answer) {
        // Answers may come late. If Ann was asked for and then Bob, Ann's answer no longer matches
        // playerName and is dropped.
        if (self && asked == self->playerName) self->OnPlayerProfileLoaded(answer);
    });
}

// The avatar's hero, the name, then lines to show. "Badge: STATUS,TAG,LEVEL" is for the name.
void PlayerProfile::OnPlayerProfileLoaded(const std::string& answer) {
    if (answer.starts_with("Error")) {
        // "Error: " has seven characters, so "Error: Busy" leaves "Busy" to translate; an error in
        // another form is passed on whole.
        const std::string error = answer.starts_with("Error: ") ? answer.substr(7) : answer;
        text->text = EscapeMarkup(GameManager::LocalizeServerError(error));
        return;
    }
    const Reply reply(answer);
    GameManager::SplitName name = GameManager::SplitPlayerName(reply.Line(1));
    std::string lines;
    for (size_t i = 2; i < reply.Count(); ++i) {
        const std::string line = reply.Line(i);
        if (line.starts_with("Badge: ")) {
            auto fields = Split(line.substr(7), ",");
            // Missing fields become empty: "Badge: 2" gives status 2, no tag and no level.
            fields.resize(3);
            name.status = ParseInt(fields[0]).value_or(0);
            name.tag = Trim(fields[1]);
            // The badge's level only fills a gap. A "Level: " line overwrites it, whichever of the
            // two comes first.
            if (level->text.empty()) level->text = Trim(fields[2]);
            continue;
        }
        const bool isLevel = line.starts_with("Level: ");
        if (isLevel) level->text = line.substr(7);
        // Each line brings its own line break in front, so the block can be put right behind the
        // name. Escaping comes last, after the translation, so the line shows as plain characters.
        lines += '\n' + EscapeMarkup(GameManager::LocalizeFigures((isLevel ? "Hero " : "") + line));
    }
    text->text = GameManager::FormatPlayerName(name.name, name.status, name.tag) + lines;
    avatar->sprite = GameManager::GetHeroImage(reply.Number(0));
    epicFrame->SetActive(GameManager::IsEpicStatus(name.status));
}

void PlayerProfile::OnButtonGames() { LeaveFor("Lobby"); }
void PlayerProfile::OnButtonMessage() { LeaveFor("MessageSystem"); }

void PlayerProfile::LeaveFor(const std::string& scene) {
    GameManager::PressedGUIButton();
    // Scene and name are copied, so the step does not need this panel any more. The name is handed
    // over before the scene loads, so it is there when the scene starts.
    HeaderMenu::Instance().Leave([scene, name = playerName] {
        HeaderMenu::Instance().forcePlayerName = name;
        if (!GameManager::scenes.isLoadingScene) GameManager::scenes.nextSceneName.clear();  // it may be open already
        GameManager::LoadScene(scene);
    });
}

void PlayerProfile::Describe(Type<PlayerProfile>& type) {
    DescribePanel(type);
    FIELD(text).Required();
    FIELD(level).Required();
    FIELD(avatar).Required();
    FIELD(epicFrame).Required();
    FIELD(games).Required();
    FIELD(message).Required();
    CALL(OnButtonGames);
    CALL(OnButtonMessage);
}

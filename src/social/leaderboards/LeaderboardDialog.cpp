/*
 * Shows the two rankings as tables of which one is visible, each filled by its own routine. Events
 * of the manager and the toggles all end in Load, which starts the table's routine afresh. The
 * player's row in the list is only an invisible holder of space: pinned is drawn over it and
 * follows it in each late frame. On the first visit the cached global board stays still until the
 * tip about the name has come; closing stores the places the player has seen.
 */
#include "social/leaderboards/LeaderboardDialog.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "screens/tips/TipsConfigLoaderController.h"
#include "screens/tips/UITipsDialog.h"
#include "social/accounts/FbController.h"
#include "social/leaderboards/CachedLeaderBoardData.h"
#include "social/leaderboards/ChangeNameDialog.h"
#include "social/leaderboards/PlayerLeaderboardInfo.h"
#include "views/UIManager.h"

COMPONENT(LeaderboardDialog, BaseDialog)
    .Needs("closeButton", &LeaderboardDialog::closeButton)
    .Needs("buttonGlobalLeaderboard", &LeaderboardDialog::buttonGlobalLeaderboard)
    .Needs("buttonFriendsLeaderboard", &LeaderboardDialog::buttonFriendsLeaderboard)
    .Needs("tableGlobal", &LeaderboardDialog::tableGlobal)
    .Needs("tableFriends", &LeaderboardDialog::tableFriends)
    .Needs("connectPanel", &LeaderboardDialog::connectPanel)
    .Needs("pinned", &LeaderboardDialog::pinned)
    .Needs("rowTemplate", &LeaderboardDialog::rowTemplate);

namespace {

LeaderBoardsManager& Manager() { return *App::LeaderBoardsManager(); }

}  // namespace

void LeaderboardDialog::OnWake() {
    using enum LeaderboardType;
    AddController(*closeButton, [this] { Close(); });
    AddController(*pinned->editNameButton, [this] { AskForName(); });
    // The toggle also reports being switched off, which must not load anything.
    AddController(*buttonGlobalLeaderboard, [this](bool on) {
        if (on) ChangeCurrentType(Global);
    });
    AddController(*buttonFriendsLeaderboard, [this](bool on) {
        if (on) ChangeCurrentType(Friends);
    });
    // The views have to be set before OnStart, where the first rows are put into them.
    TableOf(Global).view = tableGlobal;
    TableOf(Friends).view = tableFriends;
    FbController& facebook = *App::Controllers().fbController;
    connectPanel->SetActive(!facebook.IsConnected());
    facebook.OnFBButtonUpdate.Add(this, [this, &facebook] { connectPanel->SetActive(!facebook.IsConnected()); });
    VellCloudHelper::Cloud().EventFBFriendsReadyAndUpdated.Add(this, [] { Manager().UpdateLeaderboardDataIfNeed(); });
    Manager().OnUpdatedDataFromFriendsBoardEvent.Add(this, [this] { Load(Friends); });
    // Read once on waking: on a first visit global updates stay unheard until the dialog is opened
    // again, even after the tip. Friends are subscribed above and do update.
    if (!kCachedLeaderBoardData->tutorialPassed) return;  // nothing moves under the tip
    Manager().OnUpdatedDataFromGlobalBoardEvent.Add(this, [this] { Load(Global); });
    Manager().UpdateLeaderboardDataIfNeed();
}

void LeaderboardDialog::OnStart() { ChangeCurrentType(LeaderboardType::Global); }

void LeaderboardDialog::ChangeCurrentType(LeaderboardType type) {
    type_ = type;
    tableGlobal->Object().SetActive(type == LeaderboardType::Global);
    tableFriends->Object().SetActive(type == LeaderboardType::Friends);
    Load(type);
}

void LeaderboardDialog::Load(LeaderboardType type) {
    // Two routines on one table would write into the same rows, so the old one stops first. Rows
    // it has made stay in the table and are used again.
    TableOf(type).loading.Stop();
    TableOf(type).loading = Start(LoadRows(type));
}

// A row in each frame, so that a long list doesn't hold up the game.
Routine LeaderboardDialog::LoadRows(LeaderboardType type) {
    Table& table = TableOf(type);
    LeaderBoards::Board board = Manager().GetLeaderboardDataReplacedByPlayer(type);
    for (size_t i = 0; i < board.size(); ++i) {
        // A row is made only where the table has none yet; the others are filled anew, which keeps
        // a reload from emptying the list.
        if (i == table.rows.size())
            table.rows.emplace_back(rowTemplate->Copy(&*table.view->content).Get<PlayerLeaderboardInfo>());
        PlayerLeaderboardInfo& row = *table.rows[i];
        row.UpdateInfo(*board[i], type);
        // Hidden by alpha instead of being switched off, so that it keeps its space in the list.
        // Rows are used again, so the others need their 1 back.
        row.group->alpha = row.IsSelf() ? 0 : 1;
        if (row.IsSelf()) {
            table.own = row;
            // Both tables may be loading at once, but pinned belongs to the visible one.
            if (type == type_) pinned->UpdateInfo(*board[i], type);
        }
        co_yield NextFrame{};
    }
    // Rows left from a longer board go last: with 5 rows and a board of 3, two are destroyed.
    for (; table.rows.size() > board.size(); table.rows.pop_back()) table.rows.back()->Object().Destroy();
}

void LeaderboardDialog::OnLateFrame() {
    // Done late in the frame, after scrolling, so pinned doesn't lag behind the row. It stays
    // hidden until the routine has come to the player's row.
    const Table& table = TableOf(type_);
    pinned->Object().SetActive(table.own != nullptr);
    if (table.own) pinned->Place().SetPosition(table.view->PlaceInView(table.own->Object()));
}

void LeaderboardDialog::OnShowEnd() {
    BaseDialog::OnShowEnd();
    if (!kCachedLeaderBoardData->tutorialPassed) Start(ExplainName());
}

Routine LeaderboardDialog::ExplainName() {
    constexpr float kPause = 0.6f;
    // pinned gets active once the player's row is loaded; before that the tip would have nothing
    // to point at.
    co_yield Until{[this] { return pinned->Object().Active(); }};
    co_yield RealSeconds{kPause};
    // Stored before the tip is looked up, so it isn't tried again even if there is none.
    kCachedLeaderBoardData->tutorialPassed = true;
    kCachedLeaderBoardData.Save();
    auto tip = App::Controllers().tips->GetLeaderboardTipsByType("ChangeNameInLeaderboard");
    if (tip) UIManager::OpenDialog<UITipsDialog>(DialogOrderLevel::OverAll)->Initialize(tip);
}

void LeaderboardDialog::AskForName() {
    auto* dialog = UIManager::OpenDialog<ChangeNameDialog>();
    dialog->OnDoneChangeNameEvent.Add(this, [this](const std::string& name) { ChangePlayerName(name); });
    dialog->Initialize(Manager().CurrentPlayerLeaderBoardData().name);
}

void LeaderboardDialog::ChangePlayerName(const std::string& name) {
    Manager().ChangeNameOfCurrentPlayer(name);
    // The manager fires no event for a new name, so the visible text is set here.
    pinned->nameText->text = name;
}

// Also when all dialogs are closed by force.
void LeaderboardDialog::OnHideBegin() {
    // From now on these places are what GetLocalPlayerPositionFromCache gives, so this belongs at
    // the end of the visit and not at its beginning.
    Manager().SaveLeaderboardDatas();
    BaseDialog::OnHideBegin();
}

/*
 * Shows or hides its object by the state of the leaderboards, and on a click opens the board, or a
 * dialog that explains it.
 */
#include "social/leaderboards/LeaderboardsButton.h"

#include "app/App.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "social/leaderboards/LeaderBoardsManager.h"
#include "social/leaderboards/LeaderboardDialog.h"
#include "social/leaderboards/LeaderboardInfoDialog.h"
#include "views/UIManager.h"

COMPONENT(LeaderboardsButton, Component);

void LeaderboardsButton::OnWake() {
    LeaderBoardsManager& boards = *App::LeaderBoardsManager();
    Get<Button>()->OnClick.Add(this, &OpenLeaderboards);
    // This turns the object on without asking IsLeaderboardActive, so a click can come while the
    // boards are inactive; that is why OpenLeaderboards asks again.
    boards.OnUpdatedDataFromGlobalBoardEvent.Add(this, [this] { Object().SetActive(true); });
    Object().SetActive(boards.IsLeaderboardActive() && boards.IsReady());
}

void LeaderboardsButton::OpenLeaderboards() {
    if (App::LeaderBoardsManager()->IsLeaderboardActive())
        UIManager::OpenDialog<LeaderboardDialog>();
    else
        UIManager::OpenDialog<LeaderboardInfoDialog>()->Initialize(LocalizationFieldKey::leaderboard_title);
}

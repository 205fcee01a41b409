/*
 * Ranks the player and his friends by their score in one level. Init shows at once what is known,
 * then asks for the friends' scores; their arrival ranks everything anew and fires OnUpdate. The
 * list is rebuilt from scratch each time, so no row can be left from another level.
 */
#include "social/leaderboards/LeaderBoardManager.h"

#include <algorithm>
#include <functional>

#include "app/App.h"
#include "app/AppPart.h"
#include "backend/FriendsList.h"
#include "data/LocalSaveData.h"
#include "foundation/localisation/Language.h"

APP_PART(LeaderBoardManager);

void LeaderBoardManager::Init(int levelNum) {
    if (!enabled) return;
    levelNumber_ = levelNum;
    UpdateData();
    // Init runs again for each level, so the old subscriptions have to go first.
    answers_.End();
    answers_ += Cloud().EventFriendsLevelsScoresLoaded.Add(this, [this] { UpdateData(); });
    answers_ += Cloud().EventFBFriendsReadyAndUpdated.Add(this, [this] { AskForScores(); });
    AskForScores();
}

void LeaderBoardManager::AskForScores() const {
    std::vector<std::string> ids;
    for (const FriendData& one : Cloud().Friends().All()) ids.push_back(one.id);
    if (!ids.empty()) Cloud().Friends().GetCloudScoresByLevelNumWithinFriends(levelNumber_, ids);
}

void LeaderBoardManager::UpdateData() {
    leaders_ = {{.score = App::SaveData().FindScore(levelNumber_),
                 .playerName = Language::Translate("you"),
                 .playerId = Cloud().playerId,
                 .playerFbId = Cloud().facebookUserId,
                 .isYou = true}};
    AddFriends();
    // The player was put in first and the sort is stable, so he stands before friends with an
    // equal score: 500, 700, 500 gives him place 2.
    std::ranges::stable_sort(leaders_, std::greater(), &Models::LeaderBoardData::score);
    for (size_t i = 0; i < leaders_.size(); ++i) leaders_[i].number = static_cast<int>(i) + 1;
    OnUpdate(leaders_);
}

void LeaderBoardManager::AddFriends() {
    // Null means no scores for this level yet, and the player stands alone. Friends without a row
    // are left out.
    const auto* scores = Cloud().Friends().GetPreLoadedScoreDataByLevel(levelNumber_);
    if (!scores) return;
    for (const FriendData& one : Cloud().Friends().All())
        for (const LevelsData& row : *scores)
            if (row.playerId.objectId == one.playerId)
                leaders_.push_back(
                    {.score = row.scores, .playerName = one.name, .playerId = one.playerId, .playerFbId = one.id});
}

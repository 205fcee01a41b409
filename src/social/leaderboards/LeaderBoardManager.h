#pragma once

#include <string>
#include <vector>

#include "backend/VellCloudMain.h"
#include "engine/scene/Event.h"

namespace Models {

// A player's score in one level.
struct LeaderBoardData {
    int score = 0;
    std::string playerName;
    std::string playerId;
    std::string playerFbId;
    bool isYou = false;
    int number = 0;  // the place, from 1
};

}  // namespace Models

// How the player and his friends did in one level, for the strip on the dialogs around it. Off until somebody switches
// it on.
class LeaderBoardManager : public Referable, public VellCloudHelper {
public:
    using Leaders = std::vector<Models::LeaderBoardData>;

    Event<const Leaders&> OnUpdate;

    bool enabled = false;

    void Init(int levelNum);  // whose scores are wanted; those of friends come a little later
    const Leaders& LeaderData() const { return leaders_; }  // the best first

private:
    void AskForScores() const;
    void UpdateData();
    void AddFriends();

    int levelNumber_ = 0;
    Subscriptions answers_;
    Leaders leaders_;
};

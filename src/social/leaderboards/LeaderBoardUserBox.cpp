/*
 * Fills one box of the friends strip from a leader's data, once for each box, as the strip makes
 * new ones at every change.
 */
#include "social/leaderboards/LeaderBoardUserBox.h"

#include <algorithm>
#include <string>

#include "engine/scene/ComponentType.h"
#include "engine/ui/Label.h"
#include "social/PlayerFace.h"
#include "social/PlayerName.h"
#include "social/leaderboards/LeaderBoardManager.h"

COMPONENT(LeaderBoardUserBox, Component)
    .Needs("playerName", &LeaderBoardUserBox::playerName)
    .Needs("playerScore", &LeaderBoardUserBox::playerScore)
    .Needs("playerNumber", &LeaderBoardUserBox::playerNumber)
    .Needs("avatar", &LeaderBoardUserBox::avatar)
    .Needs("frameOfPlayer", &LeaderBoardUserBox::frameOfPlayer);

void LeaderBoardUserBox::Init(const Models::LeaderBoardData& leader) const {
    playerName->text = PlayerName(leader.playerName, leader.playerId);
    // A score below zero is shown as 0, so -1 reads "0". Only the text is changed; the ranking has
    // used the score as it was.
    playerScore->text = std::to_string(std::max(leader.score, 0));
    playerNumber->text = std::to_string(leader.number);
    avatar->Show(leader.playerId, leader.playerFbId);
    frameOfPlayer->SetActive(leader.isYou);
}

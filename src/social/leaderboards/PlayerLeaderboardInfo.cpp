/*
 * Fills one row of a leaderboard from the data of a place. UpdateInfo sets the look, name and
 * face, then leaves the position to ShowPosition and the difference from the cached position to
 * ShowChange. The type of board decides between stars and level, and whether a Facebook id is
 * looked up. Visibility is set both ways, so a row can be filled again for another player.
 */
#include "social/leaderboards/PlayerLeaderboardInfo.h"

#include <algorithm>
#include <string>

#include "app/App.h"
#include "backend/FriendsList.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/localisation/TextTranslator.h"
#include "social/PlayerFace.h"
#include "social/PlayerName.h"

COMPONENT(PlayerLeaderboardInfo, Component)
    .Needs("group", &PlayerLeaderboardInfo::group)
    .Needs("background", &PlayerLeaderboardInfo::background)
    .Needs("backgroundSelf", &PlayerLeaderboardInfo::backgroundSelf)
    .Needs("backgroundOther", &PlayerLeaderboardInfo::backgroundOther)
    .Needs("cup", &PlayerLeaderboardInfo::cup)
    .Needs("cups", &PlayerLeaderboardInfo::cups)
    .Needs("positionText", &PlayerLeaderboardInfo::positionText)
    .Needs("face", &PlayerLeaderboardInfo::face)
    .Needs("nameText", &PlayerLeaderboardInfo::nameText)
    .Needs("editNameButton", &PlayerLeaderboardInfo::editNameButton)
    .Needs("editNameImage", &PlayerLeaderboardInfo::editNameImage)
    .Needs("panelStars", &PlayerLeaderboardInfo::panelStars)
    .Needs("starsText", &PlayerLeaderboardInfo::starsText)
    .Needs("levelText", &PlayerLeaderboardInfo::levelText)
    .Needs("increasedPosition", &PlayerLeaderboardInfo::increasedPosition)
    .Needs("decreasedPosition", &PlayerLeaderboardInfo::decreasedPosition)
    .Needs("changeText", &PlayerLeaderboardInfo::changeText)
    .Field("textSelf", &PlayerLeaderboardInfo::textSelf)
    .Field("textOther", &PlayerLeaderboardInfo::textOther);

namespace {

// The local player is answered from the cloud's own data, before the friends are searched. Empty
// for a local player who isn't connected, and for anyone who isn't among the friends.
std::string FacebookIdOf(const std::string& playerId) {
    VellCloudMain& cloud = VellCloudHelper::Cloud();
    if (playerId == cloud.playerId) return cloud.isFBConnectedByApi ? cloud.facebookUserId : "";
    const auto& friends = cloud.Friends().All();
    auto found = std::ranges::find(friends, playerId, &FriendData::playerId);
    return found == friends.end() ? "" : found->id;
}

}  // namespace

void PlayerLeaderboardInfo::UpdateInfo(const LeaderBoards::LeaderBoardData& place, LeaderboardType type) {
    const std::string& playerId = place.playerId.objectId;
    bool isFriends = type == LeaderboardType::Friends;
    // Comes before the colours, the background and the edit button, which depend on it; IsSelf
    // keeps this answer until the next call.
    isSelf_ = playerId == VellCloudHelper::Cloud().playerId;
    background->picture = isSelf_ ? backgroundSelf : backgroundOther;
    editNameButton->interactable = isSelf_;
    editNameImage->SetActive(isSelf_);
    nameText->text = PlayerName(place.name, playerId);
    nameText->color = isSelf_ ? textSelf : textOther;
    face->Show(playerId, isFriends ? FacebookIdOf(playerId) : "");
    panelStars->SetActive(!isFriends);
    starsText->text = std::to_string(place.maxDoneLevel);  // each level has one star
    levelText->Object().SetActive(isFriends);
    levelText->ApplyTranslations({place.maxDoneLevel});
    ShowPosition(place.position);
    // Only the local player's earlier place is looked up. The 0 for others counts as unknown, and
    // so does a current position of 0: both lead to no change.
    int before = isSelf_ ? App::LeaderBoardsManager()->GetLocalPlayerPositionFromCache(type) : 0;
    // A smaller position is better, so the new one is taken from the old: from 5 to 3 gives 2, a
    // rise, and from 3 to 5 gives -2.
    ShowChange(before > 0 && place.position > 0 ? before - place.position : 0);
}

// Either the cup or the number is shown. With three cups, position 3 takes cups[2] and no text,
// position 4 hides the cup and reads "4.", and 0 shows neither.
void PlayerLeaderboardInfo::ShowPosition(int position) const {
    bool hasCup = position > 0 && position <= static_cast<int>(cups.size());
    cup->Object().SetActive(hasCup);
    if (hasCup) cup->picture = cups[static_cast<size_t>(position - 1)];
    positionText->text = hasCup || position == 0 ? "" : std::to_string(position) + ".";
}

// The sign picks the arrow and stays in the text: -2 reads "-2", while 2 has no plus. 0 hides both
// arrows and clears the text.
void PlayerLeaderboardInfo::ShowChange(int change) const {
    increasedPosition->SetActive(change > 0);
    decreasedPosition->SetActive(change < 0);
    changeText->text = change == 0 ? "" : std::to_string(change);
}

#pragma once

#include <vector>

#include "engine/base/Color.h"
#include "engine/draw/Picture.h"
#include "engine/scene/SceneObject.h"
#include "social/leaderboards/LeaderBoardsManager.h"

class Button;
class CanvasGroup;
class Image;
class Label;
class PlayerFace;
class TextTranslator;

// A player's row on a leaderboard.
class PlayerLeaderboardInfo : public Component {
public:
    Ref<CanvasGroup> group;
    Ref<Image> background;
    PicturePtr backgroundSelf;
    PicturePtr backgroundOther;
    Ref<Image> cup;                // in place of the position
    std::vector<PicturePtr> cups;  // of the first places
    Ref<Label> positionText;
    Ref<PlayerFace> face;
    Ref<Label> nameText;
    Ref<Button> editNameButton;
    Ref<SceneObject> editNameImage;
    Ref<SceneObject> panelStars;  // on the board of all players
    Ref<Label> starsText;
    Ref<TextTranslator> levelText;  // among friends
    Ref<SceneObject> increasedPosition;
    Ref<SceneObject> decreasedPosition;
    Ref<Label> changeText;  // by how many places
    Color textSelf;
    Color textOther;

    void UpdateInfo(const LeaderBoards::LeaderBoardData& place, LeaderboardType type);
    bool IsSelf() const { return isSelf_; }

private:
    void ShowPosition(int position) const;
    void ShowChange(int change) const;

    bool isSelf_ = false;
};

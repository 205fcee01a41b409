#pragma once

#include <memory>
#include <vector>

#include "engine/draw/Picture.h"
#include "engine/scene/Event.h"
#include "engine/scene/SceneObject.h"
#include "social/competition/CompetitionLeaders.h"

class CanvasGroup;
class Image;
class Label;
class PlayerFace;
struct LabelStyle;

// One player in the competition's ranking.
class CompetitionLeaderItem : public Component {
public:
    Ref<CanvasGroup> group;
    Ref<Image> background;
    Ref<Image> place;
    Ref<Image> chest;
    Ref<SceneObject> glow;  // of the player's own row
    PicturePtr backgroundPlayer;
    std::vector<PicturePtr> backgrounds;  // by place; the last one is for all further places
    std::vector<PicturePtr> chests;
    std::vector<PicturePtr> places;
    Ref<Label> placeText;
    Ref<Label> scoreText;
    Ref<Label> nameText;
    Ref<PlayerFace> face;
    Ref<Image> league;  // that the player would be in next
    Ref<SceneObject> arrowUp;
    Ref<SceneObject> arrowDown;
    Ref<Image> element;  // that the points were won with
    std::shared_ptr<const LabelStyle> ownTextStyle;

    struct Look {
        PicturePtr element;
        PicturePtr league;    // none: no change
        int leagueState = 0;  // 1 up, -1 down
    };

    void Init(const CompetitionPlaceItem& item, const Look& look);

    const CompetitionPlaceItem& Item() const { return item_; }
    bool IsLocalPlayer() const { return isLocalPlayer_; }

protected:
    void OnEnable() override;
    void OnDisable() override { avatars_.End(); }

private:
    void ShowPlace() const;

    CompetitionPlaceItem item_;
    bool isLocalPlayer_ = false;
    Subscriptions avatars_;
};

#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/draw/Picture.h"
#include "social/competition/CompetitionConfig.h"
#include "social/competition/CompetitionLeaders.h"
#include "views/BaseDialog.h"

class Armature;
class CompetitionLeaderItem;
class Image;
class Label;
class ScrollView;
class Template;
class TextTranslator;

struct CompetitionDialogData {
    CompetitionConfig::Data data;
    int league = 1;
    CompetitionLeaders::Ranking items;
    bool withReward = false;  // this is the final ranking: closing claims the prize
};

// The ranking of the player's group. The player's own row stays in sight at the edge of the list, and travels to its
// new place when it has climbed since it was last shown.
class CompetitionDialog : public DataContextDialog<CompetitionDialogData> {
public:
    static constexpr const char* ANIM_IDLE_NAME = "Idle";
    static constexpr const char* ANIM_JUMP_NAME = "Cheer";

    static inline int PreviousPlayerIndex = -1;  // last shown in this event; -1: not yet

    Ref<Button> closeButton;
    Ref<Button> multiplierButton;
    Ref<Button> leaguesButton;
    Ref<SceneObject> timer;
    Ref<Label> timerText;
    Ref<SceneObject> ended;
    std::shared_ptr<const Template> itemTemplate;
    Ref<ScrollView> scroll;
    Ref<SceneObject> pinned;  // where the copy of the player's row lies, as wide as the list
    Ref<Armature> figure;
    Ref<SceneObject> confetti;  // when it cheers
    Ref<SceneObject> elements;
    Ref<Label> multiplierText;
    std::vector<Ref<SceneObject>> leaguesTitleGo;  // one for each league
    Ref<TextTranslator> leaguesTitleText;
    std::vector<PicturePtr> leagueSprites;  // one for each league
    Ref<Image> leagueNow;                   // what leads to the leagues shows the player's and the next one
    Ref<Image> leagueNext;

    void Close() override;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnFrame() override;
    void OnLateFrame() override;
    void OnShowEnd() override;
    void OnHideBegin() override;
    void OnBackButton() override { Close(); }

private:
    void ShowLeague();
    void AddRows();
    CompetitionLeaderItem& AddRow(const CompetitionPlaceItem& item, SceneObject& parent);
    PicturePtr GetLeagueSprite(int leagueState) const;
    void LeaveFor(std::function<void()> next);
    void UpdateTimer();
    void GiveWayToResult();
    void PinPlayer() const;
    void CenterPlayer() const;
    Routine ShowPlayer();
    Routine MoveToPlace(int indexFrom, int indexTo);
    void SetLayoutOn(bool on) const;
    void Claim();

    std::vector<Ref<CompetitionLeaderItem>> items_;
    Ref<CompetitionLeaderItem> playerInner_;  // in the list
    Ref<CompetitionLeaderItem> player_;       // its copy over the list
    bool isShowed_ = false;
    std::function<void()> onCloseAction_;
};

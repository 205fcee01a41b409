#pragma once

#include <optional>
#include <vector>

#include "data/config/RewardedAdConfigData.h"
#include "engine/base/Date.h"
#include "foundation/types/ItemType.h"
#include "views/BaseDialog.h"

class Armature;
class DailyBonusItem;
class DailyBonusItemContainer;
class Label;

struct DailyBonusData {
    int day = 1;
    int iteration = 0;  // of the five days, since the game was started
    int streak = 1;     // the longest one so far
    Date lastCollectedDate;
};

// Today's bonus, which the player has as soon as the dialog opens. A video adds diamonds. It closes by itself when the
// next day begins.
class DailyBonusDialog : public DataContextDialog<DailyBonusData> {
public:
    std::vector<Ref<DailyBonusItemContainer>> items;  // one for each day
    Ref<Button> okButton;
    Ref<Button> okButtonExtra;  // shows the video
    Ref<Label> videoCoinsText;
    Ref<SceneObject> sock;  // out of which today's reward comes
    Ref<DailyBonusItem> mainReward;
    Ref<SceneObject> lastDay;  // shines on the last one
    Ref<Armature> figure;

    void Close() override;

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnFrame() override;
    void OnShowEnd() override;
    void OnBackButton() override { Close(); }

private:
    void ShowVideo();
    Routine Open();
    Routine Leave();

    Ref<DailyBonusItemContainer> activeItem_;
    std::optional<RewardedAdItemData> rewardedAdItemData_;
    bool isLeaving_ = false;
};

#pragma once

#include <functional>
#include <vector>

#include "engine/tween/Tween.h"
#include "foundation/types/Award.h"
#include "views/BaseDialog.h"

class FireworksAnimation;
class PrizeRow;
class TMPTextAnimation;

struct EventGiftDialogData {
    std::vector<Award> awards;            // granted by whoever opens the dialog
    Ref<SceneObject> giftStartTransform;  // the gift flies from here, where it is no longer seen
};

// A gift flies to the middle of the screen and opens, and what was in it appears piece by piece.
class LevelUpGiftDialog : public DataContextDialog<EventGiftDialogData> {
public:
    Ref<SceneObject> gift;  // it flies, and is closed or open
    Ref<SceneObject> closedGift;
    Ref<SceneObject> openGift;
    Ref<SceneObject> content;  // what shines around it once it is open
    Ref<TMPTextAnimation> rewardText;
    Ref<FireworksAnimation> fireworks;
    Ref<PrizeRow> prizes;
    Ref<Button> tapToClose;  // the whole screen, as soon as everything has been seen

    Event<> OnGiftAnimComplete;
    std::function<void()> OnBackButtonClick;  // in place of closing

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnHideBegin() override;
    void OnBackButton() override;

private:
    Routine ShowGift();
    Tween FlyIn();
    void ShowPrizes();
    void OnPrizesShown();
};

#pragma once

#include <optional>

#include "app/rewards/RewardPanel.h"
#include "backend/wallet/UpdateDiamondsData.h"
#include "engine/tween/Tween.h"
#include "screens/panels/PanelOfView.h"

class Button;
class ClipPlayer;
class Image;
class Label;

// The player's diamonds. A change that comes while the panel is hidden shows it for a while. Diamonds that are still to
// fly here aren't counted before they have landed.
class CoinsPanelView : public PanelOfView, public DiamondsPanel {
public:
    CoinsPanelView();

    Ref<Label> coinsText;
    Ref<Button> addButton;  // opens the shop; only where no dialog is open
    Ref<Image> icon;
    Ref<ClipPlayer> animator;
    Ref<SceneObject> usualPlaces;
    Ref<SceneObject> shopPlaces;  // where the shop's close button leaves room
    Ref<SceneObject> notificationAnimation;

    void CoinsUpdate(const UpdateDiamondsData& data) override;
    void UpdateCoins(int value);  // counts to it
    void AnimateAddCoins() override;
    void ShowLack() override { isLacking_ = true; }
    Vec3 GetIconPosition() const override;
    void Hit() override;
    void SetActiveNotificationIcon(bool active) const;  // something waits for the player in the shop

protected:
    void OnViewCreated() override;
    void OnViewChanged(const std::string& view) override;
    void OnShowBegin() override;
    void OnShowEnd() override;
    void OnHideBegin() override;

private:
    void ValueSet(int value);
    void CountPending();
    void ShowAddButton(const std::string& view);
    void OnOpenStoreDialogClick();
    void HideLater();
    void DropHideCall();

    int shown_ = 0;                                      // right now, while it counts
    int currentValue_ = 0;                               // that it counts to
    std::optional<UpdateDiamondsData> newDiamondsData_;  // counted when the panel has shown itself
    Tween count_;
    int addButtonCall_ = 0;
    int hideCall_ = 0;
    bool autoHide_ = false;  // a change has shown it
    bool isInShop_ = false;
    bool isLacking_ = false;  // to be seen as soon as it is there in the shop
};

#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "board/turn/LocState.h"
#include "engine/base/Color.h"
#include "engine/base/Vec.h"
#include "engine/scene/SceneObject.h"
#include "foundation/types/BoosterType.h"
#include "screens/road/WorldScreen.h"
#include "views/BaseScreen.h"

class AddMovesAnimations;
class BoosterInfoPopUp;
class GameProgressBarView;
class GoalView;
class Label;
class Location;
class LocationLeftPanel;
class LocationPanelsAnimator;
class PausePanel;
class SafeAreaScaler;
class UseBoosterButton;

// What stands around the board while a level plays. It is opened when the running level has been built, is handed that
// level, and takes it down with it. Rules reach it through LocationScreenHost.
class LocationScreen : public DataContextScreen<std::shared_ptr<Location>>, public WorldScreen {
public:
    Ref<Label> levelText;
    Ref<Label> movesText;
    Ref<Button> pauseButton;
    Ref<Button> fieldOverlay;  // over the board; off until something swallows taps there
    Color overlayColor{0, 0, 0, 0.6f};
    Ref<GoalView> goalView;
    Ref<LocationLeftPanel> leftPanel;
    Ref<SceneObject> bottomBlock;
    Ref<Button> skipPrecompleteButton;
    Ref<SceneObject> speedUpPrecomplete;
    Ref<AddMovesAnimations> addMovesAnimations;
    Ref<SafeAreaScaler> safeAreaScaler;
    Ref<LocationPanelsAnimator> locationPanelsAnimator;
    std::vector<Ref<UseBoosterButton>> boosterButtons;
    Ref<BoosterInfoPopUp> boosterInfoPopUp;
    Vec2 boostersOffset{-210, 200};  // where the pop-up stands for a button at height 0
    Ref<GameProgressBarView> scoreBar;
    Ref<PausePanel> pausePanel;

    WorldType World() const override;
    bool IsPauseAvaliable() const { return isPauseAvailable_; }
    void SetIsPauseAvaliable(bool available);
    Vec3 GetScale() const { return Place().LocalScale(); }
    Vec2 ScreenOffsets() const;

    void SetLevelNumber(int level);
    void UpdateForPaidUser(bool paid);  // who pays sees no banner at the bottom
    float BottomBlockHeight(bool isPaidUser) const;

    void ShowOverlay();             // dims the board
    void ShowTransperentOverlay();  // only swallows taps on it
    void HideOverlay();
    void SpeedUpSetActive(bool active, bool disableSkip);
    void SkipPrecomplete();

    void AddMoves(Vec2 startPosition, int moves, std::function<void()> onComplete);
    UseBoosterButton* GetButtonByType(BoosterType boosterType) const;  // none when there is none

protected:
    void OnWake() override;
    void OnInitialize() override;
    void OnEnable() override;
    void OnDisable() override { whileOn_.End(); }
    void OnPause(bool paused) override;
    void OnDestroy() override;
    void OnBackButton() override;

private:
    void OnLocStateChanged(LocState state);
    bool CanOpenPause() const;
    void OnClickPause();
    void OnOverlayClicked();
    void OnBoosterClicked(UseBoosterButton& button);
    void ShowBoosterInfoPopupAtPosition(UseBoosterButton& button);
    void ShowBoosterInfo(UseBoosterButton& button);
    bool IsLocked(BoosterType boosterType) const;
    void SetOverlay(Color color);

    std::shared_ptr<Location> currentLocation_;
    Ref<Image> overlayImage_;
    bool isPauseAvailable_ = false;
    Subscriptions whileOn_;
};

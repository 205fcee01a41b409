#pragma once

#include <memory>
#include <string>

#include "engine/tween/Tween.h"
#include "screens/road/WorldScreen.h"
#include "views/BaseScreen.h"

class ChestStarAnimation;
class ClipPlayer;
class EpisodeScenery;
class EventsContainer;
class LevelsMapPlayButton;
class PreLevelDialog;
class SpecialOffersContainer;
class Template;

// The level map: the place of the current episode, and the button that plays the next level. Coming here from a won
// level, the player first gets what there is to get; then the dialogs that wait for the map open one at a time.
class MainMenuScreen : public BaseScreen, public WorldScreen {
public:
    Ref<LevelsMapPlayButton> playButton;
    Ref<Button> episodesButton;
    Ref<Button> settingsButton;
    Ref<Button> buttonShowRewardedAd;
    Ref<EventsContainer> eventsContainer;
    Ref<SpecialOffersContainer> specialOffersContainer;
    Ref<SceneObject> bottomBlock;  // stands above the banner
    Ref<EpisodeScenery> scenery;
    Ref<ClipPlayer> animation;  // of the bars, with these clips
    std::string animationTopShow;
    std::string animationTopHide;
    std::string animationBottomShow;
    std::string animationBottomHide;
    std::shared_ptr<Template> rewardParticleTemplate;
    Ref<ChestStarAnimation> star;
    Ref<SceneObject> clickLocker;  // swallows taps while the map is busy, but for those on the play button
    float bgShakeDuration = 1;     // seconds
    float bgShakeStrenght = 20;

    static bool IsAllLevelsDone();
    static int LastUnlockedLevel();  // the one that was just reached counts when its star has landed
    static void PlayNextLevel();     // as the play button does
    // Its dialog. None when there are no more levels, which the player is told.
    static PreLevelDialog* ShowNextLevelDialog();
    static void AddNextLevelDialogToQueue(bool immidiateShow);  // it comes after what has its place there

    WorldType World() const override { return WorldType::main; }
    void ShowQueuedDialog();    // whoever has held them back is done
    static void WelcomeBack();  // after a long absence, wherever the player is: on the map there may be news
    void LockDialogs(bool locked) { isDialogsLocked_ = locked; }
    void ShakeBackground();

    // While it is, waiting dialogs don't open by themselves, and of the player's taps only one on the play button
    // counts: the next level comes as soon as the map is ready.
    bool IsBusyForChildDialogsChange() const { return isBusy_; }
    void SetBusyForChildDialogsChange(bool busy);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;
    void OnFrame() override;
    void OnDestroy() override;
    void OnShowBegin() override;
    void OnShowEnd() override;
    void OnHideBegin() override;
    void OnBackButton() override;

private:
    // The upper or the lower one. Both make room for dialogs.
    struct Bar {
        bool isShown = false;
        RoutineHandle routine;
    };

    void UpdateForPaidUser(bool paid);
    void UpdateEpisodeBackground();
    void RefreshPlayButton() const;
    void OnPlay();
    Routine ShowArrival();
    Routine AnimateStar();
    void OnRewardedAdClicked();
    static void OnVideoRewarded(int reward);
    static void ShowRewardDialog();
    static void ShowMiddleStarChestGift();
    bool TryCreateRewardParticles();
    bool CanShowDialogs() const;
    void ShowBars();
    void HideBars();
    void Set(Bar& bar, bool shown, const std::string& clip);

    Bar top_;
    Bar bottom_;
    bool isBusy_ = false;
    bool isHurried_ = false;  // the player wants to play, and doesn't wait for the star
    bool isDialogsLocked_ = false;
    bool backgroundLoaded_ = false;
    int showDialogCall_ = 0;
    Tween showBars_;
    Subscriptions whileOn_;
    Subscriptions whileShown_;
};

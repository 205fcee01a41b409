#pragma once

#include <memory>

#include "data/UnlimitedTime.h"
#include "foundation/saved/LocalSaveObject.h"

class LocationData;

// How far the player is in the kitchen. Each occurrence of the event is an iteration: so many levels, one after the
// other, each of which adds to the dish. Lives are cook's hats. All times are the server's.
struct KitchenModel {
    static constexpr int maxTutorialSteps = 3;
    static constexpr int maxLevelsCountInIteration = 5;
    static constexpr int maxLifeCount = 3;
    static constexpr const char* gameplayBackground = "Kitchen/Boards";

    LocalSaveInt tutorialStep{"Kitchen.TutorialStep", 1};  // the next one
    LocalSaveInt currentLevel{"Kitchen.LevelPointer", 1};  // the next one; beyond the last: all are won
    LocalSaveInt lifeCounter{"Kitchen.MoodCounter", maxLifeCount};
    struct CurrentIteration {
        LocalSaveDateTime startDate{"Kitchen.CurrentIterationStartTime", Date::Min()};  // of its occurrence
        LocalSaveBool isFinished{"Kitchen.CurrentIterationIsFinished", false};          // its awards are granted
    } currentIterationValue;
    LocalSaveDateTime startLifeRefresh{"Kitchen.StartMoodRefresh", Date::Min()};  // the last hat was lost
    LocalSaveBool welcomeLogged{"Kitchen.WelcomeLogged", false};
    LocalSaveBool tutorialStartLogged{"Kitchen.TutorialStartLogged", false};
    LocalSaveBool tutorialEndLogged{"Kitchen.TutorialEndLogged", false};
    UnlimitedTime unlimitedLife{"Kitchen.UnlimitedLifeEnd"};

    // What the kitchen shows when the player comes back there.
    enum class ScreenState { Upgrade, Downgrade, Null };
    ScreenState screenStateAfterGamePlay = ScreenState::Null;
    bool forceShowLifeBuyDialog = false;  // the last hat has just been lost
    bool autoShowPrelevel = false;        // the tutorial has led to the first level

    std::shared_ptr<LocationData> locationData;  // the level that is played
    TimeSpan timer;                              // until the occurrence ends

    void PrepareToNewIteration();  // all but the tutorial and unlimited hats
    void ClearProgress();

    // Iterations have levels of their own; after so many they come again.
    static int MaxIterationCount();
    static int LevelInIteration(int number) { return (number - 1) % maxLevelsCountInIteration + 1; }
    int Stage() const { return currentLevel.Value() - 1; }  // levels won
    bool AreAllLevelsWon() const { return Stage() >= maxLevelsCountInIteration; }
    void WinLevel();

    bool CanPlay() const { return lifeCounter.Value() > 0 || unlimitedLife.Runs(); }
    void AddLives(int count);  // up to the maximum
    bool LoseLife();           // true when that was the last one
    // Hats without limit that were bought; they bring the others back, too. Their time begins now.
    void TakeBoughtLives();
    bool TakeLivesBack(double refreshTime);  // true when none was left, and the time has brought back all
    // When all hats are back after the last one was lost, which takes so many minutes. Now when none is missing.
    Date GetEnergyRefreshEndDate(double refreshTime) const;
};

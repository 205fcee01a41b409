#pragma once

#include "engine/scene/Routine.h"
#include "rules/level/LevelHost.h"

// What surrounds a running level answers it here: each question goes to the controller or the dialog that it belongs
// to.
class AppLevelHost : public LevelHost {
public:
    int EpisodeId() const override;
    void OnLevelStart() override;
    void StartLevel() override;
    void AddActionsBeforeMoves(std::vector<std::shared_ptr<ILocActionsContainer>>& actions) override;
    void FlyXmasLights(int wins, std::vector<std::optional<Point>> points, std::function<void(int)> landed,
                       std::function<void()> over) override;
    void SpendXmasLights() override;
    void BringBoosters(const std::vector<ElementType>& boosters, std::function<void(std::vector<Vec2>)> shown) override;
    void OnMakeOwnMove() override;
    bool CloseTip() override;
    void ConfirmQuit(std::function<void()> leave) override;
    bool WarnBeforeQuit(std::function<void()> giveUp) override;
    void BackToMap() override;
    Routine OfferContinue(int count) override;
    bool ShowMovesTutorial(std::function<void()> shown, std::function<void()> skipped) override;
    void GoalsMet(int score) override;
    void AnnounceGoldReserve(const PotChange& change, std::function<void()> closed) override;
    void Complete(const std::shared_ptr<CompleteLevelData>& result) override;
    void LogLevelComplete(const CompleteLevelData& result) override;
    void LevelEnded(const std::shared_ptr<CompleteLevelData>& result) override;
    void ShowWin(const std::shared_ptr<CompleteLevelData>& result) override;
    void LogMovesTutorial(const char* step) override;
    void OfferRetry(const std::shared_ptr<LocationData>& level, std::function<void()> declined) override;
    void ShowAdOnComplete(bool win) override;
    void GoToMap() override;
    void GoToEditor(const std::shared_ptr<LocationData>& level) override;

    // Before a dialog about the level's end: the player sees the last pieces come to rest, and no advertisement lies
    // above it, where the back key would close it unseen. For live events, too, which end their levels themselves.
    static Routine PauseAtRest();

private:
    static Routine OfferRetryAfterPause(std::shared_ptr<LocationData> level, bool isStuck,
                                        std::function<void()> declined);

    std::shared_ptr<CompleteLevelData> result_;  // of the level that has just ended
};

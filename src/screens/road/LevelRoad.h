#pragma once

#include <memory>

#include "engine/scene/SceneObject.h"
#include "screens/level/LocationScreenHost.h"

// From level to level: a title at the start, then the level behind the highest finished one. A win leads to the next
// level, and after the last one to the first; a loss to another try.
class LevelRoad : public LocationScreenHost {
public:
    static void Begin();  // takes over the running levels' affairs, and shows the title
    static LevelRoad& Current();

    void Play(std::shared_ptr<LocationData> level);  // in place of whatever is on the screen
    bool IsOpening() const { return isOpening_; }    // the level isn't on the screen yet

    int EpisodeId() const override;
    void OnLevelStart() override;
    void Complete(const std::shared_ptr<CompleteLevelData>& result) override;
    void LogLevelComplete(const CompleteLevelData& result) override;
    void BackToMap() override;
    void ShowWin(const std::shared_ptr<CompleteLevelData>& result) override;
    void OfferRetry(const std::shared_ptr<LocationData>& level, std::function<void()> declined) override;

private:
    class Walker;
    static std::shared_ptr<LocationData> LevelBehind(int number);  // the first one behind the last
    void ShowTitle();
    Routine PlayAfterTitle(float seconds);
    Routine Open(std::shared_ptr<LocationData> level);
    Routine Cover();
    void Uncover();
    Routine ShowLoss(std::shared_ptr<LocationData> level);
    void ShowResult(std::shared_ptr<LocationData> next);

    Ref<Walker> walker_;
    Ref<SceneObject> cover_;  // between two levels
    std::shared_ptr<CompleteLevelData> result_;
    bool isOpening_ = false;
};

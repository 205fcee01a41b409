#pragma once

#include <memory>

#include "engine/scene/SceneObject.h"

class LocationData;
struct CompleteLevelData;

// From level to level: a title at the start, then the level behind the highest finished one. A win leads to the next
// level, and after the last one to the first; a loss to another try. Outlives the screens that come and go on the way.
class LevelRoad : public Component {
public:
    static void Begin();  // shows the title
    static LevelRoad& Current();
    static int EpisodeOf(const LocationData& level);  // from 1

    void Play(std::shared_ptr<LocationData> level);  // in place of whatever is on the screen
    bool IsOpening() const { return isOpening_; }    // the level isn't on the screen yet

    void SetResult(std::shared_ptr<CompleteLevelData> result) { result_ = std::move(result); }  // of the ended level
    void ShowWin();
    void ShowLoss();

private:
    static std::shared_ptr<LocationData> LevelBehind(int number);  // the first one behind the last
    void ShowTitle();
    Routine PlayAfterTitle(float seconds);
    Routine Open(std::shared_ptr<LocationData> level);
    Routine Cover();
    void Uncover();
    Routine ShowResultAfterPause();
    void ShowResult(std::shared_ptr<LocationData> next);

    Ref<SceneObject> cover_;  // between two levels
    std::shared_ptr<CompleteLevelData> result_;
    bool isOpening_ = false;
};

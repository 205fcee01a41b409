#pragma once

#include <functional>
#include <memory>
#include <string>

#include "events/decoration/DecorationState.h"

class DecorationEventCompleteLevelDialog;
class Location;
class LocationData;
class PreLevelDialog;
struct CompleteLevelData;

namespace Decoration::States {

// A level of the event is played. A won one brings the hammers that were destroyed in it, a lost one costs energy.
class GameplayState : public DecorationState {
public:
    using DecorationState::DecorationState;
    Routine Execute() override;
    void EndExit() override;

    static std::shared_ptr<LocationData> LevelOf(const DecorationEventModel& model);  // the next one; none: all are won

private:
    bool OpenLevel(const std::shared_ptr<LocationData>& level, const UIManager::TemplatePtr& prefab) const;
    Routine ShowBackground();
    void Listen(Location& level);
    static int Hummers();
    void CountWin();

    void OnComplete(const std::shared_ptr<CompleteLevelData>& result);
    Routine ShowWin(std::shared_ptr<CompleteLevelData> result);
    Routine LeaveWonLevel();
    Routine OfferRetry(std::shared_ptr<LocationData> level);
    void Retry();
    Routine PreLose(int preLoseCount);
    void CustomExit(const std::function<void()>& tryToLose) const;
    void OnDialogChanged(const std::string& dialogName) const;
    void EndState();

    std::function<Routine()> request_;  // what the level asks for
    bool isWinCounted_ = false;
    int countedHummers_ = 0;
    Ref<PreLevelDialog> preLevelDialog_;
    Ref<DecorationEventCompleteLevelDialog> winDialog_;
};

}  // namespace Decoration::States

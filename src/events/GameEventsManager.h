#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Event.h"
#include "foundation/types/GameEventType.h"

class IGameEvent;
struct CompleteLevelData;
struct DateInfo;
struct GameEventModel;
struct GameEventProgress;
struct GameEventsConfigData;

// The live events that the server configures. Each starts when its time has come and the player has got far enough, and
// ends with its time; the player's progress in it is kept between two runs of the game. Another game begins anew.
class GameEventsManager : public Referable {
public:
    static const std::vector<GameEventType> AvailableEventTypes;

    Event<GameEventType> GameEventStartedEvent;  // also of one that goes on after a start of the game
    Event<GameEventType> GameEventEndedEvent;
    Event<GameEventType> GameEventUpdatedEvent;  // the player's record of it has changed
    Event<GameEventType> GameEventExpiredEvent;  // the player's time is over, while the event itself runs
    Event<const CompleteLevelData&> LevelEndedEvent;

    void Init();
    void ReadConfig();     // once in a run: what goes on isn't disturbed
    void InitFromCache();  // the last one, when none can be fetched
    void InitConfig(const GameEventsConfigData& config);
    void Update();   // each frame
    void Dispose();  // the game ends

    // They come and go while they are called.
    const std::vector<std::shared_ptr<IGameEvent>>& ActiveEvents() const { return activeEvents_; }
    template <class T>
    T* GetEvent() const {
        for (const auto& event : activeEvents_)
            if (auto* found = dynamic_cast<T*>(event.get())) return found;
        return nullptr;
    }

    // A level was won just before the game broke off. It counts once the events go on.
    void CountUnfinishedWin();
    void EndAllEvents();
    void ScheduleNotifications() const;
    // Shows how far the player is in the events, beside the dialog before a level of the map and the one
    // after it.
    void ShowEventsPanelDialog(const std::string& parentDialog) const;

private:
    void BeginAnew();
    void OnPurchased(const std::string& productId);
    void RestoreEvents();
    void CountWin() const;
    void CheckStatusOfEvents();
    bool CanStart(const GameEventModel& model) const;
    void StartEvent(const std::shared_ptr<GameEventModel>& model, const DateInfo& date);
    void Begin(const std::shared_ptr<IGameEvent>& event);
    void EndEvent(const std::shared_ptr<IGameEvent>& event);
    std::shared_ptr<IGameEvent> FindRunning(int modelId) const;
    void Remove(const IGameEvent& event);

    bool initialized_ = false;
    bool hasConfig_ = false;
    Subscriptions subscriptions_;
    std::vector<std::shared_ptr<GameEventModel>> models_;
    std::vector<std::shared_ptr<IGameEvent>> activeEvents_;
};

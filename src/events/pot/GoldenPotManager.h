#pragma once

#include <memory>

#include "engine/scene/Event.h"
#include "events/pot/GoldenPotGameEvent.h"

struct GoldenPotData;

// Keeps the golden pot: one for each player, from the configured level on. It begins with the configuration, or with
// the last one when none can be fetched.
class GoldenPotManager : public Referable {
public:
    Event<> GameEventStartedEvent;
    Event<> GameEventEndedEvent;

    GoldenPotManager();

    void Init() { isRunning_ = true; }  // the time is known: pots may begin and be emptied, until Dispose
    void Dispose() { isRunning_ = false; }
    void ReadConfig();
    void InitConfig(const GoldenPotGameEventModel& model);
    void InitFromCache();
    void Update();  // each frame

    GoldenPotGameEvent* GameEvent() const { return gameEvent_.get(); }  // none before it has started
    const GoldenPotGameEventModel& Model() const;

private:
    void CreateGameEvent();
    void OnPurchased();
    void BeginAnew();

    std::unique_ptr<GoldenPotGameEvent> gameEvent_;
    bool isRunning_ = false;
    bool active_ = false;  // there is a configuration
};

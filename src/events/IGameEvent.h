#pragma once

#include <memory>
#include <utility>

#include "engine/scene/Event.h"
#include "events/GameEventModel.h"
#include "events/GameEventProgress.h"

// An event that runs. GameEventsManager makes it, hands it the player's record, calls it in each frame, and ends it.
class IGameEvent : public Referable {
public:
    Event<> ProgressOfGameEventHasUpdatedEvent;  // the record is to be saved
    Event<> DisposedEvent;
    Event<> EndedEvent;

    const std::shared_ptr<const GameEventModel> model;
    const std::shared_ptr<GameEventProgress> progress;

    virtual void Init() = 0;  // once, when the manager lists it
    virtual void Update() {}
    virtual void CountWin() {}                      // of a level
    virtual bool HasGift() const { return false; }  // that was won and not given yet: the event waits for that
    virtual void EndEvent() = 0;                    // the player's progress is over
    virtual void Dispose() = 0;                     // the event goes; its record stays
    virtual void ClearDialogs() = 0;                // those that wait for the map

protected:
    void Save() { ProgressOfGameEventHasUpdatedEvent(); }

    IGameEvent(std::shared_ptr<const GameEventModel> model, std::shared_ptr<GameEventProgress> progress)
        : model(std::move(model)), progress(std::move(progress)) {}
};

// By what kind of model and record it has.
template <class ModelOfEvent, class ProgressOfEvent>
class GameEventOf : public IGameEvent {
public:
    using ModelType = ModelOfEvent;
    using ProgressType = ProgressOfEvent;

    GameEventOf(std::shared_ptr<const ModelType> model, std::shared_ptr<ProgressType> progress)
        : IGameEvent(std::move(model), std::move(progress)) {}

    const ModelType& Model() const { return static_cast<const ModelType&>(*model); }
    ProgressType& Progress() const { return static_cast<ProgressType&>(*progress); }
};

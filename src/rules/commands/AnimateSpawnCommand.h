#pragma once

#include "board/turn/IAsyncCommand.h"
#include "board/turn/LocContext.h"
#include "effects/explosions/IInfectable.h"
#include "engine/scene/Event.h"
#include "rules/commands/SpawnData.h"

class Element;

// Puts a new bomb onto the board at the end of its creation animation.
class AnimateSpawnCommand : public LocContext, public IAsyncCommand, public IInfectable {
public:
    Event<AnimateSpawnCommand&, Element&> OnComplete;  // the bomb is there

    AnimateSpawnCommand(SpawnData data, bool lockAfterSpawn)
        : spawnData_(std::move(data)), lockAfterSpawn_(lockAfterSpawn) {}

    bool IsCompleted() const override { return isCompleted_; }
    Routine Execute() override;

    // The bomb will explode infected.
    bool Infected() const override { return infected_; }
    void Infect() override { infected_ = true; }
    void Heal() override { infected_ = false; }

private:
    void OnAnimationComplete();
    void PlaceElement();

    SpawnData spawnData_;
    bool lockAfterSpawn_;
    Ref<Element> spawnedElement_;
    bool infected_ = false;
    bool isCompleted_ = false;
    bool animated_ = false;
};

#pragma once

#include <functional>
#include <memory>

#include "board/pieces/ElementContextBehaviour.h"
#include "board/turn/StepQueuePriority.h"

class ExplosionCommand;

// The explosion of a piece: one command for all its lives, set off at most once in each.
class Exploader : public ElementContextBehaviour {
public:
    virtual void Initialize(std::shared_ptr<ExplosionCommand> command) { SetCommand(std::move(command)); }
    virtual std::shared_ptr<ExplosionCommand> Command() { return command_; }
    virtual void SetCommand(std::shared_ptr<ExplosionCommand> command) { command_ = std::move(command); }

    virtual bool IsDeactivated() const { return isDeactivated_; }
    void Deactivate();  // for whoever runs the command: hits don't set it off any more

    // Starts the explosion inside the call, beside the queue; false when it has been set off before.
    bool SendToExecute(StepQueuePriority priority);

    void OnAdd() override;
    void OnTake() override;

protected:
    std::shared_ptr<ExplosionCommand> command_;

private:
    bool isDeactivated_ = false;
};

// What a colour bomb does depends on what it was swapped with.
class ColorBombExploader : public Exploader {
public:
    void Initialize(std::shared_ptr<ExplosionCommand> command) override { defaultCommand_ = std::move(command); }
    void SetElements(Element& element1, Element& element2);
    std::shared_ptr<ExplosionCommand> Command() override { return command_ ? command_ : defaultCommand_; }

    void OnTake() override;

protected:
    void OnDisable() override { command_ = nullptr; }

private:
    std::shared_ptr<ExplosionCommand> defaultCommand_;  // of the bomb alone
};

// Fires a new shot whenever it is asked.
class StaticExploader : public Exploader {
public:
    std::function<std::shared_ptr<ExplosionCommand>()> explosionGenerator;

    std::shared_ptr<ExplosionCommand> Command() override { return explosionGenerator(); }
    bool IsDeactivated() const override { return false; }
};

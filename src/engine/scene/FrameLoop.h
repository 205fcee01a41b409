#pragma once

#include <functional>

// The order of one frame. Each phase belongs to one module.
enum class FramePhase {
    Input,
    Network,     // requests go on; their answers come with the others
    Background,  // what has been done beside the game
    Answers,     // what comes from outside: requests, loads, services
    Starts,
    Triggers,  // not at time scale 0
    Hooks,
    Routines,
    Tweens,  // and delayed calls
    Animators,
    Clips,
    Skeletons,
    Particles,
    LateHooks,
    Destruction,
    Layout,
    Drawing,
    EndOfFrame,
    LastDestruction,
    Count,
};

class FrameLoop {
public:
    // Runs one frame that took so long.
    static void Step(double realSeconds);

    // Modules register once, from their own source file: `static const bool kStep = FrameLoop::Use(...)`. `reset`
    // forgets all that the module holds; it runs in the reverse order of the phases.
    static bool Use(FramePhase phase, void (*step)(), void (*reset)() = nullptr);
    static bool OnReset(void (*reset)());

    // Destroys every object and forgets every routine, tween, answer and setting of the scene layer.
    static void ResetAll();

    // The drawing is left out while this is off.
    static void SetDrawing(bool on);
    static bool Drawing();
};

// Answers of services, requests and loads, which never come inside the call that asked.
class Answers {
public:
    static void Post(std::function<void()> answer);  // in the next frame
    static void PostAfter(float realSeconds, std::function<void()> answer);
};

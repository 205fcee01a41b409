/*
 * Sets up an empty scene for a test and steps it by hand, so time passes only when the test asks.
 * Witness components append their hook names to a Diary owned outside them, and a test then
 * compares its order.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scene.h"

using Diary = std::vector<std::string>;

// A clean scene for one test.
struct World {
    World() { FrameLoop::ResetAll(); }
    // The body runs before the diary is destroyed, so hooks called by this reset can still write
    // to it.
    ~World() { FrameLoop::ResetAll(); }
    static void Frames(int count, double seconds = 1.0 / 60) {
        for (int i = 0; i < count; ++i) FrameLoop::Step(seconds);
    }

    Diary diary;  // still there when the scene ends
};

// Writes down which of its hooks ran.
class Witness : public Component {
public:
    explicit Witness(Diary& diary, std::string name = "") : diary(diary), name(std::move(name)) {}

    void OnWake() override { diary.push_back(name + "wake"); }
    void OnEnable() override { diary.push_back(name + "enable"); }
    void OnDisable() override { diary.push_back(name + "disable"); }
    void OnStart() override { diary.push_back(name + "start"); }
    void OnFrame() override { diary.push_back(name + "frame"); }
    void OnLateFrame() override { diary.push_back(name + "late"); }
    void OnDestroy() override { diary.push_back(name + "destroy"); }

    Diary& diary;
    std::string name;
};

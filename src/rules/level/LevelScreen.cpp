/*
 * Holds the one current screen, making a plain one on demand, so Current always has something to
 * return, even after a reset or a null SetCurrent.
 */
#include "rules/level/LevelScreen.h"

#include <utility>

#include "engine/scene/FrameLoop.h"

namespace {

std::shared_ptr<LevelScreen> levelScreen;
const bool kLevelScreenReset = FrameLoop::OnReset([] { levelScreen = nullptr; });

}  // namespace

LevelScreen& LevelScreen::Current() {
    if (!levelScreen) levelScreen = std::make_shared<LevelScreen>();
    return *levelScreen;
}

void LevelScreen::SetCurrent(std::shared_ptr<LevelScreen> screen) { levelScreen = std::move(screen); }

#include "board/turn/LevelMemory.h"

#include "app/App.h"
#include "engine/scene/FrameLoop.h"
#include "rules/level/Location.h"

namespace {

LevelMemory withoutLevel;  // for what still answers when its level has gone
const bool kLevelMemoryReset = FrameLoop::OnReset([] { withoutLevel = {}; });

}  // namespace

LevelMemory& LevelMemory::Running() { return App::Location() ? App::Location()->memory : withoutLevel; }

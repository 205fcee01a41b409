/*
 * Registers, as the program starts, a reset handler of the frame loop that lets go of the current
 * store.
 */
#include "board/config/LevelStore.h"

#include "engine/scene/FrameLoop.h"

namespace {

const bool kLevelStoreReset = FrameLoop::OnReset([] { LevelStore::SetCurrent(nullptr); });

}  // namespace

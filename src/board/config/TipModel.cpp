/*
 * Registers a hook with the frame loop that clears the shared tutorial finder on reset.
 */
#include "board/config/TipModel.h"

#include "engine/scene/FrameLoop.h"

namespace {

const bool kTipFinderReset = FrameLoop::OnReset([] { TipModel::findTip = nullptr; });

}  // namespace

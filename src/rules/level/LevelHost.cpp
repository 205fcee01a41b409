#include "rules/level/LevelHost.h"

#include "engine/base/Log.h"
#include "engine/scene/Frame.h"
#include "rules/level/CompleteLevelData.h"

namespace {

std::shared_ptr<LevelHost> levelHost;
const bool kLevelHostReset = Frame::OnReset([] { levelHost = nullptr; });

}  // namespace

LevelHost& LevelHost::Current() {
    if (!levelHost) levelHost = std::make_shared<LevelHost>();
    return *levelHost;
}

void LevelHost::SetCurrent(std::shared_ptr<LevelHost> host) { levelHost = std::move(host); }

void LevelHost::Complete(const std::shared_ptr<CompleteLevelData>& result) {
    Log::Info("Level {} with {} points", result->win ? "won" : "lost", result->score);
}

/*
 * Carries the player's lights from one new level to the next. A configuration comes from the cache
 * in Init or fresh in ReadConfig, and both end in InitWithConfig, which fills the data and starts
 * the coroutine that polls the clock. Around a level the order matters: AddActionsBeforeMoves has
 * to read the wins before LevelStarted moves them to willFailWins, and LevelCompleted puts them
 * back with one more.
 */
#include "events/lights/XmasLightsController.h"

#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/ClearProgressController.h"
#include "backend/VellCloudMain.h"
#include "board/config/LocationData.h"
#include "data/LocalSaveData.h"
#include "data/config/CashedParseEventConfig.h"
#include "data/config/ConfigReading.h"
#include "data/config/ParseConfigData.h"
#include "effects/lights/XmasLightsExplosionsCommand.h"
#include "foundation/pools/CoroutinerSingleton.h"
#include "rules/level/ILocActionsContainer.h"

APP_PART(XmasLightsController);

namespace {

using Cache = CashedParseEventConfig<XmasLightsConfigData>;

constexpr float kUpdateSeconds = 0.1f;
constexpr const char* kConfigName = "EventXmasLightsConfig";

class XmasLightsLocationController : public ILocActionsContainer {
public:
    explicit XmasLightsLocationController(int wins) : wins_(wins) {}
    std::shared_ptr<ChainCommand> GetActionsChain() override {
        return std::make_shared<XmasLightsExplosionsCommand>(wins_);
    }

private:
    int wins_;
};

}  // namespace

XmasLightsController::XmasLightsController() {
    // The wins set aside for a running level have to go with the saved ones, or LevelCompleted
    // would add one to a count of the round before.
    data->OnEventRestart.Add(this, [this] { ClearCachedValues(); });
    Controllers().clearProgress->OnClearedProgressData.Add(this, [this] { data->BeginAnew(); });
    VellCloudHelper::Cloud().EventOtherPlayerApply.Add(this, [this] { data->BeginAnew(); });
}

void XmasLightsController::Init() {
    if (auto config = Cache::LoadLocalCachedData()) InitWithConfig(*config);
}

void XmasLightsController::ReadConfig() {
    const Json* entry = ParseConfigData::Entry(kConfigName);
    auto config = entry ? ConfigReading::One(kConfigName, *entry, &XmasLightsConfigData::Read) : std::nullopt;
    // An empty cache differs from a config that was read, so the first one gets through. An equal
    // one returns here and leaves the running coroutine alone.
    if (!config || config == Cache::LoadLocalCachedData()) return;
    Cache::SaveLocally(*config);
    InitWithConfig(*config);
}

void XmasLightsController::InitWithConfig(const XmasLightsConfigData& config) {
    data->Init(config);
    CoroutinerSingleton& routines = CoroutinerSingleton::Instance();
    // The old loop has to end before the next begins, or two of them would poll the same data.
    routines.CancelCoroutine(std::exchange(updates_, {}));
    updates_ = routines.AddCoroutine(KeepUpToDate(data));
}

// Takes the pointer by value: the coroutine keeps its own copy, so the data outlives each wait.
Routine XmasLightsController::KeepUpToDate(std::shared_ptr<XmasLightsData> data) {
    for (;;) {
        data->UpdateEvent();
        co_yield RealSeconds{kUpdateSeconds};
    }
}

bool XmasLightsController::IsNew(const LocationData& level) {
    // With 40 as the highest level done, 41 is new and a replay of 40 is not.
    return level.IsOfMap() && level.Number() > App::SaveData().maxDoneLevel.Value();
}

// Those of the last level are lit again until the next one has taken them.
bool XmasLightsController::IsAtStake(const LocationData& level) const {
    return data->IsActive() && willFailWins > 0 && data->WinsValue() == 0 && IsNew(level);
}

void XmasLightsController::AddActionsBeforeMoves(const LocationData& level,
                                                 std::vector<std::shared_ptr<ILocActionsContainer>>& actions) const {
    if (data->IsActive() && data->WinsValue() > 0 && IsNew(level))
        actions.push_back(std::make_shared<XmasLightsLocationController>(data->WinsValue()));
}

// Whoever leaves the level in whatever way has lost them.
void XmasLightsController::LevelStarted() {
    // Has to be read before the next line sets the saved count to 0.
    willFailWins = data->WinsValue();
    data->SetWins(0);
}

void XmasLightsController::LevelCompleted(bool win) {
    if (!data->IsActive()) return;
    if (!win) {
        ClearCachedValues();
        data->SetWins(0);
        return;
    }
    // With 2 wins before, the third light is new and gets its animation. With 3 before, the 4
    // passed below is clamped to 3 and nothing is animated.
    animatePlusWin = willFailWins < XmasLightsData::MAX_WINS_COUNT;
    data->SetWins(willFailWins + 1);
}

void XmasLightsController::ClearCachedValues() {
    willFailWins = 0;
    animatePlusWin = false;
}

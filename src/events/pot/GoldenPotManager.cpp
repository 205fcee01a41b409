#include "events/pot/GoldenPotManager.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/ClearProgressController.h"
#include "backend/VellCloudMain.h"
#include "backend/store/StoredData.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "data/config/ParseConfigData.h"
#include "shop/catalogue/StoreData.h"
#include "shop/store/StoreController.h"

APP_PART(GoldenPotManager);

namespace {

const StoredData<GoldenPotData, StoredBy::Receipt> kStored(GameDataType::GoldenPotData);

}  // namespace

// A pot that was paid in an earlier run is granted as soon as the shop is there, which may be before the configuration.
GoldenPotManager::GoldenPotManager() {
    App::Models().store->AddPotDiamondsGetter([] { return kStored->progress.currentValue; });
    App::Controllers().store->PurchaseSucceedEvent.Add(this, [this](const std::string& product) {
        if (product == GoldenPotGameEvent::kProductId) OnPurchased();
    });
    auto leave = [] {
        kStored->progress.isLeft = true;
        kStored.Save();
    };
    App::Controllers().clearProgress->OnClearedProgressData.Add(this, leave);
    VellCloudHelper::Cloud().EventOtherPlayerApply.Add(this, leave);
}

const GoldenPotGameEventModel& GoldenPotManager::Model() const { return kStored->model; }

void GoldenPotManager::ReadConfig() {
    InitConfig(GoldenPotGameEventModel::OfConfig(ParseConfigData::Entry("EventGoldenPotConfig")));
}

// A pot that has begun keeps its rules until the next start of the game. While it is off, what is in it waits.
void GoldenPotManager::InitConfig(const GoldenPotGameEventModel& model) {
    kStored->model = model;
    if (!model.IsOn()) kStored->progress.dateLastFull.reset();  // later it has its whole time again
    kStored.Save();
    InitFromCache();
}

void GoldenPotManager::InitFromCache() {
    active_ = true;
    const GoldenPotGameEventProgress& progress = kStored->progress;
    if (!gameEvent_ && Model().IsOn() && progress.hasStarted && !progress.hasEnded) CreateGameEvent();
}

// While it may be paid, it stays as it is: full beyond its time, and also when another game is played by now.
void GoldenPotManager::Update() {
    if (!isRunning_ || App::Controllers().store->MayBePaid(GoldenPotGameEvent::kProductId)) return;
    if (kStored->progress.isLeft) BeginAnew();
    if (gameEvent_) return gameEvent_->Update();
    const GoldenPotGameEventModel& model = Model();
    if (!active_ || !model.IsOn()) return;
    if (App::SaveData().maxDoneLevel.Value() < static_cast<int>(model.eventLevelBegin)) return;
    kStored->progress = {};
    kStored->progress.hasStarted = true;
    CreateGameEvent();
    GameEventStartedEvent();
}

void GoldenPotManager::CreateGameEvent() {
    gameEvent_ = std::make_unique<GoldenPotGameEvent>(Model(), kStored->progress);
    gameEvent_->ProgressOfGameEventHasUpdatedEvent.Add(this, [](const auto&) { kStored.Save(); });
    kStored.Save();
}

void GoldenPotManager::OnPurchased() {
    if (gameEvent_) return gameEvent_->Reset();
    kStored->progress.Empty();
    kStored.Save();
}

void GoldenPotManager::BeginAnew() {
    bool wasThere = gameEvent_ != nullptr;
    gameEvent_ = nullptr;
    kStored->progress = {};
    kStored.Save();
    if (wasThere) GameEventEndedEvent();
}

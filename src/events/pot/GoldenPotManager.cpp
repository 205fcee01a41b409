#include "events/pot/GoldenPotManager.h"

#include <utility>

#include "app/App.h"
#include "app/AppControllers.h"
#include "app/AppPart.h"
#include "app/ClearProgressController.h"
#include "backend/CloudManager.h"
#include "backend/VellCloudMain.h"
#include "backend/store/StoredData.h"
#include "data/AppData.h"
#include "data/LocalSaveData.h"
#include "foundation/pools/DelayedCalls.h"
#include "shop/catalogue/StoreData.h"
#include "shop/store/StoreController.h"

APP_PART(GoldenPotManager);

namespace {

constexpr float kShopReportSeconds = 5;

const StoredData<GoldenPotData> kStored(GameDataType::GoldenPotData);

std::string PlayerId() { return VellCloudHelper::Cloud().playerId; }

}  // namespace

// A pot that was paid in an earlier run is granted as soon as the shop is there, which may be before the configuration.
GoldenPotManager::GoldenPotManager() {
    App::Models().store->AddPotDiamondsGetter([] { return kStored->progress.currentValue; });
    StoreController& store = *App::Controllers().store;
    store.PurchaseSucceedEvent.Add(this, [this](const std::string& product) {
        if (product == GoldenPotGameEvent::kProductId) OnPurchased();
    });
    store.PurchaseFailedEvent.Add(this, [this](PurchaseFailureReason) { OnNotPurchased(); });
    store.InitializeSuccess.Add(this, [this] { OnShopStarted(); });
}

const GoldenPotGameEventModel& GoldenPotManager::Model() const { return kStored->model; }

void GoldenPotManager::Init() {
    player_ += VellCloudHelper::Cloud().Manager().OnNewPlayerId.Add(
        this, [this](const std::string& id) { CheckPlayerStatus(id); });
    player_ +=
        App::Controllers().clearProgress->OnClearedProgressData.Add(this, [this] { UpdateProgressAfterUserChanged(); });
}

void GoldenPotManager::Dispose() { player_.End(); }

// A pot that has begun keeps its rules until the next start of the game. While it is off, what is in it waits.
void GoldenPotManager::InitConfig(const GoldenPotGameEventModel& model) {
    kStored->model = model;
    InitFromCache();
}

void GoldenPotManager::InitFromCache() {
    active_ = true;
    const GoldenPotGameEventProgress& progress = kStored->progress;
    if (!gameEvent_ && Model().IsOn() && progress.hasStarted && !progress.hasEnded) CreateGameEvent();
}

void GoldenPotManager::Update() {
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
    gameEvent_->ProgressOfGameEventHasUpdatedEvent.Add(this, [this](const auto&) { Save(); });
    Save();
}

// Without a backend nobody has an id, which is no other player.
void GoldenPotManager::Save() const {
    if (std::string id = PlayerId(); !id.empty()) kStored->progress.playerId = id;
    kStored.Save();
}

void GoldenPotManager::OnPurchased() {
    if (gameEvent_) return gameEvent_->Reset();
    kStored->progress.Empty();
    kStored.Save();
}

void GoldenPotManager::OnNotPurchased() {
    if (gameEvent_) return gameEvent_->SetIsBeingBought(false);
    if (std::exchange(kStored->progress.isBeingBought, false)) kStored.Save();
}

// It has told by now of what was paid when the game was ended in the middle of a purchase.
void GoldenPotManager::OnShopStarted() {
    DelayedCalls::AddDelayedAction(
        [self = Ref<GoldenPotManager>(this)] {
            if (self && !App::Controllers().store->Busy()) self->OnNotPurchased();
        },
        kShopReportSeconds);
}

void GoldenPotManager::CheckPlayerStatus(const std::string& playerId) {
    const std::string& owner = kStored->progress.playerId;
    if (!owner.empty() && !playerId.empty() && owner != playerId) UpdateProgressAfterUserChanged();
}

// The new player begins with a new pot.
void GoldenPotManager::UpdateProgressAfterUserChanged() {
    bool wasThere = gameEvent_ != nullptr;
    gameEvent_ = nullptr;
    kStored->progress = {};
    Save();
    if (wasThere) GameEventEndedEvent();
}

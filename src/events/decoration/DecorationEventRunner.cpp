/*
 * Takes an edition of the decoration event from its configuration entry to a running machine.
 * TakeEntry stores the entry; MakeMachine reads the settings from it and, until the design of that
 * event is loaded, returns none and sends GetBundles for it. The design is loaded from its bundle,
 * after a download if need be, and GetData reruns the machine once model_ is there. The shortcuts
 * at the end change the progress directly and do nothing while no machine runs.
 */
#include "events/decoration/DecorationEventRunner.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "app/App.h"
#include "backend/ServerTime.h"
#include "data/LocalSaveData.h"
#include "data/bundles/AssetsLoader.h"
#include "data/bundles/BundlesDataScriptableObject.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "events/decoration/DecorationEventModel.h"
#include "events/decoration/DecorationEventStateMachine.h"
#include "foundation/utils/LetterCase.h"
#include "notifications/NotificationCenter.h"
#include "screens/episodes/EpisodesManager.h"
#include "views/UIManager.h"
#include "views/dialogs/DownloadDialogs.h"

namespace {

const StoredData<Json> kCachedDecoration(GameDataType::Decoration);
const StoredData<Json> kCachedDecorationChristmas(GameDataType::DecorationChristmas);

int64_t IdOf(const Json& entry) {
    const Json* id = FindJson(entry, "id");
    return id && id->is_number() ? id->get<int64_t>() : 0;
}

}  // namespace

// The parameter is moved into the base, so the members read this->configName, which is set by
// then.
DecorationEventRunner::DecorationEventRunner(std::string configName)
    : EventRunner(std::move(configName)),
      decorationEventSettings(this->configName, IdOf(*CachedData())),
      resetProgress_(this->configName + ".ResetProgress", false) {}

const StoredData<Json>& DecorationEventRunner::CachedData() const {
    // Each edition has a cache of its own, or one entry would overwrite the other's.
    // DecorationEventChristmasConfig gets the Christmas one, DecorationEventConfig the other.
    bool isChristmas = ToLowerCase(configName).find("christmas") != std::string::npos;
    return isChristmas ? kCachedDecorationChristmas : kCachedDecoration;
}

void DecorationEventRunner::OnStart() {
    EventRunner::OnStart();
    // GetBundles gives up while the bundle list isn't there, so its arrival starts another
    // attempt, unless a machine runs already.
    BundlesDataScriptableObject::Instance().InitEvent.Add(this, [this] {
        if (!IsRunning()) RerunStateMachine();
    });
}

bool DecorationEventRunner::TakeEntry(const Json& entry) {
    if (!DecorationEventSettings::CanRead(entry)) throw Error("an entry of the decoration event was expected");
    const auto& cached = CachedData();
    if (*cached == entry) return false;
    *cached = entry;
    cached.Save();
    return true;
}

std::shared_ptr<StateMachine> DecorationEventRunner::MakeMachine() {
    if (!decorationEventSettings.SetConfigValues(*CachedData())) return nullptr;
    // A new entry may name another event, and then the loaded design isn't the right one.
    if (!model_ || loaded_ != decorationEventSettings.EventName()) {
        GetBundles();
        return nullptr;
    }
    model_->RefreshModel(DecorationEventSettings::maxEnergyCount);
    // A reset asked for while nothing ran is made up for here; it needs the saved values that
    // RefreshModel has just opened.
    if (resetProgress_.Value()) {
        BeginProgress();
        resetProgress_.SetValue(false);
    }
    return std::make_shared<DecorationEventStateMachine>(decorationEventSettings, model_);
}

// Whatever fails here is tried again when the screen changes.
void DecorationEventRunner::GetBundles() {
    auto* bundles = BundlesDataScriptableObject::Instance().GetBundlesDataByType(BundleType::DecorationEvent);
    // isLoading_ covers the download and the reading after it, so a second call meanwhile starts
    // nothing.
    if (!bundles || isLoading_) return;
    auto bundle = std::ranges::find(*bundles, decorationEventSettings.EventName(), &BundleDataModel::name);
    if (bundle == bundles->end()) return;
    if (bundle->alreadyDownloaded)
        GetData();
    else if (decorationEventSettings.IsOpen() && bundle->downloadTrigger.IsDue(App::SaveData().maxDoneLevel.Value()))
        Download(*bundle);
}

// After an update the player waits for it on the home screen.
void DecorationEventRunner::Download(BundleDataModel& bundle) {
    auto& data = BundlesDataScriptableObject::Instance();
    isLoading_ = true;
    data.blockMainMenuTransition = App::SaveData().IsUpdatedVersion();
    data.DownloadAssetAsync(
        bundle.name,
        [this, &bundle] {
            // The mark sends later calls straight to GetData. The entry is held by reference until
            // the download ends, so the list has to keep it in place.
            bundle.alreadyDownloaded = true;
            OnDownloaded(true);
        },
        [this] { OnDownloaded(false); });
}

void DecorationEventRunner::OnDownloaded(bool isThere) {
    isLoading_ = false;
    // Lifted before the return, as a success has to free the home screen too; the old value says
    // whether it was held back.
    bool wasAwaited = std::exchange(BundlesDataScriptableObject::Instance().blockMainMenuTransition, false);
    if (isThere) return GetData();
    Log::Info("Failed to download event");
    if (wasAwaited && !App::EpisodesManager()->bundles->IsDownloadStarted())
        UIManager::CloseDialog<InfoOfDownloadingDialog>();
}

void DecorationEventRunner::GetData() {
    isLoading_ = true;
    const std::string& name = decorationEventSettings.EventName();
    AssetsLoader::Instance().GetAssetAsync<TextFile>(
        name, "DecorationEventModel",
        [this, name](const std::shared_ptr<TextFile>& file) {
            // Cleared before the rerun, which may need GetBundles again: `name` is a copy, so if
            // the settings have moved on to another event meanwhile, MakeMachine sees the
            // difference and fetches that one.
            isLoading_ = false;
            auto model = DecorationEventModel::Read(file->text);
            if (!model) return;
            model_ = std::move(model);
            loaded_ = name;
            RerunStateMachine();
        },
        [this] {
            isLoading_ = false;
            Log::Info("Failed load DecorationEventModel");
        });
}

void DecorationEventRunner::BeginProgress() {
    model_->ClearProgress();
    decorationEventSettings.BeginProgress();
}

void DecorationEventRunner::ClearProgress() {
    decorationEventSettings.BeginAnew();
    // Without a run the model may be missing or have no saved values yet, so the reset is noted
    // for MakeMachine.
    if (IsRunning())
        model_->ClearProgress();
    else
        resetProgress_.SetValue(true);
}

void DecorationEventRunner::OnPause(bool paused) {
    if (!paused || !IsRunning()) return;
    const DecorationEventSettings& settings = decorationEventSettings;
    if (!settings.IsForPlayer()) return;
    bool isChristmas = settings.IsChristmas();
    Date now = ServerTime::Now();
    std::vector<LocalNotificationData> reminders;
    if (settings.StartDate() > now)
        reminders.push_back({isChristmas ? 53 : 51, settings.StartDate() - now,
                             isChristmas ? "Xmas_decor_event_notif_msg1" : "CP_decor_event_notif_msg1"});
    Date energyIsBack = model_->GetEnergyRefreshEndDate(settings.RefreshMinutes());
    // With 2 of 5 and 30 minutes for each, energy is full in 90 minutes; an event that ends in 60
    // brings no such reminder.
    if (IsEventActive() && now < energyIsBack && energyIsBack < settings.EndDate())
        reminders.push_back({isChristmas ? 54 : 52, energyIsBack - now,
                             isChristmas ? "Xmas_decor_event_notif_msg2" : "CP_decor_event_notif_msg2"});
    NotificationCenter::Instance().ScheduleCustomNotifications(reminders);
}

void DecorationEventRunner::OnClearUnlimitedEnergyEvent() { OnUpdateUnlimitedEnergyEvent(-1); }

// It changes the progress of this edition.
DecorationEventModel* DecorationEventRunner::ModelForShortCut() {
    if (!IsRunning()) return nullptr;
    // Comes before the change, since it clears what is saved and would wipe that.
    if (!decorationEventSettings.HasProgress()) BeginProgress();
    return model_.get();
}

void DecorationEventRunner::OnUpdateUnlimitedEnergyEvent(int unlimitedEnergy) {
    if (auto* model = ModelForShortCut()) model->AddUnlimitedEnergy(unlimitedEnergy);
}

void DecorationEventRunner::OnUpdateEnergyEvent(int energy) {
    auto* model = ModelForShortCut();
    if (!model) return;
    // As in TakeEnergy, the clock starts when energy stops being full, and has to be set before
    // the counter drops.
    if (energy < 0 && !model->EnergyOnRefilling()) model->SetRefreshDate(ServerTime::Now());
    model->AddEnergy(energy);
}

void DecorationEventRunner::OnAddHummersEvent(int hummers) {
    if (auto* model = ModelForShortCut()) model->AddTempHummers(hummers);
}

void DecorationEventRunner::OnOpenLevelsEvent(int levelsCount) {
    if (auto* model = ModelForShortCut()) model->OpenLevels(levelsCount);
}

void DecorationEventRunner::OnNextChestDecorationEvent() {
    auto* model = ModelForShortCut();
    if (!model) return;
    auto [current, needed] = model->GetCurrentHummersCount();
    // At 15 of 20 this adds 5, whatever waits already.
    if (current < needed) model->AddTempHummers(needed - current);
}

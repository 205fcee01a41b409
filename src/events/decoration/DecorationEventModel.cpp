/*
 * Keeps the player's account in the decoration event. Read brings the design alone, and
 * RefreshModel has to open the saved values before progress can be read or changed. Won hammers
 * wait first; AddHummers then moves them both into the bank, which objects use up, and into a
 * running total from which the chests are worked out. Energy is a counter with the date since
 * which it refills, and RecalculateEnergy brings it up to date.
 */
#include "events/decoration/DecorationEventModel.h"

#include <fmt/format.h>
#include <algorithm>

#include "backend/ServerTime.h"
#include "backend/VellCloudMain.h"
#include "backend/parse/ParseDB.h"
#include "data/BoughtMinutes.h"
#include "engine/base/Log.h"

namespace {

constexpr int kBought = 2;  // among the backend's states of an object

}  // namespace

DecorationEventModel::Saved::Saved(const std::string& prefix, int maxEnergy, const std::vector<LocationObject>& objects)
    : hummersToAdd(prefix + ".HummersToAdd", 0),
      hummersBank(prefix + ".HummersPointer", 0),
      hummersCollected(prefix + ".HummersCollected", 0),
      levelPointer(prefix + ".LevelPointer", 1),
      energyCounter(prefix + ".EnergyCounter", maxEnergy),
      startEnergyRefresh(prefix + ".StartEnergyRefresh", Date::Min()),
      firstLocationEnter(prefix + ".FirstLocationEnter", false),
      unlimitedEnergy(prefix + ".UnlimitedEnergyEnd") {
    // The key is the object's name under a fixed prefix, not under `prefix`; a renamed object
    // starts again at stage 0.
    for (const LocationObject& object : objects)
        objectStages.push_back(std::make_unique<LocalSaveInt>("DecorationEvent." + object.objectName, 0));
}

std::shared_ptr<DecorationEventModel> DecorationEventModel::Read(const std::string& json) {
    auto model = std::make_shared<DecorationEventModel>();
    // Stays as it is when the JSON is readable but has no chests. Such a design must not get
    // through, as GetCurrentHummersCount takes the first chest.
    std::string problem = "it has no chests";
    if (ReadJson(json, *model, &problem) && !model->chests_.empty()) return model;
    Log::Error("[DecorationEventModel] The design can't be read: {}", problem);
    return nullptr;
}

void DecorationEventModel::RefreshModel(int maxEnergy) {
    maxEnergy_ = maxEnergy;
    saved_ = std::make_unique<Saved>(savePrefix_, maxEnergy, objectsSettings_);
    isAside_ = false;
}

void DecorationEventModel::ClearProgress() {
    isAside_ = false;
    saved_->hummersToAdd.SetValue(0);
    saved_->levelPointer.SetValue(1);
    saved_->hummersBank.SetValue(0);
    saved_->hummersCollected.SetValue(0);
    saved_->firstLocationEnter.SetValue(false);
    // The refresh date is left as it is: with full energy it isn't used here, and TakeEnergy sets
    // it at the next loss.
    saved_->energyCounter.SetValue(maxEnergy_);
    for (const auto& stage : saved_->objectStages) stage->SetValue(0);
}

void DecorationEventModel::AddEnergy(int addEnergy) {
    int sum = EnergyCounter() + addEnergy;
    if (sum >= 0 && sum <= maxEnergy_) saved_->energyCounter.SetValue(sum);
}

void DecorationEventModel::TakeEnergy() {
    if (UnlimitedEnergy().Runs()) return;
    // The clock starts when energy stops being full; a later loss that set it anew would throw
    // away the minutes already waited. After AddEnergy this check would come too late.
    if (!EnergyOnRefilling()) SetRefreshDate(ServerTime::Now());
    AddEnergy(-1);
}

void DecorationEventModel::RecalculateEnergy(int refreshTime) {
    if (int minutes = BoughtMinutes::Take(ItemType::EnergyUnlimited); minutes > 0) AddUnlimitedEnergy(minutes);
    if (!EnergyOnRefilling()) return;
    Date now = ServerTime::Now();
    if (StartEnergyRefreshDate() > now) SetRefreshDate(now);  // the clock ran ahead
    double elapsed = (now - StartEnergyRefreshDate()).TotalMinutes();
    // Full is settled first, for AddEnergy refuses a sum above the maximum, and a long absence
    // would then bring nothing.
    if (elapsed >= static_cast<double>(refreshTime) * (maxEnergy_ - EnergyCounter())) {
        saved_->energyCounter.SetValue(maxEnergy_);
        return;
    }
    // With 2 of 5 left, 30 minutes for each and 70 gone by, 2 come back and the date moves on by
    // 60, so that 10 minutes count for the next one.
    int refilled = static_cast<int>(elapsed) / refreshTime;
    if (refilled == 0) return;
    AddEnergy(refilled);
    SetRefreshDate(StartEnergyRefreshDate() + TimeSpan::FromMinutes(refilled * refreshTime));
}

Date DecorationEventModel::GetEnergyRefreshEndDate(int refreshTime) const {
    if (!EnergyOnRefilling()) return ServerTime::Now();
    return StartEnergyRefreshDate() + TimeSpan::FromMinutes(refreshTime * (maxEnergy_ - EnergyCounter()));
}

void DecorationEventModel::AddHummers(int count) {
    if (count <= 0) return;
    saved_->hummersBank.SetValue(HummersBank() + count);
    saved_->hummersCollected.SetValue(saved_->hummersCollected.Value() + count);
    saved_->hummersToAdd.SetValue(HummersToAdd() - count);
}

DecorationEventModel::ChestProgress DecorationEventModel::GetCurrentHummersCount() const {
    int left = Counted(saved_->hummersCollected);
    for (const Chest& chest : chests_) {
        // With chests of 10 and 20 and 25 collected, the first takes 10 and the answer is 15 of
        // 20; exactly 10 collected gives 0 of 20.
        if (left < chest.hummersCount) return {left, chest.hummersCount};
        left -= chest.hummersCount;
    }
    // All chests are full: this is the surplus beside the first chest's size, so
    // HummersThatFillChest asks AllHummersCollected as well.
    return {left, chests_.front().hummersCount};
}

int DecorationEventModel::HummersThatFillChest() const {
    auto [current, needed] = GetCurrentHummersCount();
    // At 15 of 20, 8 waiting hammers give 5, and 4 give 0.
    return !AllHummersCollected() && current + HummersToAdd() >= needed ? needed - current : 0;
}

int DecorationEventModel::GetCurrentChestIndex() const {
    int left = Counted(saved_->hummersCollected);
    for (size_t i = 0; i < chests_.size(); ++i) {
        left -= chests_[i].hummersCount;
        if (left < 0) return static_cast<int>(i);
    }
    return -1;
}

std::vector<Award> DecorationEventModel::GetCurrentChestRewards() const {
    int index = GetCurrentChestIndex();
    return index < 0 ? std::vector<Award>() : chests_[static_cast<size_t>(index)].chestRewards;
}

std::string DecorationEventModel::GetRewardsProgress() const {
    int index = GetCurrentChestIndex();
    int all = static_cast<int>(chests_.size());
    // Chests fill in order, so the current index is also the number of full ones.
    return fmt::format("{}/{}", index < 0 ? all : index, all);
}

const DecorationEventModel::ObjectUpdate* DecorationEventModel::NextUpdate(size_t object) const {
    const auto& updates = objectsSettings_[object].updates;
    int stage = Stage(object);
    // The stage counts the updates bought, so it is also the index of the next one; past the last
    // there is none.
    return stage >= 0 && stage < static_cast<int>(updates.size()) ? &updates[static_cast<size_t>(stage)] : nullptr;
}

std::vector<DecorationEventModel::ObjectData> DecorationEventModel::GetObjectsData() const {
    std::vector<ObjectData> all;
    for (size_t i = 0; i < objectsSettings_.size(); ++i) {
        const ObjectUpdate* next = NextUpdate(i);
        all.push_back({objectsSettings_[i].objectName, Stage(i), next ? std::optional(*next) : std::nullopt});
    }
    return all;
}

bool DecorationEventModel::UpdateObject(const std::string& objectName) {
    auto object = std::ranges::find(objectsSettings_, objectName, &LocationObject::objectName);
    if (object == objectsSettings_.end()) return false;
    auto index = static_cast<size_t>(object - objectsSettings_.begin());
    const ObjectUpdate* next = NextUpdate(index);
    if (!next || HummersBank() < next->cost) return false;
    LocalSaveInt& stage = *saved_->objectStages[index];
    saved_->hummersBank.SetValue(HummersBank() - next->cost);
    stage.SetValue(stage.Value() + 1);
    // Logged after the stage has risen, so the first update of an object is written with _1.
    VellCloudHelper::Cloud().Db().LogDecoration(LevelPointer(), fmt::format("{}_{}", objectName, stage.Value()),
                                                std::to_string(currencyType_), next->cost, std::to_string(kBought));
    return true;
}

bool DecorationEventModel::AllObjectsUpdated() const {
    for (size_t i = 0; i < objectsSettings_.size(); ++i)
        if (NextUpdate(i)) return false;
    return true;
}

int DecorationEventModel::GetCountOfUpdatedObjects() const {
    int count = 0;
    for (size_t i = 0; i < objectsSettings_.size(); ++i) count += Stage(i);
    return count;
}

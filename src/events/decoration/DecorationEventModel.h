#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "data/UnlimitedTime.h"
#include "engine/base/Json.h"
#include "foundation/saved/LocalSaveObject.h"
#include "foundation/types/Award.h"

// What the player has in the decoration event: energy to play its levels, hammers won there, the chests that they fill,
// and the objects that are restored for them. The event's bundle brings the design, the key-value store keeps the rest.
class DecorationEventModel {
public:
    struct Chest {
        int hummersCount = 0;  // that fill it
        std::vector<Award> chestRewards;

        static void Fields(auto& field, auto& chest) {
            field("hummersCount", chest.hummersCount);
            field("chestRewards", chest.chestRewards);
        }
    };
    struct ObjectUpdate {
        int minimumLevel = 0;  // from this level pointer on it can be bought
        int cost = 0;

        static void Fields(auto& field, auto& update) {
            field("minimumLevel", update.minimumLevel);
            field("cost", update.cost);
        }
    };
    struct LocationObject {
        std::string objectName;
        std::vector<ObjectUpdate> updates;  // one for each stage

        static void Fields(auto& field, auto& object) {
            field("objectName", object.objectName);
            field("updates", object.updates);
        }
    };
    struct ObjectData {
        std::string objectName;
        int currentStage = 0;
        std::optional<ObjectUpdate> updateData;  // none: the object is complete
    };
    struct ChestProgress {
        int current = 0;
        int needed = 0;
    };

    static std::shared_ptr<DecorationEventModel> Read(const std::string& json);  // none: unreadable, or without a chest

    void RefreshModel(int maxEnergy);  // reads what is saved; before that only the design is there
    void ClearProgress();              // but for unlimited energy
    // What is saved is over, or an earlier edition's. It stays until ClearProgress, and counts as none.
    void SetAside() { isAside_ = true; }

    // Levels
    int LevelPointer() const { return isAside_ ? 1 : saved_->levelPointer.Value(); }  // the number of the next one
    void IncreaseLevel() { OpenLevels(1); }
    void OpenLevels(int levelsToAdd) { saved_->levelPointer.SetValue(LevelPointer() + levelsToAdd); }
    bool WasFirstLocationEnter() const { return !isAside_ && saved_->firstLocationEnter.Value(); }
    void SetFirstLocationEnter() { saved_->firstLocationEnter.SetValue(true); }

    // Energy. `refreshTime` is how many minutes one takes.
    int EnergyCounter() const { return isAside_ ? maxEnergy_ : saved_->energyCounter.Value(); }
    int MaxEnergy() const { return maxEnergy_; }
    bool EnergyOnRefilling() const { return EnergyCounter() < maxEnergy_; }
    void AddEnergy(int addEnergy);            // as a whole, or not at all
    void TakeEnergy();                        // for a lost level, unless it is unlimited
    void RecalculateEnergy(int refreshTime);  // what has come back by now, or was bought
    const Date& StartEnergyRefreshDate() const { return saved_->startEnergyRefresh.Value(); }
    void SetRefreshDate(const Date& dateTime) { saved_->startEnergyRefresh.SetValue(dateTime); }
    Date GetEnergyRefreshEndDate(int refreshTime) const;  // when it is full
    const UnlimitedTime& UnlimitedEnergy() const { return saved_->unlimitedEnergy; }
    void AddUnlimitedEnergy(int minutes) { saved_->unlimitedEnergy.Add(minutes); }  // -1 ends it
    bool HasEnergy() const { return EnergyCounter() > 0 || UnlimitedEnergy().Runs(); }

    // Hammers: those of won levels wait until the location has shown them.
    int HummersToAdd() const { return Counted(saved_->hummersToAdd); }
    int HummersBank() const { return Counted(saved_->hummersBank); }
    void AddTempHummers(int value) { saved_->hummersToAdd.SetValue(HummersToAdd() + value); }
    void AddHummers(int count);  // as many of those that wait are in the bank now
    void AddHummers() { AddHummers(HummersToAdd()); }

    // The chests fill one after the other by all hammers that ever came into the bank.
    ChestProgress GetCurrentHummersCount() const;
    int HummersThatFillChest() const;  // of those that wait; 0 when they are too few, or all chests are full
    bool AllHummersCollected() const { return GetCurrentChestIndex() < 0; }
    int GetCurrentChestIndex() const;                   // -1: all are full
    std::vector<Award> GetCurrentChestRewards() const;  // none: all are full
    std::string GetRewardsProgress() const;             // "2/5"

    // Objects
    std::vector<ObjectData> GetObjectsData() const;
    bool UpdateObject(const std::string& objectName);  // buys the next stage; false when that can't be
    bool AllObjectsUpdated() const;
    int GetCountOfUpdatedObjects() const;  // stages bought in all

    static void Fields(auto& field, auto& model) {
        field("savePrefix", model.savePrefix_);
        field("currencyType", model.currencyType_);
        field("chests", model.chests_);
        field("objectsSettings", model.objectsSettings_);
    }

private:
    struct Saved {
        Saved(const std::string& prefix, int maxEnergy, const std::vector<LocationObject>& objects);

        LocalSaveInt hummersToAdd;
        LocalSaveInt hummersBank;
        LocalSaveInt hummersCollected;
        LocalSaveInt levelPointer;
        LocalSaveInt energyCounter;
        LocalSaveDateTime startEnergyRefresh;
        LocalSaveBool firstLocationEnter;
        UnlimitedTime unlimitedEnergy;
        std::vector<std::unique_ptr<LocalSaveInt>> objectStages;  // in the order of the objects
    };

    int Counted(const LocalSaveInt& value) const { return isAside_ ? 0 : value.Value(); }
    int Stage(size_t object) const { return Counted(*saved_->objectStages[object]); }
    const ObjectUpdate* NextUpdate(size_t object) const;

    std::string savePrefix_ = "DecorationEvent";
    int currencyType_ = 40;  // in the backend's records
    std::vector<Chest> chests_;
    std::vector<LocationObject> objectsSettings_;
    int maxEnergy_ = 0;
    std::unique_ptr<Saved> saved_;
    bool isAside_ = false;
};

#pragma once

#include <memory>
#include <string>

#include "backend/store/StoredData.h"
#include "data/bundles/BundlesData.h"
#include "events/EventRunner.h"
#include "events/decoration/DecorationEventSettings.h"

class DecorationEventModel;

// Runs one edition of the decoration event, whose content comes in a bundle of the event's name.
class DecorationEventRunner : public EventRunner {
public:
    explicit DecorationEventRunner(std::string configName);

    DecorationEventSettings decorationEventSettings;
    const std::shared_ptr<DecorationEventModel>& Model() const { return model_; }  // none before its bundle is there

    // Short cuts, without effect until the event waits for its time.
    void OnClearDecorationEvent() { OnClearProgress(); }
    void OnClearUnlimitedEnergyEvent();
    void OnUpdateUnlimitedEnergyEvent(int unlimitedEnergy);  // minutes
    void OnUpdateEnergyEvent(int energy);
    void OnAddHummersEvent(int hummers);
    void OnOpenLevelsEvent(int levelsCount);
    void OnNextChestDecorationEvent();

protected:
    void OnStart() override;
    void OnPause(bool paused) override;
    bool TakeEntry(const Json& entry) override;
    std::shared_ptr<StateMachine> MakeMachine() override;
    void ClearProgress() override;

private:
    const StoredData<Json>& CachedData() const;
    void BeginProgress();
    DecorationEventModel* ModelForShortCut();
    void GetBundles();
    void Download(BundleDataModel& bundle);
    void OnDownloaded(bool isThere);
    void GetData();

    LocalSaveBool resetProgress_;  // what is saved is another player's
    std::shared_ptr<DecorationEventModel> model_;
    std::string loaded_;  // the event whose content the model is
    bool isLoading_ = false;
};

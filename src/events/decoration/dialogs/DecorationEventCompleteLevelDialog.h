#pragma once

#include <functional>
#include <memory>

#include "views/BaseDialog.h"

class Armature;
class FireworksAnimation;
class HummersProgress;
struct CompleteLevelData;

// A level of the event is won: its hammers count for the chest. It goes with the screen, which CloseAction changes.
class DecorationEventCompleteLevelDialog : public DataContextDialog<std::shared_ptr<CompleteLevelData>> {
public:
    Ref<Button> closeButton;  // comes when all has been counted
    Ref<FireworksAnimation> fireworks;
    Ref<Armature> figure;
    Ref<HummersProgress> hummers;

    std::function<void()> CloseAction;  // called once

    void ShowChest(int chest) const;  // the one that they fill, from 0
    void SetHummersData(int currentHummers, int addedHummers, int maxHummers);
    void Close() override;

protected:
    void OnWake() override;
    void OnShowEnd() override;
    void OnBackButton() override { Close(); }

private:
    Routine CountHummers(int current, int added);
};

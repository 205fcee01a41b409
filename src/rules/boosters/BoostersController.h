#pragma once

#include <functional>
#include <memory>

#include "board/turn/LocState.h"
#include "engine/scene/Event.h"
#include "foundation/types/BaseController.h"
#include "foundation/types/BoosterType.h"
#include "foundation/types/Door.h"
#include "foundation/types/Point.h"

class BoosterData;
class IAsyncCommand;
class LocationData;

// The dialogs that boosters open. Whoever builds them takes this over; as it stands, none opens.
class BoosterDialogs : public Door<BoosterDialogs> {
public:
    virtual ~BoosterDialogs() = default;

    // The player is to choose a place on the board. `onClose` runs when that is over, however it ends. False when
    // nothing opens.
    virtual bool OpenUse(BoosterData& /*booster*/, std::function<void()> /*onClose*/) { return false; }
    virtual bool CloseUse(const BoosterData& /*booster*/) { return false; }  // false when it isn't open
    virtual void OpenBuy(BoosterData& /*booster*/) {}
};

// Between the boosters that the player owns and the running level.
class BoostersController : public BaseController {
public:
    static Event<Point, BoosterType> OnUseBooster;  // one is about to be used there
    static Event<> OnSelectBooster;                 // the player is to choose where

    void StartUseBooster();
    void FinishUseBooster();

    void SetupBoostersVisibility(const LocationData& data);  // which ones the level offers
    void UsePrelevelBooster(BoosterType type);

    // Runs on the running level's queue, and takes the booster from the player when it has done its work.
    void UseBooster(Point point, BoosterType type);
    void UseBoosterSwap(Point from, Point to);

    static bool CanUseBooster(const BoosterData& data);
    void OnPressAddButton(BoosterData& data);     // more of it are wanted
    void PrepateToUseBooster(BoosterData& data);  // its button was pressed
    std::shared_ptr<BoosterData> GetTipBooster(int boosterId) const;
    void AddFakeBooster(BoosterData* data);
    // At once, or when the level plays again; never if it ends before.
    void ActivateBooster(BoosterType type);

private:
    using Completion = std::function<void(Point, BoosterType)>;
    static std::shared_ptr<IAsyncCommand> GetBoosterCommand(BoosterType type, Point point, Completion completion);
    static std::shared_ptr<IAsyncCommand> GetSwapCommand(Point from, Point to, Completion completion);
    void Run(std::shared_ptr<IAsyncCommand> command);
    void InitUseBooster(BoosterData& data);  // begins to use it on the board; when that has begun, ends it
    void OnBoosterUsed(Point point, BoosterType type);
    void OnChangeState(LocState state);

    std::shared_ptr<BoosterData> activeBoosterData_;  // waits until the level plays
    Subscriptions levelState_;
};

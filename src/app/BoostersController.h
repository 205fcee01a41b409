#pragma once

#include <functional>
#include <memory>

#include "board/turn/LocState.h"
#include "engine/scene/Event.h"
#include "foundation/types/BaseController.h"
#include "foundation/types/BoosterType.h"
#include "foundation/types/Point.h"

class BoosterData;
class IAsyncCommand;
class LocationData;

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

    void OnPressAddButton(BoosterData& data);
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
    void OnBoosterUsed(Point point, BoosterType type);
    void OnChangeState(LocState state);

    std::shared_ptr<BoosterData> activeBoosterData_;  // waits until the level plays
    Subscriptions levelState_;
};

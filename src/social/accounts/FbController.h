#pragma once

#include <functional>
#include <memory>

#include "foundation/types/StatisticLogLocations.h"
#include "social/accounts/AccountController.h"

class FbManager;

enum class FBButtonState { STATE_LOGIN, STATE_LOGOUT, STATE_INVITE };

// The player's Facebook account, as its buttons see it. Connecting it for the first time brings diamonds; taking it off
// again leaves a new player here.
class FbController : public AccountController {
public:
    FbController();
    ~FbController() override;

    Event<> OnFBButtonUpdate;  // the buttons may have to change

    void Initialize();  // again whenever the player comes back to the game

    virtual bool IsConnected() const;
    virtual FBButtonState GetFBButtonState() const;
    // Connects, or asks whether to disconnect.
    virtual void FBConnectDisconnect(StatisticLogLocations location);

private:
    void StartConnectToFB(StatisticLogLocations location);
    void OnFBConnected();
    void OnFBConnectError();
    void OnFBConnectFinished(bool hasProgressChanged);
    void OnStartGetReward();
    void OnShowRewardDialog();

    void OnDisconnectConfirm();
    void OnLoggedOut();
    void OnFBLogOut();
    void OnLogoutFailed();

    void Begin(std::function<void()> work);  // behind the blocker
    void Finish();

    std::unique_ptr<FbManager> manager_;
    bool isConnecting_ = false;
    StatisticLogLocations fbConnectLocation_ = StatisticLogLocations::NONE;
};

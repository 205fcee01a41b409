#pragma once

#include "social/accounts/ConnectComponent.h"

// The login at Facebook, and what follows from it. Also takes up the login of an earlier run.
class FbManager : public Referable, public VellCloudHelper {
public:
    FbManager();

    ConnectComponent connect;

    void LoginToFacebook(StatisticLogLocations location);
    void DisconnectFacebook();

private:
    void OnFbApiInited();
    void OnUserLogin(bool isSuccess);

    enum class Wish { None, Login, Logout };
    Wish wish_ = Wish::None;  // while Facebook is still being started
    StatisticLogLocations fbConnectLocation_ = StatisticLogLocations::NONE;
};

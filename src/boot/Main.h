#pragma once

#include <functional>

#include "boot/ConfigFetch.h"
#include "boot/Steps.h"
#include "engine/base/Date.h"
#include "engine/scene/Component.h"

// Drives a run of the game: starts every service in its order, fetches the configuration, again after a long absence,
// and ends everything. Whoever changes something under it tells it.
class Main : public Component {
public:
    Main();
    static Main& Current();

    ConfigFetch config;
    std::function<void()> startSync;         // with the backend; counts a session
    std::function<void()> showAdOnActivate;  // when the player comes back to the game
    std::function<void()> showFirstScreen;   // the home screen

    // Each once the player has agreed to what it needs.
    static void StartShop();
    static void StartAds();

    void OnAcceptPP();         // the player has accepted the privacy policy; before that nothing is sent
    void OnChangePlayerId();   // the backend knows the player as somebody else
    void DataLoadedHandler();  // what the backend keeps of the player is here
    void OnDeactivateBySystem() { isDeactivatedBySystem_ = true; }  // the next absence is a purchase
    void AdsOnAdShow(bool show);
    // As soon as the server has told the time, or can't: the device's own clock may be days off, and would end what
    // isn't over.
    void WithServerTime(std::function<void()> action);

protected:
    void OnWake() override { waking_.Run(); }
    void OnStart() override;
    void OnFrame() override;
    void OnPause(bool paused) override;
    void OnFocus(bool focused) override { hasFocus_ = focused; }
    void OnQuit() override { quitting_.Run(); }

private:
    void InitSave();
    void InitFirstEvening() const;
    void InitCloud();
    void CloudAndConfig();
    void OnActivate();
    void WatchPlayer();
    void WatchServer();
    Routine WaitForTime(std::function<void()> action);

    // In the order in which they are done.
    Steps<> waking_;
    Steps<> connecting_;
    Steps<> dataLoaded_;
    Steps<> eachFrame_;
    Steps<> quitting_;

    bool isNewDay_ = false;  // the player hasn't been here for more than a day
    Date seenAt_;            // the player, when the game last had the focus
    bool hasFocus_ = true;
    bool hadServerTime_ = false;
    bool isDeactived_ = false;  // and what that asks for is still to be done
    bool isBack_ = false;       // after a long absence, and what has come meanwhile is still to be shown
    bool isDeactivatedBySystem_ = false;
    bool isDeactivatedByAds_ = false;
};

#pragma once

#include <memory>
#include <string>
#include <vector>

#include "social/accounts/AccountController.h"

class AppleSignInService;
struct AppleCredential;
struct PlayerData;

// The player's Apple account, as its buttons see it. The backend knows the player by it on other devices, too. Taking
// it off again leaves a new player here.
class AppleSignInController : public AccountController {
public:
    enum class SignInState { None, ConnectedToFb, NormalWorkFlow };

    Event<> OnUpdated;  // it was linked or unlinked, or couldn't be

    void Init();  // once, when the game wakes: does the account still know this game?

    bool IsConnected() const;
    virtual void Connect();
    virtual void Disconnect();  // asks first; a connected Facebook account goes in its place

private:
    void OnLogin(const AppleCredential& credential);
    void Remember(const std::string& userId) const;
    void Forget() const;
    void FinalizeConnect();
    void WaitForPlayer();
    void OnGetPlayerByAppleUID(const std::vector<PlayerData>& players);
    void GoOnAs(const std::string& playerId);
    void WriteToPlayer(std::function<void(bool isDone)> done) const;
    static void TellLinked();
    void TellNotLinked();

    void OnDisconnectConfirm();
    void OnAppleDisconnected();
    void OnDisconnected();
    void OnDisconnectedError();

    void OpenBlockerDialog();
    void Finish();

    std::shared_ptr<AppleSignInService> service_;
};

#pragma once

#include <functional>
#include <memory>
#include <string>

// What the service says of somebody's account.
struct AppleCredential {
    enum class State { Revoked, Authorized, NotFound };

    std::string userId;
    State state = State::NotFound;
    std::string error;  // also when the player has left its screen

    bool IsAuthorized() const { return error.empty() && state == State::Authorized; }
};

// Apple's accounts as this device has them. Answers come in later frames.
class AppleSignInService {
public:
    using Answer = std::function<void(const AppleCredential&)>;

    virtual ~AppleSignInService() = default;

    virtual void GetCredentialState(const std::string& userId, Answer answer) = 0;
    virtual void Login(Answer answer) = 0;  // its own screen comes over the game

    static std::shared_ptr<AppleSignInService> OfThisDevice();
};

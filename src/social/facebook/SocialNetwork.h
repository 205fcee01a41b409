#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

// What the network has answered.
struct SocialAnswer {
    bool isCancelled = false;
    std::string error;
    std::string text;                     // of a query
    std::vector<std::string> recipients;  // of an invitation, by their ids

    bool IsSuccess() const { return !isCancelled && error.empty(); }
};

// The social network as this device has it. It keeps its login over the end of the game. Answers come in later frames.
class SocialNetwork {
public:
    using Answer = std::function<void(const SocialAnswer&)>;

    virtual ~SocialNetwork() = default;

    virtual void Initialize(std::function<void()> done) = 0;  // not called when it can't be reached
    virtual bool IsInitialized() const = 0;
    virtual bool IsLoggedIn() const = 0;
    virtual void LogIn(Answer answer) = 0;  // its own screen comes over the game
    virtual void LogOut() = 0;
    virtual void Get(const std::string& path, Answer answer) = 0;
    virtual void Invite(const std::string& message, Answer answer) = 0;  // friends whom the player chooses there

    // The player has come to the game; perhaps by a link, which is told then.
    virtual void ActivateApp(std::function<void(const std::string& link)> linked) = 0;

    static std::shared_ptr<SocialNetwork> OfThisDevice();
};

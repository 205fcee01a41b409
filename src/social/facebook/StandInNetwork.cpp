// The desktop has no social network of its own. This stand-in knows one player, called Robin, and some friends. It
// answers
//   allowed      as the player decides on its login card (the usual)
//   cancelled    the player leaves the card
//   refused      the login fails
//   broken       the login works, but nothing can be asked afterwards
//   late         each answer takes some seconds
//   silent       it can't be started

#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/StandIn.h"
#include "foundation/localisation/Language.h"
#include "social/facebook/FbConfig.h"
#include "social/facebook/SocialNetwork.h"
#include "views/dialogs/StandInDialog.h"

namespace {

// The name under which requests are noted and the chosen way of answering is looked up.
constexpr const char* kService = "facebook";
constexpr float kAnswerSeconds = 0.2f;
constexpr float kLateSeconds = 8;

Json Person(const char* id, const char* firstName, const char* lastName) {
    return {{"id", id},
            {"first_name", firstName},
            {"last_name", lastName},
            {"name", std::string(firstName) + " " + lastName},
            {"installed", true}};
}

// In two pages, as a long list would come.
Json Friends(bool isSecondPage) {
    if (isSecondPage) return {{"data", {Person("7001004", "Олена", "Гай"), Person("7001005", "陽菜", "森")}}};
    // The next page is given as a whole address, as FbFriendsProvider expects; it cuts apiPath
    // off, and Get knows the second page by the "after=3" that is left.
    return {
        {"data",
         {Person("7001001", "Mina", "Holm"), Person("7001002", "Théo", "Marin"), Person("7001003", "Jonas", "Beck")}},
        {"paging", {{"next", FbConfig::Instance().apiPath + "/me/friends?after=3"}}}};
}

// The login is a file and so outlasts the game, while isInitialized_ starts as false with each new
// object. IsLoggedIn needs both, so a kept login counts only after Initialize has finished.
class StandInNetwork : public SocialNetwork, public Referable {
public:
    void Initialize(std::function<void()> done) override {
        // done is dropped without a word, as the interface allows, and the player stays logged
        // out.
        if (Is("silent")) return;
        Reply([this, done = std::move(done)] {
            // Set before done, because what runs there may already ask whether the network is
            // ready.
            isInitialized_ = true;
            done();
        });
    }
    bool IsInitialized() const override { return isInitialized_; }
    bool IsLoggedIn() const override { return isInitialized_ && Files::Exists(LoginFile()); }
    void ActivateApp(std::function<void(const std::string&)>) override {}

    void LogIn(Answer answer) override {
        StandIn::NoteAsked(kService, "log in");
        // Answers without showing the card.
        if (Is("refused")) return Reply([answer] { answer({.error = "the service refuses"}); });
        Ask("login_screen_title", Language::Translate("login_screen_text"), answer, [] {
            // Runs when the card closes, not when the answer arrives, so IsLoggedIn is already
            // true during the delay before the caller hears of it.
            Files::Write(LoginFile(), "{}");
            return SocialAnswer();
        });
    }
    void LogOut() override {
        StandIn::NoteAsked(kService, "log out");
        Files::Delete(LoginFile());
    }

    void Get(const std::string& path, Answer answer) override {
        StandIn::NoteAsked(kService, path);
        // Being logged out gives the same error as the broken way does, so a query needs a
        // finished start and a login first.
        if (Is("broken") || !IsLoggedIn()) return Reply([answer] { answer({.error = "no answer"}); });
        // "/me/friends?fields=...&limit=50" gives the first page, and a path that ends with
        // "after=3" the second. Any other path, such as "/me?fields=...", gives the player.
        Json reply =
            path.starts_with("/me/friends") ? Friends(path.ends_with("after=3")) : Person("7001000", "Robin", "Vale");
        Reply([answer, text = JsonText(reply)] { answer({.text = text}); });
    }

    void Invite(const std::string& message, Answer answer) override {
        StandIn::NoteAsked(kService, "invite: " + message);
        // The recipients are the same two friends whenever the card is allowed, and nobody is
        // written to.
        Ask("leaderboard_invite", message, answer, [] { return SocialAnswer{.recipients = {"7001001", "7001002"}}; });
    }

private:
    static bool Is(std::string_view answer) { return StandIn::Answer(kService, "allowed") == answer; }
    static std::string LoginFile() { return Files::DataFolder() + "/facebook.json"; }

    void Ask(const char* title, const std::string& text, const Answer& answer, std::function<SocialAnswer()> allowed) {
        // The card can stay open longer than the network exists, so it holds a Ref that turns
        // empty instead of a bare pointer.
        auto closed = [self = Ref<StandInNetwork>(this), answer, allowed = std::move(allowed)](bool isAllowed) {
            if (!self) return;
            // allowed runs here, while the list of captures is built, and only for a yes; the
            // reply then holds its finished result. The usual delay follows, so the answer comes
            // after the card has closed.
            self->Reply([answer, reply = isAllowed ? allowed() : SocialAnswer{.isCancelled = true}] { answer(reply); });
        };
        StandInDialog::Ask({.title = title, .text = text, .isLeft = Is("cancelled"), .closed = closed});
    }

    // Every answer of this class goes through here, which keeps the promise of SocialNetwork that
    // answers come in later frames. If the network is gone by then, the reply is dropped and the
    // caller hears nothing; that is also why Initialize may capture this.
    void Reply(std::function<void()> reply) {
        Answers::PostAfter(Is("late") ? kLateSeconds : kAnswerSeconds,
                           [self = Ref<StandInNetwork>(this), reply = std::move(reply)] {
                               if (self) reply();
                           });
    }

    bool isInitialized_ = false;
};

}  // namespace

// Each call makes a separate network that has to be initialized by itself, though all of them
// share the one login file.
std::shared_ptr<SocialNetwork> SocialNetwork::OfThisDevice() { return std::make_shared<StandInNetwork>(); }

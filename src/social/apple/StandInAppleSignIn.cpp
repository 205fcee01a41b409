// The desktop has no such accounts. This stand-in has one. It answers
//   allowed      as the player decides on its login card (the usual)
//   cancelled    the player leaves the card
//   revoked      the account doesn't allow this game any more

#include "engine/scene/FrameLoop.h"
#include "engine/scene/StandIn.h"
#include "foundation/localisation/Language.h"
#include "social/apple/AppleSignInService.h"
#include "views/dialogs/StandInDialog.h"

namespace {

constexpr const char* kService = "apple";
constexpr const char* kUserId = "001234.desktop.5678";

class StandInAppleSignIn : public AppleSignInService {
public:
    void GetCredentialState(const std::string& userId, Answer answer) override {
        StandIn::NoteAsked(kService, "state of " + userId);
        Reply(answer, {.userId = userId, .state = userId == kUserId ? State() : AppleCredential::State::NotFound});
    }

    void Login(Answer answer) override {
        StandIn::NoteAsked(kService, "log in");
        StandInDialog::Ask({.title = "login_screen_title",
                            .text = Language::Translate("login_screen_text"),
                            .isLeft = Is("cancelled"),
                            .closed = [answer](bool isAllowed) {
                                if (isAllowed)
                                    Reply(answer, {.userId = kUserId, .state = State()});
                                else
                                    Reply(answer, {.error = "the player has left"});
                            }});
    }

private:
    static bool Is(std::string_view answer) { return StandIn::Answer(kService, "allowed") == answer; }
    static AppleCredential::State State() {
        return Is("revoked") ? AppleCredential::State::Revoked : AppleCredential::State::Authorized;
    }
    static void Reply(const Answer& answer, const AppleCredential& credential) {
        Answers::Post([answer, credential] { answer(credential); });
    }
};

}  // namespace

std::shared_ptr<AppleSignInService> AppleSignInService::OfThisDevice() {
    return std::make_shared<StandInAppleSignIn>();
}

/*
 * Builds the states of one event edition and lets it claim the running_ pointer that the editions
 * share. Begin() takes the pointer and, for Christmas, hooks into the translation lookup; End()
 * gives both back when the machine ends or is destroyed. Whoever calls Begin() has to ask IsFree()
 * first, since Begin() takes over without checking.
 */
#include "events/decoration/DecorationEventStateMachine.h"

#include <string_view>

#include "events/decoration/AddHummersState.h"
#include "events/decoration/DecorationEventSettings.h"
#include "events/decoration/GameplayState.h"
#include "events/decoration/LocationStates.h"
#include "events/decoration/MapStates.h"
#include "foundation/localisation/Language.h"

const DecorationEventStateMachine* DecorationEventStateMachine::running_ = nullptr;

DecorationEventStateMachine::DecorationEventStateMachine(DecorationEventSettings& settings,
                                                         const std::shared_ptr<DecorationEventModel>& model)
    : isChristmas_(settings.IsChristmas()) {
    using namespace Decoration::States;
    AddState(std::make_shared<WelcomeState>(settings, model));
    AddState(std::make_shared<MapIdleState>(settings, model));
    AddState(std::make_shared<EndEventState>(settings, model));
    AddState(std::make_shared<ScreenInitState>(settings, model));
    AddState(std::make_shared<ScreenIdleState>(settings, model));
    AddState(std::make_shared<ScreenAddHummersState>(settings, model));
    AddState(std::make_shared<Tutorial1State>(settings, model));
    AddState(std::make_shared<Tutorial2Or3State>(settings, model));
    AddState(std::make_shared<GameplayState>(settings, model));
    OnStateMachineEnd.Add(nullptr, [this](StateMachine&) { End(); });
    SetState(std::make_shared<InitState>(settings, model, *this));
}

void DecorationEventStateMachine::Begin() {
    running_ = this;
    if (isChristmas_) Language::OnWillApplyTranslationFor = &OnWillApplyTranslationFor;
}

void DecorationEventStateMachine::End() {
    // Reached from both the end event and the destructor, so a second call must do nothing. It
    // also keeps a machine that never began from removing the hook of the one that runs.
    if (running_ != this) return;
    running_ = nullptr;
    if (isChristmas_) Language::OnWillApplyTranslationFor = nullptr;
}

std::string DecorationEventStateMachine::OnWillApplyTranslationFor(const std::string& key) {
    constexpr std::string_view kUsual = "CP_decor_event";
    // CP_decor_event_warning becomes Xmas_decor_event_warning if that has a translation; otherwise
    // the key stays as it is.
    size_t at = key.find(kUsual);
    if (at == std::string::npos) return key;
    std::string ofChristmas = std::string(key).replace(at, kUsual.size(), "Xmas_decor_event");
    return Language::HasTranslationFor(ofChristmas) ? ofChristmas : key;
}

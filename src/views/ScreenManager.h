#pragma once

#include <memory>
#include <string>
#include <typeinfo>

#include "views/BaseManager.h"
#include "views/BaseScreen.h"

// One screen at a time. The old one hides before the next shows, and is destroyed after that has begun.
class ScreenManager : public BaseManager {
public:
    Event<std::string> ScreenChanged;  // with the type name of the new one

    BaseScreen* CurrentScreen() const { return currentScreen_.Get(); }
    std::string CurrentScreenName() const;  // of its type; empty when there is none
    template <class T>
    bool IsCurrentScreen() const {
        const BaseScreen* screen = CurrentScreen();
        return screen && typeid(*screen) == typeid(T);
    }
    // While the old screen hides, and while a loader screen is at work.
    bool TransitionActive() const { return transitionActive_; }

    // None while another change is under way, and for the screens of developers in what players get.
    template <std::derived_from<BaseScreen> S, std::derived_from<TransitionBase> T>
    S* ChangeScreen(float hideDuration, float showDuration, const TemplatePtr& from = nullptr) {
        if (transitionActive_ || IsRefused(NameOf<S>())) return nullptr;
        S* screen = CreateView<S>(from);
        if (screen) Change(*screen, std::make_shared<T>(), hideDuration, std::make_shared<T>(), showDuration);
        return screen;
    }
    // Makes a screen that its caller shows.
    template <std::derived_from<BaseScreen> S>
    S* CreateScreen(const TemplatePtr& from = nullptr, bool activateTransition = true) {
        S* screen = CreateView<S>(from);
        if (screen) transitionActive_ = activateTransition;
        return screen;
    }
    // At once, whatever else is going on; the old screen is the caller's affair.
    template <std::derived_from<BaseScreen> S>
    S* ForceChangeToScreen(const TemplatePtr& from = nullptr) {
        S* screen = CreateView<S>(from);
        if (screen) ForceChange(*screen);
        return screen;
    }

protected:
    std::string GetViewFolderPath() const override { return "Prefabs/UI/Screens/"; }

private:
    using Transition = std::shared_ptr<TransitionBase>;
    static bool IsRefused(const std::string& name);
    void Change(BaseScreen& next, const Transition& hide, float hideDuration, const Transition& show,
                float showDuration);
    void ForceChange(BaseScreen& next);
    void ShowNext(BaseScreen& next, const Transition& show, float duration);

    Ref<BaseScreen> currentScreen_;
    bool transitionActive_ = false;
};

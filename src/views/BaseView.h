#pragma once

#include <functional>
#include <memory>
#include <utility>

#include "engine/scene/Component.h"
#include "engine/scene/Event.h"
#include "views/BaseViewController.h"

class Button;
class Canvas;
class Image;
class Toggle;

// The root of what the UI manager shows: screens, dialogs, panels. Each show and each hide begins, takes the time of a
// transition, and ends. Between the end of the show and the beginning of the hide, buttons work and controllers are
// subscribed.
//
// An opener hands a view its data right after opening it, so after a dialog's OnShowBegin, but before that of a screen
// which waits until the old one is gone.
class BaseView : public Component {
public:
    Event<BaseView&> OnActiveChange;
    Event<BaseView&> OnShowEndEvent;
    Event<BaseView&> OnHideBeginEvent;
    Event<BaseView&> OnHideEndEvent;

    Ref<Image> imageBackground;  // may be missing

    // Whether it is the view that the player deals with, and that the back key reaches: usually the top dialog, else
    // the screen. Not to be mixed up with its object being active.
    bool Active() const { return active_; }
    void SetActive(bool active);
    ::Canvas* Canvas() const;

    void ShowBegin();
    void ShowEnd();
    void HideBegin();
    void HideEnd();  // destroys it, unless it is a permanent one

    void AddController(std::shared_ptr<BaseViewController> controller) { processor_.AddItem(std::move(controller)); }
    void AddController(Button& button, std::function<void()> action);
    void AddController(Toggle& toggle, std::function<void(bool)> action);

    void DisableAllButtons() { SetButtonsEnabled(false); }
    void EnableAllButtons() { SetButtonsEnabled(true); }

protected:
    void OnFrame() override;  // overrides of these two call them
    void OnDestroy() override { processor_.Unsubscribe(); }

    virtual void OnShowBegin() {}
    virtual void OnShowEnd() { OnShowEndEvent(*this); }  // overrides of the two ends call these
    virtual void OnHideBegin() {}
    virtual void OnHideEnd() { OnHideEndEvent(*this); }
    virtual void OnViewActive(bool /*active*/) {}
    virtual void OnBackButton() {}

    bool destroyOnHide_ = true;

private:
    void SetButtonsEnabled(bool enabled);

    ViewProcessor processor_;
    bool active_ = true;
    bool buttonsEnabled_ = false;
};

// A view about something: its opener hands that over by Initialize.
template <class T, class View>
class DataContextView : public View {
public:
    void Initialize(T data) {
        contextData = std::move(data);
        OnInitialize();
    }

    T contextData{};

protected:
    virtual void OnInitialize() {}
};

/*
 * Takes a view through its show and hide: the four steps switch the buttons, call the virtual
 * hooks and subscribe or unsubscribe the controllers. OnFrame updates the controllers and turns a
 * back key into OnBackButton, if the buttons are enabled and the view is active.
 */
#include "views/BaseView.h"

#include "engine/input/Input.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "views/binding/Listeners.h"

void BaseView::SetActive(bool active) {
    // active_ starts as true, so SetActive(true) on a new view raises no event.
    if (active == active_) return;
    active_ = active;
    OnViewActive(active);
    OnActiveChange(*this);
}

Canvas* BaseView::Canvas() const { return Get<::Canvas>(); }

void BaseView::ShowBegin() {
    Object().SetActive(true);
    DisableAllButtons();
    OnShowBegin();
}

void BaseView::ShowEnd() {
    EnableAllButtons();
    OnShowEnd();
    // Comes last, so that controllers added in OnShowEnd are subscribed too. One added later waits
    // for the next ShowEnd.
    processor_.Subscribe();
}

void BaseView::HideBegin() {
    DisableAllButtons();
    OnHideBegin();
    processor_.Unsubscribe();
    OnHideBeginEvent(*this);
}

void BaseView::HideEnd() {
    OnHideEnd();
    if (destroyOnHide_) Object().Destroy();
}

void BaseView::AddController(Button& button, std::function<void()> action) {
    AddController(std::make_shared<AutoListener>(button, std::move(action)));
}

void BaseView::AddController(Toggle& toggle, std::function<void(bool)> action) {
    AddController(std::make_shared<ToggleAutoListener>(toggle, std::move(action)));
}

void BaseView::SetButtonsEnabled(bool enabled) {
    // One group on the root switches the whole view, and is added if there is none.
    Object().GetOrAdd<CanvasGroup>().interactable = enabled;
    buttonsEnabled_ = enabled;
}

void BaseView::OnFrame() {
    processor_.Update();
    // Escape takes back what is typed, and only then leaves the view.
    bool goesBack = Input::WentDown(Key::Back) || (Input::WentDown(Key::Escape) && !InputField::Current());
    if (buttonsEnabled_ && active_ && goesBack) OnBackButton();
}

COMPONENT(BaseView, Component).Field("imageBackground", &BaseView::imageBackground);

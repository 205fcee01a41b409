/*
 * Ties handlers to the events of controls and values for as long as a view is shown. The
 * constructors just store what is needed; Subscribe connects the handler and Unsubscribe cuts it
 * off, and both may come again and again. The listeners for single controls add nothing but the
 * choice of the event.
 */
#pragma once

#include <functional>
#include <string>
#include <utility>

#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"
#include "foundation/types/ActiveData.h"
#include "views/BaseViewController.h"

// Calls a handler of a control's event while the view is shown.
template <class Element, class... Args>
class ElementListener : public BaseViewController {
public:
    using Handler = std::function<void(Args...)>;

    ElementListener(Element& element, Event<Args...> Element::* event, Handler handler)
        : element_(element), event_(event), handler_(std::move(handler)) {}

    void Subscribe() override {
        // Ends an earlier subscription first, so that a second Subscribe in a row doesn't make the
        // handler run twice for one event.
        Unsubscribe();
        // The control may be gone by now; then nothing is connected.
        if (element_) subscription_ += (element_.Get()->*event_).Add(handler_);
    }
    void Unsubscribe() override { subscription_.End(); }

private:
    Ref<Element> element_;
    // A pointer to a member, so that one template serves events of different names, such as
    // OnClick and OnChange. Args must match the arguments of the event.
    Event<Args...> Element::* event_;
    // Passed on without a move, since the next Subscribe needs it again.
    Handler handler_;
    Subscriptions subscription_;
};

class AutoListener : public ElementListener<Button> {
public:
    AutoListener(Button& button, Handler handler) : ElementListener(button, &Button::OnClick, std::move(handler)) {}
};

class ToggleAutoListener : public ElementListener<Toggle, bool> {
public:
    ToggleAutoListener(Toggle& toggle, Handler handler)
        : ElementListener(toggle, &Toggle::OnChange, std::move(handler)) {}
};

// Nothing uses it yet.
class DropdownAutoListener : public ElementListener<Dropdown, int> {
public:
    DropdownAutoListener(Dropdown& dropdown, Handler handler)
        : ElementListener(dropdown, &Dropdown::OnChange, std::move(handler)) {}
};

// Hears the text when the typing has ended. Nothing uses it yet.
class InputAutoListener : public ElementListener<InputField, std::string> {
public:
    InputAutoListener(InputField& input, Handler handler)
        : ElementListener(input, &InputField::OnEnd, std::move(handler)) {}
};

// Hears the changes of a value, which must outlive the view.
template <class T>
class DataListener : public BaseViewController {
public:
    // The handler isn't called with the value that is there already. Who needs that one reads it
    // himself, as ActiveText does in its constructor.
    DataListener(ActiveData<T>& data, std::function<void(T)> handler) : data_(data), handler_(std::move(handler)) {}

    void Subscribe() override {
        Unsubscribe();
        subscription_ += data_.UpdateEvent.Add(handler_);
    }
    void Unsubscribe() override { subscription_.End(); }

private:
    ActiveData<T>& data_;
    std::function<void(T)> handler_;
    Subscriptions subscription_;
};

/*
 * Lets a tutorial find controls by key and hear of their use. While enabled, an element stands in
 * a shared list and passes taps on its control to ActionProvided; disabling undoes both.
 */
#include "screens/tips/LeaderboardTippedElement.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "screens/tips/TippedElements.h"

COMPONENT(LeaderboardTippedElement, TippedElement).Field("actionButton", &LeaderboardTippedElement::actionButton);

namespace {

TippedElements<LeaderboardTippedElement> leaderboardElementsOnScreen;

// Hears the taps on a control that has no click of its own.
class TapListener : public Component, public PointerListener {
public:
    Event<> OnTap;

    unsigned ListensTo() const override { return Click; }
    void OnPointerClick(const PointerEvent&) override { OnTap(); }
};

// A button brings its own click. Another control gets a listener that is reused the next time, so
// repeated enabling doesn't pile up components.
Event<>& ClickOf(const Control& control) {
    auto* button = control.Get<Button>();
    return button ? button->OnClick : control.Object().GetOrAdd<TapListener>().OnTap;
}

}  // namespace

LeaderboardTippedElement* LeaderboardTippedElement::GetElement(const std::string& key) {
    return leaderboardElementsOnScreen.Find(key);
}

void LeaderboardTippedElement::OnEnable() {
    // Without an action button the element can still be found by its key.
    if (actionButton) click_ = ClickOf(*actionButton).Add(this, [this] { ProvideAction(); });
    leaderboardElementsOnScreen.Add(*this);
}

void LeaderboardTippedElement::OnDisable() {
    click_.End();
    leaderboardElementsOnScreen.Remove(*this);
}

/*
 * Shows the streak's boosters and time left in a map button, and passes taps on as PlayClickEvent.
 */
#include "events/winstreak/WinStreakIcon.h"

#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "views/dialogs/ConfirmDialog.h"
#include "views/text/TimeLeftText.h"

COMPONENT(WinStreakIcon, BaseEventButton)
    .Needs("timer", &WinStreakIcon::timer)
    .Needs("button", &WinStreakIcon::button)
    .Needs("boosters", &WinStreakIcon::boosters);

void WinStreakIcon::Init() {
    button->OnClick.Add(this, [this] {
        // The button's own click may come while the icon is inactive; it goes no further then.
        if (IsActive()) PlayClickEvent();
    });
}

void WinStreakIcon::Initialize(const std::vector<ElementType>& types) const {
    ConfirmDialog::ShowBoosters(boosters, types);
}

void WinStreakIcon::UpdateTimer(TimeSpan time) const { timer->text = TimeLeftText(time); }

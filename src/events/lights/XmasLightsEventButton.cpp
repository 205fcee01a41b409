/*
 * Shows the running event on the map: the wreath by the wins, the time left as text, and the
 * dialog on a tap. Init subscribes and draws once, then OnEventUpdate brings new wins, while the
 * state and the time are read again in each frame.
 */
#include "events/lights/XmasLightsEventButton.h"

#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "events/lights/XmasLightsController.h"
#include "events/lights/XmasLightsEventDialogs.h"
#include "events/lights/XmasLightsWreath.h"
#include "views/UIManager.h"
#include "views/text/TimeLeftText.h"

COMPONENT(XmasLightsEventButton, BaseEventButton)
    .Needs("button", &XmasLightsEventButton::button)
    .Needs("timeText", &XmasLightsEventButton::timeText)
    .Needs("wreath", &XmasLightsEventButton::wreath);

void XmasLightsEventButton::Init() {
    XmasLightsData& lights = *App::Controllers().xmasLightsController->data;
    whileBound_ += button->OnClick.Add(this, [] {
        // A tap does nothing while another dialog is up.
        if (!UIManager::DialogManager().DialogsShown()) UIManager::OpenDialog<XmasLightsEventDialog>();
    });
    whileBound_ += lights.OnEventUpdate.Add(this, [this, &lights] {
        wreath->Show(lights.WinsValue());
        RefreshState();
    });
    // The event tells only of later changes, so the present wins are drawn here.
    wreath->Show(lights.WinsValue());
    RefreshState();
}

void XmasLightsEventButton::RefreshState() {
    const XmasLightsData& lights = *App::Controllers().xmasLightsController->data;
    SetIsActive(lights.IsActive());
    if (lights.IsActive()) timeText->text = TimeLeftText(lights.TimeToExpire());
}

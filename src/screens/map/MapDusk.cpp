/*
 * Keeps a shade over the map as dark as the darkest open dialog made it while the dialogs queue
 * runs, and otherwise lets it fade in real time, the full shade in 0.15 seconds.
 */
#include "screens/map/MapDusk.h"

#include <algorithm>

#include "app/App.h"
#include "app/AppControllers.h"
#include "engine/scene/Clock.h"
#include "engine/scene/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "views/DialogsQueue.h"
#include "views/UIManager.h"

COMPONENT(MapDusk, Component).Needs("shade", &MapDusk::shade);

namespace {

constexpr float kShadeOfDialogs = 0.63f;
constexpr float kGoes = 0.15f;  // seconds

float ShadeNow() {
    float shade = 0;
    for (const BaseDialog* dialog : UIManager::DialogManager().Dialogs())
        if (const auto* group = dialog->Get<CanvasGroup>()) shade = std::max(shade, group->alpha * kShadeOfDialogs);
    return shade;
}

}  // namespace

void MapDusk::OnLateFrame() {
    float shadeNow = ShadeNow();
    bool staysDark = App::Controllers().mainMenuDialogsQueue->IsRunning();
    if (!staysDark) darkness_ -= kShadeOfDialogs * Clock::RealDelta() / kGoes;
    darkness_ = std::max(darkness_, shadeNow);
    // Two layers let through the product of their light: for 0.63 over a dialog at 0.315, 0.315 /
    // 0.685 is about 0.46, and 0.685 * 0.54 leaves 0.37.
    float missing = (darkness_ - shadeNow) / (1 - shadeNow);
    shade->Object().SetActive(missing > 0);
    shade->color.a = missing;
}

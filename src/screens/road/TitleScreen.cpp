#include "screens/road/TitleScreen.h"

#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"

COMPONENT(TitleScreen, BaseView).Field("shownSeconds", &TitleScreen::shownSeconds);

namespace {

constexpr float kLeaveSeconds = 0.5f;

}  // namespace

void TitleScreen::Leave() {
    auto& group = *Get<CanvasGroup>();
    group.blocksTouches = false;
    Tween::Fade(group, 0, kLeaveSeconds).InRealTime().OnComplete([this] { Object().Destroy(); });
}

#include "screens/road/TitleScreen.h"

#include <algorithm>

#include "engine/scene/ComponentType.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

COMPONENT(TitleScreen, BaseView).Field("shownSeconds", &TitleScreen::shownSeconds);

namespace {

constexpr float kLeaveSeconds = 0.5f;

}  // namespace

// The picture covers any window, as the one behind the board does: when the title leaves, nothing moves.
void TitleScreen::OnShowBegin() {
    Transform& picture = imageBackground->Place();
    Vec2 size = picture.Size();
    picture.SetLocalScale(std::max(Place().Size().x / size.x, Place().Size().y / size.y));
}

void TitleScreen::Leave() {
    auto& group = *Get<CanvasGroup>();
    group.blocksTouches = false;
    Tween::Fade(group, 0, kLeaveSeconds).InRealTime().OnComplete([this] { Object().Destroy(); });
}

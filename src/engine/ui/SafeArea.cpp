/*
 * Keeps one optional area for the whole program. Without one, Get answers with the window's size
 * at that moment.
 */
#include "engine/ui/SafeArea.h"

#include "engine/draw/Window.h"
#include "engine/scene/FrameLoop.h"

namespace {

std::optional<Rect> setSafeArea;
const bool kSafeAreaResets = FrameLoop::OnReset([] { setSafeArea.reset(); });

}  // namespace

Rect SafeArea::Get() {
    Vec2 window = Window::Size();
    return setSafeArea.value_or(Rect{0, 0, window.x, window.y});
}

void SafeArea::Set(std::optional<Rect> area) { setSafeArea = area; }

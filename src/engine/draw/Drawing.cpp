/*
 * Collects the scene into a Brush in the Drawing phase of the frame loop, compares it with what
 * was handed on last, and clears, draws and presents only when something differs. What is
 * remembered between frames sits in one Display, which Begin resets for each renderer it is given;
 * without a renderer a step does nothing. The public Paint() draws regardless and doesn't present.
 */
#include "engine/draw/Drawing.h"

#include <SDL_render.h>

#include <chrono>
#include <exception>
#include <thread>

#include "engine/base/Log.h"
#include "engine/draw/Brush.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/ScreenDistortion.h"
#include "engine/draw/Texture.h"
#include "engine/draw/Window.h"
#include "engine/scene/FrameLoop.h"

namespace {

struct Display {
    using Watch = std::chrono::steady_clock;

    SDL_Renderer* card = nullptr;
    Watch::duration frame{};
    bool waits = false;  // showing a picture waits for the display
    Watch::time_point next;

    bool stale = true;
    bool empty = true;  // nothing was ever shown
    Color background;

    bool Seen() const { return frame != Watch::duration{}; }

    void Clear(const Color& color) const {
        ByteColor shown = color;
        SDL_SetRenderDrawColor(card, shown.r, shown.g, shown.b, 255);
        SDL_RenderClear(card);
    }

    void KeepPace(bool shown) {
        // A present that waits for the display has already kept the pace, so only other frames
        // sleep. The next time counts from now: a late frame moves the schedule on and isn't made
        // up for.
        if (!shown || !waits) std::this_thread::sleep_until(next);
        next = Watch::now() + frame;
    }
};
Display display;

}  // namespace

const bool Drawing::kStep = FrameLoop::Use(FramePhase::Drawing, &Drawing::Step);

void Drawing::Begin(SDL_Renderer* card, int framesPerSecond) {
    // Has to come before the reset, while Card() still gives the previous renderer.
    Texture::LeaveCard();
    ScreenDistortion::Forget();
    display = {};
    display.card = card;
    // 60 a second gives 16,666,666 ns. At 0 the length stays zero, so Seen() is false and Step
    // neither loads ahead nor sleeps.
    if (framesPerSecond > 0) display.frame = std::chrono::nanoseconds(std::chrono::seconds(1)) / framesPerSecond;
    SDL_RendererInfo info{};
    if (card && SDL_GetRendererInfo(card, &info) == 0) display.waits = info.flags & SDL_RENDERER_PRESENTVSYNC;
}

SDL_Renderer* Drawing::Card() { return display.card; }

void Drawing::MarkStale() { display.stale = true; }

void Drawing::Step() {
    if (!display.card) return;
    bool changed = Paint(false);
    if (changed) SDL_RenderPresent(display.card);
    if (!display.Seen()) return;
    Texture::LoadAhead();
    display.KeepPace(changed);
}

void Drawing::Paint() {
    Paint(true);
    display.stale = true;  // the window shows something else
}

bool Drawing::Paint(bool always) {
    Camera* camera = Camera::Main();
    Color background = camera ? camera->background : Color::Black();
    Brush brush(camera ? camera->View() : Rect{0, 0, 1, 1}, Window::Size());
    if (camera) PaintScene(brush);
    bool bent = ScreenDistortion::Active();
    // Software that draws for nobody puts the work off until it has minutes of it.
    if (!always && !display.Seen()) return false;
    // Repeats() judges what the brush has collected, so PaintScene must have run by now, even for
    // a frame that is then skipped.
    if (!always && !display.stale && !bent && background == display.background && brush.Repeats()) return false;

    SDL_Texture* finished = ScreenDistortion::BeginPicture(display.card);
    display.Clear(background);
    // Somebody who looks at one picture, or waits for the first, gets all of it. Play goes on without.
    bool all = brush.Finish(always || display.empty);
    display.empty = false;
    if (finished) ScreenDistortion::ShowPicture(display.card, finished);
    // Keeps the next frame from being skipped: a picture left out now would otherwise stay missing
    // for as long as the collected scene repeats.
    display.stale = bent || !all;
    display.background = background;
    return true;
}

void Drawing::PaintScene(Brush& brush) {
    for (const DrawOrder::Step& step : DrawOrder::Steps()) {
        try {
            step.afterChildren ? step.renderer->DrawAfterChildren(brush) : step.renderer->Draw(brush);
        } catch (...) {
            Log::Exception(std::current_exception(), TypeName(*step.renderer) + ".Draw");
        }
    }
}

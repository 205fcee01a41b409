#include "engine/draw/Drawing.h"

#include <SDL_render.h>

#include <exception>

#include "engine/base/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/ScreenDistortion.h"
#include "engine/draw/Texture.h"
#include "engine/draw/Window.h"
#include "engine/scene/Frame.h"

namespace {

SDL_Renderer* drawingCard = nullptr;

void Clear(const Color& color) {
    auto byte = [](float channel) { return static_cast<Uint8>(Clamp01(channel) * 255 + 0.5f); };
    SDL_SetRenderDrawColor(drawingCard, byte(color.r), byte(color.g), byte(color.b), 255);
    SDL_RenderClear(drawingCard);
}

}  // namespace

const bool Drawing::kStep = Frame::Use(FramePhase::Drawing, &Drawing::Step);

void Drawing::Begin(SDL_Renderer* card) {
    Texture::LeaveCard();
    ScreenDistortion::Forget();
    drawingCard = card;
}

SDL_Renderer* Drawing::Card() { return drawingCard; }

void Drawing::Step() {
    if (!drawingCard) return;
    Paint();
    SDL_RenderPresent(drawingCard);
}

void Drawing::Paint() {
    Camera* camera = Camera::Main();
    if (!camera) {
        Clear(Color::Black());
        return;
    }
    SDL_Texture* finished = ScreenDistortion::BeginPicture(drawingCard);
    Clear(camera->background);
    PaintScene(*camera);
    if (finished) ScreenDistortion::ShowPicture(drawingCard, finished);
}

void Drawing::PaintScene(const Camera& camera) {
    Painter painter(camera.View(), Window::Size());
    for (const DrawOrder::Step& step : DrawOrder::Steps()) {
        try {
            step.afterChildren ? step.renderer->DrawAfterChildren(painter) : step.renderer->Draw(painter);
        } catch (...) {
            Log::Exception(std::current_exception(), TypeName(*step.renderer) + ".Draw");
        }
    }
    painter.Finish();
}

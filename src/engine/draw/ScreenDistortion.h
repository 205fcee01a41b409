#pragma once

#include <cstddef>
#include <span>

#include "engine/base/Color.h"
#include "engine/base/Curve.h"
#include "engine/base/Vec.h"

struct SDL_Renderer;
struct SDL_Texture;

// Waves that run over the finished picture, UI included, like rings on water: they bend what is seen through them and
// shine where they are steep. Whoever lets them run gives the drops anew in every frame; in a frame without any, the
// picture goes to the screen as it is.
class ScreenDistortion {
public:
    static constexpr size_t kMostDrops = 3;  // further ones aren't seen

    struct Drop {
        Vec2 position;   // fractions of the window, from its lower left corner
        float time = 0;  // seconds since it fell
        float strength = 1;
    };
    struct Look {
        // One ring from its front (0) to its end (1) in seconds after the front has passed; 0.5 is smooth water.
        Curve waveform;
        float refraction = 0.5f;
        float reflection = 0.7f;
        float speed = 1.25f;  // of the ring, in window heights a second
        Color reflectionColor{0.5f, 0.5f, 0.5f, 1};
    };

    static void SetLook(const Look& look);
    static void SetDrops(std::span<const Drop> drops);  // for this frame
    static bool Active();

private:
    // From the first call on, all is drawn on the answered texture, if any; the second one brings it to the window.
    static SDL_Texture* BeginPicture(SDL_Renderer* card);
    static void ShowPicture(SDL_Renderer* card, SDL_Texture* picture);
    static void Forget();
    friend class Drawing;
};

#pragma once

class Camera;
struct SDL_Renderer;

// Brings the scene to the window: everything in DrawOrder, through the main camera, then the distortion.
class Drawing {
public:
    // What there is to draw with from now on, or none. Textures go to it anew.
    static void Begin(SDL_Renderer* card);
    static SDL_Renderer* Card();

    static void Paint();  // the frame as it stands, without showing it

private:
    static void Step();
    static void PaintScene(const Camera& camera);
    static const bool kStep;
};

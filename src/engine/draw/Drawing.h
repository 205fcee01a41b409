#pragma once

class Brush;
struct SDL_Renderer;

// Brings the scene to the window: everything in DrawOrder, through the main camera, then the distortion. A frame that
// would look like the last one isn't drawn again.
class Drawing {
public:
    // What there is to draw with from now on, or none; textures go to it anew. Frames follow each other at the pace of
    // the display, or, at 0 a second, as fast as they come.
    static void Begin(SDL_Renderer* card, int framesPerSecond = 0);
    static SDL_Renderer* Card();
    static void MarkStale();  // the window has lost its picture

    static void Paint();  // the frame as it stands, without showing it

private:
    static void Step();
    static bool Paint(bool always);  // false: nothing has changed
    static void PaintScene(Brush& brush);
    static const bool kStep;
};

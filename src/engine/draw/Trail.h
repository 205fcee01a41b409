#pragma once

#include <vector>

#include "engine/base/Color.h"
#include "engine/draw/Brush.h"
#include "engine/draw/Renderer.h"

// A ribbon along the way that its object has gone in the last moments, thinning and fading towards its end.
class Trail : public Renderer {
public:
    float seconds = 0.5f;  // how long a place stays in it
    float width = 20;      // at the object, in units of the object
    float endWidth = 0;
    Color color;  // at the object
    Color endColor = Color::Clear();
    PicturePtr picture;  // along the ribbon, its right side at the object; none: plain colour
    Blend blend = Blend::Normal;
    float spacing = 4;  // places nearer to each other than this count as one, in world units

    // Forgets the way so far. Done at each switching on, so that an object that comes from elsewhere draws no line
    // there.
    void Clear() { passed_.clear(); }

    Rect Bounds() const override;
    void Draw(Brush& brush) override;

protected:
    void OnEnable() override { Clear(); }
    void OnLateFrame() override;

private:
    struct Passed {
        Vec2 position;
        double time;
    };
    void AddAcross(Vec2 position, Vec2 along, float age);

    std::vector<Passed> passed_;   // the oldest first
    std::vector<Vertex> edges_;    // two for each place
    std::vector<Vertex> corners_;  // of the quads between them
};

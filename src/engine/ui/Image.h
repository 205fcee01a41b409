#pragma once

#include "engine/draw/Picture.h"
#include "engine/ui/Graphic.h"

enum class ImageKind {
    Stretched,  // over the rectangle; borders keep their size when the picture has some
    Tiled,      // repeated from the lower left corner
    // Only a part is seen: the fill. A picture with borders keeps both its ends, and so makes a bar that grows.
    FromLeft,
    FromRight,
    FromBottom,
    FromTop,
    Round,      // the fill grows clockwise from the top
    RoundBack,  // and the other way
};

// A picture in the rectangle of a UI object; without one, a plain area.
class Image : public Graphic {
public:
    PicturePtr picture;
    ImageKind kind = ImageKind::Stretched;
    float fill = 1;           // from 0 to 1, for the kinds that have one
    float fillStart = 0;      // degrees from the top where a round fill begins, clockwise
    bool keepAspect = false;  // as large as fits, in the middle

    void SetPicture(PicturePtr next) { picture = std::move(next); }
    const Picture& Seen() const;  // the picture, or what stands for it on a control that is pressed or can't be used

    void Draw(Brush& brush) override;
    float PreferredWidth() const override;
    float PreferredHeight() const override;

private:
    Rect Area() const;
    Rect BarArea(const Rect& area) const;
    void DrawTiles(Brush& brush, const Rect& area, const Matrix& world, const Color& shown) const;
    void DrawFill(Brush& brush, const Rect& area, const Matrix& world, const Color& shown) const;
};

#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Event.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextMesh.h"
#include "engine/ui/Graphic.h"

class Image;
struct LabelStyle;

// A text in the rectangle of its object. Its fields, and those of TextStyle, may be changed at any time: the letters
// are laid out again when somebody next looks at them.
class Label : public Graphic, public TextStyle {
public:
    std::string text;

    void SetStyle(const std::shared_ptr<const LabelStyle>& style);  // by name in templates: <Label style="title"/>
    void SetSize(float size);                                       // its outline and depth change with it

    // In units of the object, around its pivot.
    const TextLayout& Layout() const;
    // The letters for text effects: what they move stays so until the text is laid out again.
    std::vector<Letter>& Letters();
    // Raised when newly laid out letters are about to be drawn, for effects that move them once.
    Event<Label&> OnLaidOut;
    void LayOutAgain();
    // Another text in this one's place and style.
    TextLayout LayOut(std::string_view other) const;

    // The link under a point of the world; none when there is none.
    const TextLayout::Link* LinkUnder(Vec2 world) const;
    int LineCount() const { return static_cast<int>(Layout().Lines().size()); }

    Rect Bounds() const override;
    float PreferredWidth() const override;   // on lines as long as they like
    float PreferredHeight() const override;  // in the rectangle's width
    void Draw(Brush& brush) override;

private:
    // What a result was made from.
    struct Source {
        std::string text;
        TextStyle style;
        Rect box;
        bool known = false;
        bool Update(const Label& label, const Rect& box);  // false when nothing has changed
    };
    struct Measured {
        Source source;
        Vec2 size;
    };
    Vec2 Measure(Measured& known, float width) const;
    Color Outline() const;
    const std::vector<const Image*>& Below() const;

    mutable Source source_;
    mutable TextLayout layout_;
    mutable uint32_t version_ = 0;  // of the letters and their corners
    mutable bool isNew_ = true;
    mutable Measured free_;
    mutable Measured wrapped_;
    mutable std::vector<const Image*> below_;  // the pictures that it lies on, the nearest first
    mutable uint64_t sceneVersion_ = ~uint64_t{0};

    TextMesh mesh_;
    TextMesh::Look drawn_;
    uint32_t drawnVersion_ = 0;
    uint32_t drawnGlyphs_ = 0;
};

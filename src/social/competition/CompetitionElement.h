#pragma once

#include <vector>

#include "engine/draw/Picture.h"
#include "engine/scene/Ref.h"
#include "foundation/types/ElementType.h"

class LocationData;
class SceneObject;

// The piece that an event of the competition asks for: 1 to 7 a plain one of the colours 0 to 6, 10 any plane.
class CompetitionElement {
public:
    explicit CompetitionElement(int id) : id_(id) {}

    ElementType Type() const;  // Empty for a number that means nothing
    int Color() const;         // -1 for any
    bool Is(ElementType type, int color) const;
    bool CountsIn(const LocationData& level) const;  // its colour is played there
    PicturePtr Picture() const;                      // none for a number that means nothing
    void ShowIn(const SceneObject& pictures) const;  // which has one for each, named by its number

private:
    bool IsSimple() const { return id_ >= 1 && id_ <= 7; }

    int id_;
};

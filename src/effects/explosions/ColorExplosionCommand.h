#pragma once

#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Ref.h"

class Element;

// A colour bomb, alone or swapped with another piece, clears a colour.
class ColorExplosionCommand : public ExplosionCommand {
public:
    int color = -1;  // none given: the most common one

    explicit ColorExplosionCommand(Ref<Element> colorElement) : colorElement_(std::move(colorElement)) {}
    ColorExplosionCommand(Element& element1, Element& element2);

protected:
    Routine Explode() override;

private:
    Ref<Element> colorElement_;
    Ref<Element> otherElement_;
};

#pragma once

#include <vector>

#include "effects/explosions/ExplosionCommand.h"
#include "effects/explosions/ExplosionSource.h"
#include "effects/explosions/INeedColor.h"

// A colour bomb clears a colour: that of the piece it was swapped with, or the most common one.
class ColorExplosionCommand : public ExplosionCommand, public INeedColor {
public:
    explicit ColorExplosionCommand(Ref<Element> colorElement) : source_(std::move(colorElement)) {}
    ColorExplosionCommand(Element& element1, Element& element2);  // one of them is the bomb

    int Color() const override { return color_; }
    void SetColor(int color) override { color_ = color; }

    void OnSetOff() override { source_.SetOff(); }

protected:
    Routine Explode() override;

private:
    std::vector<Point> Targets() const;
    Routine HitTargets();

    ExplosionSource source_;
    Ref<Element> otherElement_;
    Point centralPoint_;
    int color_ = -1;
    bool animationFinished_ = false;
};

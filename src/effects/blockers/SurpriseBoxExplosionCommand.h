/*
 * Declares the explosion of a box, which picks presents and receivers by static helpers and keeps
 * nothing but the box itself.
 */
#pragma once

#include <functional>
#include <vector>

#include "effects/explosions/ExplosionCommand.h"
#include "engine/scene/Ref.h"
#include "foundation/types/ElementType.h"
#include "foundation/types/Point.h"

class Element;

// A surprise box sends its presents to pieces of the board, which they replace.
class SurpriseBoxExplosionCommand : public ExplosionCommand {
public:
    explicit SurpriseBoxExplosionCommand(Ref<Element> element) : element_(std::move(element)) {}

protected:
    Routine Explode() override;

private:
    static std::vector<ElementType> Rewards(const Element& box);
    static std::vector<Point> Receivers(size_t count);
    // Ends when the last present has landed, so Explode doesn't finish before that.
    Routine HitTargets(std::vector<ElementType> rewards, Point from);
    static void Fly(ElementType present, Point from, Point to, std::function<void()> arrive);
    // Called on landing; also gives the cell free for other boxes.
    static void Replace(Point point, ElementType present, Point from, bool infected);

    Ref<Element> element_;
};

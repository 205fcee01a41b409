/*
 * Chooses and turns the pictures of one pipe cell by its neighbours on the path. Refresh must
 * store both neighbours before the three steps that follow, as each of them reads prev_ and next_.
 * LookBetween works on steps alone and needs no pipe object. PipeERenderer takes the main sprite's
 * order as that of the whole pipe and keeps the other sprites one above it.
 */
#include "board/armour/Pipe.h"

#include <algorithm>
#include <array>

#include "app/App.h"
#include "app/AppView.h"
#include "board/grid/LocationGrid.h"
#include "board/pieces/ETweener.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/ComponentType.h"
#include "rules/level/Location.h"

COMPONENT(Pipe, Element).Needs("main", &Pipe::main).Needs("connectors", &Pipe::connectors).Needs("end", &Pipe::end);

namespace {

// The sides that a picture joins, as steps to the neighbours.
struct PipePattern {
    Point a;
    Point b;
    PipeSpriteType type;

    bool Joins(Point step) const { return a == step || b == step; }
};
// The order matters: the first fit wins, and a missing neighbour fits everything. A pipe with {1,
// 0} as its only step gets the horizontal straight rather than a bend because the straights come
// first.
constexpr std::array<PipePattern, 6> kPipePatterns{{
    {{-1, 0}, {1, 0}, PipeSpriteType::STRAIGHT_HORIZONTAL},
    {{0, -1}, {0, 1}, PipeSpriteType::STRAIGHT_VERTICAL},
    {{0, -1}, {1, 0}, PipeSpriteType::LEFT_TOP},
    {{-1, 0}, {0, -1}, PipeSpriteType::RIGTH_TOP},
    {{0, 1}, {-1, 0}, PipeSpriteType::RIGHT_BOTTOM},
    {{0, 1}, {1, 0}, PipeSpriteType::LEFT_BOTTOM},
}};
// Parallel to Pipe::connectors: entry i is the step towards connector i.
constexpr std::array<Point, 4> kConnectorSteps{{{-1, 0}, {0, 1}, {1, 0}, {0, -1}}};

PicturePtr PipePicture(PipeSpriteType type) {
    return App::View().GetElementSprite(ElementType::Pipe, static_cast<int>(type));
}

}  // namespace

void Pipe::SetUp() {
    type = ElementType::Pipe;
    Give<ETweener>(tweener);
    Give<PipeERenderer>(renderer);
}

void Pipe::Refresh(std::optional<Point> prev, std::optional<Point> next) {
    prev_ = prev;
    next_ = next;
    RefreshMainSprite();
    RefreshConnectors();
    RefreshEnd();
}

PipeLook Pipe::LookBetween(std::optional<Point> from, std::optional<Point> to) {
    auto fits = [&](const PipePattern& pattern) {
        return (!from || pattern.Joins(*from)) && (!to || pattern.Joins(*to));
    };
    auto found = std::ranges::find_if(kPipePatterns, fits);
    // A step that doesn't lead to a direct neighbour, such as {0, 2}, fits no pattern and ends up
    // here as the vertical.
    PipeSpriteType type = found != kPipePatterns.end() ? found->type : PipeSpriteType::STRAIGHT_VERTICAL;
    bool lies = type == PipeSpriteType::STRAIGHT_HORIZONTAL;
    bool straight = lies || type == PipeSpriteType::STRAIGHT_VERTICAL;
    // Both straights share one picture, so 100 and 101 are never used as an index. Steps {-1, 0}
    // and {1, 0} give STRAIGHT at 90 degrees; {0, -1} and {1, 0} give LEFT_TOP at 0.
    return {PipePicture(straight ? PipeSpriteType::STRAIGHT : type), lies ? 90.f : 0.f};
}

void Pipe::RefreshMainSprite() {
    // Turns cells into steps: for a pipe at {3, 4} the neighbour {4, 4} becomes {1, 0}.
    auto step = [this](std::optional<Point> beside) { return beside ? std::optional(*beside - point) : std::nullopt; };
    PipeLook look = LookBetween(step(prev_), step(next_));
    main->SetPicture(look.picture);
    main->Place().SetLocalAngles({0, 0, look.angle});
}

void Pipe::RefreshConnectors() {
    for (size_t i = 0; i < std::min(kConnectorSteps.size(), connectors.size()); ++i) {
        Point beside = point + kConnectorSteps[i];
        connectors[i]->SetPicture(PipePicture(PipeSpriteType::CONNECTOR));
        // An empty optional equals no cell, so a missing neighbour switches nothing on. One
        // outside the field gets no connector either.
        connectors[i]->Object().SetActive((beside == prev_ || beside == next_) && Loc().grid->IsOnField(beside));
    }
}

// It has the place of the connector opposite the only neighbour.
void Pipe::RefreshEnd() {
    auto joins = [this](Point step) { return point + step == prev_ || point + step == next_; };
    // One joined side means that the path ends here; with none or two the collar is hidden.
    end->Object().SetActive(std::ranges::count_if(kConnectorSteps, joins) == 1);
    end->SetPicture(PipePicture(PipeSpriteType::CONNECTOR));
    for (size_t i = 0; i < std::min(kConnectorSteps.size(), connectors.size()); ++i) {
        // With the only neighbour at {1, 0}, this passes for i = 0, step {-1, 0}, and the collar
        // takes the left connector's place and angle.
        if (!joins(-kConnectorSteps[i])) continue;
        end->Place().SetLocalPosition(connectors[i]->Place().LocalPosition());
        end->Place().SetLocalAngles(connectors[i]->Place().LocalAngles());
    }
}

void PipeERenderer::SetSpriteRenderer() { spriteRenderer_ = Get<Pipe>()->main; }

int PipeERenderer::SortingOrder() { return Get<Pipe>()->main->Order(); }

void PipeERenderer::SetSortingOrder(int order) {
    auto* pipe = Get<Pipe>();
    pipe->main->SetOrder(order);
    for (const Ref<Sprite>& connector : pipe->connectors) connector->SetOrder(order + 1);
    pipe->end->SetOrder(order + 1);
}

/*
 * Times whole steps of the frame loop over 324 trigger areas on a board of nine by nine cells,
 * while some of the top pieces shift up and down. The areas are as large as the cells, so a
 * shifted piece reaches into its neighbour's cell and the touches change from frame to frame.
 */
#include <benchmark/benchmark.h>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/triggers/TriggerArea.h"

namespace {

struct Covered : Component, TriggerListener {};

// A full board with four layers of pieces, one of which notices what covers it; so many of them move in each frame.
void TouchesOnABoard(benchmark::State& state) {
    SceneObject& board = SceneObject::Create("Board");
    std::vector<SceneObject*> pieces;
    for (int layer = 0; layer < 4; ++layer) {
        for (int cell = 0; cell < 81; ++cell) {
            SceneObject& piece = SceneObject::Create("Piece", &board);
            piece.transform.SetLocalPosition(
                {160.f * static_cast<float>(cell % 9), 160.f * static_cast<float>(cell / 9)});
            piece.Add<TriggerArea>().size = {160, 160};
            if (layer == 0) piece.Add<Covered>();
            if (layer == 3) pieces.push_back(&piece);
        }
    }
    float shift = 20;
    for (auto _ : state) {
        shift = -shift;
        for (int i = 0; i < state.range(0); ++i) {
            Transform& place = pieces[static_cast<size_t>(i)]->transform;
            place.SetLocalPosition(place.LocalPosition() + Vec3(0, shift));
        }
        FrameLoop::Step(1.0 / 60);
    }
    FrameLoop::ResetAll();
}
// The number of top pieces that move: none, one or the whole layer. It can't go above 81, as that
// is all `pieces` holds.
BENCHMARK(TouchesOnABoard)->Arg(0)->Arg(1)->Arg(81);

}  // namespace

/*
 * Times the frame loop while it drives tweens, sequences or routines on pieces that nobody draws.
 * Three of the benchmarks set up their motion first and leave the timed frames to a common loop,
 * which ends by resetting the scene for the next one. The fourth makes its tweens inside the timed
 * loop, since there the making and ending is what counts.
 */
#include <benchmark/benchmark.h>

#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Sequence.h"

namespace {

std::vector<SceneObject*> Pieces(int count) {
    SceneObject& board = SceneObject::Create("Board");
    std::vector<SceneObject*> pieces;
    for (int i = 0; i < count; ++i) pieces.push_back(&SceneObject::Create("Piece", &board));
    return pieces;
}

// Whole frames without drawing, but with the look at every place that drawing takes. The time that counts is that of
// one item: a moved sprite in one frame.
void RunFrames(benchmark::State& state, int items, const std::vector<SceneObject*>& seen = {}) {
    // One step outside the timing, so that what happens in a first frame isn't counted.
    FrameLoop::Step(1.0 / 60);
    for (auto _ : state) {
        FrameLoop::Step(1.0 / 60);
        for (SceneObject* object : seen) benchmark::DoNotOptimize(object->transform.World());
    }
    // Items times iterations over time, turned upside down, gives the time of one item: 150 items
    // in a frame of 15 microseconds show 0.1.
    state.counters["each"] =
        benchmark::Counter(items, benchmark::Counter::kIsIterationInvariantRate | benchmark::Counter::kInvert);
    FrameLoop::ResetAll();
}

void MovedSprites(benchmark::State& state) {
    int count = static_cast<int>(state.range(0));
    auto pieces = Pieces(count);
    for (SceneObject* piece : pieces)
        Tween::MoveLocal(piece->transform, {100, 100}, 0.7f).SetEase(Ease::InOutCubic).LoopForever(Loop::ThereAndBack);
    RunFrames(state, count, pieces);
}
BENCHMARK(MovedSprites)->Arg(100)->Arg(1500);

void SpritesMovedBySequences(benchmark::State& state) {
    auto pieces = Pieces(150);
    for (SceneObject* piece : pieces) {
        Sequence fall = Sequence::Create();
        // Nine steps of one cell each, down to -1440, in 0.63 seconds. Each target is counted from
        // the start and not from the step before.
        for (int cell = 1; cell <= 9; ++cell)
            fall.Append(Tween::MoveLocal(piece->transform, {0, -160.f * static_cast<float>(cell)}, 0.07f));
        fall.LoopForever();
    }
    RunFrames(state, 150, pieces);
}
BENCHMARK(SpritesMovedBySequences);

void TweensMadeAndEnded(benchmark::State& state) {
    auto pieces = Pieces(150);
    for (auto _ : state) {
        // With no duration they are due to end in the step that follows, so they don't pile up
        // over the iterations.
        for (SceneObject* piece : pieces) Tween::MoveLocal(piece->transform, {100, 100}, 0).OnComplete([] {});
        FrameLoop::Step(1.0 / 60);
    }
    state.counters["each"] =
        benchmark::Counter(150, benchmark::Counter::kIsIterationInvariantRate | benchmark::Counter::kInvert);
    FrameLoop::ResetAll();
}
BENCHMARK(TweensMadeAndEnded);

Routine EveryFrame() {
    for (;;) co_yield NextFrame{};
}

void RoutineSteps(benchmark::State& state) {
    struct Host : Component {};
    auto pieces = Pieces(1000);
    for (SceneObject* piece : pieces) piece->Add<Host>().Start(EveryFrame());
    // No places are looked at, since nothing moves: what remains is waking a thousand routines.
    RunFrames(state, 1000);
}
BENCHMARK(RoutineSteps);

}  // namespace

/*
 * Compares shots of a striped scene before, during and after a drop. Drops count only for the
 * frame they are set in: looking twice keeps the bend, and the next Step() ends it unless
 * SetDrops() is called again.
 */
#include "engine/draw/ScreenDistortion.h"

#include "Stage.h"
#include "engine/base/Curve.h"

TEST_F(Stage, DropsBendThePictureOnlyWhileTheyRun) {
    // Stripes show every shift.
    for (int x = -100; x < 100; x += 20) Square(kRed, {static_cast<float>(x) + 5, 0}, 10).SetSize({10, 100});
    ScreenDistortion::Look look;
    look.waveform = Curve({{0, 0.5f, 0, 0}, {0.5f, 1, 0, 0}, {1, 0.5f, 0, 0}});
    look.refraction = 4;
    look.reflection = 0;
    ScreenDistortion::SetLook(look);
    FrameLoop::Step(1.0 / 60);
    Look();
    Pixels still = shot;

    ScreenDistortion::Drop drop{{0.5f, 0.5f}, 0.4f};
    ScreenDistortion::SetDrops({&drop, 1});
    Look();
    EXPECT_NE(shot.bytes, still.bytes);
    // Far from the ring nothing has moved yet.
    for (int x : {-98, -92, 92, 98}) EXPECT_EQ(At(x, 0), ColorAt(still, 100 + x, 49));
    Look();
    EXPECT_NE(shot.bytes, still.bytes);  // still the same frame

    FrameLoop::Step(1.0 / 60);
    Look();
    EXPECT_EQ(shot.bytes, still.bytes);
}

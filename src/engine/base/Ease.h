#pragma once

enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InBack,
    OutBack,
    InOutBack,
};

// `t` and the result run from 0 to 1; the back eases overshoot by a tenth.
float Evaluate(Ease ease, float t);

#pragma once

#include <vector>

#include "engine/base/Vec.h"

// One cubic Bézier stretch, from where the one before it ended.
struct PathBend {
    Vec3 control1;
    Vec3 control2;
    Vec3 end;
};

// A way through points, walked at constant speed.
class Path {
public:
    Path() = default;
    Path(Vec3 start, std::vector<PathBend> bends);
    static Path Through(const std::vector<Vec3>& points);  // rounds the corners by itself

    float Length() const { return lengths_.empty() ? 0 : lengths_.back(); }
    Vec3 At(float share) const;  // of the length, from 0 to 1

private:
    Vec3 BendPoint(size_t bend, float t) const;

    Vec3 start_;
    std::vector<PathBend> bends_;
    std::vector<float> lengths_;  // from the start to each sample, kSamples for each bend
};

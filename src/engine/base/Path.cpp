/*
 * Turns a chain of cubic curves into positions by travelled share. The constructor walks each bend
 * once and keeps the running length at each sample; At looks the wanted length up in that list and
 * evaluates the curve between the two samples around it. A Path without bends answers its start.
 */
#include "engine/base/Path.h"

#include <algorithm>

namespace {

// For each bend. Between two samples the speed is taken as even.
constexpr size_t kPathSamples = 64;

}  // namespace

Path::Path(Vec3 start, std::vector<PathBend> bends) : start_(start), bends_(std::move(bends)) {
    lengths_.reserve(bends_.size() * kPathSamples + 1);
    lengths_.push_back(0);
    Vec3 last = start_;
    for (size_t bend = 0; bend < bends_.size(); ++bend) {
        for (size_t sample = 1; sample <= kPathSamples; ++sample) {
            Vec3 point = BendPoint(bend, static_cast<float>(sample) / kPathSamples);
            lengths_.push_back(lengths_.back() + (point - last).Length());
            last = point;
        }
    }
}

Path Path::Through(const std::vector<Vec3>& points) {
    if (points.empty()) return {};
    // At each point the way runs in the direction from the point before to the one after.
    auto slope = [&](size_t i) { return (points[std::min(i + 1, points.size() - 1)] - points[i > 0 ? i - 1 : 0]) / 6; };
    std::vector<PathBend> bends;
    // The first and last point have a neighbour on one side only, so slope takes the point itself
    // for the missing one, which shortens the control arm there.
    for (size_t i = 1; i < points.size(); ++i)
        bends.push_back({points[i - 1] + slope(i - 1), points[i] - slope(i), points[i]});
    return Path(points.front(), std::move(bends));
}

Vec3 Path::At(float share) const {
    if (share <= 0 || Length() == 0) return start_;
    if (share >= 1) return bends_.back().end;
    float wanted = share * Length();
    size_t next = static_cast<size_t>(std::upper_bound(lengths_.begin(), lengths_.end(), wanted) - lengths_.begin());
    // lengths_ begins with 0 and wanted isn't negative, so next is at least 1; the cap catches
    // rounding at the far end. With next = 65, 64 / 64 gives bend 1 and 64 % 64 its sample 0.
    next = std::min(next, lengths_.size() - 1);
    float step = lengths_[next] - lengths_[next - 1];
    float sample =
        static_cast<float>((next - 1) % kPathSamples) + (step > 0 ? (wanted - lengths_[next - 1]) / step : 0);
    return BendPoint((next - 1) / kPathSamples, sample / kPathSamples);
}

Vec3 Path::BendPoint(size_t bend, float t) const {
    const PathBend& to = bends_[bend];
    Vec3 from = bend == 0 ? start_ : bends_[bend - 1].end;
    float rest = 1 - t;
    return from * (rest * rest * rest) + to.control1 * (3 * rest * rest * t) + to.control2 * (3 * rest * t * t) +
           to.end * (t * t * t);
}

/*
 * Multiplies, blends and converts turns, and builds and inverts the matrices made from them.
 * Matrix::Place is where a quaternion becomes axes, and turning a vector goes through it as well.
 * The formulas count on quaternions of length 1; only Slerp brings its result back to that length.
 */
#include "engine/base/Matrix.h"

#include <algorithm>

// The right-hand turn is applied first: (a * b) * v is a * (b * v).
Quaternion Quaternion::operator*(const Quaternion& o) const {
    return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y - x * o.z + y * o.w + z * o.x,
            w * o.z + x * o.y - y * o.x + z * o.w, w * o.w - x * o.x - y * o.y - z * o.z};
}

Vec3 Quaternion::operator*(Vec3 v) const {
    Matrix turned = Matrix::Place({}, *this, {1, 1, 1});
    return turned.Vector(v);
}

// A quaternion holds half angles: 90 degrees about z gives z and w of about 0.707 each.
Quaternion Quaternion::FromAngles(Vec3 degrees) {
    Vec3 half = degrees / (2 * kDegrees);
    Quaternion aboutX{std::sin(half.x), 0, 0, std::cos(half.x)};
    Quaternion aboutY{0, std::sin(half.y), 0, std::cos(half.y)};
    Quaternion aboutZ{0, 0, std::sin(half.z), std::cos(half.z)};
    return aboutY * aboutX * aboutZ;
}

// The same turn may come back as other angles: (120, 0, 0) is read as (60, 180, 180), and x of -90
// as 270.
Vec3 Quaternion::Angles() const {
    auto positive = [](float radians) {
        float degrees = radians * kDegrees;
        return degrees < 0 ? degrees + 360 : degrees;
    };
    // Rounding can push the sine just past 1, for which asin gives no number.
    float sinX = std::clamp(2 * (w * x - y * z), -1.f, 1.f);
    if (std::abs(sinX) > 0.99999f)  // looking straight up or down: y takes the whole turn
        return {positive(std::asin(sinX)), positive(2 * std::atan2(y, w)), 0};
    return {positive(std::asin(sinX)), positive(std::atan2(2 * (w * y + x * z), 1 - 2 * (x * x + y * y))),
            positive(std::atan2(2 * (w * z + x * y), 1 - 2 * (x * x + z * z)))};
}

Quaternion Slerp(const Quaternion& a, const Quaternion& b, float t) {
    float cosine = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    // A quaternion and its negative are the same turn; flipping b's sign takes the shorter way
    // round.
    float sign = cosine < 0 ? -1.f : 1.f;
    cosine *= sign;
    float fromA = 1 - t;
    float fromB = t;
    // For nearly equal turns the sine comes close to 0, so plain weights are used instead of
    // dividing by it.
    if (cosine < 0.9995f) {
        float angle = std::acos(cosine);
        fromA = std::sin(fromA * angle) / std::sin(angle);
        fromB = std::sin(fromB * angle) / std::sin(angle);
    }
    fromB *= sign;
    Quaternion mixed{a.x * fromA + b.x * fromB, a.y * fromA + b.y * fromB, a.z * fromA + b.z * fromB,
                     a.w * fromA + b.w * fromB};
    float length = std::sqrt(mixed.x * mixed.x + mixed.y * mixed.y + mixed.z * mixed.z + mixed.w * mixed.w);
    return {mixed.x / length, mixed.y / length, mixed.z / length, mixed.w / length};
}

// Scales first, then turns, then moves.
Matrix Matrix::Place(Vec3 position, const Quaternion& q, Vec3 scale) {
    if (q.x == 0 && q.y == 0) {  // nearly everything turns in the plane only
        float cosine = q.w * q.w - q.z * q.z;
        float sine = 2 * q.w * q.z;
        return {Vec3(cosine, sine) * scale.x, Vec3(-sine, cosine) * scale.y, Vec3(0, 0, scale.z), position};
    }
    return {Vec3(1 - 2 * (q.y * q.y + q.z * q.z), 2 * (q.x * q.y + q.w * q.z), 2 * (q.x * q.z - q.w * q.y)) * scale.x,
            Vec3(2 * (q.x * q.y - q.w * q.z), 1 - 2 * (q.x * q.x + q.z * q.z), 2 * (q.y * q.z + q.w * q.x)) * scale.y,
            Vec3(2 * (q.x * q.z + q.w * q.y), 2 * (q.y * q.z - q.w * q.x), 1 - 2 * (q.x * q.x + q.y * q.y)) * scale.z,
            position};
}

Matrix Matrix::Inverse() const {
    // Axes stay at right angles but for uneven scales on turned parents, so the general inverse is needed.
    auto cross = [](Vec3 a, Vec3 b) {
        return Vec3(a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x);
    };
    // Each flat axis is replaced by a direction at right angles to others, so that the determinant
    // needn't be 0 on its account. x comes first, then y from x, then z from both.
    Vec3 x = xAxis, y = yAxis, z = zAxis;
    bool flatX = x.Length() < 1e-9f, flatY = y.Length() < 1e-9f, flatZ = z.Length() < 1e-9f;
    if (flatX) x = flatY ? Vec3(1, 0, 0) : Vec3(y.y, -y.x, 0).Normalized();
    if (flatY) y = Vec3(-x.y, x.x, 0).Normalized();
    if (flatZ) z = cross(x, y).Normalized();
    Vec3 rowX = cross(y, z), rowY = cross(z, x), rowZ = cross(x, y);
    float determinant = Dot(x, rowX);
    // Axes that lie in one plane without being flat have no inverse: everything maps to 0.
    if (determinant == 0) return {{}, {}, {}, {}};
    // For a scale of (2, 0, 1) without a turn, x gets 1/2, y gets 0 and z gets 1.
    rowX = flatX ? Vec3() : rowX / determinant;
    rowY = flatY ? Vec3() : rowY / determinant;
    rowZ = flatZ ? Vec3() : rowZ / determinant;
    // The rows are laid out across the columns that Matrix stores.
    Matrix inverse{{rowX.x, rowY.x, rowZ.x}, {rowX.y, rowY.y, rowZ.y}, {rowX.z, rowY.z, rowZ.z}, {}};
    // Undoes the move after the turn and scale are undone, so the old origin lands on 0.
    inverse.origin = -inverse.Vector(origin);
    return inverse;
}

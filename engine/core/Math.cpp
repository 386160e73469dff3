/*
 * Computes rotations, angles, transformation matrices and keyed curves. Directions are normalized
 * first, and a zero result from that marks input without a direction, which the rotation builders
 * answer with no rotation. FromTo gives the shortest turn between two directions; LookRotation and
 * the Slerp of vectors build on it. Angles enter and leave in degrees and are radians just around
 * the trigonometric calls.
 */
#include "engine/core/Math.h"

namespace engine {

Quaternion Quaternion::AxisAngle(const Vector3& axis, float degrees) {
  // A quaternion holds half the angle: its vector part is the axis times the sine, w the cosine. A
  // zero axis leaves just w, which normalizes to no rotation unless the cosine is zero too.
  const Vector3 part = engine::Normalized(axis) * std::sin(degrees * kRadians / 2);
  return {part.x, part.y, part.z, std::cos(degrees * kRadians / 2)};
}

Quaternion Quaternion::Euler(const Vector3& degrees) {
  return AxisAngle(Vector3::Up, degrees.y) * AxisAngle(Vector3::Right, degrees.x) *
         AxisAngle(Vector3::Forward, degrees.z);
}

Quaternion Quaternion::Normalized() const {
  const float length = std::sqrt(x * x + y * y + z * z + w * w);
  return length > 0 ? Quaternion{x / length, y / length, z / length, w / length} : Quaternion{};
}

Vector3 Quaternion::EulerAngles() const {
  const Quaternion q = Normalized();
  const Vector3 right = q * Vector3::Right, up = q * Vector3::Up, forward = q * Vector3::Forward;
  // Looking straight up or down, yaw and roll are one turn: all of it is read as yaw.
  if (std::abs(forward.y) > 0.999999f) {
    return {forward.y < 0 ? 90.0f : 270.0f, WrapAngle(std::atan2(-right.z, right.x) * kDegrees), 0};
  }
  // Pitch comes from an arc sine, so other angles for the same rotation may come back: Euler(100,
  // 0, 0) reads as 80, 180, 180. In the roll, the cosine of the pitch cancels out of right.y and
  // up.y.
  return {WrapAngle(std::asin(-forward.y) * kDegrees), WrapAngle(std::atan2(forward.x, forward.z) * kDegrees),
          WrapAngle(std::atan2(right.y, up.y) * kDegrees)};
}

Vector3 Slerp(const Vector3& a, const Vector3& b, float t) {
  // Turns a part of the way towards b and blends the lengths separately: halfway from (2, 0, 0) to
  // (0, 4, 0) lies at 45 degrees with length 3.
  return Slerp({}, FromTo(a, b), t) * Normalized(a) * Lerp(Length(a), Length(b), t);
}

Quaternion Slerp(const Quaternion& a, const Quaternion& b, float t) {
  t = std::clamp(t, 0.0f, 1.0f);
  const Quaternion from = a.Normalized(), to = b.Normalized();
  const float dot = from.x * to.x + from.y * to.y + from.z * to.z + from.w * to.w;
  // Rounding may lift the dot product just above 1, where the arc cosine is NaN. For tiny angles
  // the sines below would divide by almost zero, so the plain weights stay.
  const float angle = std::acos(std::min(std::abs(dot), 1.0f));
  float p = 1 - t, q = t;
  if (angle > 0.001f) {
    p = std::sin(p * angle) / std::sin(angle);
    q = std::sin(q * angle) / std::sin(angle);
  }
  // q and -q are the same rotation; the flipped sign takes the shorter way round.
  if (dot < 0) q = -q;
  return Quaternion{p * from.x + q * to.x, p * from.y + q * to.y, p * from.z + q * to.z, p * from.w + q * to.w}
      .Normalized();
}

float Angle(const Vector3& a, const Vector3& b) {
  // Exact for small angles too, where the arc cosine is not.
  return std::atan2(Length(Cross(a, b)), Dot(a, b)) * kDegrees;
}

float Angle(const Quaternion& a, const Quaternion& b) {
  const Quaternion turn = a.Normalized().Inverse() * b.Normalized();
  // The vector part has the sine of half the turn as its length and w the cosine. Without the sign
  // of w the result stays within 180.
  return 2 * std::atan2(Length(Vector3{turn.x, turn.y, turn.z}), std::abs(turn.w)) * kDegrees;
}

float WrapAngle(float degrees) {
  // fmod keeps the sign: 725 gives 5, while -90 stays -90 and becomes 270 below.
  const float turn = std::fmod(degrees, 360.0f);
  if (std::abs(turn) < 0.0001f) return 0;  // rounding must not turn 0 into 360
  return turn < 0 ? turn + 360 : turn;
}

float AngleBetween(float from, float to) {
  // From 350 to 10 the difference -340 wraps to 20; from 10 to 350 it wraps to 340 and becomes
  // -20.
  const float turn = WrapAngle(to - from);
  return turn > 180 ? turn - 360 : turn;
}

Quaternion LookRotation(const Vector3& forward, const Vector3& up) {
  // x is where "right" must end up. It is zero when up lies along the look, and then the roll is
  // left as FromTo gives it.
  const Vector3 z = Normalized(forward), x = Normalized(Cross(up, z));
  if (z == Vector3::Zero) return {};
  if (x == Vector3::Zero) return FromTo(Vector3::Forward, z);
  // First the look itself, then the roll about it that brings "up" to its place.
  const Quaternion look = FromTo(Vector3::Forward, z);
  const Vector3 side = look * Vector3::Right;
  const float roll = std::atan2(Dot(Cross(side, x), z), Dot(side, x)) * kDegrees;
  return Quaternion::AxisAngle(z, roll) * look;
}

Quaternion FromTo(const Vector3& from, const Vector3& to) {
  const Vector3 a = Normalized(from), b = Normalized(to);
  if (a == Vector3::Zero || b == Vector3::Zero) return {};
  // The cross product and 1 + dot are the wanted quaternion times twice the cosine of half the
  // angle, which normalizing removes. At 180 degrees both vanish, hence the case below.
  const float w = 1 + Dot(a, b);
  if (w < 0.000001f) {
    // Straight back: about the upright axis if that is square to the way.
    const Vector3 axis = std::abs(a.y) < 0.9f ? Vector3::Up - a * a.y : Vector3::Right - a * a.x;
    return Quaternion::AxisAngle(axis, 180);
  }
  const Vector3 axis = Cross(a, b);
  return Quaternion{axis.x, axis.y, axis.z, w}.Normalized();
}

float SmoothDamp(float from, float to, float& velocity, float smoothTime, float dt, float maxSpeed) {
  // Borrows the vector version, so that both follow one formula.
  Vector2 speed{velocity, 0};
  const float result = SmoothDamp(Vector2{from, 0}, {to, 0}, speed, smoothTime, dt, maxSpeed).x;
  velocity = speed.x;
  return result;
}

Matrix Matrix::Place(const Vector3& position, const Quaternion& rotation, const Vector3& scale) {
  const Vector3 x = rotation * Vector3::Right * scale.x, y = rotation * Vector3::Up * scale.y,
                z = rotation * Vector3::Forward * scale.z;
  // The columns are the turned and scaled axes, then the position.
  return {{{{x.x, y.x, z.x, position.x}, {x.y, y.y, z.y, position.y}, {x.z, y.z, z.z, position.z}, {0, 0, 0, 1}}}};
}

Matrix Matrix::Inverse() const {
  // Gauss and Jordan, with the largest pivot of each column.
  std::array<std::array<double, 8>, 4> rows{};
  for (std::size_t r = 0; r < 4; ++r) {
    std::copy(m[r].begin(), m[r].end(), rows[r].begin());
    rows[r][4 + r] = 1;
  }
  for (std::size_t c = 0; c < 4; ++c) {
    std::size_t best = c;
    for (std::size_t r = c + 1; r < 4; ++r) {
      if (std::abs(rows[r][c]) > std::abs(rows[best][c])) best = r;
    }
    // With even the largest pivot zero, the matrix has no inverse.
    if (rows[best][c] == 0) return {{}};
    std::swap(rows[c], rows[best]);
    const double pivot = rows[c][c];
    for (double& cell : rows[c]) cell /= pivot;
    for (std::size_t r = 0; r < 4; ++r) {
      // Copied first, because the loop changes the cell it comes from.
      const double factor = rows[r][c];
      for (std::size_t i = 0; r != c && i < 8; ++i) rows[r][i] -= factor * rows[c][i];
    }
  }
  Matrix result;
  for (std::size_t r = 0; r < 4; ++r) {
    for (std::size_t c = 0; c < 4; ++c) result.m[r][c] = static_cast<float>(rows[r][4 + c]);
  }
  return result;
}

Matrix operator*(const Matrix& a, const Matrix& b) {
  Matrix result;
  for (std::size_t r = 0; r < 4; ++r) {
    for (std::size_t c = 0; c < 4; ++c) {
      // A new Matrix starts as the identity, so the cell must be cleared before summing.
      result.m[r][c] = 0;
      for (std::size_t i = 0; i < 4; ++i) result.m[r][c] += a.m[r][i] * b.m[i][c];
    }
  }
  return result;
}

Curve::Curve(std::vector<Key> keys) : keys_(std::move(keys)) {
  // Stable, so keys with one time keep their given order and can form a step: with (1, 0) before
  // (1, 5), the curve is 5 from time 1 on.
  std::stable_sort(keys_.begin(), keys_.end(), [](const Key& a, const Key& b) { return a.time < b.time; });
}

float Curve::At(float time) const {
  if (keys_.empty()) return 0;
  const auto next =
      std::upper_bound(keys_.begin(), keys_.end(), time, [](float t, const Key& key) { return t < key.time; });
  if (next == keys_.begin()) return keys_.front().value;
  if (next == keys_.end()) return keys_.back().value;
  const Key& last = *(next - 1);
  // upper_bound puts next strictly after time and last at or before it, so the divisor is above
  // zero.
  return Lerp(last.value, next->value, (time - last.time) / (next->time - last.time));
}

}  // namespace engine

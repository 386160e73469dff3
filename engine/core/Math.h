/*
 * Defines the value types for positions, colors, rotations, boxes, matrices and curves, with their
 * arithmetic. Parts lists a type's numbers and Join combines two values part by part; the concepts
 * Measured and Linear detect these two, and the generic operators, lengths, blends and the hash
 * are written once on top of them. Quaternion, Rect, Bounds and Matrix have Parts without Join, so
 * they get comparison and hashing but no generic sums. Comparison with == allows a small gap,
 * whereas Same and the hash work on exact values, which matters for map keys.
 */
#pragma once

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <concepts>
#include <cstddef>
#include <functional>
#include <initializer_list>
#include <limits>
#include <type_traits>
#include <vector>

// Space is left-handed with y up. Angles are degrees.
namespace engine {

inline constexpr float kPi = 3.14159265f;
inline constexpr float kRadians = kPi / 180;  // times degrees
inline constexpr float kDegrees = 180 / kPi;  // times radians

struct Vector3;

struct Vector2 {
  float x = 0, y = 0;

  // Defined below, once Vector3 is complete. Both conversions are implicit, so a detour through
  // Vector2 silently sets z to 0.
  constexpr operator Vector3() const;
  constexpr std::array<float, 2> Parts() const { return {x, y}; }
  constexpr Vector2 Join(const Vector2& b, auto f) const { return {f(x, b.x), f(y, b.y)}; }
};

struct Vector3 {
  float x = 0, y = 0, z = 0;

  // Declared here and defined after the class, because a type is incomplete inside its own body.
  static const Vector3 Zero, One, Up, Right, Forward;

  constexpr operator Vector2() const { return {x, y}; }
  constexpr std::array<float, 3> Parts() const { return {x, y, z}; }
  constexpr Vector3 Join(const Vector3& b, auto f) const { return {f(x, b.x), f(y, b.y), f(z, b.z)}; }
};

inline constexpr Vector3 Vector3::Zero{}, Vector3::One{1, 1, 1}, Vector3::Up{0, 1, 0}, Vector3::Right{1, 0, 0},
    Vector3::Forward{0, 0, 1};

constexpr Vector2::operator Vector3() const { return {x, y, 0}; }

// Parts run from 0 to 1 and may exceed 1.
struct Color {
  float r = 0, g = 0, b = 0, a = 1;

  static const Color White, Black, Clear;

  constexpr std::array<float, 4> Parts() const { return {r, g, b, a}; }
  // Alpha takes part like the other three, so White * 0.5f is also half transparent.
  constexpr Color Join(const Color& c, auto f) const { return {f(r, c.r), f(g, c.g), f(b, c.b), f(a, c.a)}; }
};

inline constexpr Color Color::White{1, 1, 1, 1}, Color::Black{0, 0, 0, 1}, Color::Clear{0, 0, 0, 0};

// Kept as set; all zeros means no rotation.
struct Quaternion {
  float x = 0, y = 0, z = 0, w = 1;

  // Turns about z first, then x, then y.
  static Quaternion Euler(const Vector3& degrees);
  static Quaternion Euler(float x, float y, float z) { return Euler({x, y, z}); }
  static Quaternion AxisAngle(const Vector3& axis, float degrees);

  constexpr std::array<float, 4> Parts() const { return {x, y, z, w}; }
  // Tells the all-zero value from the default, which has w = 1 and is a proper rotation by
  // nothing.
  constexpr bool None() const { return x == 0 && y == 0 && z == 0 && w == 0; }
  // The conjugate, which is the inverse for unit length alone; normalize first otherwise, as Angle
  // does.
  constexpr Quaternion Inverse() const { return {-x, -y, -z, w}; }
  Quaternion Normalized() const;
  Vector3 EulerAngles() const;  // each from 0 to 360
};

struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  constexpr std::array<float, 4> Parts() const { return {x, y, width, height}; }
  constexpr Vector2 Min() const { return {x, y}; }
  constexpr Vector2 Max() const { return {x + width, y + height}; }
  constexpr Vector2 Size() const { return {width, height}; }
  constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }
  // The low edges belong to the rectangle and the high ones don't, so a point on the border of two
  // neighbours lies in one of them. With no width or height it contains nothing.
  constexpr bool Contains(const Vector2& p) const {
    return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height;
  }
  // Touching edges don't count: x from 0 to 10 and x from 10 to 20 don't overlap.
  constexpr bool Overlaps(const Rect& b) const {
    return b.x < x + width && x < b.x + b.width && b.y < y + height && y < b.y + b.height;
  }
};

// A box along the axes.
struct Bounds {
  Vector3 center, extents;  // extents are half the size

  // Expects min at or below max in each part; otherwise the extents turn negative and the tests
  // below fail to match.
  static constexpr Bounds Between(const Vector3& min, const Vector3& max);

  constexpr std::array<float, 6> Parts() const {
    return {center.x, center.y, center.z, extents.x, extents.y, extents.z};
  }
  constexpr Vector3 Min() const;
  constexpr Vector3 Max() const;
  constexpr Vector3 Size() const;
  constexpr bool Contains(const Vector3& p) const;
  constexpr bool Overlaps(const Bounds& b) const;
  constexpr void Include(const Vector3& p);
  constexpr void Include(const Bounds& b);
};

// What has numbers to compare, and what can be added and scaled.
template <class T>
concept Measured = requires(const T& v) {
  v.Parts();
};
template <class T>
concept Linear = Measured<T> && requires(const T& v) {
  v.Join(v, std::plus<float>());
};

// Bit for bit the same value, as a map key needs it; == forgives rounding.
template <Measured T>
constexpr bool Same(const T& a, const std::type_identity_t<T>& b) {
  // The arrays compare as floats, so -0 equals 0, in step with the hash below, and a NaN part
  // equals nothing.
  return a.Parts() == b.Parts();
}

// The allowed gap is absolute, whatever the size of the numbers. It isn't transitive: a may equal
// b and b equal c while a and c differ.
template <Measured T>
constexpr bool operator==(const T& a, const T& b) {
  const auto p = a.Parts(), q = b.Parts();
  for (std::size_t i = 0; i < p.size(); ++i) {
    const float gap = p[i] - q[i];
    // The first test lets equal infinities pass, whose gap is NaN. The range is negated so that a
    // NaN gap counts as different.
    if (p[i] != q[i] && !(gap <= 0.00001f && gap >= -0.00001f)) return false;
  }
  return true;
}

template <Linear T>
constexpr T operator+(const T& a, const T& b) {
  return a.Join(b, std::plus<float>());
}
template <Linear T>
constexpr T operator-(const T& a, const T& b) {
  return a.Join(b, std::minus<float>());
}
template <Linear T>
constexpr T operator-(const T& a) {
  return a * -1;
}
template <Linear T>
constexpr T operator*(const T& a, float k) {
  // Joins the value with itself because Join needs two; the second part is ignored.
  return a.Join(a, [k](float p, float) { return p * k; });
}
template <Linear T>
constexpr T operator*(float k, const T& a) {
  return a * k;
}
template <Linear T>
constexpr T operator/(const T& a, float k) {
  return a.Join(a, [k](float p, float) { return p / k; });
}
// type_identity_t keeps b out of the deduction: T comes from a alone, and b may be a braced list
// or convert, as a Vector2 does to a Vector3.
template <Linear T>
constexpr T& operator+=(T& a, const std::type_identity_t<T>& b) {
  return a = a + b;
}
template <Linear T>
constexpr T& operator-=(T& a, const std::type_identity_t<T>& b) {
  return a = a - b;
}
template <Linear T>
constexpr T& operator*=(T& a, float k) {
  return a = a * k;
}
template <Linear T>
constexpr T& operator/=(T& a, float k) {
  return a = a / k;
}

// Part by part.
template <Linear T>
constexpr T Scale(const T& a, const std::type_identity_t<T>& b) {
  return a.Join(b, std::multiplies<float>());
}
template <Linear T>
constexpr T Least(const T& a, const std::type_identity_t<T>& b) {
  return a.Join(b, [](float p, float q) { return std::min(p, q); });
}
template <Linear T>
constexpr T Most(const T& a, const std::type_identity_t<T>& b) {
  return a.Join(b, [](float p, float q) { return std::max(p, q); });
}

template <Linear T>
constexpr float Dot(const T& a, const std::type_identity_t<T>& b) {
  float sum = 0;
  // Parts sets how many products are summed, so for a Color alpha counts too.
  for (float p : Scale(a, b).Parts()) sum += p;
  return sum;
}
constexpr Vector3 Cross(const Vector3& a, const Vector3& b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
template <Linear T>
float Length(const T& a) {
  return std::sqrt(Dot(a, a));
}
template <Linear T>
float Distance(const T& a, const std::type_identity_t<T>& b) {
  return Length(a - b);
}
// Zero stays zero.
template <Linear T>
T Normalized(const T& a) {
  const float length = Length(a);
  // The limit keeps tiny lengths from blowing up rounding noise. LookRotation and FromTo recognise
  // a missing direction by this zero.
  return length > 0.00001f ? a / length : T(a * 0);
}
template <Linear T>
T ClampLength(const T& a, float most) {
  const float length = Length(a);
  // An infinite limit returns the value unchanged, which SmoothDamp relies on for its default
  // speed.
  return length > most ? a * (most / length) : a;
}

// t is held between 0 and 1.
constexpr float Lerp(float a, float b, float t) { return a + (b - a) * std::clamp(t, 0.0f, 1.0f); }
template <Linear T>
constexpr T Lerp(const T& a, const std::type_identity_t<T>& b, float t) {
  return a + (b - a) * std::clamp(t, 0.0f, 1.0f);
}
Vector3 Slerp(const Vector3& a, const Vector3& b, float t);
Quaternion Slerp(const Quaternion& a, const Quaternion& b, float t);

// The least angle between the two, 0 to 180.
float Angle(const Vector3& a, const Vector3& b);
float Angle(const Quaternion& a, const Quaternion& b);
// An angle brought into 0 to 360, and the short way from one angle to another, -180 to 180.
float WrapAngle(float degrees);
float AngleBetween(float from, float to);

// Looks along `forward`; no direction means no rotation.
Quaternion LookRotation(const Vector3& forward, const Vector3& up = Vector3::Up);
Quaternion FromTo(const Vector3& from, const Vector3& to);

// `b` first, then `a`.
constexpr Quaternion operator*(const Quaternion& a, const Quaternion& b) {
  // An all-zero factor counts as no rotation; multiplied out, it would wipe out the other one.
  if (a.None()) return b;
  if (b.None()) return a;
  return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
          a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}
// Equals q * v * inverse of q with fewer products, provided q has unit length; other lengths
// distort the vector. All zeros leave v as it is. Turning Forward by 90 degrees about Up: side is
// (1.41, 0, 0), its share with w is (1, 0, 0), the last cross product is (0, 0, -1), and the sum
// is Right.
constexpr Vector3 operator*(const Quaternion& q, const Vector3& v) {
  const Vector3 axis{q.x, q.y, q.z}, side = Cross(axis, v) * 2;
  return v + side * q.w + Cross(axis, side);
}

// Follows a moving target like a damped spring; `velocity` is kept by the caller between the calls.
float SmoothDamp(float from, float to, float& velocity, float smoothTime, float dt,
                 float maxSpeed = std::numeric_limits<float>::infinity());
template <Linear T>
T SmoothDamp(const T& from, const std::type_identity_t<T>& to, T& velocity, float smoothTime, float dt,
             float maxSpeed = std::numeric_limits<float>::infinity()) {
  // Keeps the division below from meeting zero.
  smoothTime = std::max(smoothTime, 0.0001f);
  const float omega = 2 / smoothTime, x = omega * dt;
  // Approximates e^-x by a fraction. For dt of zero or more it stays above 0 and at most 1, so a
  // long frame can't make the spring explode.
  const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
  // The speed limit works by shortening the gap: the step then heads for from - gap, a point
  // nearer than the target.
  const T gap = ClampLength(from - to, maxSpeed * smoothTime);
  const T push = (velocity + gap * omega) * dt;
  // Needs push from the old velocity, so it must follow that line. From 0 to 10 at rest with
  // smoothTime 1 and dt 0.1: omega is 2, decay 0.819, gap -10 and push -2, so velocity becomes
  // 3.28 and the result 10 - 12 * 0.819, about 0.17.
  velocity = (velocity - push * omega) * decay;
  const T result = from - gap + (gap + push) * decay;
  // Positive when the result lies beyond the target as seen from the start.
  if (Dot(to - from, result - to) <= 0) return result;
  velocity = velocity * 0;  // it would run past the target
  return to;
}

constexpr Bounds Bounds::Between(const Vector3& min, const Vector3& max) { return {(min + max) / 2, (max - min) / 2}; }
constexpr Vector3 Bounds::Min() const { return center - extents; }
constexpr Vector3 Bounds::Max() const { return center + extents; }
constexpr Vector3 Bounds::Size() const { return extents * 2; }
// Tests the point as a box without size, so the borders belong to the box, unlike the high edges
// of a Rect.
constexpr bool Bounds::Contains(const Vector3& p) const { return Overlaps({p, {}}); }
constexpr bool Bounds::Overlaps(const Bounds& b) const {
  // Two boxes meet when, along each axis, their centers are no further apart than their half sizes
  // together. Touching counts.
  const Vector3 gap = center - b.center, reach = extents + b.extents;
  return gap.x <= reach.x && -gap.x <= reach.x && gap.y <= reach.y && -gap.y <= reach.y && gap.z <= reach.z &&
         -gap.z <= reach.z;
}
constexpr void Bounds::Include(const Vector3& p) { Include(Bounds{p, {}}); }
// A default Bounds is the point at the origin, not an empty box, so growing one from it takes in
// the origin. Start from the first point or box instead.
constexpr void Bounds::Include(const Bounds& b) { *this = Between(Least(Min(), b.Min()), Most(Max(), b.Max())); }

// Rows of an affine or projecting transformation.
struct Matrix {
  // Indexed row first, then column; vectors count as columns, so the move stands in the last
  // column.
  std::array<std::array<float, 4>, 4> m{{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}}};

  // Scales first, then turns, then moves.
  static Matrix Place(const Vector3& position, const Quaternion& rotation, const Vector3& scale = Vector3::One);

  constexpr std::array<float, 16> Parts() const {
    std::array<float, 16> all{};
    for (std::size_t i = 0; i < 16; ++i) all[i] = m[i / 4][i % 4];
    return all;
  }
  // Leaves out the move, as suits directions and offsets.
  constexpr Vector3 Direction(const Vector3& v) const { return {Along(0, v), Along(1, v), Along(2, v)}; }
  constexpr Vector3 Point(const Vector3& p) const {
    const Vector3 moved = Direction(p) + Vector3{m[0][3], m[1][3], m[2][3]};
    const float w = Along(3, p) + m[3][3];
    // An affine matrix gives w = 1 and needs no division; a projecting one divides by w. At w = 0
    // there is no finite point, and the undivided value is returned.
    return w == 0 || w == 1 ? moved : moved / w;
  }
  Matrix Inverse() const;  // all zeros when there is none

 private:
  constexpr float Along(std::size_t row, const Vector3& v) const {
    return m[row][0] * v.x + m[row][1] * v.y + m[row][2] * v.z;
  }
};

// The product applies b first, then a, like the product of quaternions.
Matrix operator*(const Matrix& a, const Matrix& b);

// Values over time: linear between the keys, held before the first and after the last.
class Curve {
 public:
  struct Key {
    float time = 0, value = 0;
  };

  Curve() = default;
  // Hands over to the vector constructor, which does the sorting.
  Curve(std::initializer_list<Key> keys) : Curve(std::vector<Key>(keys)) {}
  explicit Curve(std::vector<Key> keys);

  float At(float time) const;  // 0 without keys
  // The time of the last key, not the span between the keys: keys at 2 and 5 give 5.
  float Length() const { return keys_.empty() ? 0 : keys_.back().time; }
  const std::vector<Key>& Keys() const { return keys_; }

 private:
  // Sorted by time from construction on and not changed afterwards; the binary search in At and
  // the end time in Length depend on it.
  std::vector<Key> keys_;
};

}  // namespace engine

// Values that are equal under == may hash differently, so a hash map over these types needs Same
// as its key comparison.
template <engine::Measured T>
struct std::hash<T> {
  std::size_t operator()(const T& value) const {
    std::size_t sum = 0;
    for (float part : value.Parts()) {
      sum = (sum ^ std::bit_cast<std::uint32_t>(part + 0.0f)) * 0x9E3779B97F4A7C15u;  // -0 counts as 0
      // The product gathers its mixing in the high bits; this brings them down to the low ones,
      // which tables often use to pick a bucket.
      sum ^= sum >> 32;
    }
    return sum;
  }
};

#pragma once

#include "engine/core/Json.h"
#include "engine/core/Math.h"
#include "engine/draw/Raster.h"
#include "engine/motion/AnimatorController.h"

namespace engine {

class Animator;

// A place, a turn and a size, as the three axes that they make of those of a space.
struct Axes {
  Vector3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1}, at;

  static Axes Of(const Vector3& at, const Quaternion& turn, const Vector3& scale = Vector3::One);
  Vector3 Direction(const Vector3& v) const { return right * v.x + up * v.y + forward * v.z; }
  Vector3 Point(const Vector3& p) const { return at + Direction(p); }
  // What lies in `inner`'s space, in the space around this one.
  Axes operator*(const Axes& inner) const {
    return {Direction(inner.right), Direction(inner.up), Direction(inner.forward), Point(inner.at)};
  }
};

Color ColorOfText(std::string_view text);  // "#rrggbb"

// What a model looks like: solids with flat faces on the joints of a body, marks on the ground below, and how the
// joints turn while the model's animator plays a state.
class Figure {
 public:
  // A solid with a base and a top of the same number of corners. The first ones are the base.
  struct Solid {
    int joint = 0;
    Color color;
    std::vector<Vector3> points;  // in the joint's space
    float size = 0;               // half its longest way across
  };
  struct Mark {
    Raster::Mark shape = Raster::Mark::Disc;
    Color color;
    float radius = 1;
  };

  // By the path of its file; none when there is no such figure. Read when it is first seen.
  static const Figure* Find(std::string_view path);

  const std::vector<Solid>& Solids() const { return solids_; }
  const std::vector<Mark>& Marks() const { return marks_; }
  float Reach() const { return reach_; }  // of its farthest point from its feet
  bool Moves() const { return !motions_.empty(); }

  // Where its joints are, in the model's space. Without an animator it stands; `since` tells those apart that move
  // alike.
  void Pose(const Animator* animator, float since, std::vector<Axes>& joints) const;
  // The joint that a node of this name goes with, or -1.
  int JointOf(std::string_view node) const;

  void Read(const Json& record);

 private:
  struct Joint {
    std::string name, node;
    int parent = -1;
    Vector3 at;
  };
  struct Key {
    float time;
    Vector3 value;
  };
  struct Track {
    int joint;
    bool moves;  // instead of turning
    std::vector<Key> keys;
    Vector3 At(float time) const;
  };
  // While the animator plays one of the states, or has a parameter at a value; without one, at any but 0.
  struct Motion {
    std::vector<NameHash> states;
    std::optional<NameHash> parameter;
    std::optional<float> value;
    float seconds = 1;
    bool once = false;  // when its state has ended, the next motion that fits goes on
    std::vector<Track> tracks;
  };

  int Joined(std::string_view name) const;
  Color Paint(const std::string& color) const;
  void AddSolid(const Json& record);
  void AddMotion(const Json& record);
  const Motion* Now(const Animator& animator) const;

  std::vector<Joint> joints_;
  std::vector<Solid> solids_;
  std::vector<Mark> marks_;
  std::vector<Motion> motions_;
  std::map<std::string, Color, std::less<>> colors_;
  float reach_ = 0;
};

}  // namespace engine

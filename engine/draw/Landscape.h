#pragma once

#include "engine/core/Json.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// The level ground of a scene with what lies on it and what grows there, and the sky above. Its file is read when it is
// first seen.
class Landscape : public Component {
 public:
  struct Area {
    Color color;
    std::vector<Vector2> outline;  // convex; x and z
  };
  struct Growth {
    std::string figure;
    Vector3 at;
    float turn = 0, size = 1;
  };
  struct View {
    Color light{0.64f, 0.68f, 0.52f}, dark{0.6f, 0.64f, 0.48f};  // the tiles of the ground
    Color sky{0.5f, 0.66f, 0.74f}, haze{0.8f, 0.84f, 0.8f}, hills{0.5f, 0.58f, 0.56f};
    float tile = 4;
    Rect ground;
    std::vector<Area> areas;
    std::vector<Growth> growth;

    static constexpr float kMostHaze = 0.85f;
    // How much of what is that far away is lost in it.
    float Haze(float distance) const {
      constexpr float kFrom = 28, kOver = 110;
      return std::clamp((distance - kFrom) / kOver, 0.0f, kMostHaze);
    }
  };

  static Landscape* Current(int layers);  // the one that shows on these layers, if there is one
  const View& Seen();

  std::optional<Vector3> subject;  // what grows before it is seen through

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override;

 private:
  static View Read(const Json& record);

  std::string file_;
  std::unique_ptr<View> view_;
};

}  // namespace engine

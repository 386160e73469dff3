#pragma once

#include "util/Names.h"

namespace G {

// How a window wants a player's model shown in its `RoleShowModelView`.
struct ModelVariable {
  std::string Source;  // the window that asks
  int ModelAvatar = -1, WeaponAvatar = -1, CareerId = -1;
  int bodyDressId = 0, faceDressId = 0;
  std::int64_t id = 0;
  bool ShowShadows = false;
  bool ShowMirror = false;        // the picture comes a little later, with the model at the usual angle
  Ref<SceneNode> Model;           // once it has been built
  float rotation = 0;             // yaw on the stage
  bool setParentRotation = true;  // the stage faces the scene's camera

  static std::optional<ModelVariable> OfHero();  // as the hero looks now; none without one
};

}  // namespace G

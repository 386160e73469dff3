#pragma once

namespace G {

class SceneController {
 public:
  static void loadSceneFinished() {}
};

}  // namespace G

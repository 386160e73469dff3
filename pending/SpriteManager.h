#pragma once

namespace G {

class SpriteManager {
 public:
  static void UnloadAtlas() {}
};

}  // namespace G

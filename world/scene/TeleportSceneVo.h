#pragma once

namespace G {

// The server's order to change the scene.
struct TeleportSceneVo {
  int mapTemplateId = 0;    // the scene's id
  int x = 0, y = 0, z = 0;  // hundredths
  int line = 0;
};

}  // namespace G

#include "hud/redpoints/RedPointItem.h"

namespace G {

void RegisterRedPoints() {
  Register<RedPointItem>();
  Register<RedPointSceneNode>();
}

}  // namespace G

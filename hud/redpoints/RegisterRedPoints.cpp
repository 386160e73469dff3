#include "hud/redpoints/RedPointItem.h"

namespace G {

void RegisterRedPoints() {
  Register<RedPointItem>("RedPointItem");
  Register<RedPointSceneNode>("RedPointSceneNode");
}

}  // namespace G

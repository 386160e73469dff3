/*
 * Registers the two red point components and adds `RedPointRound` to the data updaters.
 */
#include "hud/redpoints/RedPointItem.h"
#include "hud/redpoints/RedPointRound.h"

namespace G {

void RegisterRedPoints() {
  Register<RedPointItem>();
  Register<RedPointSceneNode>();
  DataModelManager::RegisterDataUpdater(&RedPointRound::Instance());
}

}  // namespace G

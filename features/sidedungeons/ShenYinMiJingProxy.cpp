/*
 * Asks the server for a box, naming the map and enemy count that the latest messages left in the
 * proxy.
 */
#include "features/sidedungeons/ShenYinMiJingProxy.h"

#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

void ShenYinMiJingProxy::OpenBox(int slot) const {
  Request(ProtocolIn::CMD_MYSTERY_CHOSEBOX, m_mapId, static_cast<std::int16_t>(slot),
          static_cast<std::int16_t>(m_enemyCount));
}

}  // namespace G

/*
 * Decides who may draw a dreamland prize, sends the chest requests, and turns best clear times
 * into stars. The times arrive as dungeon lists from the server and are kept by dungeon id, and
 * the stars are worked out on each call.
 */
#include "features/sidedungeons/DreamlandProxy.h"

#include "config/records/DungeonPo.h"
#include "features/dungeons/DungeonType.h"
#include "features/role/RoleInfoProxy.h"
#include "net/Request.h"
#include "net/messages/SideDungeons.h"
#include "net/wire/ProtocolIn.h"

namespace G {

bool DreamlandProxy::IsOutgrown(const DungeonPo& dungeon) {
  constexpr int kMostLevelsAbove = 19;
  // For a dungeon that needs level 30, level 49 still draws and level 50 doesn't.
  return dungeon.type == DungeonType::Dreamland && MyRole().level - dungeon.needLv > kMostLevelsAbove;
}

bool DreamlandProxy::DrawsPrize(const DungeonPo& dungeon) const {
  return dungeon.type == DungeonType::Dreamland && !IsOutgrown(dungeon) && m_dreamlandPoint > 0;
}

void DreamlandProxy::OpenChest(int chest) { Request(ProtocolIn::CMD_SHENBING_CHOUJIANG, chest); }

void DreamlandProxy::OpenAllChests() { Request(ProtocolIn::CMD_SHENBING_CHOUJIANG_GRAB_ALL); }

void NewDreamlandProxy::Init() {
  On(&NewDreamlandProxy::ResponseS2CDungeonList);
  DataModelManager::RegisterDataModel(this);
}

int NewDreamlandProxy::GetStar(int dungeonId) const {
  const auto best = dungeonTime.find(dungeonId);
  // A dungeon without a recorded time earns 0 stars, and its row isn't looked up.
  return best == dungeonTime.end() ? 0 : StarsFor(*Find<DungeonPo>(dungeonId), best->second);
}

int NewDreamlandProxy::StarsFor(const DungeonPo& dungeon, int seconds) {
  int stars = 0;
  for (const int limit : {dungeon.para1, dungeon.para2, dungeon.para3}) {
    // The limits are in milliseconds and must run from the loosest to the tightest, as the first
    // one missed ends the count. With 180000, 120000 and 60000, a time of 100 seconds earns 2
    // stars; meeting a limit exactly counts. The LL widens the product so that it can't overflow
    // an int.
    if (seconds * 1000LL > limit) break;
    ++stars;
  }
  return stars;
}

void NewDreamlandProxy::ResponseS2CDungeonList(const msg::S2CDungeonList& record) {
  // Merges into the map: a newer time replaces the old one, and dungeons that the message doesn't
  // name keep theirs.
  for (const auto& best : record.dungeonId) dungeonTime[best.key] = best.value;
}

}  // namespace G

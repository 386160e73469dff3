/*
 * Builds the tree of leads from the server's catalog entries: a kind holds maps, and a map holds
 * monsters. GetOrCreateScene finds or adds the map, AddMonster puts an entry into it, and
 * GotoMonsterPoint starts the walk to the monster. Config records supply the names and the
 * recommended fight value.
 */
#include "features/games/SsFeQdActivityItem.h"

#include "config/define/MapType.h"
#include "config/records/DungeonPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "net/messages/Games.h"
#include "util/Text.h"
#include "world/characters/AutoFindVo.h"
#include "world/scene/SceneController.h"

namespace G {

// The message gives coordinates in hundredths: an x of 1250 becomes 12.5, and the cast comes first
// so that the fraction survives. Its monsterId is the uid here, its tempMonsterId the config id.
SsFeQdActivityMonsterItem::SsFeQdActivityMonsterItem(int sceneId, const msg::MonsterCatalog& entry)
    : Position{static_cast<float>(entry.x) / 100, 0, static_cast<float>(entry.z) / 100},
      SceneId(sceneId),
      SceneUid(entry.mapId),
      MonsterUid(entry.monsterId),
      MonsterId(entry.tempMonsterId) {
  const auto monster = Find<NewMonsterPo>(MonsterId);
  // Without a config record the item keeps its ids and position, with an empty name and zeros for
  // the rest.
  if (!monster) return;
  Name = monster->name().Text();
  if (!monster->function.Empty()) MonsterFunction = text::Int(monster->function);
  if (const auto dungeon = Find<DungeonPo>(monster->fuBenID)) RecommendFightValue = dungeon->recommendFightValue;
}

void SsFeQdActivityMonsterItem::GotoMonsterPoint() const {
  SceneController::autoFindRoad({.findType = MapType::TYPE_NPC,
                                 .sceneId = SceneId,
                                 .monsterId = MonsterId,
                                 .targetPos = Position,
                                 .targetUid = MonsterUid,
                                 .mapUid = SceneUid});
}

SsFeQdActivitySceneItem::SsFeQdActivitySceneItem(int sceneId) : SceneId(sceneId) {
  if (const auto scene = Find<ScenePo>(sceneId)) Name = scene->name().Text();
}

void SsFeQdActivitySceneItem::AddMonster(const msg::MonsterCatalog& entry) {
  if (!DicMonster.Find(entry.monsterId))
    DicMonster.Add(entry.monsterId, New<SsFeQdActivityMonsterItem>(SceneId, entry));
}

Ptr<SsFeQdActivitySceneItem> SsFeQdActivityItem::GetOrCreateScene(int sceneId) {
  // Hands out the stored pointer, so what a caller adds to the scene is seen through DicScene too.
  if (const auto* known = DicScene.Find(sceneId)) return *known;
  return DicScene.Add(sceneId, New<SsFeQdActivitySceneItem>(sceneId));
}

}  // namespace G

#pragma once

#include "util/Names.h"
#include "util/OrderedMap.h"

namespace msg {
struct MonsterCatalog;
}

namespace G {

// A monster that a lead points to.
struct SsFeQdActivityMonsterItem {
  SsFeQdActivityMonsterItem(int sceneId, const msg::MonsterCatalog& entry);
  void GotoMonsterPoint() const;

  Vector3 Position;               // at height 0: the path finds the ground
  int SceneId = 0, SceneUid = 0;  // the map, and its instance
  int MonsterUid = 0, MonsterId = 0;
  std::string Name;
  int MonsterFunction = 0;
  int RecommendFightValue = 0;
};

// A map with leads.
struct SsFeQdActivitySceneItem {
  explicit SsFeQdActivitySceneItem(int sceneId);
  void AddMonster(const msg::MonsterCatalog& entry);  // the first of a uid counts

  int SceneId = 0;
  std::string Name;
  bool IsFirstRequest = false;                                 // its monsters have been asked for and told
  OrderedMap<int, Ptr<SsFeQdActivityMonsterItem>> DicMonster;  // by uid
};

// The leads of one kind.
struct SsFeQdActivityItem {
  Ptr<SsFeQdActivitySceneItem> GetOrCreateScene(int sceneId);

  OrderedMap<int, Ptr<SsFeQdActivitySceneItem>> DicScene;
};

}  // namespace G

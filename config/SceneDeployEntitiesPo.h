#pragma once

#include "util/Names.h"

namespace engine {
struct Xml;
}

namespace G {

// An entity placed in a scene.
struct SceneDeployEntityRecordPo {
  int groupId = 0, priority = 0, onlyId = 0, dalayEnter = 0, directTrigger = 0, monsterid = 0;
  float rotate = 0;
  int interval = 0, tag = 0, activeRangeSize = 0, aiBehaviour = 0;
  std::string pathName;
  int pathType = 0;
  float x = 0, y = 0, z = 0;
  std::string hiddenButtonList;

  Vector3 Position() const { return {x, y, z}; }
};

// All entities placed in a scene, out of the deploy file named by its id.
class SceneDeployEntitiesPo {
 public:
  using Records = List<Ptr<SceneDeployEntityRecordPo>>;

  // Once; later calls do nothing.
  void LoadSceneEntity(int sceneId);
  // Raises at a malformed file.
  static Records readXML(std::string_view xmlText);
  static Records readXML(const engine::Xml& root);

  // Of the current scene: the middle of each group of monsters with the same priority, by priority.
  static std::map<int, Vector3> GetSceneMapPointById(int sceneId);
  // One of the monster's places in the current scene, picked at random, or none.
  static Ptr<SceneDeployEntityRecordPo> GetSceneDeployEntityRecordPoById(int sceneId, int monsterId);

  Records sceneDeployEntityRecordPoList;  // in the order of the file; none until one was read
};

}  // namespace G

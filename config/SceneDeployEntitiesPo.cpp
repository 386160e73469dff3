/*
 * Reads the entities placed in a scene from an XML file and answers where its monsters stand.
 * `LoadSceneEntity` finds the file by scene id in a bundle and keeps the list that `readXML`
 * builds, one record per element. The static queries do not load anything: they read the list that
 * `SceneController` holds for the current scene, and find nothing until it is filled.
 */
#include "config/SceneDeployEntitiesPo.h"

#include "config/define/RoleType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/Output.h"
#include "engine/core/Random.h"
#include "engine/core/Xml.h"
#include "resource/bundles/AssetBundleManager.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Text.h"
#include "world/scene/SceneController.h"

namespace G {

void SceneDeployEntitiesPo::LoadSceneEntity(int sceneId) {
  // Any list that was read blocks further loading, even for another scene id. A failed attempt
  // leaves it unset, so a later call tries again.
  if (sceneDeployEntityRecordPoList) return;
  const auto bundle = AssetBundleManager::GetLoadedAssetBundle("config_bundle_scenedeploy.bundle");
  // A missing bundle ends this silently, while a missing file is logged.
  if (!bundle) return;
  const auto file = bundle->Asset<engine::TextAsset>(std::to_string(sceneId));
  if (!file) return DebugUtil::log(Format("Load scene deploy file: {0} failed.", sceneId), DebugUtil::INFO);
  // The list is assigned only after the whole file was read, so a fault in it leaves no partial
  // list.
  engine::Guard("scene deploy file", [&] { sceneDeployEntityRecordPoList = readXML(file->Text()); });
}

static Ptr<SceneDeployEntityRecordPo> SceneDeployRecord(const engine::Xml& entity) {
  const auto record = New<SceneDeployEntityRecordPo>();
  const auto read = [&](const char* name, auto& value) {
    const std::string& text = entity.Get(name);
    // `value` is declared as `auto&`, so its type is a reference and must be compared with `int&`,
    // not `int`. The type of the field alone picks the conversion; whatever is neither int nor
    // float is taken as text.
    if constexpr (std::is_same_v<decltype(value), int&>) {
      value = text::Int(text);
    } else if constexpr (std::is_same_v<decltype(value), float&>) {
      value = text::Float(text);
    } else {
      value = text;
    }
  };
  read("groupId", record->groupId);
  read("priority", record->priority);
  read("onlyId", record->onlyId);
  read("dalayEnter", record->dalayEnter);
  read("directTrigger", record->directTrigger);
  read("monsterid", record->monsterid);
  read("rotate", record->rotate);
  read("interval", record->interval);
  read("tag", record->tag);
  read("activeRangeSize", record->activeRangeSize);
  read("aiBehaviour", record->aiBehaviour);
  read("pathName", record->pathName);
  read("pathType", record->pathType);
  read("x", record->x);
  read("y", record->y);
  read("z", record->z);
  read("hiddenButtonList", record->hiddenButtonList);
  return record;
}

SceneDeployEntitiesPo::Records SceneDeployEntitiesPo::readXML(std::string_view xmlText) {
  return readXML(engine::Xml::Parse(xmlText, "scene deploy file"));
}

SceneDeployEntitiesPo::Records SceneDeployEntitiesPo::readXML(const engine::Xml& root) {
  if (root.name != "RECORDS") throw Fault(Fault::Kind::Format, "no RECORDS in a scene deploy file");
  std::vector<Ptr<SceneDeployEntityRecordPo>> records;
  for (const auto& entity : root.children) {
    if (entity.kind != engine::Xml::Kind::Element) {
      // One stray child rejects the whole file, and the records read so far are dropped.
      throw Fault(Fault::Kind::Format, "a scene deploy file holds more than elements");
    }
    records.push_back(SceneDeployRecord(entity));
  }
  return records;
}

static std::vector<Ptr<SceneDeployEntityRecordPo>> SceneDeployOfCurrentScene() {
  const auto& entities = SceneController::sceneDeployEntitiesPo;
  if (!entities || !entities->sceneDeployEntityRecordPoList) return {};
  // Copies the list but not the records, which the caller shares with the scene.
  return *entities->sceneDeployEntityRecordPoList;
}

std::map<int, Vector3> SceneDeployEntitiesPo::GetSceneMapPointById(int /*sceneId*/) {
  std::map<int, std::pair<Vector3, int>> groups;  // sum and number of places
  for (const auto& record : SceneDeployOfCurrentScene()) {
    const auto kind = Find<NewMonsterPo>(record->monsterid);
    // Priority 0 means that the place belongs to no group. Unknown ids and kinds other than
    // monsters are left out, too.
    if (record->priority == 0 || !kind || kind->monsterType != RoleType::MONSTER) continue;
    // A new group starts with a count of 0 and is counted at once, so the division below has at
    // least 1 as its divisor.
    auto& [sum, count] = groups[record->priority];
    sum = sum + record->Position();
    ++count;
  }
  std::map<int, Vector3> points;
  // Two places of one priority at x = 2 and x = 6 sum up to 8 and give a point at x = 4.
  for (const auto& [priority, group] : groups) points[priority] = group.first / static_cast<float>(group.second);
  return points;
}

Ptr<SceneDeployEntityRecordPo> SceneDeployEntitiesPo::GetSceneDeployEntityRecordPoById(int sceneId, int monsterId) {
  const auto scene = SceneController::curScenePo;
  // The list belongs to the current scene, so another scene's id gets none.
  if (!scene || scene->id != sceneId) return {};
  std::vector<Ptr<SceneDeployEntityRecordPo>> places;
  for (const auto& record : SceneDeployOfCurrentScene()) {
    if (record->monsterid == monsterId) places.push_back(record);
  }
  // Without any place there is no valid index to draw, hence the check first.
  return places.empty() ? nullptr : places[Random::Int(0, static_cast<int>(places.size()))];
}

}  // namespace G

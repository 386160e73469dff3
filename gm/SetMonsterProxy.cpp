/*
 * Places monsters in the current scene, either from a typed form or from the scene's XML file, and
 * writes what stands there back to that file. Both ways in meet in Place, which hangs the finished
 * model under the Monster root with its attributes kept as text. No list is held here: the nodes
 * under that root are the only record, and SaveXML walks them. The file's name and the record ids
 * come from curScenePo, so reading and saving need a current scene.
 */
#include "gm/SetMonsterProxy.h"

#include "config/SceneDeployEntitiesPo.h"
#include "config/StaticGroup.h"
#include "config/define/RoleType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "engine/core/Files.h"
#include "engine/core/Random.h"
#include "engine/core/Xml.h"
#include "engine/device/App.h"
#include "engine/space/NavAgent.h"
#include "gm/TypedNumber.h"
#include "util/DebugUtil.h"
#include "util/Numbers.h"
#include "world/Ground.h"
#include "world/characters/Hero.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneItemRootController.h"

namespace G {

// The first missing field ends the call with its own tip, and nothing is placed until every check
// has passed. Which fields are needed depends on the count: an empty MonsterNum means 1 and asks
// for Rotate, while "5" asks for MonsterRange instead.
void SetMonsterProxy::AddMonster(const Form& form) {
  if (form.Monsterid.empty()) return Tip(21800498);
  if (form.Groupid.empty()) return Tip(21800499);
  if (form.Interval.empty()) return Tip(21800500);
  const auto count = form.MonsterNum.empty() ? 1 : TypedInt(form.MonsterNum);
  // TypedInt has already shown the tip, so this return stays silent.
  if (!count) return;
  const bool single = *count <= 1;
  if (!single && form.MonsterRange.empty()) return Tip(21800501);
  if (single && form.Rotate.empty()) return Tip(21800502);
  const auto monster = Find<NewMonsterPo>(text::Int(form.Monsterid, -1));
  if (!monster) return Tip(21800504);
  const auto attr = AttributesOf(form);
  // The value that the chosen mode doesn't use becomes a present 0, so the check below can fail
  // only on a field that matters. That check tests presence, not value: a typed 0 passes.
  const auto yaw = single ? text::TryFloat(form.Rotate) : 0;
  const auto range = single ? 0 : text::TryInt(form.MonsterRange);
  if (!attr || !yaw || !range) return AskForNumber();

  const Vector3 centre = SceneController::CurrentHero()->Position();
  if (single) return PlaceOnGround(monster, *attr, centre, *yaw);
  // The offsets are drawn separately for x and z, so the monsters fill a square, not a circle:
  // with a range of 5, each lands up to 5 away along either axis. A spot without ground costs only
  // that one monster and shows a tip.
  const auto scatter = [reach = static_cast<float>(*range)] { return Random::Float(-reach, reach); };
  for (int i = 0; i < *count; ++i) {
    const auto anyYaw = static_cast<float>(Random::Int(0, 360));
    PlaceOnGround(monster, *attr, centre + Vector3{scatter(), 0, scatter()}, anyYaw);
  }
}

// None unless all that goes to the file is a number: a single bad one would cost the readers the whole scene.
std::optional<SetMonsterProxy::Attributes> SetMonsterProxy::AttributesOf(const Form& form) {
  Attributes attr{form.Groupid,   form.Priority, form.DalayEnter, form.DirectTrigger,
                  form.Monsterid, form.Rotate,   form.Interval,   form.Tag};
  // Two fields are left out of the check. AddMonster has already found a row for monsterid, and
  // SaveXML writes rotate anew from the node.
  for (auto* value :
       {&attr.groupId, &attr.priority, &attr.dalayEnter, &attr.directTrigger, &attr.interval, &attr.tag}) {
    if (value->empty()) *value = "0";
    if (!text::TryInt(*value)) return std::nullopt;
  }
  return attr;
}

// Only x and z choose the spot; the height comes from the ground found there. The attributes are
// taken by value, so each monster of a group gets its own copy.
void SetMonsterProxy::PlaceOnGround(Row<NewMonsterPo> monster, Attributes attr, Vector3 at, float yaw) {
  const auto ground = GroundBelow({at.x, 0, at.z});
  if (!ground) return Tip(21800503);
  SetPlace(attr, at);
  Place(monster, std::move(attr), *ground, yaw);
}

void SetMonsterProxy::Place(Row<NewMonsterPo> monster, Attributes attr, Vector3 at, float yaw) {
  // The root is captured before the model is requested, so a model that arrives after a scene
  // change is destroyed and doesn't land in the next scene.
  const auto root = SceneItemRootController::getRootByType(SceneItemRootType::Monster);
  const auto place = [=](const Ref<SceneNode>& model) {
    if (!root) return Destroy(model);  // its scene has gone meanwhile
    model->SetParent(root, false);
    model->Transform().SetLocalPosition(at);
    model->Transform().SetLocalEuler({0, yaw, 0});
    // This component is what makes the node count as a placed monster: SaveXML skips children
    // without it.
    model->Add<MonsterInMapAttr>()->setBaseAttr(attr);
    const bool wall = monster->monsterType == RoleType::AIRWALL || monster->monsterType == RoleType::AIRWALL_FAKE;
    if (!wall) model->Add<NavAgent>()->avoidance = false;
  };
  SceneNodeFactory::creatTemplate(monster->model, place, [monster] { LogBadMonster(monster->id); });
}

void SetMonsterProxy::LogBadMonster(int id) {
  DebugUtil::log(Format("NewMonsterPo id={0}的数据出错了", id), DebugUtil::ERROR);
}

void SetMonsterProxy::SetPlace(Attributes& attr, Vector3 at) {
  attr.x = Format("{0}", at.x);
  attr.y = Format("{0}", at.y);
  attr.z = Format("{0}", at.z);
}

std::string SetMonsterProxy::Path() {
  return Format("{0}/Korvath/Config/SceneDeploy/{1}.xml", App::Data(), SceneController::curScenePo->id);
}

// The file is used in two forms: typed records give position and yaw, the raw attributes travel on
// as text. They are paired by index, so readXML must yield one record per child in the same order.
// When nothing can be read, the scene stays as it is. Reading twice and then saving writes each
// monster twice.
void SetMonsterProxy::ReadXML() {
  const auto file = Files::Read(Path());
  if (!file) return;
  const Xml root = Xml::Parse(*file, "scene deploy file");
  const auto records = SceneDeployEntitiesPo::readXML(root);
  for (std::size_t i = 0; i < root.children.size(); ++i) {
    const Xml& entity = root.children[i];
    const auto record = records.at(static_cast<int>(i));
    const auto monster = Find<NewMonsterPo>(record->monsterid);
    // A record without a row gets no node, so the next save leaves it out of the file.
    if (!monster) {
      LogBadMonster(record->monsterid);
      continue;
    }
    Place(monster,
          {entity.Get("groupId"), entity.Get("priority"), entity.Get("dalayEnter"), entity.Get("directTrigger"),
           entity.Get("monsterid"), entity.Get("rotate"), entity.Get("interval"), entity.Get("tag"), entity.Get("x"),
           entity.Get("y"), entity.Get("z")},
          record->Position(), record->rotate);
  }
}

void SetMonsterProxy::SaveXML() {
  constexpr float kRounding = 0.001f;  // a yaw set to 90 may read back as 89.99999
  const auto root = SceneItemRootController::getRootByType(SceneItemRootType::Monster);
  Xml file{.name = "RECORDS"};
  for (int i = 0; i < root->ChildCount(); ++i) {
    const auto placement = root->Child(i)->Get<MonsterInMapAttr>();
    if (!placement) continue;
    const Transform& place = placement->Node().Transform();
    Attributes attr = placement->BaseAttr();
    SetPlace(attr, place.Position());
    // With the rounding, 89.99999 becomes 90.00099 and is cut to 90. The remainder turns a full
    // circle into 0: 359.9999 gives 360, then 0.
    attr.rotate = std::to_string(ToInt(place.Euler().y + kRounding) % 360);
    file.children.push_back(NodeOf(attr, i));
    // This must stay last because it moves attr away, after NodeOf has read it.
    placement->setBaseAttr(std::move(attr));
  }
  Files::Write(Path(), file.Write());
}

// The index is the place among the root's children, so skipped children leave gaps in onlyId. For
// scene 1001 the first child gets "10011".
engine::Xml SetMonsterProxy::NodeOf(const Attributes& attr, int index) {
  return {.name = "RECORD",
          .attributes = {
              {"groupId", attr.groupId},
              {"priority", attr.priority},
              {"onlyId", Format("{0}{1}", SceneController::curScenePo->id, index + 1)},
              {"dalayEnter", attr.dalayEnter},
              {"directTrigger", attr.directTrigger},
              {"monsterid", attr.monsterid},
              {"rotate", attr.rotate},
              {"interval", attr.interval},
              {"tag", attr.tag},
              {"activeRangeSize", "0"},
              {"aiBehaviour", "0"},
              {"pathName", "0"},
              {"pathType", "0"},
              {"x", attr.x},
              {"y", attr.y},
              {"z", attr.z},
          }};
}

}  // namespace G

#pragma once

#include "framework/Facade.h"
#include "framework/ModelProxy.h"
#include "gm/MonsterInMapAttr.h"

namespace engine {
struct Xml;
}

namespace G {

struct NewMonsterPo;

// The editor of deploy files: places monsters in the current scene, and reads and writes that scene's file.
class SetMonsterProxy : public PlainProxy {
 public:
  // As the operator typed it.
  struct Form {
    std::string Monsterid, Priority, DalayEnter, DirectTrigger, Groupid, Interval, Rotate, MonsterNum, MonsterRange,
        Tag;
  };

  static Ref<SetMonsterProxy> Instance() { return Facade::Proxy<SetMonsterProxy>(); }
  SetMonsterProxy() : PlainProxy("SetMonsterProxy") {}

  static void AddMonster(const Form& form);  // around the hero
  // Adds to what is placed already. Raises at a malformed file, of which nothing is placed.
  static void ReadXML();
  static void SaveXML();

 private:
  using Attributes = MonsterInMapAttr::Attributes;

  static std::string Path();
  static std::optional<Attributes> AttributesOf(const Form& form);
  static void PlaceOnGround(Row<NewMonsterPo> monster, Attributes attr, Vector3 at, float yaw);
  static void Place(Row<NewMonsterPo> monster, Attributes attr, Vector3 at, float yaw);
  static void LogBadMonster(int id);
  static void SetPlace(Attributes& attr, Vector3 at);
  static Xml NodeOf(const Attributes& attr, int index);
};

}  // namespace G

#pragma once

#include "config/define/RoleType.h"
#include "util/Names.h"
#include "world/combat/ServerBuffVo.h"

namespace G {

// What the server says of one character of the scene, in the scene's units. Later messages change it in place.
struct CharacterVo {
  int id = 0;
  int type = 0;  // a `RoleType`
  int lv = 0, gendar = 0, clanId = 0;
  std::int64_t roleId = 0;

  // Resource ids of its looks, and the dresses that replace them.
  int modelAvatar = 0, weaponAvatar = 0, wingAvatar = 0;
  int horseResourceId = 0;  // above 0 while it rides
  int horseSkinDressId = 0, horseSkinResourcesId = 0;
  int bodyDressId = 0, horseDressId = 0, wingDressId = 0, weaponDressId = 0, faceDressId = 0;
  int lastBodyDressId = 0, lastHorseDressId = 0, lastWingDressId = 0, lastWeaponDressId = 0;

  Vector3 origPos;    // where it appeared
  Vector3 pos;        // where the server last saw it, on the ground
  Vector3 targetPos;  // where it was going when it appeared
  float direct = 0;   // degrees
  float moveSpeed = 0;
  int state = 0;  // as the `STATE_` constants of `RoleType`
  bool isHide = false;

  int batHp = 0, batHpMax = 0;
  int battleStatus = 0;
  int camp = 0, joinCamp = 0, grade = 0, pkMode = 0;
  bool isCanSelect = false;
  bool isDebutShow = false;  // a monster that has yet to make its entrance
  std::vector<ServerBuffVo> buffs;
  float damageHeight = 0;  // of floating numbers; 0: that of the model

  // Above the head.
  std::string guildName, titleName;
  int guildId = 0, title = 0, titleNo = 0, zjLv = 0;
  int isLeader = 0;  // above 0: a captain

  // Rows of the tables, by its kind.
  int monsterTemplateId = 0, heroId = 0;
  int robotId = 0;  // on an NPC: it follows the hero
  int petId = 0, petStar = 0;
  std::string petName;
  int leaderId = 0;  // whom a companion, pet, mirror or robot belongs to

  int interval = 0;              // until a gathered object is back
  std::map<int, int> gatherDic;  // how often the hero has gathered, by template
  Str otherValue;                // a story actor's first animation, a treasure's colour
  int treasureIndex = 0, treasureCount = 0, treasureQuality = 0;

  float HpShare() const { return batHpMax == 0 ? 0 : static_cast<float>(batHp) / static_cast<float>(batHpMax); }
  std::string name() const;  // a name with "_" is the server's stand-in and isn't shown
  void SetName(std::string value) { name_ = std::move(value); }
  void setCurrentDress(int body, int horse, int wing, int weapon);
  void setLast();

 private:
  std::string name_;
};

}  // namespace G

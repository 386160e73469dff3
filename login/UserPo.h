/*
 * Holds the account's id and a brief record for each role. The two setters look a role up by its
 * id and write through the pointer, so whoever holds the same record sees the change. An unknown
 * id changes nothing.
 */
#pragma once

#include "config/KLocalization.h"

namespace G {

// One role of the account.
struct RoleBriefVO {
  std::int64_t roleId = 0;
  std::string roleIuid;
  std::string storedName;
  int roleLv = 0, clan = 0;
  int BodyID = 0, HorseID = 0, HorseSkinID = 0, WingID = 0, WeaponID = 0;
  int DressBodyID = 0, DressHorseID = 0, DressHorseSkinID = 0, DressHorseSkinResourcesID = 0, DressWingID = 0,
      DressWeaponID = 0, DressFaceID = 0;
  std::string roleClothAvatar, roleWingAvatar, roleWeaponAvatar, removeTime;
  int roleGendar = 0;

  // A stored name with "_" is never shown.
  Str roleName() const {
    // "A_1" gives the localized text instead, "A1" is shown as it is; storedName itself stays
    // unchanged.
    return storedName.find('_') == std::string::npos ? Str(storedName) : KLocalization::GetLocalString(22500147);
  }
};

// The account with its roles.
struct UserPo {
  int id = 0;
  std::vector<Ptr<RoleBriefVO>> listRoleBriefVo;

  // Mind the order of the arguments: dressFaceId stands between body and horse, and as all the
  // rest are plain ints, swapped ones still compile. The horse skin fields aren't touched and keep
  // their values.
  void changeDress(std::int64_t roleId, int bodyId, int dressFaceId, int horseId, int wingId, int weaponId,
                   int bodyDressId, int horseDressId, int wingDressId, int weaponDressId) {
    for (const auto& role : listRoleBriefVo) {
      if (role->roleId != roleId) continue;
      role->BodyID = bodyId;
      role->HorseID = horseId;
      role->WingID = wingId;
      role->WeaponID = weaponId;
      role->DressFaceID = dressFaceId;
      role->DressBodyID = bodyDressId;
      role->DressHorseID = horseDressId;
      role->DressWingID = wingDressId;
      role->DressWeaponID = weaponDressId;
    }
  }
  void ChanageLv(std::int64_t roleid, int lv) {
    for (const auto& role : listRoleBriefVo) {
      if (role->roleId == roleid) role->roleLv = lv;
    }
  }
};

}  // namespace G

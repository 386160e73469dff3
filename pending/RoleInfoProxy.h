/*
 * Holds the role's base info and turns levels into ranks and text. Reset neither clears nor
 * replaces the info object.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

class ExtendImage;

struct RoleBaseInfoVO {
  std::int64_t roleid = 0;
  int userId = 0;
  std::string name;
  int gender = 0;
  int level = 0;
  std::int64_t guildId = 0;
  std::int64_t totalPower = 0;
};

class RoleInfoProxy : public ModelProxy {
 public:
  RoleInfoProxy() : ModelProxy("RoleInfoProxy") {}
  void Reset() override {}
  // The level passes through as digits: 45 gives "45", here and in GetRankLevelStrByLv2.
  static std::string GetRankLevelStrByLv(int lv) { return std::to_string(lv); }
  static std::string GetRankLevelStrByLv2(int lv) { return std::to_string(lv); }
  static void SaveSkillReleaseSettings() {}

  static int GetRankByLv(int /*lv*/) { return 0; }
  static int GetRankLevelByLv(int lv) { return lv; }
  static void SetSpriteS(int /*rank*/, const Ref<ExtendImage>& /*image*/, bool /*nativeSize*/) {}

  // Allocated together with the proxy, so early readers find zeroed fields instead of an empty
  // Ptr.
  Ptr<RoleBaseInfoVO> roleBaseInfo = New<RoleBaseInfoVO>();
};

}  // namespace G

#pragma once

#include "util/Names.h"

namespace G {

// The six clans, with the names, jumps and animations that tell them apart.
class NewClanType {
 public:
  enum : int {
    CLAN_TYPE_ALL = 0,
    CLAN_TYPE_XUESHAN = 1,
    CLAN_TYPE_TANGMEN = 2,
    CLAN_TYPE_QINGCHENG = 3,
    CLAN_TYPE_SHAOLIN = 4,
    CLAN_TYPE_EMEI = 5,
    CLAN_TYPE_WUDU = 6,
  };

  static Str GetClanName(int clanId);  // none for an unknown clan
  // For the first to the fourth jump of a chain.
  static const std::array<float, 4>& GetClanJumpEndTime(int clanId);
  static const std::array<int, 4>& GetClanJumpEffect(int clanId);
  // Those four, the trail, and what follows the third and the fourth jump. Raises for other clans than 1 to 6.
  static std::vector<int> getJumpEffectListByClanId(int clanId);
  static int GetClanAnimatorId(int clanId);
  static std::string getClanSkillIconPath(int clan);
  static std::string GetClanAnimPath(int clan);

 private:
  struct Traits;
  static const Traits& Of(int clanId);
};

}  // namespace G

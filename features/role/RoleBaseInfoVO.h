#pragma once

#include "config/KLocalization.h"

namespace G {

// Who the player's role is and where it stands.
struct RoleBaseInfoVO {
  int OverLegend = 0;
  std::int64_t roleid = 0;
  int userId = 0;
  std::string storedName;
  int gender = 0, clan = 0, camp = 0, grade = 0;
  int level = 0, lastLevel = 0;
  int title = 0;  // `TitleVo::id` of the worn one, or 0
  int hp = 0;
  std::int64_t exp = 0;  // within the level
  int sceneuid = 0, x = 0, y = 0, z = 0;
  std::int64_t guildId = 0;
  std::string guild;
  int position = 0;  // in the guild
  std::int64_t createDttm = 0;
  std::int64_t totalPower = 0;

  // A stored name that is empty or has a "_" is never shown.
  std::string name() const {
    const bool provisional = storedName.empty() || storedName.find('_') != std::string::npos;
    return provisional ? KLocalization::GetLocalString(22500147).Text() : storedName;
  }
};

}  // namespace G

#pragma once

#include <limits>

#include "util/Names.h"

namespace G {

// The ids of the table of positions. A smaller one ranks higher; 0 is none.
struct GangPosition {
  static constexpr int GANG_LEADER = 1, GANG_DEPUTY_LEADER = 2, OFFICIAL = 3, MEMBER = 4;
};

// The player's guild.
struct GangVO {
  std::int64_t id = 0;
  std::string name;
  int building1Lv = 0;  // the level of the main hall, which is that of the guild
  std::int64_t gold = 0;

  // Unknown until the full record has been asked for.
  int memberAmount = 0;
  std::string leaderName, notice;
  std::string declaration;    // for those who look for a guild
  int downTime = 0;           // seconds since the leader went offline
  bool isDeputyTime = false;  // only the deputy may impeach, no official yet
};

// A guild that the player could join.
struct GangSimpleVO {
  std::int64_t id = 0;
  int building1Lv = 0;
  std::string name;
  int memberAmount = 0;
  std::string leaderName;
  bool inApply = false;   // the player's application waits there
  bool isSearch = false;  // the next two have been fetched
  std::string declaration;
  std::int64_t leaderId = 0;
  bool isSelected = false;
};

// A member of the player's guild, or an applicant, who has no position. Times are the server's seconds.
struct GangMemberVO {
  std::int64_t roleId = 0;
  std::string name;
  int position = 0, level = 0, clan = 0;
  std::int64_t power = 0;
  int lastLogoffDttm = 0;  // 0 while online
  std::int64_t gold = 0;   // given this week
  int buildCount = 0;      // tasks done this week
  int joinSec = 0;
  bool isSelected = false, isShowBack = false;

  // The greater, the more recently seen.
  int onlineState() const { return lastLogoffDttm == 0 ? std::numeric_limits<int>::max() : lastLogoffDttm; }
};

// What the menu on another player offers of the guild.
enum class OperaGangSource {
  Null = 0,
  CanApply = 100,
  CanManageApply = 200,  // to invite
  KickPosition = 300,
  OnlyKick = 400,
  OnlyPosition = 500,
};

struct GangSource {
  int status = 0;

  OperaGangSource GangSourceType() const { return static_cast<OperaGangSource>(status); }
};

struct GangActivityVo {
  int activityId = 0, flag = 0;
};

// A kill in a guild battle, by the fighters' ids there. With a negative `typeOrKillNum` the victim is a monster.
struct GangKill {
  int typeOrKillNum = 0, killId = 0, beKillId = 0;
};

}  // namespace G

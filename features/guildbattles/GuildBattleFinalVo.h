/*
 * Plain records without methods, one for each kind of report or for a row inside one. The readers
 * in GuildBattlePreMessage.cpp fill them with designated initializers, which C++ accepts only in
 * the order of declaration, and those initializers read the stream as they run. The order of
 * members is therefore tied to the order on the wire, so don't rearrange them. Numbers start at
 * zero, strings and lists empty.
 */
#pragma once

#include "util/Names.h"

// What the server tells of the final of the guild wars. "ZuZhouHua" is the cursed flower, "ShenZhang" the divine staff,
// "guildPlus" the players of a side, and a `debuffNum` without a colour is that of the red side.
namespace G {

struct GuildBattleFinalInfoVo {
  int nextMatchTime = 0, matchCount = 0;
  std::string guildNameSelf;
  int guildCountSelf = 0;
  std::string guildNameTarget;
  int guildCountTarget = 0;
};

struct GuildBattleFinalInfoPlayerVo {
  int uid = 0;
  std::string playerName;
  int clan = 0;
  std::int64_t power = 0;
  int position = 0, iskick = 0;
};

struct GuildBattleFinalPKInfoVo {
  int startTime = 0, matchCount = 0, guildCamp = 0;
  std::string guildNameSelf, guildLeaderSelf;
  int guildCountSelf = 0;
  std::string guildNameTarget, guildLeaderTarget;
  int guildCountTarget = 0;
};

// `flag` is read for relive points only; places on the small map leave it at 0.
struct GuildBattleFinalBattlePlayerPositionInfoVo {
  int x = 0, y = 0, z = 0, flag = 0;
};

// One list holds the points of both sides, so its length is `mySelfCount + targetCount`.
struct GuildBattleFinalBattlePositionInfoVo {
  int mySelfCount = 0, targetCount = 0;
  std::vector<GuildBattleFinalBattlePlayerPositionInfoVo> infoList;
};

// Unlike in the relive points, `mySelfCount` alone is the length of `infoList` here.
struct GuildBattleFinalBattleMapInfoVo {
  int mySelfCount = 0;
  std::vector<GuildBattleFinalBattlePlayerPositionInfoVo> infoList;
  int nextZuZhouHuaTime = 0, nextZuZhouHuaPos = 0, nextShenZhangTime = 0, ShenZhangTmp = 0;
  int x = 0, y = 0, z = 0;
};

struct GuildBattleFinalBattleMapCastInfoVo {
  int type = 0;
  std::string guildName, playerName;
};

struct GuildBattleFinalBattleSceneEnterVo {
  std::string guildNameBlue;
  int guildPlusBlue = 0, debuffNumBlue = 0;
  std::string guildNameRed;
  int guildPlusRed = 0, debuffNum = 0;
  int nextShenZhangTime = 0, ShenZhangTmp = 0, nextZuZhouHuaTime = 0, canReliveNum = 0;
};

struct GuildBattleFinalBattleWinResultVo {
  int isWin = 0, finalMatchCount = 0, topRank = 0, getExp = 0;
  std::string guildNameBlue;
  int guildPlusBlue = 0;
  std::string guildLeaderBlue, guildNameRed;
  int guildPlusRed = 0;
  std::string guildLeaderRed;
};

struct GuildBattleFinalBattleKillerRankInfoVo {
  std::int64_t roleid = 0;
  std::string name;
  int clan = 0;
  std::string guildName;
  int killerNum = 0, praise = 0;
};

struct GuildBattleFinalBattleKillerRankVo {
  int isWin = 0, finalMatchCount = 0, topRank = 0;
  std::string guildName;
  std::vector<GuildBattleFinalBattleKillerRankInfoVo> rankList;
};

struct GuildBattleFinalPraiseVo {
  std::int64_t roleid = 0;
  int praise = 0;
};

struct GuildBattleFinalFinalRefreshBoxVo {
  int result = 0, treasureCount = 0, time = 0;
};

struct GuildBattleFinalBattlePlayerCountVo {
  int guildPlusBlue = 0, guildPlusRed = 0;
};

struct GuildBattleFinalWaitPlayerCountVo {
  std::int64_t guildId = 0;
  int guildCount = 0;
};

// A subset of `GuildBattleFinalBattleSceneEnterVo`, without names and head counts, that comes by a
// command of its own.
struct GuildBattleFinalBattleSceneInfo {
  int debuffNumBlue = 0, debuffNum = 0, nextShenZhangTime = 0, ShenZhangTmp = 0, nextZuZhouHuaTime = 0;
};

}  // namespace G

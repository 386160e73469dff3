/*
 * Plain records for the preliminary, without behaviour of their own. `GuildBattlePreProxy` holds
 * the larger ones through a `Ptr`, so a topic not yet reported is a null pointer, while an
 * unfilled record reads as zeros, empty text and empty lists. The player, guild score and guild
 * result rows occur only inside the lists of those larger reports.
 */
#pragma once

#include "util/Names.h"

// What the server tells of the preliminary of the guild wars.
namespace G {

struct GuildBattlePreWaitCountVo {
  int playerCount = 0, score = 0, preMatchCount = 0, second = 0;
};

struct GuildBattlePreGuildScoreVo {
  int rank = 0;
  std::string guildName;
  int score = 0;
};

struct GuildBattlePreWaitViewVo {
  int preMatchCount = 0, nextTime = 0;
  std::vector<GuildBattlePreGuildScoreVo> guildScoreList;
  int myRank = 0, score = 0, playerCount = 0, honor = 0, contrib = 0;
};

// Used both by the full score list and by the two sides of a pairing, so a change here reaches
// both reports.
struct GuildBattlePrePlayerVo {
  bool isShowBG = false;
  std::string playerName;
  int clan = 0, sex = 0;
  // 64 bits wide, unlike the other numbers here, because an int ends at 2,147,483,647.
  std::int64_t power = 0;
  int honor = 0, contrib = 0;
};

struct GuildBattlePreWaitViewAllScoreVo {
  int result = 0, playerCount = 0;
  std::vector<GuildBattlePrePlayerVo> playerList;
};

struct GuildBattlePrePkInfoVo {
  int matchCount = 0;
  std::string guildName1, guildName2;
  std::vector<GuildBattlePrePlayerVo> playerList1, playerList2;
};

struct GuildBattlePreEnterInfoVo {
  std::string guildName1, guildName2;
  int killNum1 = 0, killNum2 = 0;
};

// 1 is the killer, 2 the victim.
struct GuildBattlePreKillInfoVo {
  int campKiller = 0, teamKillNum = 0, continueKillNum = 0;
  std::string playerName1, playerName2;
  int clan1 = 0, sex1 = 0, clan2 = 0, sex2 = 0;
};

struct GuildBattlePreResultPlayerVo {
  std::string playerName;
  int level = 0, clan = 0, sex = 0, killNum = 0, deadNum = 0;
};

struct GuildBattlePreThisTimeResultInfoVo {
  int isWin = 0, bangGong = 0, guildGold = 0, honor = 0, score = 0, addExp = 0;
  std::vector<GuildBattlePreResultPlayerVo> winPlayerList, loserPlayerList;
};

struct GuildBattlePreGuildResultVo {
  std::string guildName;
  int camp = 0, score = 0, order = 0;
};

struct GuildBattlePreDayResultVo {
  int islast = 0, rank = 0, score = 0, honor = 0, winTimes = 0, streakWinTimes = 0, killNum = 0;
  int totalAddExp = 0, totalAddBangGong = 0;
  std::vector<GuildBattlePreGuildResultVo> guildResultList;
};

struct GuildBattlePreStatusVo {
  int status = 0, time = 0;
};

struct GuildBattlePreCampVo {
  int uid = 0, camp = 0;
};

}  // namespace G

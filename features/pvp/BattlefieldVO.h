#pragma once

#include <cstdint>
#include <string>

namespace G {

// The body of "UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI": who or what the player is waiting for. That of
// "UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING" may say which wait has ended.
enum class MatchingKind { None, Arena, MingGuang, Team, Members };
inline bool IsForTeam(MatchingKind kind) { return kind == MatchingKind::Team || kind == MatchingKind::Members; }

// The result of a fight in the activity arena.
struct ArenaFinishInfo {
  int winCamp = 0, leftDieNum = 0, rightDieNum = 0;
  std::int64_t hunId = 0, shenId = 0;  // the roles that get the two marks of honour
};

// The scores of the MingGuang battlefield's camps, and the flags that they hold.
struct MingGuangInfo {
  int camp1score = 0, camp2score = 0, camp1capture = 0, camp2capture = 0;
};

// A fighter's statistics.
struct MingGuangListInfo {
  int camp = 0;
  std::string name;
  int clan = 0, killnum = 0, assist = 0, contrib = 0;
};

// An honour at the battle's end.
struct MingGuangResultInfo {
  int type = 0, camp = 0;
  std::string name;
  int clan = 0, gender = 0;
  std::int64_t value = 0;
  int praise = 0;
};

// The player's own result.
struct MingGuangEndInfo {
  int mingguangScore = 0, killnum = 0, assist = 0, contrib = 0, battleScore = 0;
};

struct MingGuangTaskInfo {
  int id = 0, taskid = 0;  // of this one; of its definition
  int progress = 0, state = 0;
  int index = 0;  // its slot
};

// A fighter on the battlefield's small map.
struct MiniMapPointInfo {
  int x = 0, y = 0, z = 0;
  int isTeam = 0, isSelf = 0;
};

struct PeachRobberyCreatureInfo {
  int monsterNum = 0, treasureNum = 0, playerNum = 0;
};

}  // namespace G

#pragma once

#include <deque>
#include <variant>

#include "util/Names.h"

namespace G {

// What fires a trigger, and what its condition then names.
enum class StoryType {
  Init,             // the next check
  MonsterDieGroup,  // a group of monsters
  HpUnder,          // never fires
  StoryPlayEnd,     // an action group
  MovePostion,      // a place, and `specialId` the distance from it
  TaskSubmit,       // a quest that left the list
  TaskReferable,    // a quest that joined it
  EnterDungeon,     // a dungeon
  DungeonFinished,  // a dungeon
};

// When a story plays which group of actions.
struct StoryTriggerPo {
  int id = 0, storyId = 0;
  std::string triggerName;
  StoryType eventType = StoryType::Init;
  std::variant<std::monostate, int, Vector3> conditions;
  int specialId = 0, actionGroup = 0;
  int showNpc = 0, notSkip = 0;
};

// One action of a group. What its texts mean depends on its kind, `actType`.
struct StoryActionPo {
  int id = 0;
  std::string funcType, actType, specialValue, slot, angle, otherValue;
  int groupId = 0;  // its step, from 1
  int durationMs = 0;
  std::string storySound;
  int ease = 0;

  float Seconds() const { return static_cast<float>(durationMs) / 1000; }
};

using StorySteps = std::deque<std::vector<StoryActionPo>>;

// Reads the XML tables of stories. Nothing raises: a malformed row or document is reported and left out.
struct StoryTables {
  static std::vector<StoryTriggerPo> LoadTriggers();
  static StorySteps LoadSteps(int actionGroup);  // empty without a table

  static std::vector<StoryTriggerPo> ReadTriggers(std::string_view xml, std::string_view source);
  static StorySteps ReadSteps(std::string_view xml, std::string_view source);
};

}  // namespace G

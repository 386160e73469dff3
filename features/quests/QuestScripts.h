#pragma once

#include <span>

#include "config/define/TaskType.h"
#include "features/quests/QuestActions.h"

namespace G {

struct NewTaskPo;

// What the client does for the quests of some finish conditions.
struct QuestScript {
  enum class Path { None, Auto };  // who follows a captain may not start a quest that takes the hero away
  enum class Fight { ByQuestType, Stops, GoesOn };

  std::vector<TaskFinishCondi> conditions;
  Path path;
  std::vector<QuestAction> actions;
  Fight fightAtEnd = Fight::ByQuestType;             // the automatic one
  int (*startAt)(const NewTaskPo& quest) = nullptr;  // where each start puts the cursor; none leaves it
  // Where a derived class runs it.
  Ptr<NewTaskFinishCondi> (*make)(Row<NewTaskPo> quest, const QuestScript& script) = nullptr;
};

class QuestScripts {
 public:
  static const QuestScript& Of(const NewTaskPo& quest);  // raises for an unknown condition

 private:
  static int FromTheStart(const NewTaskPo&) { return 0; }
  static int BesideNpc(const NewTaskPo& quest);
  static std::span<const QuestScript> Plain();
  static std::span<const QuestScript> WithOwnLogic();
};

}  // namespace G

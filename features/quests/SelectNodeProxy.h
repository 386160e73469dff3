#pragma once

#include "config/define/TaskType.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace G {

struct SelectNodePo;

// The choice that some quests ask for before they go on. All look-ups raise for a quest that has none.
class SelectNodeProxy : public GameProxy {
 public:
  static SelectNodeProxy& Instance() { return Module<SelectNodeProxy>(); }

  static void GoToTask(int taskId);
  static SelectNodeType GetSelectNodeTypeById(int taskId);
  static std::vector<int> GetChooseWuXueList(int taskId);  // those for every clan and for the player's
  void SendC2STaskSelectNode(int taskId, int param1);

 private:
  static Row<SelectNodePo> FirstNodeOf(int taskId);
};

}  // namespace G

/*
 * Puts the hero into the village and gives quest tests their shared tools: rows written as a
 * table, lists of quest ids, answers of the server about the fortune, and a start through the
 * proxy. Rows have to be given before the quests or scripts that use them.
 */
#pragma once

#include "config/records/NewTaskPo.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveQuest.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"

namespace G {

// In the village, and past the first second, in which no script moves on.
class QuestTest : public GameTest {
 protected:
  using Ids = std::vector<int>;
  using Script = NewTaskFinishCondi;

  static constexpr int kShopkeeper = 201001203;

  // The defaults make a valid row of their own, so a test names only the fields it is about.
  struct QuestRow {
    int id = 1, type = 2, condition = 744, target = 1, para1 = 0;
    std::string para2, para3;
    int endNpc = 0, story = 0, label = 0, description = 0;
  };

  QuestTest() {
    EnterScene({.id = TestScene::kVillage});
    Run(1);
  }

  // In place of the content's.
  static void GiveRows(const std::vector<QuestRow>& rows) {
    std::string table;
    for (const QuestRow& r : rows) {
      // The columns go by position, and their order is not that of QuestRow: description stands
      // before type, and label comes last. The texts are put between quotes as they are, so a
      // quote in para2 or para3 would break the table.
      table +=
          Format(R"({0}[{1},0,{2},1,0,0,0,0,0,"","","","","","","","",{3},{4},{5},{6},"{7}","{8}",0,0,0,0,"",0,0,0,0,)"
                 R"({9},0,{10},0,"",0,"","",0,"",0,"",0,0,0,0,0,0,"",0,0,0,0,0,0,0,{11}])",
                 table.empty() ? "" : ",", r.id, r.description, r.type, r.condition, r.target, r.para1, r.para2,
                 r.para3, r.endNpc, r.story, r.label);
    }
    GiveTable<NewTaskPo>(table);
  }

  static NewTaskProxy& Quests() { return *NewTaskProxy::Instance(); }
  static Ids IdsOf(const auto& quests) {
    Ids ids;
    for (const auto& quest : quests) ids.push_back(quest->GetID());
    return ids;
  }
  static Ids Held() { return IdsOf(Quests().GetInteractiveTasks(TaskMode::All, false)); }
  static void GiveFortune(std::array<int, 3> values, int status, int firstQuest = 5530010) {
    // One step is a quest, how far it has come and its fortune. For {5, 3, 0} the three steps
    // report 5, 3 and 0 in this order.
    const auto step = [](int quest, int value, int fortune) {
      return Bytes(Varint{quest}, Varint{value}, Varint{fortune});
    };
    Receive(ProtocolOut::CMD_FORTUNE_INFO, step(firstQuest, values[0], 71), step(5530020, values[1], 72),
            step(5530030, values[2], 73), Varint{9}, Varint{status});
  }
  // Takes the way of a tap on the quest, with the refusals that belong to it, which a direct
  // TriggerFunction does not show.
  static void Start(int id) { NewTaskProxy::StartTriggerTaskItemImpl(Quests().GetITriggerTask(id)); }
};

}  // namespace G

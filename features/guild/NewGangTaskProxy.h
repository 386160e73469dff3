#pragma once

#include "framework/GameFacade.h"
#include "net/Asked.h"

namespace msg {
struct S2CGuildMemberTask;
struct S2CGuildTaskAccept;
struct S2CGuildTaskList;
struct S2CGuildTaskProcessPrize;
struct S2CLoginGuild;
}  // namespace msg

namespace G {

// The guild's tasks of one grade in this week.
struct NewGangTaskInfo {
  enum class Held { Another = -1, None, This };

  int star = 0;
  Str itemsInfo;  // "id|n,id|n"
  int gangGetNum = 0, totalWeekNum = 0, totalGangFinishNum = 0;
  Held getState = Held::None;  // the grade of the task that the player has

  int restNumt() const { return totalWeekNum - gangGetNum; }
};

// A chest for so many tasks that the guild has finished.
struct NewGangTaskProgress {
  int needFinishCount = 0;
  Str itemsInfo;
  bool isGet = false;
};

// The board of the guild's tasks. A task that is taken goes on as a quest.
class NewGangTaskProxy : public GameProxy, public IDataModel {
 public:
  static NewGangTaskProxy& Instance() { return Module<NewGangTaskProxy>(); }
  void Init() override;
  void Reset() override;

  int TodayFinishNum = 0;        // by the player
  int GangFinishTaskNum = 0;     // by the guild, of all grades
  bool isTaskRefreshRed = true;  // the player hasn't looked at this week's board

  std::vector<NewGangTaskInfo>& DicGangTaskInfos();         // by rising grade
  std::vector<NewGangTaskProgress>& DicGangTaskProgress();  // by rising threshold
  int RestGetChance() const;                                // of the player, today
  bool IsRed();

  static void SendC2SGuildTaskList();
  void SendC2SGuildTaskAccept(int star);
  void SendC2SGuildTaskProcessPrize(int count);  // the chest of that threshold

 private:
  void OnGuild(const msg::S2CLoginGuild& login);
  void OnTaskList(const msg::S2CGuildTaskList& list);
  void OnAccepted(const msg::S2CGuildTaskAccept& reply);
  void OnMemberTask(const msg::S2CGuildMemberTask& mine);
  void OnChestsTaken(const msg::S2CGuildTaskProcessPrize& taken);

  static Str Setting(int row);
  NewGangTaskInfo* Grade(int star);  // null for one that the board lacks
  void UpdateGetTaskStar(int star);
  bool HasTaskOnOffer();

  Asked<> accept_{&SendC2SGuildTaskList};  // another member may have taken the last one

  // Read from the table on first use.
  std::vector<NewGangTaskInfo> dicGangTaskInfos;
  std::vector<NewGangTaskProgress> dicGangTaskProgress;
};

}  // namespace G

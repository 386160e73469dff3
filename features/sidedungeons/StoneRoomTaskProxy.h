#pragma once

#include <map>
#include <set>
#include <vector>

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "net/Asked.h"

namespace msg {
struct S2CStoneroomTaskInfo;
struct S2CStoneroomTaskOpen;
}  // namespace msg

namespace G {

struct StoneRoomTaskPo;

// The training path: a chain of nodes through the stone rooms, each unlocked by its quests.
class StoneRoomTaskProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kLocked = 0, kUnlocked = 1, kFinished = 2;  // values of `state`

  static StoneRoomTaskProxy& Instance() { return Module<StoneRoomTaskProxy>(); }
  void Init() override;
  void Reset() override;

  int state = kLocked;  // of the current node; finished is the whole path
  int nowUnlockNodeId = 0;

  int nowNodeId() const { return nowNodeId_; }
  int nowStoneId() const { return RoomOf(nowNodeId_); }
  int nowUnlockStoneId() const { return RoomOf(nowUnlockNodeId); }
  bool isActive(int nodeId) const { return nodeId < nowNodeId_ || isExperienceEnd(); }
  bool isExperienceEnd() const { return state == kFinished; }

  bool isTaskComplete(int taskId) const { return questIds.contains(taskId); }
  void AddTaskCompleteList(int taskId) { questIds.insert(taskId); }

  bool IsRed() const { return isRed; }
  void updateRedPoint();

  static std::map<int, std::vector<Row<StoneRoomTaskPo>>> StoneRoomDics();  // the nodes of each room
  static void SendC2SStoneroomTaskOpen();

 private:
  static int RoomOf(int nodeId);  // 0 for an unknown one
  void SetNode(int nodeId);
  bool HasQuestToHandIn() const;
  void SetRed(bool red);
  void OpenNext();
  void OnInfo(const msg::S2CStoneroomTaskInfo& info);
  void OnOpened(const msg::S2CStoneroomTaskOpen& opened);

  int nowNodeId_ = 0;
  int openedFrom_ = 0;  // the last node behind which the client has opened the next by itself
  Asked<> opening_{[this] { openedFrom_ = 0; }};
  std::set<int> questIds;
  bool isRed = false;
};

}  // namespace G

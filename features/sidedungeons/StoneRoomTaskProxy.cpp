/*
 * Follows the player along the nodes of the stone room tasks and decides when the red point shows.
 * OnInfo takes in the server's state, refreshes the views and red points and may ask at once for
 * the next room; OnOpened handles the answer. The node, the state and the quests held by
 * NewTaskProxy together decide the red point, so it is worked out again after each message.
 */
#include "features/sidedungeons/StoneRoomTaskProxy.h"

#include "config/records/StoneRoomTaskPo.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskVO.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/SideDungeons.h"
#include "util/Text.h"

namespace G {

void StoneRoomTaskProxy::Init() {
  On(&StoneRoomTaskProxy::OnInfo);
  On(&StoneRoomTaskProxy::OnOpened);
  DataModelManager::RegisterDataModel(this);
}

void StoneRoomTaskProxy::Reset() {
  nowNodeId_ = openedFrom_ = 0;
  opening_.Forget();
  questIds.clear();
  state = kLocked;
  // Goes through SetRed, so the red point is updated if it was lit.
  SetRed(false);
}

void StoneRoomTaskProxy::updateRedPoint() {
  // IsExp keeps the point dark, even with a room to open or a quest to hand in.
  SetRed(!ExperienceProxy::IsExp && (state == kUnlocked || HasQuestToHandIn()));
}

std::map<int, std::vector<Row<StoneRoomTaskPo>>> StoneRoomTaskProxy::StoneRoomDics() {
  std::map<int, std::vector<Row<StoneRoomTaskPo>>> rooms;
  // Groups the rows by room: the map sorts the rooms, while rows within one keep the table's
  // order.
  for (const auto node : All<StoneRoomTaskPo>()) rooms[node->roomID].push_back(node);
  return rooms;
}

void StoneRoomTaskProxy::SendC2SStoneroomTaskOpen() { Send(msg::C2SStoneroomTaskOpen{}); }

int StoneRoomTaskProxy::RoomOf(int nodeId) {
  const auto node = Find<StoneRoomTaskPo>(nodeId);
  // No node gives room 0.
  return node ? node->roomID : 0;
}

void StoneRoomTaskProxy::SetNode(int nodeId) {
  // Signals the step past node 1 a single time: 1 to 2 does, and so does 0 to 5 after a reset, but
  // 2 to 3 doesn't.
  if (std::exchange(nowNodeId_, nodeId) <= 1 && nodeId > 1)
    SendNotification(NotificationConstant::FINISH_FIRST_STONE_ROOM_TASK);
}

bool StoneRoomTaskProxy::HasQuestToHandIn() const {
  const auto node = Find<StoneRoomTaskPo>(nowNodeId_);
  return node && std::ranges::any_of(text::Ints(node->task, '|', text::Bad::Skip), [](int id) {
           const auto quest = NewTaskProxy::Instance()->GetTaskVO(id);
           // A quest that the player does not hold is no match; one finished quest of the node is
           // enough.
           return quest && quest->condition >= NewTaskProxy::GetTaskCondtionNum(quest->GetNewTaskPo());
         });
}

void StoneRoomTaskProxy::SetRed(bool red) {
  // Updates the point on a real change alone, so frequent calls cost little.
  if (std::exchange(isRed, red) != red) RedPointMgr::UpdatePoint(RedPointType::NEWSTONEROOM);
}

void StoneRoomTaskProxy::OnInfo(const msg::S2CStoneroomTaskInfo& info) {
  // Must precede updateRedPoint and OpenNext, which both read the current node.
  SetNode(info.nodeId);
  // A node that is not yet unlocked leaves the one before it as the last: node 4 gives 4 when
  // unlocked and 3 otherwise.
  nowUnlockNodeId = info.state >= kUnlocked ? info.nodeId : info.nodeId - 1;
  // The message separates ids by commas, the config table by bars.
  const auto completed = text::Ints(info.questIds.Text(), ',', text::Bad::Skip);
  questIds = {completed.begin(), completed.end()};
  state = info.state;
  SendNotification(NotificationConstant::UPDATE_EXPERIENCE_VIEW);
  ++SystemOpenProxy::Instance()->StateChangeTime;
  updateRedPoint();
  RedPointMgr::UpdatePoint(RedPointType::WUZHE);
  OpenNext();
}

// No window offers the next room while the trail's stands in its place. Otherwise the rooms would stay shut for good.
void StoneRoomTaskProxy::OpenNext() {
  // Remembering the node stops a repeated info message from asking twice for the same one.
  if (!ExperienceProxy::IsExp || state != kUnlocked || openedFrom_ == nowNodeId_) return;
  openedFrom_ = nowNodeId_;
  // Noted before sending, so that OnOpened can tell this request from the player's own.
  opening_.Begin();
  SendC2SStoneroomTaskOpen();
}

void StoneRoomTaskProxy::OnOpened(const msg::S2CStoneroomTaskOpen& opened) {
  SetNode(opened.nodeId);
  // A room that OpenNext asked for opens without a window.
  if (!opening_.Take()) {
    SendNotification(NotificationConstant::SHOW_EXPERIENCE_OPEN_VIEW, nowNodeId_);
  }
  ++SystemOpenProxy::Instance()->StateChangeTime;
  updateRedPoint();
}

}  // namespace G

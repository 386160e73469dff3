/*
 * Keeps the state of the companions' island and of the practice in its rooms, and exchanges both
 * with the server. Requests only send; the static handlers later parse the reply in wire order,
 * store it in the proxy and, for the practice, send a notification for the views. Room ids count
 * from 1, and a room whose stored point is 0 is closed. The red point is worked out from the
 * rooms, the activity's count and the tokens held, so it has to be computed after the rooms are
 * stored.
 */
#include "features/companions/TorvinDaoProxy.h"

#include "config/StaticGroup.h"
#include "config/records/KnightIslandPo.h"
#include "features/activities/ActivityVO.h"
#include "features/activities/YULActivityProxy.h"
#include "features/companions/CompanionNotes.h"
#include "features/companions/OwnNotes.h"
#include "features/items/ItemProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/ActivityIndicator.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"
#include "world/scene/SceneMessage.h"

namespace G {

void TorvinDaoProxy::Reset() {
  m_UnLockID = m_CanUnLockID = curKnightIslandId = curRerandomCount = curRewardCount = 0;
  resultList.clear();
  rewardRecordList.clear();
  messageRecordList.clear();
}

void TorvinDaoProxy::RequestUnLockInfo() { Request(ProtocolIn::CMD_KNIGHT_ISLAND_SEND_UNLOCKINFO); }

void TorvinDaoProxy::RequestKinghtIslandRandomRoom() { ActivityIndicator::ShowNetWaitingForASecond(); }

// The cast keeps the low byte of the count, so only 0 to 255 arrive unchanged; 256 would go out as
// 0.
void TorvinDaoProxy::RequestKinghtIslandDraw(int itemId, int count) {
  ActivityIndicator::ShowNetWaitingForASecond();
  Request(ProtocolIn::CMD_KNIGHT_ISLAND_DRAW, itemId, static_cast<std::uint8_t>(count));
}

void TorvinDaoProxy::OnResponseKinghtIslandRandomRoom(int knightIslandId, int rerandomCount, int rewardCount) {
  ActivityIndicator::HideActivityIndicatorView();
  curKnightIslandId = knightIslandId;
  curRerandomCount = rerandomCount;
  curRewardCount = rewardCount;
}

// The figures are stored even for a room without a config row; just the teleport is left out then.
void TorvinDaoProxy::OnResponseKinghtIslandParticularRoom(int knightIslandId, int rerandomCount, int rewardCount) {
  OnResponseKinghtIslandRandomRoom(knightIslandId, rerandomCount, rewardCount);
  if (const auto room = Find<KnightIslandPo>(knightIslandId)) Message::SceneMessage::RequestMapTeleport(room->sceneId);
}

void TorvinDaoProxy::OnResponseKinghtIslandDraw(std::vector<TorvinRewardItem> list, int rewardCount) {
  ActivityIndicator::HideActivityIndicatorView();
  resultList = std::move(list);
  curRewardCount = rewardCount;
}

void TorvinDaoProxy::OnResponseKinghtIslandPrizeBoard(std::vector<TorvinRewardRecordInfo> list) {
  rewardRecordList = std::move(list);
}

void TorvinDaoProxy::OnResponseKinghtIslandMessageBoard(std::vector<TorvinRewardRecordInfo> list) {
  messageRecordList = std::move(list);
}

// The unlocked id comes first, and OnResponseCanLock reads the next number from the same bytes, so
// the two reads can't be swapped.
void TorvinDaoProxy::OnResponseSendUnLockinfo(ByteArray& bytes) {
  Instance()->m_UnLockID = bytes.ReadVarint32();
  OnResponseCanLock(bytes);
}

// Sets the id for the result panel as well, which the plain state message handled by
// OnResponseSendUnLockinfo leaves alone.
void TorvinDaoProxy::OnResponseUnLock(ByteArray& bytes) {
  Instance()->m_UnLockID = Instance()->m_NeedOpenResultPanelID = bytes.ReadVarint32();
}

void TorvinDaoProxy::OnResponseCanLock(ByteArray& bytes) { Instance()->m_CanUnLockID = bytes.ReadVarint32(); }

void TorvinDaoPracticeProxy::Reset() {
  roomList = {};
  drawCount = 0;
  jackpotInfoVO = {};
}

bool TorvinDaoPracticeProxy::getOpenRoomByIndex(int knightIslandId) const {
  return At1(roomList, knightIslandId, 0) != 0;
}

// Searches down from the last room, so closed rooms below an open one don't matter. With rooms 1,
// 2 and 5 open it stops at 5 and returns 4; with none open it reaches 0 and returns -1.
int TorvinDaoPracticeProxy::getNewOpenRoomByIndex() const {
  int room = static_cast<int>(roomList.size());
  while (room > 0 && !getOpenRoomByIndex(room)) --room;
  return room - 1;
}

void TorvinDaoPracticeProxy::checkRedPoint() {
  constexpr int kIslandActivity = 5133, kMostPractices = 100;
  const auto activity = YULActivityProxy::Instance()->getActivityVO(kIslandActivity);
  // Lowered before the checks, so that the early return for a used-up activity or a closed first
  // room leaves it down.
  TorvinDaoPraRedPoint = false;
  if ((activity && activity->openStateByServer && activity->num >= kMostPractices) || !getOpenRoomByIndex(1)) return;
  TorvinDaoPraRedPoint =
      std::ranges::any_of(kTokens, [](int token) { return ItemProxy::Instance()->GetParcelItemNumByID(token) > 0; });
  SendNotification(NotificationConstant::QTD_REDPOINT);
}

void TorvinDaoPracticeProxy::SendGetTorvinDaoInfo() { Request(ProtocolIn::CMD_KNIGHT_ISLAND_PRE); }

void TorvinDaoPracticeProxy::SendGetPracticeResult(int KnightIslandId, int costItemId) {
  Request(ProtocolIn::CMD_KNIGHT_ISLAND_DRAW, KnightIslandId, costItemId);
}

void TorvinDaoPracticeProxy::SendGetJackpotInfo() { Request(ProtocolIn::CMD_KNIGHT_ISLAND_GOLDPOOL); }

void TorvinDaoPracticeProxy::SendGetDrawAward() { Request(ProtocolIn::CMD_KNIGHT_ISLAND_DRAW_AWARD); }

void TorvinDaoPracticeProxy::GetTorvinDaoInfo(ByteArray& bytes) {
  const auto practice = Instance();
  const int count = bytes.ReadShort();
  // Declared outside the loop because the tip and the update below name the last room listed.
  int room = 0;
  for (int i = 0; i < count; ++i) {
    room = bytes.ReadVarint32();
    const int point = bytes.ReadVarint32();
    // Both numbers are read before this test, so an id outside the list is dropped without
    // shifting the reads that follow.
    if (room >= 1 && room <= std::ssize(practice->roomList)) At1(practice->roomList, room) = point;
  }
  practice->drawCount = bytes.ReadVarint32();
  if (const bool isNewRoom = bytes.ReadByte() == 1; isNewRoom) Tip(21800275, room);
  practice->checkRedPoint();
  // A list of exactly one room counts as a change to that room, and its id goes along as the body.
  if (count == 1) SendNotification(NotificationConstant::QTD_PRACTICE_UPDATE, room);
  SendNotification(NotificationConstant::QTD_MASK_CANCEL);  // to whoever waits for the rooms
}

void TorvinDaoPracticeProxy::GetPracticeResult(ByteArray& bytes) {
  // Braces evaluate their entries from left to right, so the room is read before the point.
  // Function arguments in parentheses would not promise that order.
  const RoomVO practised{bytes.ReadVarint32(), bytes.ReadVarint32()};
  SendNotification(NotificationConstant::QTD_PRACTICE_SUC, New<RoomVO>(practised));
}

void TorvinDaoPracticeProxy::GetJackpotInfo(ByteArray& bytes) {
  // Filled on the side and then moved in whole, so the former winners are replaced, not added to.
  JackpotInfoVO jackpot;
  for (int left = bytes.ReadShort(); left > 0; --left) {
    jackpot.receiveVoList.push_back(
        {bytes.ReadString(), bytes.ReadVarint32(), bytes.ReadVarint32(), bytes.ReadVarint32()});
  }
  jackpot.SurplusNum = bytes.ReadVarint32();
  Instance()->jackpotInfoVO = std::move(jackpot);
  SendNotification(NotificationConstant::UPDATE_JACKPOT);
}

}  // namespace G

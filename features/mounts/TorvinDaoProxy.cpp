/*
 * Keeps the player's progress on the island: the unlock ids in one proxy, and the practice rooms,
 * draw count and jackpot in the other. The Send and Request methods change no state; the static
 * reply handlers do, reading their fields from the stream in wire order and storing them through
 * Instance(). The practice replies then send notes, so that listeners can redraw. The red point is
 * derived from the rooms, an activity and the tokens in the bag, and is worked out anew after each
 * reply about the rooms.
 */
#include "features/mounts/TorvinDaoProxy.h"

#include "features/activities/ActivityVO.h"
#include "features/activities/YULActivityProxy.h"
#include "features/items/ItemProxy.h"
#include "features/mounts/MountNotes.h"
#include "features/mounts/OwnNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"

namespace G {

void TorvinDaoProxy::Reset() { m_UnLockID = m_CanUnLockID = 0; }

void TorvinDaoProxy::RequestUnLockInfo() { Request(ProtocolIn::CMD_KNIGHT_ISLAND_SEND_UNLOCKINFO); }

void TorvinDaoProxy::OnResponseSendUnLockinfo(ByteArray& bytes) {
  // The reply carries both ids, the unlocked one first. OnResponseCanLock goes on reading where
  // this line stops, so the two can't be swapped.
  Instance()->m_UnLockID = bytes.ReadVarint32();
  OnResponseCanLock(bytes);
}

void TorvinDaoProxy::OnResponseUnLock(ByteArray& bytes) { Instance()->m_UnLockID = bytes.ReadVarint32(); }

void TorvinDaoProxy::OnResponseCanLock(ByteArray& bytes) { Instance()->m_CanUnLockID = bytes.ReadVarint32(); }

void TorvinDaoPracticeProxy::Reset() {
  roomList = {};
  drawCount = 0;
  jackpotInfoVO = {};
}

bool TorvinDaoPracticeProxy::getOpenRoomByIndex(int knightIslandId) const {
  return At1(roomList, knightIslandId, 0) != 0;
}

// Walks down from the last room to the highest open one. If that is room 3 the result is 2, and
// with no open room the walk ends at 0 and gives -1.
int TorvinDaoPracticeProxy::getNewOpenRoomByIndex() const {
  int room = static_cast<int>(roomList.size());
  while (room > 0 && !getOpenRoomByIndex(room)) --room;
  return room - 1;
}

void TorvinDaoPracticeProxy::checkRedPoint() {
  constexpr int kIslandActivity = 5133, kMostPractices = 100;
  const auto activity = YULActivityProxy::Instance()->getActivityVO(kIslandActivity);
  TorvinDaoPraRedPoint = false;
  // No red point while the first room is closed, or once the count reaches 100 in an activity that
  // the server holds open. A missing or closed activity sets no such limit.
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
  // Keeps the last room read, which the tip and the update note below the loop both use.
  int room = 0;
  for (int i = 0; i < count; ++i) {
    room = bytes.ReadVarint32();
    const int point = bytes.ReadVarint32();
    // A room outside 1 to 24 is skipped only after its point has been read, so the stream stays
    // aligned for the entries that follow.
    if (room >= 1 && room <= std::ssize(practice->roomList)) At1(practice->roomList, room) = point;
  }
  practice->drawCount = bytes.ReadVarint32();
  if (const bool isNewRoom = bytes.ReadByte() == 1; isNewRoom) Tip(21800275, room);
  practice->checkRedPoint();
  if (count == 1) SendNotification(NotificationConstant::QTD_PRACTICE_UPDATE, room);
  SendNotification(NotificationConstant::QTD_MASK_CANCEL);  // to whoever waits for the rooms
}

void TorvinDaoPracticeProxy::GetPracticeResult(ByteArray& bytes) {
  // Braces evaluate their values from left to right, so the room is read before the point.
  // Parentheses would not promise that order.
  const RoomVO practised{bytes.ReadVarint32(), bytes.ReadVarint32()};
  SendNotification(NotificationConstant::QTD_PRACTICE_SUC, New<RoomVO>(practised));
}

void TorvinDaoPracticeProxy::GetJackpotInfo(ByteArray& bytes) {
  // Built aside and moved in whole, so the winners of an earlier reply don't pile up.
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

/*
 * Turns the server's list of claimed ids into a state for each gift, orders the gifts and raises
 * the red point when the first of them can be claimed. The states are worked out from the role's
 * level at the moment setData runs, so a later level-up shows only after the next call.
 */
#include "features/welfare/levelgift/Welfare_Panel_LevelGiftProxy.h"

#include "features/role/RoleInfoProxy.h"
#include "features/welfare/OwnNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/DebugUtil.h"
#include "util/Text.h"

namespace G {

void Welfare_Panel_LevelGiftProxy::Reset() {
  LevelGiftDataList.clear();
  redPoint = false;
}

void Welfare_Panel_LevelGiftProxy::setData(const std::string& idState) {
  if (idState.empty()) {
    DebugUtil::log("没有已领取的数据", DebugUtil::INFO);
  } else if (LevelGiftDataList.empty()) {
    return;
  }
  const auto claimed = text::Ints(idState, ',', text::Bad::Skip);
  for (const auto& gift : LevelGiftDataList) {
    // The level decides first, then a claimed id overrides it, so a claimed gift is Taken whatever
    // the level.
    gift->state = MyRole().level >= gift->level ? Claim::Ready : Claim::NotYet;
    if (std::ranges::count(claimed, gift->id) > 0) gift->state = Claim::Taken;
  }
  rankItemData();
}

void Welfare_Panel_LevelGiftProxy::RequestLevelRward() { Request(ProtocolIn::CMD_LEVELGIFT_REWARD, 0); }

void Welfare_Panel_LevelGiftProxy::RequestGetLevelRward(int id) {
  Request(ProtocolIn::CMD_LEVELGIFT_REWARD, id);
  redPoint = false;
}

// What can be claimed, what is still to come, and last the claimed ones by level.
void Welfare_Panel_LevelGiftProxy::rankItemData() {
  // Keys compare left to right: Ready gives (false, false, 0), NotYet (false, true, 0), Taken at
  // level 30 (true, true, 30). Unclaimed gifts tie on the 0, and the stable sort keeps their list
  // order.
  std::ranges::stable_sort(LevelGiftDataList, {}, [](const Ptr<LevelGiftVO>& gift) {
    const bool taken = gift->state == Claim::Taken;
    return std::tuple(taken, gift->state != Claim::Ready, taken ? gift->level : 0);
  });
  if (!LevelGiftDataList.empty() && LevelGiftDataList.front()->state == Claim::Ready) redPoint = true;
  SendNotification(NotificationConstant::REFRESH_FULI_DENGJIJIANGLIVIEW);
}

}  // namespace G

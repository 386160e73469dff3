/*
 * Handlers registered in `Init` take the server's answers, and static senders make the requests.
 * Gift answers end in two fields here, while levels and bought packs are passed on to `VipProxy`,
 * which in turn sends its own requests through this class. The gift tests combine both sides,
 * since a gift counts only at a level that `VipProxy` reports as reached.
 */
#include "features/recharge/VipExProxy.h"

#include "features/cultivation/YunGongProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/VipProxy.h"
#include "features/recharge/VipTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Recharge.h"
#include "net/messages/Role.h"

namespace G {

void VipExProxy::Init() {
  On(&VipExProxy::ResponseS2CVipLvPackageList);
  On(&VipExProxy::ResponseS2CVipDailyReward);
  On(&VipExProxy::ResponseS2CVipLvUp);
  On(&VipExProxy::ResponseS2CFindRoleData);
  DataModelManager::RegisterDataModel(this);
}

void VipExProxy::Reset() {
  isHaveEveryDayReward = false;
  vipLvFreeGift.clear();
}

bool VipExProxy::IsHaveEveryDayReward() const { return isHaveEveryDayReward && VipProxy::Instance()->HasReached(1); }

bool VipExProxy::IsFreeGiftCanBuy(int lv) const {
  return VipProxy::Instance()->HasReached(lv) && !vipLvFreeGift.contains(lv);
}

// At the player's own level only the daily gift counts, below it only the free ones.
bool VipExProxy::HasGiftWaiting(int from, int to) const {
  // With no level known this is 0, so a range that starts at 1 is empty. At level 5, a range of 1
  // to 8 stops at 5: levels 1 to 4 are tested for their free gift, level 5 for the daily one.
  const int own = VipProxy::Instance()->Level();
  for (int lv = from; lv <= std::min(to, own); ++lv) {
    if (lv == own ? IsHaveEveryDayReward() : IsFreeGiftCanBuy(lv)) return true;
  }
  return false;
}

bool VipExProxy::IsGiftRed() const { return HasGiftWaiting(1, VipProxy::Instance()->Level()); }

bool VipExProxy::IsTaskRed() {
  // The list ends with a null item, hence the first test. The recharge item has no `TaskVo`, so it
  // never makes this true, even when it is finished.
  return std::ranges::any_of(VipTaskProxy::ListVipTaskItem(), [](const Ptr<VipTaskItem>& item) {
    return item && item->TaskVo && item->Status() == VipTaskItem::VipTaskStatusType::Done;
  });
}

void VipExProxy::SendC2SFindRoleData() {
  Send(msg::C2SFindRoleData{.roleId = MyRole().roleid,
                            .fieldMap = {{.key = kRoleIdField, .value = 1}, {.key = kVipLvField, .value = 1}}});
}

void VipExProxy::SendC2SVipLvPackageBuy(int lv) { Send(msg::C2SVipLvPackageBuy{.lv = lv}); }

void VipExProxy::SendC2SVipLvPackageBuyFree(int lv) { Send(msg::C2SVipLvPackageBuy{.lvFree = lv}); }

void VipExProxy::SendC2SVipDailyRewardFetch() { Send(msg::C2SVipDailyRewardFetch{}); }

// Other features ask for other roles and other fields with the same message.
void VipExProxy::ResponseS2CFindRoleData(const msg::S2CFindRoleData& data) {
  const bool hasLevel = std::ranges::count(data.fieldMap, kVipLvField, &msg::KvIntInt::key) > 0;
  if (hasLevel && data.roleId == MyRole().roleid) SetLevel(data.vipLv);
}

void VipExProxy::ResponseS2CVipLvPackageList(const msg::S2CVipLvPackageList& list) {
  // Without `isClear` the levels are added to those already held. Clearing after the inserts would
  // lose what this message brings.
  if (list.isClear) vipLvFreeGift.clear();
  for (const int lv : list.lvFree) {
    if (lv > 0) vipLvFreeGift.insert(lv);
  }
  SendNotification(NotificationConstant::UPDATE_VIP_FREE_REWARD);
  VipProxy::Instance()->OnResponseVipBuyState(list.lv, list.isClear);
}

void VipExProxy::ResponseS2CVipDailyReward(const msg::S2CVipDailyReward& daily) {
  const bool waits = !daily.reward.empty();
  // Listeners hear only of a change, while the red point below is refreshed on each answer.
  if (std::exchange(isHaveEveryDayReward, waits) != waits) {
    SendNotification(NotificationConstant::UPDATE_VIP_EVERY_DAY_REWARD);
  }
  RedPointMgr::UpdatePoint(RedPointType::VIPGIFT);
}

void VipExProxy::ResponseS2CVipLvUp(const msg::S2CVipLvUp& up) {
  SetLevel(up.lv);
  YunGongProxy::Instance().SetRemainYunGongCount();
  RedPointMgr::UpdatePoint(RedPointType::BOSS_TRIAL);
}

void VipExProxy::SetLevel(int lv) {
  // The callers pass on only a level, so the experience is read from the role's resource points;
  // `VipProxy` replaces both values together.
  VipProxy::Instance()->OnResponseVipInfo(lv, ResourcePointProxy::Instance()->getPoint(ResourcePointType::VIP_EXP));
}

}  // namespace G

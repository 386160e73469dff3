/*
 * Answers what a privilege is worth by walking a list of levels, built from the config table in
 * its order, and comparing it with a separate object for the player's current level. The
 * `VipDetect` overloads share `Detect` for the yes or no and the tips; `DetectCount` adds the
 * amount. `RequestInfo` or a purchase answer fills the list, and until then searches in it find
 * nothing.
 */
#include "features/recharge/VipProxy.h"

#include "config/StaticGroup.h"
#include "config/records/VipPo.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/VipExProxy.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"

namespace G {

void VipProxy::Reset() {
  m_VipConfigs.clear();
  m_CurrentVip = {};
}

Ptr<VipSVO> VipProxy::FindVipSvoByLevel(int lv) const {
  return FirstWhere(m_VipConfigs, [lv](const Ptr<VipSVO>& vip) { return vip->GetLv() == lv; });
}

Ptr<VipSVO> VipProxy::FindVipSvoFromHead(Function fun, int itemId) const {
  return FirstWhere(m_VipConfigs, [=](const Ptr<VipSVO>& vip) {
    return itemId == 0 ? vip->ContainKey(fun) : vip->ContainKeyItemId(fun, itemId);
  });
}

std::optional<VipProxy::Display> VipProxy::GetRecentModel(int lv) {
  std::optional<Display> nearest;
  for (const auto po : All<VipPo>()) {
    if (po->resourceIdType.Empty()) continue;
    // Each row with a model overwrites the last until one is at `lv` or above, which relies on
    // rows in rising order. With models at 1, 4 and 8, level 5 gives 8, and level 9 falls back to
    // 8.
    nearest = Display{po->level, std::string(po->resourceIdType.Text()), KLocalization::GetLocalString(po->showDesc)};
    if (po->level >= lv) break;
  }
  return nearest;
}

int VipProxy::GetFunctionOpenLv(Function function) const {
  const auto lowest = FindVipSvoFromHead(function);
  // Being named is enough here; whether the entry grants anything is not tested. With levels 0 to
  // 10 loaded, a privilege that none names gives 11.
  return lowest ? lowest->GetLv() : static_cast<int>(m_VipConfigs.size());
}

int VipProxy::GetCurVipFunctionCount(Function func) const {
  int count = 0;
  for (const auto& vip : m_VipConfigs) {
    if (!HasReached(vip->GetLv())) break;
    // A later level overwrites an earlier one even with a smaller number: 5 at level 1 and 2 at
    // level 3 give 2 for a player at level 4.
    if (const auto entry = vip->GetKey(func)) count = entry->param0;
  }
  return count;
}

bool VipProxy::VipDetect(Function fun, bool alert) const {
  return Detect(FindVipSvoFromHead(fun), alert, [=](const VipSVO& vip) { return vip.GetOpenFunState(fun); });
}

bool VipProxy::VipDetect2(Function fun, bool alert) const {
  return Detect(FindVipSvoFromHead(fun), alert, [=](const VipSVO& vip) { return vip.GetOpenFunState2(fun); });
}

bool VipProxy::VipDetect(Function fun, int& addNum, bool alert) const { return DetectCount(fun, 0, addNum, alert); }

bool VipProxy::VipDetect(Function fun, int itemId, int& itemOutAddNum, bool alert) const {
  return DetectCount(fun, itemId, itemOutAddNum, alert);
}

bool VipProxy::Detect(const Ptr<VipSVO>& lowest, bool alert, const std::function<bool(const VipSVO&)>& grants) const {
  if (!lowest) return false;
  if (HasReached(lowest->GetLv()) && grants(*lowest)) return true;
  for (const auto& vip : m_VipConfigs) {
    // A refusal does not stop at the first hit, so one call can show several tips. A privilege
    // that no level names was refused above without a tip.
    if (alert && vip->GetLv() > Level() && grants(*vip)) Tip(kNeedsLevelText, vip->GetLv());
  }
  return false;
}

std::optional<int> VipProxy::CountOf(const VipSVO& vip, Function fun, int itemId) {
  int count = 0;
  // Item 0 means a plain count, held in `param0`; any other item reads its purchases from
  // `param1`. An empty result keeps "not granted" apart from a granted 0.
  const bool grants = itemId == 0 ? vip.GetOpenFunState(fun, count) : vip.GetOpenFunState(fun, itemId, count);
  return grants ? std::optional(count) : std::nullopt;
}

int VipProxy::FindVipSvoFromHead2Lv(Function fun, int lv, int itemID) const {
  int most = 0;
  for (const auto& vip : m_VipConfigs) {
    if (vip->GetLv() <= lv) most = std::max(most, CountOf(*vip, fun, itemID).value_or(0));
  }
  return most;
}

bool VipProxy::DetectCount(Function fun, int itemId, int& addNum, bool alert) const {
  const auto grants = [=](const VipSVO& vip) { return CountOf(vip, fun, itemId).has_value(); };
  const bool granted = Detect(FindVipSvoFromHead(fun, itemId), alert, grants);
  // The lowest level settles the grant, but the amount is the largest so far: 1 at level 2 and 3
  // at level 4 give 3 at level 5. A refusal overwrites the caller's number with 0.
  addNum = granted ? FindVipSvoFromHead2Lv(fun, Level(), itemId) : 0;
  return granted;
}

void VipProxy::RequestInfo() {
  VipExProxy::SendC2SFindRoleData();
  CreateConfigs();
}

void VipProxy::CreateConfigs() {
  if (!m_VipConfigs.empty()) return;
  for (const auto po : All<VipPo>()) m_VipConfigs.push_back(New<VipSVO>(po));
  if (!m_CurrentVip) UpdateCurrentVip(0, 0);  // the level may have been told already
}

void VipProxy::UpdateCurrentVip(int lv, int expvalue) {
  // A level missing from the table raises here, before either the level or the experience has
  // changed.
  m_CurrentVip = New<VipSVO>(lv);
  LvExp = expvalue;
}

void VipProxy::RequestBuy(int lv) const {
  if (!HasReached(lv)) return Tip(kNeedsLevelText, lv);
  VipExProxy::SendC2SVipLvPackageBuy(lv);
}

void VipProxy::OnResponseVipInfo(int lv, int exp) {
  UpdateCurrentVip(lv, exp);
  SendNotification(NotificationConstant::OnUpdateVipInfo);
}

void VipProxy::OnResponseVipInfo(int exp) {
  LvExp = exp;
  SendNotification(NotificationConstant::OnUpdateVipInfo);
}

void VipProxy::OnResponseVipBuyState(const std::vector<int>& levels, bool isClear) {
  // This answer may come before `RequestInfo` has run, and without the list the purchase flags
  // would have nowhere to go.
  CreateConfigs();
  if (isClear) {
    for (const auto& vip : m_VipConfigs) vip->BuyState = false;
  }
  for (const int lv : levels) {
    if (const auto vip = FindVipSvoByLevel(lv)) vip->BuyState = true;
  }
  SendNotification(NotificationConstant::OnUpdateVipInfo);
}

}  // namespace G

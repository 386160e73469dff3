#include "features/recharge/VipProxy.h"

#include "config/StaticGroup.h"
#include "config/records/VipPo.h"
#include "features/recharge/OwnNotes.h"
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
    nearest = Display{po->level, std::string(po->resourceIdType.Text()), KLocalization::GetLocalString(po->showDesc)};
    if (po->level >= lv) break;
  }
  return nearest;
}

int VipProxy::GetFunctionOpenLv(Function function) const {
  const auto lowest = FindVipSvoFromHead(function);
  return lowest ? lowest->GetLv() : static_cast<int>(m_VipConfigs.size());
}

int VipProxy::GetCurVipFunctionCount(Function func) const {
  int count = 0;
  for (const auto& vip : m_VipConfigs) {
    if (!HasReached(vip->GetLv())) break;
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

bool VipProxy::VipDetect(Function fun, int& addNum, bool alert) const {
  return DetectCount(FindVipSvoFromHead(fun), addNum, alert,
                     [=](const VipSVO& vip, int& count) { return vip.GetOpenFunState(fun, count); });
}

bool VipProxy::VipDetect(Function fun, int itemId, int& itemOutAddNum, bool alert) const {
  return DetectCount(FindVipSvoFromHead(fun, itemId), itemOutAddNum, alert,
                     [=](const VipSVO& vip, int& count) { return vip.GetOpenFunState(fun, itemId, count); });
}

bool VipProxy::Detect(const Ptr<VipSVO>& lowest, bool alert, const std::function<bool(const VipSVO&)>& grants) const {
  if (!lowest) return false;
  if (HasReached(lowest->GetLv()) && grants(*lowest)) return true;
  for (const auto& vip : m_VipConfigs) {
    if (alert && vip->GetLv() > Level() && grants(*vip)) Tip(kNeedsLevelText, vip->GetLv());
  }
  return false;
}

bool VipProxy::DetectCount(const Ptr<VipSVO>& lowest, int& addNum, bool alert,
                           const std::function<bool(const VipSVO&, int& count)>& grants) const {
  addNum = 0;
  int count = 0;
  if (!Detect(lowest, alert, [&](const VipSVO& vip) { return grants(vip, count); })) return false;
  for (const auto& vip : m_VipConfigs) {
    if (HasReached(vip->GetLv()) && grants(*vip, count)) addNum = std::max(addNum, count);
  }
  return true;
}

void VipProxy::RequestInfo() {
  VipExProxy::SendC2SFindRoleData();
  CreateConfigs();
}

void VipProxy::CreateConfigs() {
  if (!m_VipConfigs.empty()) return;
  for (const auto po : All<VipPo>()) m_VipConfigs.push_back(New<VipSVO>(po));
  UpdateCurrentVip(0, 0);
}

void VipProxy::UpdateCurrentVip(int lv, int expvalue) {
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

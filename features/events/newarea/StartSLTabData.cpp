#include "features/events/newarea/StartSLTabData.h"

#include "config/StaticGroup.h"
#include "config/records/OpenSeverAppraisalPo.h"
#include "config/records/StartSLabelPo.h"
#include "features/bosses/BossFirstKillProxy.h"
#include "features/bosses/BossRewardProxy.h"
#include "features/events/NewAreaProxy.h"
#include "features/games/AppraisalProxy.h"
#include "features/recharge/NewServerRechargeProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/LevelFundProxy.h"
#include "features/welfare/LoginRewardProxy.h"
#include "features/welfare/OpenServerGiftProxy.h"
#include "features/welfare/OpenServerOnlyBuyProxy.h"
#include "features/welfare/SprintProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "util/Lists.h"

namespace G {

static bool IsAppraisalTabOpen() {
  const auto& open = AppraisalProxy::Instance().openAppraisalIds;
  const auto po = open.empty() ? Row<OpenSeverAppraisalPo>() : Find<OpenSeverAppraisalPo>(open.front());
  return po && MyRole().level >= po->lv;
}

static bool IsNewAreaTabOffered(Row<StartSLabelPo> po) {
  using Kind = NewAreaActivityIds;
  const auto area = NewAreaProxy::Instance();
  if (po->isShow != 1) return false;
  if (po->activityId == Kind::NewServerRecharge) return NewServerRechargeProxy::Instance().isOpen;
  if (!area->ContainActivityByActivityId(po->activityId)) return false;
  switch (po->activityId) {
    case Kind::ConsumeFund:
      return !area->isGetAllActivityConsume(po);
    case Kind::FunctionalReward:
      return !area->isGetAllActivityFunctionReward(po);
    case Kind::InvestLevel:
      return !area->isGetAllActivityFund(po);
    case Kind::JianBao:
      return IsAppraisalTabOpen();
    case Kind::BossReward:
      return BossRewardProxy::Instance().IsOpen();
    case Kind::BossFirstKill:
      return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_BOSS_FIRST_KILL) &&
             !BossFirstKillProxy::Instance().IsGetAll();
    case Kind::LevelUpReward:
      return SprintProxy::Instance().IsSystemOpen(OpenSystemType::OPEN_SYSTEM_LEVEL_SPRINT);
    case Kind::PowerUpReward:
      return SprintProxy::Instance().IsSystemOpen(OpenSystemType::OPEN_SYSTEM_POWER_SPRINT);
    case Kind::OpenServerGift:
      return OpenServerGiftProxy::Instance().isOpen();
    case Kind::OpenServerOnlyBuy:
      return OpenServerOnlyBuyProxy::Instance().isOpen();
    default:
      return true;
  }
}

List<Ptr<StartSLTabData>> StartSLTabData::Offered() {
  std::vector<Ptr<StartSLTabData>> tabs;
  for (const auto po : All<StartSLabelPo>()) {
    if (IsNewAreaTabOffered(po)) tabs.push_back(New<StartSLTabData>(StartSLTabData{.Po = po}));
  }
  StableSort(tabs, [](const auto& a, const auto& b) { return a->Po->tagSort - b->Po->tagSort; });
  return List<Ptr<StartSLTabData>>(std::move(tabs));
}

bool StartSLTabData::IsRed() const {
  using Kind = NewAreaActivityIds;
  switch (Po->activityId) {
    case Kind::LoginReward:
      return LoginRewardProxy::Instance().IsRedPoint;
    case Kind::LevelFund:
      return LevelFundProxy::Instance().IsRedPoint;
    case Kind::NewServerRecharge:
      return NewServerRechargeProxy::Instance().RedPoint();
    case Kind::JianBao:
      return AppraisalProxy::Instance().IsRed();
    case Kind::BossReward:
      return BossRewardProxy::Instance().IsRedPoint();
    case Kind::BossFirstKill:
      return BossFirstKillProxy::Instance().IsRed();
    case Kind::LevelUpReward:
      return SprintProxy::Instance().IsShowRed(SprintProxy::SPRINT_LEVEL_TYPE);
    case Kind::PowerUpReward:
      return SprintProxy::Instance().IsShowRed(SprintProxy::SPRINT_POWER_TYPE);
    default:
      return NewAreaProxy::Instance()->IsRed(Po);
  }
}

const char* StartSLTabData::Icon() const {
  using Kind = NewAreaActivityIds;
  struct Icons {
    int kind;
    const char *selected, *plain;
  };
  static constexpr Icons kIcons[] = {
      {Kind::NewServerRecharge, "kfhl_icon2", "kfhl_icon"},    {Kind::JianBao, "tzjh_icon_4_1", "tzjh_icon_4_2"},
      {Kind::BossReward, "tzjh_icon_3_1", "tzjh_icon_3_2"},    {Kind::BossFirstKill, "tzjh_icon_2_1", "tzjh_icon_2_2"},
      {Kind::LevelUpReward, "kfcc_icon_2_1", "kfcc_icon_2_2"}, {Kind::PowerUpReward, "kfcc_icon_3_1", "kfcc_icon_3_2"},
  };
  for (const auto& [kind, selected, plain] : kIcons) {
    if (kind == Po->activityId) return IsSelect ? selected : plain;
  }
  return IsSelect ? "tzjh_icon_1_1" : "tzjh_icon_1_2";
}

}  // namespace G

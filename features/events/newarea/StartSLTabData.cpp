/*
 * Works out which activities get a tab in the new-server menu, and how each tab looks. One table,
 * keyed by the kind of activity, holds what differs between kinds: a further condition for being
 * offered, the source of the red point and the two icons. Offered() puts the configured rows
 * through it and sorts what is left; IsRed() and Icon() look the kind up again at each call.
 * Nothing is cached here, so a tab's red point follows the models, but the list itself has to be
 * asked for anew.
 */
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
#include "features/welfare/OpenServerGiftProxy.h"
#include "features/welfare/OpenServerOnlyBuyProxy.h"
#include "features/welfare/SprintProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "util/Lists.h"

namespace G {

// Only the first open id counts, and its record sets the level that is needed. An empty list gives
// an empty row, so `po` has to be tested before `lv` is read through it.
static bool IsAppraisalTabOpen() {
  const auto& open = AppraisalProxy::Instance().openAppraisalIds;
  const auto po = open.empty() ? Row<OpenSeverAppraisalPo>() : Find<OpenSeverAppraisalPo>(open.front());
  return po && MyRole().level >= po->lv;
}

// Needs both: the system unlocked and something left to get. The tab drops out of the next
// Offered() once the proxy reports that all is got.
static bool IsBossFirstKillTabOpen() {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_BOSS_FIRST_KILL) &&
         !BossFirstKillProxy::Instance().IsGetAll();
}

// What sets a kind of activity apart from others; unlisted ones are offered as long as they run.
struct NewAreaTabKind {
  int kind;
  // A plain function pointer, so the lambdas in the table can't capture: they work on these
  // arguments or fetch their model themselves. Null adds no condition.
  bool (*offered)(const NewAreaProxy& area, Row<StartSLabelPo> po) = nullptr;
  bool (*red)() = nullptr;  // none: the panel's own model knows
  const char *selected = "tzjh_icon_1_1", *plain = "tzjh_icon_1_2";
};

// Returns a reference to static data, so callers may hold on to it. A kind without an entry gets
// `kAny`, with null pointers and the default icons.
static const NewAreaTabKind& NewAreaKindOf(int kind) {
  using Kind = NewAreaActivityIds;
  using Area = const NewAreaProxy&;
  using Po = Row<StartSLabelPo>;
  static constexpr NewAreaTabKind kAny{Kind::None};
  // An entry may stop early, and the struct's defaults fill the rest: ConsumeFund has no `red` and
  // so keeps the first pair of icons too.
  static const NewAreaTabKind kKinds[] = {
      {Kind::ConsumeFund, [](Area area, Po po) { return !area.isGetAllActivityConsume(po); }},
      {Kind::FunctionalReward, [](Area area, Po po) { return !area.isGetAllActivityFunctionReward(po); }},
      {Kind::InvestLevel, [](Area area, Po po) { return !area.isGetAllActivityFund(po); }},
      {Kind::NewServerRecharge, [](Area, Po) { return NewServerRechargeProxy::Instance().isOpen; },
       [] { return NewServerRechargeProxy::Instance().RedPoint(); }, "kfhl_icon2", "kfhl_icon"},
      {Kind::JianBao, [](Area, Po) { return IsAppraisalTabOpen(); }, [] { return AppraisalProxy::Instance().IsRed(); },
       "tzjh_icon_4_1", "tzjh_icon_4_2"},
      {Kind::BossReward, [](Area, Po) { return BossRewardProxy::Instance().IsOpen(); },
       [] { return BossRewardProxy::Instance().IsRedPoint(); }, "tzjh_icon_3_1", "tzjh_icon_3_2"},
      {Kind::BossFirstKill, [](Area, Po) { return IsBossFirstKillTabOpen(); },
       [] { return BossFirstKillProxy::Instance().IsRed(); }, "tzjh_icon_2_1", "tzjh_icon_2_2"},
      {Kind::LevelUpReward,
       [](Area, Po) { return SprintProxy::Instance().IsSystemOpen(OpenSystemType::OPEN_SYSTEM_LEVEL_SPRINT); },
       [] { return SprintProxy::Instance().IsShowRed(SprintProxy::SPRINT_LEVEL_TYPE); }, "kfcc_icon_2_1",
       "kfcc_icon_2_2"},
      {Kind::PowerUpReward,
       [](Area, Po) { return SprintProxy::Instance().IsSystemOpen(OpenSystemType::OPEN_SYSTEM_POWER_SPRINT); },
       [] { return SprintProxy::Instance().IsShowRed(SprintProxy::SPRINT_POWER_TYPE); }, "kfcc_icon_3_1",
       "kfcc_icon_3_2"},
      {Kind::OpenServerGift, [](Area, Po) { return OpenServerGiftProxy::Instance().isOpen(); }},
      {Kind::OpenServerOnlyBuy, [](Area, Po) { return OpenServerOnlyBuyProxy::Instance().isOpen(); }},
  };
  // The first match wins, so a second entry for the same kind would have no effect.
  const auto found = std::ranges::find(kKinds, kind, &NewAreaTabKind::kind);
  return found == std::end(kKinds) ? kAny : *found;
}

static bool IsNewAreaTabOffered(Row<StartSLabelPo> po) {
  const auto area = NewAreaProxy::Instance();
  const auto& kind = NewAreaKindOf(po->activityId);
  // The recharge has a model of its own to tell that it runs.
  const bool runs =
      po->activityId == NewAreaActivityIds::NewServerRecharge || area->ContainActivityByActivityId(po->activityId);
  // The kind's own condition comes last and is asked only for rows that are shown and running.
  return po->isShow == 1 && runs && (!kind.offered || kind.offered(*area, po));
}

// Each call makes new objects with IsSelect false, so whoever replaces the list has to mark the
// chosen tab again.
List<Ptr<StartSLTabData>> StartSLTabData::Offered() {
  std::vector<Ptr<StartSLTabData>> tabs;
  for (const auto po : All<StartSLabelPo>()) {
    if (IsNewAreaTabOffered(po)) tabs.push_back(New<StartSLTabData>(StartSLTabData{.Po = po}));
  }
  // A negative difference puts `a` first: tagSort 3 against 5 gives -2. Rows with equal tagSort
  // keep the order in which they were read.
  StableSort(tabs, [](const auto& a, const auto& b) { return a->Po->tagSort - b->Po->tagSort; });
  return List<Ptr<StartSLTabData>>(std::move(tabs));
}

// A kind with a model of its own answers through `red`; otherwise the panel's model judges by the
// row.
bool StartSLTabData::IsRed() const {
  const auto red = NewAreaKindOf(Po->activityId).red;
  return red ? red() : NewAreaProxy::Instance()->IsRed(Po);
}

const char* StartSLTabData::Icon() const {
  const auto& kind = NewAreaKindOf(Po->activityId);
  return IsSelect ? kind.selected : kind.plain;
}

}  // namespace G

/*
 * Rates how strong the role's power sources are for its level and lists hints for improving them.
 * Powers are requested per module, and the replies fill _dicPower, from which the getters read.
 * Each value is measured against the StrongleveLPo row for the role's level, so the same power
 * rates differently as the role levels up. The hint lists come from NewStrongPo and leave out
 * systems that aren't open yet.
 */
#include "features/role/StrongerProxy.h"

#include <set>

#include "config/helpers/ColorUtil.h"
#include "config/records/NewStrongPo.h"
#include "config/records/StrongleveLPo.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Role.h"
#include "util/Lists.h"

namespace G {

namespace {

// The kinds of the guide's power entries, from 1 on.
struct StrongerPowerType {
  // Key under which the server reports the power.
  int module;
  // Column of the level's row that holds the power counted as full.
  int StrongleveLPo::*most;
};

// The position in the table is the kind, counted from 1, so entries must not be reordered. Kinds 2
// and 3 share the power of one module but are measured against different columns.
constexpr StrongerPowerType kStrongerKinds[] = {
    {PowerType::WAIGONGCAOWEI, &StrongleveLPo::jinengPower},
    {PowerType::MARTIAL, &StrongleveLPo::waigongPower},
    {PowerType::MARTIAL, &StrongleveLPo::neigongPower},
    {PowerType::EQUIP_ALL, &StrongleveLPo::zhuangbeiPower},
    {PowerType::PET_ALL, &StrongleveLPo::chongwuPower},
    {PowerType::EQUIP_GEM, &StrongleveLPo::baoshiPower},
    {PowerType::MOUNT_ALL, &StrongleveLPo::zuoqiPower},
    {PowerType::INTERNALFORCE_ALL, &StrongleveLPo::xinfaPower},
    {PowerType::APPEARANCE_TYPE_1, &StrongleveLPo::shizhuangPower},
    {PowerType::APPEARANCE_TYPE_2, &StrongleveLPo::wushiPower},
    {PowerType::APPEARANCE_TYPE_3, &StrongleveLPo::xuancaiPower},
};

bool IsStrongerKind(int subType) { return subType >= 1 && subType <= std::ssize(kStrongerKinds); }

}  // namespace

void StrongerProxy::Init() {
  On(&StrongerProxy::OnPower);
  On(&StrongerProxy::OnAllPowers);
  DataModelManager::RegisterDataModel(this);
}

void StrongerProxy::RequestPower(int type) const { Send(msg::C2SModulePower{.modulePowerType = type}); }

// Sends one request per module. A module that is added to kStrongerKinds must be listed here too,
// or its power isn't asked for.
void StrongerProxy::RequestAllPower() const {
  using P = PowerType;
  for (const int type : {P::APPEARANCE_ALL,    P::APPEARANCE_TYPE_1, P::APPEARANCE_TYPE_2, P::APPEARANCE_TYPE_3,
                         P::CAREER_ALL,        P::EQUIP_ALL,         P::EQUIP_GEM,         P::FOOD_ALL,
                         P::INTERNALFORCE_ALL, P::LILIAN_ALL,        P::MARTIAL,           P::MARTIAL_ALL,
                         P::MERIDIAN,          P::MERIDIANS_ALL,     P::MINGPAN_ALL,       P::MOUNT_ALL,
                         P::PET_ALL,           P::SHENGONG_ALL,      P::STONEROOMTASK_ALL, P::TITLE_ALL,
                         P::TREASURE_ALL,      P::WAIGONGCAOWEI,     P::WUXUESUIT_ALL,     P::HUNSHI}) {
    RequestPower(type);
  }
}

std::int64_t StrongerProxy::GetPowerByType(int type) const { return ValueOr(_dicPower, type); }

// An unknown kind gets the same huge number here and in GetPowerMaxByType, so GetPowerRate yields
// 1 for it.
std::int64_t StrongerProxy::GetPowerValueByType(int subType) const {
  return IsStrongerKind(subType) ? GetPowerByType(At1(kStrongerKinds, subType).module)
                                 : std::numeric_limits<int>::max();
}

int StrongerProxy::GetPowerMaxByType(int subType) {
  return IsStrongerKind(subType) ? OfLevel().*At1(kStrongerKinds, subType).most : std::numeric_limits<int>::max();
}

float StrongerProxy::GetPowerRate(int subType) const {
  const std::int64_t power = GetPowerValueByType(subType);
  // A power of 0 gives 0 at once, without consulting the maximum.
  return power == 0 ? 0 : static_cast<float>(power) / static_cast<float>(GetPowerMaxByType(subType));
}

std::string StrongerProxy::GetPowerTypeDes(float rate) {
  if (rate >= 0.96) return ColorUtil::GetColorStringByQuality("出类拔萃", 4);
  if (rate >= 0.71) return ColorUtil::GetColorStringByQuality("精益求精", 3);
  if (rate >= 0.36) return ColorUtil::GetColorStringByQuality("潜力十足", 2);
  return ColorUtil::GetColorStringByQuality("急需提升", 6);
}

StrongerProxy::Entries StrongerProxy::GetListByType(int type) {
  return Where(All<NewStrongPo>(),
               [type](auto row) { return row->type == type && SystemOpenProxy::isSystemOpen(row->openLevelD); });
}

// Keeps the first row of each type as its representative, provided that any row of the type is
// open; the representative itself may still be locked. The insertion must stay first in the
// condition, since it marks the type as seen and spares later rows the search.
StrongerProxy::Entries StrongerProxy::GetListType() {
  std::set<int> seen;
  return Where(All<NewStrongPo>(),
               [&](auto row) { return seen.insert(row->type).second && !GetListByType(row->type).empty(); });
}

StrongerProxy::Entries StrongerProxy::GetListStrongerResource(int type) {
  auto hints = GetListByType(type);
  // Most stars first, then the lowest id: rows with stars 3, 5, 5 and ids 1, 9, 4 come out as 4,
  // 9, 1.
  std::ranges::sort(hints, {}, [](Row<NewStrongPo> row) { return std::pair(-row->star, row->id); });
  return hints;
}

int StrongerProxy::GetRecommendBattlePower() { return OfLevel().power; }

// The rating is 1 plus the number of bounds reached, so it runs from 1 to 6. A rate of 0.9 reaches
// three of them and gives 4.
int StrongerProxy::GetTotalPowerType() {
  static constexpr double kLeast[] = {0.41, 0.61, 0.81, 1.01, 1.2f};  // for the ratings from 2 on
  const float rate = static_cast<float>(MyRole().totalPower) / static_cast<float>(GetRecommendBattlePower());
  return 1 + static_cast<int>(std::ranges::count_if(kLeast, [rate](double least) { return rate >= least; }));
}

// Levels above 50 use row 50. The result is dereferenced unchecked, so the table needs a row for
// every level a role can have up to there.
const StrongleveLPo& StrongerProxy::OfLevel() {
  constexpr int kLastRow = 50;
  return *Find<StrongleveLPo>(std::min(MyRole().level, kLastRow));
}

// The value is stored before the note goes out, because the note carries only the type and
// listeners have to look the power up.
void StrongerProxy::OnPower(const msg::S2CModulePower& reply) {
  SetPowerByType(reply.ModulePowerMsg->modulePowerType, reply.ModulePowerMsg->power);
  SendNotification(NotificationConstant::UPDATE_MODULE_POWER, reply.ModulePowerMsg->modulePowerType);
}

// Stores the whole batch without sending UPDATE_MODULE_POWER.
void StrongerProxy::OnAllPowers(const msg::S2CAllModulePower& reply) {
  for (const auto& each : reply.ModulePowerMsg) SetPowerByType(each.modulePowerType, each.power);
}

}  // namespace G

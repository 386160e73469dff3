/*
 * Holds the role's state level and works out from config tables what the next steps cost, when the
 * red point shows, and how far the world level limits or helps a role. The level itself comes only
 * from the server through RecvS2CRoleLv2Up and is kUnknown until then. World level rules depend on
 * the server day alone and share PassedWorldLevels.
 */
#include "features/role/StateLvProxy.h"

#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/StateLevelPo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/WorldLevelPo.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/ExpAddMessage.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Role.h"

namespace G {

void StateLvProxy::Init() {
  On(&StateLvProxy::RecvS2CRoleLv2Up);
  DataModelManager::RegisterDataModel(this);
}

std::int64_t StateLvProxy::expPool() { return ResourcePointProxy::Instance()->getPoint(ResourcePointType::STATE_EXP); }

// The number of rows serves as the top level, which relies on the levels being numbered from 1
// without gaps.
bool StateLvProxy::isReachMaxLv() const { return lv >= std::ssize(All<StateLevelPo>()); }

// Spends the pool step by step. With costs of 100 and 200 and a pool of 250, the first step leaves
// 150, and 150 of 200 gives 1.75. A missing or zero cost ends the loop before the division. At the
// last step the rest isn't capped: 250 against a cost of 100 adds 2.5.
float StateLvProxy::GetPercent() const {
  const auto lastStep = std::ssize(All<StateLevelPo>()) - 1;
  std::int64_t pool = expPool();
  for (int level = lv;; ++level) {
    const auto paid = static_cast<float>(level - lv);
    const int cost = StepCost(level).value_or(0);
    if (cost <= 0) return paid;
    if (level >= lastStep || pool <= cost) return paid + static_cast<float>(pool) / static_cast<float>(cost);
    pool -= cost;
  }
}

bool StateLvProxy::IsRedPoint() const {
  if (!SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_STATELV) || lv < 1 || isReachMaxLv()) return false;
  const auto cost = StepCost(lv);
  if (!cost) return false;
  const std::int64_t lacking = *cost - expPool();
  // Each kind of item is tested alone, not added to the others: with 500 lacking, 400 from one
  // kind and 300 from another don't light the point. The 64-bit product keeps large stacks from
  // overflowing.
  return lacking <= 0 || std::ranges::any_of(GetItems(), [&](int id) {
           const auto item = Find<NewItemPo>(id);
           return item && std::int64_t{ItemProxy::Instance()->GetParcelItemNumByID(id)} * item->useValue2 >= lacking;
         });
}

OrderedMap<int, int> StateLvProxy::GetAttributeLv(int level) {
  OrderedMap<int, int> attributes;
  if (const auto state = Find<StateLevelPo>(level)) {
    for (const auto& pair : StringUtil::BuildIdNumberVoList(state->attribute)) attributes.Set(pair->id, pair->num);
  }
  return attributes;
}

std::vector<int> StateLvProxy::GetItems() { return StringUtil::SplitInt1(Param(578)); }

void StateLvProxy::SendC2SRoleLv2Up() { Send(msg::C2SRoleLv2Up{}); }

int StateLvProxy::day() { return Message::ExpAddMessage::ServerDays; }

// The row still running sets the limit, and after the last row has passed that row stays in force.
int StateLvProxy::LimitOn(int day) {
  const auto levels = All<WorldLevelPo>();
  return levels.at(std::min(PassedWorldLevels(day), levels.size() - 1))->level;
}

int StateLvProxy::bonusLevel() { return ParamInt(577); }

// Measured against the last world level that has fully passed, not the running one. A role 5
// levels behind gets 103 + 2 * 5 = 113 percent; at 99 behind, 301 is cut to 300.
int StateLvProxy::BonusOf(int roleLevel, int day) {
  constexpr int kPlain = 100, kLeast = 103, kPerLevel = 2, kMost = 300;
  const std::size_t passed = PassedWorldLevels(day);
  if (roleLevel < bonusLevel() || passed == 0) return kPlain;
  const int behind = All<WorldLevelPo>().at(passed - 1)->level - roleLevel;
  return behind <= 0 ? kPlain : std::min(kMost, kLeast + kPerLevel * behind);
}

int StateLvProxy::bonus() { return BonusOf(MyRole().level, day()); }

std::optional<int> StateLvProxy::StepCost(int level) {
  const auto row = Find<NewLvConfigPo>(level);
  return row ? std::optional(row->stateExp) : std::nullopt;
}

// Counts the rows before the first whose serverDay isn't below the day, so the table must be
// sorted by serverDay. With rows for days 10 and 20, day 10 gives 0, day 11 gives 1 and day 21
// gives 2.
std::size_t StateLvProxy::PassedWorldLevels(int day) {
  const auto levels = All<WorldLevelPo>();
  const auto running = std::ranges::find_if(levels, [=](Row<WorldLevelPo> level) { return level->serverDay >= day; });
  return std::ranges::distance(levels.begin(), running);
}

void StateLvProxy::RecvS2CRoleLv2Up(const msg::S2CRoleLv2Up& recv) {
  lv = recv.lv2;
  SendNotification(NotificationConstant::UPDATE_STATE_LV);
  // The check for the next rank compares lv, so its point has to be renewed once lv is stored.
  RedPointMgr::UpdatePoint(RedPointType::WUZHE);
}

}  // namespace G

/*
 * Keeps the latest activity of each kind and the latest ranking of each day, and derives from them
 * what can be claimed. Answers are stored first and announced afterwards, so a listener can query
 * the new state at once. A configured row is split into reward rows, whose keys are then looked up
 * in the lists of the stored activity; the all-taken checks and several red points build on these
 * states. Which parameter holds the taken keys and which the ready ones differs by kind.
 */
#include "features/events/NewAreaProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/LuckDrawPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/StartSLabelPo.h"
#include "features/events/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/LevelFundProxy.h"
#include "features/welfare/LoginRewardProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

// An empty cell gives no pieces at all, which the code that counts pieces relies on.
static std::vector<std::string> NewAreaPieces(Cell list, char separator) {
  return list.Empty() ? std::vector<std::string>() : StringUtil::Split(list, separator);
}

// Of the lists "id|id" and "count|count".
static std::vector<ItemAndCount> NewAreaRewards(Cell ids, Cell counts) {
  // Ids and counts are paired by position, and an id without a count gets 0: "101|102" with "5"
  // gives five of 101 and none of 102.
  const auto numbers = text::Ints(counts, '|', text::Bad::Zero);
  std::vector<ItemAndCount> rewards;
  int n = 0;
  for (const int id : text::Ints(ids, '|', text::Bad::Zero)) {
    rewards.push_back({Find<NewItemPo>(id), At1(numbers, ++n, 0)});
  }
  return rewards;
}

// The rankings stay; ClearRankData drops those.
void NewAreaProxy::Reset() {
  m_DictNewAreaActivity.clear();
  isInRechargeActivity = isInSevenDay = false;
}

void NewAreaProxy::RequestActivity(int activityId) { Request(ProtocolIn::CMD_OPERATING_ACTIVITY_INFO, activityId); }

void NewAreaProxy::RequestDraw() { Request(ProtocolIn::CMD_OPERATING_CHOU_INFO); }

void NewAreaProxy::SendGetReward(const GetRewardRequestVo& vo) {
  Request(ProtocolIn::CMD_OPERATING_GET_AWARD, vo.activityId, vo.id, vo.type, vo.count);
}

void NewAreaProxy::investfundBuy(int activityId) { Request(ProtocolIn::CMD_INVESTFUND_BUY, activityId); }

// Keyed by kind, not by id, so a second activity of the same kind replaces the first. Whoever
// still holds the old pointer keeps the old data.
void NewAreaProxy::OnResponseAreaActivity(const Activity& svo) {
  m_DictNewAreaActivity[svo->ActivityId] = svo;
  SendNotification(NotificationConstant::ONUPDATE_NEWAREAACTIVITY, svo);
}

void NewAreaProxy::OnResponseAreaActivitys() { SendNotification(NotificationConstant::ONUPDATE_NEWAREAACTIVITIES); }

void NewAreaProxy::OnResponseGetAward() { SendNotification(NotificationConstant::TAKEREWARD_NEWAREAACTIVITIE); }

void NewAreaProxy::OnResponseLuckDraw(int usedCount, int type) {
  // Changes the stored activity in place, before the notification, so that CanDraw already looks
  // at the next draw. Without such an activity just the notification goes out.
  if (const auto draw = GetActivityByActivityId(NewAreaActivityIds::LuckDraw)) draw->Param0 = usedCount;
  SendNotification(NotificationConstant::ONRESPONSE_LUCKDRAW, type);
}

NewAreaProxy::Activity NewAreaProxy::GetActivityByActivityId(int activityId) const {
  return ValueOr(m_DictNewAreaActivity, activityId);
}

// The blank one has zeros and empty lists, so callers need no null check. The reference to a
// stored activity is good until the next answer of that kind replaces it; don't keep it.
const NewAreaActivitySVO& NewAreaProxy::Running(int kind) const {
  static const NewAreaActivitySVO kBlank;
  return ContainActivityByActivityId(kind) ? *m_DictNewAreaActivity.at(kind) : kBlank;
}

// The first column decides how many rows there are; the others are matched to it by position and
// may be shorter. Rewards are split by ',' into rows and then by '|' into items: keys "10|20",
// reward "101|102,103" and rewardNum "1|2,5" give the row of key 20 five of item 103.
std::vector<ItemDataPo> NewAreaProxy::analysisData(Row<StartSLabelPo> StartLPo) {
  const auto second = NewAreaPieces(StartLPo->par2, '|'), third = NewAreaPieces(StartLPo->par3, '|');
  const auto ids = NewAreaPieces(StartLPo->reward, ','), counts = NewAreaPieces(StartLPo->rewardNum, ',');
  const bool byLevel = StartLPo->activityId == NewAreaActivityIds::InvestLevel;
  std::vector<ItemDataPo> rows;
  for (const std::string& key : NewAreaActivitySVO::KeysOf(*StartLPo)) {
    // Taken before the push, so it counts from 0, while At1 counts from 1.
    const int index = static_cast<int>(rows.size());
    const auto own = [index](const auto& column) { return At1(column, index + 1, ""); };
    const std::string shown = byLevel ? RoleInfoProxy::GetRankLevelStrByLv2(text::Int(key)) : key;
    rows.push_back({.index = index,
                    .par1 = key,
                    .par2 = own(second),
                    .par3 = own(third),
                    .singleDes = Format(StartLPo->singleDes(), ColorUtil::buildColor(shown, "D35E35")),
                    .rewardList = NewAreaRewards(own(ids), own(counts))});
  }
  return rows;
}

// Each key starts at "0", so a reward the server leaves out still has counters. With "100|1" in
// Param3 and "100|3" in Param4, key 100 was taken once and earned three times.
std::map<std::string, ItemDataVo> NewAreaProxy::analysisVO(const Activity& vo, const std::vector<ItemDataPo>& listPo) {
  std::map<std::string, ItemDataVo> counters;
  for (const ItemDataPo& row : listPo) counters[row.par1] = {"0", "0"};
  const auto read = [&](const std::string& pairs, std::string ItemDataVo::*counter) {
    const auto entries = NewAreaPieces(pairs, ',');
    // Entries past the number of rows are ignored, even if their key is known.
    for (const std::string& entry : entries | std::views::take(listPo.size())) {
      const auto pair = NewAreaPieces(entry, '|');
      // Malformed pairs, unknown keys and counts that aren't numbers leave the counters as they
      // were. The size is tested first because the later tests read both pieces.
      if (pair.size() < 2 || !counters.contains(pair.at(0)) || !text::TryInt(pair.at(1))) continue;
      counters.at(pair.at(0)).*counter = pair.at(1);
    }
  };
  read(vo->Param3, &ItemDataVo::par1);
  read(vo->Param4, &ItemDataVo::par2);
  return counters;
}

// Funds list the taken keys in Params and the ready ones in Param3, unlike the recharged total,
// where getState uses Param3 and Param4.
Claim NewAreaProxy::getActivityFundState(const ItemDataPo& row, int kind) const {
  const auto& fund = Running(kind);
  return NewAreaActivitySVO::StateIn(fund.Params, fund.Param3, row.par1);
}

Claim NewAreaProxy::getActivityConsumeState(const ItemDataPo& row) const {
  const auto& spending = Running(NewAreaActivityIds::ConsumeFund);
  // With an empty ready list this can only tell taken from not yet. Readiness comes from the
  // amount spent: at 500, an untaken reward for 300 is ready and one for 600 isn't.
  const Claim taken = NewAreaActivitySVO::StateIn(spending.Params, "", row.par1);
  return taken == Claim::NotYet && spending.Param0 >= text::Int(row.par1) ? Claim::Ready : taken;
}

// Looks up the second column, where the funds use the first.
Claim NewAreaProxy::getActivityFunctionalState(const ItemDataPo& row) const {
  const auto& track = Running(NewAreaActivityIds::FunctionalReward);
  return NewAreaActivitySVO::StateIn(track.Params, track.Param3, row.par2);
}

// A row without keys counts as all taken, since there is nothing left to fail the test.
bool NewAreaProxy::AllTaken(Row<StartSLabelPo> po, const std::function<Claim(const ItemDataPo& row)>& state) {
  return std::ranges::all_of(analysisData(po), [&](const auto& row) { return state(row) == Claim::Taken; });
}

bool NewAreaProxy::isGetAllActivityFund(Row<StartSLabelPo> po) const {
  return AllTaken(po, [&](const auto& row) { return getActivityFundState(row, po->activityId); });
}

bool NewAreaProxy::isGetAllActivityConsume(Row<StartSLabelPo> po) const {
  return AllTaken(po, [this](const auto& row) { return getActivityConsumeState(row); });
}

bool NewAreaProxy::isGetAllActivityFunctionReward(Row<StartSLabelPo> po) const {
  return AllTaken(po, [this](const auto& row) { return getActivityFunctionalState(row); });
}

// Adds the ready and the taken entries, so one that moves between the lists leaves the sum
// unchanged: "1,2" ready and "3" taken make 3.
int NewAreaProxy::getTotalActiveFundLoginInDays() const {
  const auto& fund = Running(NewAreaActivityIds::InvestLevel);
  return static_cast<int>(NewAreaPieces(fund.Param3, ',').size() + NewAreaPieces(fund.Params, ',').size());
}

bool NewAreaProxy::CanDraw() const {
  const auto draw = GetActivityByActivityId(NewAreaActivityIds::LuckDraw);
  // The draw to come is the one after those used, so 2 used draws look up row 3. Without the
  // activity, or past the last row, there is no draw.
  const auto next = draw ? Find<LuckDrawPo>(draw->Param0 + 1) : Row<LuckDrawPo>();
  const auto points = ResourcePointProxy::Instance();
  const std::int64_t jade = points->getPoint(ResourcePointType::JADE);
  // Both currencies count together: 30 and 80 cover a price of 100.
  return next && jade + points->getPoint(ResourcePointType::SILVERINGOT) >= next->price;
}

// Red while a reward was earned more often than taken: 3 against 1 is red, 3 against 3 isn't.
bool NewAreaProxy::getAccumulativeRechargeRedPoint(Row<StartSLabelPo> po, const Activity& vo) {
  return vo && std::ranges::any_of(ValuesOf(analysisVO(vo, analysisData(po))), [](const ItemDataVo& counters) {
           const int earned = text::Int(counters.par2);
           return earned != 0 && text::Int(counters.par1) < earned;
         });
}

bool NewAreaProxy::getTotalRechargeGoldRedPoint(Row<StartSLabelPo> po, const Activity& vo) {
  // The row's index fits getState because both sides number the keys of KeysOf. That holds only if
  // po is the activity's own row.
  return vo && std::ranges::any_of(analysisData(po),
                                   [&](const auto& row) { return vo->getState(row.index) == Claim::Ready; });
}

bool NewAreaProxy::getFunctionalRewardRedPoint(Row<StartSLabelPo> po) const {
  return std::ranges::any_of(analysisData(po),
                             [this](const auto& row) { return getActivityFunctionalState(row) == Claim::Ready; });
}

bool NewAreaProxy::getDailyFundRedPoint(Row<StartSLabelPo> po) const {
  return po && std::ranges::any_of(analysisData(po), [&](const auto& row) {
           // A ready key isn't enough: it is also a level, which the player must have reached.
           return getActivityFundState(row, po->activityId) == Claim::Ready && MyRole().level >= text::Int(row.par1);
         });
}

// Needs a row, as the kind is read from it without a test. A new kind stays without a red point
// until it gets a case here.
bool NewAreaProxy::IsRed(Row<StartSLabelPo> po) const {
  switch (po->activityId) {
    case NewAreaActivityIds::AccumulativeRecharge:
      return getAccumulativeRechargeRedPoint(po, GetActivityByActivityId(po->activityId));
    case NewAreaActivityIds::TotalRechargeGold:
      return getTotalRechargeGoldRedPoint(po, GetActivityByActivityId(po->activityId));
    case NewAreaActivityIds::FunctionalReward:
      return getFunctionalRewardRedPoint(po);
    case NewAreaActivityIds::LuckDraw:
      return CanDraw();
    case NewAreaActivityIds::InvestLevel:
      return getDailyFundRedPoint(po);
    case NewAreaActivityIds::LoginReward:
      return LoginRewardProxy::Instance().IsRedPoint();
    case NewAreaActivityIds::LevelFund:
      return LevelFundProxy::Instance().IsRedPoint();
    default:
      return false;
  }
}

bool NewAreaProxy::showRedPoint() const {
  // Each stored activity must have its row, which SetId ensures by raising otherwise.
  return std::ranges::any_of(ValuesOf(m_DictNewAreaActivity),
                             [this](const Activity& vo) { return IsRed(vo->GetPo()); });
}

bool NewAreaProxy::isRechargeActivityHaveRewardToTake() const {
  return std::ranges::any_of(ValuesOf(m_DictNewAreaActivity),
                             [](const Activity& vo) { return !vo->Params.empty() || !vo->Param4.empty(); });
}

void NewAreaProxy::Request7RankInfo(int day) { Request(ProtocolIn::CMD_SEVEN_RANK_INFO, day); }

void NewAreaProxy::Request7RankReward(int day) { Request(ProtocolIn::CMD_SEVEN_RANK_REWARD, day); }

void NewAreaProxy::OnResponse7RankInfo(int day, const Ranking& svos, int model, int weapon, int wing, int dress) {
  // Rankings are kept by day, but the look of the first place is kept once, so an answer for
  // another day overwrites it.
  m_DictRank7[day] = svos;
  Rank1ModelId = model;
  Rank1WeaponId = weapon;
  Rank1WingId = wing;
  Rank1DressId = dress;
  SendNotification(NotificationConstant::OnUpdate7RankInfo, svos);
}

NewAreaProxy::Ranking NewAreaProxy::GetRankDatas(int day) const { return ValueOr(m_DictRank7, day); }

Ptr<Rank7SVO> NewAreaProxy::GetRank1ByDay(int day) const {
  const Ranking ranking = GetRankDatas(day);
  // A day that was never answered and a ranking without places both give a null pointer.
  return ranking && ranking.size() > 0 ? ranking.at(0) : Ptr<Rank7SVO>();
}

int NewAreaProxy::GetSelfRankRewardState(int day) const {
  // Leaves before the search when the day has no ranking; a ranking that lacks the player ends in
  // the same state.
  if (!ContainRankDatas(day)) return Rank7SVO::kNoReward;
  const auto own = FirstWhere(GetRankDatas(day), [](const auto& place) { return place->IsSelf; });
  return own ? own->State : Rank7SVO::kNoReward;
}

}  // namespace G

/*
 * Keeps what a role trains and answers the requests that raise it. Each branch has its own store
 * on the role. A raise finds its row in a table, checks, takes any payment, changes the store and
 * answers; where attributes may change, SendStrength follows, so the store has to be changed by
 * then. The functions registered through AddStrength turn the stores back into attributes and
 * power. Channelling instead pays for time: for absence in TellSeat, for presence in Tick and for
 * runs in MakeRun, with Income as the common measure.
 */
#include "standin/server/cultivation/Cultivation.h"

#include "config/records/AngerSystemPo.h"
#include "config/records/DaZuoTaiPo.h"
#include "config/records/DragonCavePo.h"
#include "config/records/LifeSkillsPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/SchoolPo.h"
#include "config/records/SchoolSkillPo.h"
#include "config/records/ShengongPo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/TwelveMeridiansActivationPo.h"
#include "config/records/TwelveMeridiansPo.h"
#include "config/records/WuXueLevelPo.h"
#include "features/cultivation/MeridiansProxy.h"
#include "features/cultivation/ShenGongProxy.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/TwelveMeridiansProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/StrongerProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Role.h"
#include "standin/server/Belongings.h"
#include "standin/server/Blows.h"
#include "standin/server/Growth.h"
#include "standin/server/Listed.h"
#include "standin/server/Looks.h"
#include "standin/server/Today.h"
#include "standin/server/cultivation/Insights.h"
#include "standin/server/dungeons/Trials.h"
#include "standin/server/martial/Arts.h"
#include "standin/server/quests/Quests.h"
#include "standin/server/welfare/Welfare.h"
#include "util/Lists.h"

// The levels of cultivation, channelling, rage, divine skills, the twelve regular meridians, and what is learnt.

namespace {

using engine::New;
using G::Find;
using Points = G::ResourcePointType;
using namespace msg;

// Cultivation, and the channelling that it makes worth more.

struct Channelling {
  Today<int> free, paid;
  // Both times are in milliseconds. Tick pays from `counted` on, and TellSeat sets it to the
  // present, so TellSeat has to come before the first tick.
  std::int64_t counted = 0;  // when inner power was last given
  // 0 means that no absence is waiting to be paid.
  std::int64_t left = 0;     // when the role went away

  void Fields(auto& f) { f("free", free, "paid", paid, "counted", counted, "left", left); }
};

struct Progress {
  int cultivation = 1, rage = 1;  // rows of their tables
  std::map<int, int> divine;      // levels by kind

  void Fields(auto& f) { f("cultivation", cultivation, "rage", rage, "divine", divine); }
};

void SendCultivation(Session& session, Role& role) {
  session.Answer(S2CXiuWeiFrist{.levelId = CultivationLevel(role), .nowPoint = Held(role, Points::WUXUEXIUWEI)});
}

// The best that the cultivation opens.
G::Row<G::DaZuoTaiPo> SeatOf(const Role& role) {
  // The table needs at least one row: the first is the answer when nothing is open. Among equals
  // the later row wins, because of the >=.
  auto best = G::All<G::DaZuoTaiPo>().front();
  for (const auto seat : G::All<G::DaZuoTaiPo>()) {
    if (seat->OpenLv <= CultivationLevel(role) && seat->OpenLv >= best->OpenLv) best = seat;
  }
  return best;
}

void RaiseCultivation(Session& session, Role& role, const C2SUpXiuwei&) {
  int& level = role.Of<Progress>().cultivation;
  const auto next = Find<G::WuXueLevelPo>(level + 1);
  // The points are a threshold and not a price: they are compared and stay with the role, so
  // `point` is a total to reach.
  if (!next || Held(role, Points::WUXUEXIUWEI) < next->point) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  ++level;
  SendCultivation(session, role);
  // The new level may have opened a better seat.
  session.Answer(S2CMartialChangeDaZuoTai{SeatOf(role)->id});
  SendStrength(session, role);
}

// What the dragon's tower adds to inner power, to copper, and to what the cultivation holds.
int TowerBonus(const Role& role, int place) {
  // `dazuo` holds numbers parted by bars and counted from 1: in 5|10|200, place 1 adds 5 to inner
  // power, place 2 adds 10 to copper and place 3 adds 200 to the limit. Without a row for the
  // floor the bonus is 0.
  const auto floor = Find<G::DragonCavePo>(HighestFloor(role));
  return floor ? G::At1(G::text::Ints(floor->dazuo, '|', G::text::Bad::Zero), place, 0) : 0;
}

int Income(const Role& role, const G::DaZuoTaiReward& reward, int seconds) {
  const bool isPower = reward.itemId == Points::NEILI;
  // In 64 bits, as the product with the seconds of a long absence can outgrow an int.
  const std::int64_t each = reward.itemNum + TowerBonus(role, isPower ? 1 : 2);
  // The amount is earned per `itemTime` seconds, and a fraction is dropped: 12 per 60 seconds make
  // 18 in 90 seconds.
  const int gain = static_cast<int>(each * seconds / reward.itemTime);
  if (!isPower) return gain;
  const int most = Find<G::WuXueLevelPo>(CultivationLevel(role))->internalForceLimit + TowerBonus(role, 3);
  // Inner power stops at the limit: with space for 10, a gain of 18 becomes 10, and above the
  // limit it is 0 rather than a loss. The clamp needs a gain that isn't negative, so `seconds`
  // mustn't be negative either.
  return std::clamp(most - Held(role, Points::NEILI), 0, gain);
}

std::vector<AwardMsg> Channel(Session& session, Role& role, int seconds) {
  std::vector<AwardMsg> awards;
  for (const auto& reward : SeatOf(role)->ListReward()) {
    const int gain = Income(role, reward, seconds);
    // A gain of 0, as at the limit, is neither given nor listed, so an empty list tells TellSeat
    // that nothing was earned.
    if (gain == 0) continue;
    Give(session, role, reward.itemId, gain);
    awards.push_back({reward.itemId, gain});
  }
  return awards;
}

S2CMartialDaZuoTai Seat(const Role& role) {
  const auto& runs = role.Of<Channelling>();
  return {.dazuotaiId = SeatOf(role)->id,
          .neili = Held(role, Points::NEILI),
          .sumCount = *runs.free + *runs.paid,
          .freeCount = *runs.free,
          .payCount = *runs.paid,
          .lastTime = Now()};
}

// The client asks as its main screen comes up. Who has been away for long has channelled meanwhile.
void TellSeat(Session& session, Role& role, const C2SMartialDaZuoTai&) {
  constexpr int kLongestParam = 528, kShortest = 600;
  Channelling& runs = role.Of<Channelling>();
  // Emptied as it is read, so one absence pays once even if the client asks again.
  const std::int64_t away = runs.left == 0 ? 0 : (Now() - std::exchange(runs.left, 0)) / 1000;
  const int counted = static_cast<int>(std::min<std::int64_t>(away, G::ParamInt(kLongestParam)));
  runs.counted = Now();
  std::vector<AwardMsg> awards;
  // Below ten minutes nothing is paid: 540 seconds away earn nothing, while 1500 are paid in full
  // unless the parameter caps them lower.
  if (counted >= kShortest) awards = Channel(session, role, counted);
  // Made after Channel, so `neili` includes what was just gained.
  S2CMartialDaZuoTai seat = Seat(role);
  if (!awards.empty()) seat.guajiTime = counted;
  seat.nomalAwards = awards;
  session.Answer(seat);
}

void Tick(Session& session, Role& role, const C2SMartialDaZuoTaiTick&) {
  Channelling& runs = role.Of<Channelling>();
  const auto reward = SeatOf(role)->NeiLiRewardBase();
  // The exchange starts the next stretch at once, so no time is paid for twice.
  const int seconds = static_cast<int>((Now() - std::exchange(runs.counted, Now())) / 1000);
  const int held = role.points[reward->itemId] += Income(role, *reward, seconds);
  session.Answer(S2CMartialDaZuoTaiTick{held});
  // Without a word of a gain, as it comes every minute.
  session.Answer(ProtocolOut::CMD_POINT_INFO, std::int16_t{1}, Varint{reward->itemId}, Varint{held},
                 std::int64_t{held});
}

void MakeRun(Session& session, Role& role, const C2SMartialDaZuoTaiRun&) {
  constexpr int kMinutesParam = 524, kPriceParam = 525, kFreeParam = 527;
  Channelling& runs = role.Of<Channelling>();
  const bool free = *runs.free < G::ParamInt(kFreeParam);
  // Reads the paid count before it goes up: with a base of 10 and a step of 5, the third paid run
  // costs 10 + 2 * 5 = 20.
  const int price = G::ParamInt(kPriceParam, 0) + *runs.paid * G::ParamInt(kPriceParam, 1);
  if (!free && !Pay(session, role, Points::GOLDINGOT, price)) return;
  // Counted after payment, so a run that can't be paid leaves the counts alone. The conditional
  // yields the counter itself and not a copy.
  ++(free ? *runs.free : *runs.paid);
  // Earlier runs of the day, free and paid alike, lengthen this one up to a cap: with a base of
  // 60, a step of 10 and a cap of 90, the fifth run would come to 100 minutes and gets 90.
  const int further = *runs.free + *runs.paid - 1;
  const int minutes =
      std::min(G::ParamInt(kMinutesParam, 0) + further * G::ParamInt(kMinutesParam, 1), G::ParamInt(kMinutesParam, 2));
  const auto awards = Channel(session, role, minutes * 60);
  const S2CMartialDaZuoTai seat = Seat(role);
  session.Answer(S2CMartialDaZuoTaiRun{.sumCount = seat.sumCount,
                                       .freeCount = seat.freeCount,
                                       .payCount = seat.payCount,
                                       .nomalAwards = awards,
                                       .neili = seat.neili});
}

// The runs of a new day are free again for whoever plays on.
void RenewRuns(Session& session, Role& role) {
  const Channelling& runs = role.Of<Channelling>();
  session.Answer(S2CMartialDaZuoTaiFrist{.freeCount = *runs.free, .payCount = *runs.paid});
}

// Rage and divine skills.

void SendRage(Session& session, Role& role) { session.Answer(S2CAnger{role.Of<Progress>().rage}); }

void RaiseRage(Session& session, Role& role, const C2SActiveAnger&) {
  int& step = role.Of<Progress>().rage;
  if (!Find<G::AngerSystemPo>(step + 1)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The cost stands in the row being left, whereas for divine skills it stands in the row being
  // reached. The test above keeps the last step from being charged for.
  if (!Pay(session, role, Find<G::AngerSystemPo>(step)->cost)) return;
  ++step;
  SendRage(session, role);
  SendStrength(session, role);
}

G::Row<G::ShengongPo> DivineRow(int kind, int level) {
  // Null when the kind has no such level, which is how RaiseDivine finds the end.
  return G::FirstWhere(G::All<G::ShengongPo>(),
                       [=](const auto& row) { return row->type == kind && row->level == level; });
}

S2CShengong TellDivine(const Role& role, const C2SShengong&) {
  // A copy, so kinds that the role hasn't raised can be listed at level 0 without entering its
  // store. try_emplace leaves the levels already there as they are.
  std::map<int, int> levels = role.Of<Progress>().divine;
  for (const auto row : G::All<G::ShengongPo>()) levels.try_emplace(row->type);
  S2CShengong all;
  for (const auto& [kind, level] : levels) all.shengongMsg.push_back({kind, level});
  return all;
}

void RaiseDivine(Session& session, Role& role, const C2SShengongUpLevel& asked) {
  // A kind not raised before gets an entry at level 0, so its first raise looks for the row of
  // level 1.
  int& level = role.Of<Progress>().divine[asked.type];
  const auto next = DivineRow(asked.type, level + 1);
  if (!next) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, next->cost)) return;
  session.Answer(S2CShengongUpLevel{asked.type, ++level});
  SendStrength(session, role);
}

int OfProgress(const Role& role, int attribute) {
  if (role.common) return 0;
  const Progress& progress = role.Of<Progress>();
  // Cultivation counts by its present row alone, while rage adds up the rows of its steps so far:
  // at rage 3, those with ids up to 3.
  int sum = Part(Find<G::WuXueLevelPo>(progress.cultivation)->attribute, attribute);
  for (const auto step : G::All<G::AngerSystemPo>()) {
    if (step->id <= progress.rage) sum += Part(step->attribute, attribute);
  }
  return sum;
}

int OfDivine(const Role& role, int attribute) {
  int sum = 0;
  for (const auto& [kind, level] : role.Of<Progress>().divine) {
    // RaiseDivine can leave a kind at level 0, which gives nothing and has its row left alone.
    if (level > 0) sum += Part(DivineRow(kind, level)->attribute, attribute);
  }
  return sum;
}

void ShowDivine(const Role& role, S2CFindRoleData& looks) { looks.shengongMsg = TellDivine(role, {}).shengongMsg; }

// The twelve regular meridians open one after the other, each for the errands of its row.

struct Regular {
  std::map<int, ZhengJingInfo> open;
  std::set<int> errands;  // those of the next one that are done

  void Fields(auto& f) { f("open", open, "errands", errands); }
};

G::Row<G::TwelveMeridiansActivationPo> NextRegular(const Role& role) {
  // The table's order is the order of opening: the first row whose meridian isn't open is next,
  // and null means that none is left.
  return G::FirstWhere(G::All<G::TwelveMeridiansActivationPo>(),
                       [&](const auto& row) { return !role.Of<Regular>().open.contains(row->normalMeridiansId); });
}

bool IsReady(const Role& role, const G::TwelveMeridiansActivationPo& next) {
  // Comparing sizes is enough, since FinishErrand puts in only errands from this list, the set
  // drops repeats and OpenRegular empties it. The list itself mustn't name an errand twice.
  return role.Of<Regular>().errands.size() == next.meridiansTaskList().size();
}

void SendRegular(Session& session, Role& role) {
  using enum G::MeridiansProxy::State;
  const Regular& regular = role.Of<Regular>();
  S2CNewZhengJingResp all;
  for (const auto& [id, info] : regular.open) all.newList.push_back(info);
  session.Answer(all);
  const auto next = NextRegular(role);
  const auto state = !next ? Finished : IsReady(role, *next) ? Ready : Running;
  session.Answer(S2CZhengJingResp{.currentTableId = next ? next->normalMeridiansId : 0,
                                  .state = static_cast<int>(state),
                                  .finishTaskIds = Listed(regular.errands)});
}

void FinishErrand(Session& session, Role& role, int errand) {
  const auto next = NextRegular(role);
  // Errands that don't belong to the next meridian are passed over in silence, as is any once the
  // last meridian is open.
  if (!next || std::ranges::count(next->meridiansTaskList(), errand) == 0) return;
  role.Of<Regular>().errands.insert(errand);
  SendRegular(session, role);
}

G::Row<G::TwelveMeridiansPo> RegularRow(int id, int level) {
  return G::FirstWhere(G::All<G::TwelveMeridiansPo>(),
                       [=](const auto& row) { return row->normalMeridiansId == id && row->meridiansIv == level; });
}

void OpenRegular(Session& session, Role& role, const C2SZhengJingActivityReq&) {
  Regular& regular = role.Of<Regular>();
  const auto next = NextRegular(role);
  if (!next || !IsReady(role, *next)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  regular.open[next->normalMeridiansId] = {.table_id = next->normalMeridiansId, .level = 1};
  // Has to precede the calls below: SendRegular would tell the old errands as done for the
  // following meridian, and GiveMeridianErrands leaves out what it finds here.
  regular.errands.clear();
  SendRegular(session, role);
  GiveMeridianErrands(session, role);
  SendStrength(session, role);
}

void FeedRegular(Session& session, Role& role, const C2SZhengJingUseItemReq& asked) {
  auto& open = role.Of<Regular>().open;
  const auto found = open.find(asked.table_id);
  const auto row = found == open.end() ? nullptr : RegularRow(asked.table_id, found->second.level);
  const auto takes = row ? G::text::Ints(row->costItem, '|', G::text::Bad::Skip) : std::vector<int>();
  // A meridian that isn't open gives no row and so an empty list, and the first test then refuses
  // before `row` is used. The second refuses feeding at the last level, where nothing is left to
  // reach.
  if (std::ranges::count(takes, asked.item_id) == 0 || !RegularRow(asked.table_id, row->meridiansIv + 1)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  if (asked.count < 1 || !Pay(session, role, asked.item_id, asked.count)) return;
  ZhengJingInfo& info = found->second;
  info.exp += asked.count * Find<G::NewItemPo>(asked.item_id)->useValue;
  // One feeding can raise several levels. With 140 experience, 50 needed for level 2 and 80 for
  // level 3, it goes 140, 90, 10 and ends at level 3. The rest stays for the next feeding.
  for (auto next = RegularRow(info.table_id, info.level + 1); next && info.exp >= next->upgrade;
       next = RegularRow(info.table_id, info.level + 1)) {
    info.exp -= next->upgrade;
    ++info.level;
  }
  session.Answer(S2CZhengJingUseItemResp{New<ZhengJingInfo>(info)});
  SendStrength(session, role);
}

void WakeRegularSkill(Session& session, Role& role, const C2SZhengJingSkillActivityReq& asked) {
  const auto owned = Owned(session, role.Of<Regular>().open, asked.table_id);
  if (!owned) return;
  ZhengJingInfo& info = *owned;
  // Wakes one skill per request, the first one still asleep counting up from level 1. If that one
  // can't be paid, later ones aren't tried. Rows without a skill are passed over, and when nothing
  // is left the request is refused.
  for (int level = 1; level <= info.level; ++level) {
    const auto row = RegularRow(info.table_id, level);
    const int skill = G::text::Int(row->passiveSkill, 0);
    if (skill == 0 || std::ranges::count(info.skillIdList, skill) > 0) continue;
    if (!Pay(session, role, row->passiveSkillCost)) return;
    info.skillIdList.push_back(skill);
    session.Answer(S2CZhengJingSkillActivityResp{New<ZhengJingInfo>(info)});
    return SendStrength(session, role);
  }
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
}

int OfRegular(const Role& role, int attribute) {
  int sum = 0;
  // The row of the present level counts alone; lower levels aren't added up as the steps of rage
  // are.
  for (const auto& [id, info] : role.Of<Regular>().open) sum += Part(RegularRow(id, info.level)->attribute, attribute);
  return sum;
}

std::vector<int> RegularSkills(const Role& role) {
  std::vector<int> skills;
  for (const auto& [id, info] : role.Of<Regular>().open) {
    skills.insert(skills.end(), info.skillIdList.begin(), info.skillIdList.end());
  }
  return skills;
}

int OfRegularSkills(const Role& role) {
  int power = 0;
  for (const auto& [id, info] : role.Of<Regular>().open) {
    power += G::TwelveMeridiansProxy::GetPowerSkill(info.skillIdList);
  }
  return power;
}

// The skills of the school, paid with points that come with the role's level or are exchanged.

struct Schooling {
  // 0 means that none was chosen, and SchoolOf then goes by the clan. `levels` keeps the skills of
  // a school that was left, so going back finds them as they were.
  int school = 0, exchanged = 0;
  std::map<int, int> levels;  // by skill

  void Fields(auto& f) { f("school", school, "exchanged", exchanged, "levels", levels); }
};

int SchoolPoints(const Role& role) {
  int points = role.Of<Schooling>().exchanged;
  // Worked out anew from the table: the awards of the rows up to the role's level, on top of the
  // points exchanged. This is the total earned; RaiseSchoolSkill takes off what is spent.
  for (const auto row : G::All<G::NewLvConfigPo>()) points += row->id <= role.level ? row->awardSchoolPoint : 0;
  return points;
}

int MostExchanged(const Role& role) { return Find<G::NewLvConfigPo>(role.level)->schoolPointExchangeMax; }

void SendSchool(Session& session, Role& role) {
  const Schooling& schooling = role.Of<Schooling>();
  constexpr Varint kZero{0};
  constexpr std::int16_t kNoResets = 0;
  std::vector<ByteArray> skills;
  for (const auto& [id, level] : schooling.levels) skills.push_back(Bytes(Varint{id}, Varint{level}, kZero, kZero));
  session.Answer(ProtocolOut::CMD_SCHOOL_PRE, Short(skills.size()), skills, Varint{SchoolPoints(role)},
                 Varint{SchoolOf(role)}, Varint{schooling.exchanged}, Varint{MostExchanged(role)}, kNoResets);
}

void RaiseSchoolSkill(Session& session, Role& role, ByteArray& command) {
  using Step = G::SkillProxy::GenreSkillStep;
  Schooling& schooling = role.Of<Schooling>();
  const auto skill = Find<G::SchoolSkillPo>(command.ReadInt());
  const Step step{Byte(command.ReadByte())};
  if (!skill || skill->type != SchoolOf(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  int& level = schooling.levels[skill->id];
  int spent = 0;
  // Spending is derived from the levels and not stored, so a reset frees its points just by
  // setting the level to 0. Other schools' skills don't count, so each school has the full total
  // to spend. With 12 points and levels 3 and 4 at costs 1 and 2, 3 + 8 = 11 are spent, and a
  // skill that costs 2 is refused.
  for (const auto& [id, reached] : schooling.levels) {
    const auto row = Find<G::SchoolSkillPo>(id);
    if (row->type == skill->type) spent += reached * row->costSchoolPoint;
  }
  if (step == Step::Reset) {
    level = 0;
  } else if (role.level < skill->needLv) {
    return session.Refuse(ErrorCode::ERR_LACK_LEVEL);
  } else if (level >= skill->maxLv || SchoolPoints(role) - spent < skill->costSchoolPoint) {
    return session.Refuse(ErrorCode::ERR_POINTNOTENOUGH);
  } else {
    ++level;
  }
  session.Answer(ProtocolOut::CMD_SCHOOL_SKILL_UPDATE, Varint{skill->id});
  SendSchool(session, role);
  SendStrength(session, role);
}

// Only the skills of the present school count.
int OfSchool(const Role& role, int attribute) {
  int sum = 0;
  for (const auto& [id, level] : role.Of<Schooling>().levels) {
    const auto skill = Find<G::SchoolSkillPo>(id);
    // The row gives the attribute for one level, so level 3 counts three times.
    if (skill->type == SchoolOf(role)) sum += Part(skill->descriptionParam, attribute) * level;
  }
  return sum;
}

void ExchangeSchoolPoints(Session& session, Role& role, ByteArray& command) {
  int& exchanged = role.Of<Schooling>().exchanged;
  const int count = command.ReadInt();
  // A negative count would take points away, hence the lower bound. Comparing with the difference
  // avoids a sum that a huge count could overflow.
  if (count < 1 || count > MostExchanged(role) - exchanged) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  exchanged += count;
  session.Answer(ProtocolOut::CMD_SCHOOL_POINT, Varint{SchoolPoints(role)}, Varint{exchanged},
                 Varint{MostExchanged(role)});
}

void SwitchSchool(Session& session, Role& role, ByteArray& command) {
  const auto school = Find<G::SchoolPo>(command.ReadInt());
  if (!school || school->career != role.clan) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  role.Of<Schooling>().school = school->id;
  session.Answer(ProtocolOut::CMD_SCHOOL_SWITCH, Varint{school->id});
  SendStrength(session, role);  // heirlooms differ by it
}

// Crafts: each makes what has been learnt.

struct Craft {
  int level = 1, experience = 0;

  void Fields(auto& f) { f("level", level, "experience", experience); }
};

struct Crafts {
  std::set<int> learnt;
  std::map<int, Craft> skill;  // by kind

  void Fields(auto& f) { f("learnt", learnt, "skill", skill); }
};

G::Row<G::LifeSkillsPo> ProductOf(int kind, auto test) {
  // The first in table order, which decides both what LearnCraft teaches next and which learnt
  // product UseCraft makes. Null if no row passes the test.
  return G::FirstWhere(G::All<G::LifeSkillsPo>(), [&](const auto& row) { return row->tab == kind && test(*row); });
}

void SendCrafts(Session& session, Role& role) {
  Crafts& crafts = role.Of<Crafts>();
  std::map<int, std::vector<Varint>> products;
  for (const int id : crafts.learnt) products[Find<G::LifeSkillsPo>(id)->tab].push_back(Varint{id});
  std::vector<ByteArray> told;
  for (const auto& [kind, ids] : products) {
    // Looking up a kind that was never practised adds it at level 1, so the store can't be const
    // here. Kinds with nothing learnt aren't told.
    const Craft& craft = crafts.skill[kind];
    constexpr Varint kNoItems{0};
    told.push_back(
        Bytes(Varint{kind}, Varint{craft.level}, Varint{craft.experience}, kNoItems, Short(ids.size()), ids));
  }
  session.Answer(ProtocolOut::CMD_LIFESKILL_PRE, Short(told.size()), told);
}

void LearnCraft(Session& session, Role& role, ByteArray& command) {
  constexpr std::uint8_t kLearned = 1;
  auto& learnt = role.Of<Crafts>().learnt;
  const auto craft = ProductOf(command.ReadByte(), [&](const auto& row) { return !learnt.contains(row.id); });
  if (!craft) return session.Refuse(ErrorCode::ERR_HAVESKILL);
  if (role.level < craft->needLv) return session.Refuse(ErrorCode::ERR_LACK_LEVEL);
  learnt.insert(craft->id);
  session.Answer(ProtocolOut::CMD_LIFESKILL_NEW, kLearned);
  SendCrafts(session, role);
}

void PractiseCraft(Session& session, Role& role, ByteArray& command) {
  constexpr std::uint8_t kDone = 1;
  Crafts& crafts = role.Of<Crafts>();
  const int kind = command.ReadInt();
  const auto isLearnt = [&](const auto& row) { return crafts.learnt.contains(row.id); };
  Craft& craft = crafts.skill[kind];
  const auto row = Find<G::NewLvConfigPo>(craft.level);
  // The role's level sets how high a craft may go, while cost and need come from the row of the
  // craft's own level.
  if (!ProductOf(kind, isLearnt) || craft.level >= Find<G::NewLvConfigPo>(role.level)->lifeSkillMax) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  if (!Pay(session, role, Points::ENERGY, row->lifeSkillCostEnergy)) return;
  // Experience equals the energy spent. One practice raises one level at most, and the rest
  // carries over: 95 and 10 against a need of 100 leave 5 at the next level.
  craft.experience += row->lifeSkillCostEnergy;
  if (craft.experience >= row->lifeSkillExp) craft = {craft.level + 1, craft.experience - row->lifeSkillExp};
  session.Answer(ProtocolOut::CMD_LIFESKILL_EXP, kDone, Varint{kind}, Varint{0});
  SendCrafts(session, role);
}

void UseCraft(Session& session, Role& role, ByteArray& command) {
  const auto& learnt = role.Of<Crafts>().learnt;
  const auto craft = ProductOf(command.ReadInt(), [&](const auto& row) { return learnt.contains(row.id); });
  if (!craft) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const int level = role.Of<Crafts>().skill[craft->tab].level;
  // Space is checked first, so no energy goes on a product that can't be taken in.
  if (!HasRoom(session, role) ||
      !Pay(session, role, Points::ENERGY, Find<G::NewLvConfigPo>(level)->lifeSkillCostEnergy))
    return;
  // Level 1 makes 1, level 2 makes 3 and level 5 makes 9 for a single payment.
  Give(session, role, craft->itemId, 2 * level - 1);  // practice makes each of them cheaper
  session.Answer(ProtocolOut::CMD_LIFESKILL_USE, Varint{craft->itemId});
}

void SendTraining(Session& session, Role& role) {
  constexpr std::int16_t kNone = 0, kOne = 1;
  if (!role.veteran) return;
  session.Answer(ProtocolOut::CMD_TRAIN_PRE, Varint{9}, Varint{70}, Varint{4}, Varint{6}, kOne, Varint{1}, Varint{2},
                 kNone);
}

// The slots have taken the place of the older bar.
void RefuseSeats(Session& session, Role&, ByteArray&) { session.Refuse(ErrorCode::ERR_CONDITION_FAIL); }

void Excel(Role& role) {
  // Replaces the whole of Progress, whereas the meridian further down is put among those already
  // open.
  role.Of<Progress>() = {.cultivation = 2, .rage = 6, .divine = {{G::ShenGongProxy::FRIST_SHENGONG_TYPE, 1}}};
  role.points[Points::WUXUEXIUWEI] = 180;
  role.Of<Crafts>().learnt = {51};
  // The first in the table's order, so NextRegular goes on to the second. It opens without its
  // errands.
  const int first = G::All<G::TwelveMeridiansActivationPo>().front()->normalMeridiansId;
  role.Of<Regular>().open[first] = {.table_id = first, .level = 1};
  const int school = G::SkillProxy::getSkillGenreByCareer(role.clan, true);
  const auto skill = G::FirstWhere(G::All<G::SchoolSkillPo>(), [&](const auto& row) { return row->type == school; });
  role.Of<Schooling>() = {.school = school, .levels = {{skill->id, 2}}};
}

}  // namespace

int CultivationLevel(const Role& role) { return role.Of<Progress>().cultivation; }

int SchoolOf(const Role& role) {
  const int chosen = role.Of<Schooling>().school;
  return chosen != 0 ? chosen : G::SkillProxy::getSkillGenreByCareer(role.clan, true);
}

void Cultivate(Session& session, Role& role, int points) {
  // Given first, so that SendCultivation tells the new sum.
  Give(session, role, Points::WUXUEXIUWEI, points);
  SendCultivation(session, role);
}

void GiveMeridianErrands(Session& session, Role& role) {
  // Errands wait until the role has passed the trail, except for a veteran, who has them at once.
  const auto next = role.veteran || HasPassedTrail(role) ? NextRegular(role) : nullptr;
  if (!next) return;
  std::vector<int> errands = next->meridiansTaskList();
  // This runs on entry too, when some of the errands may be done already; those aren't handed out
  // again.
  std::erase_if(errands, [&](int errand) { return role.Of<Regular>().errands.contains(errand); });
  HandOut(session, role, errands);
}

void ServeCultivation(GameServer& server) {
  ServeArts(server);
  ServeInsights(server);
  server.OnRole(RaiseCultivation);
  server.OnRole(TellSeat);
  server.OnRole(Tick);
  server.OnRole(MakeRun);
  server.OnRole(RaiseRage);
  server.OnRole(TellDivine);
  server.OnRole(RaiseDivine);
  server.OnRole(OpenRegular);
  server.OnRole(FeedRegular);
  server.OnRole(WakeRegularSkill);
  server.OnRole({{ProtocolIn::CMD_SCHOOL_SKILL_UPDATE, RaiseSchoolSkill},
                 {ProtocolIn::CMD_SCHOOL_POINT, ExchangeSchoolPoints},
                 {ProtocolIn::CMD_SCHOOL_SWITCH, SwitchSchool},
                 {ProtocolIn::CMD_LIFESKILL_NEW, LearnCraft},
                 {ProtocolIn::CMD_LIFESKILL_EXP, PractiseCraft},
                 {ProtocolIn::CMD_LIFESKILL_USE, UseCraft},
                 {ProtocolIn::CMD_SKILL_POSITION_ADD, RefuseSeats},
                 {ProtocolIn::CMD_SKILL_POSITION_UPLV, RefuseSeats},
                 {ProtocolIn::CMD_SKILL_POSITION_ATUOUPLV, RefuseSeats}});
  server.Hear({ProtocolIn::CMD_LIFESKILL_AWARD});
  for (const auto tell : {SendCultivation, SendRage, SendRegular, GiveMeridianErrands, SendCrafts, SendTraining}) {
    server.OnEntry(tell);
  }
  server.OnDeparture([](Session&, Role& role) {
    // While the system is closed `left` isn't set, so TellSeat finds no absence to pay for.
    if (IsOpen(role, G::OpenSystemType::OPEN_SYSTEM_YUNGONG)) role.Of<Channelling>().left = Now();
  });
  for (const auto tell : {SendSchool, RenewRuns}) server.Follow(tell);
  server.OnPromotion(Excel);
  OnFinished(FinishErrand);
  // These sources read the stores when called and keep no sums of their own, so a handler has just
  // to change its store before SendStrength.
  AddStrength(OfProgress);
  AddStrength(OfSchool);
  AddStrength(OfRegular, G::PowerType::MERIDIANS_ALL, OfRegularSkills);
  AddStrength(OfDivine, G::PowerType::SHENGONG_ALL);
  AddPassives(RegularSkills);
  OnLook(ShowDivine);
}

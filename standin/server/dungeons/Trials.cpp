/*
 * Gives five kinds of dungeon their own rules by filling in the hooks of `DungeonKind`, and
 * answers the commands that belong to them and to the star lords' challenge. What a player has
 * reached is held in small records fetched with `role.Of`, while the kills, the stage and the end
 * of the present fight are in `role.ground->run`. The hooks read both: on arrival they send the
 * panel, at a kill they work out the progress, and at the end they raise the record and pay for
 * what is new. `ServeTrials` ties it all to the server, and the other two public functions only
 * read the records.
 */
#include "standin/server/dungeons/Trials.h"

#include "config/Entries.h"
#include "config/records/BuffPo.h"
#include "config/records/DragonCavePo.h"
#include "config/records/DungeonPo.h"
#include "config/records/ExpChallengePo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NineTowerPo.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/ActivityId.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/ExpTrialProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/StateLvProxy.h"
#include "net/messages/Dungeons.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/quests/Quests.h"
#include "standin/server/recharge/Payments.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace {

using G::DungeonType;

// The dragon's tower: a dungeon for each floor.

struct Tower {
  int floor = 0;  // the highest that was cleared
  Today<bool> paid;

  void Fields(auto& f) { f("floor", floor, "paid", paid); }
};

// The daily reward is offered only when a floor has been cleared and today's hasn't been taken,
// the same condition that `CollectTribute` checks.
void TellTower(Session& session, Role& role, int status = 0) {
  const Tower& tower = role.Of<Tower>();
  session.Answer(
      msg::S2CDragonCave{.layer = tower.floor, .status = status, .dailyReward = tower.floor > 0 && !*tower.paid});
}

// What the highest floor yields each day.
void CollectTribute(Session& session, Role& role, const msg::C2SDragonCave&) {
  Tower& tower = role.Of<Tower>();
  // Refusing floor 0 also protects the lookup below, which uses the floor's row without a check.
  if (tower.floor == 0 || *tower.paid) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  *tower.paid = true;
  Give(session, role, G::Find<G::DragonCavePo>(tower.floor)->reward2);
  TellTower(session, role);
}

// Goes by the dungeon being fought in, not by the record in `Tower`, so a lower floor that is
// fought again gets its own row.
G::Row<G::DragonCavePo> FloorOf(const Ground& ground) {
  return G::FirstWhere(G::All<G::DragonCavePo>(),
                       [&](const auto& row) { return row->dungeonId == ground.run.dungeon; });
}

// Its guards are all of one kind.
void PrepareFloor(Ground& ground) {
  const auto floor = FloorOf(ground);
  for (Creature& guard : ground.creatures) {
    guard.row = floor->monsterId;
    guard.level = floor->level;
  }
}

// `reward1` is paid only when the floor's id exceeds the record. With a record of 6, winning floor
// 4 again, or losing floor 7, changes nothing and only sends the panel.
void EndFloor(Session& session, Role& role, bool won) {
  constexpr int kFought = 1;
  const auto floor = FloorOf(*role.ground);
  int& highest = role.Of<Tower>().floor;
  if (won && floor->id > highest) {
    highest = floor->id;
    Give(session, role, floor->reward1);
    Advance(session, role);
  }
  TellTower(session, role, kFought);
}

// The trial of experience: beasts come back until the time is up, and their number earns stars.

struct Trial {
  // `stars` is also the mark of what has been paid on this floor: `PayStars` starts from it, and a
  // reset to 0 lets the same stars be earned again.
  int floor = 1, stars = 0, kills = 0;  // the most so far
  Today<int> resets;

  void Fields(auto& f) { f("floor", floor, "stars", stars, "kills", kills, "resets", resets); }
};

constexpr int kTrialRuns = 1;  // a status without a window of its own
// Numbers of parameters that hold a list of prices, one for each purchase in turn, so the length
// of a list is also the limit on purchases.
constexpr int kBoostPrices = 569, kResetPrices = 570;

G::Row<G::ExpChallengePo> FloorOf(const Trial& trial) { return G::Find<G::ExpChallengePo>(trial.floor); }

// The whole bonus for that many boosts, not the step from one to the next. A field of 1000 gives
// 10 for one boost and 30 for three.
int BoostOf(int bought) {
  constexpr int kBuffParam = 568, kField = 3;
  return bought * G::text::Ints(G::Find<G::BuffPo>(G::ParamInt(kBuffParam))->effect, '|').at(kField) / 100;
}

// Works the count back out of the stored bonus, as the run keeps no count. With a field of 1000, a
// stored 30 divided by 10 gives 3 boosts. This is exact when the field is a multiple of 100, and
// the field must be at least 100 or the divisor would be 0.
int Boosts(const Role& role) {
  const int percent = role.ground ? G::ValueOr(role.ground->run.inspired, role.body) : 0;
  return percent / BoostOf(1);
}

// The one place where stars are worked out, for the panel as well as for the payment. A star
// counts once the kills reach its threshold: with thresholds of 10, 20 and 30, 20 kills make 2
// stars. `curStar` and `curKillNum` belong to the present run, `maxStar` and `maxKillNum` to the
// record.
msg::S2CExpShilianCurInfo DescribeTrial(const Role& role, int status) {
  const Trial& trial = role.Of<Trial>();
  const int kills = IsAside(role) ? role.ground->run.kills : 0;
  const auto stars = G::ExpTrialProxy::StarsOf(*FloorOf(trial));
  const auto earned = std::ranges::count_if(stars, [=](const auto& star) { return kills >= star.kills; });
  const auto count = [](int prices) { return static_cast<int>(G::ReadEntries<G::Reward>(G::Param(prices)).size()); };
  return {.curFloor = trial.floor,
          .curStar = static_cast<int>(earned),
          .maxStar = trial.stars,
          .curKillNum = kills,
          .maxKillNum = trial.kills,
          .curExpireNum = Boosts(role),
          .maxExpireNum = count(kBoostPrices),
          .resetNum = *trial.resets,
          .maxResetNum = count(kResetPrices),
          .clientReceiveStatus = status};
}

// The next of a list of prices. False, and a refusal, when there is none or it can't be paid.
bool PayNext(Session& session, Role& role, int prices, int bought) {
  // `bought` is the index of the next price, so the first purchase takes entry 0. Callers raise
  // their count only after true, or a failed payment would use up a price.
  const auto list = G::ReadEntries<G::Reward>(G::Param(prices));
  if (bought < std::ssize(list)) return Pay(session, role, list.at(bought).itemId, list.at(bought).itemNum);
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return false;
}

void PrepareTrial(Ground& ground) {
  // The floor is found by its dungeon, since no role is at hand when the ground is prepared.
  const auto floor =
      G::FirstWhere(G::All<G::ExpChallengePo>(), [&](const auto& row) { return row->dungeonId == ground.run.dungeon; });
  for (Creature& beast : ground.creatures) beast.level = floor->playerLv;
}

// With all of its stars, and once the role's level allows it.
void GoOn(const Role& role, Trial& trial) {
  const auto next = G::Find<G::ExpChallengePo>(trial.floor + 1);
  if (trial.stars == G::ExpTrialProxy::kStars && next && role.level >= next->playerLv) {
    // Stars and kills start again from 0 on the new floor, but today's resets are carried over, or
    // moving on would bring back the cheap first prices.
    trial = {.floor = next->id, .resets = trial.resets};
  }
}

void AnswerTrial(Session& session, Role& role, const msg::C2SExpShilianCurInfo& asked) {
  Trial& trial = role.Of<Trial>();
  if (asked.clientReceiveStatus == G::ExpTrialProxy::kResetFloor) {
    // Paid before anything is cleared, so a refusal leaves the stars and the count as they were.
    // The second reset of a day costs entry 1 of the list.
    if (!PayNext(session, role, kResetPrices, *trial.resets)) return;
    ++*trial.resets;
    trial.stars = trial.kills = 0;
  } else if (asked.clientReceiveStatus == G::ExpTrialProxy::kInspire) {
    const int bought = Boosts(role);
    if (!PayNext(session, role, kBoostPrices, bought)) return;
    role.ground->run.inspired[role.body] = BoostOf(bought + 1);
  }
  session.Answer(DescribeTrial(role, asked.clientReceiveStatus));
}

void TellTrial(Session& session, Role& role) { session.Answer(DescribeTrial(role, kTrialRuns)); }

void TellFloor(Session& session, Role& role) {
  // The floor must not change during a run, as its kills would then be measured against the stars
  // of another floor. Outside of one, `GoOn` is tried again here because the role may have reached
  // the needed level since its last run.
  if (IsAside(role)) return;
  GoOn(role, role.Of<Trial>());
  TellTrial(session, role);
}

void CountTrialKill(Session& session, Role& role) {
  const auto progress = DescribeTrial(role, kTrialRuns);
  session.Answer(progress);
  // Ends the run before its time, which leads to `EndTrial` and so to the payment.
  if (progress.curStar == G::ExpTrialProxy::kStars) EndDungeon(*role.ground, true);  // nothing is left to win
}

// Each star is paid once. With all of them it goes on with the next floor.
void PayStars(Session& session, Role& role) {
  Trial& trial = role.Of<Trial>();
  const auto result = DescribeTrial(role, kTrialRuns);
  const auto stars = G::ExpTrialProxy::StarsOf(*FloorOf(trial));
  int experience = 0;
  // Begins at the stars already paid. With 1 on record and 3 earned now, entries 1 and 2 are paid;
  // a run with no more stars than the record pays none.
  for (; trial.stars < result.curStar; ++trial.stars) {
    experience += stars.at(trial.stars).exp;
    Give(session, role, stars.at(trial.stars).items);
  }
  const int ofWorld = G::StateLvProxy::BonusOf(role.level, WorldAge());
  const int ofVip = 100 + VipAllowance(role, G::VipSVO::Function::ExpTrial);
  // Both bonuses are percentages and are applied one after the other in whole numbers: 1000 with
  // 150 and 120 becomes 1500, then 1800.
  Give(session, role, G::ResourcePointType::EXPERIENCE, experience * ofWorld / 100 * ofVip / 100);
  trial.kills = std::max(trial.kills, result.curKillNum);
  // Comes last because it may replace the whole record, and the stars and kills above belong to
  // the floor just fought.
  GoOn(role, trial);
}

// Whether the run was won doesn't matter here: one star is enough for a victory, even when time
// ran out. The result is described before `PayStars`, which raises the record and may move on to
// another floor.
void EndTrial(Session& session, Role& role, bool) {
  auto result = DescribeTrial(role, G::ExpTrialProxy::kRunEnded);
  result.win = result.curStar > 0;
  session.Answer(result);
  PayStars(session, role);
}

// The nine towers: a dungeon for each layer. Its kills lead to the next, and the top is waited on.

G::Row<G::NineTowerPo> LayerOf(const Role& role) {
  return G::FirstWhere(G::All<G::NineTowerPo>(),
                       [&](const auto& row) { return row->dungeon == role.ground->run.dungeon; });
}

// An empty row means that the layer is the top one, and the hooks below rely on that.
G::Row<G::NineTowerPo> LayerAbove(const G::NineTowerPo& layer) {
  return G::FirstWhere(G::All<G::NineTowerPo>(), [&](const auto& row) { return row->layer == layer.layer + 1; });
}

// Belongs to a single climb and is replaced at each joining, whereas `ClimbPrizes` lasts for the
// whole opening of the activity. So climbing again is timed afresh but doesn't pay the same layers
// twice.
struct Climb {
  std::int64_t began = 0;
  int paid = 1;  // the highest layer that this one was paid for; the first has nothing to give
};

struct ClimbPrizes {
  ThisOpening<int, G::ActivityId::kNineTowers> paid;  // up to which layer
  ThisOpening<int, G::ActivityId::kNineTowers> took;  // seconds to the top

  void Fields(auto& f) { f("paid", paid, "took", took); }
};

void JoinTowers(Session& session, Role& role, const msg::C2SJoinNineTower&) {
  role.Of<Climb>() = {.began = Now()};
  EnterDungeon(session, role, G::All<G::NineTowerPo>().front()->dungeon);
}

int ClosedTowers(const G::DungeonPo&) {
  return IsUnderWay(G::ActivityId::kNineTowers) ? 0 : ErrorCode::ERR_ACTIVITY_NOT_OPEN;
}

// Whoever comes late has only the rest of them.
void EndWithHours(Run& run) {
  if (const auto hours = OpeningNow(G::ActivityId::kNineTowers)) run.ends = std::min(run.ends, hours->ends);
}

void TellLayer(Session& session, Role& role) {
  constexpr int kWait = 10'000;
  const auto layer = LayerOf(role);
  session.Answer(msg::S2CJoinNineTower{.layer = layer->layer});
  session.Answer(msg::S2CNineTowerScore{.score = role.ground->run.kills * layer->score1});
  // Needed at every layer, since each is a dungeon with a run and an end of its own.
  EndWithHours(role.ground->run);
  const auto next = LayerAbove(*layer);
  if (!next) {
    // Replaces the end set just before: the top lasts ten seconds from now, as `Now` counts in
    // milliseconds.
    role.ground->run.ends = Now() + kWait;
    Climb& climb = role.Of<Climb>();
    if (const std::int64_t began = std::exchange(climb.began, 0)) {  // else he was there before his line was lost
      int& took = *role.Of<ClimbPrizes>().took;
      const int now = static_cast<int>(Now() - began) / 1000;
      // Keeps the quickest climb of this opening, where 0 stands for none yet: after 300, a climb
      // of 250 seconds is kept and one of 400 is not.
      took = took == 0 ? now : std::min(took, now);
    }
  } else if (next->layer <= *role.Of<ClimbPrizes>().paid) {
    session.Answer(ProtocolOut::CMD_MARQUEE_MSG, "下一层的奖励，本场已经领过");
  }
}

void CountLayerKill(Session& session, Role& role) {
  const auto layer = LayerOf(role), next = LayerAbove(*layer);
  const int score = role.ground->run.kills * layer->score1;
  session.Answer(msg::S2CNineTowerScore{.score = score});
  // With 10 points a kill and 100 needed, the tenth kill leads on. At the top there is no next
  // layer, so kills only raise the score.
  if (score < layer->needScore || !next) return;
  // Must come before `EnterDungeon`, which refuses whoever is still inside a dungeon that isn't
  // over.
  role.ground->run.over = true;
  // A layer already paid in this opening is still entered, but neither mark moves, so
  // `Climb::paid` tells only of what this climb has brought.
  if (int& paid = *role.Of<ClimbPrizes>().paid; next->layer > paid) {
    Give(session, role, next->reward);
    paid = role.Of<Climb>().paid = next->layer;
  }
  EnterDungeon(session, role, next->dungeon);
}

// Whoever has reached the top has done it, also when he doesn't wait there.
void CountClimb(Session& session, Role& role) {
  if (!LayerAbove(*LayerOf(role))) CountActivity(session, role, G::ActivityId::kNineTowers);
}

// Among all who have reached the top, and some who are always as quick.
void EndClimb(Session& session, Role& role, bool) {
  constexpr int kEnded = 1, kRivals = 3, kTheirTime = 240;
  const int layer = LayerOf(role)->layer;
  msg::S2CNineTowerEndRank ranking{.layer = role.Of<Climb>().paid};
  for (const Role* other : Others(role)) {
    // The size of the list is both the limit and the factor of the time, which works because this
    // loop is the first to fill it: the three get 240, 480 and 720 seconds.
    const int count = static_cast<int>(ranking.nineTowerEndRank.size());
    if (other->common && count < kRivals) ranking.nineTowerEndRank.push_back({other->name, kTheirTime * (count + 1)});
  }
  for (Role* other : Others(role)) {
    if (const int took = *other->Of<ClimbPrizes>().took) ranking.nineTowerEndRank.push_back({other->name, took});
  }
  if (const int took = *role.Of<ClimbPrizes>().took) ranking.nineTowerEndRank.push_back({role.name, took});
  CountClimb(session, role);
  session.Answer(msg::S2CNineTowerResult{.type = kEnded, .layer = layer});
  session.Answer(ranking);
}

// The gold tower: a team's climb within one dungeon. Its floors are counted from 0.

constexpr int kGoldFloors = 7;

void TellGoldFloor(Session& session, Role& role) {
  session.Answer(ProtocolOut::CMD_TOWER_INFO, Varint{role.ground->run.stage});
}

void TellNextGoldFloor(Session& session, Role& role) {
  // The stage counts from 0 and the message names the floor to come: at stage 0 it sends 1.
  session.Answer(ProtocolOut::CMD_TOWER_FINISH, Varint{role.ground->run.stage + 1});
}

// The endless corridor: one stage after another, each of some floors.

struct Corridor {
  int stage = 0;  // the highest that was passed
  Today<int> runs;

  void Fields(auto& f) { f("stage", stage, "runs", runs); }
};

// Positions of the fields within one parameter, so the order of these names must stay as it is.
enum CorridorRule { kStages, kFloors, kProgress };
int CorridorParam(CorridorRule field) { return G::ParamInt(154, field); }

// The stage to be fought now, one above the highest passed but never beyond the last: with 10
// stages, whoever has passed 10 fights the tenth again.
int CorridorStage(const Role& role) { return std::min(role.Of<Corridor>().stage + 1, CorridorParam(kStages)); }

int CorridorProgress(const Ground& ground) {
  const int beasts = static_cast<int>(ground.creatures.size());
  // `kills` runs on through all floors, so those of the floors below are taken off first. With 20
  // beasts a floor, 45 kills at stage 2 and a full progress of 100, it is (45 - 40) * 100 / 20 =
  // 25. The ground must have beasts, and equally many on each floor.
  return (ground.run.kills - ground.run.stage * beasts) * CorridorParam(kProgress) / beasts;
}

int ExperienceOf(const Role& role, const G::DungeonPo& dungeon) {
  // Takes the amount of the first entry, so the award must not be empty and must have the
  // experience in front.
  return G::ReadEntries<G::Reward>(AwardOf(role, dungeon)).front().itemNum;
}

// Its keeper tells of the runs only when there is none left.
void EnterCorridor(Session& session, Role& role, ByteArray&) {
  constexpr std::int16_t kNone = 0, kMost = 3;
  constexpr std::uint8_t kUsedUp = 2;
  Corridor& corridor = role.Of<Corridor>();
  const auto dungeon =
      G::FirstWhere(G::All<G::DungeonPo>(), [](const auto& row) { return row->type == DungeonType::EndlessCorridor; });
  if (*corridor.runs < kMost) {
    // Asked before the run is counted, so that a refused entry costs none of the day's three.
    if (!MayEnter(session, role, dungeon->id)) return;
    ++*corridor.runs;
    return EnterDungeon(session, role, dungeon->id);
  }
  const int experience = corridor.stage * ExperienceOf(role, *dungeon);
  session.Answer(ProtocolOut::CMD_LIMITLESSTOWER_GATECOUNT, Short(*corridor.runs), kNone, 0, "", experience, kMost);
  session.Answer(ProtocolOut::CMD_LIMITLESSTOWER_CHALLENGE, kUsedUp);
}

void TellCorridorFloor(Session& session, Role& role) {
  session.Answer(ProtocolOut::CMD_LIMITLESSTOWER_PLAYER_ENTER, Byte(0), Byte(CorridorStage(role)),
                 Byte(role.ground->run.stage + 1), Short(CorridorProgress(*role.ground)),
                 Short(CorridorParam(kProgress)));
}

void CountCorridorKill(Session& session, Role& role) {
  session.Answer(ProtocolOut::CMD_LIMITLESSTOWER_PROGRESS, Short(CorridorProgress(*role.ground)));
}

void TellNextCorridorFloor(Session& session, Role&) {
  session.Answer(ProtocolOut::CMD_LIMITLESSTOWER_IMPEND_NEXTFLOOR);
}

void EndCorridor(Session& session, Role& role, bool won) {
  if (!won) {
    session.Answer(ProtocolOut::CMD_LIMITLESSTOWER_BRAVE_FAIL, Byte(CorridorStage(role)), Short(role.ground->run.took));
    return;
  }
  // One victory, over all the floors of a run, passes one stage. A defeat returns above and leaves
  // the record alone.
  ++role.Of<Corridor>().stage;
  TellEnd(session, role, won);
}

// A run that was broken off, of which its player hears once he is out.
struct CorridorRun {
  int stage = 0, took = 0;  // no stage for none
};

void BreakOffCorridor(Session&, Role& role) {
  // Only noted here, and sent by `TellBrokenOff` at the next arrival. `CorridorStage` must be read
  // now, while the record still names the stage that was fought.
  role.Of<CorridorRun>() = {CorridorStage(role), static_cast<int>(Now() - role.ground->run.began) / 1000};
}

void TellBrokenOff(Session& session, Role& role) {
  // Emptied as it is read, so the defeat is told once and later arrivals find stage 0.
  const auto [stage, took] = std::exchange(role.Of<CorridorRun>(), {});
  if (stage != 0) session.Answer(ProtocolOut::CMD_LIMITLESSTOWER_BRAVE_FAIL, Byte(stage), Short(took));
}

// The floors lead on by themselves.
template <int kCommand>
void StayOnFloor(Session& session, Role&, ByteArray&) {
  // Replies under the number of the command that came in. As a template parameter it gives each
  // command a plain handler of its own.
  session.Answer(kCommand, Byte(2));
}

// The star lords, whom a team can challenge once a day.

void AnswerChallenge(Session& session, Role& role, ByteArray& command) {
  enum { kFree = 1, kUsedUp = 4 };
  const auto dungeon = G::Find<G::DungeonPo>(command.ReadInt());
  // The id comes from the client, so the row must both exist and be of this type before anything
  // is read from it.
  if (!dungeon || dungeon->type != DungeonType::TianGang) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const int most = G::Find<G::GameSystemPo>(dungeon->gameSystemId)->recommendTimes;
  // With one challenge a day, 0 done gives `kFree` and 1 done gives `kUsedUp`.
  const int state = DoneToday(role, dungeon->gameSystemId) < most ? kFree : kUsedUp;
  session.Answer(ProtocolOut::CMD_TIANGANG_OPEN, Byte(state), std::max(dungeon->maxExp, ExperienceOf(role, *dungeon)),
                 Varint{dungeon->id});
}

}  // namespace

int HighestFloor(const Role& role) { return role.Of<Tower>().floor; }

int TrialStars(const Role& role) { return role.Of<Trial>().stars; }

void ServeTrials(GameServer& server) {
  AddKind(DungeonType::DragonTower, {.prepare = PrepareFloor, .ended = EndFloor});
  // The number of floors is read once, here, so the parameters must be loaded before this is
  // called.
  AddKind(DungeonType::EndlessCorridor, {.stages = CorridorParam(kFloors),
                                         .arrived = TellCorridorFloor,
                                         .killed = CountCorridorKill,
                                         .cleared = TellNextCorridorFloor,
                                         .ended = EndCorridor,
                                         .left = BreakOffCorridor});
  // `PayStars` also stands for leaving early, so whoever goes before the end keeps the stars
  // earned until then.
  AddKind(
      DungeonType::ExpTrial,
      {.prepare = PrepareTrial, .arrived = TellTrial, .killed = CountTrialKill, .ended = EndTrial, .left = PayStars});
  AddKind(DungeonType::NineTowers, {.obstacle = ClosedTowers,
                                    .arrived = TellLayer,
                                    .killed = CountLayerKill,
                                    .ended = EndClimb,
                                    .left = CountClimb});
  AddKind(DungeonType::TeamRing, {.stages = kGoldFloors, .arrived = TellGoldFloor, .cleared = TellNextGoldFloor});
  server.OnRole(AnswerTrial);
  server.OnRole(CollectTribute);
  server.OnRole(JoinTowers);
  server.OnRole({{ProtocolIn::CMD_LIMITLESSTOWER_GATECOUNT, EnterCorridor},
                 {ProtocolIn::CMD_LIMITLESSTOWER_NEXTFLOOR, StayOnFloor<ProtocolIn::CMD_LIMITLESSTOWER_NEXTFLOOR>},
                 {ProtocolIn::CMD_LIMITLESSTOWER_PRAVIAFLOOR, StayOnFloor<ProtocolIn::CMD_LIMITLESSTOWER_PRAVIAFLOOR>},
                 {ProtocolIn::CMD_TIANGANG_OPEN, AnswerChallenge}});
  server.OnArrival(TellBrokenOff);
  // Wrapped because `TellTower` takes a third parameter, and its default is lost when the function
  // is passed as a pointer.
  server.Follow([](Session& session, Role& role) { TellTower(session, role); });
  server.Follow(TellFloor);
  server.OnPromotion([](Role& role) { role.Of<Tower>().floor = 6; });
}

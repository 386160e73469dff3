/*
 * Opens a ground for a visit to a dungeon, judges the visit and pays for it. EnterDungeon writes
 * the dungeon and its end into the ground's Run and hangs two hooks on the ground: killed looks
 * for victory, watch for the end of time. Win marks the run, sets a new end and pays; after that
 * the same watch sends the players home. A trial swaps both hooks for its own and never passes
 * through Win. A team's entry is prepared in its captain's Muster, which AwaitTeam checks every
 * second.
 */
#include "standin/server/Dungeons.h"

#include "config/records/DragonCavePo.h"
#include "config/records/DungeonPo.h"
#include "config/records/ExpChallengePo.h"
#include "features/dungeons/ExpTrialProxy.h"
#include "features/items/ResourcePointType.h"
#include "net/ErrorCode.h"
#include "net/messages/Dungeons.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Belongings.h"
#include "standin/server/Fights.h"
#include "standin/server/Growth.h"
#include "standin/server/Quests.h"
#include "standin/server/Teams.h"
#include "standin/server/Today.h"
#include "util/Lists.h"

namespace {

using G::ByteArray;
using G::ErrorCode;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;

// What the captain waits for.
struct Muster {
  int dungeon = 0;  // 0 for nothing
  std::vector<std::int64_t> ready;
};

// Floor is the id of a DragonCavePo row, by which the daily reward is found.
struct Tower {
  int floor = 0;  // the highest that was cleared
  Today<bool> paid;

  void Fields(auto& f) { f("floor", floor, "paid", paid); }
};

// One for each kind: a second for the same kind replaces the first, while commonRewards add up.
std::map<int, Reward> rewards;
std::vector<Reward> commonRewards;

constexpr int kTrial = 28, kTower = 34;  // kinds of dungeons
constexpr int kStay = 30'000;            // milliseconds in which the winners look around

// Gives a list of its own, so that callers can send players away while they go through it. Whoever
// is present without a session is passed over.
std::vector<SessionPtr> PlayersOn(const Ground& ground) {
  std::vector<SessionPtr> players;
  for (const Role* one : Present(ground)) {
    if (const SessionPtr session = Online(one->id)) players.push_back(session);
  }
  return players;
}

void Leave(Session& session, Role& role) {
  if (!IsAside(role)) return;
  if (role.health == 0) Rise(role, 50);
  GoBack(session, role);
}

void Win(Ground& ground) {
  constexpr int kWon = 1;
  const auto dungeon = G::Find<G::DungeonPo>(ground.run.dungeon);
  // Worked out before ends is overwritten. With a limit of 300000 and 120000 left, the winners
  // hear of 180000 / 1000 = 180 seconds; without a limit, left equals limitTime and they hear 0.
  const std::int64_t left = ground.run.ends == 0 ? dungeon->limitTime : ground.run.ends - Now();
  // Check tests this, so a kill during the stay doesn't pay a second time.
  ground.run.won = true;
  ground.run.ends = Now() + (dungeon->winClearTime > 0 ? dungeon->winClearTime : kStay);
  for (const SessionPtr& session : PlayersOn(ground)) {
    Role& role = *session->role;
    Give(*session, role, dungeon->award);
    // A kind with a reward of its own leaves it to that reward to tell the client, as ClimbTower
    // does.
    const auto reward = rewards.find(dungeon->type);
    if (reward != rewards.end()) {
      reward->second(*session, role, *dungeon);
    } else {
      session->Answer(ProtocolOut::CMD_RAID_FINISH, Varint{dungeon->id}, Varint{kWon}, dungeon->award.Text(),
                      Varint{static_cast<int>(dungeon->limitTime - left) / 1000});
    }
    for (const auto also : commonRewards) also(*session, role, *dungeon);
    Advance(*session, role, G::TaskFinishCondi::FinishCopy, dungeon->id);
  }
}

void Check(Role& killer, int) {
  Ground& ground = *killer.ground;
  // A creature whose strength in life is 0 doesn't hold up the victory, even with health left.
  const auto stands = [](const Creature& one) { return one.health > 0 && StrengthOf(one, kLife) > 0; };
  if (!ground.run.won && std::ranges::none_of(ground.creatures, stands)) Win(ground);
}

void EnterAlone(Session& session, Role& role, ByteArray& command) { EnterDungeon(session, role, command.ReadInt()); }

// The team is asked, and common people get ready one after the other.

void TellTeam(const Role& role, const G::GamePacket& packet) {
  for (const Role* member : TeamOf(role)) {
    if (const SessionPtr session = Online(member->id)) session->Send(packet);
  }
}

void CallTeam(Session& session, Role& role, ByteArray& command) {
  command.ReadInt();
  if (!LeadsTeam(role)) return session.Refuse(ErrorCode::ERR_NOT_TEAM_CAPTAIN);
  role.Of<Muster>() = {command.ReadInt(), {}};
  TellTeam(role, Packet(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY, role.id, Varint{role.Of<Muster>().dungeon}));
}

void GetReady(Role& captain, const Role& member) {
  Muster& muster = captain.Of<Muster>();
  // Without an open call, or when the member is already listed, nothing is stored or told again.
  if (muster.dungeon == 0 || std::ranges::count(muster.ready, member.id) > 0) return;
  muster.ready.push_back(member.id);
  TellTeam(captain, Packet(ProtocolOut::CMD_TREAM_ENTER_RAID_READY, member.id, Varint{muster.dungeon}));
}

void ReportReady(Session&, Role& role, ByteArray&) {
  if (const auto team = TeamOf(role); !team.empty()) GetReady(*team.front(), role);
}

void CallOff(Session&, Role& role, ByteArray&) {
  const auto team = TeamOf(role);
  if (team.empty()) return;
  // Clears the call and keeps its number for the message in one step; AwaitTeam then finds 0 and
  // does nothing.
  const int dungeon = std::exchange(team.front()->Of<Muster>(), {}).dungeon;
  TellTeam(role, Packet(ProtocolOut::CMD_TEAM_ENTER_CANCEL, role.id, Varint{dungeon}));
}

// Handles one member at a time: the first who isn't ready ends the round. A common one gets ready
// in it, a player is waited for. With two common members, the first two rounds make them ready and
// the third enters.
void AwaitTeam(Session& session, Role& role) {
  const Muster& muster = role.Of<Muster>();
  if (muster.dungeon == 0) return;
  for (const Role* member : TeamOf(role)) {
    if (member == &role || std::ranges::count(muster.ready, member->id) > 0) continue;
    if (member->common) GetReady(role, *member);
    return;
  }
  // The call is cleared before the dungeon is tried, else the next second would try again, even
  // after a refusal.
  EnterDungeon(session, role, std::exchange(role.Of<Muster>(), {}).dungeon);
}

// Inside.

void TellRun(Session& session, Role& role) {
  constexpr int kRunning = 1;
  const Run& run = role.ground->run;
  if (run.dungeon == 0) return;
  const std::int64_t left = run.ends == 0 ? 0 : run.ends - Now();
  session.Answer(ProtocolOut::CMD_RAID_INFO, Varint{run.dungeon}, Varint{static_cast<int>(left)}, Varint{kRunning});
}

void CloseInTime(const Ground& ground) {
  // One rule for two endings: time that ran out, and the stay after a victory, for which Win has
  // set a new end.
  if (ground.run.ends == 0 || Now() < ground.run.ends) return;
  for (const SessionPtr& session : PlayersOn(ground)) Leave(*session, *session->role);
}

// Who has done how much.
void TellDeeds(Session& session, Role& role) {
  constexpr std::int64_t kNone = 0;
  if (!role.there || role.ground->run.dungeon == 0) return;
  Run& run = role.ground->run;
  std::vector<ByteArray> rows;
  for (const Role* one : Present(*role.ground)) {
    rows.push_back(Bytes(one->id, one->name, run.dealt[one->body], run.suffered[one->body], kNone));
  }
  session.Answer(ProtocolOut::CMD_RAID_DAMAGE_INFO, static_cast<std::int16_t>(rows.size()), rows);
}

// The trial of experience: beasts rise again until the time is up, and their number earns stars.

struct Trial {
  // Stars and kills belong to the current floor and start from 0 on the next. Floor must name an
  // existing ExpChallengePo row, since it is looked up without a test.
  int floor = 1, stars = 0, kills = 0;  // the most so far

  void Fields(auto& f) { f("floor", floor, "stars", stars, "kills", kills); }
};

int StarsFor(const G::ExpChallengePo& floor, int kills) {
  const auto stars = G::ExpTrialProxy::StarsOf(floor);
  // Counts the thresholds reached: with 10, 20 and 30, 25 kills make 2 stars.
  return static_cast<int>(std::ranges::count_if(stars, [=](const auto& star) { return kills >= star.kills; }));
}

msg::S2CExpShilianCurInfo DescribeTrial(const Role& role, int status) {
  const Trial& trial = role.Of<Trial>();
  // The ground's kills, shared by everybody on it, not those of this role alone.
  const int kills = IsAside(role) ? role.ground->run.kills : 0;
  return {.curFloor = trial.floor,
          .curStar = StarsFor(*G::Find<G::ExpChallengePo>(trial.floor), kills),
          .maxStar = trial.stars,
          .curKillNum = kills,
          .maxKillNum = trial.kills,
          .clientReceiveStatus = status};
}

msg::S2CExpShilianCurInfo TellTrial(const Role& role, const msg::C2SExpShilianCurInfo& asked) {
  return DescribeTrial(role, asked.clientReceiveStatus);
}

constexpr int kTrialRuns = 1;  // a status without a window of its own

// With all stars it goes on with the next floor.
void EndTrial(Session& session, Role& role) {
  Trial& trial = role.Of<Trial>();
  // Taken first, because it needs the floor and the records as they were before this run is
  // booked.
  auto result = DescribeTrial(role, G::ExpTrialProxy::kRunEnded);
  result.win = result.curStar > 0;
  session.Answer(result);
  const auto stars = G::ExpTrialProxy::StarsOf(*G::Find<G::ExpChallengePo>(trial.floor));
  // Pays for stars beyond the record. With a record of 1 and 3 stars now, indices 1 and 2 are
  // paid, the second and third star; the same result again pays nothing.
  for (; trial.stars < result.curStar; ++trial.stars) {
    Give(session, role, G::ResourcePointType::EXPERIENCE, stars.at(trial.stars).exp);
    Give(session, role, stars.at(trial.stars).items);
  }
  trial.kills = std::max(trial.kills, result.curKillNum);
  const auto next = G::Find<G::ExpChallengePo>(trial.floor + 1);
  // Whoever has all stars but too low a level stays here. The stars are kept, so the end of a
  // later run moves him on once his level is enough.
  if (trial.stars == G::ExpTrialProxy::kStars && next && role.level >= next->playerLv) trial = {.floor = next->id};
}

// Must run after EnterDungeon has set the usual hooks, which are replaced here. The row needs a
// time limit: an end of 0 would count as already over.
void BeginTrial(Ground& ground) {
  ground.killed = [](Role& killer, int) {
    Run& run = killer.ground->run;
    if (run.won) return;
    const auto progress = DescribeTrial(killer, kTrialRuns);
    // The trial isn't ended here: the next watch finds its time over, so that payment has a single
    // path.
    if (progress.curStar == G::ExpTrialProxy::kStars) run.ends = Now();  // nothing is left to win
    Tell(killer.id, progress);
  };
  // Acts on two ends. The first marks the run as over, grants kStay and pays; when that has passed
  // too, CloseInTime sends everybody home.
  ground.watch = [&ground] {
    if (Now() < ground.run.ends) return;
    if (ground.run.won) return CloseInTime(ground);
    ground.run.won = true;
    ground.run.ends = Now() + kStay;
    for (const SessionPtr& session : PlayersOn(ground)) EndTrial(*session, *session->role);
  };
}

// The tower.

void TellTower(Session& session, Role& role, int status = 0) {
  const Tower& tower = role.Of<Tower>();
  session.Answer(
      msg::S2CDragonCave{.layer = tower.floor, .status = status, .dailyReward = tower.floor > 0 && !*tower.paid});
}

// What the highest floor yields each day.
void CollectTribute(Session& session, Role& role, const msg::C2SDragonCave&) {
  Tower& tower = role.Of<Tower>();
  if (tower.floor == 0 || *tower.paid) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  *tower.paid = true;
  Give(session, role, G::Find<G::DragonCavePo>(tower.floor)->reward2);
  TellTower(session, role);
}

void ClimbTower(Session& session, Role& role, const G::DungeonPo& dungeon) {
  constexpr int kFought = 1;
  const auto floor =
      G::FirstWhere(G::All<G::DragonCavePo>(), [&](const auto& row) { return row->dungeonId == dungeon.id; });
  if (!floor) return;
  int& highest = role.Of<Tower>().floor;
  // Compared before the record is raised. At a record of 6, floor 7 pays reward1 and becomes the
  // record; floor 3 pays nothing and leaves 6.
  if (floor->id > highest) Give(session, role, floor->reward1);
  highest = std::max(highest, floor->id);
  TellTower(session, role, kFought);
}

}  // namespace

void EnterDungeon(Session& session, Role& role, int id) {
  const auto dungeon = G::Find<G::DungeonPo>(id);
  if (!dungeon || IsAside(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (role.level < dungeon->needLv) return session.Refuse(ErrorCode::ERR_ITEM_LEVEL_ERROR);
  const auto ground = OpenGround(dungeon->sceneId);
  ground->run = {dungeon->id, dungeon->limitTime > 0 ? Now() + dungeon->limitTime : 0};
  ground->killed = Check;
  // A plain pointer: the hook is kept in the ground itself, and owning the ground from there would
  // keep it alive for good.
  ground->watch = [ground = ground.get()] { CloseInTime(*ground); };
  if (dungeon->type == kTrial) BeginTrial(*ground);
  const auto enter = [&](Session& its, Role& one) {
    GoAside(its, one, dungeon->sceneId, Arrival(dungeon->sceneId), ground);
  };
  enter(session, role);
  // A captain takes the others along, unless the dungeon is for one. Members without a session or
  // already aside are left out.
  if (!LeadsTeam(role) || dungeon->maxPlayer == 1) return;
  for (Role* member : TeamOf(role)) {
    const SessionPtr other = Online(member->id);
    if (other && member != &role && !IsAside(*member)) enter(*other, *member);
  }
}

int HighestFloor(const Role& role) { return role.Of<Tower>().floor; }

void OnVictory(int type, Reward reward) { rewards[type] = reward; }

void OnAnyVictory(Reward reward) { commonRewards.push_back(reward); }

void ServeDungeons(GameServer& server) {
  constexpr int kSecond = 1000;
  server.OnRole({{ProtocolIn::CMD_ENTER_RAID, EnterAlone},
                 {ProtocolIn::CMD_LEAVE_RAID, [](Session& s, Role& role, ByteArray&) { Leave(s, role); }},
                 {ProtocolIn::CMD_TEAM_ENTER_CANCEL, CallOff},
                 {ProtocolIn::CMD_TEAM_ENTER_RAID, EnterAlone},
                 {ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, CallTeam},
                 {ProtocolIn::CMD_TREAM_ENTER_RAID_READY, ReportReady}});
  server.OnRole(CollectTribute);
  server.OnRole(TellTrial);
  // Wrapped, because a pointer to TellTower would lose the default for its status.
  server.OnEntry([](Session& s, Role& role) { TellTower(s, role); });
  server.OnArrival(TellRun);
  server.OnArrival([](Session& s, Role& role) {
    const auto dungeon = G::Find<G::DungeonPo>(role.ground->run.dungeon);
    if (dungeon && dungeon->type == kTrial) s.Answer(DescribeTrial(role, kTrialRuns));
  });
  server.Every(kSecond, AwaitTeam);
  server.Every(kSecond, TellDeeds);
  OnVictory(kTower, ClimbTower);
  server.OnPromotion([](Role& role) { role.Of<Tower>().floor = 6; });
}

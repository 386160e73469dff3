/*
 * Runs fights on grounds of their own, from the call to a team until everybody is sent back. A
 * request has to pass ObstacleFor, may wait in the captain's Muster until AwaitTeam finds the team
 * ready, and then EnterDungeon opens or joins a Ground and brings the others in or asks them to
 * follow. There CountKill and Watch move the Run from stage to stage and on to EndDungeon, after
 * which SettleRun pays each fighter. What differs between types comes from the callbacks of their
 * DungeonKind, which AddKind registers.
 */
#include "standin/server/dungeons/Dungeons.h"

#include "config/records/DungeonPo.h"
#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/DungeonType.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "standin/server/Beasts.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Pay.h"
#include "standin/server/Revival.h"
#include "standin/server/Today.h"
#include "standin/server/dungeons/Trials.h"
#include "standin/server/quests/Quests.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"

namespace {

// What the captain waits for.
struct Muster {
  int dungeon = 0;         // 0 for nothing
  std::int64_t until = 0;  // as long as the clients show it
  // Ids of the members who were sent the call, and of those who have agreed. The captain isn't
  // among the called while he waits.
  std::set<std::int64_t> called, ready;
};

std::map<int, DungeonKind> kinds;
// Weak, so that the list doesn't keep a ground alive once nobody is on it any more.
std::map<int, std::weak_ptr<Ground>> commonDungeons;
std::vector<Reward> rewards;

constexpr int kStay = 30'000, kBreak = 10'000;  // milliseconds after the end, and between two stages

// Only for a ground with a dungeon on it, since the row is used without a check.
const G::DungeonPo& RowOf(const Ground& ground) { return *G::Find<G::DungeonPo>(ground.run.dungeon); }

// A type that nobody registered gets an empty kind, which is why callbacks are tested before they
// are called.
DungeonKind KindOf(const G::DungeonPo& dungeon) { return G::ValueOr(kinds, dungeon.type); }
DungeonKind KindOf(const Ground& ground) { return KindOf(RowOf(ground)); }

// The way in.

// Who stands at a gate goes on to what is behind it.
bool IsFree(const Role& role) { return !IsAside(role) || role.ground->run.over || role.ground->gate; }

// How often each dungeon was won.
struct Victories {
  Today<std::map<int, int>> counts;

  void Fields(auto& f) { f("counts", counts); }
};

// Only main dungeons with an award are limited. After the third win the count is 3 and the next
// entry is refused, unless a task still asks for this dungeon.
bool IsUsedUp(const Role& role, const G::DungeonPo& dungeon) {
  constexpr int kADay = 3;
  return dungeon.type == G::DungeonType::Main && !dungeon.award.Empty() &&
         G::ValueOr(*role.Of<Victories>().counts, dungeon.id) >= kADay &&
         !IsAskedFor(role, G::TaskFinishCondi::FinishCopy, dungeon.id);
}

// 0 when there is none.
int ObstacleFor(const Role& role, const G::Row<G::DungeonPo>& dungeon) {
  // Has to come first, as everything below reads the row. Callers may therefore pass a dungeon
  // that wasn't found.
  if (!dungeon || !IsFree(role)) return ErrorCode::ERR_CONDITION_FAIL;
  if (role.level < dungeon->needLv) return ErrorCode::ERR_RAID_LEVEL;
  if (IsUsedUp(role, *dungeon)) return ErrorCode::ERR_ACTIVITY_MAX_TIMES;
  // Without a team the list is empty, yet the role itself counts as one.
  const int people = std::max(static_cast<int>(TeamOf(role).size()), 1);
  if (people < dungeon->minPlayer) return ErrorCode::ERR_RAID_PLAYER_NUM_ERROR;
  const auto own = KindOf(*dungeon).obstacle;
  return own ? own(*dungeon) : 0;
}

// Which players of the team come along when the role goes in: nobody behind a member, or into a fight for one.
std::vector<Role*> WhoGoes(const Role& captain, const G::Row<G::DungeonPo>& dungeon) {
  if (!dungeon || !LeadsTeam(captain) || dungeon->maxPlayer == 1) return {};
  if (const auto common = KindOf(*dungeon).common; common && !common(*dungeon)) return {};
  std::vector<Role*> team = TeamOf(captain);
  // Each member has to pass the same checks as the captain, so one who is too low or busy
  // elsewhere stays out without holding up the rest. Whoever is returned is online, and callers
  // rely on that.
  std::erase_if(
      team, [&](const Role* one) { return one == &captain || !Online(one->id) || ObstacleFor(*one, dungeon) != 0; });
  return team;
}

// The captain of a team doesn't go in alone this way either: EnterDungeon sees to the members that
// WhoGoes names.
void EnterAlone(Session& session, Role& role, ByteArray& command) { EnterDungeon(session, role, command.ReadInt()); }

// The team is asked, and common people get ready one after the other.

void TellTeam(const Role& role, const G::GamePacket& packet) {
  for (const Role* member : TeamOf(role)) {
    if (const SessionPtr session = Online(member->id)) session->Send(packet);
  }
}

G::GamePacket CallTo(const Role& captain, int dungeon) {
  return Packet(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY, captain.id, Varint{dungeon});
}

// Whoever is too low for it or has won it often enough today reads why he isn't called, and so does his captain.
void TellWhoStays(Session& session, const Role& captain, const G::DungeonPo& dungeon) {
  bool isAnyLow = false;
  for (const Role* member : TeamOf(captain)) {
    const SessionPtr other = Online(member->id);
    if (!other) continue;
    // Someone who is both too low and out of runs reads only about the level.
    if (member->level < dungeon.needLv) {
      other->Refuse(ErrorCode::ERR_RAID_LEVEL);
      isAnyLow = true;
    } else if (IsUsedUp(*member, dungeon)) {
      other->Refuse(ErrorCode::ERR_ACTIVITY_MAX_TIMES);
      session.Answer(ProtocolOut::CMD_MARQUEE_MSG, member->name + "今日次数已用完，无法同去");
    }
  }
  // Once for the captain, however many are too low.
  if (isAnyLow) session.Refuse(ErrorCode::ERR_TEAM_LACK_LEVEL);
}

void CallTeam(Session& session, Role& role, ByteArray& command) {
  constexpr int kPatience = 30'000;
  // The first number isn't used, but has to be read to get to the dungeon.
  command.ReadInt();
  const auto dungeon = G::Find<G::DungeonPo>(command.ReadInt());
  if (!LeadsTeam(role)) return session.Refuse(ErrorCode::ERR_NOT_TEAM_CAPTAIN);
  // Also catches a dungeon that wasn't found, so the row may be used from here on.
  if (const int obstacle = ObstacleFor(role, dungeon)) return session.Refuse(obstacle);
  if (dungeon->maxPlayer == 1) return EnterDungeon(session, role, dungeon->id);  // nobody else gets ready for it
  TellWhoStays(session, role, *dungeon);
  // A new call replaces the old one, together with everybody who was called or ready for it. It
  // lasts 30 seconds.
  Muster& muster = role.Of<Muster>() = {dungeon->id, Now() + kPatience};
  session.Send(CallTo(role, dungeon->id));
  for (const Role* one : WhoGoes(role, dungeon)) {
    muster.called.insert(one->id);
    Online(one->id)->Send(CallTo(role, dungeon->id));
  }
}

G::GamePacket Cancelled(const Role& by, int dungeon) {
  return Packet(ProtocolOut::CMD_TEAM_ENTER_CANCEL, by.id, Varint{dungeon});
}

// Into the fight that the captain has gone ahead to.
void GoAfter(Role& captain, Role& member) {
  const SessionPtr session = Online(member.id);
  if (!session) return;
  const bool fights = captain.ground && !captain.ground->run.over;
  // If the captain has left or his fight is over, 0 is looked up, WhoGoes names nobody, and the
  // member is refused below.
  const auto dungeon = G::Find<G::DungeonPo>(fights ? captain.ground->run.dungeon : 0);
  if (std::ranges::count(WhoGoes(captain, dungeon), &member) > 0) {
    return GoAside(member, captain.scene, Arrival(captain.scene), captain.ground);
  }
  const int obstacle = ObstacleFor(member, dungeon);
  // He may have no obstacle of his own and still not be able to follow, for instance when the
  // other no longer leads the team.
  session->Refuse(obstacle != 0 ? obstacle : ErrorCode::ERR_CONDITION_FAIL);
  session->Send(Cancelled(captain, dungeon ? dungeon->id : 0));  // else he goes on waiting
}

// Whoever of them hasn't answered yet isn't called any more.
void WithdrawCall(const Role& captain, const std::vector<Role*>& from) {
  for (Role* one : from) {
    if (!Decline(*one, captain.id, GoAfter)) continue;
    if (const SessionPtr session = Online(one->id)) session->Send(Cancelled(captain, captain.ground->run.dungeon));
  }
}
void WithdrawCall(const Role& captain) { WithdrawCall(captain, TeamOf(captain)); }

G::GamePacket IsReady(const Role& member, int dungeon) {
  return Packet(ProtocolOut::CMD_TREAM_ENTER_RAID_READY, member.id, Varint{dungeon});
}

// Once the others have gone in. Whoever hears of it late may have been sent away from the team meanwhile.
void CallAfter(const Role& captain, Role& member) {
  const auto call = [&captain](Session& session, Role& role) {
    const int dungeon = captain.ground ? captain.ground->run.dungeon : 0;
    // Also covers a captain without a ground: no dungeon means that nobody goes, so the ground is
    // there in the lines below.
    if (std::ranges::count(WhoGoes(captain, G::Find<G::DungeonPo>(dungeon)), &role) == 0) return;
    session.Send(CallTo(captain, dungeon));
    for (const Role* one : Present(*captain.ground)) session.Send(IsReady(*one, dungeon));
  };
  // ReportReady and WithdrawCall name the same GoAfter when they agree to this question or take it
  // back.
  Ask(captain, member, call, GoAfter);
}

void GetReady(Role& captain, const Role& member) {
  Muster& muster = captain.Of<Muster>();
  // Inserting fails for someone who is ready already, so the team hears of each member once.
  if (muster.dungeon != 0 && muster.ready.insert(member.id).second) TellTeam(captain, IsReady(member, muster.dungeon));
}

void ReportReady(Session&, Role& role, ByteArray&) {
  const auto team = TeamOf(role);
  if (team.empty()) return;
  Role& captain = *team.front();
  // While a muster is open the answer counts for it; otherwise it answers a call to follow a
  // captain who has already gone in.
  captain.Of<Muster>().dungeon != 0 ? GetReady(captain, role) : void(Agree(role, captain.id, GoAfter));
}

void CallOff(Session&, Role& role, ByteArray&) {
  const auto team = TeamOf(role);
  if (team.empty() || team.front()->Of<Muster>().dungeon == 0) return;
  // Any member may call it off, not just the captain. The exchange empties the muster and still
  // yields the dungeon that the message has to name.
  TellTeam(role, Cancelled(role, std::exchange(team.front()->Of<Muster>(), {}).dungeon));
}

// Looks at each role once a second and carries its muster on by one step at most: drop it, make
// one fellow ready, go on waiting, or go in.
void AwaitTeam(Session& session, Role& role) {
  const auto team = TeamOf(role);
  // Whoever has left the team mustn't follow into the fight on an old call.
  WithdrawCall(role, G::Where(Others(role), [&](Role* one) { return std::ranges::count(team, one) == 0; }));
  Muster& muster = role.Of<Muster>();
  // Runs out without a message, since the clients count the same time. A role that has called
  // nobody has until at 0 and passes through here as well.
  if (Now() >= muster.until) muster = {};
  if (muster.dungeon == 0) return;
  if (!LeadsTeam(role)) {  // or has left it
    // Added so that the loop tells him too, as he isn't among those he called.
    muster.called.insert(role.id);
    for (const std::int64_t id : muster.called) {
      Tell(id, ProtocolOut::CMD_TEAM_ENTER_CANCEL, role.id, Varint{muster.dungeon});
    }
    return void(muster = {});
  }
  std::erase_if(muster.called, [&](std::int64_t id) {
    if (std::ranges::count(team, id, &Role::id) > 0) return false;
    Tell(id, ProtocolOut::CMD_TEAM_ENTER_CANCEL, role.id, Varint{muster.dungeon});  // else he goes on waiting
    return true;
  });
  for (const Role* fellow : FellowsOf(role)) {
    // Returns after the first one, so that they get ready a second apart: with two fellows the
    // third pass is the earliest that can go in.
    if (!muster.ready.contains(fellow->id)) return GetReady(role, *fellow);
  }
  const auto isAwaited = [&](const Role* one) {
    return muster.called.contains(one->id) && !muster.ready.contains(one->id);
  };
  // Only those who could still come are waited for. A member who goes offline drops out of WhoGoes
  // and no longer holds up the others.
  if (std::ranges::any_of(WhoGoes(role, G::Find<G::DungeonPo>(muster.dungeon)), isAwaited)) return;
  // Things may have changed since the call, such as the size of the team, so the captain is
  // checked again and the team is told if he can't go.
  if (!MayEnter(session, role, muster.dungeon)) {
    return TellTeam(role, Cancelled(role, std::exchange(muster, {}).dungeon));
  }
  EnterDungeon(session, role, muster.dungeon);
  // Only now, because EnterDungeon reads from the muster who is ready and who was called.
  muster = {};
}

// Inside.

// By the last run, which may have raised its level.
struct Earned {
  std::string award;
};

void SettleRun(Session& session, Role& role, bool won) {
  const auto& dungeon = RowOf(*role.ground);
  const DungeonKind kind = KindOf(dungeon);
  const bool paid = won && (!kind.pays || kind.pays(role, dungeon));
  // Reckoned and kept before it is given, because what it gives may raise the level. The shorter
  // TellEnd reads it from here, so it has to be set before the kind's own ending is called.
  std::string& award = role.Of<Earned>().award = paid ? AwardOf(role, dungeon) : "";
  Give(session, role, award);
  kind.ended ? kind.ended(session, role, won) : TellEnd(session, role, won, award);
  if (!won) return;
  // Counts every win, even one for which the kind pays nothing.
  ++(*role.Of<Victories>().counts)[dungeon.id];
  for (const Reward reward : rewards) reward(session, role, dungeon);
  Advance(session, role, G::TaskFinishCondi::FinishCopy, dungeon.id);
}

void TellRun(Session& session, Role& role) {
  const Run& run = role.ground->run;
  // Grounds without a dungeon have no row, and KindOf below would need one.
  if (run.dungeon == 0) return;
  // First, or the time until it closes would count towards the stars.
  const auto returned = KindOf(*role.ground).returned;
  if (returned && run.over && !HasMissed(role)) returned(session, role);
  // In milliseconds, and 0 for a run without a limit. Once the run is over, it is the time until
  // the ground closes.
  const std::int64_t left = run.ends == 0 ? 0 : run.ends - Now();
  session.Answer(ProtocolOut::CMD_RAID_INFO, Varint{run.dungeon}, Varint{static_cast<int>(left)},
                 Varint{G::MainDungeonProxy::kRunning});
  if (const auto arrived = KindOf(*role.ground).arrived; arrived && !run.over) arrived(session, role);
}

// Who has done how much.
void TellDeeds(Session& session, Role& role) {
  if (!role.there || role.ground->run.dungeon == 0) return;
  Run& run = role.ground->run;
  std::vector<ByteArray> rows;
  for (const Role* one : Present(*role.ground)) {
    rows.push_back(Bytes(one->id, one->name, run.dealt[one->body], run.suffered[one->body], run.healed[one->body]));
  }
  session.Answer(ProtocolOut::CMD_RAID_DAMAGE_INFO, Short(rows.size()), rows);
}

// Some come back by themselves, and are never all beaten.
bool IsCleared(const Ground& ground) {
  return std::ranges::none_of(ground.creatures, [](const Creature& one) {
    // One without any life isn't counted. One with an interval counts even while it lies dead, so
    // as long as it is there the ground isn't cleared.
    return (one.health > 0 || one.interval > 0) && StrengthOf(one, kLife) > 0;
  });
}

void CountKill(Role& killer, int) {
  Ground& ground = *killer.ground;
  const DungeonKind kind = KindOf(ground);
  if (ground.run.over) return;
  // The kind hears of the kill first and may end the run itself, so over is looked at once more
  // below.
  TellEach(ground, kind.killed);
  if (ground.run.over || !IsCleared(ground)) return;
  // Stages count from 0: of three, the last is stage 2, and 2 + 1 >= 3 ends the run as won.
  if (ground.run.stage + 1 >= kind.stages) return EndDungeon(ground, true);
  ground.run.next = Now() + kBreak;
  TellEach(ground, kind.cleared);
}

void BeginNextStage(Ground& ground) {
  // Cleared at once, or Watch would begin yet another stage the next time.
  ground.run.next = 0;
  ++ground.run.stage;
  for (Creature& one : ground.creatures) Rise(ground, one);
  for (Role* one : Present(ground)) MoveTo(*one, Arrival(RowOf(ground).sceneId));
  TellEach(ground, KindOf(ground).arrived);
}

// The way out.

void Leave(Session&, Role& role) {
  if (!IsAside(role)) return;
  // Nobody goes back dead.
  if (role.health == 0) Rise(role, 50);
  GoBack(role);
}

void LeaveAtWish(Session& session, Role& role, ByteArray&) { Leave(session, role); }

// All have fallen: unless one gets up, it closes.
void CountFallen(Ground& ground) {
  Run& run = ground.run;
  const int patience = RowOf(ground).loseClearTime;
  const bool fallen =
      !run.over && patience > 0 && std::ranges::all_of(Present(ground), [](Role* one) { return one->health == 0; });
  // Acts only on a change. Otherwise the time would start anew with each look and the ground would
  // never close.
  if (fallen == (run.closes != 0)) return;
  run.closes = fallen ? Now() + patience : 0;
  ShowOn(ground, Packet(fallen ? ProtocolOut::CMD_RAID_ALLDIE : ProtocolOut::CMD_RAID_CLEAR_ALLDIE));
}

void Watch(Ground& ground) {
  const Run& run = ground.run;
  const auto isPast = [](std::int64_t time) { return time != 0 && Now() >= time; };
  CountFallen(ground);
  if (isPast(run.next) && !run.over) BeginNextStage(ground);
  // The same field serves twice: here the limit has passed and the run is lost, whereupon
  // EndDungeon sets ends anew for the stay. When that has passed as well, the next line sends
  // everybody out.
  if (isPast(run.ends) && !run.over) return EndDungeon(ground, false);
  if (isPast(run.ends) || isPast(run.closes)) TellEach(ground, Leave);
}

// Called while the role still has the ground he is leaving. Nobody may follow him there any more,
// and the kind hears of it only if the run was still going.
void SettleEarly(Session& session, Role& role) {
  WithdrawCall(role);
  const auto left = KindOf(*role.ground).left;
  if (left && !role.ground->run.over) left(session, role);
}

// The deeper it leads, the stronger its beasts, and what is for one alone grows with him.
void Strengthen(Ground& ground, const G::DungeonPo& dungeon, const Role& role) {
  // With a needed level of 30, a role at level 45 meets beasts of at least 45 alone, but a team
  // meets them from 30 on, whoever is in it.
  const int level = dungeon.maxPlayer == 1 ? std::max(role.level, dungeon.needLv) : dungeon.needLv;
  const int team = KindOf(dungeon).stages > 1 ? 1 : TeamFor(dungeon);  // where one boss follows the other
  for (Creature& beast : ground.creatures) {
    // A level that is already set stays, so a kind can fix one in its prepare.
    if (beast.level == 0) beast.level = std::max(LevelOf(beast), level);
    beast.team = team;
    // After level and team, so that the life is taken from the finished beast. Those without
    // health stay down.
    if (beast.health > 0) beast.health = StrengthOf(beast, kLife);
  }
}

std::shared_ptr<Ground> OpenDungeon(const G::DungeonPo& dungeon, const Role& role) {
  const auto ground = OpenGround(dungeon.sceneId);
  ground->run.dungeon = dungeon.id;
  ground->run.began = Now();
  ground->run.ends = dungeon.limitTime > 0 ? Now() + dungeon.limitTime : 0;
  // Before Strengthen, so that whatever the kind changes about the creatures is taken into account
  // there.
  if (const auto prepare = KindOf(dungeon).prepare) prepare(*ground);
  Strengthen(*ground, dungeon, role);
  ground->admits = [id = dungeon.id](const Role& role) { return ObstacleFor(role, G::Find<G::DungeonPo>(id)) == 0; };
  ground->killed = CountKill;
  // A plain pointer, because a shared one held by the ground itself would keep it alive for good.
  ground->watch = [ground = ground.get()] { Watch(*ground); };
  ground->left = SettleEarly;
  return ground;
}

// A common dungeon that still runs is joined, and one that is over or out of time is replaced by a
// new ground. Other dungeons get a ground for each entry.
std::shared_ptr<Ground> DungeonFor(const G::DungeonPo& dungeon, const Role& role) {
  const auto common = KindOf(dungeon).common;
  if (!common || !common(dungeon)) return OpenDungeon(dungeon, role);
  auto ground = CommonDungeon(dungeon.id);
  if (!ground) commonDungeons[dungeon.id] = ground = OpenDungeon(dungeon, role);
  return ground;
}

}  // namespace

// A second kind for the same type replaces the first.
void AddKind(int type, DungeonKind kind) { kinds[type] = kind; }

// How many fighters the beasts are made for: with recomGroup 1, a minimum of 2 counts as 3 and a
// minimum of 5 stays 5; otherwise the minimum counts, but at least 1.
int TeamFor(const G::DungeonPo& dungeon) {
  constexpr int kUsual = 3;
  return dungeon.recomGroup == 1 ? std::max(dungeon.minPlayer, kUsual) : std::max(dungeon.minPlayer, 1);
}

// Called in the order of registration after each win, once the end has been told.
void OnAnyVictory(Reward reward) { rewards.push_back(reward); }

const G::DungeonPo& DungeonOf(const Role& role) { return RowOf(*role.ground); }

std::string AwardOf(const Role& role, const G::DungeonPo& dungeon) { return WithShare(role, dungeon.award, pay::kRun); }

std::shared_ptr<Ground> CommonDungeon(int id) {
  const auto ground = G::ValueOr(commonDungeons, id).lock();
  const bool lasts = ground && !ground->run.over && (ground->run.ends == 0 || Now() < ground->run.ends);
  return lasts ? ground : nullptr;
}

// Sends the refusal itself, so a caller has only to stop.
bool MayEnter(Session& session, const Role& role, int id) {
  const int obstacle = ObstacleFor(role, G::Find<G::DungeonPo>(id));
  if (obstacle != 0) session.Refuse(obstacle);
  return obstacle == 0;
}

void EnterDungeon(Session& session, Role& role, int id) {
  if (!MayEnter(session, role, id)) return;
  const auto dungeon = G::Find<G::DungeonPo>(id);
  const auto invited = KindOf(*dungeon).invited;
  const auto team = WhoGoes(role, dungeon);
  // The old ground is kept before he enters, since entering replaces it. Members who stood on it
  // with him are taken along below without being asked.
  const auto ground = DungeonFor(*dungeon, role), before = IsAside(role) ? role.ground : nullptr;
  const auto enter = [&](Role& one) {
    (dungeon->maxPlayer == 1 ? GoAlone : GoAside)(one, dungeon->sceneId, Arrival(dungeon->sceneId), ground);
  };
  enter(role);
  const Muster& muster = role.Of<Muster>();
  for (Role* member : team) {
    // Such a kind asks the members in its own way, so the muster isn't looked at for them.
    if (invited) {
      invited(*Online(member->id), *member);
    } else if ((muster.dungeon == id && muster.ready.contains(member->id)) || member->ground == before) {
      enter(*member);
    } else {
      CallAfter(role, *member);
    }
  }
  for (Role* member : TeamOf(role)) {
    // WhoGoes left out those who are offline. If they were called for this dungeon, the question
    // waits for them.
    const bool missed = muster.dungeon == id && muster.called.contains(member->id) && !Online(member->id);
    if (missed) CallAfter(role, *member);
  }
}

void EndDungeon(Ground& ground, bool won) {
  Run& run = ground.run;
  const auto& dungeon = RowOf(ground);
  // A run can be ended by a kill, by the clock or by its kind; only the first counts, or it would
  // be paid twice.
  if (std::exchange(run.over, true)) return;
  // In whole seconds: 95,400 milliseconds become 95.
  run.took = static_cast<int>(Now() - run.began) / 1000;
  run.ends = Now() + (won && dungeon.winClearTime > 0 ? dungeon.winClearTime : kStay);
  // Goes by the ground a role belongs to rather than by who is present, so that someone still on
  // his way in is settled too, once he is there.
  for (const auto& one : People()) {
    if (one->ground.get() != &ground) continue;
    WithdrawCall(*one);
    // Holds on to the ground, so it can still be compared later. Whoever has gone elsewhere by
    // then gets nothing for this run.
    TellOnceThere(*one, [won, fought = one->ground](Session& session, Role& role) {
      if (role.ground == fought) SettleRun(session, role, won);
    });
  }
}

void TellEnd(Session& session, const Role& role, bool won, std::string_view award) {
  using G::DungeonAccountData;
  session.Answer(ProtocolOut::CMD_RAID_FINISH, Varint{role.ground->run.dungeon},
                 Varint{won ? DungeonAccountData::kWon : DungeonAccountData::kLost}, std::string(award),
                 Varint{role.ground->run.took});
}

// For kinds that tell the end themselves, with the award that SettleRun has already given.
void TellEnd(Session& session, const Role& role, bool won) { TellEnd(session, role, won, role.Of<Earned>().award); }

void ServeDungeons(GameServer& server) {
  constexpr int kSecond = 1000;
  server.OnRole({{ProtocolIn::CMD_ACTIVITY_LEAVE_SCENE, LeaveAtWish},
                 {ProtocolIn::CMD_DRAGON_LEAVESCENE, LeaveAtWish},
                 {ProtocolIn::CMD_ENTER_RAID, EnterAlone},
                 {ProtocolIn::CMD_LEAVE_RAID, LeaveAtWish},
                 {ProtocolIn::CMD_LIMITLESSTOWER_EXIT, LeaveAtWish},
                 {ProtocolIn::CMD_TEAM_ENTER_CANCEL, CallOff},
                 {ProtocolIn::CMD_TEAM_ENTER_RAID, EnterAlone},
                 {ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, CallTeam},
                 {ProtocolIn::CMD_TREAM_ENTER_RAID_READY, ReportReady}});
  server.OnArrival(TellRun);
  server.OnOrder("expire", [](Session&, Role& role) {
    Run& run = role.ground->run;
    // Ends the limit now and moves the start back by what was left, so the run seems to have taken
    // its full time: 100 seconds into 600, the start moves back by 500 and the run took 600.
    run.began -= std::exchange(run.ends, Now()) - Now();
  });
  server.Every(kSecond, AwaitTeam);
  server.Every(kSecond, TellDeeds);
  ServeTrials(server);
}

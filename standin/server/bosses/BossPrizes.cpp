/*
 * Keeps count of first kills and of the boss track, and hands out the prizes for both. After a
 * victory over a boss, ServeBossPrizes passes the monster to CountFirstKill and CountForTrack,
 * provided that the role has a share in it. FirstKills belongs to the realm and decides about the
 * shared prize, while OwnKills and BossTrack belong to the role. Prizes are given on request, by
 * TakeFirstKill and TakeStep, which check the records before they give and then tell the client
 * the new state.
 */
#include "config/records/BossFirstKillPo.h"
#include "config/records/BossRewardPo.h"
#include "config/records/DungeonPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/bosses/BossFirstKillProxy.h"
#include "features/bosses/BossRewardProxy.h"
#include "features/dungeons/DungeonType.h"
#include "net/messages/Bosses.h"
#include "standin/server/Belongings.h"
#include "standin/server/bosses/Bosses.h"
#include "standin/server/dungeons/Dungeons.h"
#include "util/Lists.h"

namespace {

using engine::New;
using G::BossFirstKillPo;
using G::BossFirstKillProxy;
using G::BossRewardProxy;
using namespace msg;

// First kills: all share the joy over the world's, and each has an own one.

struct FirstKills {
  std::map<int, std::string> killers;  // by monster

  void Fields(auto& f) { f("killers", killers); }
};

struct OwnKills {
  // The first set holds monsters, the other two hold row ids, so they can't be compared with one
  // another.
  std::set<int> beaten, common, own;  // monsters, and the rows whose prizes were taken

  void Fields(auto& f) { f("beaten", beaten, "common", common, "own", own); }
};

BossFirstKillMsg StateOfKill(const Role& role, const BossFirstKillPo& row) {
  using State = G::BossFirstKillGetState;
  const auto state = [](bool earned, bool taken) {
    // Taken goes before earned, because a prize that was taken remains earned.
    return static_cast<int>(taken ? State::AlreadyGet : earned ? State::CanGet : State::CantGet);
  };
  const auto& killers = Realm().Of<FirstKills>().killers;
  const OwnKills& kills = role.Of<OwnKills>();
  return {row.bossId, state(killers.contains(row.bossId), kills.common.contains(row.id)),
          state(kills.beaten.contains(row.bossId), kills.own.contains(row.id)), G::ValueOr(killers, row.bossId)};
}

void TellKill(Session& session, const BossFirstKillPo& row) {
  session.Answer(S2CBossFirstKillRefresh{New<BossFirstKillMsg>(StateOfKill(*session.role, row))});
}

void CountFirstKill(Role& role, int monster, const std::string& killer) {
  // Monsters without a row have no prize and leave no trace in the records.
  if (!G::FirstWhere(G::All<BossFirstKillPo>(), [=](const auto& one) { return one->bossId == monster; })) return;
  role.Of<OwnKills>().beaten.insert(monster);
  // As emplace leaves an existing entry alone, the name of the first killer stays. No killer is
  // recorded for bosses that are fought alone, so there the role's own name is used.
  Realm().Of<FirstKills>().killers.emplace(monster, killer.empty() ? role.name : killer);
}

void TakeFirstKill(Session& session, Role& role, const C2SGetBossFirstKill& asked) {
  const auto row =
      G::FirstWhere(G::All<BossFirstKillPo>(), [&](const auto& one) { return one->bossId == asked.bossId; });
  const bool common = BossFirstKillProxy::RewardType{asked.type} == BossFirstKillProxy::RewardType::Server;
  OwnKills& kills = role.Of<OwnKills>();
  // Looking up an unknown boss is harmless here; the missing row is caught just below, before it
  // is used.
  const bool earned =
      common ? Realm().Of<FirstKills>().killers.contains(asked.bossId) : kills.beaten.contains(asked.bossId);
  if (!row || !earned) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const auto& prize = common ? row->serverReward : row->personalReward;
  // Shared and own prizes are booked in separate sets under the same row id, so taking one leaves
  // the other open.
  if (Claim(session, role, common ? kills.common : kills.own, row->id, prize)) TellKill(session, *row);
}

void ListFirstKills(Session& session, Role& role) {
  S2CBossFirstKill all;
  for (const auto row : G::All<BossFirstKillPo>()) all.bossFirstKillMsg.push_back(StateOfKill(role, *row));
  session.Answer(all);
}

// The track: one step after another.

struct BossTrack {
  int step = 1, progress = 0;

  void Fields(auto& f) { f("step", step, "progress", progress); }
};

void TellTrack(Session& session, Role& role) {
  const BossTrack& track = role.Of<BossTrack>();
  // Beyond the last step there is no row, and the client gets isEnd as false without a step. While
  // a step is open, the flag is true, contrary to its name.
  if (!G::Find<G::BossRewardPo>(track.step)) return session.Answer(S2CBossReward{.isEnd = false});
  session.Answer(S2CBossReward{true, New<BossRewardMsg>(track.step, track.progress, 0)});
}

void CountForTrack(Session& session, Role& role, int monster) {
  BossTrack& track = role.Of<BossTrack>();
  const auto step = BossRewardProxy::GetBossRewardItemById(track.step);
  // Once a step is full, further victories are not saved up for the next one; its prize has to be
  // taken first.
  if (!step || track.progress >= step->Num) return;
  // For one kind of task the value is the monster itself, for the others the lowest level that
  // counts: with 60, a monster of level 60 or 75 counts, one of level 59 doesn't.
  const bool counts = step->Table->taskType == BossRewardProxy::kOneBoss
                          ? monster == step->UseValue0
                          : G::Find<G::NewMonsterPo>(monster)->lv >= step->UseValue0;
  if (!counts) return;
  ++track.progress;
  TellTrack(session, role);
}

void TakeStep(Session& session, Role& role, const C2SGetBossReward&) {
  BossTrack& track = role.Of<BossTrack>();
  const auto step = BossRewardProxy::GetBossRewardItemById(track.step);
  if (!step || track.progress < step->Num) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Room is checked before the prize is given and the step moves on, so a full bag leaves the step
  // as it is.
  if (!HasRoom(session, role)) return;
  Give(session, role, step->Table->taskReward);
  // Naming just the step sets the progress back to 0.
  track = {.step = track.step + 1};
  TellTrack(session, role);
}

}  // namespace

void ServeBossPrizes(GameServer& server) {
  server.OnRole(TakeFirstKill);
  server.OnRole(TakeStep);
  server.Follow(ListFirstKills);
  server.OnEntry(TellTrack);
  OnAnyVictory([](Session& session, Role& role, const G::DungeonPo& dungeon) {
    // HasBeatenBoss leaves out those who did no damage or whose side didn't win the boss.
    if (dungeon.type != G::DungeonType::Boss || !HasBeatenBoss(role)) return;
    CountFirstKill(role, BossOf(dungeon), KillerIn(dungeon));
    CountForTrack(session, role, BossOf(dungeon));
  });
}

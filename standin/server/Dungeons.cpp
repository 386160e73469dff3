#include "standin/server/Dungeons.h"

#include "config/records/DungeonPo.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Bag.h"
#include "standin/server/Fights.h"
#include "standin/server/GameServer.h"
#include "standin/server/Growth.h"
#include "standin/server/People.h"
#include "standin/server/Quests.h"
#include "standin/server/Role.h"
#include "standin/server/Scenes.h"

namespace {

using G::ByteArray;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;

G::Row<G::DungeonPo> Current(const Role& role) { return G::Find<G::DungeonPo>(role.run.dungeon); }

void Enter(Session& session, Role& role, int id) {
  const auto dungeon = G::Find<G::DungeonPo>(id);
  if (!dungeon || role.run.dungeon != 0) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  if (role.level < dungeon->needLv) return session.Refuse(G::ErrorCode::ERR_ITEM_LEVEL_ERROR);
  role.run = {dungeon->id, role.scene, role.place, Now() + dungeon->limitTime};
  GoTo(session, role, dungeon->sceneId, Arrival(dungeon->sceneId));
}

void EnterAlone(Session& session, Role& role, ByteArray& command) { Enter(session, role, command.ReadInt()); }

void CallTeam(Session& session, Role& role, ByteArray& command) {
  command.ReadInt();
  role.party.goal = command.ReadInt();
  role.party.ready = 0;
  session.Answer(ProtocolOut::CMD_TEAM_ENTER_RAID_APPLY, role.id, Varint{role.party.goal});
}

// One after the other.
void GetReady(Session& session, Role& role) {
  Party& party = role.party;
  if (party.goal == 0) return;
  if (party.ready == party.others.size()) return Enter(session, role, std::exchange(party.goal, 0));
  session.Answer(ProtocolOut::CMD_TREAM_ENTER_RAID_READY, party.others.at(party.ready++), Varint{party.goal});
}

void Win(Session& session, Role& role) {
  constexpr int kWon = 1;
  const auto dungeon = Current(role);
  const std::int64_t left = role.run.ends - Now();
  role.run.won = true;
  role.run.ends = Now() + dungeon->winClearTime;
  Give(session, role, dungeon->award);
  session.Answer(ProtocolOut::CMD_RAID_FINISH, Varint{dungeon->id}, Varint{kWon}, dungeon->award.Text(),
                 Varint{static_cast<int>(dungeon->limitTime - left) / 1000});
  Advance(session, role, G::TaskFinishCondi::FinishCopy, dungeon->id);
}

void CloseInTime(Session& session, Role& role) {
  if (role.run.dungeon != 0 && Now() >= role.run.ends) LeaveRun(session, role);
}

// Who has done how much.
void TellDeeds(Session& session, Role& role) {
  constexpr std::int64_t kNone = 0;
  Run& run = role.run;
  if (run.dungeon == 0) return;
  std::vector<ByteArray> rows{Bytes(role.id, role.name, run.dealt[errand::kHero], run.suffered, kNone)};
  for (const Creature& ally : role.allies) {
    rows.push_back(Bytes(std::int64_t{ally.row}, Known(ally.row)->name, run.dealt[ally.id], kNone, kNone));
  }
  session.Answer(ProtocolOut::CMD_RAID_DAMAGE_INFO, static_cast<std::int16_t>(rows.size()), rows);
}

}  // namespace

void LeaveRun(Session& session, Role& role) {
  if (role.run.dungeon == 0) return;
  const Run run = std::exchange(role.run, {});
  if (role.health == 0) Rise(session, role, 50);
  GoTo(session, role, run.scene, run.place);
}

void TellRun(Session& session, const Role& role) {
  constexpr int kRunning = 1;
  const Run& run = role.run;
  if (run.dungeon == 0) return;
  session.Answer(ProtocolOut::CMD_RAID_INFO, Varint{run.dungeon}, Varint{static_cast<int>(run.ends - Now())},
                 Varint{kRunning});
}

void CheckRun(Session& session, Role& role) {
  if (role.run.dungeon == 0 || role.run.won) return;
  const auto stands = [](const Creature& one) { return one.health > 0 && StrengthOf(one, kLife) > 0; };
  if (std::ranges::none_of(role.creatures, stands)) Win(session, role);
}

void ServeDungeons(GameServer& server) {
  constexpr int kSecond = 1000;
  server.OnRole({{ProtocolIn::CMD_ENTER_RAID, EnterAlone},
                 {ProtocolIn::CMD_LEAVE_RAID, [](Session& s, Role& role, ByteArray&) { LeaveRun(s, role); }},
                 {ProtocolIn::CMD_TEAM_ENTER_CANCEL, [](Session&, Role& role, ByteArray&) { role.party.goal = 0; }},
                 {ProtocolIn::CMD_TEAM_ENTER_RAID, EnterAlone},
                 {ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, CallTeam}});
  server.Every(kSecond, CloseInTime);
  server.Every(kSecond, GetReady);
  server.Every(kSecond, TellDeeds);
}

/*
 * A player signs up for the peach robbery, enters a shared ground and clears it before its time
 * runs out. A captain's sheet holds the votes, the opening time and the grove for his whole team,
 * while each role's own sheet remembers the grove that he himself has entered. SignUp is called
 * once to ask the team and again when the votes are in, and it sets the time from which CallIn
 * alerts and Enter admits. The first to enter opens the ground, whose watch callback later ends
 * the run and sends everybody back.
 */
#include "config/StaticGroup.h"
#include "config/define/RoleType.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "features/activities/ActivityId.h"
#include "standin/server/Growth.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/pvp/Pvp.h"
#include "standin/server/teams/Teams.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "world/scene/SceneType.h"

// The peach robbery: a team signs up once all agree, and has ten minutes for the grove's guards and treasures.

namespace {

constexpr int kActivity = G::ActivityId::kPeachRobbery;

// Of a captain, or of whoever goes alone.
struct SignUpSheet {
  // The ids of the members who said yes; it fills up in the captain's sheet, whoever votes.
  std::set<std::int64_t> agreed;
  int joins = 0;                    // in seconds; 0 before the sign-up
  std::shared_ptr<Ground> grove;    // once somebody has entered it
  std::shared_ptr<Ground> visited;  // by himself, also with a team that he has left since
};
struct SignUps {
  Today<SignUpSheet> sheet;
  // Holds the joins value of the sign-up that he was last alerted to, so a new sign-up, with
  // another time, alerts him again.
  int called = 0;  // to the grove that opened then
};

void TellTeam(const Role& role, const auto&... parts) {
  for (const Role* one : TeamOf(role)) Tell(one->id, parts...);
}

// The vote goes into the sheet of the team's first member, the same one that SignUp reads as the
// captain's own. A no takes back an earlier yes.
void Vote(Role& role, bool agrees) {
  const auto team = TeamOf(role);
  if (team.empty()) return;
  auto& agreed = team.front()->Of<SignUps>().sheet->agreed;
  // The casts to void give both branches one type, as insert and erase return different ones.
  agrees ? void(agreed.insert(role.id)) : void(agreed.erase(role.id));
  TellTeam(role, ProtocolOut::CMD_TAOYUAN_SIGNUP_TEAM_VOTE, Byte(agrees), role.id);
}

// While a yes is missing this only sends the inquiries and returns. Nothing resumes it when the
// votes arrive, so the captain has to send the command again to be signed up. Whoever has no team
// passes at once, since all_of over an empty team is true.
void SignUp(Session& session, Role& role, ByteArray&) {
  constexpr int kWait = 5, kMoment = 1000;
  const auto team = TeamOf(role);
  SignUpSheet& sheet = *role.Of<SignUps>().sheet;
  if (!IsUnderWay(kActivity)) return session.Refuse(ErrorCode::ERR_TAOYUAN_SIGNUP_TIME);
  if (IsAside(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The first part stops a team whose grove is open, the second a player who was in a grove with
  // somebody else's team.
  if (sheet.grove || sheet.visited) return session.Refuse(ErrorCode::ERR_TAOYUAN_SIGNUP_REPEAT);  // one a day
  if (!team.empty() && !LeadsTeam(role)) return session.Refuse(ErrorCode::ERR_NOT_TEAM_CAPTAIN);
  std::vector<std::int64_t> unfit;
  for (const Role* one : team) {
    if (one->level < G::Find<G::GameSystemPo>(kActivity)->openLv) unfit.push_back(one->id);
  }
  // The captain's own request counts as his yes, so he is never asked.
  const auto agrees = [&](const Role* one) { return one == &role || sheet.agreed.contains(one->id); };
  if (unfit.empty() && !std::ranges::all_of(team, agrees)) {
    for (Role* one : team) {
      if (agrees(one)) continue;
      Tell(one->id, ProtocolOut::CMD_TAOYUAN_SIGNUP_TEAM_INQUIRY);
      if (!one->common && IsOnline(*one)) continue;
      // The id is kept instead of the pointer, and looked up again a second later, when the role
      // may no longer be known.
      session.After(kMoment, [id = one->id] {  // the absent hold up nobody
        if (Role* voter = Known(id)) Vote(*voter, true);
      });
    }
    return;
  }
  // Replacing the whole sheet also clears the votes, so another sign-up has to ask everybody
  // again. Signed up at second 1000, the grove can be entered from 1005; with somebody unfit joins
  // goes back to 0 and the answer lists who it is.
  sheet = {.joins = unfit.empty() ? NowInSeconds() + kWait : 0};
  session.Answer(ProtocolOut::CMD_TAOYUAN_SIGNUP, sheet.joins, Short(unfit.size()), unfit);
}

// Inside.

bool IsTreasure(const Creature& one) { return G::Find<G::NewMonsterPo>(one.row)->npcType == G::RoleType::CHEST; }

void TellCounts(const Ground& ground) {
  const auto treasures = static_cast<int>(std::ranges::count_if(ground.creatures, IsTreasure));
  // A guard counts while it lives, but a treasure counts for as long as it is among the creatures,
  // whatever its health.
  const auto guards = static_cast<int>(
      std::ranges::count_if(ground.creatures, [](const auto& one) { return one.health > 0 && !IsTreasure(one); }));
  ShowOn(ground, Packet(ProtocolOut::CMD_TAOYUAN_CREATURE, Varint{guards}, Varint{treasures},
                        Varint{static_cast<int>(Present(ground).size())}));
}

// A run ends in one of two ways, and run.over makes sure that each is announced once. Cleared at
// minute 3, its end moves from minute 10 to ten seconds from now; otherwise it closes when the
// time is up.
void Watch(Ground& ground) {
  constexpr int kStay = 10'000;
  TellCounts(ground);
  Run& run = ground.run;
  const bool empty =
      std::ranges::none_of(ground.creatures, [](const auto& one) { return one.health > 0 || IsTreasure(one); });
  if (empty && !std::exchange(run.over, true)) {
    run.ends = Now() + kStay;
    ShowOn(ground, Packet(ProtocolOut::CMD_MARQUEE_MSG, "十秒后离开，桃园已守住"));
  }
  if (Now() < run.ends) return;
  // After a victory over is already true, so the closing message is left out.
  if (!std::exchange(run.over, true)) ShowOn(ground, Packet(ProtocolOut::CMD_MARQUEE_MSG, "时辰已到，桃园关闭"));
  // This runs again on each later call, so whoever is still present then is sent back too.
  for (Role* one : Present(ground)) GoBack(*one);
}

// The ten minutes start here, with the first player's entry, and not with the sign-up. The scene
// table must have a peach robbery row, as it is used unchecked.
std::shared_ptr<Ground> OpenGrove() {
  constexpr int kMinute = 60'000, kLasts = 10 * kMinute;
  const auto scene = G::FirstWhere(G::All<G::ScenePo>(), [](const auto& row) {
    return row->type == G::SceneType::Dungeon && row->subType == G::SceneSubType::PeachRobbery;
  });
  const auto ground = OpenGround(scene->id);
  ground->run.ends = Now() + kLasts;
  ground->arrived = [](Session& its, Role& one) {
    its.Answer(ProtocolOut::CMD_TAOYUAN_START_TIME, NowInSeconds());
    TellCounts(*one.ground);
    // Rounded up to whole minutes: 61,000 ms left give 120,999 / 60,000, which is 2, and a full
    // 600,000 give 10.
    const std::int64_t minutes = (one.ground->run.ends - Now() + kMinute - 1) / kMinute;
    its.Answer(ProtocolOut::CMD_MARQUEE_MSG, G::Format("{0}分钟内击退守卫，取走宝物", minutes));
  };
  ground->killed = [](Role& killer, int row) {  // the others are told to stop him, and here all are his friends
    Tell(killer.id, ProtocolOut::CMD_TAOYUAN_GATHER_KEY, Varint{row}, killer.id, killer.name);
  };
  // The callback lives inside the ground itself, so it holds a plain pointer; a shared one would
  // keep the ground alive for ever.
  ground->watch = [ground = ground.get()] { Watch(*ground); };
  return ground;
}

// Already true in the ten seconds after a victory, so nobody can enter any more while the team is
// still inside.
bool IsOver(const Ground& grove) { return grove.run.over || Now() >= grove.run.ends; }

SignUpSheet& SheetFor(Role& role) {
  const auto team = TeamOf(role);
  return *(team.empty() ? role : *team.front()).Of<SignUps>().sheet;
}

// All of the team, once each, as it opens or as they are back.
void CallIn(Session& session, Role& role) {
  const SignUpSheet& sheet = SheetFor(role);
  // A grove that nobody has opened yet counts as open once the wait is over.
  const bool open = sheet.joins != 0 && NowInSeconds() >= sheet.joins && !(sheet.grove && IsOver(*sheet.grove));
  if (!open || !IsUnderWay(kActivity) || role.Of<SignUps>().sheet->visited) return;
  // The exchange notes the call and tests it in one step; joins isn't 0 here, so a called of 0
  // always lets the alert through.
  if (std::exchange(role.Of<SignUps>().called, sheet.joins) == sheet.joins) return;
  session.Answer(ProtocolOut::CMD_TAOYUAN_ALERT);
}

// A sign-up is good for one grove, which the whole team shares and whoever has left it finds again.
void Enter(Session& session, Role& role, ByteArray&) {
  SignUpSheet& sheet = SheetFor(role);
  auto& visited = role.Of<SignUps>().sheet->visited;
  if (IsAside(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (sheet.joins == 0 && !visited) return session.Refuse(ErrorCode::ERR_TAOYUAN_UNSIGNUP);
  // His own grove comes before the team's, so a change of team leads him back to the first one and
  // not into a second.
  const auto& grove = visited ? visited : sheet.grove;
  if ((grove && IsOver(*grove)) || !IsUnderWay(kActivity) || NowInSeconds() < sheet.joins) {
    return session.Refuse(ErrorCode::ERR_TAOYUAN_JOININ_TIME);
  }
  if (!visited) {
    // Whoever comes after the first finds the grove in the shared sheet and joins him there.
    if (!sheet.grove) sheet.grove = OpenGrove();
    visited = sheet.grove;
  }
  GoAside(role, visited->scene, Arrival(visited->scene), visited);
}

// Nothing here notes that the fight was counted, so the call repeats every second while the sheet
// keeps the finished grove.
void CountGrove(Session& session, Role& role) {
  const auto& visited = role.Of<SignUps>().sheet->visited;
  if (visited && IsOver(*visited)) CountFight(session, role, kActivity, true);
}

}  // namespace

void ServeRobbery(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_TAOYUAN_JOIN_IN, Enter},
                 {ProtocolIn::CMD_TAOYUAN_SIGNUP, SignUp},
                 {ProtocolIn::CMD_TAOYUAN_SIGNUP_TEAM_VOTE,
                  [](Session&, Role& role, ByteArray& command) { Vote(role, command.ReadByte() == 1); }}});
  for (const auto act : {CallIn, CountGrove}) server.Every(1000, act);
  server.OnDeparture([](Session& session, Role& role) {
    // With 0 he is alerted again when he is back, if he hasn't entered yet.
    role.Of<SignUps>().called = 0;  // he may not have answered
    if (role.Of<SignUps>().sheet->visited) CountFight(session, role, kActivity, false);
  });
}

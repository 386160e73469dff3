/*
 * Tells veterans at their entry about offers, growth tasks and races, and leads them along a trail
 * of stages. ServeWelfare registers it all: SendAll and SendTrail run at the entry and send
 * nothing to a role that isn't a veteran, while Sprint and OpenStage answer requests. The offers
 * are fixed numbers. Only the Trail is state: OpenStage moves it on and SendTrail reports it.
 */
#include "net/messages/Welfare.h"

#include "config/records/ExperiencePo.h"
#include "features/activities/ActivityId.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/SprintProxy.h"
#include "net/ErrorCode.h"
#include "net/messages/Quests.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Belongings.h"
#include "standin/server/People.h"

// Sign-ins, funds and targets.

namespace {

using engine::New;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;
using namespace msg;

constexpr int kDay = 86'400;  // seconds
constexpr Varint kZero{0}, kFirst{1};

int EndSecond() { return NowInSeconds() + kDay; }

// Echoes the type asked for, whichever it is. The end is a day from the asking, so it moves on
// with every request.
S2CGetOneSprintServerType Sprint(const Role&, const C2SGetOneSprintServerType& asked) {
  return {.type = asked.type, .endSec = EndSecond()};
}

void SendOffers(Session& session) {
  constexpr std::uint8_t kOffered = 1;
  const BlackironMsg pass{.period = 1, .blackironRewardMsg = New<BlackironRewardMsg>()};
  const SevenDayTarget week{.period = 1,
                            .nowDay = 2,
                            .sevenAwardStatus = {{0}, {1}, {2}, {3}, {4}, {5}},
                            .sevenDayToDay = {{2, {{1, "5591010|0"}, {2, "0"}}}}};
  constexpr int kFirstRotation = 8;  // the server's day
  // The server's day goes out ahead of the offers.
  session.Answer(S2COpenDay{kFirstRotation, kFirstRotation});
  session.Answer(S2CAwardRetrieveList{{{G::ActivityId::kSectQuests, 1}}});
  const std::int64_t deadline = EndSecond();
  // Starts with the number of entries, 2, followed by five values for each. Both share the one
  // deadline taken above.
  session.Answer(ProtocolOut::CMD_AWARDRETRIEVE_INFO, Varint{2}, Varint{1}, Varint{2}, deadline, kZero, kZero,
                 Varint{2}, Varint{4}, deadline, kFirst, kZero);
  session.Answer(S2CBlackironMsg{.endTime = kDay, .blackironMsg = New<BlackironMsg>(pass)});
  session.Answer(S2CClockIn{.day = 3, .everydayClockIn = {{1, 2}, {2, 2}, {3, 2}, {4, 1}}, .period = 1});
  session.Answer(S2CFindSevenDayTarget{.sevenDayTarget = New<SevenDayTarget>(week)});
  session.Answer(S2CSevenDaySignInfo{.isReward = true, .daySign = {{1, 2}, {2, 1}, {3, 3}}});
  session.Answer(ProtocolOut::CMD_ONLINE_AWARD_INFO, kOffered, std::int64_t{0}, "");
  session.Answer(ProtocolOut::CMD_QUESTIONNAIRE_CURRENT_GROUPID, kFirst);
}

// The trail of a veteran, who has done what each stage asks for.
struct Trail {
  int stage = 2;
  bool passed = false;

  // Names each member for whatever walks the struct; one that isn't listed here is passed over.
  void Fields(auto& f) { f("stage", stage, "passed", passed); }
};

void SendTrail(Session& session, Role& role) {
  using State = G::ExperienceProxy;
  if (!role.veteran) return;
  const Trail& trail = role.Of<Trail>();
  // Once passed, the stage stays at the last one and only the state tells that the trail is
  // finished.
  session.Answer(S2CLilianInfo{
      .experienceId = trail.stage, .questIds = "5560110", .state = trail.passed ? State::kFinished : State::kToOpen});
}

// Opens the present stage, gives its reward and moves on to the next. A passed trail is refused,
// so the last reward can't be had twice.
void OpenStage(Session& session, Role& role, const C2SLilianOpen&) {
  Trail& trail = role.Of<Trail>();
  if (!role.veteran || trail.passed) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  // Names the stage just opened, so it has to be sent before the stage is raised below.
  session.Answer(S2CLilianOpen{trail.stage});
  Give(session, role, G::Find<G::ExperiencePo>(trail.stage)->reward);
  // The records decide where the trail ends. If the last one is 5, opening 4 leads to 5, and
  // opening 5 finds no 6 and sets passed while the stage stays 5.
  if (G::Find<G::ExperiencePo>(trail.stage + 1)) {
    ++trail.stage;
  } else {
    trail.passed = true;
  }
  SendTrail(session, role);
}

// A chapter of growth tasks with one to take, and one that is still closed.
void SendGrowthTasks(Session& session) {
  constexpr int kOpen = 1, kUnused = 0, kDone = 1;
  // Task 102, done but not taken, is the one with something to take; 101 is already taken and 103
  // isn't done.
  const auto task = [](int id, int done, int taken, int count) { return Bytes(id, done, taken, count); };
  session.Answer(ProtocolOut::CMD_SUBSTASKS_INFO, 1, kOpen, kUnused, kUnused, 3, task(101, kDone, 1, 1),
                 task(102, kDone, 0, 3), task(103, 0, 0, 1));
  session.Answer(ProtocolOut::CMD_SUBSTASKS_INFO, 2, 0);
  session.Answer(ProtocolOut::CMD_REWADBOX_INFO, Varint{20}, kFirst, Varint{901}, Varint{kDay});
}

void SendRaces(Session& session) {
  constexpr int kServerRace = 1001;
  session.Answer(S2CSprintServerList{.type = kServerRace});
  session.Answer(S2CGetOneSprintServerType{.type = kServerRace, .endSec = EndSecond()});
  for (const int race : {G::SprintProxy::SPRINT_LEVEL_TYPE, G::SprintProxy::SPRINT_POWER_TYPE}) {
    const int first = race == G::SprintProxy::SPRINT_LEVEL_TYPE ? 1 : 11;
    std::vector<KvIntInt> gears;
    // Gives the gears 2, 1, 0, 0, numbered from 1 for the level and from 11 for the power.
    for (int gear = 0; gear < 4; ++gear) gears.push_back({first + gear, std::max(2 - gear, 0)});
    session.Answer(S2CGetOneSprintType{.type = race, .endSec = EndSecond(), .info = gears});
  }
}

void SendAll(Session& session, Role& role) {
  if (!role.veteran) return;
  SendOffers(session);
  SendGrowthTasks(session);
  SendRaces(session);
}

}  // namespace

void ServeWelfare(GameServer& server) {
  server.OnRole(Sprint);
  // These two are registered by number alone, without a handler.
  server.Hear({ProtocolIn::CMD_LEVELGIFT_REWARD, ProtocolIn::CMD_ONLINE_AWARD_INFO});
  server.OnRole(OpenStage);
  server.OnEntry(SendAll);
  server.OnEntry(SendTrail);
}

#include "net/messages/Games.h"

#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/People.h"

// Draws, quizzes and small games.

namespace {

using engine::New;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;
using namespace msg;

constexpr int kDay = 86'400;  // seconds
constexpr Varint kZero{0};

S2CZhaocaijinbaoInfo Treasury(const Role&, const C2SGetZhaocaijinbaoInfo& asked) {
  return {.id = asked.id,
          .luckId = 1,
          .endPlusTime = kDay,
          .chargeValue = 30,
          .shenfulist = {{1, 1}, {2, 1}, {3, 0}},
          .record = {{"路人甲", 1, 1.5f}}};
}

S2CGetOpenServerAppraisal Appraisal(const Role&, const C2SGetOpenServerAppraisal& asked) {
  constexpr int kHours = 70, kWish = 320, kDraws = 12;
  return {kHours, false, New<GetOpenServerAppraisal>(asked.appraisalId, kWish, kDraws, std::vector{2, 1, 0, 0, 0})};
}

S2CMapRefreshLead Leads(const Role&, const C2SMapRefreshLead& asked) { return {asked.type, {{errand::kVillage}}}; }
S2CMonsterRefreshLead Prey(const Role&, const C2SMonsterRefreshLead& asked) {
  constexpr int kChief = 201003861;
  return {asked.tempSceneId, asked.type, {{1, 1, kChief, 3000, 0, 3000}, {1, 2, kChief, 5000, 0, 2000}}};
}

void FirstQuestion(const SessionPtr& session, G::ByteArray& command) {
  constexpr G::Varint kZero{0}, kFirst{1}, kQuestions{10}, kUnjudged{-1};
  constexpr std::uint8_t kRuns = 0, kShown = 1;
  command.ReadInt();
  const G::Varint stage{command.ReadInt()};
  const auto progress = Bytes(kQuestions, kZero, kZero, kFirst, kZero, kZero, Now() / 1000, kZero, "");
  session->Answer(G::ProtocolOut::CMD_ANSWER_EXAM, progress, stage, "五岳之首是？", "泰山", "华山", "衡山", "嵩山",
                  kUnjudged, kRuns, kZero, kShown);
}

void SendAll(Session& session, Role& role) {
  if (!role.veteran) return;
  session.Answer(S2COpenServerAppraisal{{{1}}, kDay});
  session.Answer(S2CRefreshLuckyChance{.plusTime = kDay, .luckyChanceId = 1});
  session.Answer(S2CZhaocaijinbao{{1}});
  session.Answer(S2CZhaocaijinbaoInfo{.id = 1, .luckId = 1, .endPlusTime = kDay});
  session.Answer(ProtocolOut::CMD_LUCKYWHEEL_INFO, Varint{1}, kZero, kZero, kZero);
}

}  // namespace

void ServeGames(GameServer& server) {
  server.OnRole(Appraisal);
  server.OnRole(Leads);
  server.OnRole(Prey);
  server.OnRole(Treasury);
  server.On(ProtocolIn::CMD_ANSWER_MSG_EXAM, FirstQuestion);
  server.Hear({ProtocolIn::CMD_ANSWER_REQLASTREWARD});
  server.OnEntry(SendAll);
}

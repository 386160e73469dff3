/*
 * A quiz that moves on by a clock: Watch starts it once in a game day within the activity's hours,
 * and GoOn leads it through the steps of each question and tells the online members of all guilds.
 * HearAnswer takes words only while answering and pays for right ones. They share the one quiz
 * object, in which step says where it stands.
 */
#include "config/records/QuestionBankPo.h"
#include "features/activities/ActivityId.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildAnswerVO.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Tables.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/guildbattles/GuildBattles.h"
#include "util/Lists.h"

// The guilds' quiz: all are asked the same, and whoever writes the answer in the guild's chat has it right.

namespace {

using State = G::Guild_Answer_State;

constexpr int kSecond = 1000;

struct Quiz {
  int day = 0, step = 0;                          // three for each question; 0 before and after
  std::int64_t until = 0;                         // the step is over
  // Bare pointers, so a role has to be taken out when it is removed, as the handler in
  // ServeGuildQuiz does.
  std::map<int, std::vector<const Role*>> right;  // who has answered this question, by guild
};
Quiz quiz;

State StateNow() { return G::GuildAnswerVO::StateOf(quiz.step); }

std::vector<G::Row<G::QuestionBankPo>> Questions() {
  return G::Where(G::All<G::QuestionBankPo>(),
                  [](const auto& row) { return row->isGuildQuestion == 1 && row->answerId > 0; });
}

// With three steps for each question, steps 1 to 3 give index 0 and step 4 gives 1.
G::Row<G::QuestionBankPo> QuestionNow() { return Questions().at((quiz.step - 1) / G::GuildAnswerVO::kStepsOfQuestion); }

// Of whoever was the first to have it right.
ByteArray BestOf(int guild) {
  const auto right = G::ValueOr(quiz.right, guild);
  return right.empty() ? Bytes(Varint{0}) : Bytes(Varint{1}, right.front()->name);
}

void TellMembers(const auto& packetFor) {
  for (const auto& [id, guild] : EachGuild()) {
    const G::GamePacket packet = packetFor(guild);
    for (const auto& [member, rank] : guild.members) {
      if (const SessionPtr session = Online(member)) session->Send(packet);
    }
  }
}

void End() {
  // day stays as it is, so that Watch doesn't start a second quiz today.
  quiz.step = 0;
  TellMembers([](const Guild&) { return Packet(ProtocolOut::CMD_GUILD_ANSWER_END); });
}

void GoOn() {
  // With 10 questions of three steps the end comes after step 30; without any questions it comes
  // at once, as 0 equals 0.
  if (quiz.step == std::ssize(Questions()) * G::GuildAnswerVO::kStepsOfQuestion) return End();
  ++quiz.step;
  switch (StateNow()) {
    case State::Answering:
      quiz.until = Now() + G::GangProxy::answer * kSecond;
      return TellMembers(
          [](const Guild&) { return Packet(ProtocolOut::CMD_GUILD_START_ANSWER, Varint{QuestionNow()->id}); });
    case State::Revealing:
      quiz.until = Now() + G::GangProxy::reveal * kSecond;
      return TellMembers([](const Guild& guild) {
        return Packet(ProtocolOut::CMD_GUILD_ANSWER_REWARD, std::string(), BestOf(guild.id));
      });
    default:
      quiz.until = Now() + G::GangProxy::wait * kSecond;
      // Not cleared sooner, because the names are still read while the answer is revealed.
      quiz.right.clear();
      return TellMembers([](const Guild&) { return Packet(ProtocolOut::CMD_GUILD_ANSWER_PREPARE); });
  }
}

void Watch() {
  const bool open = IsUnderWay(G::ActivityId::kGuildQuiz);
  if (quiz.step > 0) {
    // When the hours end in the middle, the present step still runs out first.
    if (Now() >= quiz.until) open ? GoOn() : End();
  } else if (open && std::exchange(quiz.day, GameDay()) != GameDay()) {
    TellMembers([](const Guild&) { return Packet(ProtocolOut::CMD_GUILD_ANSWER_START); });
    GoOn();
  }
}

void Describe(Session& session, Role& role, ByteArray&) {
  const bool reveals = StateNow() == State::Revealing;
  session.Answer(ProtocolOut::CMD_GUILD_ANSWER_INFO, Varint{quiz.step}, Varint{quiz.step > 0 ? QuestionNow()->id : 0},
                 Varint{static_cast<int>(std::max(quiz.until - Now(), std::int64_t{0}) / kSecond)}, std::string(),
                 reveals ? BestOf(GuildOf(role).id) : Bytes(Varint{0}));
}

}  // namespace

void HearAnswer(Session& session, Role& role, const std::string& words) {
  constexpr int kFirst = 20, kRight = 10;  // contribution
  if (StateNow() != State::Answering || GuildOf(role).id == 0) return;
  auto& right = quiz.right[GuildOf(role).id];
  if (std::ranges::count(right, &role) > 0) return;
  // The answer may stand anywhere in the words. first is worked out before the role is added to
  // right, or nobody would be the first.
  const bool knows = words.find(TextOf(QuestionNow()->answerId)) != std::string::npos, first = knows && right.empty();
  session.Answer(ProtocolOut::CMD_GUILD_ANSWER_RESULT, Varint{knows}, Varint{first});
  if (!knows) return;
  right.push_back(&role);
  Give(session, role, G::ResourcePointType::GAMGCONTRIBUTION, first ? kFirst : kRight);
  CountActivity(session, role, G::ActivityId::kGuildQuiz);
}

void ServeGuildQuiz(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_GUILD_ANSWER_INFO, Describe}});
  server.OnRemoval([](Role& role) {
    for (auto& [guild, right] : quiz.right) std::erase(right, &role);
  });
  EachSecond(server, Watch);
}

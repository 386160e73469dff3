/*
 * Answers requests about draws and small games, mostly with fixed figures beside what the request
 * named, and runs a quiz that pays for right answers. ServeGames ties the handlers to their
 * requests and has SendAll run when a role enters. The quiz alone keeps state here: Examine takes
 * an answer, judges it by the stage's progress held in Today, pays, and sends the next question in
 * the same reply.
 */
#include "net/messages/Games.h"

#include "features/games/ImperialExaminationProxy.h"
#include "features/items/ResourcePointType.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Belongings.h"
#include "standin/server/Today.h"
#include "util/Format.h"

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

// The imperial examination: each stage asks its questions once a day.

struct Question {
  const char* words;
  std::array<const char*, 4> answers;
  int right;  // from 1
};

constexpr Question kQuestions[] = {
    {"五岳之首是？", {"泰山", "华山", "衡山", "嵩山"}, 1},
    {"“床前明月光”的下一句是？", {"低头思故乡", "疑是地上霜", "举头望明月", "千里共婵娟"}, 2},
    {"文房四宝不包括？", {"笔", "墨", "琴", "砚"}, 3},
    {"一炷香大约烧多久？", {"一天", "两个时辰", "一个时辰", "半个时辰"}, 4},
    {"端午节吃什么？", {"粽子", "月饼", "汤圆", "腊八粥"}, 1},
    {"围棋先行的是？", {"白棋", "黑棋", "猜先者", "年长者"}, 2},
    {"十八般兵器中最长的是？", {"剑", "刀", "枪", "锏"}, 3},
    {"子时之后是？", {"亥时", "寅时", "卯时", "丑时"}, 4},
    {"茶圣是谁？", {"陆羽", "李白", "杜康", "张衡"}, 1},
    {"二十四节气之首是？", {"冬至", "立春", "雨水", "清明"}, 2}};

// The count asked is also the index of the question now shown. A begun of 0 marks a stage that has
// not been opened yet.
struct Stage {
  int asked = 0, right = 0;
  std::int64_t begun = 0;

  void Fields(auto& f) { f("asked", asked, "right", right, "begun", begun); }
};

struct Examinations {
  Today<std::map<int, Stage>> stages;

  void Fields(auto& f) { f("stages", stages); }
};

// Judges the answer, if there is one, and asks on.
void Examine(Session& session, Role& role, G::ByteArray& command) {
  // The length follows the table, so a new row lengthens each stage.
  constexpr int kMost = std::size(kQuestions), kNoAnswer = G::ExaminationVo::kNoAnswer;
  constexpr int kExperience = 800, kCopper = 500;  // for each right answer
  constexpr std::uint8_t kShown = 1;
  using Points = G::ResourcePointType;
  // Separate declarators are evaluated in order, so the answer is read before the type. As
  // arguments of one call, the two reads could run in either order.
  const int answer = command.ReadInt(), type = command.ReadInt();
  Stage& stage = (*role.Of<Examinations>().stages)[type];
  if (stage.begun == 0) stage.begun = Now() / 1000;
  int solution = kNoAnswer;
  // With kNoAnswer the question is only shown. Once asked equals the table's length, a further
  // answer neither pays nor reads past the end.
  if (answer != kNoAnswer && stage.asked < kMost) {
    // The index moves on after a wrong answer too, so a question is judged once. At asked 0,
    // answer 1 makes both counts 1 and gives 800 experience and 500 copper.
    solution = kQuestions[stage.asked++].right;
    if (answer == solution) {
      ++stage.right;
      Give(session, role, Points::EXPERIENCE, kExperience);
      Give(session, role, Points::COPPER, kCopper);
    }
  }
  // After the tenth answer asked is 10, so the index is held at 9 and the last question goes out
  // again with the finished flag.
  const Question& next = kQuestions[std::min(stage.asked, kMost - 1)];
  // These are the stage's totals, not the latest gain: 3 right answers give 2400 experience and
  // 1500 copper.
  const auto rewards = G::Format("{0}|{1},{2}|{3}", int{Points::EXPERIENCE}, stage.right * kExperience,
                                 int{Points::COPPER}, stage.right * kCopper);
  const auto progress =
      Bytes(Varint{kMost}, Varint{stage.right}, Varint{stage.right * 10}, Varint{std::min(stage.asked + 1, kMost)},
            kZero, kZero, stage.begun, Varint{static_cast<int>(Now() / 1000 - stage.begun)}, rewards);
  const auto answers = std::vector<std::string>(next.answers.begin(), next.answers.end());
  session.Answer(ProtocolOut::CMD_ANSWER_EXAM, progress, Varint{type}, next.words, answers, Varint{solution},
                 static_cast<std::uint8_t>(stage.asked == kMost), kZero, kShown);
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
  server.OnRole({{ProtocolIn::CMD_ANSWER_MSG_EXAM, Examine}});
  server.Hear({ProtocolIn::CMD_ANSWER_REQLASTREWARD});
  server.OnEntry(SendAll);
}

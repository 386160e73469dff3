/*
 * Runs three kinds of questions for a role: an examination in stages, a world question asked at
 * intervals, and a survey rewarded by mail. The first two draw on one table of ten questions.
 * Examination commands reach TellStage, which sends the state kept for the day; Judge changes that
 * state first when an answer counts. A stage must have been begun before an answer to it is
 * judged, since the time taken is measured from there. The world question has its own counter and
 * a flag that lets one answer through.
 */
#include "standin/server/games/Quizzes.h"

#include "config/records/NewLvConfigPo.h"
#include "config/records/QuestionNairePo.h"
#include "features/activities/ActivityId.h"
#include "features/games/ImperialExaminationProxy.h"
#include "features/items/ResourcePointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/Tables.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/chat/FreeLines.h"
#include "standin/server/mail/Mail.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace {

using G::EXAM_CONSTANT;
using G::ExaminationVo;
using G::Find;
using Points = G::ResourcePointType;

struct Question {
  const char* words;
  std::array<const char*, 4> answers;
  int right;  // from 1
};

// The number of rows is also the length of each stage but the retrial, so a new row lengthens
// those stages and shifts the order in which QuestionOf walks the table.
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

// The examination. Each stage asks its questions once a day; those of the retrial are asked by one of the city's
// people after the other.

constexpr int kExaminers[] = {201003201, 201003204, 201001301, 201001302, 201001304};

// One stage of one day. The count asked is also the number of the next question, from 0, and begun
// stays 0 until the stage is opened.
struct Stage {
  int asked = 0, right = 0, took = 0;  // seconds
  std::int64_t begun = 0;

  void Fields(auto& f) { f("asked", asked, "right", right, "took", took, "begun", begun); }
};

struct Examinations {
  Today<std::map<int, Stage>> stages;

  void Fields(auto& f) { f("stages", stages); }
};

constexpr int kScore = 10, kExperience = 800, kCopper = 500;  // for each right answer

// The retrial has one question for each examiner, so 5; the other stages go through the whole
// table, so 10.
int Length(int type) { return type == EXAM_CONSTANT::EXAM_RETRIAL ? std::size(kExaminers) : std::size(kQuestions); }

// Another order in each stage.
const Question& QuestionOf(int type, int number) {
  // Type 2 and number 5 give row (5 + 6) % 10 = 1. As 3 and 10 share no factor, types less than 10
  // apart start at different rows, and ten numbers in a row meet each question once.
  constexpr int kApart = 3;
  return kQuestions[(number + type * kApart) % std::size(kQuestions)];
}

// A type not yet seen today gets a blank stage here, so even a mere look adds an entry. The type
// has to be checked before it comes this far.
Stage& StageOf(Role& role, int type) { return (*role.Of<Examinations>().stages)[type]; }

// With the solution of the question just judged, if there is one.
void TellStage(Session& session, Role& role, int type, int solution, bool shown) {
  constexpr Varint kZero{0};
  const Stage& stage = StageOf(role, type);
  // After the last answer there is no next question, so the last one is shown again: with 10 of 10
  // asked the number is 9, where 10 would wrap round to the first.
  const int length = Length(type), number = std::min(stage.asked, length - 1);
  const bool over = stage.asked == length;
  const Question& next = QuestionOf(type, number);
  // The sum of the stage so far, not of the last answer: 3 right ones make 2400 experience and
  // 1500 copper. The experience is the base amount, before the percentage for the level that Judge
  // applies.
  const auto rewards = G::Format("{0}|{1},{2}|{3}", int{Points::EXPERIENCE}, stage.right * kExperience,
                                 int{Points::COPPER}, stage.right * kCopper);
  // A length of 0 marks a stage that hasn't begun. The question's number goes out counted from 1.
  // The remainder is needed since the longer stages have ten numbers for five examiners.
  const auto progress = Bytes(Varint{stage.begun > 0 ? length : 0}, Varint{stage.right}, Varint{stage.right * kScore},
                              Varint{stage.asked + 1}, Varint{kExaminers[number % std::size(kExaminers)]}, kZero,
                              stage.begun, Varint{stage.took}, rewards);
  const std::vector<std::string> answers(next.answers.begin(), next.answers.end());
  session.Answer(ProtocolOut::CMD_ANSWER_EXAM, progress, Varint{type}, next.words, answers, Varint{solution},
                 Byte(over), kZero, Byte(shown));
}

void Begin(Role& role, int type) {
  Stage& stage = StageOf(role, type);
  // Opening the stage again keeps the first time, so closing the window doesn't stop the clock.
  if (stage.begun == 0) stage.begun = NowInSeconds();
}

// The caller makes sure that a question is left; otherwise the count would run past the stage's
// length.
void Judge(Session& session, Role& role, int type, int answer) {
  constexpr Varint kZero{0};
  Stage& stage = StageOf(role, type);
  // The answer is judged by the old number and the count moves on at once, right or wrong.
  // TellStage below thus sends the next question together with the solution of this one.
  const int solution = QuestionOf(type, stage.asked++).right;
  if (answer == solution) {
    ++stage.right;
    // A percentage in whole numbers, multiplied first so that little is lost: at 150 it is 800 *
    // 150 / 100 = 1200.
    Give(session, role, Points::EXPERIENCE, kExperience * Find<G::NewLvConfigPo>(role.level)->lvExpParam / 100);
    Give(session, role, Points::COPPER, kCopper);
  }
  // In the retrial the player walks on to the next examiner as long as questions are left.
  const bool over = stage.asked == Length(type), leadsOn = type == EXAM_CONSTANT::EXAM_RETRIAL && !over;
  // Written anew at each answer, so the last one leaves the time of the whole stage.
  stage.took = static_cast<int>(NowInSeconds() - stage.begun);
  TellStage(session, role, type, solution, !leadsOn);
  if (leadsOn) session.Answer(ProtocolOut::CMD_ANSWER_MOVE_TO_NPC, Varint{stage.asked}, kZero);
  constexpr int kTitle = 9;
  // The title needs a final without a mistake, while the activity below counts for finishing the
  // first stage with any score.
  if (over && type == EXAM_CONSTANT::EXAM_FINAL && stage.right == stage.asked) Honour(session, role, kTitle);
  if (over && type == EXAM_CONSTANT::EXAM_FIRST) CountActivity(session, role, G::ActivityId::kExamination);
}

void Examine(Session& session, Role& role, ByteArray& command) {
  const int answer = command.ReadInt(), type = command.ReadInt();
  // The type comes from the client and becomes a key of the day's map, so others are turned away
  // before StageOf could add them.
  if (type < EXAM_CONSTANT::EXAM_FIRST || type > EXAM_CONSTANT::EXAM_FINAL) {
    return session.Refuse(ErrorCode::ERR_EXAM_CHOOSE_TYPE);
  }
  const bool answers = answer != ExaminationVo::kNoAnswer;
  // A window left open overnight still shows yesterday's question.
  if (answers && StageOf(role, type).begun == 0) return session.Refuse(ErrorCode::ERR_ACTIVITY_UN_OPEN);
  // A request without an answer opens the stage. With an answer it has been opened already, and
  // this changes nothing.
  Begin(role, type);
  // An answer to a finished stage isn't judged; the player is shown the result instead.
  const bool judges = answers && StageOf(role, type).asked < Length(type);
  judges ? Judge(session, role, type, answer) : TellStage(session, role, type, ExaminationVo::kNoAnswer, true);
}

// The player has the questions, and goes to who asks the first.
void BeginStage(Session& session, Role& role, ByteArray& command) {
  const int type = command.ReadInt();
  if (type != EXAM_CONSTANT::EXAM_RETRIAL) return session.Refuse(ErrorCode::ERR_EXAM_CHOOSE_TYPE);
  Begin(role, type);
  TellStage(session, role, type, ExaminationVo::kNoAnswer, false);
  // The count picks the examiner, so a player who comes back midway is sent to the one whose turn
  // it is.
  session.Answer(ProtocolOut::CMD_ANSWER_MOVE_TO_NPC, Varint{StageOf(role, type).asked}, Varint{0});
}

void BeginFinal(Session& session, Role& role, ByteArray&) {
  Begin(role, EXAM_CONSTANT::EXAM_FINAL);
  TellStage(session, role, EXAM_CONSTANT::EXAM_FINAL, ExaminationVo::kNoAnswer, true);
}

// Also those that haven't begun, as yesterday's are over.
void TellExaminations(Session& session, Role& role) {
  for (int type = EXAM_CONSTANT::EXAM_FIRST; type <= EXAM_CONSTANT::EXAM_FINAL; ++type) {
    TellStage(session, role, type, ExaminationVo::kNoAnswer, false);
  }
}

// A question for all, now and then. Each has one try.

struct WorldQuestion {
  // Already one further while a question is open, which is why the answer is looked up at one
  // less.
  int asked = 0;  // the next one
  bool open = false;
};

void AskWorld(Session& session, Role& role) {
  if (!IsOpen(role, G::OpenSystemType::OPEN_SYSTEM_ANSWER_QUESTION)) return;
  WorldQuestion& world = role.Of<WorldQuestion>();
  const Question& question = kQuestions[world.asked++ % std::size(kQuestions)];
  std::vector<std::string> answers(question.answers.begin(), question.answers.end());
  // Swapped in a copy, as the table is constant. With 3 as the right one, the first and third
  // change places; with 1, nothing moves.
  std::swap(answers.front(), answers.at(question.right - 1));  // the right one comes first
  world.open = true;
  session.Answer(ProtocolOut::CMD_ANSWER_ATTR, question.words, answers);
}

void TakeWorldAnswer(Session& session, Role& role, ByteArray& command) {
  WorldQuestion& world = role.Of<WorldQuestion>();
  // Closed before the answer is looked at, so a wrong one uses up the try as well and a second is
  // refused.
  if (!std::exchange(world.open, false)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  ++role.Of<FreeLines>().world;  // the answer is also said aloud
  const Question& question = kQuestions[(world.asked - 1) % std::size(kQuestions)];
  // Compared by its words, not its place, so the swap made when asking doesn't matter.
  if (command.ReadString() == question.answers[question.right - 1]) Give(session, role, Points::COPPER, kCopper);
}

// The survey, and a letter of thanks for it.

struct Survey {
  static constexpr int kGroup = 1;

  bool answered = false;

  void Fields(auto& f) { f("answered", answered); }
};

void AskSurvey(Session& session, Role& role) {
  if (!role.Of<Survey>().answered)
    session.Answer(ProtocolOut::CMD_QUESTIONNAIRE_CURRENT_GROUPID, Varint{Survey::kGroup});
}

void TakeSurvey(Session& session, Role& role, ByteArray&) {
  session.Answer(ProtocolOut::CMD_QUESTIONNAIRE_COMMIT);  // again, when that went down with the line
  // The letter goes out once, however often the client commits; the flag is set in the same step
  // that tests it.
  if (std::exchange(role.Of<Survey>().answered, true)) return;
  // The first row supplies both title and award, so the table mustn't be empty.
  const auto questions = G::All<G::QuestionNairePo>();
  Post(role, TextOf(questions.front()->titleId), "感谢你的回答。", std::string(questions.front()->award.Text()));
}

}  // namespace

// Common people know as much as they have learnt.
int ExamScore(const Role& role, int stage) {
  constexpr int kLevels = 10;
  // The level is divided first, in whole numbers: level 57 gives 5, so 50 in a stage of ten
  // questions and 25 in the retrial.
  if (role.common) return role.level / kLevels * Length(stage);
  return G::ValueOr(*role.Of<Examinations>().stages, stage).right * kScore;
}

void ServeQuizzes(GameServer& server) {
  constexpr int kNowAndThen = 600'000;
  server.OnRole({{ProtocolIn::CMD_ANSWER_CHOOSE_EXAM, BeginStage},
                 {ProtocolIn::CMD_ANSWER_MSG, TakeWorldAnswer},
                 {ProtocolIn::CMD_ANSWER_MSG_EXAM, Examine},
                 {ProtocolIn::CMD_ANSWER_START_FINAL, BeginFinal},
                 {ProtocolIn::CMD_QUESTIONNAIRE_COMMIT, TakeSurvey}});
  server.Hear({ProtocolIn::CMD_ANSWER_REQLASTREWARD});
  server.OnDay(TellExaminations);
  server.OnEntry(AskSurvey);
  server.Every(kNowAndThen, AskWorld);
  server.OnOrder("quiz", AskWorld);
}

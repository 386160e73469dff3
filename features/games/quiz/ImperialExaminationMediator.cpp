/*
 * Shows the imperial examination, question by question, and leads the role to the NPC of the
 * retrial. The state of the exam is in ImperialExaminationProxy: clicks send an answer there, its
 * update notification brings showRight, and after a short delay BindData draws whatever stage the
 * proxy then holds. SEND_TYPE decides whether the score or the time is shown. answer_ lets one
 * answer through at a time, and the view's own routine keeps the clock running.
 */
#include "features/games/quiz/ImperialExaminationMediator.h"

#include "config/define/MapType.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/NewMonsterPo.h"
#include "features/games/GameNotes.h"
#include "features/games/OwnNotes.h"
#include "net/ReconnectProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "world/characters/AutoFindVo.h"
#include "world/combat/GameCDMgr.h"
#include "world/dialogs/OpenNpcDialogVO.h"
#include "world/scene/SceneController.h"

namespace G {

void ImperialExaminationView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(questionParent, "QuestionParent");
  b.Parts(btnAnswers, "QuestionParent/{0}", 1, kAnswers);
  b.Parts(answers_, "QuestionParent/{0}/TxtQuest", 1, kAnswers);
  b.Parts(rights_, "QuestionParent/{0}/Right", 1, kAnswers);
  b.Parts(wrongs_, "QuestionParent/{0}/Wrong", 1, kAnswers);
  b.Part(Question, "QuestionParent/Question");
  b.Part(txtProgress, "QuestionParent/TxtProgress");
  b.Part(QuestionEnd, "QuestionEnd");
  b.Part(wonIcon_, "QuestionEnd/Expbar/ValueTip");
  b.Part(won_, "QuestionEnd/Expbar/Value");
  b.Part(scoreTip_, "TxtScoreTip");
  b.Part(txtScore, "TxtScore");
  b.Part(txtRight, "TxtRight");
  b.Part(kindTitle, "KindTitle");
  b.Part(historyGold_, "TxtHistoryGold");
  b.Part(txtGold, "TxtHistoryGold/Value");
  b.Part(txtExp, "TxtHistoryExp/Value");
  b.Part(txtExpLast, "TxtHistoryExp/ValueAdd");
  b.Part(btnClose, "BtnClose");
}

void ImperialExaminationView::showKind(const std::string& name) const { kindTitle->SetText(name); }

void ImperialExaminationView::showRight(int right, int max) const { txtRight->SetText(Format("{0}/{1}", right, max)); }

void ImperialExaminationView::showScore(int score) const {
  Localize(scoreTip_, 21801468);
  txtScore->SetText(std::to_string(score));
  // The size is set here and in ChangeScoreToTime because both use the same label, and the last
  // call decides how it looks.
  txtScore->SetFontSize(30);
}

// Changes only the caption and the size; the time itself is written by CountTime at its next tick.
void ImperialExaminationView::ChangeScoreToTime() const {
  Localize(scoreTip_, 21801469);
  txtScore->SetFontSize(20);
}

void ImperialExaminationView::showProgress(int cur, int max) const {
  txtProgress->SetText(Format("{0}/{1}{2}", cur, max, Localized(21801467)));
}

void ImperialExaminationView::showQuestion(const ExaminationVo& stage) const {
  static constexpr std::array kLetters{"A:", "B:", "C:", "D:"};
  Question->SetText(stage.question);
  for (int i = 0; i < kAnswers; ++i) {
    // Letters and answers are paired by index from 0, whereas Mark and the clicks count answers
    // from 1.
    answers_.at(i)->SetText(kLetters.at(i) + stage.answers.at(i));
    HideParts(rights_.at(i), wrongs_.at(i));
  }
}

void ImperialExaminationView::Mark(int chosen, int right) const {
  for (int answer = 1; answer <= kAnswers; ++answer) {
    At1(rights_, answer)->SetActive(answer == right);
    // With 2 chosen and 3 right, answer 3 gets the tick and 2 the cross. If the choice was right
    // there is only the tick.
    At1(wrongs_, answer)->SetActive(answer == chosen && answer != right);
  }
}

void ImperialExaminationView::showEnd(const ExaminationVo& stage) const {
  QuestionEnd->SetActive(true);
  questionParent->SetActive(false);
  ShowSprite(wonIcon_, "ResourceIcon", "100002");
  won_->SetText(std::to_string(stage.gold));
}

void ImperialExaminationView::showExpAndGold(int exp, int gold, int lastExp) const {
  txtGold->SetText(std::to_string(gold));
  txtExp->SetText(std::to_string(exp));
  // The gain is the difference to the last value: 150 after 120 shows +30. Without a change the
  // label is emptied.
  txtExpLast->SetText(exp == lastExp ? "" : Format("+{0}", exp - lastExp));
}

void ImperialExaminationView::CheckExam() {
  // A clock that still runs is stopped first, so that there is just one writing the time.
  StopRoutine(clock_);
  clock_ = StartRoutine(CountTime());
}

void ImperialExaminationView::Created() {
  BaseUIView::Created();
  HideParts(historyGold_, QuestionEnd);
}

void ImperialExaminationView::Enabled() { CheckExam(); }

Routine ImperialExaminationView::CountTime() {
  for (;;) {
    co_await engine::Seconds(1);
    // Fetched anew after each wait, because the stage may have changed during that second.
    const auto& stage = ImperialExaminationProxy::Instance()->Opened();
    // In the first exam this label holds the score and must not be overwritten. The loop goes on,
    // as a later stage may need the time.
    if (stage.type == EXAM_CONSTANT::EXAM_FIRST || stage.length <= 0) continue;
    // A finished stage shows its stored time; a running one shows the server's present second less
    // the stage's start, so 1060 less 1000 gives 60. The finished time is written once and then
    // the routine ends.
    const int seconds = stage.isEnd ? stage.serverTime : static_cast<int>(GameApp::getSreverSecond() - stage.stageTime);
    txtScore->SetText(ShowTimeUtil::GetTime(seconds));
    if (stage.isEnd) co_return;
  }
}

ImperialExaminationMediator::ImperialExaminationMediator() : WindowMediator("ImperialExaminationMediator") {
  namespace N = NotificationConstant;
  On(N::IMPERAIL_EXAMINATION_START, &ImperialExaminationMediator::Open);
  // showRight uses the view without a check, so it is bound to the live window; AskAnew below can
  // be called at other times and looks for the view itself.
  On(N::IMPERAIL_EXAMINATION_UPDATE, &ImperialExaminationMediator::showRight, When::Live);
  On(N::IMPERAIL_EXAM_MOVE_TO_NPC, &ImperialExaminationMediator::MoveToPlace);
  On(N::IMPERAIL_EXAMINATION_CLOSE, &ImperialExaminationMediator::onCloseClick);
  ReconnectProxy::Renew().Add(this, &ImperialExaminationMediator::AskAnew);
}

// The judgement may have gone down with the line: an answer to the old question would count for the next one.
void ImperialExaminationMediator::AskAnew() {
  if (!view) return;
  const auto exams = ImperialExaminationProxy::Instance();
  const auto& stage = exams->Opened();
  if (stage.length == 0) return onCloseClick();  // to ask would begin that of the new day
  // In a running retrial, a question that differs from the one on screen means the exam has moved
  // on. The window is then closed and the role sent to the NPC; otherwise the stage is asked for
  // again without giving an answer.
  const bool elsewhere =
      exams->SEND_TYPE == EXAM_CONSTANT::EXAM_RETRIAL && !stage.isEnd && view->Question->GetText() != stage.question;
  if (!elsewhere) return exams->answerQuestion(ExaminationVo::kNoAnswer, exams->SEND_TYPE);
  onCloseClick();
  SendNotification(NotificationConstant::IMPERAIL_EXAM_MOVE_TO_NPC);
}

void ImperialExaminationMediator::Open() {
  view.Open({.path = ImperialExaminationView::kTemplate, .history = true, .animation = true},
            [this](ImperialExaminationView& v, bool) {
              for (int answer = 1; answer <= ImperialExaminationView::kAnswers; ++answer) {
                Click(At1(v.btnAnswers, answer), [this, answer] { onBtnClick(answer); });
              }
              Click(v.btnClose, [this] { onCloseClick(); });
              // A claim left from an earlier answer would block the first click in the newly
              // opened window.
              answer_.Forget();
              BindData();
            });
}

void ImperialExaminationMediator::ShowCounts() {
  const auto exams = ImperialExaminationProxy::Instance();
  const auto& stage = exams->Opened();
  view->showRight(stage.rightNum, stage.length);
  exams->SEND_TYPE == EXAM_CONSTANT::EXAM_FIRST ? view->showScore(stage.score) : view->ChangeScoreToTime();
}

void ImperialExaminationMediator::BindData() {
  static constexpr int kFirstTitle = 21800976, kLaterTitles[] = {21800977, 21800978};
  const auto exams = ImperialExaminationProxy::Instance();
  const auto& stage = exams->Opened();
  ShowCounts();
  view->showProgress(stage.nowIndex, stage.length);
  view->showQuestion(stage);
  view->showExpAndGold(stage.exp, stage.gold, stage.lastExp);
  // The later titles are looked up from 1: type 1 takes the first of them, type 2 the second, and
  // a type outside the list falls back to kFirstTitle.
  view->showKind(Localized(At1(kLaterTitles, exams->SEND_TYPE, kFirstTitle)));
  if (stage.isEnd) view->showEnd(stage);
}

void ImperialExaminationMediator::onBtnClick(int answer) {
  const auto exams = ImperialExaminationProxy::Instance();
  // Begin refuses while an answer is still under way, so a second click isn't sent and can't count
  // for the next question. Forget opens the way again.
  if (answer_.Begin()) exams->answerQuestion(answer, exams->SEND_TYPE);
}

void ImperialExaminationMediator::showRight() {
  // The marks stay for a second before the next stage is drawn over them, and only then are clicks
  // accepted again. The window may have been closed by then, hence the check.
  GameCDMgr::Instance().startCDTimer(GameCDMgr::delayCD, 1, 0.05f)->addTimeEndListener(this, [this](GameCD&) {
    answer_.Forget();
    if (view) BindData();
  });
  const auto exams = ImperialExaminationProxy::Instance();
  view->Mark(exams->Answer, exams->rightAnswer);
  // The counts are renewed at once, together with the marks; question and progress wait for
  // BindData.
  ShowCounts();
}

void ImperialExaminationMediator::onCloseClick() {
  // The claim is given up even if no reply ever came, so closing can't leave the buttons blocked.
  answer_.Forget();
  view.Close(true, true);
}

void ImperialExaminationMediator::MoveToPlace() {
  const auto npc = Find<NewMonsterPo>(ImperialExaminationProxy::Instance()->retrialData.npcId);
  // Without a known NPC there is neither a scene nor a target to walk to.
  if (!npc) return;
  constexpr int kPurpose = OpenNpcDialogVO::kOpensRetrial;
  SceneController::autoFindRoad({.findType = MapType::TYPE_NPC,
                                 .sceneId = npc->sceneId,
                                 .monsterId = npc->id,
                                 .taskId = kPurpose,
                                 .objParam = kPurpose});
}

}  // namespace G

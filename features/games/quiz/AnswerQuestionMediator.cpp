/*
 * Runs the quiz window from the arriving question to the reveal of the right answer. Open binds
 * the buttons and calls Ask, which works out the seconds left and has the view show the question
 * and count down. A click goes to answerQuestion, which sends the chosen text, marks it and takes
 * the handlers away. The question is shared with GameNoticeProxy, which is told to forget it when
 * its time is up or the result has been seen.
 */
#include "features/games/quiz/AnswerQuestionMediator.h"

#include "engine/motion/Tween.h"
#include "engine/scene/Clock.h"
#include "features/games/GameNotes.h"
#include "ui/Widgets.h"
#include "util/Numbers.h"
#include "util/RandomUtil.h"
#include "world/combat/GameCDMgr.h"

namespace G {

void AnswerQuestionView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Parts(btnAnswers, "Btn{0}", 1, kAnswers);
  b.Parts(texts_, "Btn{0}/Text", 1, kAnswers);
  b.Parts(ticks_, "Btn{0}/Tick", 1, kAnswers);
  b.Parts(wrongs_, "Btn{0}/Wrong", 1, kAnswers);
  b.Parts(outlines_, "Btn{0}/OutLine", 1, kAnswers);
  b.Part(txtQuestion, "Text");
  b.Part(txtTime, "TxtTime");
  b.Part(btnClose, "BtnClose");
}

void AnswerQuestionView::showUI(const QuizQuestion& question, int leftTime) {
  showQuestion(question.text);
  showAnswer(question.answers);
  // The countdown of the question before must stop first, or two of them would write to the same
  // label and the older one could close the window too early.
  StopLasting();
  StartLasting(corClose(leftTime));
}

void AnswerQuestionView::showQuestion(const std::string& text) const { txtQuestion->SetText(text); }

void AnswerQuestionView::showAnswer(const QuizQuestion::Answers& answers) const {
  // A copy is shuffled, so the question keeps its own order, in which the right answer comes
  // first. answerQuestion depends on that.
  const auto shuffled = RandomUtil::randomSortList(std::vector(answers.begin(), answers.end()));
  for (int i = 0; i < kAnswers; ++i) {
    texts_.at(i)->SetText(shuffled.at(i));
    // Marks from an earlier question would otherwise still be on the buttons.
    HideParts(ticks_.at(i), wrongs_.at(i), outlines_.at(i));
  }
}

void AnswerQuestionView::showAnswer(int chosen, const std::string& rightAnswer) {
  constexpr int kRevealCD = 7000;
  outlines_.at(chosen)->SetActive(true);
  // A right choice gets its tick at once. A wrong one gets its cross now and the tick on the right
  // button a second later.
  if (AnswerOn(chosen) == rightAnswer) return showRightAnwer(rightAnswer);
  wrongs_.at(chosen)->SetActive(true);
  const auto reveal = [self = RefTo(this), rightAnswer](GameCD&) {
    // The window may be closed or hidden by the time the timer ends, so both are checked.
    if (self && self->Node().Active()) self->showRightAnwer(rightAnswer);
  };
  GameCDMgr::Instance().startCDTimer(kRevealCD, 1, 0.05f)->addTimeEndListener(this, reveal);
}

void AnswerQuestionView::showRightAnwer(const std::string& rightAnswer) const {
  // The shuffle leaves no index to go by, so the button is found by its text; if no label matches,
  // nothing is marked.
  const auto right = std::ranges::find(texts_, rightAnswer, [](const Ref<Text>& label) { return label->GetText(); });
  if (right == texts_.end()) return;
  const auto tick = ticks_.at(right - texts_.begin());
  tick->SetActive(true);
  Sequence().Append(Tween::Scale(tick, {1.2f, 1.2f, 1.2f}, 0.5f)).Append(Tween::Scale(tick, {1, 1, 1}, 0.5f));
}
void AnswerQuestionView::setButton(bool enabled) const {
  for (const auto& button : btnAnswers) {
    button->SetEnabled(enabled);
    PointerClickListener::Get(RefTo(&button->Node()))->SetEnabled(enabled);
  }
}

std::string AnswerQuestionView::AnswerOn(int button) const { return texts_.at(button)->GetText(); }

Routine AnswerQuestionView::corClose(int leftTime) {
  // With 3 seconds left the label shows 3, 2, 1 and then 0, at which the window is hidden.
  for (int left = leftTime; left > 0; --left) {
    txtTime->SetText(std::to_string(left));
    co_await engine::Seconds(1);
  }
  txtTime->SetText("0");
  UIManager::HideUI(uiAssetName(), true, true);
}

AnswerQuestionMediator::AnswerQuestionMediator() : WindowMediator("AnswerQuestionMediator") {
  On(NotificationConstant::ANSWER_QUESTION_UI_OPEN, &AnswerQuestionMediator::Open);
}

void AnswerQuestionMediator::Open(const Ptr<QuizQuestion>& question) {
  view.Open({.path = AnswerQuestionView::kTemplate, .history = true, .animation = true},
            [this, question](AnswerQuestionView& v, bool) {
              // Needed at each opening, since an answer to the last question has replaced these
              // handlers with empty ones.
              bindEvent();
              Click(v.btnClose, [this] { hideView(); });
              Ask(question);
            });
}

void AnswerQuestionMediator::Ask(const Ptr<QuizQuestion>& question) {
  // The time already gone since arrival is taken off: if 30 seconds are allowed and 12 have
  // passed, 18 are left. A missing question gives 0 and so ends as too late.
  const int left = question ? QuizQuestion::kSecondsToAnswer - ToInt(Clock::Time() - question->arrival) : 0;
  if (left <= 0) return TooLate();
  GameCDMgr::Instance()
      .startCDTimer(GameCDMgr::answerQuestionCD, static_cast<float>(left))
      ->addTimeEndListener(this, [question](GameCD&) { GameNoticeProxy::Instance()->Forget(question); });
  shown_ = question;
  view->showUI(*question, left);
}

void AnswerQuestionMediator::answerQuestion(int button) {
  const auto question = GameNoticeProxy::Instance()->answerQuestionData;
  if (!question) return TooLate();
  // The click was meant for the question on screen, so it isn't sent as an answer to the newer
  // one; that one is shown instead and waits for its own click.
  if (question != shown_) return Ask(question);  // a newer one has come meanwhile
  GameNoticeProxy::Instance()->answerQuest(view->AnswerOn(button));
  // The first answer is the right one, whatever order the buttons are in.
  view->showAnswer(button, question->answers.front());
  unBindEvent();
  // The result stays up for three seconds before the window closes and the question is dropped.
  GameCDMgr::Instance().startDelay(3)->addTimeEndListener(this, [this, question](GameCD&) {
    hideView();
    GameNoticeProxy::Instance()->Forget(question);
  });
}

void AnswerQuestionMediator::bindEvent() {
  for (int i = 0; i < AnswerQuestionView::kAnswers; ++i)
    Click(view->btnAnswers.at(i), [this, i] { answerQuestion(i); });
}

void AnswerQuestionMediator::unBindEvent() {
  for (const auto& button : view->btnAnswers) Click(button, [] {});
}

void AnswerQuestionMediator::TooLate() {
  hideView();
  Tip(21800776);
}

}  // namespace G

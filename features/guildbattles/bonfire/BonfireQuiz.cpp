/*
 * Asks the bonfire's questions one after the other, with the answers in a mixed order. Start takes
 * a question from FactionBonfireProxy and runs its clock, Show draws it, Choose sends the answer,
 * and End settles the round when the time is up. The clock doesn't depend on the window, so a
 * player can put the question aside and come back to it. What was chosen and the order of the
 * answers are kept here, not in the window.
 */
#include "features/guildbattles/bonfire/BonfireQuiz.h"

#include "config/records/QuestionBankPo.h"
#include "features/guildbattles/FactionBonfireProxy.h"
#include "features/guildbattles/bonfire/FactionBonfireViews.h"
#include "ui/Widgets.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/helpers/CUtils.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"

namespace G {

void BonfireQuiz::Reset() {
  secondsLeft_ = -1;
  TimerMgr::Instance()->RemoveTimer(kTimer);
}

void BonfireQuiz::Start() {
  const auto& model = FactionBonfireProxy::Instance();
  chosen_.reset();
  // After a lost line the question is told again: its answers stay where the player has read them.
  const bool again = IsRunning() && question_ == model.m_state;
  if (!again) answerIds_ = CUtils::NextTArray<int>({1, 2, 3, 4}, 4);
  // Putting aside holds for the same question. A new one opens the window again.
  isPutAside_ = isPutAside_ && again;
  question_ = model.m_state;
  secondsLeft_ = model.m_remainderTime;
  const auto tick = [this](int left) {
    secondsLeft_ = left;
    if (window_) window_->m_textTime->SetText(FactionBonFireView::SecondsText(left));
    return true;
  };
  CountDown(kTimer, secondsLeft_, tick, [this] { End(); });
  if (window_ || !isPutAside_) Show();
}

void BonfireQuiz::Show() {
  isPutAside_ = false;
  window_.Open({.path = FactionAnswerView::kTemplate, .layer = CanvasLayerOption::Window},
               [this](FactionAnswerView& v, bool) {
                 const auto& model = FactionBonfireProxy::Instance();
                 InvitationProxy::Shield(v, *v.m_objNode);
                 Click(v.m_buttonClose, [this] {
                   isPutAside_ = true;
                   Close();
                 });
                 v.m_textTime->SetText(FactionBonFireView::SecondsText(secondsLeft_));
                 v.m_title()->m_textAnswer->SetText(model.m_curQbp ? model.m_curQbp->question() : Str());
                 HideParts(v.m_title()->check);
                 for (int slot = 0; slot < std::ssize(answerIds_); ++slot) {
                   const auto line = v.m_adList().at(slot);
                   const std::string letter(1, static_cast<char>('A' + slot));
                   // The slot gives the letter, the id gives the text. If answerIds_ begins with
                   // 3, line A shows answer 3, and choosing it sends 3 and not the slot.
                   line->m_textAnswer->SetText(letter + " " + At1(model.QuestionContent, answerIds_.at(slot)));
                   Click(line->button, [this, slot] { Choose(slot); });
                 }
                 ShowMarks();
               });
}

void BonfireQuiz::Choose(int slot) {
  // The first choice is final, so a second click sends nothing.
  if (chosen_) return;
  chosen_ = slot;
  FactionBonfireProxy::Instance().SendTheRightAnswerToServer(answerIds_.at(slot));
  ShowMarks();
}

// The server counts a right answer only with the next question.
int BonfireQuiz::RightAnswers() const {
  const bool right = chosen_ && answerIds_.at(*chosen_) == FactionBonfireProxy::kRightAnswer;
  // With 3 counted by the server and a right choice now, this gives 4. Start clears the choice
  // when the next question comes, so it isn't counted twice.
  return FactionBonfireProxy::Instance().m_rightNum + int{right};
}

void BonfireQuiz::ShowMarks() {
  for (int slot = 0; slot < std::ssize(answerIds_); ++slot) {
    const bool right = answerIds_.at(slot) == FactionBonfireProxy::kRightAnswer, chosen = chosen_ == slot;
    // Nothing is marked before the choice. After a wrong one two lines are marked, the chosen and
    // the right one. The window must be open here, as it isn't tested.
    const bool marked = chosen || (right && chosen_);
    const auto mark = window_->m_adList().at(slot)->check;
    ShowPart(mark, marked);
    if (marked) ShowSprite(mark, kBonfireAtlas, right ? "touzi_right" : "touzi_wrong");
  }
  window_->m_textNum->SetText(Format("{0}/{1}", RightAnswers(), FactionBonfireProxy::MaxQuestionNum));
}

void BonfireQuiz::End() {
  FactionBonfireProxy::ReceiveAnswerData();
  // With enough right answers the window is left open. Otherwise the player is told how many were
  // needed, and it closes.
  if (RightAnswers() >= FactionBonfireProxy::AnswerRightNumOfEnterDice()) return;
  FactionBonfireProxy::TipAnswersNeeded(21800886, 21800887);
  Close();
}

}  // namespace G

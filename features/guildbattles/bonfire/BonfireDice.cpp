/*
 * Runs the two last steps of the bonfire's quiz: rolling the dice, and comparing the results. Each
 * step has a window and a named timer, and the timer goes on when its window is closed, so a
 * window opened again shows the time that is really left. When the time to roll is up, a
 * notification asks for the result window. The timers' callbacks hold this object, so Reset has to
 * remove them before it goes away.
 */
#include "features/guildbattles/bonfire/BonfireDice.h"

#include "features/guildbattles/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "util/TimerMgr.h"

namespace G {

void BonfireDice::Reset() {
  Forget();
  for (const char* timer : {kRollTimer, kResultTimer}) TimerMgr::Instance()->RemoveTimer(timer);
}

void BonfireDice::Close() {
  dice_.Close();
  result_.Close();
}

void BonfireDice::Begin() {
  if (!TimerMgr::Instance()->HasTimer(kRollTimer)) Show();
}

void BonfireDice::Show() {
  dice_.Open({.path = FactionDiceView::kTemplate}, [this](FactionDiceView& v, bool) {
    Click(v.btnClose, [this] { CloseDice(); });
    Click(v.btnDice, [this] { Roll(); });
    const bool canRoll = FactionBonfireProxy::Instance().IsCanDice();
    ShowPart(v.timeNode, canRoll);
    canRoll ? CountDownToRoll() : Uncover();
  });
}

void BonfireDice::CountDownToRoll() {
  constexpr int AutoTime = 5;
  const auto tick = [this](int left) {
    secondsToRoll_ = left;
    if (dice_) dice_->txtTime->SetText(FactionBonFireView::SecondsText(left));
    // With 20 seconds to go, the dice roll by themselves at 5, which leaves room for the 3 seconds
    // of shaking. Later ticks call Roll again, and rolls_ stops them.
    if (dice_ && left <= AutoTime) Roll();  // a sleep may have skipped some seconds
    return true;
  };
  if (!TimerMgr::Instance()->HasTimer(kRollTimer)) {
    secondsToRoll_ = FactionBonfireProxy::Instance().m_remainderTime;
    CountDown(kRollTimer, secondsToRoll_, tick, [this] {
      CloseDice();
      NoteSender::SendNotification(NotificationConstant::FACTION_DICE_RESULT_VIEW_SHOW);
    });
  }
  // When the timer was already running, this shows the kept seconds at once instead of waiting for
  // the next tick.
  if (dice_) dice_->txtTime->SetText(FactionBonFireView::SecondsText(secondsToRoll_));
}

void BonfireDice::Roll() {
  constexpr float ShakeTime = 3, ShakePower = 10;
  if (rolls_ || !FactionBonfireProxy::Instance().IsCanDice()) return;
  rolls_ = true;
  FactionBonfireProxy::SendToDice();
  shake_ = Tween::Shake(RefTo(&dice_->bowl->Node()), ShakeTime, ShakePower);
  // An answer that comes during the shaking is held back: OnArrived sees the tween and leaves the
  // uncovering to this callback.
  shake_.OnComplete([this] { Uncover(); });
}

// For an answer that takes longer than the shaking.
void BonfireDice::OnArrived() {
  if (!shake_) Uncover();
}

void BonfireDice::Uncover() {
  // Called even without a window, and again by CloseDice, so the callback must bear being called
  // more than once in a round.
  uncovered_();
  if (!dice_) return;
  dice_->Uncover(FactionBonfireProxy::Instance().m_diceRusult);
  SetGrey(dice_->btnDice, !FactionBonfireProxy::Instance().IsCanDice());
}

void BonfireDice::CloseDice() {
  uncovered_();
  dice_.Close();
}

void BonfireDice::BeginResult() {
  // Without this, ShowResult would find the old timer and keep its remaining time.
  TimerMgr::Instance()->RemoveTimer(kResultTimer);
  ShowResult();
}

void BonfireDice::ShowResult() {
  result_.Open({.path = FactionDiceResultView::kTemplate}, [this](FactionDiceResultView& v, bool) {
    Click(v.btnClose, [this] { result_.Close(); });
    if (!TimerMgr::Instance()->HasTimer(kResultTimer)) CountResult();
    const auto& model = FactionBonfireProxy::Instance();
    result_->txtTime->SetText(FactionBonFireView::SecondsText(secondsOfResult_));
    result_->ShowRolls(model.m_diceRusult, model.m_drList);
  });
}

void BonfireDice::CountResult() {
  const auto tick = [this](int left) {
    secondsOfResult_ = left;
    if (result_) result_->txtTime->SetText(FactionBonFireView::SecondsText(left));
    return true;
  };
  secondsOfResult_ = FactionBonfireProxy::Instance().m_remainderTime;
  CountDown(kResultTimer, secondsOfResult_, tick, [this] { result_.Close(); });
}

}  // namespace G

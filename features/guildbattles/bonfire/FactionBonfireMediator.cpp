/*
 * Runs the bonfire's panel, driven by notifications and by one countdown of the fire. Opening the
 * panel fills it from the model and starts the countdown, whose ticks refresh the time, the next
 * moment of the timeline and the choice between the quiz and dice buttons. Changes of the model's
 * state hand the player on to the quiz or to the dice. The end of the countdown, the loading of
 * another scene or an opening with no time left leads to CloseAll, which undoes it all.
 */
#include "features/guildbattles/bonfire/FactionBonfireMediator.h"

#include <numeric>

#include "config/helpers/ShowTimeUtil.h"
#include "config/records/ScenePo.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Scene.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/OwnNotes.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/helpers/Grey.h"
#include "util/DebugUtil.h"
#include "util/TimerMgr.h"
#include "world/WorldNotes.h"
#include "world/effects/EffectController.h"

namespace G {

FactionBonfireMediator::FactionBonfireMediator() : WindowMediator("FactionBonfireProxy") {
  namespace N = NotificationConstant;
  using Me = FactionBonfireMediator;
  On(N::FACTION_BONFIRE_START, &Me::Enter);
  On(N::FACTION_BONFIRE_SHOW, &Me::ShowView);
  On(N::FACTION_BONFIRE_STATE, &Me::CheckState);
  On(N::ON_SCENE_LOADED, &Me::OnSceneLoaded);
  On(N::FACTION_DICE_RESULT, &Me::ShowDiceResult);
  // GreyDrink uses the view without a check, hence the restriction to a live window; DoTimer and
  // UpdateDicePoint check for themselves.
  On(N::FACTION_SET_BTN_DRINK_GRAY, &Me::GreyDrink, When::Live);
  On(N::FACTION_UPDATE_DICE, &Me::OnDiceArrived);
  DataModelManager::RegisterDataModel(this);
}

// Clears the progress and the timer but does not close the panel; CloseAll calls it first and then
// closes the windows.
void FactionBonfireMediator::Reset() {
  ForgetProgress();
  quiz_.Reset();
  dice_.Reset();
  TimerMgr::Instance()->RemoveTimer(kFireTimer);
}

void FactionBonfireMediator::ShowView() {
  for (const int here : {ActivityId::kGuildBonfire, ActivityId::kBonfireRobbers}) {
    SendNotification(NotificationConstant::HIDE_ACTIVITY_OPEN, here);  // nobody is asked to go where he is
  }
  ForgetProgress();
  view.Keep({.path = FactionBonFireView::kTemplate}, [this](FactionBonFireView& v, bool) {
    Click(v.btnDrink, OnDrink);
    Click(v.btnAnswer, [this] { OnAnswer(); });
    Click(v.btnDice, [this] { OnDice(); });
    GreyDrink(!Model::Instance().isCanDrink());
    InitView();
  });
}

// -1 and 0 stand for no moment ahead, the same pair that FindNextAnswer leaves after the last one.
void FactionBonfireMediator::ForgetProgress() {
  _answerNextCountDown = -1;
  _nextAnswer = 0;
  dice_.Forget();
}

void FactionBonfireMediator::InitView() {
  const auto& model = Model::Instance();
  // Below one second there is nothing to count down, so the bonfire is wound up instead of shown.
  if (model.m_bonfireTime < 1) return CloseAll();
  // The division drops the remainder: an m_expCount of 1550 is shown as 15%.
  view->ResetValue(model.m_peopleNums, model.m_expCount / 100, model.m_curQuestionCount, Model::MaxQuestionNum);
  view->txtTime->SetText(MinSec(model.m_bonfireTime, "："));
  // The model holds the time left, the timeline counts from the start, hence the subtraction.
  // Doing it here lets the buttons answer properly before the first tick.
  FindNextAnswer(Model::FactionBonfireMaxActivityTime() - model.m_bonfireTime);
  const auto tick = [this](int left) {
    DoTimer(left);
    return true;
  };
  CountDown(kFireTimer, model.m_bonfireTime, tick, [this] { CloseAll(); });
  PlayFire();
  UpdateDicePoint();
}

// The next moment is worked out before the check for the view, so it stays current without a
// panel. Below State::Start the buttons are left as they are; from there up to State::Dice the
// quiz button shows, afterwards the dice button. During the quiz the state's own number is printed
// as the question's number.
void FactionBonfireMediator::DoTimer(int fireTime) {
  FindNextAnswer(Model::FactionBonfireMaxActivityTime() - fireTime);
  if (!view) return;
  view->txtTime->SetText(MinSec(fireTime, "："));
  const int state = Model::Instance().m_state;
  if (state < State::Start) return;
  const bool quiz = state < State::Dice;
  ShowPart(view->btnAnswer, quiz);
  ShowPart(view->btnDice, !quiz);
  if (quiz) view->txtQuestions->SetText(Format("{0}/{1}", state, Model::MaxQuestionNum));
}

// Takes the first time later than elapsed, so the times must ascend. With times 60, 120 and 180
// and 60 seconds elapsed, the second is next in 60 seconds; from 180 on the result is 0 and -1.
void FactionBonfireMediator::FindNextAnswer(int elapsed) {
  const auto times = Model::GuildBonfireAnswerTimes();
  const auto next = std::ranges::find_if(times, [elapsed](int time) { return elapsed < time; });
  _nextAnswer = next == times.end() ? 0 : static_cast<int>(next - times.begin()) + 1;
  _answerNextCountDown = next == times.end() ? -1 : *next - elapsed;
}

// Too few right answers bring a tip when the dice begin, through StartDice, but nothing at the
// result. A valid state without a branch passes silently; only one outside Start to Over is
// logged.
void FactionBonfireMediator::CheckState() {
  const int state = Model::Instance().m_state;
  if (state >= State::Question1 && state <= State::Question10) {
    quiz_.Start();
  } else if (state == State::Dice) {
    StartDice(&BonfireDice::Begin);
  } else if (state == State::DiceResult) {
    if (Model::Instance().HasEnoughRightAnswers()) dice_.BeginResult();
  } else if (state < State::Start || state > State::Over) {
    DebugUtil::log(Format("wrong type of state : {0}", state), DebugUtil::INFO);
  }
}

void FactionBonfireMediator::GreyDrink(bool grey) {
  SetGrey(view->btnDrink, grey);
  Localize(view->txtDrink, grey ? 70002382 : 70002381);
}

// The dice call this too, possibly without a panel. While IsCanDice holds, the label gives the
// right answers needed; afterwards it gives the sum, so 2, 5 and 6 make 13.
void FactionBonfireMediator::UpdateDicePoint() {
  if (!view) return;
  const auto& dice = Model::Instance().m_diceRusult;
  if (Model::Instance().IsCanDice()) return Localize(view->txtDicePoints, 40410048, Model::AnswerRightNumOfEnterDice());
  view->txtDicePoints->SetText(std::to_string(std::reduce(dice.begin(), dice.end())) + Localized(40410047));
}

void FactionBonfireMediator::OnDrink() {
  if (!Model::Instance().isCanDrink()) return Tip(21800193);
  AskHere(OkCancelBox("", Localized(21800885, Model::DrinkPrice()), Model::SendToDrink));
}

// A running question goes first. The timeline may go on past the last question, so a number above
// MaxQuestionNum counts as none left, just like 0.
void FactionBonfireMediator::OnAnswer() {
  if (quiz_.IsRunning()) return quiz_.Show();
  if (_nextAnswer == 0 || _nextAnswer > Model::MaxQuestionNum) return Tip(40410044, Localized(40410045));
  if (_answerNextCountDown >= 1) Tip(40410043, _answerNextCountDown, _nextAnswer);
}

void FactionBonfireMediator::OnDice() {
  if (_nextAnswer == 0) return Tip(40410044, Localized(40410046));
  const bool over = Model::Instance().m_state == State::DiceResult;  // nobody can roll any more
  StartDice(over ? &BonfireDice::ShowResult : &BonfireDice::Show);
}

// The quiz is closed even if the player has too few right answers and gets only a tip. The member
// pointer lets the callers share this check for beginning, showing and result.
void FactionBonfireMediator::StartDice(void (BonfireDice::*show)()) {
  quiz_.Close();
  Model::Instance().HasEnoughRightAnswers() ? (dice_.*show)() : Model::TipAnswersNeeded(21800883, 21800884);
}

// A result that arrives in another state opens nothing.
void FactionBonfireMediator::ShowDiceResult() {
  const int state = Model::Instance().m_state;
  if (state == State::Dice || state == State::DiceResult) dice_.ShowResult();
}

// The fire is looked up by name only while no reference is held; a scene without it is simply left
// alone.
void FactionBonfireMediator::PlayFire() {
  if (!m_fireEffect) m_fireEffect = engine::World::Find("FX_gouhuo");
  if (!m_fireEffect) return;
  m_fireEffect->SetActive(true);
  for (const auto& particles : m_fireEffect->AllBelow<Particles>()) particles->Play();
  for (const auto& animator : m_fireEffect->AllBelow<Animator>()) {
    animator->speed = 1;
    animator->Advance(0);
  }
}

void FactionBonfireMediator::StopFire() {
  if (!m_fireEffect) return;
  EffectController::stopEffectNow(m_fireEffect);
  m_fireEffect->SetActive(false);
}

void FactionBonfireMediator::OnSceneLoaded(Row<ScenePo> scene) {
  if (scene->id != Model::BonfireScene()) CloseAll();
}

// Reset comes first because it removes the fire timer, so no tick follows while the windows close.
void FactionBonfireMediator::CloseAll() {
  Reset();
  view.Close();
  Model::Instance().IsIng = false;
  ++SystemOpenProxy::Instance()->StateChangeTime;
  StopFire();
  quiz_.Close();
  dice_.Close();
}

}  // namespace G

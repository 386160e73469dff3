#include "features/guildbattles/bonfire/FactionBonfireMediator.h"

#include <numeric>

#include "config/helpers/ShowTimeUtil.h"
#include "config/records/QuestionBankPo.h"
#include "config/records/ScenePo.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Scene.h"
#include "framework/NotificationConstant.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/UIUtils.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"
#include "world/effects/EffectController.h"

namespace G {

FactionBonfireMediator::FactionBonfireMediator() : WindowMediator("FactionBonfireProxy") {
  namespace N = NotificationConstant;
  using Me = FactionBonfireMediator;
  On(N::FACTION_BONFIRE_START, &Me::Enter);
  On(N::FACTION_BONFIRE_SHOW, &Me::ShowView);
  On(N::FACTION_BONFIRE_STATE, &Me::CheckState);
  On(N::ON_SCENE_LOADED, &Me::OnSceneLoaded);
  On(N::FACTION_DICE_RESULT, &Me::ResetResultValue);
  On(N::FACTION_SET_BTN_DRINK_GRAY, &Me::GreyDrink, When::Live);
  On(N::FACTION_UPDATE_DICE, &Me::OnDiceArrived);
  DataModelManager::RegisterDataModel(this);
}

void FactionBonfireMediator::Reset() {
  ForgetProgress();
  for (const char* timer : {kFireTimer, kQuestionTimer, kDiceTimer, kResultTimer}) {
    TimerMgr::Instance()->RemoveTimer(timer);
  }
}

std::string FactionBonfireMediator::SecondsText(int seconds) {
  return std::to_string(std::max(seconds, 0)) + Localized(21800014);
}

void FactionBonfireMediator::TipAnswersNeeded(int before, int after) {
  PopTips::ShowPopTips(Localized(before) + std::to_string(Model::AnswerRightNumOfEnterDice()) + Localized(after));
}

// The panel.

void FactionBonfireMediator::ShowView() {
  ForgetProgress();
  view.Open({.path = FactionBonFireView::kTemplate}, [this](FactionBonFireView& v, bool) {
    Click(v.btnDrink, OnDrink);
    Click(v.btnAnswer, [this] { OnAnswer(); });
    Click(v.btnDice, [this] { OnDice(); });
    InitView();
  });
}

void FactionBonfireMediator::ForgetProgress() {
  m_questionTime = _answerNextCountDown = -1;
  _nextAnswer = 0;
  m_hasDice = rollsToShow_ = false;
}

void FactionBonfireMediator::InitView() {
  const auto& model = Model::Instance();
  if (model.m_bonfireTime < 1) return CloseAll();
  view->ResetValue(model.m_peopleNums, model.m_expCount / 100, model.m_curQuestionCount, Model::MaxQuestionNum);
  view->txtTime->SetText(MinSec(model.m_bonfireTime, "："));
  const auto tick = [this](int left) {
    DoTimer(left);
    return true;
  };
  CountDown(kFireTimer, model.m_bonfireTime, tick, [this] { CloseAll(); });
  PlayFire();
  UpdateDicePoint();
}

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

void FactionBonfireMediator::FindNextAnswer(int elapsed) {
  const auto times = Model::GuildBonfireAnswerTimes();
  const auto next = std::ranges::find_if(times, [elapsed](int time) { return elapsed < time; });
  _nextAnswer = next == times.end() ? 0 : static_cast<int>(next - times.begin()) + 1;
  _answerNextCountDown = next == times.end() ? -1 : *next - elapsed;
}

void FactionBonfireMediator::CheckState() {
  const int state = Model::Instance().m_state;
  if (state >= State::Question1 && state <= State::Question10) {
    StartAnswerQuestion();
  } else if (state == State::Dice) {
    StartDice();
  } else if (state == State::DiceResult) {
    if (Model::Instance().HasEnoughRightAnswers()) ShowResult();
  } else if (state < State::Start || state > State::Over) {
    DebugUtil::log(Format("wrong type of state : {0}", state), DebugUtil::INFO);
  }
}

void FactionBonfireMediator::GreyDrink(bool grey) { UIUtils::SetSpriteGray(RefTo(&view->btnDrink->Node()), grey); }

void FactionBonfireMediator::UpdateDicePoint() {
  if (!view) return;
  const auto& dice = Model::Instance().m_diceRusult;
  if (Model::Instance().IsCanDice()) return Localize(view->txtDicePoints, 40410048, Model::AnswerRightNumOfEnterDice());
  view->txtDicePoints->SetText(std::to_string(std::reduce(dice.begin(), dice.end())) + Localized(40410047));
}

void FactionBonfireMediator::OnDrink() { AskFirst("", Localized(21800885), Model::SendToDrink); }

void FactionBonfireMediator::OnAnswer() {
  if (_nextAnswer == 0 || _nextAnswer > Model::MaxQuestionNum) return Tip(40410044, Localized(40410045));
  if (m_questionTime > 0) return ShowQuestion();
  if (_answerNextCountDown >= 1) Tip(40410043, _answerNextCountDown, _nextAnswer);
}

void FactionBonfireMediator::OnDice() { _nextAnswer == 0 ? Tip(40410044, Localized(40410046)) : StartDice(); }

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

void FactionBonfireMediator::CloseAll() {
  view.Close();
  Model::Instance().IsIng = false;
  ++SystemOpenProxy::Instance()->StateChangeTime;
  StopFire();
  m_fav.Close();
  m_fdv.Close();
  m_fdrv.Close();
}

// The quiz.

void FactionBonfireMediator::StartAnswerQuestion() {
  m_curAnswerIndex.reset();
  answerIds = CUtils::NextTArray<int>({1, 2, 3, 4}, 4);
  m_questionTime = Model::Instance().m_remainderTime;
  const auto tick = [this](int left) {
    m_questionTime = left;
    if (m_fav) m_fav->m_textTime->SetText(SecondsText(left));
    return true;
  };
  CountDown(kQuestionTimer, m_questionTime, tick, [this] { EndQuestion(); });
  ShowQuestion();
}

void FactionBonfireMediator::ShowQuestion() {
  m_fav.Open({.path = FactionAnswerView::kTemplate, .layer = CanvasLayerOption::Window},
             [this](FactionAnswerView& v, bool) {
               const auto& model = Model::Instance();
               Click(v.m_buttonClose, [this] { m_fav.Close(); });
               v.m_textTime->SetText(SecondsText(m_questionTime));
               v.m_title()->m_textAnswer->SetText(model.m_curQbp ? model.m_curQbp->question() : Str());
               HideParts(v.m_title()->check);
               for (int slot = 0; slot < std::ssize(answerIds); ++slot) {
                 const auto line = v.m_adList().at(slot);
                 const std::string letter(1, static_cast<char>('A' + slot));
                 line->m_textAnswer->SetText(letter + " " + At1(model.QuestionContent, answerIds.at(slot)));
                 Click(line->button, [this, slot] { Choose(slot); });
               }
               ShowMarks();
             });
}

void FactionBonfireMediator::Choose(int slot) {
  if (m_curAnswerIndex) return;
  m_curAnswerIndex = slot;
  const int answer = answerIds.at(slot);
  Model::Instance().SendTheRightAnswerToServer(answer == Model::kRightAnswer ? 1 : 0, answer);
  ShowMarks();
}

// The server counts a right answer only with the next question.
void FactionBonfireMediator::ShowMarks() {
  int rightAnswers = Model::Instance().m_rightNum;
  for (int slot = 0; slot < std::ssize(answerIds); ++slot) {
    const bool right = answerIds.at(slot) == Model::kRightAnswer, chosen = m_curAnswerIndex == slot;
    const bool marked = chosen || (right && m_curAnswerIndex);
    const auto mark = m_fav->m_adList().at(slot)->check;
    ShowPart(mark, marked);
    if (marked) ShowSprite(mark, kBonfireAtlas, right ? "touzi_right" : "touzi_wrong");
    if (right && chosen) ++rightAnswers;
  }
  m_fav->m_textNum->SetText(Format("{0}/{1}", rightAnswers, Model::MaxQuestionNum));
}

void FactionBonfireMediator::EndQuestion() {
  Model::ReceiveAnswerData();
  if (Model::Instance().HasEnoughRightAnswers()) return;
  TipAnswersNeeded(21800886, 21800887);
  m_fav.Close();
}

// The dice.

void FactionBonfireMediator::StartDice() {
  m_fav.Close();
  if (!Model::Instance().HasEnoughRightAnswers()) return TipAnswersNeeded(21800883, 21800884);
  m_fdv.Open({.path = FactionDiceView::kTemplate}, [this](FactionDiceView& v, bool) {
    Click(v.btnClose, [this] { CloseDice(); });
    Click(v.btnDice, [this] { Roll(); });
    const bool canRoll = Model::Instance().IsCanDice();
    ShowPart(v.timeNode, canRoll);
    canRoll ? CountDownToRoll() : SetDice();
  });
}

void FactionBonfireMediator::CountDownToRoll() {
  constexpr int AutoTime = 5;
  const auto tick = [this](int left) {
    m_diceTime = left;
    if (m_fdv) m_fdv->txtTime->SetText(SecondsText(left));
    if (m_fdv && left == AutoTime) Roll();
    return true;
  };
  if (!TimerMgr::Instance()->HasTimer(kDiceTimer)) {
    m_diceTime = Model::Instance().m_remainderTime;
    CountDown(kDiceTimer, m_diceTime, tick, [this] {
      CloseDice();
      SendNotification(NotificationConstant::FACTION_DICE_RESULT_VIEW_SHOW);
    });
  }
  m_fdv->txtTime->SetText(SecondsText(m_diceTime));
}

void FactionBonfireMediator::Roll() {
  constexpr float ShakeTime = 3, ShakePower = 10;
  if (m_hasDice || !Model::Instance().IsCanDice()) return;
  m_hasDice = true;
  Model::SendToDice();
  shake_ = Tween::Shake(RefTo(&m_fdv->bowl->Node()), ShakeTime, ShakePower);
  shake_.OnComplete([this] { SetDice(); });
}

// For an answer that takes longer than the shaking.
void FactionBonfireMediator::OnDiceArrived() {
  if (!shake_) SetDice();
}

void FactionBonfireMediator::SetDice() {
  UpdateDicePoint();
  if (!m_fdv) return;
  m_fdv->Uncover(Model::Instance().m_diceRusult);
  UIUtils::SetSpriteGray(RefTo(&m_fdv->btnDice->Node()), !Model::Instance().IsCanDice());
}

void FactionBonfireMediator::CloseDice() {
  UpdateDicePoint();
  m_fdv.Close();
}

// The result.

void FactionBonfireMediator::ResetResultValue() {
  if (_nextAnswer == 0 || _nextAnswer > State::DiceResult) return;
  rollsToShow_ = true;
  ShowResult();
}

void FactionBonfireMediator::ShowResult() {
  m_fdrv.Open({.path = FactionDiceResultView::kTemplate}, [this](FactionDiceResultView& v, bool) {
    Click(v.btnClose, [this] { m_fdrv.Close(); });
    if (std::exchange(rollsToShow_, false)) SetValue();
  });
}

void FactionBonfireMediator::SetValue() {
  const auto& model = Model::Instance();
  const auto tick = [this](int left) {
    m_resultTime = left;
    if (m_fdrv) m_fdrv->txtTime->SetText(SecondsText(left));
    return true;
  };
  if (!TimerMgr::Instance()->HasTimer(kResultTimer)) {
    m_resultTime = model.m_remainderTime;
    CountDown(kResultTimer, m_resultTime, tick, [this] { m_fdrv.Close(); });
  }
  m_fdrv->txtTime->SetText(SecondsText(m_resultTime));
  m_fdrv->ShowRolls(model.m_diceRusult, model.m_drList);
}

}  // namespace G

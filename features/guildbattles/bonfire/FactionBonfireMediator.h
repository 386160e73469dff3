#pragma once

#include "features/guildbattles/bonfire/FactionAnswerView.h"
#include "features/guildbattles/bonfire/FactionBonfireViews.h"
#include "ui/Window.h"

namespace G {

struct ScenePo;

// All that the player sees of the bonfire: its panel, the fire, and the windows of quiz, dice and result.
class FactionBonfireMediator : public WindowMediator<FactionBonFireView>, public IDataModel {
 public:
  FactionBonfireMediator();
  void Reset() override;

 private:
  using Model = FactionBonfireProxy;
  using State = Model::BonFireState;

  static constexpr char kFireTimer[] = "FactionBonfireMediator.Fire",
                        kQuestionTimer[] = "FactionBonfireMediator.Question",
                        kDiceTimer[] = "FactionBonfireMediator.Dice", kResultTimer[] = "FactionBonfireMediator.Result";

  static std::string SecondsText(int seconds);
  static void TipAnswersNeeded(int before, int after);

  // The panel.
  void Enter() { Model::SendToOpenBonFire(); }
  void ShowView();
  void ForgetProgress();
  void InitView();
  void DoTimer(int fireTime);
  void FindNextAnswer(int elapsed);
  void CheckState();
  void GreyDrink(bool grey);
  void UpdateDicePoint();
  static void OnDrink();
  void OnAnswer();
  void OnDice();
  void PlayFire();
  void StopFire();
  void OnSceneLoaded(Row<ScenePo> scene);
  void CloseAll();

  // The quiz.
  void StartAnswerQuestion();
  void ShowQuestion();
  void Choose(int slot);
  void ShowMarks();
  void EndQuestion();

  // The dice.
  void StartDice();
  void CountDownToRoll();
  void Roll();
  void OnDiceArrived();
  void SetDice();
  void CloseDice();

  // The result.
  void ResetResultValue();
  void ShowResult();
  void SetValue();

  Ref<SceneNode> m_fireEffect;
  int _nextAnswer = 0;            // the next moment of the timeline, from 1; 0 when none is left
  int _answerNextCountDown = -1;  // seconds until then

  Window<FactionAnswerView> m_fav;
  int m_questionTime = -1;
  std::vector<int> answerIds;  // which answer each slot shows
  std::optional<int> m_curAnswerIndex;

  Window<FactionDiceView> m_fdv;
  int m_diceTime = -1;
  bool m_hasDice = false;  // the roll was asked for
  engine::Tween shake_;

  Window<FactionDiceResultView> m_fdrv;
  int m_resultTime = -1;
  bool rollsToShow_ = false;  // they wait for their window
};

}  // namespace G

#pragma once

#include "features/guildbattles/bonfire/BonfireDice.h"
#include "features/guildbattles/bonfire/BonfireQuiz.h"
#include "ui/Window.h"

namespace G {

struct ScenePo;

// The bonfire's panel and the fire itself. From it the player comes to the quiz and to the dice.
class FactionBonfireMediator : public WindowMediator<FactionBonFireView>, public IDataModel {
 public:
  FactionBonfireMediator();
  void Reset() override;

 private:
  using Model = FactionBonfireProxy;
  using State = Model::BonFireState;

  static constexpr char kFireTimer[] = "FactionBonfireMediator.Fire";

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
  void OnDiceArrived() { dice_.OnArrived(); }
  void StartDice(void (BonfireDice::*show)());
  void ShowDiceResult();
  void PlayFire();
  void StopFire();
  void OnSceneLoaded(Row<ScenePo> scene);
  void CloseAll();

  Ref<SceneNode> m_fireEffect;
  int _nextAnswer = 0;            // the next moment of the timeline, from 1; 0 when none is left
  int _answerNextCountDown = -1;  // seconds until then
  BonfireQuiz quiz_;
  BonfireDice dice_{[this] { UpdateDicePoint(); }};
};

}  // namespace G

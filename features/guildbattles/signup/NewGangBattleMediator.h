#pragma once

#include "ui/Window.h"
#include "util/DateTime.h"
#include "util/RateGate.h"

namespace G {

class NewGangBattleView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/NewGangBattle/NewGangBattleView";
  enum class Tab { Guild, Rules };

  Ref<SceneNode> GobjState0, GobjState1, GobjState1Item, GobjState1Grid, rewards;
  Ref<Text> txtRank, txtName, txtSelfRank, txtPower, txtRestTime, TxtTextBtnSignUp;
  Ref<Button> btnBattleLog, btnServerRank, btnGangCharacter, btnRewad, btnInfo, BtnState1Back, btnClose;
  Ref<Button> btnSignUp, btnEnterBattle;

  void ShowTab(Tab tab);
  void ShowGuild();

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowRules();
};

// The guild battle's main window: the way to the sign-up and, on the day, into the battle.
class NewGangBattleMediator : public WindowMediator<NewGangBattleView> {
 public:
  NewGangBattleMediator();

 private:
  static constexpr char kTimer[] = "NewGangBattleMediator.updateView";

  void Ask();
  void Show();
  void Bind();
  void Close() { view.Close(); }
  void updateView();
  void OnNews();
  void ShowSignUp(DateTime start);
  void ShowRunning();
  void ShowOver();
  void OfferEntry(bool entry);  // else the sign-up button stands in its place
  void Enter();

  bool canSignUp_ = false;
  RateGate news_;
};

// A page of explanations, all of which its template holds.
class NewGangBattleInfoView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/NewGangBattle/NewGangBattleInfoView";

  Ref<Button> btnClose;

 protected:
  void Fields(Binder& b) override;
};

class NewGangBattleInfoMediator : public WindowMediator<NewGangBattleInfoView> {
 public:
  NewGangBattleInfoMediator();

 private:
  void Show();
};

}  // namespace G

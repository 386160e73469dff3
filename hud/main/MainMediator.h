#pragma once

#include "hud/main/MainView.h"
#include "ui/Window.h"
#include "util/IdNumberVo.h"

namespace G {

// Opens the main screen when the hero is there, turns its buttons and its stick into notifications, and hands its areas
// to their controllers: each gets the node of its area, to `Adopt`.
class MainMediator : public WindowMediator<MainView> {
 public:
  static constexpr char NAME[] = "MainMediator";

  static Ref<MainMediator> Instance();
  MainMediator();

  using WindowMediator::view;

  void showView();
  void setDatas();
  Ref<SceneNode> findTran(std::string_view path) const;  // none without a view
  void showAdditionalView(const IdValueVO<std::string, bool>& idValue) const;
  void showStoveRedpoint(bool value) const;

 private:
  void OnRoleEntered();
  void Open();
  void ForceOpen();
  void OnLoaded();
  void bindEvent();
  void OnReady();
  void HandOutAreas() const;
  static void enableEvent(bool value);

  // With a view.
  void refreshEXP();
  void checkTempBag() { view->checkTempBag(); }
  void RefreshLevelReward() { view->showSystemOpen(); }
  void SetTransparent(bool transparent) { view->showTransparent(transparent); }
  void OnNpcDialog(bool open) { ShowMainLayer(!open); }
  static void ShowMainLayer(bool shown);
  void Activate();

  void ChangeState();
  void OnSceneChange();

  // The stick and the buttons.
  static bool MaySteer();
  static void TouchOnMoveStart();
  static void TouchOnMove(Vector2 vector);
  static void TouchOnMoveEnd();
  void AdjustViewOnClick();
  void SwitchFunctionOnClick();
  void SwitchFunction();
  void BecomeStrongerOnClick();

  // The offers.
  void OnLuckyChanceChange();
  void OnFirstRechargeChange();
  void OnFirstRechargeEnd();
  void FirstRechargeShow();

  float lastTime = 0;  // of the last switch between skills and growth entries
};

}  // namespace G

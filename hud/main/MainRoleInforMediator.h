#pragma once

#include "hud/main/MainRoleInforView.h"
#include "ui/Window.h"

namespace G {

// Fills the main screen's role panel, and turns its buttons into requests and windows.
class MainRoleInforMediator : public WindowMediator<MainRoleInforView> {
 public:
  MainRoleInforMediator();

 private:
  void Adopt(const Ref<SceneNode>& panel);
  void BindButtons();
  void PKModeOnClick(int type);

  void OnMainOpened();
  void OnAllLoaded();
  void OnLevelChanged();
  void OnAttributesChanged();
  void OnMenuToggled(bool active);

  void ShowHp();
  void ShowPKMode();
  void ShowLevel();
  void ShowMaxLevel();
  void ShowPower();
  void ShowMoney();
  void ShowPet();
  void ShowPhotoFrame();
  void ShowSignal(PhoneInforProxy::Signal signal) { view->ShowSignal(signal); }
  void ShowBattery(int percent) { view->ShowBattery(percent); }
  void setBuff();
  void HideChoice();
};

}  // namespace G

#pragma once

#include "features/games/SsFeQdActivityProxy.h"
#include "features/games/leads/SsFeQdActivityView.h"
#include "ui/Window.h"

namespace G {

struct ActivityVO;

// The window of the leads: the player picks a page, a map and a monster, and is sent there.
class SsFeQdActivityMediator : public WindowMediator<SsFeQdActivityView> {
 public:
  SsFeQdActivityMediator();
  static void OnClickBtnGoto(int monsterUid);

 private:
  using Page = SsFeQdActivityPageEnum;

  static SsFeQdActivityProxy& Leads() { return SsFeQdActivityProxy::Instance(); }
  static Ptr<ActivityVO> ActivityOfPage();

  void Show(const std::optional<int>& page);
  void Init();
  std::vector<int> InitToggleItems();  // answers the pages shown
  void onValueChangedToggleItem(bool isOn, int index);
  void ShowProgress();
  void UpdateMap();
  void UpdateBoss();
  void OnClickBtnHelp();
  void OnClickBtnGoToActivity();
  void Hide();
};

}  // namespace G

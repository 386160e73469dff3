#pragma once

#include "features/recharge/vip/VIPView.h"
#include "framework/DataModelManager.h"
#include "ui/Window.h"

namespace G {

class VipSVO;

// The VIP window: a page for each level from 1 up to the player's next one, with its gifts on one side and its
// privileges and the tasks on the other.
class VipMediator : public WindowMediator<VIPView>, public IDataModel {
 public:
  VipMediator();
  void Reset() override { recentGiftLv = kNoLevel; }

 private:
  static constexpr int kNoLevel = -1;

  void Show();
  void Close();
  void BindButtons();
  void VipChanged();
  void WealthChanged();

  void ShowLevel();
  void ShowPage(int lv);
  void ShowPack();
  void ShowPrivileges();
  void ShowPageButtons();
  void ShowGift();
  void ShowDisplay();
  void ShowRedPoints();
  void ShowTasks();

  void SwitchSides();
  void Buy();
  static void Recharge();
  void TakeGift();

  const VipSVO& Page() const;
  int LastPage() const { return static_cast<int>(vipSVOList.size()); }

  std::vector<Ptr<VipSVO>> vipSVOList;
  int recentGiftLv = kNoLevel;   // the page
  int recentModelLv = kNoLevel;  // whose model or picture is shown
};

}  // namespace G

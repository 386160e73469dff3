#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class CommonProgressBar;
struct EverydayrechargePo;
class ItemCell;
class ItemIconCell;
class LabelledTab;

// A reward for energy, with the way there.
struct EnergyRewardItem : Component {
  Ref<Button> btnReceive;
  Ref<ItemIconCell> itemCell;
  Ref<Text> texEnergy;
  Ref<CommonProgressBar> progressBar;
  Ref<SceneNode> finish, redPoint;

  void Fields(Binder& b) override;
  void Show(const EverydayrechargePo& row, const std::function<void()>& click);
};

struct NewEverydayRechargeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/EverydayRecharge/NewEverydayRechargeView";

  Ref<Button> btn_Close, btnGet, btnRecharge;
  Ref<Text> texGetEnergy, texRechargeTips, texEnergyNum;
  Ref<SceneNode> finish;
  std::vector<Ref<LabelledTab>> rechargeTogs;
  std::vector<Ref<ItemCell>> rewardItems;
  std::vector<Ref<EnergyRewardItem>> energyRewards;
  std::vector<Ref<SceneNode>> effectRoots;

  void Fields(Binder& b) override;
};

// The window of the daily recharge: a tab for each tier, and the rewards for energy below.
class NewEverydayRechargeMediator : public WindowMediator<NewEverydayRechargeView> {
 public:
  NewEverydayRechargeMediator();

 private:
  static std::vector<Row<EverydayrechargePo>> RowsOfType(int type);
  void Open(int tab);
  void ShowView();
  void ShowTabs();
  void CheckRechargeInfo(int tab, Row<EverydayrechargePo> row);
  static void OnRewardClick(Row<EverydayrechargePo> row);

  int openIndex = 0;  // the tab that a refresh comes back to
};

}  // namespace G

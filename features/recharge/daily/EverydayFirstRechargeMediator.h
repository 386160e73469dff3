#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct EverydayFirstRechargePo;
struct EverydayFirstRechargeTier;
class HorseShowModelView;
class ItemCell;

// The reward for a number of days. A press on its item claims it.
struct EverydayFirstRechargeItem : Component {
  Ref<ItemCell> itemCell;
  Ref<Text> nameText, dayText;
  Ref<SceneNode> line, claimed, red;

  void Fields(Binder& b) override;
  void SetData(const EverydayFirstRechargePo& po, const EverydayFirstRechargeTier& tier);
};

struct EverydayFirstRechargeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/EverydayFirstRecharge/EverydayFirstRechargeView";

  // What each of the tiers has.
  struct Tab {
    Ref<Toggle> toggle;
    Ref<SceneNode> red, decoration;
    Ref<Text> days;

    void Fields(Binder& b, int threshold);
  };

  Tab tab6, tab30;
  Ref<Button> btnClose, btnGet;
  Ref<Text> txtGet, txtRecharge;
  Ref<ItemCell> itemCell;
  Ref<EverydayFirstRechargeItem> rewardItem;
  Ref<SceneNode> strip, power;
  Ref<HorseShowModelView> mountView;

  void Fields(Binder& b) override;
};

// The window of the daily first recharge, which shows one tier at a time.
class EverydayFirstRechargeMediator : public WindowMediator<EverydayFirstRechargeView> {
 public:
  EverydayFirstRechargeMediator();

 private:
  using Tier = EverydayFirstRechargeTier;

  void Show();
  void Hide() { view.Close(); }
  void BindTab(const EverydayFirstRechargeView::Tab& tab, int tabType);
  void Refresh();
  void ShowPrize();
  void ShowStrip(const Tier& tier);
  void ShowToday(const Tier& tier);

  static constexpr int kNowhere = -1;

  int type = 1;           // of the tier that is shown
  int first_ = kNowhere;  // the reward at which its strip was opened
};

}  // namespace G

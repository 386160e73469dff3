#pragma once

#include "features/recharge/widgets/RewardShowcase.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

struct firstRechargeVO;
class ItemCell;

// The tab of one day or step.
class FirstRechargeDayItem : public LoopItem {
 public:
  Ref<Toggle> toggle;
  Ref<SceneNode> background, selected, redPoint;
  Ref<Text> offLabel, onLabel;

  void ScrollCellContent(const List<Any>& obj) override;

 protected:
  void Fields(Binder& b) override;

 private:
  void Switched(bool on) const;

  Ptr<firstRechargeVO> vo;
};

struct FirstRechargeView_New : BaseUIView {
  static constexpr char kTemplate[] = "Template/FirstRecharge_New/FirstRecharge_New";

  Ref<SceneNode> content;
  Ref<Button> btnClose, btnRecharge, btnReceive;
  Ref<LoopList> loop;
  Ref<Image> rewardCondition;
  std::vector<Ref<ItemCell>> items;
  Ref<SceneNode> claimed, dueTomorrow, dueOnThirdDay;
  RewardShowcase showcase;

  void Fields(Binder& b) override;
};

// The window of the first recharge: a tab for each reward, and what it takes to claim it.
class FirstRechargeMediator_New : public WindowMediator<FirstRechargeView_New> {
 public:
  FirstRechargeMediator_New();

 private:
  void Show();
  void OnUpdate();
  void RefreshList();
  void ChooseDay(const Ptr<firstRechargeVO>& vo);
  void ShowState(const firstRechargeVO& vo);
  void OnSceneShown();

  std::vector<std::pair<int, int>> states_;  // of the tabs that are shown, by reward
};

}  // namespace G

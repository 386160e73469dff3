#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "util/IdNumberVo.h"

namespace msg {
struct S2CUseMoneyTree;
}  // namespace msg

namespace G {

class ExtendImage;
struct MoneyTreePo;

struct MoneyTreeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/MoneyTree/MoneyTreeView";

  Ref<Text> getGoldText, vipGainText, awardName, useNumText, timerText, rewardCRT, rewardNum, costNum;
  Ref<engine::FadeGroup> rewardGroup;
  Ref<Button> btnUse;
  Ref<ExtendImage> costIcon;
  Ref<SceneNode> timerGroup, useGray, useFree, redPoint, defaultTree, getInfo1, getInfo2, panelEffect1, panelEffect2;
  Ref<TextureImage> imgEffect;
  Ref<Camera> camera;

  void Fields(Binder& b) override;
  void Created() override;
};

// A page of the welfare window: a free shake now and then, and paid ones by the VIP level, each for a lucky sum.
class MoneyTreeMediator : public WindowMediator<MoneyTreeView> {
 public:
  MoneyTreeMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void UpdateView();
  static int PaidShakes();
  void SetInfo(const MoneyTreePo& shake);
  void SetTimeText();
  void UseMoneyTree();
  void ShowMoneyTreeEffect(const Ptr<msg::S2CUseMoneyTree>& shaken);
  void ShowReward(int multiple);
  void Hide();

  int goldNum = 0, vipGain = 0;  // of the shake on offer: its sum, and the percent that VIP adds
  IdNumberVo curCost;
  bool tookFree_ = false;  // just now: that the next shake costs isn't seen yet
};

}  // namespace G

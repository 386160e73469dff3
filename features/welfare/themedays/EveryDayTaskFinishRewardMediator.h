#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

// A quest of the day.
struct EveryDayTaskFinishRewardItemView : LoopItem {
  Ref<Text> TxtTaskName;
  Ref<Button> BtnGet, BtnGoWay;
  Ref<SceneNode> GobjLayoutReward;
  std::vector<Ref<SceneNode>> gobjStates;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;

 private:
  static void GoTo(int taskId);
};

struct EveryDayTaskFinishRewardView : BaseUIView {
  static constexpr char kTemplate[] = "Template/EveryDayTaskFinishReward/EveryDayTaskFinishRewardView";
  static constexpr char kGlow[] = "Q_MainIcon_04";

  Ref<Button> BtnGet;
  Ref<SceneNode> BtnGetRed, GobjFinished, GobjEffectNode1, EffectRoot;
  Ref<Text> TxtCountDown;
  Ref<LoopList> list;
  std::vector<Ref<SceneNode>> gobjStates;  // the second while the reward can be claimed

  void Fields(Binder& b) override;
  void Created() override;
};

// The sprint panel's page of the theme day's quests.
class EveryDayTaskFinishRewardMediator : public WindowMediator<EveryDayTaskFinishRewardView> {
 public:
  EveryDayTaskFinishRewardMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void Hide();
  void Update();
  static void OnClickBtnGet();
};

}  // namespace G

/*
 * Declares the carnival page with its two kinds of rows, one for quests and one for rewards. The
 * mediator fills the lists of the view, and the rows draw themselves from the data they are given,
 * so the mediator never touches their parts.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ItemIconCell;
struct NewTaskPo;

// A quest that earns points.
struct CarnivalTaskItem : DynamicInfinityItem {
  Ref<Text> texName, texDesc, texCount, texUnlock;
  Ref<ItemIconCell> rewardIcon;
  Ref<Button> btnGo;
  Ref<SceneNode> award, complete;

  void Fields(Binder& b) override;
  void OnRenderer() override;

 private:
  static std::string Progress(const NewTaskPo& quest);
  void ShowReward(const NewTaskPo& quest) const;
};

// A reward for points.
struct CarnivalRewardItem : DynamicInfinityItem {
  Ref<Text> texCondition;
  std::vector<Ref<ItemIconCell>> rewardList;
  Ref<Button> btnReceive;
  // At most one of insufficient, received and the claim button shows at a time, by the state of
  // the reward.
  Ref<SceneNode> insufficient, received, effectRoot;

  void Fields(Binder& b) override;
  void OnRenderer() override;

 private:
  void PlayEffect() const;
};

struct CarnivalView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Collect/CarnivalView";

  Ref<Text> texEndTimer, texScore;
  Ref<DynamicInfinityListRenderer> rewardList, taskList;

  void Fields(Binder& b) override;
};

// The collect window's page of the carnival.
class CarnivalMediator : public WindowMediator<CarnivalView> {
 public:
  CarnivalMediator();

 private:
  void ShowView(const Ref<SceneNode>& panel);
  void HideView() { view.Close(); }
  void Refresh();
  // Needs a live view; Refresh runs it before it starts the countdown.
  void SetInfo();
  bool ShowTimeLeft();  // answers whether any is left
};

}  // namespace G

#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"
#include "ui/widgets/Claim.h"
#include "util/IdNumberVo.h"

namespace G {

class DynamicInfinityListRenderer;

// Base of the rows whose rewards are earned by paying: until then their button leads to the recharge page.
struct PayTargetRow : DynamicInfinityItem {
  std::vector<Ref<SceneNode>> gobjStates;
  Ref<Button> btnGet, btnGoWay;
  Ref<SceneNode> gobjLayoutReward;

  void Fields(Binder& b) override;
  void Show(Claim state, const std::vector<IdNumberVo>& rewards, std::function<void()> claim) const;
  static std::string Progress(int score, int needScore);
};

// One of the steps that a total reaches one by one.
struct PayStepRow : PayTargetRow {
  Ref<Text> txtName;

  void Fields(Binder& b) override;
  void ShowProgress(int total, int needScore) const;
};

// A page of such steps. Its class binds the list, for the rows that it has.
struct PayStepsView : BaseUIView {
  static constexpr char kList[] = "Loop Vertical Scroll Rect/List";

  Ref<DynamicInfinityListRenderer> LoopScrollRect;
  Ref<Text> txtLeftTime;

  void Fields(Binder& b) override;
};

}  // namespace G

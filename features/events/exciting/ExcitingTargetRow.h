#pragma once

#include "ui/lists/DynamicInfinityItem.h"
#include "ui/widgets/Claim.h"
#include "util/IdNumberVo.h"

namespace G {

// Base of the rows whose rewards are earned by paying: until then their button leads to the recharge page.
struct ExcitingTargetRow : DynamicInfinityItem {
  std::vector<Ref<SceneNode>> gobjStates;
  Ref<Button> btnGet, btnGoWay;
  Ref<SceneNode> gobjLayoutReward;

  void Fields(Binder& b) override;
  void Show(Claim state, const std::vector<IdNumberVo>& rewards, std::function<void()> claim) const;
  static std::string Progress(int score, int needScore);
};

}  // namespace G

#pragma once

#include "engine/scene/Component.h"
#include "ui/widgets/Claim.h"
#include "util/IdNumberVo.h"
#include "util/Names.h"

namespace G {

class ItemCell;

// Base of the fixed slots that show the first of their rewards: a login day, a time of day.
struct ExcitingSlotView : Component {
  Ref<ItemCell> itemCell;
  Ref<Image> imgReward, imgRed;  // taken, ready
  Ref<SceneNode> effectRoot;

  void Fields(Binder& b) override;
  void ShowSlot(Claim state, const std::vector<IdNumberVo>& rewards) const;
};

}  // namespace G

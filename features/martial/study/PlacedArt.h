#pragma once

#include "config/define/CommonEnum.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "util/Names.h"

namespace G {

class SkillSlotUnitView;

// The art of a skill slot or a meridian; none while that is empty.
struct PlacedArt {
  Ptr<WuXueVo> art;
  int position = 0;

  static PlacedArt OfSlot(const Ref<SkillSlotUnitView>& slot);

  // As requests name it; none for a book that is no art.
  std::optional<RoleWuXueSlotProxy::ArtPlace> Place() const {
    if (art->wuXueType == CommonEnum::PropSubType::WaiGongWuXue) return RoleWuXueSlotProxy::ArtPlace::Slot;
    if (art->wuXueType == CommonEnum::PropSubType::NeiGongWuXue) return RoleWuXueSlotProxy::ArtPlace::Meridian;
    return {};
  }
};

}  // namespace G

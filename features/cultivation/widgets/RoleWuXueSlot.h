#pragma once

#include "config/define/CommonEnum.h"
#include "engine/scene/Component.h"
#include "features/martial/WuXueVo.h"

namespace G {

class WuXueIcon;

// One place of a martial art in a window: a skill slot or a meridian, with the art that the window gives it.
class RoleWuXueSlot : public Component {
 public:
  Ref<WuXueIcon> wuxueIcon;
  Ref<Image> imgHint, imgNameBg;
  Ref<Text> txtName;

  Ptr<WuXueVo> vo;
  int Index = 0;                      // the slot's position or the meridian's id
  CommonEnum::PropSubType subType{};  // of the arts that go there

  void UpdateIcon();
  void RefreshWuXueSlot();  // with the marks of the place's state
  static RoleWuXueSlotState GetNeiGongWuXueSlotState(int index);
  void SetOnClickAction(std::function<void(RoleWuXueSlot&)> action);

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G

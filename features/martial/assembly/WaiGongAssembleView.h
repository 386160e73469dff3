#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class SkillSlotsView;
class WuXueIcon;
class WuXueTipView;
struct RoleWuXueSlotVo;
struct WuXueVo;

// An outer art on offer for a slot.
struct WaiGongAssembleCell : DynamicInfinityItem {
  Ref<WuXueIcon> wuXueIcon;
  Ref<SceneNode> imgSelect, imgNeiGong, imgWaiGong, redPoint;
  Ref<Text> txtRepair, txtSkillName;
  Ref<Button> btnBg, btnWear, btnReplace, btnUnload;
  Ptr<WuXueVo> vo;

  void Fields(Binder& b) override;
  void OnRenderer() override;
  // The buttons and the dot: what its art can do in that slot.
  void ShowFor(const RoleWuXueSlotVo& slot);
};

struct WaiGongAssembleView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WaiGongAssemble/WaiGongAssembleView";

  Ref<WuXueTipView> wuXueInfo;
  Ref<DynamicInfinityListRenderer> listWuxue;
  Ref<SkillSlotsView> skillSlotsView;
  Ref<SceneNode> goNo;
  Ref<Button> btnRec, btnIllustrated, btnGetWay;

  void Fields(Binder& b) override;
  void ShowEmpty(bool empty);
};

}  // namespace G

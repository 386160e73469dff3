#pragma once

#include "ui/BaseUIView.h"

namespace G {

// The pop-up of a ladder of achievements: the rung, the way to the next one, and three bonuses.
struct MasterView : BaseUIView {
  Ref<Button> btnMaskBg;
  Ref<Text> txtLevel, txtInfo;
  std::vector<Ref<Text>> attributeList;

 protected:
  void LadderFields(Binder& b, const std::string& ladder);
};

// By the stars of the arts.
struct StarMasterView : MasterView {
  static constexpr char kTemplate[] = "Template/WuXuePanel/StarMasterView";

  void Fields(Binder& b) override { LadderFields(b, "Star"); }
};

// By the total of cultivation.
struct XiuWeiMasterView : MasterView {
  static constexpr char kTemplate[] = "Template/WuXuePanel/XiuWeiMasterView";

  void Fields(Binder& b) override { LadderFields(b, "XiuWei"); }
};

}  // namespace G

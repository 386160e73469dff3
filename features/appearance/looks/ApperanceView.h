#pragma once

#include "ui/BaseUIView.h"

namespace G {

class ApperanceModelView;
class ApperanceProxy;
class CommonProgressBar;
class ItemCell;

// One slot of fragments. A press uses one, or shows where to get it.
struct ApperanceFragmentCell : Component {
  Ref<Button> button;
  Ref<Image> frame, icon;
  Ref<Text> txtCount;
  Ref<SceneNode> arrow;

  void Show(const ApperanceProxy& model, int subType);
  void Fields(Binder& b) override;
};

// One passive skill, grey until its level is reached.
struct ApperancePSkillCell : Component {
  Ref<Button> button;
  Ref<Image> icon;

  void UpdatePSkillCell(const ApperanceProxy& model, int skillId, int unlockLv);
  void Fields(Binder& b) override;
};

struct ApperanceView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Apperance/ApperanceView";
  static constexpr char kOfWeapons[] = "Template/Apperance/ApperanceViewA";

  Ref<SceneNode> mainObj;  // all but the looks, which take its place
  Ref<ApperanceModelView> modelView;
  Ref<Button> btnHuaXing, btnHide;
  Ref<Text> txtHide, txtName, txtPower, txtLevel, txtExp, txtUpgrade, txtFragment, txtLooksTitle, txtFragmentsTitle;
  Ref<CommonProgressBar> expBar;
  std::vector<Ref<ItemCell>> upgradeItems;
  std::vector<Ref<ApperanceFragmentCell>> fragmentCells;
  std::vector<Ref<ApperancePSkillCell>> skillCells;
  Ref<Text> attributeTemplate;
  Ref<SceneNode> attributePanel, looksGrid, fragmentsGrid;

  void Fields(Binder& b) override;
};

}  // namespace G

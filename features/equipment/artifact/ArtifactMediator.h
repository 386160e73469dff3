/*
 * Declares the window that raises the artifact: the view binds the widgets and draws a step, while
 * the mediator handles clicks and tells the view what to redraw. The cost has its own public
 * method next to SetInfo, so RefreshCost can redraw it without passing a step.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/input/GaveWay.h"

namespace G {

class ExtendImage;
struct IdNumberVo;

// An attribute of the artifact, or its skill.
struct ArtifactAttrItem : Component {
  Ref<SceneNode> attr;
  Ref<ExtendImage> imgIcon;
  Ref<Text> texName, texValue, texUp, texSkillDesc;

  void Fields(Binder& b) override;
  // An empty `next` means that there is no following value, which a plain 0 could not express.
  void ShowAttribute(const IdNumberVo& now, std::optional<int> next) const;
  void ShowSkill(const Str& description) const;
};

struct ArtifactView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Artifact/ArtifactView";

  Ref<Button> btnClose, btnLevelUp, btnIcon;
  Ref<Text> texName, texNameLevel, texCostNum, texLevelUp, texItemNum;
  Ref<SceneNode> effectRoot, effectRoot1, powerGroup, attrGroup, levelUpPanel, maxLevel;
  Ref<ExtendImage> imgPowerNum, imgItemIcon;
  Ref<ArtifactAttrItem> attrItem;

  void Fields(Binder& b) override;
  void Created() override;
  void SetInfo(int step) const;
  void ShowCost() const;

 private:
  void ShowPower(int power) const;
  void ShowAttributes(int step) const;
};

// The window in which the artifact takes its next step.
class ArtifactMediator : public WindowMediator<ArtifactView> {
 public:
  ArtifactMediator();

 private:
  void Show();
  void OnStep();
  // Goes straight to the view, so it must be bound when this runs.
  void RefreshCost() { view->ShowCost(); }
  void OnLevelUp();
  static void OnIcon();

  GaveWay gaveWay_;  // a material, to another one
};

}  // namespace G

#pragma once

#include "features/mounts/HorseVO.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class CommonProgressBar;
class ItemCell;
struct StepRow;

struct HorseGradeLoopItem : Component {
  Ref<Button> btn;
  Ref<Image> icon, bg;
  Ref<SceneNode> lock, select;
  Ref<Text> caption;

  void Show(const Ptr<HorseGradeSelectVO>& entry);
  void Fields(Binder& b) override;
};

struct HorseGradeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Horse/HorseGrade";

  Ref<Button> btnClose, btnUpgrade, btnGetOn, btnGetOff;
  Ref<ScrollView> loopHorse;
  Ref<HorseGradeLoopItem> horseTemplate;
  std::vector<Ref<ItemCell>> costCells;
  Ref<CommonProgressBar> expSlider;
  Ref<Text> txtExp, txtLv, txtPower, txtSpeed, txtName, txtSelectCost, txtGradeTips, txtUnreachedPower;
  Ref<SceneNode> costRoot, txtLvTip, selectBg, txtMax, curActive, activeAttrRoot, notCurActive, attrTemplate, attrRoot,
      attrCaption;
  Ref<StepRow> activeAttrTemplate, activePower;
  std::function<void()> redrawBar;  // a few times a second: the points change without a word

  void Fields(Binder& b) override;
  void Frame() override;
};

// The grades: levels are fed with items, and the last of each grade is broken through to the next mount.
class HorseGradeMediator : public WindowMediator<HorseGradeView> {
 public:
  HorseGradeMediator();

 private:
  enum class State { Complete, Unreached, Passed, Breakthrough, Feeding };  // of the selected grade
  static State Now();
  static HorsePairs Attributes(int levelsOn);

  void ShowView(const Ref<SceneNode>& page);
  void BindEvent();
  void OnGradeChanged();
  void SetData();
  void SetCost();
  void SetActiveState(const HorseGradeSelectVO& selected);
  void SetExpInfo(const HorseGradeSelectVO& selected);
  void SetGradeAttr(const HorseGradeSelectVO& selected);
  void SetExpBar();
  void ShowBreakthroughCost(int missingExp);
  void SetBtnState();

  void Pick(int itemId);
  void OnCostClick(int itemId);
  void OnUse(int itemId);
  void GradeUpOnClick();
  void Hide() { view.Close(); }
};

}  // namespace G

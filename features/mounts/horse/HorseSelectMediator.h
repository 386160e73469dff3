/*
 * Declares the collection page of the mounts: the row of its list, the view with a panel for
 * activation and one for stars, and the mediator that switches between them. Rows and mediator
 * share the selection through HorseProxy and not through pointers to each other.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ItemCell;
class Star;
struct StepRow;
struct HorseVO;

class HorseSelectLoopItem : public LoopItem {
 public:
  Ref<Button> btn;
  Ref<Image> icon, bg;
  Ref<SceneNode> select, tranLock, statePanel, stateMask, redPoint;
  Ref<Text> texState;

  void ScrollCellContent(const List<Any>& content) override;

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  // The mount this row shows at present. ScrollCellContent replaces it when the row is filled
  // again, and Frame reads it for the red point, so it may be null.
  Ptr<HorseVO> data;
};

struct HorseSelectView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Horse/HorseSelect";

  Ref<LoopList> loop;
  Ref<Button> btnActivate, btnGetOn, btnGetOff, btnStar;
  Ref<SceneNode> panelActive, attrRoot, attrTemplate, panelStarUp, starCostRoot, attrStarRoot;
  Ref<Text> txtName, txtPower, txtDes, txtCost, txtOwn, txtDrop, txtName2, txtPower2, txtSpeed, texMaxStar;
  Ref<Star> stars;
  std::vector<Ref<ItemCell>> starCosts;
  Ref<StepRow> attrStarTemplate, starPower;

  void Fields(Binder& b) override;
};

// The collection: what a mount costs until it is active, and its stars from then on.
class HorseSelectMediator : public WindowMediator<HorseSelectView> {
 public:
  HorseSelectMediator();

 private:
  void ShowView(const Ref<SceneNode>& page, const Str& horse);
  void BindEvent();
  void ScrollToHorse(int horseId);
  void SetData();
  void ShowActivation(const HorseVO& horse);
  void ShowStars(const HorseVO& horse);
  void CloseView() { view.Close(); }
};

}  // namespace G

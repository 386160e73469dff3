/*
 * Declares the parts of the window of looks, of a row in its list and of a row of star gains.
 * These types mostly hold references that Fields binds; the list row also draws itself, while the
 * window's parts are filled by its mediator.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ApperanceModelView;
class ItemCell;
class Star;
struct DressSVO;

// One look of the list.
class HuaXingLoopItem : public LoopItem {
 public:
  Ref<Button> btn;
  // onImg marks the look selected in the window, goIsHuaXing the one being worn; a row may show
  // both.
  Ref<SceneNode> onImg, lockMark, redPoint, goIsHuaXing;
  Ref<Text> txtName, txtUnlockLevel;
  Ref<Image> frame, icon;

  void ScrollCellContent(const List<Any>& content) override;

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowLock(const DressSVO& entry);
};

// "Name, now, next".
struct HuaXingStarRow : Component {
  Ref<Text> name, now, add;
  Ref<SceneNode> arrow;
  void Fields(Binder& b) override;
};

struct HuaXingView : BaseUIView {
  Ref<LoopList> loop;
  Ref<ApperanceModelView> modelView;
  Ref<Button> btnReturn, btnActive, btnHuaXing, btnStar;
  Ref<Text> txtName, txtPower, txtAddPower;
  Ref<SceneNode> title, imgEquipped, marryNote;
  // Of a locked look.
  Ref<SceneNode> activePanel, attributePanel;
  Ref<ItemCell> itemCell;
  Ref<Slider> progress;
  Ref<Text> txtCount, TxtTextActive;
  std::vector<Ref<Text>> objsAttribute;
  // Of an unlocked one.
  Ref<SceneNode> starPanel, starCost, attrStarRoot, maxStar, noStars;
  Ref<Star> stars;
  Ref<ItemCell> itemCell0, itemCell1;
  Ref<Text> TxtTextStar;
  // The pattern for the rows under attrStarRoot, one for each gain.
  Ref<HuaXingStarRow> attrStarTemplate;

  void Fields(Binder& b) override;
};

}  // namespace G

/*
 * Declares the view of the inlay page and the widgets it is built from: the hole, a line of the
 * book and the level panel. The widgets draw themselves from the proxy or from what they are
 * handed, and the mediator decides which of them is selected, shown or filled.
 */
#pragma once

#include "features/mounts/stones/HunShiItem.h"
#include "ui/BaseUIView.h"

namespace G {

class DynamicInfinityListRenderer;

struct HunShiHole : Component {
  Ref<SceneNode> redPoint, select, unlock, canUnlock, add;
  Ref<HunShiIcon> icon;
  Ref<Text> texLevel;
  Ref<Button> btnUnload, btnClick;
  int index = 0;  // from 1

  // Must run before SetSelected, because it stores the number that the selection reads.
  void UpdateItem(int hole);
  void SetSelected(bool selected);
  void Fields(Binder& b) override;

 protected:
  void Created() override;

 private:
  void OnUnLoad() const;
};

// A line of the book with at least one kind, which sets the height of its own node to fit them.
struct HunShiBookGroupItem : DynamicInfinityItem {
  Ref<Text> texTitle;
  Ref<SceneNode> hunshiItemGroup;
  Ref<HunShiItem> item;

  void OnRenderer() override;
  void Fields(Binder& b) override;
};

// A stone beside what it becomes on its next level.
struct HunShiLevelUpPanel : Component {
  Ref<HunShiIcon> levelUpHunShiIcon;
  Ref<Text> texLevelUpHunShiName, texLevelUpResourceCost, texPower;
  Ref<ExtendImage> imgLevelUpResourceIcon;
  Ref<Button> btnLevelUp;
  Ref<SceneNode> levelUpResourceCost, maxLevel, attrNamePanel, curAttrPanel, nextAttrPanel, arrowGroup, nextAttrArrow;

  // The kind must not be null, as its level and attributes are read directly. The node texAttr is
  // the model for the lines of all three columns.
  void Show(HunShiProxy::Kind po, const Ref<SceneNode>& texAttr);
  void Fields(Binder& b) override;
};

struct HunShiInlayView : BaseUIView {
  static constexpr char kTemplate[] = "Template/HunShi/HunShiInlay";

  Ref<Text> texFightValue, texCondition, texAttr;
  Ref<Button> btnFight, btnSearch, btnPictorialBook, btnSuits;
  Ref<SceneNode> hunshiListPanel;
  std::vector<Ref<HunShiHole>> hunshiList;

  Ref<Toggle> unlock, levelUp, replace;
  // The two red points are optional in the template and may stay unbound.
  Ref<SceneNode> levelUpRedPoint, replaceRedPoint, unlockPanel, replacePanel;
  Ref<Text> texUnLockCondition, texUnlock;
  Ref<Button> btnUnlock;
  Ref<HunShiLevelUpPanel> levelUpPanel;
  Ref<DynamicInfinityListRenderer> replaceLoop;
  Ref<SceneNode> noStone;

  Ref<SceneNode> fightTips, fightTipsGroup, fightTipsAttr, pictorialBookPanel, suitsDot;
  Ref<Text> fightTipsPower;
  Ref<Button> btnCloseFightTips, btnClosePictorialBook;
  Ref<DynamicInfinityListRenderer> pictorialBookLoop;

  void UpdatePerSecond() override;  // the dot of the suits
  void Fields(Binder& b) override;
  void Created() override;
};

}  // namespace G

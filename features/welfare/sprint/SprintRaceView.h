/*
 * Declares the common page of the level and power races, the two pages derived from it, and the
 * row for one gear. The base owns the list and its scrolling, while a derived page supplies the
 * standing.
 */
#pragma once

#include "features/welfare/SprintProxy.h"
#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;
class ItemCell;

// A mark of a race with its rewards.
struct SprintItem : Component {
  Ref<ExtendImage> imgBg;
  Ref<Text> txtTitle;
  std::vector<Ref<ItemCell>> itemCells;
  Ref<SceneNode> txtTips, light, mask;
  Ref<Button> btnAward;

  void Fields(Binder& b) override;
  void setData(const SprintVo::Gear& gear) const;
};

// What the pages of the two races have in common.
struct SprintRaceView : BaseUIView {
  Ref<Text> txtLeftTime;
  Ref<SceneNode> sprintListParent;
  // The pattern that ShowGears makes its rows from.
  Ref<SprintItem> sprintItem;
  // Declared here so that the mediator can wire it for either race, but bound by the derived
  // pages, because its path differs. A further page must bind it too.
  Ref<Button> btnStronger;

  void Fields(Binder& b) override;
  // Reads the role's value when called, so it has to be called again after a change.
  virtual void ShowStanding() const = 0;
  void ShowGears(const std::vector<SprintVo::Gear>& gears);

 private:
  static int FirstInView(const std::vector<SprintVo::Gear>& gears);
  static Routine ScrollWhenLaidOut(Ref<SceneNode> list, int first);
};

struct SprintLevelView : SprintRaceView {
  static constexpr char kTemplate[] = "Template/Sprint/SprintLevelView";

  Ref<Text> texLevel;

  void Fields(Binder& b) override;
  void ShowStanding() const override;
};

struct SprintPowerView : SprintRaceView {
  static constexpr char kTemplate[] = "Template/Sprint/SprintPowerView";

  Ref<SceneNode> numRoot;

  void Fields(Binder& b) override;
  void ShowStanding() const override;
};

}  // namespace G

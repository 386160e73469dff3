/*
 * Declares the parts of the seven-day window and of its quest rows; neither type holds state
 * beyond those refs. Fields fills them from the template, then OnRenderer draws a row from its
 * data and HighlightDay marks a day's button.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

// Forward declarations are enough, as the types are only named inside Ref here. Code that calls
// into them needs their headers.
class DynamicInfinityListRenderer;
class ItemIconCell;
class SevenDayTargetCellList;
class ShowModelView;

// A quest of a page.
struct SevenDayTargetTaskItemCell : DynamicInfinityItem {
  Ref<Text> txtName, txtCondition, txtDes;
  std::vector<Ref<ItemIconCell>> listAward;
  Ref<Button> btnReceive, btnGoto;
  Ref<SceneNode> imgReceive;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct SevenDayTargetView : BaseUIView {
  static constexpr char kTemplate[] = "Template/SevenDayTarget/SevenDayTargetView";

  // By day.
  std::vector<Ref<Button>> BtnTglDayList;
  std::vector<Ref<Text>> txtDayList;
  // Parallel to the buttons and texts above: one index means the same day in every list.
  std::vector<Ref<SceneNode>> imgDayTglPreList, imgDayTglHightList, imgDayRedPointList;

  Ref<Text> txtCountdown;
  Ref<Button> btnClose;

  // The grand prize and the track.
  Ref<Text> txtModelName, txtCondition, txtScore;
  Ref<ShowModelView> showModelView;
  Ref<SceneNode> effectRoot;
  Ref<SevenDayTargetCellList> targetList;

  // The pages.
  Ref<SceneNode> goTabToggleRoot, goTask, goPackage, imgBuy;
  Ref<DynamicInfinityListRenderer> listTask;
  std::vector<Ref<ItemIconCell>> listItem;
  Ref<Text> txtOriginalPrice, txtCurPrice;
  Ref<Button> btnBuy;

  void Fields(Binder& b) override;
  void HighlightDay(int day) const;  // from 1; 0 for none
};

}  // namespace G

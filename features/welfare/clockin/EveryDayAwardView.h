/*
 * Declares the page of the clock-in and its two kinds of cell, which share a base for the reward,
 * the day and the claim state. The Refs are filled by Fields, and the mediator then calls the Show
 * methods with data from EveryDayAwardProxy.
 */
#pragma once

#include "features/welfare/EveryDayAwardProxy.h"
#include "ui/BaseUIView.h"

namespace G {

// Declarations are enough for the Ref members; code that calls into these widgets includes their
// headers.
class ExtendImage;
class ItemCell;
class ShowModelView;

// What both kinds of cell have.
struct ClockInCell : Component {
  Ref<ItemCell> itemCell;
  Ref<Button> btnGet;
  Ref<SceneNode> redPoint, mask;
  Ref<Text> txtDay;

  void Fields(Binder& b) override;
  void ShowReward(int day, Reward reward);
  // Virtual because the mediator also draws through a ClockInCell reference, and the daily cell
  // has backgrounds to switch as well.
  virtual void ShowState(Claim state);
};

struct EveryDayAwardCell : ClockInCell {
  std::vector<Ref<SceneNode>> bgStates;  // the second while it can be signed
  Ref<SceneNode> imgVip;
  Ref<Text> txtVip, txtCount;

  void Fields(Binder& b) override;
  void Show(const EveryDayAwardProxy::EveryDayAwardItem& item);
  void ShowState(Claim state) override;
};

// Differs from the base only in where its button and day text lie.
struct EveryDayCumulativeAwardCell : ClockInCell {
  void Fields(Binder& b) override;
};

struct EveryDayAwardView : BaseUIView {
  static constexpr char kTemplate[] = "Template/EveryDayAward/EveryDayAwardView";

  Ref<ShowModelView> showModelView;
  Ref<ExtendImage> bgLoader1;
  Ref<Text> txtNeedSignDay, txtCount;
  Ref<ScrollView> scrollRect;
  Ref<SceneNode> panelEveryDayAward;
  Ref<EveryDayAwardCell> everyDayAwardCell;  // of the first day; the others are its copies
  std::vector<Ref<EveryDayCumulativeAwardCell>> everyDayCumulativeAwardCells;
  Ref<Slider> sliderDay;
  // In the order spring, summer, autumn, winter, which DateCard's season number indexes from 1.
  std::array<Ref<SceneNode>, 4> seasons;
  Ref<Text> txtMonth, txtDay2, txtYi, txtNongLi, txtFestivalDay, txtDate;

  void Fields(Binder& b) override;
  void ShowMilestone(const EveryDayAwardProxy::EveryDayAwardItem* next);  // some periods have none
  void ShowDate(const EveryDayAwardProxy::DateCard& today);
  static std::string NumberToChinese(int number);
};

}  // namespace G

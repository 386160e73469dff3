/*
 * A page of the new-server panel that repeats one row template for each reward of an activity. The
 * mediator owns the choice of activity and the order of the rows, and pushes both into the view;
 * the rows keep no data of their own beyond their widgets and report a claim through the callback
 * they are given.
 */
#pragma once

#include "features/events/NewAreaActivitySVO.h"
#include "features/events/newarea/NewAreaPage.h"
#include "ui/Window.h"

namespace G {

struct TotalRechargeTypeGoldItemView : Component {
  Ref<Text> txtDes, txtProgress, txtState, txtAddition;
  Ref<SceneNode> parent;
  Ref<Button> btnTakeReward;
  // Sits on the node of `btnTakeReward`, to be switched without it.
  Ref<Image> imgTakeReward;

  void Fields(Binder& b) override;
  void setData(const ItemDataPo& row, const NewAreaActivitySVO& vo, std::function<void()> actionTakeReward);

 private:
  void setState(Claim state);
};

struct TotalRechargeGoldView : BaseUIView {
  static constexpr char kTemplate[] = "Template/ActivityNotify/TotalRechargeGoldPage", kHighlight[] = "47F675FF";

  Ref<Text> txtTotal, txtDes, txtLeftTime;
  Ref<TotalRechargeTypeGoldItemView> itemTemplate;
  Ref<SceneNode> parent;
  Ref<Button> btnCharge;
  // Null until the first setData() of the mediator; Frame() reads the time left from it.
  Ptr<NewAreaActivitySVO> data;

  // A label, then its value in the page's colour.
  static std::string Labelled(int textId, std::string_view value);

  void Fields(Binder& b) override;
  void Frame() override;
};

// The rewards for the recharged total, each to be taken once.
class TotalRechargeGoldMediator : public WindowMediator<TotalRechargeGoldView> {
 public:
  TotalRechargeGoldMediator();

 private:
  void Enter(const Ptr<PageEnterData>& data);
  void setData();
  std::vector<ItemDataPo> SortedRows(const NewAreaActivitySVO& vo) const;

  Row<StartSLabelPo> StartLPo;
};

}  // namespace G

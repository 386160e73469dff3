/*
 * Declares the page of timed rewards: a slot that adds its hours and a labelled button to the
 * common reward slot, the view with two of them, and the mediator that fills both.
 */
#pragma once

#include "features/events/exciting/ExcitingSlotView.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct ExcitingSpecialTimeBaseVo;

struct SpecialTimeItemView : ExcitingSlotView {
  Ref<Text> txtTime, txtButton;
  Ref<Button> button;

  void Fields(Binder& b) override;
  void SetData(const ExcitingSpecialTimeBaseVo& slot, Claim state) const;
  // Returns a text id, not a text. The hour matters only for NotYet, and endHour itself no longer
  // belongs to the slot.
  static int ButtonText(Claim state, int endHour);
};

struct SpecialTimeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/SpecialTime/SpecialTimeView";
  Ref<Text> TxtCountDown;
  Ref<SpecialTimeItemView> noon, night;

  void Fields(Binder& b) override;
};

// The page of rewards that wait at noon and at night.
class SpecialTimeMediator : public WindowMediator<SpecialTimeView> {
 public:
  static constexpr char NAME[] = "SpecialTimeMeditor";

  SpecialTimeMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void InitView();
  void UpdateView();
  void CloseView() { view.Close(); }
};

}  // namespace G

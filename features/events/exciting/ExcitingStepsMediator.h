#pragma once

#include "features/events/ExcitingActivityVo.h"
#include "features/events/exciting/ExcitingTargetRow.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class DynamicInfinityListRenderer;

struct ExcitingStepRow : ExcitingTargetRow {
  Ref<Text> txtName;

  void Fields(Binder& b) override;
  void ShowStep(ExcitingActivityType kind, void (*claim)(int id)) const;
};

struct ExcitingRechargeItemView : ExcitingStepRow {
  void OnRenderer() override;
};

struct ExcitingCostItemView : ExcitingStepRow {
  void OnRenderer() override;
};

struct ExcitingStepsView : BaseUIView {
  static constexpr char kList[] = "Loop Vertical Scroll Rect/List";

  Ref<DynamicInfinityListRenderer> LoopScrollRect;
  Ref<Text> txtLeftTime;

  void Fields(Binder& b) override;
};

struct ExcitingRechargeView : ExcitingStepsView {
  void Fields(Binder& b) override;
};

struct ExcitingCostView : ExcitingStepsView {
  void Fields(Binder& b) override;
};

// A page of steps that a total reaches one by one: of recharging or of spending.
class ExcitingStepsMediator : public WindowMediator<ExcitingStepsView> {
 public:
  void Hide() { view.Adopt({}); }

 protected:
  struct Names {
    const char *mediator, *show, *update, *hide;
  };
  ExcitingStepsMediator(ExcitingActivityType kind, const Names& names);

 private:
  void Show(const Any& page);
  void Refresh();

  const ExcitingActivityType kind_;
};

struct ExcitingRechargeMediator : ExcitingStepsMediator {
  ExcitingRechargeMediator();
};

struct ExcitingCostMediator : ExcitingStepsMediator {
  ExcitingCostMediator();
};

}  // namespace G

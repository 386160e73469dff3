/*
 * Declares the two step pages, for recharging and for spending. The mediator base does the work on
 * the common view PayStepsView; the derived mediators only pass it their kind and their notes.
 * Likewise the rows share ShowStep and differ in the kind and the claim request they give it.
 */
#pragma once

#include "features/events/ExcitingActivityVo.h"
#include "features/events/widgets/PayTargets.h"
#include "ui/Window.h"

namespace G {

struct ExcitingStepRow : PayStepRow {
  void ShowStep(ExcitingActivityType kind, void (*claim)(int id)) const;
};

struct ExcitingRechargeItemView : ExcitingStepRow {
  void OnRenderer() override;
};

struct ExcitingCostItemView : ExcitingStepRow {
  void OnRenderer() override;
};

struct ExcitingRechargeView : PayStepsView {
  static constexpr char kTemplate[] = "Template/ExcitingActivities/ExcitingRechargeView";
  void Fields(Binder& b) override;
};

struct ExcitingCostView : PayStepsView {
  static constexpr char kTemplate[] = "Template/ExcitingActivities/ExcitingCostView";
  void Fields(Binder& b) override;
};

// A page of steps that a total reaches one by one: of recharging or of spending.
class ExcitingStepsMediator : public WindowMediator<PayStepsView> {
 public:
  void Hide() { view.Adopt({}); }

 protected:
  struct Names {
    const char* mediator;
    NoteName<Ref<SceneNode>> show;
    NoteName<> update, hide;
  };
  // The names are used only during construction, to bind the notes; just the kind is kept, as
  // later calls need it to find their data.
  ExcitingStepsMediator(ExcitingActivityType kind, const Names& names);

 private:
  void Show(const Ref<SceneNode>& page);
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

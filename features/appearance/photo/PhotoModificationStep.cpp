/*
 * Keeps the undo history of a photo as pairs of states, before and after. current_ counts the
 * steps in force: going back sends the former state of the last one, going forward the later state
 * of the next.
 */
#include "features/appearance/photo/PhotoModificationStep.h"

namespace G {

PhotoModificationStep::PhotoModificationStep() {
  using enum PhotoModificationType;
  // Filters and effects are left out, so they make no steps.
  for (const auto type : {MovePosition, Delete, Mirror, ScaleAndRotate, TxtChange, CreateNew}) {
    Add(type, [this](const Notification& note) {
      const auto state = [&](int i) { return note.Params.at(i).As<Ptr<ModificationData>>(); };
      Record({state(0), state(1)});
    });
  }
}

void PhotoModificationStep::Back2StepAndApply() {
  if (HasPrevModify()) Send(StepModify::Apply, {steps_.at(--current_).before});
}

void PhotoModificationStep::Forward2StepAndApply() {
  if (HasNextModify()) Send(StepModify::Apply, {steps_.at(current_++).after});
}

void PhotoModificationStep::Record(const Step& step) {
  // A change that ends where it began makes no step.
  if (*step.before == *step.after) return;
  // Cuts off the undone steps: with 5 recorded and current_ at 3, the last 2 go, the new one
  // becomes the fourth and current_ is 4.
  steps_.resize(current_++);
  steps_.push_back(step);
  Send(StepModify::Update);
}

void PhotoModificationStep::ClearModifyStep() {
  steps_.clear();
  current_ = 0;
}

}  // namespace G

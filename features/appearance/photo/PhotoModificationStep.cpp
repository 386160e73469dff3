#include "features/appearance/photo/PhotoModificationStep.h"

#include "util/DebugUtil.h"

namespace G {

PhotoModificationStep::PhotoModificationStep() {
  struct Recorder {
    PhotoModificationType type;
    const char* logged;
    std::size_t datum;  // of two states the second is the one after the change
  };
  using enum PhotoModificationType;
  static constexpr Recorder kRecorders[] = {
      {MovePosition, "OnMovePosition", 1},
      {Delete, "OnDelete", 0},
      {Mirror, "OnMirror", 1},
      {ScaleAndRotate, "OnScaleAndRotate G.ModificationData", 1},
      {TxtChange, "OnTxtChange", 1},
      {CreateNew, "OnCreateNew", 0},
  };
  for (const Recorder& recorder : kRecorders) {
    Add(recorder.type, [this, recorder](const Notification& note) {
      DebugUtil::log(recorder.logged, DebugUtil::INFO);
      AddAndSetCurrent(note.Params.at(recorder.datum).As<Ptr<ModificationData>>());
    });
  }
  ClearModifyStep();
}

void PhotoModificationStep::Back2StepAndApply() {
  if (HasPrevModify()) StepTo(current_ - 1);
}

void PhotoModificationStep::Forward2StepAndApply() {
  if (HasNextModify()) StepTo(current_ + 1);
}

void PhotoModificationStep::StepTo(std::size_t step) {
  Send(StepModify::Apply, {steps_.at(step)});
  current_ = step;
}

void PhotoModificationStep::AddAndSetCurrent(const Ptr<ModificationData>& data) {
  steps_.resize(++current_);
  steps_.push_back(data);
  Send(StepModify::Update);
}

void PhotoModificationStep::ClearModifyStep() {
  steps_ = {New<ModificationData>()};
  current_ = 0;
}

}  // namespace G

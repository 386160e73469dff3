#pragma once

#include "features/appearance/photo/ModificationData.h"
#include "framework/Notifier.h"

namespace G {

// The edit history of a photo. It records what the stickers report, and steps back and forth by sending them the state
// of the neighbouring step.
class PhotoModificationStep : public Notifier {
 public:
  PhotoModificationStep();

  bool HasNextModify() const { return current_ + 1 < steps_.size(); }
  bool HasPrevModify() const { return current_ > 1; }  // the head is no state to go back to
  void Back2StepAndApply();
  void Forward2StepAndApply();
  void AddAndSetCurrent(const Ptr<ModificationData>& data);  // what was undone is given up
  void ClearModifyStep();

 private:
  void StepTo(std::size_t step);

  std::vector<Ptr<ModificationData>> steps_;  // behind an empty head
  std::size_t current_ = 0;
};

}  // namespace G

#pragma once

#include "features/appearance/photo/ModificationData.h"
#include "framework/Notifier.h"

namespace G {

// The edit history of a photo. It records what the stickers report, and steps back and forth by sending them the state
// before or after a change.
class PhotoModificationStep : public Notifier {
 public:
  PhotoModificationStep();

  bool HasNextModify() const { return current_ < steps_.size(); }
  bool HasPrevModify() const { return current_ > 0; }
  void Back2StepAndApply();
  void Forward2StepAndApply();
  void ClearModifyStep();

 private:
  struct Step {
    Ptr<ModificationData> before, after;
  };

  void Record(const Step& step);  // what was undone is given up

  std::vector<Step> steps_;
  std::size_t current_ = 0;  // how many of them are done
};

}  // namespace G

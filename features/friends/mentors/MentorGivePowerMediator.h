#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct MentorGivePowerView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Master/MasterGivePowerView";

  void Fields(Binder& b) override;

  Ref<Text> student, studyPoints;
  std::vector<Ref<Button>> kinds;
  Ref<Button> btnClose;
};

// The student stands before the teacher, who chooses what to pass on.
class MentorGivePowerMediator : public WindowMediator<MentorGivePowerView> {
 public:
  MentorGivePowerMediator();

 private:
  void Open();
  void Refresh();
  void Bind();
};

}  // namespace G

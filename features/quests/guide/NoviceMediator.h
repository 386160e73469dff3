#pragma once

#include "features/quests/guide/NoviceView.h"
#include "ui/Window.h"

namespace G {

// Shows the step of the walkthrough that a trigger names. The server keeps no record of these, so the device remembers
// which ones a role has had.
class NoviceMediator : public WindowMediator<NoviceView> {
 public:
  NoviceMediator();

 private:
  static std::string DoneKey(int group, int step);
  void OnTrigger(int trigger);
};

}  // namespace G

#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

// What is left in the peach robbery, and the way out.
struct PeachRobberyView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Battle/PeachRobberyView";

  Ref<Text> monsters, treasures, players;
  Ref<Button> btnLeave;

  void Fields(Binder& b) override;
};

class PeachRobberyMediator : public WindowMediator<PeachRobberyView> {
 public:
  PeachRobberyMediator();

 private:
  void Show();
  void ShowCounts();
  void Close() { view.Close(); }
};

}  // namespace G

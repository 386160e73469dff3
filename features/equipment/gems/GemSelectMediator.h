#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class DynamicInfinityListRenderer;

struct GemSelectView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Gem/GemSelect";

  Ref<DynamicInfinityListRenderer> loopList;
  Ref<Button> btnClose, btnFill, btnExchange;

  void Fields(Binder& b) override;
};

// A window of its own in which a gem is chosen for the slot in focus.
class GemSelectMediator : public WindowMediator<GemSelectView> {
 public:
  GemSelectMediator();

 private:
  void Show();
  void Initialise();
  void Inlay();
  void Close() { view.Close(); }
};

}  // namespace G

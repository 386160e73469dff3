#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

enum class CompeteResultState;

struct CompeteResultView : BaseUIView {
  static constexpr char kTemplate[] = "UI/Compete/CompeteResultView";

  Ref<Image> img;

  void Fields(Binder& b) override;
  void setData(CompeteResultState result);
};

// Shows how a duel has ended, until the player leaves its scene.
class CompeteResultMediator : public WindowMediator<CompeteResultView> {
 public:
  CompeteResultMediator();

 private:
  void Show(CompeteResultState result);
  void Close() { view.Close(true, true); }
};

}  // namespace G

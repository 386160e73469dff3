#pragma once

#include "features/role/others/CheckInforEntryView.h"
#include "ui/Window.h"

namespace G {

// Shows another player's role, and opens the windows of other features for it.
class CheckInforMediator : public WindowMediator<CheckInforEntryView> {
 public:
  CheckInforMediator();

 private:
  void Show(const Ptr<CheckInforEntryVO>& role);
  void Bind();
  void CloseView() { view.Close(); }
  void Closed() override;
};

}  // namespace G

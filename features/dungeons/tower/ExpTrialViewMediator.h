#pragma once

#include "features/dungeons/tower/ExpTrialView.h"
#include "net/Asked.h"
#include "ui/Window.h"

namespace G {

// Opens the trial's window on a fresh record, resets the floor and enters it.
class ExpTrialViewMediator : public WindowMediator<ExpTrialView> {
 public:
  ExpTrialViewMediator();

 private:
  void Open(const std::optional<int>& state);
  void Show();
  void Hide() { view.Close(true, true); }
  void Refresh();
  void OnInfo();

  void AskToReset();
  void Challenge();
  void EnterDungeon();

  bool isRequstOpenView = false;  // others fetch the record too
  Asked<int> resetting_;          // how often by then: another would be paid for nothing
};

}  // namespace G

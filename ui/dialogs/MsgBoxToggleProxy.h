#pragma once

#include "framework/GameFacade.h"

namespace G {

// A question with a switch such as "don't ask again".
class MsgBoxToggleProxy : public GameProxy {
 public:
  static MsgBoxToggleProxy& Instance() { return Module<MsgBoxToggleProxy>(); }

  void ShowMsgBox(const Str& msg, std::function<void()> actionOk, std::function<void()> actionCancel,
                  std::function<void(bool)> actionToggleChange, bool defaultToggleValue);
  void ResetAll();
  void ChangeToggleValue(bool value);

  std::function<void()> actionOk, actionCancel;
  std::function<void(bool)> actionToggleChange;
  Str msg;
  bool toggleValue = false;
  int asked = 0;  // counts the questions
};

}  // namespace G

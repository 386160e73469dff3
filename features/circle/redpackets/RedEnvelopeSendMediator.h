#pragma once

#include "features/circle/redpackets/RedEnvelopeSendView.h"
#include "ui/Window.h"
#include "ui/keyboard/SmallKeyboardKeyValue.h"

namespace G {

// Lets the player make a red packet for the world or the guild, or choose a welfare packet.
class RedEnvelopeSendMediator : public WindowMediator<RedEnvelopeSendView> {
 public:
  RedEnvelopeSendMediator();

 private:
  using KeySources = SmallKeyboardKeyValue::KeySources;

  void showView(RedEnvelopeType type);
  void hideView();
  void Bind();
  void BindTab(Toggle& tab, RedEnvelopeType type);
  void setViewByType(RedEnvelopeType type);
  void setConstraint(RedEnvelopeType type);
  void ShowWelfare();
  void OpenKeyboard(const RedEnvelopeAmount& amount, KeySources source);
  void OnKeyboard(SmallKeyboardKeyValue::KeyValue key, const Str& source);
  void Type(RedEnvelopeAmount& amount, SmallKeyboardKeyValue::KeyValue key);
  void onSendClick();

  int inputcount = 0;  // digits since the keyboard was opened
};

}  // namespace G

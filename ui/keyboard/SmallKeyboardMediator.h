#pragma once

#include "ui/Window.h"
#include "ui/keyboard/SmallKeyboardKeyValue.h"

namespace G {

// A key of the number keyboard. Its value is set in the template.
class SmallKeyView : public Component {
 public:
  using KeyValue = SmallKeyboardKeyValue::KeyValue;

  KeyValue m_keyValue = KeyValue::Zero;
  Ref<Button> m_btnClickKey;
  Ref<Text> m_textKey;

 protected:
  void Fields(Binder& b) override;
};

class SmallKeyboardView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/Common/SmallKeyboard/SmallKeyboardView";

  Ref<Button> m_btnClose;  // all that lies around the keys

 protected:
  void Fields(Binder& b) override;
};

// Opens the number keyboard beside a window's number field and sends that window each key.
class SmallKeyboardMediator : public WindowMediator<SmallKeyboardView> {
 public:
  SmallKeyboardMediator();

 private:
  using KeyValue = SmallKeyboardKeyValue::KeyValue;
  void ShowKeyboardView(const Ref<SceneNode>& place, const Str& source);
  void OnClickKey(KeyValue key);

  Str m_body;  // the window that opened it
};

}  // namespace G

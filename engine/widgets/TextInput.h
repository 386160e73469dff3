#pragma once

#include "engine/widgets/Control.h"

namespace engine {

class Text;

// A line or a box that the player types into.
class TextInput : public Control {
 public:
  Event<const std::string&> changed;  // the handler may set the text again
  Event<const std::string&> endEdit;
  Event<> selected, deselected;
  Ref<Text> label;           // shows the text
  Ref<Graphic> placeholder;  // shown while there is none and nobody types

  const std::string& GetText() const { return text_; }
  // Cut to the limit; raises `changed` when it does.
  void SetText(std::string_view text);
  template <class T>
  requires requires(const T& text) {
    { text.Text() } -> std::convertible_to<std::string_view>;
  }
  void SetText(const T& text) { SetText(std::string_view(text.Text())); }
  void SetQuietly(std::string_view text);
  int limit = 0;                        // of characters; 0: none
  int Caret() const { return caret_; }  // in characters
  void SetCaret(int caret);

  bool HasFocus() const { return focus_; }
  void Focus();
  void EndFocus();
  // As the player does at the caret, once the field has the focus. A line ends with "\n".
  void Type(std::string_view text);
  void Back();
  bool manyLines = false;

 protected:
  void Fields(Binder& b) override;
  void Turned(bool on) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  void Change(std::string text, int caret);
  void Show();
  void ShowPlaceholder() const;

  std::string text_;
  int caret_ = 0;
  bool focus_ = false;
};

}  // namespace engine

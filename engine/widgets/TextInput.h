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
  std::function<void()> onSubmit;  // the player has ended a line by Enter
  Ref<Text> label;                 // shows the text
  Ref<Graphic> placeholder;        // shown while there is none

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
  Vector2 CaretTop(int caret) const;  // the upper end of its line, in the label's own space

  bool HasFocus() const { return focus_; }
  void Focus();
  void EndFocus();
  // The field before or behind this one, among those that a finger reaches, in the order of reading. None: the first.
  static Ref<TextInput> Next(const TextInput* from, bool back = false);

  // As the player does at the caret, once the field has the focus. A line ends with "\n".
  void Type(std::string_view text);
  void Paste(std::string_view text);  // ends no line
  // What an input method holds back until it is chosen: only shown, underlined at the caret. Empty: nothing any more.
  void Compose(std::string_view letters);
  int Composed() const;  // so many characters
  void Back();
  void Delete();
  // All is marked: what comes next takes its place.
  void Mark();
  bool IsMarked() const { return marked_; }
  std::string Marked() const;  // for the clipboard; nothing of a secret
  bool manyLines = false;

 protected:
  void Fields(Binder& b) override;
  void Turned(bool on) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  void Change(std::string text, int caret);
  void Erase(int from);  // the character behind a place
  int CaretAt(Vector2 place) const;
  bool IsInSight() const;
  void Show();
  void KeepCaretInSight();
  void ShowPlaceholder() const;

  std::string text_, composed_;
  int caret_ = 0;
  bool focus_ = false, marked_ = false;
};

}  // namespace engine

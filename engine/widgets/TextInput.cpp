#include "engine/widgets/TextInput.h"

#include "engine/canvas/EventSystem.h"
#include "engine/core/Utf8.h"
#include "engine/scene/Binder.h"
#include "engine/widgets/Text.h"

namespace engine {

void TextInput::Fields(Binder& b) {
  Control::Fields(b);
  b.PartIfAny(label, "Text");
  b.PartIfAny(placeholder, "Placeholder");
  b.Field(label, "label");
  b.Field(placeholder, "placeholder");
  b.Field(text_, "text");
  b.Field(limit, "limit");
  b.Field(manyLines, "manyLines");
  b.Field(changed, "changed");
  b.Field(endEdit, "endEdit");
}

void TextInput::Turned(bool on) {
  if (on) {
    Show();
  } else {
    EndFocus();
  }
}

void TextInput::SetText(std::string_view text) {
  const std::string old = text_;
  SetQuietly(text);
  if (text_ != old) changed.Raise(std::string(text_));  // a copy: the handler may set it again
}

void TextInput::SetQuietly(std::string_view text) {
  text_ = limit > 0 ? text.substr(0, CharacterAt(text, limit)) : text;
  SetCaret(CountCharacters(text_));
  Show();
}

void TextInput::SetCaret(int caret) { caret_ = std::clamp(caret, 0, CountCharacters(text_)); }

void TextInput::Show() {
  if (label) label->SetText(text_);
  if (placeholder) placeholder->SetEnabled(text_.empty());
}

void TextInput::Focus() {
  if (focus_ || !IsInteractable()) return;
  focus_ = true;
  SetCaret(CountCharacters(text_));
  EventSystem::Select(RefTo(&Node()));
  selected.Raise();
}

void TextInput::EndFocus() {
  if (!focus_) return;
  focus_ = false;
  endEdit.Raise(std::string(text_));
  deselected.Raise();
}

void TextInput::Type(std::string_view text) {
  if (!focus_) return;
  const bool ends = !manyLines && text.find('\n') != text.npos;
  if (ends) text = text.substr(0, text.find('\n'));
  if (limit > 0) text = text.substr(0, CharacterAt(text, limit - CountCharacters(text_)));
  if (!text.empty()) {
    const int caret = caret_ + CountCharacters(text);
    Change(std::string(text_).insert(CharacterAt(text_, caret_), text), caret);
  }
  if (ends) EndFocus();
}

void TextInput::Back() {
  if (!focus_ || caret_ == 0) return;
  const std::size_t from = CharacterAt(text_, caret_ - 1), to = CharacterAt(text_, caret_);
  Change(std::string(text_).erase(from, to - from), caret_ - 1);
}

void TextInput::Change(std::string text, int caret) {
  text_ = std::move(text);
  SetCaret(caret);
  Show();
  changed.Raise(std::string(text_));
}

bool TextInput::PointerEvent(PointerKind kind, PointerData& data) {
  if (kind == PointerKind::Click) Focus();
  if (kind == PointerKind::Deselect) EndFocus();
  return Control::PointerEvent(kind, data);
}

}  // namespace engine

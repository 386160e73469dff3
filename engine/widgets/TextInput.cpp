#include "engine/widgets/TextInput.h"

#include "engine/canvas/EventSystem.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/PlainText.h"
#include "engine/core/Utf8.h"
#include "engine/scene/Binder.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Records.h"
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

// Where no template has a place for the text, it fills the field.
static Ref<Text> MakeInputLabel(const TextInput& input) {
  constexpr float kMargin = 10;
  constexpr int kSize = 20;
  input.Node().GetOrAdd<Mask>();  // a long text ends at the edge
  const auto label = SceneNode::Make("Text", RefTo(&input.Node()))->Add<Text>();
  label->Node().SetLayer(input.Node().Layer());
  label->Box().SetAnchors({0, 0}, {1, 1});
  label->Box().SetOffsetMin({kMargin, 0});
  label->Box().SetOffsetMax({-kMargin, 0});
  label->SetFontSize(kSize);
  label->SetAlignment(input.manyLines ? TextAnchor::UpperLeft : TextAnchor::MiddleLeft);
  label->SetWraps(input.manyLines);
  return label;
}

void TextInput::Turned(bool on) {
  if (on) {
    if (!label) label = MakeInputLabel(*this);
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
  text_ = PlainText::In(std::string(limit > 0 ? text.substr(0, CharacterAt(text, limit)) : text));
  SetCaret(CountCharacters(text_));
  Show();
}

void TextInput::SetCaret(int caret) { caret_ = std::clamp(caret, 0, CountCharacters(text_)); }

void TextInput::Show() {
  if (label) {
    label->SetText(text_);
    // The end of a line that is too long is where the player types.
    const bool inLine =
        !manyLines && (label->Alignment() == TextAnchor::MiddleLeft || label->Alignment() == TextAnchor::MiddleRight);
    if (inLine) {
      const bool fits = label->PreferredWidth() <= label->Box().Width();
      label->SetAlignment(fits ? TextAnchor::MiddleLeft : TextAnchor::MiddleRight);
    }
  }
  ShowPlaceholder();
}

void TextInput::ShowPlaceholder() const {
  if (placeholder) placeholder->SetEnabled(text_.empty() && !focus_);
}

void TextInput::Focus() {
  if (focus_ || !IsInteractable()) return;
  focus_ = true;
  SetCaret(CountCharacters(text_));
  ShowPlaceholder();
  EventSystem::Select(RefTo(&Node()));
  selected.Raise();
}

void TextInput::EndFocus() {
  if (!focus_) return;
  focus_ = false;
  ShowPlaceholder();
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
  text_ = PlainText::In(std::move(text));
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

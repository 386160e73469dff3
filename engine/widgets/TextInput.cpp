/*
 * Edits a text of one line or many in a label. Typing, pasting and erasing need the focus and end
 * in Change, which stores the text, places the caret, shows both and raises `changed`. Letters
 * still being composed stand in composed_: they are shown at the caret but aren't part of the text
 * until typed. A click or Focus starts an edit; a newline in a single line, a deselect or being
 * turned off ends it through EndFocus.
 */
#include "engine/widgets/TextInput.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/PlainText.h"
#include "engine/core/Utf8.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "engine/widgets/SecretText.h"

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
    Node().GetOrAdd<Mask>();  // a long text ends at the edge
    if (!label) label = MakeInputLabel(*this);
    Show();
  } else {
    EndFocus();
  }
}

void TextInput::SetText(std::string_view text) {
  const std::string old = text_;
  // Compared after storing, since the limit may cut the new text back to the old one.
  SetQuietly(text);
  if (text_ != old) changed.Raise(std::string(text_));  // a copy: the handler may set it again
}

void TextInput::SetQuietly(std::string_view text) {
  text_ = PlainText::In(std::string(limit > 0 ? text.substr(0, CharacterAt(text, limit)) : text));
  SetCaret(CountCharacters(text_));
  Show();
}

void TextInput::SetCaret(int caret) {
  caret_ = std::clamp(caret, 0, CountCharacters(text_));
  marked_ = false;
  if (label) KeepCaretInSight();
}

Vector2 TextInput::CaretTop(int caret) const {
  const std::string& text = label->GetText();
  std::size_t place = 0;  // of 16 bits, as the mesh counts
  for (std::size_t at = 0, end = CharacterAt(text, caret); at < end;) place += NextCharacter(text, at) > 0xFFFF ? 2 : 1;
  const auto& corners = label->Mesh().vertices;
  // A unit has four corners, the first at its top left: after an emoji and an "a", place is 3 and
  // the corner number 12.
  if (place * 4 < corners.size()) return Vector2(corners[place * 4].position);
  // Past the last unit there is no quad, so the second corner of the last one serves, its top
  // right.
  if (!corners.empty()) return Vector2(corners[corners.size() - 3].position);
  const Rect area = label->Box().Area();
  const bool fromTop = label->Alignment() <= TextAnchor::UpperRight;
  return {area.x, fromTop ? area.Max().y : area.Center().y + static_cast<float>(label->FontSize()) / 2};
}

int TextInput::CaretAt(Vector2 place) const {
  constexpr float kLine = 100;  // the line counts before the place in it
  const float half = static_cast<float>(label->FontSize()) / 2;
  std::vector<float> ways;
  for (int caret = 0; caret <= CountCharacters(text_); ++caret) {
    const Vector2 top = CaretTop(caret);
    // Measured to the middle of the line. One unit off in height weighs as much as 100 across, so
    // the caret stays in the clicked line.
    ways.push_back(std::abs(top.x - place.x) + kLine * std::abs(top.y - half - place.y));
  }
  return static_cast<int>(std::ranges::min_element(ways) - ways.begin());
}

void TextInput::Show() {
  if (label) {
    label->SetText(std::string(text_).insert(CharacterAt(text_, caret_), composed_));
    KeepCaretInSight();
  }
  ShowPlaceholder();
}

// Of a line that is too long, that end is seen at which the player types.
void TextInput::KeepCaretInSight() {
  const auto side = label->Alignment();
  if (manyLines || (side != TextAnchor::MiddleLeft && side != TextAnchor::MiddleRight)) return;
  // A line that fits stays at the left; in a longer one caret 3 of 10 shows the start and caret 5
  // the end.
  const bool begins = caret_ * 2 < CountCharacters(text_) || label->PreferredWidth() <= label->Box().Width();
  label->SetAlignment(begins ? TextAnchor::MiddleLeft : TextAnchor::MiddleRight);
}

void TextInput::ShowPlaceholder() const {
  if (placeholder) placeholder->SetEnabled(text_.empty() && composed_.empty());
}

void TextInput::Focus() {
  if (focus_ || !IsInteractable()) return;
  // Set before the calls below, so that a handler that asks for the focus again returns at once.
  focus_ = true;
  SetCaret(CountCharacters(text_));
  ShowPlaceholder();
  EventSystem::Select(RefTo(&Node()));
  selected.Raise();
}

void TextInput::EndFocus() {
  if (!focus_) return;
  // Has to come first: without the focus Compose returns at once, and the letters would stay on
  // show.
  Compose("");
  focus_ = false;
  ShowPlaceholder();
  endEdit.Raise(std::string(text_));
  deselected.Raise();
}

bool TextInput::IsInSight() const {
  const auto canvas = Canvas::Of(Node());
  const auto camera = canvas ? canvas->Camera() : nullptr;
  const Vector3 middle = Node().Transform().ToWorld(Box().Area().Center());
  PointerData finger;
  finger.position = camera ? camera->WorldToScreen(middle) : middle;
  // Tests as if a finger touched the middle: what lies on top there must belong to this field.
  const auto hits = EventSystem::HitList(finger);
  return !hits.empty() && hits.front()->IsBelow(Node());
}

Ref<TextInput> TextInput::Next(const TextInput* from, bool back) {
  auto fields = World::FindAll<TextInput>();
  std::erase_if(fields, [&](const auto& field) {
    // The field to start from stays even when hidden, or its neighbours could not be found.
    return field.Get() != from && !(field->IsLive() && field->IsInteractable() && field->IsInSight());
  });
  if (fields.empty()) return {};
  std::ranges::sort(fields, {}, [](const auto& field) {
    const Vector3 place = field->Node().Transform().Position();
    // Top to bottom, then left to right. Rounding puts fields at 100.2 and 99.8 into one row.
    return std::pair(-std::round(place.y), place.x);
  });
  const auto count = std::ssize(fields);
  const auto at = std::ranges::find(fields, from, &Ref<TextInput>::Get) - fields.begin();
  if (at == count) return fields.at(back ? count - 1 : 0);
  // Wraps round: of three fields, back from the first is (0 + 2) % 3, the last. A field alone
  // leads to itself.
  return fields.at((at + (back ? count - 1 : 1)) % count);
}

void TextInput::Compose(std::string_view letters) {
  // Unchanged letters return before the marked text is deleted, so Type can end a composition and
  // still find the mark.
  if (!focus_ || letters == composed_) return;
  if (marked_) Delete();
  composed_ = PlainText::In(std::string(letters));
  Show();
}

int TextInput::Composed() const { return CountCharacters(composed_); }

void TextInput::Type(std::string_view text) {
  if (!focus_) return;
  Compose("");
  const bool ends = !manyLines && text.find('\n') != text.npos;
  if (ends) text = text.substr(0, text.find('\n'));
  std::string kept = marked_ ? "" : text_;
  const int caret = marked_ ? 0 : caret_;
  // The room that is left: with a limit of 10 and 8 characters kept, 2 more go in. Marked text
  // counts as gone already.
  if (limit > 0) text = text.substr(0, CharacterAt(text, limit - CountCharacters(kept)));
  if (!text.empty()) Change(kept.insert(CharacterAt(kept, caret), text), caret + CountCharacters(text));
  if (!ends) return;
  EndFocus();
  // A copy, so that the handler may replace onSubmit while it runs.
  if (const auto act = onSubmit) act();
}

void TextInput::Paste(std::string_view text) {
  std::string line(text.substr(0, text.find_last_not_of("\r\n") + 1));
  std::erase(line, '\r');
  // Type would end the edit at a newline and drop what follows.
  if (!manyLines) std::ranges::replace(line, '\n', ' ');
  Type(line);
}

void TextInput::Back() { Erase(caret_ - 1); }
void TextInput::Delete() { Erase(caret_); }

void TextInput::Erase(int from) {
  if (!focus_) return;
  if (marked_) return Change("", 0);
  // Back at the start passes -1 and Delete at the end passes the count; neither erases anything.
  if (from < 0 || from >= CountCharacters(text_)) return;
  const std::size_t begin = CharacterAt(text_, from), end = CharacterAt(text_, from + 1);
  Change(std::string(text_).erase(begin, end - begin), from);
}

void TextInput::Mark() {
  // Comes before the mark is set, as SetCaret takes it off.
  SetCaret(CountCharacters(text_));
  marked_ = !text_.empty();
}

std::string TextInput::Marked() const {
  // A label of stars yields nothing here, though its text can be marked and replaced.
  return marked_ && !dynamic_cast<const SecretText*>(label.Get()) ? PlainText::Out(text_) : "";
}

void TextInput::Change(std::string text, int caret) {
  text_ = PlainText::In(std::move(text));
  SetCaret(caret);
  Show();
  changed.Raise(std::string(text_));
}

bool TextInput::PointerEvent(PointerKind kind, PointerData& data) {
  if (kind == PointerKind::Click) {
    Focus();
    const auto place = focus_ && label ? label->Box().ToLocal(data.position, data.camera.Get()) : std::nullopt;
    if (place) SetCaret(CaretAt(*place));
  }
  if (kind == PointerKind::Deselect) EndFocus();
  return Control::PointerEvent(kind, data);
}

}  // namespace engine

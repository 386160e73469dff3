/*
 * Keeps a list of options and the index of the chosen one, which the caption shows. A click builds
 * a temporary child node with a button for each option and a wide clear one behind them. Pressing
 * one of these destroys that node; an option also becomes the value and raises the event.
 */
#include "engine/widgets/DropDown.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"
#include "engine/scene/SceneNode.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

namespace engine {

void DropDown::Fields(Binder& b) {
  Control::Fields(b);
  b.PartIfAny(caption, "Label");
  b.Field(caption, "caption");
  b.Field(options_, "options");
  b.Field(value_, "value");
  b.Field(changed, "changed");
}

// Of three options, 7 becomes 2. Without options the upper bound would be -1, below the lower one,
// so it is raised to 0.
int DropDown::Held(int value) const { return std::clamp(value, 0, std::max(static_cast<int>(options_.size()) - 1, 0)); }

void DropDown::SetOptions(std::vector<std::string> options) {
  options_ = std::move(options);
  // The old index may now lie past the end or stand for another text, so it is held again and the
  // caption rewritten, without an event.
  SetQuietly(value_);
}

void DropDown::SetValue(int value) {
  const int old = value_;
  SetQuietly(value);
  // Compared after clamping: with the last of three options chosen, SetValue(9) raises nothing.
  if (value_ != old) changed.Raise(value_);
}

void DropDown::SetQuietly(int value) {
  value_ = Held(value);
  if (caption) caption->SetText(options_.empty() ? "" : options_.at(static_cast<std::size_t>(value_)));
}

void DropDown::Turned(bool on) {
  Control::Turned(on);
  if (!on) Destroy(unfolded_);
}

bool DropDown::PointerEvent(PointerKind kind, PointerData& data) {
  // While a list is unfolded, another click must not build a second one over it.
  if (kind == PointerKind::Click && IsInteractable() && !unfolded_) Unfold();
  return Control::PointerEvent(kind, data);
}

// Down, unless the options would leave the screen there and have more room above.
float DropDown::WayOut() const {
  const auto canvas = Canvas::Of(Node());
  if (!canvas) return -1;
  const auto own = Node().Rect()->Corners(), screen = canvas->Root()->Node().Rect()->Corners();
  const float below = own[0].y - screen[0].y, above = screen[1].y - own[1].y;
  // Four options of height 30 need 120: with 80 below and 200 above they go up, with only 60 above
  // they still go down.
  return static_cast<float>(options_.size()) * (own[1].y - own[0].y) > below && above > below ? 1 : -1;
}

// In front of the window. A press beside the options takes them away, too.
void DropDown::Unfold() {
  constexpr Vector2 kBeyondScreen{3000, 2000};
  const Vector2 size = Node().Rect()->Size();
  const float step = WayOut() * size.y;
  unfolded_ = SceneNode::Make("Unfolded", RefTo(&Node()));
  unfolded_->NeedRect();
  const auto button = [this](std::string_view name, Vector2 extent, float y, std::function<void()> act) {
    const auto node = SceneNode::Make(name, unfolded_);
    node->NeedRect().SetSizeDelta(extent);
    node->Rect()->SetAnchored({0, y});
    node->Add<Image>();
    node->Add<Button>()->clicked.Add([this, act = std::move(act)] {
      Destroy(unfolded_);
      act();
    });
    return node;
  };
  // Made before the options, so that they lie in front of it and get their own presses.
  button("Beside", kBeyondScreen, 0, [] {})->Get<Image>()->SetColor(Color::Clear);
  for (int i = 0; i < static_cast<int>(options_.size()); ++i) {
    const auto choose = [this, i] {  // the shown one counts, too: what it stands for may have changed since
      SetQuietly(i);
      changed.Raise(value_);
    };
    // The first option lies one height away from the control, the second two: at height 30 and
    // downwards, -30 and -60.
    const auto option = button("Option", size, step * static_cast<float>(i + 1), choose);
    const auto label = SceneNode::Make("Label", option);
    label->NeedRect().SetSizeDelta(size);
    const auto text = label->Add<Text>();
    text->SetText(options_.at(static_cast<std::size_t>(i)));
    text->SetFontSize(caption ? caption->FontSize() : text->FontSize());
    text->SetAlignment(TextAnchor::MiddleCenter);
    // Otherwise the label would take the press meant for the option's button.
    text->catchesTouches = false;
  }
  Node().ToLast();
}

}  // namespace engine

#include "ui/input/HotKey.h"

#include "engine/canvas/Ui.h"
#include "engine/device/Input.h"
#include "engine/widgets/TextInput.h"

namespace G {

void HotKey::Add(const Ref<SceneNode>& part, std::initializer_list<int> keys) {
  part->GetOrAdd<HotKey>()->keys_ = keys;
}
void HotKey::Add(const Ref<Component>& part, std::initializer_list<int> keys) { Add(RefTo(&part->Node()), keys); }

void HotKey::AddEnter(const Ref<Component>& part) { Add(part, {Input::kReturn, Input::kKeypadEnter}); }

bool HotKey::IsEnter() { return Input::KeyReleased(Input::kReturn) || Input::KeyReleased(Input::kKeypadEnter); }

// Each key has a finger of its own: one strikes while another casts.
static int FingerOf(int key) { return -key; }

void HotKey::Frame() {
  const auto part = RefTo(&Node());
  if (held_ != 0) {
    if (!Input::KeyHeld(held_)) engine::Ui::Release(part, FingerOf(std::exchange(held_, 0)));
    return;
  }
  const auto pressed = std::ranges::find_if(keys_, Input::KeyPressed);
  if (pressed != keys_.end() && engine::Ui::Press(part, FingerOf(*pressed))) held_ = *pressed;
}

void HotKey::Disabled() {
  if (held_ != 0) engine::Ui::Release({}, FingerOf(std::exchange(held_, 0)));
}

void EnterPresses(const Ref<TextInput>& field, const Ref<Component>& button) {
  field->onSubmit = [field = field.Get(), button] {
    if (!field->GetText().empty()) engine::Ui::Click(button);
  };
}

void EnterSends(const Ref<TextInput>& field, const Ref<Component>& button) {
  field->onSubmit = [field, button] {
    if (field->GetText().empty()) return;
    engine::Ui::Click(button);
    if (field) field->Focus();
  };
}

}  // namespace G

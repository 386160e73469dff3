/*
 * Turns a key into a finger that goes down on the part and stays there until the key is let go of.
 * `Frame` starts and ends such presses, `held_` keeps the key in between, and `EnterKey` calls
 * `Press` for the Enter keys. Space and Enter also go through `LateKeys`, which may refuse them.
 */
#include "ui/input/HotKey.h"

#include "engine/canvas/Ui.h"
#include "engine/device/Input.h"
#include "engine/widgets/TextInput.h"
#include "ui/input/LateKeys.h"

namespace G {

void HotKey::Add(const Ref<SceneNode>& part, std::initializer_list<int> keys) {
  part->GetOrAdd<HotKey>()->keys_ = keys;
}
void HotKey::Add(const Ref<Component>& part, std::initializer_list<int> keys) { Add(RefTo(&part->Node()), keys); }

void HotKey::AddEnter(const Ref<SceneNode>& part) { Add(part, {Input::kReturn, Input::kKeypadEnter}); }
void HotKey::AddEnter(const Ref<Component>& part) { AddEnter(RefTo(&part->Node())); }

bool HotKey::IsEnter() { return Input::KeyReleased(Input::kReturn) || Input::KeyReleased(Input::kKeypadEnter); }

// Each key has a finger of its own: one strikes while another casts.
static int FingerOf(int key) { return -key; }

void HotKey::Frame() {
  if (held_ != 0) {
    // The exchange clears `held_` before the release runs, so whatever that sets off can't release
    // the same finger again.
    if (!Input::KeyHeld(held_)) engine::Ui::Release(RefTo(&Node()), FingerOf(std::exchange(held_, 0)));
    return;
  }
  // Many parts take Enter, and `EnterKey` says which is meant.
  const auto pressed = std::ranges::find_if(
      keys_, [](int key) { return key != Input::kReturn && key != Input::kKeypadEnter && Input::KeyPressed(key); });
  if (pressed != keys_.end()) Press(*pressed);
}

void HotKey::Press(int key) {
  const bool answers = key == ' ' || key == Input::kReturn || key == Input::kKeypadEnter;
  if (held_ != 0 || (answers && LateKeys::Refuses(&Node()))) return;
  // The space bar, 32, presses as finger -32. If the press isn't taken, `held_` stays 0 and no
  // release follows.
  if (!engine::Ui::Press(RefTo(&Node()), FingerOf(key))) return;
  held_ = key;
  // Noted only after a press that was taken: a refused one mustn't count as the player's last key.
  if (answers) LateKeys::Took(&Node());
}

void HotKey::Disabled() {
  // A key may still be down when the part goes, and its finger has to be given up here, with no
  // part to release it on.
  if (held_ != 0) engine::Ui::Release({}, FingerOf(std::exchange(held_, 0)));
}

void EnterPresses(const Ref<TextInput>& field, const Ref<Component>& button) {
  field->onSubmit = [field = field.Get(), button] {
    field->GetText().empty() ? field->Focus() : void(engine::Ui::Click(button));
  };
}

void EnterSends(const Ref<TextInput>& field, const Ref<Component>& button, bool stays) {
  field->onSubmit = [field, button, stays] {
    const bool sends = !field->GetText().empty();
    if (sends) engine::Ui::Click(button);
    // The click may have taken the field away, so it is tested again before it gets the focus.
    if (field && (sends || stays)) field->Focus();
  };
}

}  // namespace G

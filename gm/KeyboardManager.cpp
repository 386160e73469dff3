/*
 * Keeps the bindings in one shared list, in order of binding, and polls it in update. registerKey
 * holds each key to a single binding, so a handler must be unregistered before another takes its
 * key.
 */
#include "gm/KeyboardManager.h"

#include "engine/device/Input.h"
#include "util/Format.h"
#include "util/Singleton.h"

namespace G {

void KeyboardManager::registerKey(int key, KeyHandler handler) {
  if (std::ranges::count(Bindings(), key, &Binding::key) > 0) throw Fault("duplicate key @" + NameOf(key));
  Bindings().push_back({key, std::move(handler)});
}

void KeyboardManager::unregisterKey(int key) {
  std::erase_if(Bindings(), [key](const Binding& binding) { return binding.key == key; });
}

void KeyboardManager::update() {
  const auto& bindings = Bindings();
  // Goes by index and reads the size anew each round, because a handler may bind keys and so move
  // the vector's storage, which would invalidate iterators.
  for (std::size_t i = 0; i < bindings.size(); ++i) {
    if (!Input::KeyPressed(bindings.at(i).key)) continue;
    const KeyHandler handler = bindings.at(i).handler;  // it may unbind itself
    handler();
  }
}

std::vector<KeyboardManager::Binding>& KeyboardManager::Bindings() {
  return Singleton<std::vector<Binding>>::Instance();
}

std::string KeyboardManager::NameOf(int key) {
  // kF1 + 4 is named "F5".
  if (key >= Input::kF1 && key <= Input::kF12) return Format("F{0}", key - Input::kF1 + 1);
  if (key == Input::kReturn) return "Return";
  if (key == Input::kKeypadEnter) return "KeypadEnter";
  if (key >= 'a' && key <= 'z') return {static_cast<char>(key - 'a' + 'A')};
  return std::to_string(key);
}

}  // namespace G

#pragma once

#include "ui/input/PointerClickListener.h"

namespace G {

// As `Click`, with a sound of its own in place of the usual one.
inline void ClickWithSound(const Ref<Component>& widget, std::string_view sound, std::function<void()> act) {
  Click(widget, std::move(act));
  widget->Node().Get<PointerClickListener>()->ui_sound = sound;
}

}  // namespace G

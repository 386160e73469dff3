/*
 * Builds a number from keyboard keys, holding it to the window's limit at every step.
 */
#include "ui/keyboard/CountInput.h"

#include "framework/Note.h"
#include "ui/UiNotes.h"
#include "util/Numbers.h"

namespace G {

void CountInput::OpenKeyboard(const Ref<SceneNode>& place) {
  typed_ = 0;
  NoteSender::SendNotification(NotificationConstant::SMALL_KEYBOARD_VIEW_SHOW, place, EnumName(source_));
}

bool CountInput::Press(SmallKeyboardKeyValue::KeyValue key, const Str& source) {
  using enum SmallKeyboardKeyValue::KeyValue;
  if (!(source == EnumName(source_))) return false;
  if (key == Sure || key == Null) {
    Set(count_);
  } else {
    // With 12 typed, Five gives 125 and Back gives 1. The product is a double, so a long number
    // can't overflow int before ToInt.
    Preset(limit_(key == Back ? typed_ / 10 : ToInt(typed_ * 10.0 + static_cast<int>(key)), true));
  }
  return true;
}

}  // namespace G

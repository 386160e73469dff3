#include "ui/keyboard/CountInput.h"

#include "framework/NotificationConstant.h"
#include "util/Numbers.h"

namespace G {

void CountInput::OpenKeyboard(const Ref<SceneNode>& place) {
  typed_ = 0;
  NoteSender::SendNotification(NotificationConstant::SMALL_KEYBOARD_VIEW_SHOW, place, EnumName(source_));
}

void CountInput::Press(const Note& note) {
  using enum SmallKeyboardKeyValue::KeyValue;
  if (!(note.type == EnumName(source_))) return;
  const auto key = note.body.As<SmallKeyboardKeyValue::KeyValue>();
  if (key == Sure || key == Null) return Set(std::max(count_, 1));
  const int wanted = key == Back ? typed_ / 10 : ToInt(typed_ * 10.0 + static_cast<int>(key));
  typed_ = count_ = limit_(wanted, true);
}

}  // namespace G

/*
 * Collects one frame's debug drawing and matches button presses by their text.
 */
#include "engine/device/Gui.h"

namespace engine {

void Gui::Begin() {
  calls_.clear();
  // The press moves on and leaves nothing behind, so it counts for one frame.
  pressed_ = std::exchange(pressing_, {});
}

void Gui::Label(const Rect& area, std::string text, int fontSize) {
  calls_.push_back({area, std::move(text), fontSize});
}
void Gui::Picture(const Rect& area, const Color& tint) { calls_.push_back({.area = area, .text = {}, .tint = tint}); }
bool Gui::Button(const Rect& area, std::string text) {
  const bool hit = !text.empty() && text == pressed_;
  Label(area, std::move(text));
  return hit;
}

}  // namespace engine

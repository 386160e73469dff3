#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

// Colour and weight at a place of a text, as the tags before it say.
class TextInk {
 public:
  TextInk(const engine::Color& color, bool bold) : own_(color), bold_(bold) {}

  const engine::Color& Color() const { return colors_.empty() ? own_ : colors_.back(); }
  bool Bold() const { return bold_ || bolds_ > 0; }
  void Read(std::string_view tag);  // with its brackets

 private:
  engine::Color own_;
  std::vector<engine::Color> colors_;  // of the tags that are open
  bool bold_;
  int bolds_ = 0;
};

}  // namespace engine

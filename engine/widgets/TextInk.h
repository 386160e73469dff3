#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

// Colour and weight at a place of a text, as the tags before it say.
class TextInk {
 public:
  TextInk(const engine::Color& color, bool bold) : colors_{color}, bold_(bold) {}

  const engine::Color& Color() const { return colors_.back(); }
  bool Bold() const { return bold_ || bolds_ > 0; }
  void Read(std::string_view tag);  // with its brackets

 private:
  std::vector<engine::Color> colors_;
  bool bold_;
  int bolds_ = 0;
};

}  // namespace engine

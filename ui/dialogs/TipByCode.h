#pragma once

#include "ui/dialogs/PopTips.h"

namespace G {

// Floats the text that a result code stands for, filled with the arguments. False for a code without a text.
template <class... Args>
bool TipByCode(int code, std::initializer_list<std::pair<int, int>> texts, const Args&... args) {
  const auto found = std::ranges::find(texts, code, &std::pair<int, int>::first);
  if (found == texts.end()) return false;
  Tip(found->second, args...);
  return true;
}

}  // namespace G

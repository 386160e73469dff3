#pragma once

#include "ui/dialogs/PopTips.h"
#include "util/Text.h"

namespace G {

inline void AskForNumber() { PopTips::ShowPopTips("请输入数字"); }

// What an operator typed where an integer must stand. None, and a tip, for anything else.
inline std::optional<int> TypedInt(std::string_view typed) {
  const auto number = text::TryInt(typed);
  if (!number) AskForNumber();
  return number;
}

}  // namespace G

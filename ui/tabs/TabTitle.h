#pragma once

#include "engine/scene/SceneNode.h"
#include "engine/widgets/Text.h"
#include "util/Names.h"
#include "util/Utf16.h"

namespace G {

// The name of a tab on the window's plate: one line in large letters, or two in smaller ones.
inline void RefreshTitelText(Text& plate, const std::string& title) {
  constexpr int kOneLine = 3, kTwoLines = 5;
  plate.SetText(title);
  const int length = u16::Length(title);
  if (length != kOneLine && length != kTwoLines) return;
  plate.SetFontSize(length == kOneLine ? 32 : 27);
  plate.Node().Transform().SetLocalPosition({0, length == kOneLine ? 0 : -5.0f, 0});
}

}  // namespace G

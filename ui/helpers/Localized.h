#pragma once

#include "config/KLocalization.h"
#include "engine/widgets/Text.h"
#include "util/Format.h"

namespace G {

// The text of that id, filled by `Format`.
std::string Localized(int textId, const auto&... args) {
  return Format(KLocalization::GetLocalString(textId), args...);
}

void Localize(const Ref<Text>& label, int textId, const auto&... args) { label->SetText(Localized(textId, args...)); }

}  // namespace G

#pragma once

#include "ui/BaseUIView.h"

namespace G {

enum class ActivityIndicatorViewType { WITH_TXT_TIP, NO_TXT_TIP };

// Covers the screen while the client waits. Stays until someone hides it.
class ActivityIndicator {
 public:
  // Without a text it shows the usual one.
  static void ShowActivityIndicatorView(ActivityIndicatorViewType type, const Str& info = {});
  static void ShowNetWaitingForASecond();
  static void HideActivityIndicatorView();
};

}  // namespace G

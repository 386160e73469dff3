#pragma once

#include <string_view>

namespace G {

// Closes windows from outside: where a controller keeps more than its window, through that controller.
class UIClean {
 public:
  static void HideUi(std::string_view uiAssetName, bool isDestry);
};

}  // namespace G

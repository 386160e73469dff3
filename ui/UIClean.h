#pragma once

#include <string_view>

namespace G {

// Closes windows from outside: where a controller keeps more than its window, through that controller.
class UIClean {
 public:
  static void HideUi(std::string_view uiAssetName, bool isDestry);
  // What lies in front, be it a tip or an open menu, as the player would: by its close button or a touch beside it.
  // False when nothing offers that.
  static bool CloseFront();

 private:
  enum class Escape { Unused, Refused, Closed };
  static Escape LeaveFront();
};

}  // namespace G

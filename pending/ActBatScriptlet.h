#pragma once

namespace G {

class ActBatScriptlet {
 public:
  static void HideAllEffect() {}
};

}  // namespace G

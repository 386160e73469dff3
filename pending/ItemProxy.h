#pragma once

namespace G {

class ItemProxy {
 public:
  static int GetParcelItemNumByID(int /*id*/) { return 0; }
};

}  // namespace G

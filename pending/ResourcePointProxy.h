#pragma once

namespace G {

class ResourcePointProxy {
 public:
  static int getPoint(int /*id*/) { return 0; }
};

}  // namespace G

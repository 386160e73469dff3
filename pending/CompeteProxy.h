#pragma once

namespace G {

class CompeteProxy {
 public:
  static bool isCompeting() { return false; }
};

}  // namespace G

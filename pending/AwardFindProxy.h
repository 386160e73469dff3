/*
 * One shared instance that finds nothing and holds a public flag, false at first.
 */
#pragma once

namespace G {

class AwardFindProxy {
 public:
  static AwardFindProxy& Instance() {
    static AwardFindProxy instance;
    return instance;
  }
  bool IsFind() const { return false; }
  bool firstShow = false;
};

}  // namespace G

#pragma once

namespace G {

class CheckInforProxy {
 public:
  static CheckInforProxy& Instance() {
    static CheckInforProxy instance;
    return instance;
  }
  int OpenFlag = 0;
};

}  // namespace G

#pragma once

namespace G {

class ArenaProxy {
 public:
  static ArenaProxy& Instance() {
    static ArenaProxy instance;
    return instance;
  }
  void EndNext() {}
};

}  // namespace G

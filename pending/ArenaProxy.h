/*
 * One shared instance, built on first use, whose calls do nothing.
 */
#pragma once

namespace G {

class ArenaProxy {
 public:
  static ArenaProxy& Instance() {
    static ArenaProxy instance;
    return instance;
  }
  void StartNext() {}
  void EndNext() {}
};

}  // namespace G

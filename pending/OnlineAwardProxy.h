/*
 * Gives out one shared instance, built on first use, whose IsShow is false.
 */
#pragma once

namespace G {

class OnlineAwardProxy {
 public:
  static OnlineAwardProxy& Instance() {
    static OnlineAwardProxy instance;
    return instance;
  }
  bool IsShow() const { return false; }
};

}  // namespace G

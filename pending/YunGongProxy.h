/*
 * Shared instance that reports closed, no red mark and a NeiLi of 0. SyncNeiLi keeps nothing, so
 * showYunGongResult is the one value that lasts between calls.
 */
#pragma once

#include <cstdint>

namespace G {

class YunGongProxy {
 public:
  static YunGongProxy& Instance() {
    static YunGongProxy instance;
    return instance;
  }
  bool GetIsOpen() const { return false; }
  bool IsShowRedYunGong() const { return false; }
  void GetOffLineYunGongFrist() {}
  void SetRemainYunGongCount() {}
  std::int64_t NeiLi() const { return 0; }
  void SyncNeiLi(std::int64_t /*neiLi*/) {}
  bool showYunGongResult = false;
};

}  // namespace G

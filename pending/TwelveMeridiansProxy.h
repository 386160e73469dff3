/*
 * One shared instance, built on first use. selectMeridian starts at -1, which is no valid index,
 * so check it before indexing.
 */
#pragma once

namespace G {

class TwelveMeridiansProxy {
 public:
  static TwelveMeridiansProxy& Instance() {
    static TwelveMeridiansProxy instance;
    return instance;
  }
  int selectMeridian = -1;
  bool IsTwelveMerdianLvUpOpen() const { return false; }
  bool IsTwelveMerdianLvUpRed() const { return false; }
};

}  // namespace G

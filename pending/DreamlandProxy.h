/*
 * Shares one set of point counters, zero at start, through a pointer that is never null.
 */
#pragma once

namespace G {

class DreamlandProxy {
 public:
  static DreamlandProxy* Instance() {
    static DreamlandProxy instance;
    return &instance;
  }
  int m_dreamlandPoint = 0, m_gemPoint = 0, m_itemPoint = 0;
  int m_wuZhengQin = 0;
};

}  // namespace G

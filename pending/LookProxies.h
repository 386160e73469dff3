/*
 * Groups three singletons with the same SetStar signature, for fashion, dazzle and weapon
 * decoration. They share no base class, so a caller has to choose the right proxy by name itself.
 */
#pragma once

namespace G {

class FashionProxy {
 public:
  static FashionProxy& Instance() {
    static FashionProxy instance;
    return instance;
  }
  void SetStar(int /*dressId*/, int /*star*/) {}
};

class DazzleProxy {
 public:
  static DazzleProxy& Instance() {
    static DazzleProxy instance;
    return instance;
  }
  void SetStar(int /*dressId*/, int /*star*/) {}
};

class WeaponDecorationProxy {
 public:
  static WeaponDecorationProxy& Instance() {
    static WeaponDecorationProxy instance;
    return instance;
  }
  void SetStar(int /*dressId*/, int /*star*/) {}
};

}  // namespace G

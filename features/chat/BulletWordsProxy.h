#pragma once

#include "framework/ModelProxy.h"

namespace G {

// Sends the lines of the bullet screen: plain chat for the players nearby.
class BulletWordsProxy : public ModelProxy {
 public:
  BulletWordsProxy() : ModelProxy("BulletWordsProxy") {}
  void Reset() override {}

  static void SendBulletWords(const std::string& content);
};

}  // namespace G

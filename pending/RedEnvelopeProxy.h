/*
 * Keeps the chosen send type, which starts as WORLD and which Reset leaves alone.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

enum class RedEnvelopeSendType { WORLD, GUILD };
// Counting starts at 1, so the values run up to BINDSILVER = 6 and a zero matches no type.
enum class RedEnvelopeType { NORMAL = 1, LUCK, KEY, WELFARE, COPPER, BINDSILVER };

class RedEnvelopeProxy : public ModelProxy {
 public:
  RedEnvelopeProxy() : ModelProxy("RedEnvelopeProxy") {}
  void Reset() override {}
  static int getUnTakedRed() { return 0; }
  static void quickTakeRedEnvelope() {}
  RedEnvelopeSendType sendType = RedEnvelopeSendType::WORLD;
};

}  // namespace G

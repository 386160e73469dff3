#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "util/RateGate.h"

namespace G {
namespace {

TEST(RateGate, PassesOncePerSpan) {
  Engine engine({});
  RateGate gate, loose;
  EXPECT_TRUE(gate.Pass(1));
  EXPECT_TRUE(loose.Pass(1));
  engine.Step(1);
  EXPECT_FALSE(gate.Pass(1));
  EXPECT_TRUE(loose.Pass(1, false));
  engine.Step(0.5f);
  EXPECT_TRUE(gate.Pass(1));
  EXPECT_FALSE(loose.Pass(1, false));
}

TEST(RateGate, EveryNthFrame) {
  Engine engine({});
  Clock::SetFrameCount(6);
  EXPECT_TRUE(EveryNth(3));
  EXPECT_FALSE(EveryNth(3, 1));
  engine.Step();
  EXPECT_TRUE(EveryNth(3, 1));
}

}  // namespace
}  // namespace G

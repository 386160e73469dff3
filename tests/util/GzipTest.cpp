#include <gtest/gtest.h>

#include "engine/core/Fault.h"
#include "util/Gzip.h"
#include "util/Names.h"

namespace G {
namespace {

TEST(Gzip, OnlyWholeStreamsOfABearableSizeAreUnpacked) {
  std::string noise;
  while (noise.size() < 20'000) noise += std::to_string(noise.size() * 7919);
  for (const std::string& bytes : {std::string(), noise}) {
    const std::string packed = Gzip::press(bytes);
    EXPECT_TRUE(packed.starts_with("\x1f\x8b\x08"));
    EXPECT_EQ(Gzip::DecomPress(packed), bytes);
    EXPECT_THROW(Gzip::DecomPress(packed.substr(0, packed.size() - 1)), Fault);
    EXPECT_THROW(Gzip::DecomPress(bytes), Fault);
  }
  EXPECT_THROW(Gzip::DecomPress(Gzip::press(std::string(Gzip::kMostUnpacked + 1, 0))), Fault);
}

}  // namespace
}  // namespace G

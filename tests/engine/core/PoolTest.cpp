/*
 * Runs a hundred jobs on the pool and checks that the acts they hand over run on the thread that
 * takes them, here the test's own.
 */
#include <gtest/gtest.h>

#include <thread>

#include "engine/core/Pool.h"

namespace pool_test {
namespace {

using engine::Pool;

TEST(Pool, JobsHandTheirResultsToTheFrame) {
  const auto frame = std::this_thread::get_id();
  std::atomic<int> elsewhere = 0;
  int here = 0;
  for (int i = 0; i < 100; ++i) {
    Pool::Run([&] {
      elsewhere += std::this_thread::get_id() != frame;
      Pool::Hand([&] { here += std::this_thread::get_id() == frame; });
      if (elsewhere % 2) throw engine::Fault("a job that fails");
    });
  }
  int failed = 0;
  // A job that throws adds one more act, which raises its Fault when called, so the number to wait
  // for grows with failed: 30 failures make 130 acts.
  for (int acts = 0; acts < 100 + failed || elsewhere < 100;) {
    for (const auto& act : Pool::TakeHanded()) {
      ++acts;
      try {
        act();
      } catch (const engine::Fault&) {
        ++failed;
      }
    }
  }
  EXPECT_EQ(elsewhere, 100);
  EXPECT_EQ(here, 100);
  EXPECT_GT(failed, 0);
  Pool::Clear();
}

}  // namespace
}  // namespace pool_test

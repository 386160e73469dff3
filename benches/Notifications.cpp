/*
 * Measures the sending of a notification by name while 424 mediators listen to six names each,
 * once for a name with a listener and once for a name without.
 */
#include "benches/Bench.h"
#include "engine/Engine.h"
#include "framework/EmberFacade.h"
#include "util/Format.h"

namespace G {

struct BenchMediator : Mediator {
  explicit BenchMediator(int number) : Mediator(Format("Bench{0}", number)) {
    // The names don't overlap: mediator 0 takes 0 to 5, mediator 423 takes 2538 to 2543.
    for (int i = 0; i < 6; ++i) Listen(Format("NOTIFICATION_OF_A_FEATURE_{0}", number * 6 + i), &BenchMediator::Add);
  }
  void Add(int value) { sum += value; }
  int sum = 0;
};

// A game full of listeners.
static void BenchNotifications() {
  const engine::Engine engine({});
  std::vector<std::unique_ptr<BenchMediator>> mediators;
  for (int i = 0; i < 424; ++i) {
    mediators.push_back(std::make_unique<BenchMediator>(i));
    EmberFacade::RegisterMediator(*mediators.back());
  }
  constexpr int count = 1'000'000;
  const auto time = [](std::string_view name) {
    return BestSeconds(
        5, [] {},
        [=] {
          for (int i = 0; i < count; ++i) EmberFacade::SendAny(name, i);
        });
  };
  // Heard by one mediator, number 283, as 283 * 6 + 2 = 1700. Seconds for a million sends become
  // ns for one.
  Figure("notification", time("NOTIFICATION_OF_A_FEATURE_1700") / count * 1e9, "ns");
  Figure("notification_unheard", time("NOTIFICATION_OF_NO_FEATURE") / count * 1e9, "ns");
}

static const Bench bench_notifications("notifications", BenchNotifications);

}  // namespace G

#include "benches/Bench.h"
#include "benches/Session.h"
#include "engine/core/Census.h"
#include "engine/scene/Scene.h"
#include "features/cultivation/ShenGongProxy.h"
#include "features/cultivation/widgets/SkillSlotsView.h"
#include "framework/MessagerMgr.h"
#include "hud/redpoints/RedPointMgr.h"
#include "tests/sweep/Client.h"

namespace G::soakbench {

using engine::Census;

// Of all that outlives a login. The listeners of a widget end with its node.
static int Listeners() {
  const std::size_t ofEvents =
      RedPointMgr::Instance().redPointStateChange.Count() + ShenGongProxy::Instance().listArrived.Count() +
      SkillSlotsView::onSkillSlotViewSelected.Count() + World::SceneLoaded().Count() + World::SceneUnloaded().Count();
  return Census::Of(Census::Observers) + static_cast<int>(MessagerMgr::getInstance().HandlerCount() + ofEvents);
}

// What the client holds at the moment when this is made.
struct Holdings {
  double heap = MemoryInUse();
  int nodes = Census::Of(Census::Nodes), timers = Census::Of(Census::Timers), listeners = Listeners();
};

// Always at the same point: the role has entered again, and all that this set going has ended.
static Holdings PlayAndLogInAgain() {
  constexpr float kCalm = 10;
  Session().Play();
  sweep::Client::ComeBack(sweep::Client::Guide::Off);
  GameTest::Run(kCalm);
  // What the test's own line and reader have kept is not the client's.
  GameTest::Tips();
  GameTest::ForgetSent();
  RaiseCaught();
  return {};
}

static void BenchSoak() {
  constexpr int kSessions = 60 / Session::kMinutes;
  const double others = MemoryInUse();  // of the groups before this one
  const sweep::Client client;
  const Holdings second = PlayAndLogInAgain();
  for (int session = 2; session < kSessions; ++session) PlayAndLogInAgain();
  const Holdings last = PlayAndLogInAgain();

  Figure("soak_growth", (last.heap - others) / (second.heap - others));
  const auto print = [](std::string_view name, int before, int after) {
    Figure(name, after - before, Format("more than {0}", before));
  };
  print("soak_nodes", second.nodes, last.nodes);
  print("soak_timers", second.timers, last.timers);
  print("soak_listeners", second.listeners, last.listeners);
}

static const Bench bench_soak("soak", BenchSoak);

}  // namespace G::soakbench

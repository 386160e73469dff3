#include "benches/SoftWindow.h"
#include "standin/Tour.h"
#include "tests/standin/WholeRoad.h"
#include "util/Format.h"

namespace G::costliestbench {

// A frame of each talk on the way through the village and of each page that the tour of all features opens, in a window
// without a graphics card. 8.3 ms would be a quarter of a core.
class Sights : public roadtest::WholeRoad {
 public:
  void TestBody() override {}

  void Visit() {
    Take(road.ToLogin(false));
    Take(road.IntoGame());
    player.InterruptWhen([this] {
      if (TestPlayer::Sees("NpcDialogPanel")) Time("NpcDialogPanel");
      return false;
    });
    Take(village.Stations());
    player.InterruptWhen({});
    if (!village.Promote()) throw Fault("the role becomes no veteran");
    Tour tour(player);
    tour.onPage = [this](const sight::Node& window) { Time(window->Name()); };
    Take(tour.Stations());
  }

  void Print() const {
    const auto& [cost, name] = *std::ranges::max_element(costs_);
    Figure("costliest_frame", cost, Format("ms ({0}, of {1} pages and talks)", name, costs_.size()));
    if (!std::getenv("ALL_COSTS")) return;
    for (const auto& [each, page] : costs_) Figure("  " + page, each, "ms");
  }

 private:
  static void Take(const std::vector<Station>& stations) {
    for (const auto& [name, reach] : stations) {
      if (!reach()) throw Fault(Format("{0} isn't reached", name));
    }
  }

  // Once it has come to rest.
  void Time(std::string name) {  // the window may go meanwhile
    constexpr int kRest = 30, kWarm = 4, kFrames = 12, kMostOfOne = 12;
    if (++seen_[name] > kMostOfOne) return;
    for (int i = 0; i < kRest; ++i) engine_.Step();
    const auto step = [this] { engine_.Step(); };
    SoftWindow::CostOf(kWarm, step);
    const double cost = SoftWindow::CostOf(kFrames, step).mean;
    if (TestPlayer::Sees(name)) costs_.emplace_back(cost, name);  // else the hero was on his way
  }

  const SoftWindow window_{1280, 720};
  std::map<std::string, int> seen_;
  std::vector<std::pair<double, std::string>> costs_;
};

static void BenchCostliest() {
  Sights sights;
  sights.Visit();
  RaiseCaught();
  sights.Print();
}

static const Bench bench_costliest("costliest", BenchCostliest);

}  // namespace G::costliestbench

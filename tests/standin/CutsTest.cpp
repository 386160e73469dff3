#include <random>
#include <sstream>

#include "engine/canvas/Ui.h"
#include "engine/core/Lacks.h"
#include "features/quests/NewTaskProxy.h"
#include "net/NetworkProxy.h"
#include "standin/Tour.h"
#include "standin/server/Errand.h"
#include "tests/FromEnvironment.h"
#include "tests/standin/WholeRoad.h"
#include "tests/sweep/AskAgain.h"
#include "world/Ground.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

// A fresh client for each seed, whose line is cut somewhere between the sign-in and the end of the road. The seed picks
// a station, then one of its frames, so that the short stations get as many cuts as the long ones.
class Cuts : public WholeRoad, public testing::WithParamInterface<int> {
 public:
  static void SetUpTestSuite();

 protected:
  struct Span {
    std::string station;
    int frames = 0;  // on which the line is up: there is nothing to cut on the others
  };
  static inline std::vector<Span> spans;  // of a walk without a cut

  // For whoever counts the outcomes, and at once, since a crash would take it along.
  static void Tell(const std::string& what) { std::cout << "cut " << GetParam() << ": " << what << std::endl; }

  void TearDown() override;
  void WalkAndCut(const std::string& station, int frame);
  void ComeBack();
  void OutlastTimeLimits();
  void StepAside();
  void FinishRoad();

 private:
  static bool Connected() { return NetworkProxy::Instance().connected(); }
  static bool SeesScene() {  // or what the cut found open over it
    return TestPlayer::SeesGame() || TestPlayer::Sees("NpcDialogPanel") || TestPlayer::Sees("SystemView");
  }
  static std::string_view NextStation();

  std::vector<Station> Stations() {
    auto stations = road.IntoGame();
    std::ranges::copy(village.Stations(), std::back_inserter(stations));
    return stations;
  }
  // A wait also asks as it begins, so a frame may be asked about twice.
  bool IsNewFrameOnLine() { return std::exchange(frame_, Clock::FrameCount()) != Clock::FrameCount() && Connected(); }

  int frame_ = 0;
};

void Cuts::SetUpTestSuite() {
  struct Rehearsal : Cuts {
    void TestBody() override {
      ASSERT_TRUE(ReachLogin());
      int frames = 0;
      player.InterruptWhen([&] {
        frames += IsNewFrameOnLine();
        return false;
      });
      for (const auto& [name, reach] : Stations()) {
        ASSERT_TRUE(reach()) << name;
        spans.push_back({name, std::exchange(frames, 0)});
      }
    }
  };
  spans.clear();
  Rehearsal().TestBody();
}

void Cuts::TearDown() {
  for (const std::string& lack : engine::Lacks::Take()) ADD_FAILURE() << "the content lacks " << lack;
  WholeRoad::TearDown();
  if (!HasFailure()) return;
  for (const auto& view : engine::World::FindAll<BaseUIView>()) {
    if (TestPlayer::Sees(view->uiAssetName())) Tell("left with " + view->uiAssetName());
  }
}

// The server's pace varies, so the frame may fall into the next station, or behind the last. The player doesn't know of
// the cut, and goes on with the station for a moment unless the line is back sooner.
void Cuts::WalkAndCut(const std::string& station, int frame) {
  constexpr float kGoesOn = 2;  // seconds
  std::string at;
  bool counting = false, cut = false;
  std::optional<float> noticed;
  player.InterruptWhen([&] {
    if (counting && !cut && IsNewFrameOnLine() && frame-- == 0) {
      cut = true;
      Tell("falls in " + at);
    }
    if (!cut) return false;
    if (noticed) return Connected() || Clock::RealTime() > *noticed + kGoesOn;
    if (Connected()) {
      standIn.Ask("cut");  // until it takes: the server may not have accepted the line yet
    } else {
      noticed = Clock::RealTime();
    }
    return false;
  });
  const bool walks = std::ranges::all_of(Stations(), [&](const Station& next) {
    at = next.name;
    counting |= at == station;
    return next.reach() && !cut;
  });
  if (walks || cut) player.Wait([&] { return bool(noticed); });
  player.InterruptWhen({});
  ASSERT_TRUE(noticed) << "stuck in " << at;
}

void Cuts::ComeBack() {
  const auto back = [] { return Connected() || TestPlayer::SeesLogin(); };
  // The client gives up by its own clock; the login that follows needs the server's list.
  ASSERT_TRUE(player.Wait(back) || player.Wait(back));
  engine_.Step();  // the new line is acted on, and the old scene cleared
  ASSERT_TRUE(player.Wait([] { return (SceneController::CurrentHero() && SeesScene()) || TestPlayer::SeesLogin(); }));
  Tell(TestPlayer::SeesLogin() ? "ends at the login" : "ends in the scene");
  if (TestPlayer::SeesLogin()) ASSERT_TRUE(Pass(road.IntoGame()));
}

// No timer of the lost line may be left to strike.
void Cuts::OutlastTimeLimits() {
  constexpr float kLongest = 45, kStep = 0.2f;
  for (const float end = Clock::RealTime() + kLongest; Clock::RealTime() < end; engine_.Step(kStep)) {
    ASSERT_TRUE(Connected());
  }
}

// Out of what the cut has left open, and a few steps that the server must see.
void Cuts::StepAside() {
  constexpr std::array kWays{Vector3{4, 0, -4}, Vector3{-4, 0, 4}};  // a house may stand in one
  ASSERT_TRUE(village.ReadDialog());
  if (TestPlayer::Sees("SystemView")) ASSERT_TRUE(player.Press("SettingPanelView", "CommonTitle/btn_close"));
  ASSERT_TRUE(player.Wait(TestPlayer::SeesGame));
  ExpectNothingTwice();
  const Vector3 start = SceneController::CurrentHero()->Position();
  Vector3 goal;
  const auto stick = UIManager::GetUI("MainView")->Find("LeftBottom/JoyStick/New Joystick");
  const auto isClear = [&] {  // of what he has gained meanwhile
    TestPlayer::ClearWay();
    return engine::Ui::Touch(*stick) == stick;
  };
  const auto walks = [&](Vector3 way) { return player.Wait(isClear) && player.WalkTo(goal = start + way, 1); };
  ASSERT_TRUE(std::ranges::any_of(kWays, walks));
  ASSERT_TRUE(player.Wait([&] {
    Vector3 seen;
    std::istringstream(standIn.Ask("place")) >> seen.x >> seen.z;
    return GroundDistance(seen, goal) < 2;
  }));
}

std::string_view Cuts::NextStation() {
  for (const auto& [quest, station] : {std::pair(errand::kGreeting, "talk"),
                                       {errand::kHerbs, "gather"},
                                       {errand::kDelivery, "deliver"},
                                       {errand::kHunt, "kill"},
                                       {errand::kReport, "quest handed in"}}) {
    if (NewTaskProxy::Instance()->GetITriggerTask(quest)) return station;
  }
  return SceneController::curScenePo->id == errand::kVillage ? "transmit point" : "lost line";
}

void Cuts::FinishRoad() {
  ASSERT_TRUE(player.HearEcho());  // the end of a dialog may have moved the errand on
  const auto stations = village.Stations();
  EXPECT_TRUE(Pass({std::ranges::find(stations, NextStation(), &Station::name), stations.end()}));
}

TEST_P(Cuts, LeadBackToTheSceneOrToALoginThatWorks) {
  std::mt19937 random(static_cast<unsigned>(GetParam()));
  Span span;
  while (span.frames == 0) span = spans.at(random() % spans.size());
  const auto& [station, frames] = span;
  const int frame = static_cast<int>(std::generate_canonical<double, 32>(random) * frames);
  Tell("frame " + std::to_string(frame) + " of " + std::to_string(frames) + " in " + station);
  ASSERT_TRUE(ReachLogin());
  ASSERT_NO_FATAL_FAILURE(WalkAndCut(station, frame));
  ASSERT_NO_FATAL_FAILURE(ComeBack());
  ASSERT_NO_FATAL_FAILURE(OutlastTimeLimits());
  ASSERT_NO_FATAL_FAILURE(StepAside());
  FinishRoad();
}

// On all pages that the main screen and the jumps lead to.
class CutsAndRefusals : public WholeRoad {};

TEST_F(CutsAndRefusals, LeaveNoButtonThatAsksNoMore) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()) && village.Promote());
  sweep::AskAgain again(player, standIn);
  Tour tour(player);
  tour.glances = true;
  tour.onPage = [&](const auto& window) { again.OnPage(window); };
  EXPECT_TRUE(Pass(tour.Stations()));
}

static auto CutSeeds() {
  const int first = FromEnvironment("CUTS_SEED", 1);
  return testing::Range(first, first + FromEnvironment("CUTS", 3));
}

INSTANTIATE_TEST_SUITE_P(Seed, Cuts, CutSeeds(), testing::PrintToStringParamName());

}  // namespace G::roadtest

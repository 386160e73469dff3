#include "engine/canvas/Ui.h"
#include "engine/canvas/UiRect.h"
#include "engine/space/Camera.h"
#include "net/NetworkProxy.h"
#include "standin/Tour.h"
#include "tests/FromEnvironment.h"
#include "tests/standin/WholeRoad.h"
#include "tests/sweep/Excused.h"
#include "tests/sweep/Hands.h"

namespace G::roadtest {

// One press asks for the same again by itself, after each answer.
static constexpr sweep::Excused kGoesOn[] = {
    {"TorvinView/Recruit", "features/companions: uses each card that a draw brings, also two alike"},
};

// Presses everything that asks the server again and again until the answer comes, while loot arrives. What the server
// has then carried out twice, word for word alike, was paid, taken or used up twice. By the milliseconds to an answer.
class Hurrying : public WholeRoad, public testing::WithParamInterface<int> {
 protected:
  // False when a finger can't press it, or nothing happens.
  bool Press(const sight::Node& window, const sight::Node& button) {
    if (!button || !button->ActiveInScene()) return true;
    const auto hit = engine::Ui::Touch(*button);
    if (!hit || !hit->IsBelow(*button)) return false;
    const std::string path = sight::PathOf(button);
    const auto asked = [] { return NetworkProxy::talk().asked; };
    const int before = asked();
    const auto corners = button->Rect()->Corners();
    const Vector2 at(UIManager::uiCamera()->WorldToScreen((corners[0] + corners[2]) / 2));
    standIn.Ask("twice");  // what a press before this one has set going
    standIn.Set("late", std::to_string(GetParam()));
    const float begun = Clock::RealTime();
    player.Tap(at);
    const bool asks = asked() > before;
    if (asks) PressAgain(at, begun);
    standIn.Set("late", "");
    const std::string twice = standIn.Ask("twice");
    if (twice != "ok" && !sweep::Excused::Has(kGoesOn, path)) ADD_FAILURE() << path << " does twice: " << twice;
    return asks || !sweep::Hands::IsInFront(window);
  }

 private:
  void PressAgain(Vector2 at, float begun) {
    constexpr float kAgain[] = {0.6f, 2.2f};  // behind a double tap, and when patience ends
    const float answer = static_cast<float>(GetParam()) / 1000;
    player.Tap(at);
    standIn.Order("spoils");
    for (const float again : kAgain) {
      if (again > answer) break;
      engine_.Step(begun + again - Clock::RealTime());
      player.Tap(at);
    }
    sweep::Hands::Pass(answer);
    player.HearEcho();
  }
};

TEST_P(Hurrying, DoesNothingTwice) {
  ASSERT_TRUE(Pass(road.ToLogin(false)) && Pass(road.IntoGame()) && village.Promote());
  Tour tour(player);
  tour.press = [&](const auto& window, const auto& button) { return Press(window, button); };
  tour.onPage = [&](const auto& window) {
    if (sight::Asks(window)) Press(window, sight::AgreeButton(window));
  };
  EXPECT_TRUE(Pass(tour.Stations()));
}

// Each takes longer than the longest tour of ./test.
static std::vector<int> Lines() {
  return FromEnvironment("HURRY", 0) == 0 ? std::vector<int>() : std::vector{1, 700, 2500};
}

INSTANTIATE_TEST_SUITE_P(Late, Hurrying, testing::ValuesIn(Lines()), testing::PrintToStringParamName());
GTEST_ALLOW_UNINSTANTIATED_PARAMETERIZED_TEST(Hurrying);

}  // namespace G::roadtest

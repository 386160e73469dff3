/*
 * Measures three costs of the client's picture: the middle frame of a quiet village, the worst
 * frame while the screen is flooded with new characters, and the painting alone of a crowded
 * scene. Each group makes a Client, which enters the village, lets it run until the scene is ready
 * to be measured, and then takes its samples. RaiseCaught comes before each figure is printed, so
 * a run that logged faults gives an exception instead of a number.
 */
#include "benches/SoftWindow.h"
#include "engine/device/Screen.h"
#include "features/chat/ChatNotes.h"
#include "framework/Facade.h"
#include "gm/SettingProxy.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveChat.h"
#include "util/Format.h"
#include "world/characters/Character.h"
#include "world/scene/SceneController.h"

namespace G::drawbench {

struct Client : GameTest {
  Client() { EnterScene({.id = TestScene::kVillage}); }
  void TestBody() override {}
};

// Players and monsters around the hero, most of them on their way.
static std::vector<TestCharacter> Crowd(int players, int monsters) {
  // Rows of 15, with columns from -7 to 7 around the middle. Character 17 has column 17 % 15 - 7 =
  // -5 and row 1, so it stands at -6.5 and -1.6 from the scene's entry point.
  constexpr int kFirstId = 1000, kAbreast = 15;
  std::vector<TestCharacter> crowd;
  for (int i = 0; i < players + monsters; ++i) {
    const auto column = static_cast<float>(i % kAbreast - kAbreast / 2), row = static_cast<float>(i / kAbreast);
    const Vector3 at = TestScene().at + Vector3{column * 1.3f, 0, row * 1.4f - 3};
    // Players take the first ids and monsters follow. One in three has its own place as its goal
    // and stands still, while the others have 20 or 40 units to walk.
    crowd.push_back({.id = kFirstId + i,
                     .kind = i < players ? RoleType::PLAYER : RoleType::MONSTER,
                     .at = at,
                     .goal = at + Vector3{0, 0, static_cast<float>(i % 3) * 20},
                     .speed = 1,
                     .name = Format("路人{0}", i),
                     .roleId = kFirstId + i,
                     .clan = 1 + i % 6});
  }
  return crowd;
}

// A whole frame in the village, in a window without a graphics card, while the player looks on. 33 ms would be all of
// a core.
static void BenchQuiet() {
  constexpr int kFrames = 150;
  const Client client;
  GameTest::Run(5);
  const SoftWindow window(1280, 720);
  const double cost = SoftWindow::CostOf(kFrames, [] { GameTest::Run(1 / 30.0f); }).middle;
  RaiseCaught();
  Figure("quiet_village_frame", cost, "ms");
}

// The worst frame while strangers fill the sky and the chat with characters that nobody has seen before.
static void BenchSky() {
  constexpr int kFrames = 300, kWarm = 60, kLines = 31, kEach = 100, kFirst = 0x4E00, kAll = 20'000;
  const struct {
    const char* name;
    int width, height;
  } screens[] = {{"sky_worst_frame", 1920, 1080}, {"sky_worst_frame_4k", 3840, 2160}};
  for (const auto& screen : screens) {
    const Client client;
    engine::Screen::SetResolution(screen.width, screen.height);
    GameTest::Run(5);
    const SoftWindow window(screen.width, screen.height);
    const auto step = [] { GameTest::Run(1 / 30.0f); };
    SoftWindow::CostOf(kWarm, step);
    // Counts on through all the seconds of one screen size, so that each line goes on where the
    // last one stopped. A second brings 31 * 100 = 3100 characters.
    int said = 0;
    const auto speak = [&] {
      for (int i = 0; i < kLines; ++i) {
        std::string line;
        for (int n = 0; n < kEach; ++n) {
          // The remainder keeps the code points between 0x4E00 and 0x9C1F, which all take three
          // bytes in UTF-8. The first, 0x4E00, becomes E4 B8 80.
          const int character = kFirst + said++ % kAll;
          line += {static_cast<char>(0xE0 | character >> 12), static_cast<char>(0x80 | (character >> 6 & 63)),
                   static_cast<char>(0x80 | (character & 63))};
        }
        GiveChat({.text = line});
        Facade::SendNotification(NotificationConstant::CHAT_ON_SCREEN_SHOW, FlyingLine{line, false});
      }
    };
    double worst = 0;
    for (int second = 0; second < kFrames / 30; ++second) {
      // Speaking happens outside CostOf, so only the 30 frames that have to show the new lines are
      // measured.
      speak();
      worst = std::max(worst, SoftWindow::CostOf(30, step).worst);
    }
    RaiseCaught();
    Figure(screen.name, worst, "ms");
  }
}

// The whole screen by software, with 200 characters, their names and bars.
static void BenchDraw() {
  constexpr int kPlayers = 110, kMonsters = 90, kHighQuality = 2, kFrames = 150;
  const Client client;
  const auto settings = Facade::Proxy<SettingProxy>();
  settings->SetQuality(kHighQuality);
  settings->SetPeopleNum(kPlayers);  // or most of them would be hidden
  const auto crowd = Crowd(kPlayers, kMonsters);
  Announce(crowd);
  // Being known to the controller isn't enough: until its model is there, a character would be
  // missing from the painting and make it look cheaper.
  const auto arrived = [&] {
    return std::ranges::all_of(crowd, [](const TestCharacter& one) {
      const auto character = SceneController::Instance()->getCharacter(one.id);
      return character && character->modelObj;
    });
  };
  if (!GameTest::Until(arrived, 120)) throw Fault("the crowd doesn't arrive");

  std::vector<double> costs;
  for (int i = 0; i < kFrames; ++i) {
    GameTest::Run(1 / 30.0f);
    // The clock starts after the step of the game, so that only the painting between Begin and End
    // is counted.
    const double start = CpuTime();
    auto& painter = engine::Painter::Current();
    painter.Begin(1280, 720);
    engine::ScreenPainter::Draw();
    painter.End();
    costs.push_back((CpuTime() - start) * 1e3);
  }
  // Sorting puts the median at index 75 of the 150 samples.
  std::ranges::sort(costs);
  RaiseCaught();
  Figure("draw_main_screen", costs.at(kFrames / 2), "ms");
}

static const Bench bench_draw("draw", BenchDraw), bench_quiet("quiet", BenchQuiet), bench_sky("sky", BenchSky);

}  // namespace G::drawbench

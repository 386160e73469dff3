#include <SDL2/SDL.h>

#include "benches/Bench.h"
#include "engine/draw/Painter.h"
#include "engine/draw/ScreenPainter.h"
#include "framework/Facade.h"
#include "gm/SettingProxy.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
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
  constexpr int kFirstId = 1000, kAbreast = 15;
  std::vector<TestCharacter> crowd;
  for (int i = 0; i < players + monsters; ++i) {
    const auto column = static_cast<float>(i % kAbreast - kAbreast / 2), row = static_cast<float>(i / kAbreast);
    const Vector3 at = TestScene().at + Vector3{column * 1.3f, 0, row * 1.4f - 3};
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

// What a frame costs, in the middle of many.
template <class Frame>
static double Cost(int frames, Frame&& frame) {
  std::vector<double> times;
  for (int i = 0; i < frames; ++i) times.push_back(frame());
  std::ranges::sort(times);
  return times.at(times.size() / 2) * 1e3;
}

// A whole frame in the village, in a window without a graphics card, while the player looks on. 33 ms would be all of
// a core.
static void BenchQuiet() {
  const Client client;
  GameTest::Run(5);
  SDL_Surface* const memory = SDL_CreateRGBSurfaceWithFormat(0, 1280, 720, 32, SDL_PIXELFORMAT_ARGB8888);
  SDL_Renderer* const window = SDL_CreateSoftwareRenderer(memory);
  engine::Painter::UseWindow(window);
  const double cost = Cost(150, [] {
    const double start = CpuTime();
    GameTest::Run(1 / 30.0f);
    auto& painter = engine::Painter::Current();
    painter.BeginWindow();
    engine::ScreenPainter::Draw();
    painter.End();
    return CpuTime() - start;
  });
  engine::Painter::UseWindow(nullptr);
  SDL_DestroyRenderer(window);
  SDL_FreeSurface(memory);
  RaiseCaught();
  Figure("quiet_village_frame", cost, "ms");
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
  const auto arrived = [&] {
    return std::ranges::all_of(crowd, [](const TestCharacter& one) {
      const auto character = SceneController::Instance()->getCharacter(one.id);
      return character && character->modelObj;
    });
  };
  if (!GameTest::Until(arrived, 120)) throw Fault("the crowd doesn't arrive");

  const double cost = Cost(kFrames, [] {
    GameTest::Run(1 / 30.0f);
    const double start = CpuTime();
    auto& painter = engine::Painter::Current();
    painter.Begin(1280, 720);
    engine::ScreenPainter::Draw();
    painter.End();
    return CpuTime() - start;
  });
  RaiseCaught();
  Figure("draw_main_screen", cost, "ms");
}

static const Bench bench_draw("draw", BenchDraw), bench_quiet("quiet", BenchQuiet);

}  // namespace G::drawbench

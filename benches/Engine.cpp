/*
 * Measures the engine without the game: the time and the allocations of a frame with 200 moving
 * characters, what 10,000 idle nodes add to it, and the time to build a window of 300 nodes. The
 * global operator new is replaced to count allocations, which affects the whole program that this
 * is linked into. BenchFrame builds its scene from MakeCharacter and samples it with Measure,
 * while BenchWindow times the loading and copying of declared widgets.
 */
#include "engine/Engine.h"

#include <cstdlib>
#include <new>

#include "benches/Bench.h"
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasScale.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Stopwatch.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Binder.h"
#include "engine/space/Camera.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"

static long allocations = 0;

// Not inlined, or the compiler takes the pair of malloc and delete for a fault.
[[gnu::noinline]] void* operator new(std::size_t size) {
  // The default array form of new calls this one, so arrays are counted as well.
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
// The memory comes from malloc, so both the plain and the sized form have to give it back with
// free.
[[gnu::noinline]] void operator delete(void* memory) noexcept { std::free(memory); }
[[gnu::noinline]] void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace enginebench {

using engine::Clock;
using engine::Ref;
using engine::SceneNode;
using engine::Vector3;

// Walks in a circle, with a bar above its head that shows its life.
struct Walker : engine::Component {
  Ref<SceneNode> bar, head;
  Ref<engine::Image> life;
  int number = 0;

 protected:
  // The number shifts the phase, so that characters spread over a circle of radius 10 around z =
  // 30. At turn 0 one stands at (10, 0, 30) with an empty life bar. Position, rotation and fill
  // change from frame to frame, which keeps the engine from having nothing to do.
  void Frame() override {
    const float turn = Clock::Time() + static_cast<float>(number);
    Node().Transform().SetPosition({std::cos(turn) * 10, 0, std::sin(turn) * 10 + 30});
    Node().Transform().SetLocalEuler({0, -turn * engine::kDegrees, 0});
    life->SetFillAmount(std::abs(std::sin(turn)));
  }
  // The head hangs below the node that Frame moves, so its position is read in the late pass,
  // after the move.
  void LateFrame() override {
    const auto seen = engine::Camera::Main()->WorldToScreen(head->Transform().Position() + Vector3{0, 2, 0});
    bar->Rect()->SetAnchored(seen);
  }
};

// Builds a root with 19 bones and, under the canvas, a bar with three children. The canvas has to
// exist already. Returns the root; the bar isn't below it and is reached through the walker.
Ref<SceneNode> MakeCharacter(int number, const Ref<SceneNode>& canvas) {
  const auto root = SceneNode::Make("Character");
  auto limb = root;
  for (int i = 1; i < 20; ++i) {
    // Bones 1, 6, 11 and 16 start again at the root, which gives three chains of five and one of
    // four. After the loop, limb is the tip of the last chain and serves as the head.
    if (i % 5 == 1) limb = root;
    limb = SceneNode::Make("Bone", limb);
  }
  const auto animator = root->Add<engine::Animator>();
  animator->controller = Ref<engine::AnimatorController>(new engine::AnimatorController);
  animator->Script("run", {.length = 0.8f, .loop = true});
  animator->Play("run");

  const auto bar = SceneNode::Make("HeadBar", canvas);
  SceneNode::Make("Name", bar)->Add<engine::Text>()->SetText("大侠" + std::to_string(number));
  SceneNode::Make("Back", bar)->Add<engine::Image>();
  // The walker's references are filled in while the character is inactive, since Frame and
  // LateFrame follow them without a check.
  root->SetActive(false);
  const auto walker = root->Add<Walker>();
  walker->bar = bar;
  walker->head = limb;
  walker->life = SceneNode::Make("Life", bar)->Add<engine::Image>();
  walker->number = number;
  root->SetActive(true);
  // 20 of the 200 characters also run a tween, on the first bone.
  if (number % 10 == 0) {
    engine::Tween::Scale(root->Child(0), {1.2f, 1.2f, 1.2f}, 0.5f, {.loops = -1, .thereAndBack = true});
  }
  return root;
}

struct FrameTimes {
  double median, late;  // the 99th percentile
};

// Steps the client and picks from the sorted times: of 1000 frames index 500 and index 990, of 100
// frames index 50 and index 99, the slowest. There must be at least one frame. The vector has to
// stay the only allocation made here, because frame_allocations takes off exactly one.
FrameTimes Measure(engine::Engine& client, int frames) {
  std::vector<double> times(static_cast<std::size_t>(frames));
  for (double& time : times) {
    const engine::Stopwatch step;
    client.Step();
    time = 1000 * step.Seconds();
  }
  std::sort(times.begin(), times.end());
  return {times[times.size() / 2], times[times.size() * 99 / 100]};
}

void BenchFrame() {
  engine::Engine client({});
  const auto eye = SceneNode::Make("Eye");
  eye->SetTag("MainCamera");
  eye->Add<engine::Camera>();
  const auto canvas = SceneNode::Make("Canvas");
  canvas->Add<engine::CanvasScale>();
  canvas->Add<engine::Canvas>();
  for (int i = 0; i < 200; ++i) MakeCharacter(i, canvas);
  // Warms up, so that what the first frames set up counts neither as time nor as allocations.
  Measure(client, 100);

  const long before = allocations;
  const FrameTimes busy = Measure(client, 1000);
  Figure("frame_median", busy.median, "ms");
  Figure("frame_p99", busy.late, "ms");
  Figure("frame_allocations", static_cast<double>(allocations - before - 1) / 1000);  // one is the list of times

  // By turns, and the least of each, so that other work on the machine doesn't blur the comparison.
  double alone = std::numeric_limits<double>::infinity(), beside = alone;
  for (int round = 0; round < 15; ++round) {
    alone = std::min(alone, Measure(client, 100).median);
    const auto idle = SceneNode::Make("Idle");
    // Makes 1000 branches below the idle node: each tenth node starts a branch, and the nine after
    // it go under the newest one.
    for (int i = 0; i < 10000; ++i) SceneNode::Make("Node", i % 10 == 0 ? idle : idle->Child(idle->ChildCount() - 1));
    beside = std::min(beside, Measure(client, 100).median);
    Destroy(idle);
  }
  // 2.0 ms alone and 2.1 ms beside the idle nodes would give 5 %.
  Figure("frame_idle_nodes", (beside / alone - 1) * 100, "%");
}

struct Cell : engine::Widget {
  Ref<engine::Image> icon, frame;
  Ref<engine::Text> count, name;
  Ref<engine::Button> buy;

 protected:
  void Fields(engine::Binder& b) override {
    b.Part(icon, "Icon");
    b.Part(frame, "Icon/Frame");
    b.Part(count, "Count");
    b.Part(name, "Name");
    b.Part(buy, "Buy");
  }
};

// The 49 cells have 6 nodes each, 294 in all. With the root, Goods, Title, Top, Right and Close
// that makes the 300 of the figure's name.
struct Shop : engine::Component {
  std::vector<Ref<Cell>> cells;  // 6 nodes each
  Ref<engine::Button> close;

 protected:
  void Fields(engine::Binder& b) override {
    b.Parts(cells, "Goods/Cell{0}", 1, 49);
    b.Part(close, "Title/Top/Right/Close");
  }
};

void BenchWindow() {
  constexpr int kRuns = 50;
  std::vector<std::string> paths;
  for (int i = 0; i < kRuns; ++i) paths.push_back("Template/Bench/Shop" + std::to_string(i));
  engine::Engine client({});
  engine::Register<Shop>(paths, "BenchShop");
  const auto canvas = SceneNode::Make("Canvas");
  canvas->Add<engine::Canvas>();
  // Each path is another window, so that none finds its declaration read already.
  int next = 0;
  Ref<SceneNode> window;
  // Removing the last window and the step after it belong to the preparation and aren't timed.
  // Each run uses up one path, so there must be at least kRuns of them.
  const double built = BestSeconds(
      kRuns, [&] { Destroy(window), client.Step(); },
      [&] {
        window = SceneNode::Copy(engine::Assets::Load<SceneNode>(paths[static_cast<std::size_t>(next++)]), canvas);
      });
  Figure("window_of_300_nodes", built * 1000, "ms");
}

const Bench bench_engine("engine", [] {
  BenchFrame();
  BenchWindow();
});

}  // namespace enginebench

/*
 * Measures what a film costs: the share of a core that playing takes, and the longest frame while
 * a film is being opened. Shown puts a player and an image on a canvas and joins them once the
 * first picture is there. Both measurements make their own engine first, then the window, then the
 * film, and step the film through Shown::Step.
 */
#include <thread>

#include "benches/SoftWindow.h"
#include "engine/Engine.h"
#include "engine/canvas/Canvas.h"
#include "engine/core/Stopwatch.h"
#include "engine/motion/VideoPlayer.h"
#include "engine/scene/SceneNode.h"
#include "engine/widgets/TextureImage.h"

namespace filmbench {

using engine::Clock;
using engine::Engine;
using engine::Ref;
using engine::SceneNode;
using engine::VideoPlayer;

// A film on the screen, pixel by pixel.
struct Shown {
  explicit Shown(const char* file) {
    const auto canvas = SceneNode::Make("Canvas");
    canvas->Add<engine::Canvas>();
    image = SceneNode::Make("Film", canvas)->Add<engine::TextureImage>();
    player = image->Node().Add<VideoPlayer>();
    player->loop = true;
    player->Open(file);
    player->Play();
  }
  void Step(float seconds) const {
    Engine::Current().Step(seconds);
    // The texture is handed over once, on the first step that has a picture. LongestWhileOpening
    // takes its presence as the sign that the film is seen.
    if (!player->Picture() || image->GetTexture()) return;
    image->SetTexture(player->Picture());
    image->NativeSize();
  }

  Ref<engine::TextureImage> image;
  Ref<VideoPlayer> player;
};

// Of a core, for all that it takes to decode and to paint it.
static double Share(const char* file) {
  constexpr int kFrames = 90;
  constexpr float kFrame = 1 / 30.0f;
  const Engine engine({});
  const SoftWindow window(1280, 720);
  const Shown film(file);
  const auto step = [&] { film.Step(kFrame); };
  SoftWindow::CostOf(kFrames / 3, step);
  const double playing = SoftWindow::CostOf(kFrames, step).mean;
  film.player->Pause();
  // The same scene with the film paused is taken off, which leaves the film's own cost. With 5 ms
  // playing and 2 ms paused, 3 ms of a frame of 33.3 ms are 9 %.
  return (playing - SoftWindow::CostOf(kFrames, step).mean) / 1e3 / kFrame * 100;
}

// The longest frame until it is seen, in ms.
static double LongestWhileOpening(const char* file) {
  constexpr std::chrono::milliseconds kBetween(1);
  const Engine engine({.clock = Clock::Real});
  const SoftWindow window(1280, 720);
  // Painting once before the film exists keeps the cost of the window's first picture out of the
  // result.
  SoftWindow::Paint();
  const Shown film(file);
  double longest = 0;
  // Ends with the first picture, or when the player stops playing. The sleep lies outside the
  // stopwatch: it lets time pass on the real clock without counting.
  while (film.player->IsPlaying() && !film.image->GetTexture()) {
    const engine::Stopwatch watch;
    film.Step(0);
    SoftWindow::Paint();
    longest = std::max(longest, watch.Seconds() * 1e3);
    std::this_thread::sleep_for(kBetween);
  }
  return longest;
}

// On a busy machine any frame may wait for others.
static double LongestAtBest(const char* file) {
  // The least of ten openings, each with a new engine and window.
  double best = LongestWhileOpening(file);
  for (int i = 0; i < 9; ++i) best = std::min(best, LongestWhileOpening(file));
  return best;
}

static void BenchFilm() {
  constexpr char kPreview[] = "wuxue281002.mp4", kLarge[] = "torvin.mp4";
  Figure("film_preview", Share(kPreview), "% of a core");
  Figure("film_large", Share(kLarge), "% of a core");
  Figure("film_opening", LongestAtBest(kLarge), "ms");
}

static const Bench bench_film("film", BenchFilm);

}  // namespace filmbench

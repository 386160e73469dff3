#include "engine/draw/Sheets.h"

#include "engine/device/Screen.h"
#include "engine/draw/Look.h"
#include "engine/draw/Painter.h"
#include "engine/scene/Clock.h"

namespace engine {

struct SheetWork {
  static constexpr int kSide = 1024;  // 4 MB each

  struct Sheet {
    std::unique_ptr<Picture> white;
    std::unique_ptr<Picture> halo;  // software takes several times as long to colour a shape while it paints
  };

  std::vector<Sheet> sheets;
  std::vector<Sheet> last;                     // those before the latest start, as long as they may be seen
  float begun = 0;                             // when these have taken their place
  int x = 0, y = 0, height = 0;                // of the row that is being filled
  int left = std::numeric_limits<int>::max();  // pixels that the frame may still draw

  // As much as three screens, since large ones have large characters.
  static std::size_t Most() {
    constexpr std::size_t kLeast = 6;
    const Vector2 screen = Screen::Size();
    return std::max(kLeast, static_cast<std::size_t>(3 * screen.x * screen.y / (kSide * kSide)));
  }
};

static SheetWork sheetWork;
static unsigned sheetAge = 1;

unsigned Sheets::Age() { return sheetAge; }

bool Sheets::Hold(unsigned age) { return age == sheetAge || (age + 1 == sheetAge && !sheetWork.last.empty()); }

bool Sheets::Affords(int pixels) {
  if (sheetWork.left <= 0) return false;
  sheetWork.left -= pixels;
  return true;
}

void Sheets::Begin(bool window) {
  constexpr int kInWindow = 250'000;
  sheetWork.left = window ? kInWindow : std::numeric_limits<int>::max();
}

// A window starts anew at most once in some seconds.
void Sheets::End(bool window) {
  constexpr float kRest = 5;
  if (!window || Clock::RealTime() > sheetWork.begun + kRest) sheetWork.last.clear();
}

void Sheets::Clear() {
  sheetWork = {};
  ++sheetAge;
}

Sheets::Spot Sheets::Add(int width, int height, std::span<const std::uint8_t> covered) {
  constexpr int kSide = SheetWork::kSide;
  if (width <= 0 || height <= 0 || width > kSide || height > kSide) return {};
  const Spot noRoom{nullptr, {0, 0, static_cast<float>(width), static_cast<float>(height)}};
  auto& work = sheetWork;
  if (work.x + width > kSide) {
    work.x = 0;
    work.y += work.height + 1;
    work.height = 0;
  }
  if (work.sheets.empty() || work.y + height > kSide) {
    if (work.sheets.size() >= SheetWork::Most()) {
      if (!work.last.empty()) return noRoom;
      work.last = std::exchange(work.sheets, {});
      work.begun = Clock::RealTime();
      ++sheetAge;
    }
    const auto make = [=] { return std::make_unique<Picture>(kSide, kSide); };
    work.sheets.push_back({make(), Dresser::halo.a > 0 && Painter::Current().IsSoftware() ? make() : nullptr});
    work.x = work.y = work.height = 0;
  }
  std::vector<std::uint8_t> pixels(static_cast<std::size_t>(width) * height * 4, 255);
  for (std::size_t i = 0; i < covered.size(); ++i) pixels[i * 4 + 3] = covered[i];
  const auto& [white, halo] = work.sheets.back();
  white->Add(work.x, work.y, width, height, pixels.data());
  if (halo) {
    const auto byte = [](float part) { return static_cast<std::uint8_t>(std::lround(part * 255)); };
    const std::array color{byte(Dresser::halo.r), byte(Dresser::halo.g), byte(Dresser::halo.b)};
    for (std::size_t i = 0; i < covered.size(); ++i) std::ranges::copy(color, pixels.begin() + i * 4);
    halo->Add(work.x, work.y, width, height, pixels.data());
  }
  const Spot spot{white.get(),
                  Rect{static_cast<float>(work.x), static_cast<float>(work.y), static_cast<float>(width),
                       static_cast<float>(height)},
                  halo.get()};
  work.x += width + 1;  // a gap, so that none bleeds into its neighbour
  work.height = std::max(work.height, height);
  return spot;
}

}  // namespace engine

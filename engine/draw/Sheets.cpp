#include "engine/draw/Sheets.h"

#include "engine/device/Screen.h"
#include "engine/draw/Painter.h"
#include "engine/scene/Clock.h"

namespace engine {

struct SheetWork {
  static constexpr int kSide = 1024;  // 4 MB each

  std::vector<std::unique_ptr<Picture>> sheets;
  std::vector<std::unique_ptr<Picture>> last;  // those before the latest start, as long as they may be seen
  float begun = 0;                             // when these have taken their place
  int x = 0, y = 0, height = 0;                // of the row that is being filled
  int left = std::numeric_limits<int>::max();  // pixels that the frame may still draw

  // As much as six screens, since large ones have large characters.
  static std::size_t Most() {
    constexpr std::size_t kLeast = 12;
    const Vector2 screen = Screen::Size();
    return std::max(kLeast, static_cast<std::size_t>(6 * screen.x * screen.y / (kSide * kSide)));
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

Sheets::Spot Sheets::Add(int width, int height, std::span<const Texture::Pixel32> pixels) {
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
      if (!work.last.empty()) {
        work.left = 0;  // or each frame would draw many in vain
        return noRoom;
      }
      work.last = std::exchange(work.sheets, {});
      work.begun = Clock::RealTime();
      ++sheetAge;
    }
    work.sheets.push_back(std::make_unique<Picture>(kSide, kSide));
    work.left -= kSide * kSide / 8;  // it takes as long as to draw so many
    work.x = work.y = work.height = 0;
  }
  Picture& sheet = *work.sheets.back();
  if (!pixels.empty()) sheet.Add(work.x, work.y, width, height, pixels.front().data());
  const Spot spot{&sheet, Rect{static_cast<float>(work.x), static_cast<float>(work.y), static_cast<float>(width),
                               static_cast<float>(height)}};
  work.x += width + 1;  // a gap, so that none bleeds into its neighbour
  work.height = std::max(work.height, height);
  return spot;
}

}  // namespace engine

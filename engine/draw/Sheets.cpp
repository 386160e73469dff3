#include "engine/draw/Sheets.h"

#include "engine/draw/Painter.h"

namespace engine {

struct SheetWork {
  static constexpr int kSide = 1024;
  static constexpr std::size_t kMost = 6;  // 4 MB each

  std::vector<std::unique_ptr<Picture>> sheets;
  int x = 0, y = 0, height = 0;  // of the row that is being filled
};

static SheetWork sheetWork;
static unsigned sheetAge = 1;

unsigned Sheets::Age() { return sheetAge; }

void Sheets::Clear() {
  sheetWork = {};
  ++sheetAge;
}

Sheets::Spot Sheets::Add(int width, int height, std::span<const std::uint8_t> covered) {
  constexpr int kSide = SheetWork::kSide;
  if (width <= 0 || height <= 0 || width > kSide || height > kSide) return {};
  auto& work = sheetWork;
  if (work.x + width > kSide) {
    work.x = 0;
    work.y += work.height + 1;
    work.height = 0;
  }
  if (work.sheets.empty() || work.y + height > kSide) {
    if (work.sheets.size() == SheetWork::kMost) {
      if (Keep::On()) return {};
      Clear();
    }
    work.sheets.push_back(std::make_unique<Picture>(kSide, kSide));
    work.x = work.y = work.height = 0;
  }
  std::vector<std::uint8_t> pixels(static_cast<std::size_t>(width) * height * 4, 255);
  for (std::size_t i = 0; i < covered.size(); ++i) pixels[i * 4 + 3] = covered[i];
  Picture& sheet = *work.sheets.back();
  sheet.Add(work.x, work.y, width, height, pixels.data());
  const Spot spot{&sheet, Rect{static_cast<float>(work.x), static_cast<float>(work.y), static_cast<float>(width),
                               static_cast<float>(height)}};
  work.x += width + 1;  // a gap, so that none bleeds into its neighbour
  work.height = std::max(work.height, height);
  return spot;
}

}  // namespace engine

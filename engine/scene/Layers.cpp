/*
 * Turns layer names into layer numbers and bit masks by searching a fixed table.
 */
#include "engine/scene/Layers.h"

#include <algorithm>
#include <array>

namespace engine {
namespace {

// The place in the table is the layer number, so "UI" is 5 and "Nav" is 8. Moving an entry changes
// the number of its layer and each mask built from it.
constexpr std::array<std::string_view, 19> layerNames{"Default",
                                                      "",
                                                      "",
                                                      "",
                                                      "",
                                                      "UI",
                                                      "",
                                                      "",
                                                      "Nav",
                                                      "Blocked",
                                                      "Character",
                                                      "Character1",
                                                      "UI_Charactor",
                                                      "Monster",
                                                      "UI_Effect",
                                                      "UI Invisible",
                                                      "Building",
                                                      "Effect",
                                                      "ChapterForecast"};

}  // namespace

int LayerNumber(std::string_view name) {
  // An empty name skips the search and answers -1, whatever the table holds.
  const auto found = name.empty() ? layerNames.end() : std::find(layerNames.begin(), layerNames.end(), name);
  return found == layerNames.end() ? -1 : static_cast<int>(found - layerNames.begin());
}

int LayerMask(std::initializer_list<std::string_view> names) {
  int mask = 0;
  for (const auto name : names) {
    // "UI" and "Nav" give 32 + 256 = 288. Unknown names add no bit, so a list without a known name
    // gives 0.
    if (const int layer = LayerNumber(name); layer >= 0) mask |= 1 << layer;
  }
  return mask;
}

}  // namespace engine

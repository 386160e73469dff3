#pragma once

#include "engine/core/EnumNames.h"
#include "engine/core/Math.h"

namespace engine {

class SceneNode;
struct PointerData;

// The way in which a value grows.
enum class SlideWay { LeftToRight, RightToLeft, BottomToTop, TopToBottom };
constexpr auto EnumTable(SlideWay) {
  using enum SlideWay;
  return std::to_array<EnumEntry<SlideWay>>({{LeftToRight, "LeftToRight"},
                                             {RightToLeft, "RightToLeft"},
                                             {BottomToTop, "BottomToTop"},
                                             {TopToBottom, "TopToBottom"}});
}

// Where a pointer stands on the track of a handle, 0 to 1; none when there is no track.
std::optional<float> PlaceOnTrack(const SceneNode& track, SlideWay way, const PointerData& pointer);
// Stretches a node over a part of its parent.
void StretchAlong(SceneNode& node, SlideWay way, float from, float to);

}  // namespace engine

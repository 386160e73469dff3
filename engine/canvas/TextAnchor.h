/*
 * Names nine places in a rectangle, three rows by three columns, and gives each a text name in the
 * table that EnumName and EnumValue search.
 */
#pragma once

#include "engine/core/EnumNames.h"

namespace engine {

// Where texts and the children of a layout stand in a rectangle.
enum class TextAnchor {
  // Row by row from the top, each from left to right, so value / 3 is the row and value % 3 the
  // column: MiddleRight is 5, row 1, column 2.
  UpperLeft,
  UpperCenter,
  UpperRight,
  MiddleLeft,
  MiddleCenter,
  MiddleRight,
  LowerLeft,
  LowerCenter,
  LowerRight
};
constexpr auto EnumTable(TextAnchor) {
  using enum TextAnchor;
  return std::to_array<EnumEntry<TextAnchor>>({{UpperLeft, "UpperLeft"},
                                               {UpperCenter, "UpperCenter"},
                                               {UpperRight, "UpperRight"},
                                               {MiddleLeft, "MiddleLeft"},
                                               {MiddleCenter, "MiddleCenter"},
                                               {MiddleRight, "MiddleRight"},
                                               {LowerLeft, "LowerLeft"},
                                               {LowerCenter, "LowerCenter"},
                                               {LowerRight, "LowerRight"}});
}

}  // namespace engine

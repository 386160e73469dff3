/*
 * Surveys a grid of cells with rays cast down at the Nav layer and saves the walkable ones in a
 * big-endian file named after the active scene. Both exports share Write and differ only in the
 * test they pass in: one wants ground at each sampled point of a cell, the other at a single one.
 */
#include "world/scene/NavExport.h"

#include "engine/core/Files.h"
#include "engine/device/App.h"
#include "engine/device/Gui.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/space/Records.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/PhysicsUtil.h"
#include "util/io/Endian.h"

namespace G {

void NavExport::Fields(Binder& b) {
  b.Field(accuracy, "accuracy");
  b.Field(height, "height");
  b.Field(wide, "wide");
}

void NavExport::DebugGui() {
  if (Gui::Button({0, 0, 100, 30}, "Export")) exportPoint(Node().Transform().Position(), height, wide);
}

void NavExport::Exp() const {
  const Vector3 origin = Node().Transform().Position();
  exportPoint0(origin, wide, height, accuracy);
  exportPoint(origin, wide, height);
}

void NavExport::exportPoint(Vector3 origin, int columns, int rows) {
  Write("_Fix.block", origin, columns, rows, [&](int c, int r) { return !isBlock(origin, c, r); });
}

void NavExport::exportPoint0(Vector3 origin, int columns, int rows, float accuracy) {
  Write(".block", origin, columns, rows, [&](int c, int r) {
    constexpr Color kGreen{0, 1, 0}, kRed{1, 0, 0};
    const bool walkable = !isBlock0(origin, c, r);
    // Accuracy spreads only the debug lines; the cells tested stay one unit wide.
    const Vector3 foot = origin + Vector3{static_cast<float>(c), 0, static_cast<float>(r)} * accuracy;
    DebugUtil::drawRay(foot, Vector3::Up, walkable ? kGreen : kRed, 5);
    return walkable;
  });
}

// Tells whether some point of the cell, sampled every 0.1 units, has ground or lacks it, as
// onGround asks. A cell that is half ground answers true to both, so isBlock and isBlock0 disagree
// about it.
bool NavExport::AnySample(Vector3 origin, int c, int r, bool onGround) {
  constexpr float kStep = 0.1f, kAbove = 500;
  const int ground = LayerNumber("Nav");
  for (float a = 0; a < 1; a += kStep) {
    for (float b = 0; b < 1; b += kStep) {
      // Starts 500 above the origin's height and is given twice that to go, so ground below the
      // origin is found too.
      const Vector3 from = origin + Vector3{static_cast<float>(c) + a, kAbove, static_cast<float>(r) + b};
      if (PhysicsUtil::rastToGround(from, 2 * kAbove, ground) == onGround) return true;
    }
  }
  return false;
}

void NavExport::Write(std::string_view ending, Vector3 origin, int columns, int rows,
                      const std::function<bool(int c, int r)>& walkable) {
  using Writer = F::IO::BigEndianBinaryWriter;
  F::IO::ByteStream file;
  // The header keeps two decimals of the origin as whole numbers: 12.5 becomes 1250. No count of
  // cells follows, so a reader has to go on to the end of the file.
  for (int value : {ToInt(origin.x * 100), ToInt(origin.z * 100), columns, rows}) Writer::WriteInt32(file, value);
  for (int c = 0; c < columns; ++c) {
    for (int r = 0; r < rows; ++r) {
      // Column 2 and row 3 become 131075, which is 2 * 65536 + 3.
      if (walkable(c, r)) Writer::WriteInt32(file, c << 16 | (r & 0xFFFF));  // 16 bits each
    }
  }
  Files::Write(Format("{0}/Block/{1}{2}", App::Data(), World::ActiveScene()->Name(), ending), file.Bytes());
}

}  // namespace G

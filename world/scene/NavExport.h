#pragma once

#include "util/Names.h"

namespace G {

// A tool for those who build the maps: surveys a grid of one-unit cells from its own position on and writes the
// walkable ones into "Block/" of the data folder, for use outside the client.
class NavExport : public Component {
 public:
  float accuracy = 1;  // the spacing of the debug lines
  int height = 30, wide = 30;

  void Exp() const;  // both files
  // "<scene>_Fix.block": the cells that are ground all over.
  static void exportPoint(Vector3 origin, int columns, int rows);
  // "<scene>.block": the cells with any ground.
  static void exportPoint0(Vector3 origin, int columns, int rows, float accuracy);
  static bool isBlock(Vector3 origin, int c, int r) { return AnySample(origin, c, r, false); }
  static bool isBlock0(Vector3 origin, int c, int r) { return !AnySample(origin, c, r, true); }

 protected:
  void Fields(Binder& b) override;
  void DebugGui() override;

 private:
  static bool AnySample(Vector3 origin, int c, int r, bool onGround);
  static void Write(std::string_view ending, Vector3 origin, int columns, int rows,
                    const std::function<bool(int c, int r)>& walkable);
};

}  // namespace G

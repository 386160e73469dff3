#pragma once

#include "engine/widgets/Image.h"
#include "util/Names.h"

namespace G {

// A picture cut to a circle as wide as its rectangle.
class CircleImage : public Image {
 public:
  int segments() const { return segments_; }
  void SetSegments(int value);
  void OnPopulateMesh(UiMesh& toFill) override;

 protected:
  void Fields(Binder& b) override;

 private:
  static constexpr int kMostSegments = 1024;  // more look no rounder
  int segments_ = 36;
};

}  // namespace G

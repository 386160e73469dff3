#pragma once

#include "engine/widgets/Image.h"
#include "util/Names.h"

namespace G {

// The part of a map around a point, one pixel of the map for one of the picture.
class SliceImage : public Image {
 public:
  void SetCenter(Vector2 center);  // in pixels of the map
  void OnPopulateMesh(UiMesh& toFill) override;

 private:
  Vector2 center_;
};

}  // namespace G

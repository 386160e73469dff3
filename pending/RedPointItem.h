/*
 * SetPointId just stores the id and does not call UpdateState itself.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class RedPointItem : public Component {
 public:
  void SetPointId(int id) { PointId = id; }
  void UpdateState() {}

  int PointId = 0;
};

}  // namespace G

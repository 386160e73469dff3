#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// Stacks the given nodes from its top edge down and grows to cover them.
class VBoxLayout : public Widget {
 public:
  int m_SpaceY = 2;
  std::vector<Ref<SceneNode>> testList;

  void SetTransList(const std::vector<Ref<SceneNode>>& list);
  void Test() { SetTransList(testList); }

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G

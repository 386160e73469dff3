#pragma once

#include "util/Names.h"

namespace G {

class BuffMgr {
 public:
  static Ref<SceneNode> getBuffByPool() { return {}; }
  static void setBuffByPool(int /*id*/, const Ref<SceneNode>& /*buffObj*/, int /*type*/) {}
  static Ref<SceneNode> getBuffSprite(int /*id*/, const Ref<SceneNode>& /*parent*/, int /*type*/) { return {}; }
  static void initBuffToPool() {}
};

}  // namespace G

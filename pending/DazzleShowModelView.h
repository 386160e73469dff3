/*
 * A component that binds its model node; the panel and model calls do nothing.
 */
#pragma once

#include "engine/scene/Binder.h"
#include "util/Names.h"

namespace G {

class DazzleShowModelView : public Component {
 public:
  Ref<SceneNode> modelObj;
  void InitPanel() {}
  void showObjectModel(int /*resId*/) {}

 protected:
  // The path must match the names in the node tree.
  void Fields(Binder& b) override { b.Part(modelObj, "ModelObject/ModelObject_D"); }
};

}  // namespace G

#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Wings on the stage of a role's preview, which stands on the same node.
class DazzleShowModelView : public Component {
 public:
  Ref<SceneNode> modelObj;

  void showObjectModel(int resId);  // an unknown one shows none
  void OnDragToRat(const PointerData& pointer);
  const Ref<SceneNode>& Model() const { return _objectModel; }

 protected:
  void Fields(Binder& b) override;

 private:
  void Arrive(const Ref<SceneNode>& wings);
  static void PlayAgain(const Ref<SceneNode>& wings);

  Ref<SceneNode> _objectModel;
  int requests_ = 0;
};

}  // namespace G

#pragma once

#include "engine/scene/Routine.h"
#include "util/Names.h"

namespace G {

// The scene behind one of the role screens, and the one model that stands in it. Of each only the last request is
// answered.
class RoleStage : public Object {
 public:
  Ref<SceneNode> model;

  // In place of the current scene. Nothing follows when another scene has come over it, as after a logout.
  void Load(std::string sceneName, std::function<void()> loaded);
  // In place of the model that stands there. `model` is none in `done` when it can't be loaded; without the window
  // nothing follows.
  void LoadModel(int resId, const Ref<Component>& window, std::function<void()> done);

  const Ref<SceneNode>& StandPoint() const { return _tran; }  // none in a scene without one
  void ShowCamera(bool on) const;
  // A new projector above a place; none without its template.
  Ref<SceneNode> CastShadow(Vector3 feet);

 private:
  Routine Swap(std::string sceneName, std::function<void()> loaded);
  void FindParts(const Scene& scene);

  int scenes_ = 0, models_ = 0;  // asked for so far
  Ref<SceneNode> _tran, camera_, shadowProjector;
};

}  // namespace G

#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// The Enter key goes to what is in front: to the part that is marked for it (`HotKey::AddEnter`), else to its red
// button when there is only one. What lies further back gets it only by such a mark.
class EnterKey : public Component {
 protected:
  void Frame() override;

 private:
  static Ref<SceneNode> Part();
  static bool IsRed(const SceneNode& button);
};

}  // namespace G

#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// The Enter key goes to what is in front: to the part that is marked for it (`HotKey::AddEnter`), else to the red
// button of a question, which has another one to refuse, or that of a result, which only leaves. What lies further back
// gets it only by such a mark.
class EnterKey : public Component {
 public:
  static bool IsRed(const SceneNode& button);

 protected:
  void Frame() override;

 private:
  static Ref<SceneNode> Part();
};

}  // namespace G

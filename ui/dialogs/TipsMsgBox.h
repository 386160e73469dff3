#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace engine {
class Text;
}

namespace G {

// Lists the notices that the server counted for the map, in the scenes that have them.
class TipsMsgBox : public Component {
 public:
  Ref<Text> m_TxtMsg;
  Ref<SceneNode> m_RectTrans;  // shown and hidden; takes the click

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void Frame() override;

 private:
  std::vector<std::string> scenes;
};

}  // namespace G

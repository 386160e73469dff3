#pragma once

#include "engine/Engine.h"
#include "engine/scene/SceneNode.h"
#include "login/channels/HvsdkGameHandler.h"

namespace G {

// Base of the components that the host calls by name, each with one text. They live as long as the process.
template <class T>
class ChannelCallback : public Component {
 public:
  static inline Ref<T> Instance;

 protected:
  void Created() override {
    Instance = static_cast<T*>(this);
    Node().KeepAcrossScenes();
  }
};

}  // namespace G

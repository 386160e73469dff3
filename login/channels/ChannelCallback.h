#pragma once

#include "engine/Engine.h"
#include "engine/scene/SceneNode.h"
#include "login/channels/HvsdkGameHandler.h"
#include "util/DebugUtil.h"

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

  void SignedIn(const std::string& text) { HvsdkGameHandler::Sdk->onTokenVerify(text); }
  void SignedOut(const std::string& text) { HvsdkGameHandler::Sdk->onLogout(text); }
  void Switched(const std::string& text) { HvsdkGameHandler::Sdk->onSwitchAccount(text); }
  // For reports without a token that ask for nothing. Bought goods come from the game server.
  void Log(const std::string& text) { DebugUtil::log(text, DebugUtil::INFO); }
};

}  // namespace G

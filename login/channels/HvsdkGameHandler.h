#pragma once

#include "engine/scene/Component.h"
#include "login/channels/SDKInterface.h"

namespace engine {
class FadeGroup;
}

namespace G {

// The first scene: reads the packed version file, brings the channel's service up and shows the splashes meanwhile.
class HvsdkGameHandler : public Component {
 public:
  // Of the process; none when players sign in by account and password.
  static inline Ptr<SDKInterface> Sdk;
  // The loading picture of the publisher's edition; empty in all other builds.
  static std::string EditionPicture();

  // A publisher's build begins with the first, all others with the second; the third follows.
  Ref<engine::FadeGroup> Splash0, Splash1, Splash2;
  Ref<SceneNode> callbackObject;  // the host addresses it by its name

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Started() override;

 private:
  static constexpr float FADE_TIME = 2;

  Routine Start();
  void ReadVersion(const std::string& version);
  void ChooseSdk(std::string_view channelKey);
  Routine ShowSplashes(Ref<engine::FadeGroup> first);
};

}  // namespace G

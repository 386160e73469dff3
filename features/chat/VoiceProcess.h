#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace engine {
class AudioClip;
}

namespace G {

// Voices as the friends' circle stores them: each sample a 32-bit float, low byte first.
class VoiceProcess : public Component {
 public:
  Delegate<const std::vector<float>&> getVoice;

  static std::string GetData(const engine::AudioClip& clip);
  static std::vector<float> SetData(std::string_view bytes);  // with a tip when there are none
  void successCallback(std::string_view bytes) { getVoice(SetData(bytes)); }
};

}  // namespace G

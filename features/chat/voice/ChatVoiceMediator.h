#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace engine {
class AudioSource;
}

namespace G {

// A microphone that pulses while the player speaks.
class ChatVoiceView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Chat/ChatVoiceRecordTemplate";
  Ref<engine::AudioSource> audPlay;
  Ref<Image> img;

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  float angle = 0;
};

// Shows it as long as a voice button is held, and plays the clips that the chat keeps.
class ChatVoiceMediator : public WindowMediator<ChatVoiceView> {
 public:
  ChatVoiceMediator();

 private:
  void Press(bool held);
  void Play(int key);
};

}  // namespace G

/*
 * Shows a pulsing picture while a recording runs, and plays stored voices by their key. Press
 * opens the window for as long as the button is held, whereas Play works with or without it.
 */
#include "features/chat/voice/ChatVoiceMediator.h"

#include "engine/motion/AudioSource.h"
#include "engine/scene/Clock.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/OwnNotes.h"
#include "features/chat/VoiceMgr.h"
#include "ui/Widgets.h"

namespace G {

void ChatVoiceView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(audPlay, "AudPlay");
  b.Part(img, "Image");
}

void ChatVoiceView::Frame() {
  constexpr float kSpeed = 5, kSwell = 0.05f;
  const bool recording = ChatProxy::Instance()->IsRecording();
  if (recording) angle += Clock::DeltaTime() * kSpeed;
  // Swings between 0.95 and 1.05, once in about 1.3 seconds (2π / 5).
  const float scale = recording ? 1 + kSwell * std::sin(angle) : 1;
  img->Node().SetActive(recording);
  img->Node().Transform().SetLocalScale({scale, scale, scale});
}

ChatVoiceMediator::ChatVoiceMediator() : WindowMediator("ChatVoiceMediator") {
  On(NotificationConstant::CHAT_VOICE_PRESSRECORD, &ChatVoiceMediator::Press);
  On(NotificationConstant::CHAT_VOICE_PLAY, &ChatVoiceMediator::Play);
}

void ChatVoiceMediator::Press(bool held) {
  if (!held) return view.Close();
  view.Open({.path = ChatVoiceView::kTemplate});
}

void ChatVoiceMediator::Play(int key) {
  const auto* clip = ChatProxy::Instance()->dicVoiceData.Find(key);
  if (!clip) return Tip(21800811);
  const std::vector<float>& samples = (*clip)->dataFloat;
  // An open window plays through its own source; otherwise VoiceMgr's source is used, which needs
  // no window.
  if (view) return ChatProxy::playVoice(*view->audPlay, samples);
  VoiceMgr::getInstance().playVoice(samples);
}

}  // namespace G

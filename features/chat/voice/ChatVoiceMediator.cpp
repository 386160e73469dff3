#include "features/chat/voice/ChatVoiceMediator.h"

#include "engine/scene/Clock.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/OwnNotes.h"
#include "ui/Widgets.h"

namespace G {

void ChatVoiceView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(img, "Image");
}

void ChatVoiceView::Frame() {
  constexpr float kSpeed = 5, kSwell = 0.05f;
  const bool recording = ChatProxy::Instance()->IsRecording();
  if (recording) angle += Clock::DeltaTime() * kSpeed;
  const float scale = recording ? 1 + kSwell * std::sin(angle) : 1;
  img->Node().SetActive(recording);
  img->Node().Transform().SetLocalScale({scale, scale, scale});
}

ChatVoiceMediator::ChatVoiceMediator() : WindowMediator("ChatVoiceMediator") {
  On(NotificationConstant::CHAT_VOICE_PRESSRECORD, &ChatVoiceMediator::Press);
}

void ChatVoiceMediator::Press(bool held) {
  if (!held) return view.Close();
  view.Open({.path = ChatVoiceView::kTemplate});
}

}  // namespace G

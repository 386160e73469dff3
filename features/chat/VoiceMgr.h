#pragma once

#include "features/chat/ChatVO.h"
#include "util/Singleton.h"

namespace engine {
class AudioSource;
}

namespace G {

// Records and plays voice lines. A clip travels by the web service of the friends' circle; its line carries the key.
class VoiceMgr : public Singleton<VoiceMgr> {
 public:
  static constexpr int frequency = 8000;  // samples a second
  static constexpr int maxLengthInSec = 8;

  static VoiceMgr& getInstance() { return Instance(); }

  // False while a recording is under way, and without a microphone.
  bool startRecord();
  // Uploads the clip, and sends its line once it is stored.
  void stopRecord(int channel, std::int64_t sender, std::int64_t receiver);
  void DropRecording();

  static void httpGetVoice(const std::string& key);  // and play it
  // All other sound pauses meanwhile.
  void playVoice(std::span<const float> data);
  static bool IsPlaying();
  // As a clip of so many seconds; what is longer is cut, and what was shouted is softened.
  static void PlayOn(engine::AudioSource& source, std::span<const float> data, int seconds);
  // Plays the oldest upload that is on its way, and sends its line without waiting for the service.
  void test();

  // 16 bits a sample, low byte first.
  static std::string floatToByte(std::span<const float> floatData);
  static std::vector<float> byteToFloat(std::string_view byteData);

 private:
  static constexpr float rescaleFactor = 32767;

  static Ref<engine::AudioSource> MakeSource(const std::string& name);
  static void Soften(std::span<float> samples);
  int RecordedSeconds() const;
  void sendVoice(const Ptr<ChatVoiceVo>& vo);
  void Uploaded(const Ptr<ChatVoiceVo>& vo, std::string_view body);
  static void SendLine(const std::string& text, const ChatVoiceVo& vo);
  void Downloaded(std::string_view body);

  Ref<engine::AudioSource> voiceRecord;  // has a clip only during a recording
  Ref<engine::AudioSource> voicePlay;
  float recordTime = 0;
  std::vector<Ptr<ChatVoiceVo>> voiceSend;  // uploads on their way
};

}  // namespace G

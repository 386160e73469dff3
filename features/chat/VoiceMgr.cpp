/*
 * Carries a voice from the microphone to a chat line and back. stopRecord cuts the recording to
 * whole seconds, sendVoice packs and posts it, and Uploaded sends the line with the key from the
 * reply; httpGetVoice posts such a key, and Downloaded unpacks the clip for playVoice. The clip in
 * voiceRecord marks a recording under way, and voiceSend holds an upload until one of its two
 * callbacks takes it out. The VoiceCD timer tells whether a voice is playing, and its end brings
 * the other sounds back.
 */
#include "features/chat/VoiceMgr.h"

#include "engine/assets/Assets.h"
#include "engine/core/Base64.h"
#include "engine/core/Json.h"
#include "engine/device/Microphone.h"
#include "engine/motion/AudioSource.h"
#include "engine/scene/Clock.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/Sendable.h"
#include "features/circle/CircleService.h"
#include "features/role/RoleInfoProxy.h"
#include "net/wire/ByteArray.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "ui/helpers/SoundUtil.h"
#include "util/Gzip.h"
#include "util/Numbers.h"
#include "world/combat/GameCDMgr.h"

namespace G {
namespace {

// What the service answers to both of its actions.
struct VoiceReply {
  std::string result, voice, key;
  std::string value;  // a clip

  void Fields(JsonFields& f) {
    f("result", result);
    f("voice", voice);
    f("key", key);
    f("value", value);
  }

  // With the bytes of its clip. None for a refusal and for what can't be read.
  static std::optional<VoiceReply> Read(std::string_view body) {
    try {
      auto reply = Json::Parse(body).As<VoiceReply>();
      if (reply.result != "ok") return std::nullopt;
      // Decoding inside the try gives a Fault from bad Base64 the same empty answer as one from
      // bad JSON. Uploaded reads its reply through here too, though it uses just voice and key.
      reply.value = engine::Base64::Decode(reply.value);
      return reply;
    } catch (const Fault&) {
      return std::nullopt;
    }
  }
};

}  // namespace

bool VoiceMgr::startRecord() {
  if (!voiceRecord) voiceRecord = MakeSource("VoiceRecordSource");
  // The clip shows a recording begun here, the device one begun by other code; either makes the
  // new one give way.
  if (voiceRecord->clip || engine::Microphone::IsRecording()) return false;
  voiceRecord->clip = engine::Microphone::Start({}, maxLengthInSec, frequency);
  // Set even when Start gave no clip, which does no harm: stopRecord leaves before it reads the
  // time.
  recordTime = Clock::Time();
  return bool(voiceRecord->clip);
}

void VoiceMgr::stopRecord(int channel, std::int64_t sender, std::int64_t receiver) {
  // Take the reference before DropRecording, which empties voiceRecord->clip; the samples are read
  // through it further down.
  const auto clip = voiceRecord ? voiceRecord->clip : nullptr;
  DropRecording();
  if (!clip) return Tip(21800011);
  const int seconds = RecordedSeconds();
  // RecordedSeconds adds half a second and rounds up, so this turns away what lasted half a second
  // or less: 0.5 gives 1, while 0.6 gives 2 and passes.
  if (seconds <= 1) return Tip(21800012);  // too short for the device to open
  if (clip->loadState == engine::AudioClip::LoadState::Failed) return Tip(21800011);
  std::vector<float> samples = clip->Samples();
  // The device was given room for the full 8 seconds. A recording counted as 4 seconds keeps the
  // first 32000 samples and drops the unused rest.
  samples.resize(static_cast<std::size_t>(seconds * frequency));
  sendVoice(New<ChatVoiceVo>(ChatVoiceVo{
      .channel = channel, .sender = sender, .receiver = receiver, .sec = seconds, .dataFloat = std::move(samples)}));
}

void VoiceMgr::DropRecording() {
  if (!voiceRecord || !voiceRecord->clip) return;
  engine::Microphone::Stop();
  voiceRecord->clip = {};
}

void VoiceMgr::httpGetVoice(const std::string& key) {
  CircleService::Post(CircleService::kGetVoice, {key}, [](const std::string& body) { Instance().Downloaded(body); });
}

void VoiceMgr::playVoice(std::span<const float> data) {
  if (!voicePlay) voicePlay = MakeSource("VoicePlaySource");
  // Whole seconds, rounded down: 20000 samples count as 2. Recordings made here are cut to whole
  // seconds, so they lose nothing by it. PlayOn pads the clip with silence up to 8 seconds, but
  // the timer, and with it the pause of the other sounds, covers just the voice.
  const auto seconds = std::min<std::size_t>(data.size() / frequency, maxLengthInSec);
  const auto silence = GameCDMgr::getInstance().startCDTimer(GameCDMgr::VoiceCD, static_cast<float>(seconds));
  silence->addTimeEndListener(voicePlay, [](GameCD&) {
    // If a recording is under way when the voice ends, the other sounds stay paused.
    if (!ChatProxy::Instance()->IsRecording()) SoundUtil::resumeAllSound();
  });
  // The pause comes before PlayOn, so that it can't catch the voice that is about to start.
  SoundUtil::pauseAllSound();
  PlayOn(*voicePlay, data, maxLengthInSec);
}

bool VoiceMgr::IsPlaying() { return GameCDMgr::getInstance().checkGameCD(GameCDMgr::VoiceCD); }

void VoiceMgr::PlayOn(engine::AudioSource& source, std::span<const float> data, int seconds) {
  // Starts as silence of the full length, so a shorter voice is followed by silence. Soften then
  // works on this copy, and the caller's samples stay as they are.
  std::vector<float> samples(static_cast<std::size_t>(seconds * frequency));
  std::copy_n(data.begin(), std::min(data.size(), samples.size()), samples.begin());
  Soften(samples);
  source.Stop();
  source.clip = engine::AudioClip::Make("MySinusoid", std::move(samples), frequency);
  source.volume = 1;  // whatever the effects' is
  source.Play();
}

// Measures the root mean square of each tenth of a second (800 samples) and scales the whole clip
// by one factor, so that loud and soft passages keep their proportion. If the loudest tenth has
// 0.4, everything is multiplied by 0.25. Buffers from PlayOn last whole seconds and so split into
// full tenths.
void VoiceMgr::Soften(std::span<float> samples) {
  constexpr float kLoudest = 0.1f;  // a little above the game's own sounds
  constexpr std::size_t kTenth = frequency / 10;
  float loudest = 0;
  for (std::size_t from = 0; from < samples.size(); from += kTenth) {
    float power = 0;
    for (const float sample : samples.subspan(from, std::min(kTenth, samples.size() - from))) power += sample * sample;
    loudest = std::max(loudest, std::sqrt(power / kTenth));
  }
  // Quiet clips are left alone, never raised. Silence leaves here too, which keeps the division
  // below from dividing by zero.
  if (loudest <= kLoudest) return;
  for (float& sample : samples) sample *= kLoudest / loudest;
}

void VoiceMgr::test() {
  if (voiceSend.empty()) return;
  const auto vo = voiceSend.front();
  playVoice(vo->dataFloat);
  vo->dataByte = Gzip::press(vo->dataByte);
  SendLine(Localized(21800017), *vo);
}

std::string VoiceMgr::floatToByte(std::span<const float> floatData) {
  ByteArray bytes;
  for (const float sample : floatData) {
    // Without the clamp a sample of 1.2 would become 39320, too much for 16 bits, and wrap round
    // to a negative value. Clamped, the range is -32767 to 32767, which byteToFloat maps back to
    // -1 to 1.
    bytes.WriteShort(static_cast<std::int16_t>(ToInt(std::clamp(sample, -1.0f, 1.0f) * rescaleFactor)));
  }
  return bytes.ToArray();
}

std::vector<float> VoiceMgr::byteToFloat(std::string_view byteData) {
  ByteArray bytes{std::string(byteData)};
  // An odd last byte is left unread: 5 bytes give 2 samples.
  std::vector<float> samples(byteData.size() / sizeof(std::int16_t));
  for (float& sample : samples) sample = static_cast<float>(bytes.ReadShort()) / rescaleFactor;
  return samples;
}

Ref<engine::AudioSource> VoiceMgr::MakeSource(const std::string& name) {
  // The node hangs in no window and outlives scene changes, so voiceRecord and voicePlay are each
  // made once, at first use, and kept.
  const auto node = SceneNode::Copy(engine::Assets::Load<SceneNode>("UI/Chat/" + name), {});
  node->SetName(name);
  node->KeepAcrossScenes();
  return node->Get<engine::AudioSource>();
}

// Tells the player when the end is cut off.
int VoiceMgr::RecordedSeconds() const {
  // Half a second is added before rounding up: 3.2 seconds give 4, and 7.5 give 8. From there on,
  // 7.6 gives 9, which is cut to 8 with a tip.
  const int seconds = ToInt(std::ceil(Clock::Time() - recordTime + 0.5f));
  if (seconds <= maxLengthInSec) return seconds;
  PopTips::ShowPopTips(Format("{0}{1}{2}", Localized(21800013), maxLengthInSec, Localized(21800014)));
  return maxLengthInSec;
}

void VoiceMgr::sendVoice(const Ptr<ChatVoiceVo>& vo) {
  vo->dataByte = floatToByte(vo->dataFloat);
  // Listed before the post, so that either callback finds it. The callbacks hold vo as well, which
  // keeps the samples alive until the service has answered.
  voiceSend.push_back(vo);
  CircleService::Post(
      CircleService::kUploadVoice, {vo->sender, engine::Base64::Encode(vo->dataByte)},
      [this, vo](const std::string& body) { Uploaded(vo, body); },
      [this, vo] {
        // There is no second try: the voice is dropped, and the player has to record again.
        std::erase(voiceSend, vo);
        Tip(21800018);
      });
}

void VoiceMgr::Uploaded(const Ptr<ChatVoiceVo>& vo, std::string_view body) {
  // Comes before the checks, so that a refused upload or one of a former role leaves the list as
  // well.
  std::erase(voiceSend, vo);
  if (vo->sender != MyRole().roleid) return;  // who has left the game meanwhile says nothing in the next one's name
  const auto reply = VoiceReply::Read(body);
  // A reply without text counts as a failure, since the line would have nothing to show.
  if (!reply || reply->voice.empty()) {
    Tip(21800015);
    return Tip(21800016);
  }
  // SendLine reads the key from vo, so it has to be in place first.
  vo->key = reply->key;
  SendLine(reply->voice, *vo);
}

void VoiceMgr::SendLine(const std::string& text, const ChatVoiceVo& vo) {
  ChatProxy::sendVoice(Sendable(text), vo.channel, vo.key, vo.sec, vo.receiver);
}

void VoiceMgr::Downloaded(std::string_view body) {
  const auto reply = VoiceReply::Read(body);
  if (!reply) return Tip(21800019);
  playVoice(byteToFloat(reply->value));
}

}  // namespace G

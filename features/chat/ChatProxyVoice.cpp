/*
 * Takes a voice recording from the press of the button to its release, and keeps the clips for
 * playback. VoiceMgr does the recording, while startTeamRecord and stopTeamRecord keep
 * isRecording, the game's sound and the button's notification in step.
 */
#include "features/chat/ChatProxy.h"
#include "features/chat/OwnNotes.h"
#include "features/chat/VoiceMgr.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/SoundUtil.h"

namespace G {

void ChatProxy::startRecord(ChatRecordVo& voiceVo) {
  voiceVo.isStop = false;
  startTeamRecord();
  if (!VoiceMgr::getInstance().startRecord()) Tip(21800351);
}

void ChatProxy::stopRecord(ChatRecordVo& voiceVo) {
  voiceVo.isStop = true;
  stopTeamRecord();
  if (!isInChatCD(sendChannel)) return stopRecord(voiceVo.channel, voiceVo.receiver);
  VoiceMgr::getInstance().DropRecording();
  Tip(21800352);
}

void ChatProxy::stopRecord(int channel, std::int64_t receiver) {
  VoiceMgr::getInstance().stopRecord(channel, MyRole().roleid, receiver);
}

void ChatProxy::dropRecord() {
  // Without a running recording there is no pause to end and no release to announce.
  if (isRecording) stopTeamRecord();
  VoiceMgr::getInstance().DropRecording();
}

void ChatProxy::startTeamRecord() {
  isRecording = true;
  SoundUtil::pauseAllSound();
  SendNotification(NotificationConstant::CHAT_VOICE_PRESSRECORD, true);
}

void ChatProxy::stopTeamRecord() {
  isRecording = false;
  // While a clip is playing, the other sounds stay paused.
  if (!VoiceMgr::IsPlaying()) SoundUtil::resumeAllSound();
  SendNotification(NotificationConstant::CHAT_VOICE_PRESSRECORD, false);
}

void ChatProxy::playVoice(engine::AudioSource& aud, std::span<const float> data) {
  constexpr int maxLengthInSec = 20;
  VoiceMgr::PlayOn(aud, data, maxLengthInSec);
}

void ChatProxy::addVoice(int key, const Ptr<ChatVoiceVo>& value) {
  constexpr std::size_t kMostClips = 30;
  // The first clip under a key stays; a later one with the same key is ignored.
  if (!dicVoiceData.Find(key)) dicVoiceData.Add(key, value);
  if (dicVoiceData.size() > kMostClips) dicVoiceData.Remove(dicVoiceData.begin()->first);
}

}  // namespace G

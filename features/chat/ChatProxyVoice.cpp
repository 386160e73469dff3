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

void ChatProxy::startTeamRecord() {
  isRecording = true;
  SoundUtil::pauseAllSound();
  SendNotification(NotificationConstant::CHAT_VOICE_PRESSRECORD, true);
}

void ChatProxy::stopTeamRecord() {
  isRecording = false;
  SoundUtil::resumeAllSound();
  SendNotification(NotificationConstant::CHAT_VOICE_PRESSRECORD, false);
}

}  // namespace G

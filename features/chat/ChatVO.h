#pragma once

#include "util/Names.h"

namespace G {

// One line of the chat, of a player or of the game.
struct ChatVO {
  static constexpr char kNoVoice[] = "0";
  // Longer ones are no keys of clips, and would fill memory and device.
  static bool IsVoiceKey(std::string_view key) { return key.size() <= 100; }

  int uIndex = 0;  // serial number since the login; 0 for lines of other servers
  int channelId = 0;
  int par1 = 0;  // the sender's server, when it is another one
  // The same text with three palettes of quality colours. Views pick the one that suits their ground.
  std::string message, messageColor1, messageColor2;
  std::int64_t senderId = 0;
  std::string senderName;
  int lv = 0, vip = 0;
  std::string voiceID;  // the key of the clip
  int clan = 0, gender = 0;
  int chatShowType = 0;
  int voiceSec = 0;
  std::int64_t sendTime = 0;  // server time of its arrival
  int faction = 0;
  int decoPhotoId = 0, decoPopId = 0;  // photo frame and bubble
  bool left = false;                   // for the views

  // A line that arrives now, with the colours of its `message` filled in.
  static Ptr<ChatVO> Arrived(ChatVO line);
};

// A press of a voice button.
struct ChatRecordVo {
  bool isStop = false;
  std::int64_t receiver = 0;  // 0 outside of a private chat
  int channel = 0;
};

// A voice clip.
struct ChatVoiceVo {
  int channel = 0;
  std::int64_t sender = 0, receiver = 0;
  int sec = 0;
  std::vector<float> dataFloat;
  std::string dataByte, dataString;
  int voiceID = 0;
  std::string key;  // under which the service has stored it
};

}  // namespace G

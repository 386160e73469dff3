#include "features/chat/ChatVO.h"

#include "config/helpers/GameApp.h"
#include "config/helpers/ShownName.h"
#include "util/Text.h"

namespace G {

Ptr<ChatVO> ChatVO::Arrived(ChatVO line) {
  line.senderName = ShownName(line.senderName);
  line.messageColor1 = StringUtil::replaceQualityColor1(line.message);
  line.messageColor2 = StringUtil::replaceQualityColor2(line.message);
  line.message = StringUtil::replaceQualityColor0(line.message);
  line.sendTime = GameApp::getServerTime();
  return New<ChatVO>(std::move(line));
}

Ptr<ChatVO> ChatVO::Parse(std::string_view record) {
  const auto fields = StringUtil::Split(record, '^');
  const auto number = [&](std::size_t i) { return text::Int(fields.at(i)); };
  const auto optional = [&](std::size_t i) { return i < fields.size() ? number(i) : 0; };
  constexpr std::size_t kRequired = 13;
  if (fields.size() < kRequired) return {};
  try {
    return Arrived({.channelId = number(0),
                    .par1 = number(1),
                    .message = fields.at(2),
                    .senderId = text::Long(fields.at(3)),
                    .senderName = fields.at(4),
                    .lv = number(5),
                    .vip = number(6),
                    .voiceID = fields.at(7),
                    .clan = number(8),
                    .gender = number(9),
                    .chatShowType = number(10),
                    .voiceSec = number(11),
                    .faction = number(12),
                    .decoPhotoId = optional(13),
                    .decoPopId = optional(14)});
  } catch (const Fault&) {
    return {};
  }
}

}  // namespace G

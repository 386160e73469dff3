#include "features/chat/ChatVO.h"

#include "config/helpers/GameApp.h"
#include "config/helpers/ShownName.h"

namespace G {

Ptr<ChatVO> ChatVO::Arrived(ChatVO line) {
  line.senderName = ShownName(line.senderName);
  line.message = WithoutBreaks(std::move(line.message));  // a row is as high as its width asks for
  line.messageColor1 = StringUtil::replaceQualityColor1(line.message);
  line.messageColor2 = StringUtil::replaceQualityColor2(line.message);
  line.message = StringUtil::replaceQualityColor0(line.message);
  line.sendTime = GameApp::getServerTime();
  return New<ChatVO>(std::move(line));
}

}  // namespace G

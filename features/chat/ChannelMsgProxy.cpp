/*
 * Turns a server message into one notice and hands it to the places it is meant for. Each
 * parameter becomes a string by its type, the first serves as the format and the rest fill its
 * gaps.
 */
#include "features/chat/ChannelMsgProxy.h"

#include "config/define/ChatType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "features/chat/ChatProxy.h"
#include "hud/notices/MarqueeProxy.h"
#include "net/messages/Chat.h"
#include "ui/helpers/NADUtils.h"
#include "util/Format.h"
#include "util/Text.h"

namespace G {

void ChannelMsgProxy::Init() { On(&ChannelMsgProxy::ResponseS2CMsg); }

void ChannelMsgProxy::ResponseS2CMsg(const msg::S2CMsg& s2CMsg) {
  // The first parameter is the format, so front() and begin() + 1 below need at least one. Gap {0}
  // is filled by the second parameter, {1} by the third.
  if (s2CMsg.msgParam.empty()) return;
  std::vector<std::string> texts;
  std::ranges::transform(s2CMsg.msgParam, std::back_inserter(texts), buildStr);
  // The server words the first one; the others may be names.
  const std::string notice =
      FormatList(ChatProxy::Announced(texts.front()), std::vector<FormatArg>(texts.begin() + 1, texts.end()));
  // One message may name several channels and is then shown in each; channels other than these two
  // are passed over.
  for (const msg::ChannelType channel : s2CMsg.channelType) {
    if (channel == msg::ChannelType::CHANNEL_MARQUEE) MarqueeProxy::ResposeMarqueemsg(notice);
    if (channel == msg::ChannelType::CHANNEL_GUILD)
      ChatProxy::Instance()->MarqueeMessge(ChatType::CHAT_TAB_GUILD, notice);
  }
}

std::string ChannelMsgProxy::buildStr(const msg::MsgParam& msgParam) {
  switch (msgParam.paramType) {
    case msg::ParamType::PARAM_LANGUAGE: {
      // An id that is no number gives an empty string, as does an unknown type. The parameter
      // still keeps its place, so the later ones fill the right gaps.
      const auto id = text::TryInt(msgParam.param);
      return id ? KLocalization::GetLocalString(*id).Text() : "";
    }
    case msg::ParamType::PARAM_TXT:
      return msgParam.param.Text();
    case msg::ParamType::PARAM_ITEM:
      return ItemsText(msgParam.param);
    default:
      return "";
  }
}

std::string ChannelMsgProxy::ItemsText(const Str& pairs) {
  std::vector<std::string> items;
  for (const auto& pair : StringUtil::BuildIdNumberVoList(pairs)) {
    // Items not found in the tables are left out. Two known ones are joined as "A*2,B*3", with the
    // numbers as NADUtils writes them.
    const auto item = Find<NewItemPo>(pair->id);
    if (item) items.push_back(Format("{0}*{1}", item->name(), NADUtils::NumToAdvancedChinese(pair->num)));
  }
  return text::Join(items, ",");
}

}  // namespace G

/*
 * Turns typed text, team invitations and voice clips into outgoing chat. Text passes through
 * sendChat: Clean trims and masks it, MaySendOn checks the channel, SendStr2 makes the wire form,
 * and Deliver picks the route. Voice goes straight to Post. Cooldowns stand apart: sendChat
 * neither checks nor starts them, so that is up to its caller.
 */
#include "config/define/ChatType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/ChatPo.h"
#include "config/records/SystemParamPo.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/KuafuChatProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamCallChatVO.h"
#include "features/teams/TeamProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "util/MaskWord.h"
#include "util/Numbers.h"
#include "util/Text.h"
#include "util/Utf16.h"
#include "world/combat/GameCDMgr.h"

namespace G {

// Takes a copy of the text because Clean may shorten or mask it. The history gets the text before
// Deliver runs, so a line that Deliver refuses can still be recalled.
bool ChatProxy::sendChat(std::string s, int channel, bool needAddHistory, std::int64_t receiver, bool maskWords) {
  if (!Clean(s, channel, maskWords) || !MaySendOn(channel)) return false;
  const std::string wireText = SendStr2(s);
  if (needAddHistory) addEnterHistory(s, wireText);
  return Deliver(wireText, channel, receiver);
}

void ChatProxy::sendVoice(const std::string& s, int channel, std::string_view key, int audioLength,
                          std::int64_t receiver) {
  // Channel 0 stands for no channel, and the clip is dropped without a tip.
  if (channel != 0) Post(channel, receiver, s, audioLength, key);
}

void ChatProxy::sendInviteToTeam(const TeamCallChatVO& vo, int channel) {
  const TeamSVO& team = *vo.TeamData;
  // For team 7, captain 9, levels 30 to 60 and type 2 the link opens with "<href=3.7.9.30.60.2>".
  // Masking is off, so the filter can't alter this markup.
  sendChat(Format("<href=3.{0}.{1}.{2}.{3}.{4}>{5}</href>", team.ID, team.CaptainID, team.MinLv, team.MaxLv,
                  team.dataType, vo.ToString()),
           channel, false, 0, false);
  Tip(21800347);
}

void ChatProxy::sendPrivateChat(std::int64_t roleID, std::string_view s) {
  if (roleID == 0) return Tip(21800348);
  if (s.empty()) Tip(21800349);
}

// True means that the channel is still cooling down. The tip is a side effect, so ask once per
// attempt.
bool ChatProxy::isInChatCD(int channel) {
  if (!GameCDMgr::getInstance().checkGameCD(channel)) return false;
  chatCDTips(channel);
  return true;
}

void ChatProxy::startChatCD(int channel) {
  GameCDMgr::getInstance().startCDTimer(channel, static_cast<float>(getChatCD(channel)));
}

int ChatProxy::getChatCD(int channel) {
  // A channel without a row has no cooldown.
  const auto row = Find<ChatPo>(channel);
  return row ? row->interval : 0;
}

int ChatProxy::getWorldChatCost() { return ParamInt(303); }

// Cuts and masks the text. False, with a tip, when it can't be sent.
bool ChatProxy::Clean(std::string& s, int channel, bool maskWords) {
  if (text::IsBlank(s)) {  // the world's channel would take its price
    Tip(21800343);
    return false;
  }
  // The cut comes before the filter, so that the filter judges just the text that will go out.
  if (u16::Length(StringUtil::buildOriginalString(s)) > kLongestLine) s = u16::Cut(s, 0, kLongestLine);
  if (!maskWords || !MaskWord::Instance().BlMaskWords(s)) return true;
  // A private line with a masked word is refused as a whole; on other channels the words are
  // masked and the line goes on.
  if (channel == ChatType::CHAT_TYPE_CHANNEL_PRIVATE) {
    Tip(21800344);
    return false;
  }
  s = MaskWord::Instance().MaskWords(s);
  return true;
}

bool ChatProxy::MaySendOn(int channel) {
  const bool noTeam = channel == ChatType::CHAT_TYPE_CHANNEL_TEAM && !TeamProxy::Instance()->GetMyTeam();
  const bool noGroup = channel == ChatType::CHAT_TYPE_CHANNEL_RAID && !TeamProxy::Instance()->HasMyGroup();
  // Channel 0 is refused here as well, without a tip.
  if (!noTeam && !noGroup) return channel != 0;
  Refuse(channel, noTeam ? 21800345 : 21800346);
  isShowNotInTeamTips = false;
  return false;
}

bool ChatProxy::Deliver(const std::string& wireText, int channel, std::int64_t receiver) {
  constexpr int kLastUnheardLevel = 25;
  // Up to level 25 a line on this channel is shown to its writer alone, yet the result is true as
  // if it had been sent. At level 26 it is posted.
  if (channel == ChatType::CHAT_TYPE_CHANNEL_CURRENT && MyRole().level <= kLastUnheardLevel) {
    ShowToSelf(wireText, channel);
  } else if (channel != ChatType::CHAT_TYPE_CHANNEL_KUAFU) {
    Post(channel, receiver, wireText);
  } else if (ShownPart(wireText) != wireText) {
    Tip(22200082);  // other servers know no snapshots
    return false;
  } else {
    KuafuChatProxy::ActiveKuafuChat(wireText);
  }
  return true;
}

// Text and voice share this request. Text lines leave the seconds and the key at their defaults.
void ChatProxy::Post(int channel, std::int64_t receiver, const std::string& text, int seconds, std::string_view key) {
  Request(ProtocolIn::CMD_GM_MSG, channel, receiver, text, seconds, ByteArray().WriteBytes(key));
}

// Builds the line from the player's own role and feeds it to receiveChat, without a request to the
// server.
void ChatProxy::ShowToSelf(const std::string& wireText, int channel) {
  const RoleBaseInfoVO& me = MyRole();
  const DecorateOverProxy& worn = DecorateOverProxy::Instance();
  receiveChat({.channelId = channel,
               .message = Spoken(TakeSnapshots(wireText, me.roleid), me.roleid),
               .senderId = me.roleid,
               .senderName = me.name(),
               .lv = me.level,
               .clan = me.clan,
               .gender = me.gender,
               .chatShowType = ChatType::CHAT_SHOW_TYPE_NORMAL,
               .faction = me.camp,
               .decoPhotoId = worn.CurDecoIngPhotoId,
               .decoPopId = worn.CurDecoIngPopId});
}

void ChatProxy::addEnterHistory(const std::string& key, std::string_view str) {
  constexpr std::size_t kMostEntered = 6;
  if (listHistory.size() >= kMostEntered) listHistory.erase(listHistory.begin());
  if (std::ranges::find(listHistory, key, &Entered::id) != listHistory.end()) return;
  // Only the shown part is kept, without the snapshots that the wire text may carry.
  listHistory.push_back({key, std::string(ShownPart(str))});
}

void ChatProxy::chatCDTips(int cdkey) {
  // The cooldown is dereferenced unchecked, so it must exist; isInChatCD asks checkGameCD first.
  const int seconds = ToInt(GameCDMgr::getInstance().getGameCD(cdkey)->leftTime());
  if (seconds >= 1) PopTips::ShowPopTips(std::to_string(seconds) + Localized(21800350));
}

}  // namespace G

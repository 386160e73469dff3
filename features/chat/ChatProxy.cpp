/*
 * Takes in chat lines, keeps the latest of them in `chatPoList` and tells the views. A line enters
 * by `receiveChat`, which filters it and makes it a shared `ChatVO`; `File` numbers it, has
 * `Store` keep and announce it, and passes nearby and team talk on to the scene. Notices take the
 * same way through `receiveNotice`, so the filters hold for them too. Private lines are only
 * converted here and share nothing but the counter. One table ties channels to their tabs and
 * switches.
 */
#include "features/chat/ChatProxy.h"

#include "config/define/ChatType.h"
#include "config/define/GenderType.h"
#include "config/define/MsgType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/SystemParamPo.h"
#include "engine/device/Preferences.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/PrivateChatHistory.h"
#include "features/chat/VoiceMgr.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/EmberFacade.h"
#include "framework/MessagerMgr.h"
#include "hud/HudNotes.h"
#include "ui/helpers/SoundUtil.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/botting/BotProxy.h"
#include "world/scene/SceneController.h"

namespace G {
namespace {

// Tab 0 means on no tab, and a null `barSwitch` means that the player can't hide the channel from
// the bar.
struct ChatChannel {
  int id = 0, tab = 0;
  const char* barSwitch = nullptr;
};

// The channels that the window lists.
constexpr ChatChannel kChatChannels[] = {
    {ChatType::CHAT_TYPE_CHANNEL_WORLD, ChatType::CHAT_TAB_WORLD, ChatProxy::CHAT_SETTING_WORLD},
    {ChatType::CHAT_TYPE_CHANNEL_TEAM, ChatType::CHAT_TAB_TEAM, ChatProxy::CHAT_SETTING_TEAM},
    {ChatType::CHAT_TYPE_CHANNEL_RECRUIT, ChatType::CHAT_TAB_TEAM, ChatProxy::CHAT_SETTING_RECRUIT},
    {ChatType::CHAT_TYPE_CHANNEL_GUILD, ChatType::CHAT_TAB_GUILD, ChatProxy::CHAT_SETTING_GUILD},
    {ChatType::CHAT_TYPE_CHANNEL_CAMP, ChatType::CHAT_TAB_CAMP, ChatProxy::CHAT_SETTING_CAMP},
    {ChatType::CHAT_TYPE_CHANNEL_CURRENT, ChatType::CHAT_TAB_CURRENT, ChatProxy::CHAT_SETTING_CURRENT},
    {ChatType::CHAT_TYPE_CHANNEL_SYSTEM, ChatType::CHAT_TAB_SYSTEM},
    {ChatType::CHAT_TYPE_CHANNEL_GM, ChatType::CHAT_TAB_SYSTEM},
    {ChatType::CHAT_TYPE_CHANNEL_GET_ITEM, ChatType::CHAT_TAB_SYSTEM},
    {ChatType::CHAT_TYPE_CHANNEL_RAID, ChatType::CHAT_TAB_RAID},
    {ChatType::CHAT_TYPE_CHANNEL_RAID_RECRUIT, ChatType::CHAT_TAB_RAID},
    {ChatType::CHAT_TYPE_CHANNEL_KUAFU, ChatType::CHAT_TAB_KUAFU, ChatProxy::CHAT_SETTING_KUAFU},
};

// An id that the table lacks gets an entry with the defaults, so callers needn't handle a miss.
ChatChannel ChatChannelOf(int id) {
  const auto found = std::ranges::find(kChatChannels, id, &ChatChannel::id);
  return found == std::end(kChatChannels) ? ChatChannel{id} : *found;
}

}  // namespace

Ref<ChatProxy> ChatProxy::Instance() { return EmberFacade::Proxy<ChatProxy>(); }

// The counter is raised before use, so the first line after this gets number 1. Item placeholders
// go as well, since they hold for one login only.
void ChatProxy::Reset() {
  _chatUindex = 0;
  chatPoList.clear();
  listHistory.clear();
  dicShowItemString.clear();
  dropRecord();
}

int ChatProxy::channelBelongTab(int channel) { return ChatChannelOf(channel).tab; }

// The entries have to stay in the order of the tab numbers. This isn't the inverse of
// `channelBelongTab`: recruit lines are listed on the team tab, but that tab sends on the team
// channel.
int ChatProxy::GetChannelMsgType(int tab) {
  static constexpr std::array kByTab{ChatType::CHAT_TYPE_CHANNEL_WORLD,   ChatType::CHAT_TYPE_CHANNEL_TEAM,
                                     ChatType::CHAT_TYPE_CHANNEL_GUILD,   ChatType::CHAT_TYPE_CHANNEL_CAMP,
                                     ChatType::CHAT_TYPE_CHANNEL_CURRENT, ChatType::CHAT_TYPE_CHANNEL_SYSTEM,
                                     ChatType::CHAT_TYPE_CHANNEL_HORN,    ChatType::CHAT_TYPE_CHANNEL_RAID};
  return At1(kByTab, tab, 0);
}

// A channel without a switch counts as shown, and so does one that the table doesn't list.
bool ChatProxy::isChatSettingActive(int channel) {
  const char* key = ChatChannelOf(channel).barSwitch;
  return !key || engine::Preferences::Int(key) == 0;
}

void ChatProxy::openChatAndChatExtend(int idx, int switchTab) {
  // Both choices are stored before the notification, so that whoever handles it can already read
  // them here.
  extendIndex = idx;
  if (switchTab != -1) currentTab = switchTab;
  SendNotification(NotificationConstant::MAIN_UI_CHAT_SHOW, currentTab);
}

void ChatProxy::receiveChat(ChatVO line) {
  // Comes first, so that a dropped line uses up no number, pushes out no older line and loads no
  // clip.
  if (IsFilteredOut(line)) return;
  line.vip = 1;  // the server doesn't tell it
  if (line.voiceSec == 0) line.voiceID = ChatVO::kNoVoice;
  const auto arrived = ChatVO::Arrived(std::move(line));
  // A horn line is shown by the horn view in addition; it is still filed like the others.
  if (arrived->channelId == ChatType::CHAT_TYPE_CHANNEL_HORN) {
    SendNotification(NotificationConstant::HORN_UI_SHOW,
                     New<IdValueVO<std::string, std::string, bool>>(arrived->senderName, arrived->message, false));
  }
  File(arrived);
  if (arrived->voiceSec != 0 && PlaysVoicesAtOnce()) VoiceMgr::httpGetVoice(arrived->voiceID);
}

// The show type marks the text as a notice, which keeps `File` from passing it on as talk.
void ChatProxy::receiveNotice(int channel, std::string text, std::int64_t roleID, std::string roleName) {
  receiveChat({.channelId = channel,
               .message = std::move(text),
               .senderId = roleID,
               .senderName = std::move(roleName),
               .chatShowType = ChatType::CHAT_SHOW_TYPE_PRUE_TEXT,
               .decoPhotoId = -1,
               .decoPopId = -1});
}

void ChatProxy::Store(const Ptr<ChatVO>& line) {
  loadEmotionPic();
  // Makes room before the new line is added, so the new line itself is never the one to go.
  keepChatPoListInRange(line->channelId);
  chatPoList.push_back(line);
  EmberFacade::SendNotification(NotificationConstant::CHAT_NEW_CHAT_RECEIVE, line);
}

List<Ptr<ChatVO>> ChatProxy::GetChatVoListByChannel(int channel) const {
  std::vector<Ptr<ChatVO>> lines;
  std::ranges::copy_if(chatPoList, std::back_inserter(lines),
                       [=](const auto& line) { return line->channelId == channel; });
  // Answers a null list rather than an empty one when the channel has no lines.
  if (lines.empty()) return {};
  return lines;
}

Ptr<ChatVO> ChatProxy::buildChatVoByPrivateChatInfoVo(const Ptr<PrivateChatInfoVo>& vo) {
  // No info gives no line. Otherwise the line takes a number from the common counter but is
  // neither stored nor announced.
  if (!vo) return {};
  return ChatVO::Arrived({.uIndex = getChatUindex(),
                          .channelId = ChatType::CHAT_TYPE_CHANNEL_PRIVATE,
                          .message = Spoken(vo->content, vo->senderRoleId),
                          .senderId = vo->senderRoleId,
                          .senderName = vo->senderRoleName,
                          .lv = vo->senderLv,
                          .voiceID = vo->voiceKey,
                          .clan = vo->senderClan,
                          .gender = GenderType::getDenderByClan(vo->senderClan),
                          .chatShowType = ChatType::CHAT_SHOW_TYPE_NORMAL,
                          .voiceSec = vo->voiceSec,
                          .faction = vo->senderFaction,
                          .decoPhotoId = vo->myPhotoId,
                          .decoPopId = vo->myPopId});
}

// Only recruiting and system lines can be dropped. A broadcast on the system channel still reaches
// its own view, because `Broadcast` notifies that one separately.
bool ChatProxy::IsFilteredOut(const ChatVO& line) {
  switch (line.channelId) {
    case ChatType::CHAT_TYPE_CHANNEL_RECRUIT:
    case ChatType::CHAT_TYPE_CHANNEL_RAID_RECRUIT:
      return engine::Preferences::Int(CHAT_SETTING_RECRUIT_SHOW_ME) == 1 && CallsOtherLevels(line.message);
    case ChatType::CHAT_TYPE_CHANNEL_SYSTEM:
      return engine::Preferences::Int(CHAT_SETTING_SYSTEM_ME) == 1;
    default:
      return false;
  }
}

// A team's link holds its levels; where only words do, an end that is no number is no bound.
bool ChatProxy::CallsOtherLevels(std::string_view text) {
  constexpr std::size_t kLowest = 3, kHighest = 4;
  const int level = MyRole().level;
  // The first link decides alone if it is a team's: with "3.0.0.20.40" the bounds are 20 and 40,
  // so a player of level 45 gets true and one of level 40 false. The words are searched only
  // without such a link.
  if (const auto link = Markup::Find(text, TagKind::LinkStart)) {
    const auto fields = StringUtil::Split(link->parts.front(), '.');
    if (fields.front() == "3" && fields.size() > kHighest) {
      return level < text::Int(fields.at(kLowest), level) || level > text::Int(fields.at(kHighest), level);
    }
  }
  int at = 0;
  while (const auto range = Markup::Find(text, TagKind::LevelRange, at)) {
    const auto ends = StringUtil::Split(text.substr(range->from, range->to - range->from), '-');
    // The player's own level stands in for an end that is no number, and so never excludes him.
    // For "20-40", level 19 is below the first end and gives true. One range that leaves him out
    // is enough, even if another fits.
    if (level < text::Int(ends.front(), level) || level > text::Int(ends.back(), level)) return true;
    // Goes on behind this range, or the loop would find it forever.
    at = range->to;
  }
  return false;
}

// In the configured scene everyone's lines float; elsewhere the bot proxy decides by the sender.
// Scene and proxy may both be null, which counts as no.
bool ChatProxy::FloatsOverScene(const ChatVO& line) {
  constexpr int kScenesParam = 190, kFloatingScene = 5;
  const auto scene = SceneController::curScenePo;
  if (scene && scene->id == ParamInt(kScenesParam, kFloatingScene)) return true;
  const auto bot = EmberFacade::Proxy<BotProxy>();
  return bot && bot->showBotBulletScreen(line.senderId);
}

// By the tab that is shown, whatever the line's channel. Who wants no sounds hears strangers only when he asks.
bool ChatProxy::PlaysVoicesAtOnce() const {
  const std::string_view key = ChatType::getAudioSettingByTab(currentTab);
  // The empty key is ruled out first, so a tab without a setting for voices never plays them.
  return !key.empty() && engine::Preferences::Int(key) == ChatType::AUTO_PLAY_ON && SoundUtil::isOpenMusic(2);
}

void ChatProxy::File(const Ptr<ChatVO>& line) {
  // Numbered before `Store`, which announces the line with its number.
  line->uIndex = getChatUindex();
  Store(line);
  const bool nearby = line->channelId == ChatType::CHAT_TYPE_CHANNEL_CURRENT;
  const bool spoken = line->chatShowType != ChatType::CHAT_SHOW_TYPE_PRUE_TEXT;
  if (spoken && (nearby || line->channelId == ChatType::CHAT_TYPE_CHANNEL_TEAM)) {
    MessagerMgr::getInstance().sendMessage(RefTo(this), MsgType::RECEIVE_CHAT, std::vector<Any>{line});
  }
  if (nearby && FloatsOverScene(*line)) {
    SendNotification(NotificationConstant::CHAT_ON_SCREEN_SHOW, FlyingLine{line->message});
  }
}

// Each channel has its own limit, so a busy one can't push out the lines of another. As this runs
// before the new line is added and drops one only above `maxChat`, a limit of 3 lets a fourth line
// in; from then on each new line replaces the oldest.
void ChatProxy::keepChatPoListInRange(int channel) {
  const auto inChannel = [=](const Ptr<ChatVO>& line) { return line->channelId == channel; };
  if (std::ranges::count_if(chatPoList, inChannel) > ChatType::maxChat) {
    chatPoList.erase(std::ranges::find_if(chatPoList, inChannel));
  }
}

}  // namespace G

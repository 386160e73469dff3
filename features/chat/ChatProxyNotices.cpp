/*
 * Writes the chat lines that the client composes itself: gains, the server's broadcasts and
 * refusals. Small helpers colour names and numbers and wrap them in links, a localized text puts
 * the parts together, and `receiveNotice` files the result like any other line. `Broadcast` also
 * shows the text outside the chat. Linked items need their snapshot kept before the link is built,
 * which `LinkToSnapshot` sees to.
 */
#include "config/define/ChatType.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/ShownName.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/ScenePo.h"
#include "features/chat/ChatProxy.h"
#include "features/items/ItemVO.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/HudNotes.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"

namespace G {
namespace {

std::string ChatGreen(const FormatArg& value) {
  return ColorUtil::buildColor(Format("{0}", value), ColorUtil::COLOR_UI_GREEN);
}

std::string ChatRoleLink(std::string_view name, std::int64_t role) {
  return ChatGreen("[" + StringUtil::buildChatName(ShownName(name), role) + "]");
}

// Scene 7 becomes a link with the data 10.7.0.0.0 around its green name in brackets. A comma
// follows each link, the last one too.
std::string ChatSceneLinks(const List<int>& sceneIds) {
  std::string links;
  for (const int id : sceneIds) {
    links += Format("<href=10.{0}.0.0.0>{1}</href>,", id, ChatGreen(Format("[{0}]", Find<ScenePo>(id)->name())));
  }
  return links;
}

}  // namespace

void ChatProxy::receiveGetItemChat(const Ptr<ItemVO>& vo, int num) {
  receiveNotice(ChatType::CHAT_TYPE_CHANNEL_GET_ITEM,
                Format("{0}{1}{2}{3}", Localized(21800282), ChatGreen(num), Localized(21800204), LinkToSnapshot(vo)));
}

void ChatProxy::receiveResourceChat(int resourceId, int num) {
  const std::string gain = ChatGreen(std::to_string(num) + buildShowItemString(resourceId));
  receiveNotice(ChatType::CHAT_TYPE_CHANNEL_GET_ITEM, Localized(21800282) + gain);
}

void ChatProxy::receiveExtraExp(int total, int serverLvAddValue, int doubleAddValue) {
  // The text takes the doubled share before the one for the server's level, the reverse of the
  // parameters.
  receiveNotice(ChatType::CHAT_TYPE_CHANNEL_GET_ITEM,
                Localized(21800353, ChatGreen(total), ChatGreen(doubleAddValue), ChatGreen(serverLvAddValue)));
}

void ChatProxy::dropBroadcast(int channel, std::string_view name, std::string_view content, std::int64_t role,
                              const Ptr<ItemVO>& vo) {
  // Here the colour lies inside the link, while `ChatRoleLink` puts it around the link.
  const std::string finder =
      StringUtil::buildChatName(ColorUtil::buildColor(Format("[{0}]", ShownName(name)), "00ccff"), role);
  // `content` is itself the pattern: {0} is the finder and {1} the item.
  Broadcast(channel, Format(content, finder, LinkToSnapshot(vo)));
}

void ChatProxy::digTreasureBroadcast(std::int64_t role, std::string_view name, const List<int>& listScene) {
  // The list may be null as well as empty; either way there is no scene to name and no line.
  if (!listScene || listScene.size() == 0) return;
  Broadcast(ChatType::CHAT_TYPE_CHANNEL_SYSTEM,
            Localized(21800354, ChatRoleLink(name, role), ChatSceneLinks(listScene)));
}

void ChatProxy::tianGangBroad(const List<int>& listScene) {
  if (!listScene || listScene.size() == 0) return;
  Broadcast(ChatType::CHAT_TYPE_CHANNEL_SYSTEM, Localized(21800358, ChatSceneLinks(listScene)));
}

void ChatProxy::equiqMakeBroad(std::int64_t role, const std::string& name, int item) {
  const std::string text =
      Localized(21800359, ChatRoleLink(name, role), Find<NewItemPo>(item)->GetLegendLevel(), buildShowItemString(item));
  // Goes to the chat alone, not through `Broadcast`, and keeps the maker as the line's sender.
  receiveNotice(ChatType::CHAT_TYPE_CHANNEL_SYSTEM, text, role, name);
}

void ChatProxy::giftMessge(std::int64_t senderID, const std::string& senderName, int num, int itemID) {
  const std::string gift = Localized(21800357, num) + buildShowItemString(itemID);
  receiveNotice(ChatType::CHAT_TYPE_CHANNEL_SYSTEM, ChatRoleLink(senderName, senderID) + gift, senderID, senderName);
}

void ChatProxy::MarqueeMessge(int type, std::string content) {
  // Horn texts are filed under the world channel, because `receiveChat` would open the horn view
  // for a line on the horn channel. A tab that sends on no channel falls back to world too.
  const int channel = type == ChatType::CHAT_TAB_HORN ? 0 : GetChannelMsgType(type);
  receiveNotice(channel != 0 ? channel : ChatType::CHAT_TYPE_CHANNEL_WORLD, std::move(content));
}

void ChatProxy::notInTeamChatTip() { Refuse(ChatType::CHAT_TYPE_CHANNEL_TEAM, 21800355); }

void ChatProxy::notInGuildChatTip() { Refuse(ChatType::CHAT_TYPE_CHANNEL_GUILD, 21800356); }

// Needs an item, as `vo` is read unchecked. The snapshot is kept under the player's own id, since
// this client makes it.
std::string ChatProxy::LinkToSnapshot(const Ptr<ItemVO>& vo) {
  const std::int64_t speaker = MyRole().userId;
  std::string key = std::to_string(vo->itemId);
  if (vo->type == CommonEnum::ItemType::Equipment) {
    // Two pieces of equipment with one item id can differ, so the key may come back changed, and
    // the link has to carry the one returned.
    key = KeepSnapshot(speaker, key, vo);
  } else {
    addReceiveItemVoJasonStr(SnapshotKey(speaker, key), vo);  // all of a kind are alike, but for their number
  }
  return buildShowEquipString(vo->itemId, key);
}

void ChatProxy::Broadcast(int channel, const std::string& text) {
  receiveNotice(channel, text);
  // Sent even if the player's filter has dropped the line from the chat.
  SendNotification(NotificationConstant::SYSTEM_BRAODCAST_UI_SHOW, text);
}

void ChatProxy::Refuse(int channel, int textId) {
  receiveNotice(channel, Localized(textId), 0, "1");
  Tip(textId);
}

}  // namespace G

/*
 * Turns the name of a clicked link into an action. While enabled, the component listens to the
 * text beside it; OnHrefClick splits the name at its dots, picks a method by the leading number
 * and lets Run convert the fields behind it to that method's parameter types. The actions then
 * check ids, levels or membership where they need to, and end in a notification, a tip, a window,
 * a team request or a walk. A field that is absent or doesn't parse stops the call before the
 * action starts.
 */
#include "ui/richtext/TextHref.h"

#include "config/define/MapType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/ScenePo.h"
#include "features/chat/ChatProxy.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/CircleProxy.h"
#include "features/friends/FriendNotes.h"
#include "features/items/ItemProxy.h"
#include "features/martial/WuXueTips.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "framework/EmberFacade.h"
#include "hud/HudNotes.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "login/UserPersistentData.h"
#include "ui/OwnNotes.h"
#include "ui/UiNotes.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/NADUtils.h"
#include "ui/richtext/TextPic.h"
#include "ui/widgets/OpenSources.h"
#include "util/Text.h"
#include "world/scene/SceneController.h"

namespace G {

void TextHref::Fields(Binder& b) {
  b.Part(textPic, "");
  b.Field(source, "source");
}

void TextHref::Enabled() { textPic->onHrefClick.Add(this, &TextHref::OnHrefClick); }
void TextHref::Disabled() { textPic->onHrefClick.Remove(this, &TextHref::OnHrefClick); }

template <class T>
std::optional<T> TextHref::Field(const std::vector<std::string>& link, std::size_t i) {
  // An index past the end gives nothing, just like a number that doesn't parse, so Run treats both
  // alike.
  if (i >= link.size()) return std::nullopt;
  if constexpr (std::same_as<T, int>) {
    return text::TryInt(link[i]);
  } else if constexpr (std::same_as<T, std::int64_t>) {
    return text::TryLong(link[i]);
  } else {
    return link[i];
  }
}

// The parameter list of the chosen method is the format of its link: adding, removing or
// reordering parameters changes which links work.
template <class... Args>
void TextHref::Run(void (TextHref::*act)(Args...), const std::vector<std::string>& link) {
  [&]<std::size_t... I>(std::index_sequence<I...>) {
    const std::tuple fields{Field<Args>(link, I + 1)...};
    // With no parameters, as for FindGuild, the fold over nothing is true and the call goes ahead.
    if ((std::get<I>(fields).has_value() && ...)) (this->*act)(*std::get<I>(fields)...);
  }
  (std::index_sequence_for<Args...>());
}

void TextHref::OnHrefClick(const std::string& hrefName) {
  // A dot inside a field splits it and shifts those behind it, so coordinates have to be whole
  // numbers.
  const auto link = StringUtil::Split(hrefName, '.');
  // Shorter names are dropped whole, even for kinds that use fewer fields, so such links need
  // filler at the end.
  if (link.size() < 5) return;
  switch (text::Int(link[0], 0)) {
    case 1:
      return Run(&TextHref::ShowItemSource, link);
    case 2:
      return Run(&TextHref::ShowItem, link);
    case 3:
      return Run(&TextHref::JoinTeam, link);
    case 4:
    case 12:
      return Run(&TextHref::ShowRoleMenu, link);
    case 5:
      return Run(&TextHref::AskAssistant, link);
    case 6:
      return Run(&TextHref::OpenWindow, link);
    case 7:
      return Run(&TextHref::WalkToMonster, link);
    case 8:
      return Run(&TextHref::ShowPicture, link);
    case 10:
      return Run(&TextHref::WalkToPoint, link);
    case 11:
      return Run(&TextHref::OpenRedPacket, link);
    case 14:
      return Run(&TextHref::ShowCircle, link);
    case 16:
      return Run(&TextHref::FindGuild, link);
  }
}

void TextHref::ShowItemSource(int itemId) {
  if (Find<NewItemPo>(itemId)) OpenSources(itemId);
}

void TextHref::ShowItem(std::int64_t speaker, std::int64_t key) {
  const auto chat = EmberFacade::Proxy<ChatProxy>();
  if (!chat) return;
  // The item comes from text stored with received chat messages, so a made-up key finds none and
  // ends in a tip.
  const std::string* snapshot =
      chat->dicReceiveItemVoJasonStr.Find(ChatProxy::SnapshotKey(speaker, std::to_string(key)));
  if (!snapshot) return Tip(21801428);
  const auto item = ItemProxy::toItemVoByJson(*snapshot);
  const auto po = item ? Find<NewItemPo>(item->itemId) : Row<NewItemPo>();
  if (!po) return;
  // Another player's slots aren't those of the own equipment.
  if (speaker != MyRole().roleid && speaker != MyRole().userId) item->index = 0;
  constexpr int kEquipment = 2;
  if (NADUtils::IsWuXue(po->subType)) {
    WuXueTips::Show(po, 0, 0);
  } else if (po->type == kEquipment) {
    NoteSender::SendNotification(NotificationConstant::EQUIPMENT_TIPS_COMPARE, item);
  } else {
    OpenSources(po->id);
  }
}

// Needs five fields behind the kind, so the link has six parts: 3.88.x.30.60.0 asks to join the
// ordinary team 88, open to levels 30 to 60 inclusive; a last field other than 0 means a raid
// group.
void TextHref::JoinTeam(int id, std::string, int lowest, int highest, int raid) {
  constexpr int kTeamChat = 2;
  if (source == 2) return NoteSender::SendNotification(NotificationConstant::MAIN_UI_CHAT_SHOW, kTeamChat);
  const auto teams = EmberFacade::Proxy<TeamProxy>();
  const auto role = EmberFacade::Proxy<RoleInfoProxy>();
  if (!teams || !role) return;
  // Whoever already has a team only gets a tip, which differs for another team, for the captain
  // and for a plain member.
  if (const auto mine = raid ? teams->GetMyGroup() : teams->GetMyTeam()) {
    if (mine->ID != id) return Tip(raid ? 21801300 : 21801298);
    if (mine->IsCaptainOfTeam()) return Tip(raid ? 21801431 : 21801429);
    return Tip(raid ? 21801432 : 21801430);
  }
  const int level = role->roleBaseInfo->level;
  if (level < lowest || level > highest) return Tip(raid ? 21801433 : 21801301);
  if (raid) {
    teams->RequestGroupApply(id, 0);
  } else {
    teams->RequestApply(id, 0);
  }
}

static bool IsOwnRole(std::int64_t roleId) {
  const auto role = EmberFacade::Proxy<RoleInfoProxy>();
  // Without the proxy the answer is no, so ShowRoleMenu then opens its menu for any id.
  return role && role->roleBaseInfo->roleid == roleId;
}

void TextHref::AskAssistant(std::string question) {
  NoteSender::SendNotification(NotificationConstant::ELFVIEW_OPEN, question);
}

void TextHref::OpenWindow(int windowId) { ElfProxy::OpenUIByID(windowId); }

void TextHref::WalkToMonster(int sceneId, int monsterId) {
  if (Find<ScenePo>(sceneId)) SceneController::autoFindRoad({MapType::TYPE_NPC, sceneId, monsterId});
}

void TextHref::ShowPicture(std::string picture, std::string title) {
  NoteSender::SendNotification(NotificationConstant::ELFVIEW_OPENPIC, List<std::string>{picture, title});
}

void TextHref::WalkToPoint(int sceneId, int x, int y, int z) {
  const auto scene = Find<ScenePo>(sceneId);
  const auto role = EmberFacade::Proxy<RoleInfoProxy>();
  if (!scene || !role) return;
  if (role->roleBaseInfo->level < scene->mapLv) {
    return PopTips::ShowPopTips(KLocalization::GetLocalString(21800782).Text() + std::to_string(scene->mapLv));
  }
  const Vector3 point(static_cast<float>(x), static_cast<float>(y), static_cast<float>(z));
  // All zeros stand for no particular place: 10.2101.0.0.0 heads for scene 2101 itself,
  // 10.2101.30.0.45 for that point in it.
  SceneController::autoFindRoad(
      {point == Vector3::Zero ? MapType::TYPE_SCENE : MapType::TYPE_POINT, sceneId, 0, point});
}

void TextHref::OpenRedPacket(int guild) {
  NoteSender::SendNotification(NotificationConstant::RED_ENVELOPE_UI_OPEN, RedEnvelopeSendType{guild == 1 ? 1 : 0});
}

void TextHref::ShowRoleMenu(std::int64_t roleId) {
  if (!IsOwnRole(roleId)) NoteSender::SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_SHOW, roleId);
}

void TextHref::ShowCircle(std::int64_t roleId, std::string serverId, std::string roleName, std::string guild) {
  const auto role = EmberFacade::Proxy<RoleInfoProxy>();
  const auto saved = UserPersistentData::Get();
  if (!role || !saved) return;
  const std::string ownServer = std::to_string(saved->newServerId);
  // An equal role id isn't enough: the server must match too, or the link is taken for somebody
  // else's circle.
  if (IsOwnRole(roleId) && serverId == ownServer) {
    return NoteSender::SendNotification(NotificationConstant::SHOW_MY_CIRCLE);
  }
  const auto request = New<SendGetSomeOneSaysRequestVO>(CircleProxy::PostsOf(roleId, serverId, roleName));
  request->myClan = guild;
  NoteSender::SendNotification(NotificationConstant::SHOW_OTHER_CIRCLE, request);
}

void TextHref::FindGuild() {
  const auto role = EmberFacade::Proxy<RoleInfoProxy>();
  if (role && role->roleBaseInfo->guildId > 0) {
    Tip(21801434);
  } else if (!SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_GUILD)) {
    Tip(21801435);
  }
}

}  // namespace G

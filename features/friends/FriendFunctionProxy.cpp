/*
 * Keeps the player's friends, blacklist, recent contacts, applications and groups, and tells the
 * views of changes by notifications. A role can stand in several lists at once, so changes are
 * carried through the lists and groups, after which Rearrange puts online roles first and derives
 * the online list anew. LoadAllGroupData fills the groups from the friends and blacklist already
 * loaded, so it needs those first. Opening a chat with a contact sets a wanted tab and id, which
 * AnnounceContact uses up once that contact is in the recent list.
 */
#include "features/friends/FriendFunctionProxy.h"

#include <algorithm>
#include <ranges>

#include "config/define/ChatType.h"
#include "features/chat/ChatInput.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/PrivateChatHistory.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/TipByCode.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"

namespace G {

Ref<FriendFunctionProxy> FriendFunctionProxy::Instance() { return Facade::Proxy<FriendFunctionProxy>(); }

void FriendFunctionProxy::Reset() {
  for (auto* list : {&M_FriendDataList, &M_OnLineFriend, &M_DarkList, &M_LatelyList, &M_FriRequestList}) list->clear();
  M_FriendGroupList.clear();
  m_friendWishVoList.clear();
  m_tabIndex = kNoTab;
  m_friendWishType.Forget();
  // With knowsFriends_ cleared, the next full load recalls the unread chats again.
  RedPoint = knowsFriends_ = false;
}

void FriendFunctionProxy::Rearrange() {
  // The partition is stable, so among online and among offline roles the former order holds.
  const auto onLineFirst = [](FriendList& list) { std::ranges::stable_partition(list, &FriendVO::M_IsOnLine); };
  onLineFirst(M_FriendDataList);
  onLineFirst(M_DarkList);
  onLineFirst(M_LatelyList);
  for (const auto& group : M_FriendGroupList) onLineFirst(group->FriendVO);
  M_OnLineFriend = Where(M_FriendDataList, &FriendVO::M_IsOnLine);
  // The list is emptied and refilled in order; an online contact whose id is already in it is left
  // out.
  for (const auto& fv : std::exchange(M_LatelyList, {})) {
    if (!fv->M_IsOnLine() || !FindFriend(M_LatelyList, fv->id)) M_LatelyList.push_back(fv);
  }
}

// Whole lists.

void FriendFunctionProxy::LoadAllFriendData(FriendList friendDataList, FriendList darkList) {
  M_FriendDataList = std::move(friendDataList);
  M_DarkList = std::move(darkList);
  // Runs at the first load after a reset, and after the blacklist is set, since RecallUnread
  // passes over blacklisted roles.
  if (!std::exchange(knowsFriends_, true)) RecallUnread();
  // Recent contacts and group members still point to the old objects; they are exchanged for the
  // new ones where a search finds the role, and otherwise kept.
  const auto renew = [this](FriendList& list) {
    for (auto& member : list) {
      if (const auto fresh = SearchOneFriendInfo(member->id)) member = fresh;
    }
  };
  renew(M_LatelyList);
  for (const auto& group : M_FriendGroupList) renew(group->FriendVO);
  Rearrange();
  if (std::exchange(m_isRequest, false)) SendNotification(NotificationConstant::FRIEND_REFRESH_ALL_DATA);
}

// A friend stands in one group. The server names it with the friend, with the group or with both.
void FriendFunctionProxy::LoadAllGroupData(const FriendGroups& fgvList) {
  const auto builtIn = [](int id, int nameId) {
    return New<FriendGroupVO>(FriendGroupVO{.id = id, .name = Localized(nameId)});
  };
  M_FriendGroupList = {builtIn(FriendStatus::kFriend, 22500029), builtIn(FriendStatus::kBlack, 22500028)};
  M_FriendGroupList.insert(M_FriendGroupList.end(), fgvList.begin(), fgvList.end());
  for (const auto& group : fgvList) {
    for (const auto id : group->FriendsId) {
      const auto fv = SearchOneFriendInfo(id);
      group->FriendVO.push_back(fv ? fv : New<FriendVO>());
    }
  }
  // PutInto adds at the front, so walking backwards keeps the list's order: A, B, C are put in as
  // C, B, A and stand as A, B, C. A friend whom a group already names stays there and merely takes
  // its id as status; a status of 7 without a group 7 leads to the friends group.
  for (const auto& fv : M_FriendDataList | std::views::reverse) {
    if (const auto own = OwnGroupOf(fv->id)) {
      fv->status = own->id;
      continue;
    }
    const bool exists = std::ranges::find(fgvList, fv->status, &FriendGroupVO::id) != fgvList.end();
    PutInto(exists ? fv->status : FriendStatus::kFriend, fv);
  }
  for (const auto& fv : M_DarkList | std::views::reverse) PutInto(FriendStatus::kBlack, fv);
  Rearrange();
  SendNotification(NotificationConstant::FRIEND_SEND_TO_SHOW_VIEW, nullptr, kGroupsLoaded);
}

void FriendFunctionProxy::PutInto(int group, const Ptr<FriendVO>& fv) {
  const auto place = std::ranges::find(M_FriendGroupList, group, &FriendGroupVO::id);
  // An unknown group leaves both the lists and the role's status as they were.
  if (place == M_FriendGroupList.end()) return;
  fv->status = group;
  (*place)->PutFirst(fv);
}

void FriendFunctionProxy::LeaveGroups(std::int64_t id) {
  for (const auto& group : M_FriendGroupList) group->Remove(id);
}

// Null if the role is in none of the player's own groups; built-in ones don't count.
Ptr<FriendGroupVO> FriendFunctionProxy::OwnGroupOf(std::int64_t id) const {
  return FirstWhere(M_FriendGroupList, [id](const auto& group) { return !group->IsBuiltIn() && group->Lists(id); });
}

// Single roles.

void FriendFunctionProxy::AddOneFriend(const Ptr<FriendVO>& fv) {
  // A role that is neither blacklisted nor a friend by status or by list is ignored, so its
  // application stays open.
  if (fv->status == FriendStatus::kBlack) {
    Blacklist(fv);
  } else if (fv->status == FriendStatus::kFriend || CheckIfFriend(fv->id)) {
    Befriend(fv);
  } else {
    return;
  }
  // Either answers an application.
  if (!RemoveFriend(M_FriRequestList, fv->id)) return;
  if (M_FriRequestList.empty()) return EndRequestDot();
  SendNotification(NotificationConstant::FRIEND_SEND_TO_SHOW_VIEW, nullptr, kRequestsAnswered);
}

// The unread mark goes before EndDotWhenRead, which puts the chat dot out if no unread chat is
// left. Leaving the groups before PutInto keeps the role from standing in two of them.
void FriendFunctionProxy::Blacklist(const Ptr<FriendVO>& fv) {
  PrivateChatHistory::MarkUnread(fv->id, false);
  EndDotWhenRead();
  RemoveFriend(M_FriendDataList, fv->id);
  if (!ReplaceFriend(M_DarkList, fv)) M_DarkList.push_back(fv);
  LeaveGroups(fv->id);
  PutInto(FriendStatus::kBlack, fv);
  Rearrange();
  SendNotification(NotificationConstant::FRIEND_SEND_TO_SHOW_VIEW, nullptr, kGroupsLoaded);
}

// A new friend goes to the friends group. A known one is replaced where it stands, and if it is in
// an own group it takes that group's id as status, whatever the message said.
void FriendFunctionProxy::Befriend(const Ptr<FriendVO>& fv) {
  if (RemoveFriend(M_DarkList, fv->id)) LeaveGroups(fv->id);
  ReplaceFriend(M_LatelyList, fv);
  if (!ReplaceFriend(M_FriendDataList, fv)) {
    M_FriendDataList.push_back(fv);
    PutInto(FriendStatus::kFriend, fv);
    Rearrange();
    return SendNotification(NotificationConstant::FRIEND_SEND_TO_SHOW_VIEW, nullptr, kFriendsChanged);
  }
  if (const auto own = OwnGroupOf(fv->id)) fv->status = own->id;
  for (const auto& group : M_FriendGroupList) ReplaceFriend(group->FriendVO, fv);
  Rearrange();
  SendNotification(NotificationConstant::FRIEND_REFRESH_DATA, fv);
  SendNotification(NotificationConstant::REFRESH_SEND_GIFTS_VIEW);
}

// Recent contacts are left untouched, so the chat partner remains there. Rearrange isn't run,
// hence the removal from M_OnLineFriend by hand.
void FriendFunctionProxy::DeleteFriend(std::int64_t id) {
  LeaveGroups(id);
  for (auto* list : {&M_FriendDataList, &M_OnLineFriend, &M_DarkList}) RemoveFriend(*list, id);
  SendNotification(NotificationConstant::FRIEND_SEND_TO_SHOW_VIEW, nullptr, kFriendsChanged);
}

// The lists may hold separate objects for one role, so they are searched one by one. The
// notification carries the object found last, or null if the id is unknown.
void FriendFunctionProxy::UpdateFriendOnlineState(std::int64_t id, bool onLineState) {
  Ptr<FriendVO> last;
  const auto update = [&](const FriendList& list) {
    if (const auto fv = FindFriend(list, id)) {
      fv->isOnline = onLineState;
      last = fv;
    }
  };
  for (const auto* list : {&M_FriendDataList, &M_DarkList, &M_LatelyList, &M_FriRequestList}) update(*list);
  for (const auto& group : M_FriendGroupList) update(group->FriendVO);
  Rearrange();
  SendNotification(NotificationConstant::FRIEND_REFRESH_DATA, last);
}

void FriendFunctionProxy::HandleFriRequest(const Ptr<FriendVO>& fv) {
  if (!FindFriend(M_FriRequestList, fv->id)) M_FriRequestList.push_back(fv);
  RedPoint = true;
  SendNotification(NotificationConstant::FRIEND_HANDLE_RECEIVE_NEW_APPLY);
}

void FriendFunctionProxy::DropRequest(std::int64_t id) {
  RemoveFriend(M_FriRequestList, id);
  EndRequestDot();
}

void FriendFunctionProxy::EndRequestDot() {
  RedPoint = false;
  RedPointMgr::SetUpdate(RedPointType::FRIEND_MESSAGE, false);
  SendNotification(NotificationConstant::FRIEND_SEND_TO_SHOW_VIEW, nullptr, kRequestsAnswered);
}

void FriendFunctionProxy::ReceiveSearchInfo(const Ptr<FriendVO>& fv) {
  if (fv->id == 0) return Tip(21800393);
  ReceiveRecommendFri({fv});
}

void FriendFunctionProxy::ReceiveRecommendFri(const List<Ptr<FriendVO>>& fvList) {
  SendNotification(NotificationConstant::FRIEND_SEND_TO_SHOW_VIEW, fvList, kRolesFound);
}

int FriendFunctionProxy::CheckIsFriend(std::int64_t checkId) const {
  // The order decides: the blacklist outranks an own group, and that outranks plain friendship.
  if (FindFriend(M_DarkList, checkId)) return FriendStatus::kBlack;
  if (OwnGroupOf(checkId)) return FriendStatus::kGrouped;
  return CheckIfFriend(checkId) ? FriendStatus::kFriend : FriendStatus::kNone;
}

bool FriendFunctionProxy::IsBlacklisted(std::string_view name) const {
  return std::ranges::find(M_DarkList, name, &FriendVO::name) != M_DarkList.end();
}

// Recent contacts.

// Whoever has written what the player never read is a recent contact from the login on.
void FriendFunctionProxy::RecallUnread() {
  for (const std::int64_t id : PrivateChatHistory::Unread()) {
    if (FindFriend(M_DarkList, id)) {  // perhaps blacklisted on another device
      PrivateChatHistory::MarkUnread(id, false);
      continue;
    }
    const auto role = PrivateChatHistory::readPrivateChatRole(id);
    // Without a stored role there is nothing to list, so the dot isn't lit for it either.
    if (!role) continue;
    RedPointMgr::SetUpdate(RedPointType::FRIEND_CHAT, true);
    if (FindFriend(M_LatelyList, id)) continue;  // has written since
    M_LatelyList.push_back(New<FriendVO>(FriendVO{
        .id = id, .clan = role->clan, .name = role->roleName, .lv = role->lv, .camp = role->faction, .isOnline = 1}));
  }
}

void FriendFunctionProxy::EndDotWhenRead() {
  if (PrivateChatHistory::Unread().empty()) RedPointMgr::SetUpdate(RedPointType::FRIEND_CHAT, false);
}

void FriendFunctionProxy::InsetNewLatelyLinkMan(const Ptr<FriendVO>& fv, bool tiaozhuan) {
  const auto last = std::ranges::find(M_LatelyList.rbegin(), M_LatelyList.rend(), fv->id, &FriendVO::id);
  if (last != M_LatelyList.rend()) M_LatelyList.erase(std::prev(last.base()));
  M_LatelyList.insert(M_LatelyList.begin(), fv);
  if (std::ssize(M_LatelyList) > MaxLatelyCount) M_LatelyList.erase(M_LatelyList.begin() + MaxLatelyCount - 1);
  Rearrange();
  if (!tiaozhuan) return;
  m_tabIndex = 0;
  wantedContact_ = fv->id;
  AnnounceContact(fv->id);
}

void FriendFunctionProxy::InsertOneLatelyLinkMan(std::int64_t id, int tabIndex) {
  if (id == -1) return;
  // Remembered before the search, since an unknown role must first be asked for:
  // AddOneRecentLatelyLinkMan takes the answer and announces it with this tab.
  if (tabIndex != kNoTab) {
    m_tabIndex = tabIndex;
    wantedContact_ = id;
  }
  if (!FindFriend(M_LatelyList, id)) {
    const auto known = SearchOneFriendInfo(id);
    if (!known) return Request(ProtocolIn::CMD_FRIEND_ROLEID_SEARCH, id);
    M_LatelyList.push_back(known);
  }
  // The contact moves to the front, but Rearrange then puts online roles ahead: with A and B
  // online and C and D offline, asking for D gives A, B, D, C.
  std::ranges::stable_partition(M_LatelyList, [id](const auto& fv) { return fv->id == id; });
  Rearrange();
  AnnounceContact(id);
}

void FriendFunctionProxy::AddOneRecentLatelyLinkMan(const Ptr<FriendVO>& fv) {
  if (!fv) return Tip(21800391);
  M_LatelyList.insert(M_LatelyList.begin(), fv);
  Rearrange();
  AnnounceContact(fv->id);
}

// The page talks to the wanted contact; of any other it only shows that there is one.
void FriendFunctionProxy::AnnounceContact(std::int64_t id) {
  if (m_tabIndex == kNoTab || id != wantedContact_) {
    return SendNotification(NotificationConstant::FRIEND_SEND_TO_SHOW_VIEW, nullptr, kGroupsLoaded);
  }
  // The exchange uses the tab up, so the jump happens once.
  SendNotification(NotificationConstant::FRIEND_INSERT_ONE_LATELY_LINKMAN, std::exchange(m_tabIndex, kNoTab));
}

// Private chat.

Ptr<ChatVO> FriendFunctionProxy::ReceiveNewChat(const Ptr<PrivateChatInfoVo>& body) {
  const auto partner = body->Partner().roleId;
  // A chat between others, or one without a partner, adds no contact but is still turned into a
  // ChatVO. Passing kNoTab leaves a wanted contact as it is.
  if (partner != -1 && (body->IsMine() || body->receiverRoleId == MyRole().roleid))
    InsertOneLatelyLinkMan(partner, kNoTab);
  return ChatProxy::Instance()->buildChatVoByPrivateChatInfoVo(body);
}

List<Ptr<ChatVO>> FriendFunctionProxy::GetChatList(std::int64_t targetId) {
  const auto stored = PrivateChatHistory::readPrivateChatInforList(targetId);
  if (!stored || stored->empty()) return {};
  std::vector<Ptr<ChatVO>> lines;
  for (const auto& line : stored) lines.push_back(ChatProxy::Instance()->buildChatVoByPrivateChatInfoVo(line));
  return lines;
}

bool FriendFunctionProxy::SendNewChat(const std::string& content, std::int64_t roleId) {
  constexpr int kChannel = ChatType::CHAT_TYPE_CHANNEL_PRIVATE;
  // Where speaking isn't allowed nothing is sent, as the second call isn't reached.
  return ChatInput::MaySpeakOn(kChannel) && ChatProxy::Instance()->sendChat(content, kChannel, false, roleId, true);
}

void FriendFunctionProxy::DeleteChat(std::int64_t id) { PrivateChatHistory::deletePrivateChatHistory(id); }

}  // namespace G

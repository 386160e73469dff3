#include "features/friends/FriendFunctionProxy.h"

#include <algorithm>

#include "config/define/ChatType.h"
#include "features/chat/ChatInput.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/PrivateChatHistory.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/TipByCode.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"

namespace G {

Ref<FriendFunctionProxy> FriendFunctionProxy::Instance() { return Facade::Proxy<FriendFunctionProxy>(); }

void FriendFunctionProxy::Reset() {
  for (auto* list : {&M_FriendDataList, &M_OnLineFriend, &M_DarkList, &M_LatelyList, &M_FriRequestList,
                     &M_AllFriendDataList, &M_OtherGroupList}) {
    list->clear();
  }
  M_FriendGroupList.clear();
  m_friendWishVoList.clear();
  m_tabIndex = kNoTab;
  m_friendWishType = kNoAnswer;
  RedPoint = false;
}

void FriendFunctionProxy::Rearrange() {
  const auto onLineFirst = [](FriendList& list) { std::ranges::stable_partition(list, &FriendVO::M_IsOnLine); };
  onLineFirst(M_FriendDataList);
  onLineFirst(M_DarkList);
  onLineFirst(M_LatelyList);
  for (const auto& group : M_FriendGroupList) onLineFirst(group->FriendVO);
  M_OnLineFriend = Where(M_FriendDataList, &FriendVO::M_IsOnLine);
  for (const auto& fv : std::exchange(M_LatelyList, {})) {
    if (!fv->M_IsOnLine() || !FindFriend(M_LatelyList, fv->id)) M_LatelyList.push_back(fv);
  }
}

// Whole lists.

void FriendFunctionProxy::LoadAllFriendData(FriendList friendDataList, FriendList darkList, FriendList otherList) {
  M_FriendDataList = std::move(friendDataList);
  M_DarkList = std::move(darkList);
  M_OtherGroupList = std::move(otherList);
  for (const auto& group : M_FriendGroupList) {
    for (auto& member : group->FriendVO) {
      if (const auto fresh = SearchOneFriendInfo(member->id)) member = fresh;
    }
  }
  Rearrange();
  if (std::exchange(m_isRequest, false)) SendNotification(NotificationConstant::FRIEND_REFRESH_ALL_DATA);
}

void FriendFunctionProxy::LoadAllGroupData(const FriendGroups& fgvList) {
  M_AllFriendDataList = M_FriendDataList;
  M_FriendGroupList = {BuiltInGroup(FriendStatus::kFriend, 22500029, M_FriendDataList),
                       BuiltInGroup(FriendStatus::kBlack, 22500028, M_DarkList)};
  M_FriendGroupList.insert(M_FriendGroupList.end(), fgvList.begin(), fgvList.end());
  for (const auto& fv : M_OtherGroupList) LoadGroupFriendData(fv);
  for (const auto& group : fgvList) {
    for (const auto id : group->FriendsId) group->FriendVO.push_back(SearchFriById(id));
  }
  for (const auto& group : M_FriendGroupList) {
    for (const auto& member : group->FriendVO) member->status = group->id;
  }
  Rearrange();
  SendNotification(NotificationConstant::FRIEND_SEND_TO_SHOW_VIEW, {}, kGroupsLoaded);
}

Ptr<FriendGroupVO> FriendFunctionProxy::BuiltInGroup(int id, int nameId, const FriendList& members) {
  const auto group = New<FriendGroupVO>(FriendGroupVO{.id = id, .name = Localized(nameId), .FriendVO = members});
  for (const auto& member : members) group->FriendsId.push_back(member->id);
  return group;
}

void FriendFunctionProxy::LoadGroupFriendData(const Ptr<FriendVO>& fv) {
  for (const auto& group : M_FriendGroupList) {
    if (group->id == fv->status) group->PutFirst(fv);
  }
}

void FriendFunctionProxy::LeaveGroups(std::int64_t id) {
  for (const auto& group : M_FriendGroupList) group->Remove(id);
}

// Takes a friend for one of the player's own groups. The built-in ones go on showing it.
Ptr<FriendVO> FriendFunctionProxy::SearchFriById(std::int64_t id) {
  const auto fv = SearchOneFriendInfo(id);
  if (!fv) return New<FriendVO>();
  RemoveFriend(M_AllFriendDataList, id);
  for (int i = 0; i < kBuiltInGroups; ++i) std::erase(M_FriendGroupList.at(i)->FriendsId, id);
  return fv;
}

// Single roles.

void FriendFunctionProxy::AddOneFriend(const Ptr<FriendVO>& fv) {
  if (fv->status == FriendStatus::kBlack) Blacklist(fv);
  if (fv->status == FriendStatus::kFriend) Befriend(fv);
}

void FriendFunctionProxy::Blacklist(const Ptr<FriendVO>& fv) {
  if (!FindFriend(M_DarkList, fv->id)) M_DarkList.push_back(fv);
  RemoveFriend(M_FriendDataList, fv->id);
  LoadGroupFriendData(fv);
  Rearrange();
}

void FriendFunctionProxy::Befriend(const Ptr<FriendVO>& fv) {
  const bool known = ReplaceFriend(M_FriendDataList, fv);
  if (known) Rearrange();
  ReplaceFriend(M_LatelyList, fv);
  if (RemoveFriend(M_DarkList, fv->id)) LeaveGroups(fv->id);
  for (const auto& group : M_FriendGroupList) {
    if (!ReplaceFriend(group->FriendVO, fv)) continue;
    SendNotification(NotificationConstant::FRIEND_REFRESH_DATA, fv);
    return SendNotification(NotificationConstant::REFRESH_SEND_GIFTS_VIEW);
  }
  if (!known) M_FriendDataList.push_back(fv);
  LoadGroupFriendData(fv);
  Rearrange();
  SendNotification(NotificationConstant::FRIEND_SEND_TO_SHOW_VIEW, {}, kFriendsChanged);
}

void FriendFunctionProxy::DeleteFriend(std::int64_t id) {
  LeaveGroups(id);
  RemoveFriend(M_FriendDataList, id);
  RemoveFriend(M_OnLineFriend, id);
  SendNotification(NotificationConstant::FRIEND_SEND_TO_SHOW_VIEW, {}, kFriendsChanged);
}

void FriendFunctionProxy::UpdateFriendOnlineState(std::int64_t id, bool onLineState) {
  Ptr<FriendVO> last;
  const auto update = [&](const FriendList& list) {
    if (const auto fv = FindFriend(list, id)) {
      fv->isOnline = onLineState;
      last = fv;
    }
  };
  for (const auto* list : {&M_FriendDataList, &M_DarkList, &M_AllFriendDataList, &M_OnLineFriend, &M_LatelyList,
                           &M_OtherGroupList, &M_FriRequestList}) {
    update(*list);
  }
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
  RequestsSeen();
}

FriendList FriendFunctionProxy::TakeRequests() {
  auto all = std::exchange(M_FriRequestList, {});
  RequestsSeen();
  return all;
}

// Whoever has answered one has seen them all.
void FriendFunctionProxy::RequestsSeen() {
  RedPoint = false;
  SendNotification(NotificationConstant::FRIEND_SEND_TO_SHOW_VIEW, {}, kRequestsAnswered);
}

void FriendFunctionProxy::ReceiveSearchInfo(const Ptr<FriendVO>& fv) {
  if (fv->id == 0) return Tip(21800393);
  ReceiveRecommendFri({fv});
}

void FriendFunctionProxy::ReceiveRecommendFri(const List<Ptr<FriendVO>>& fvList) {
  SendNotification(NotificationConstant::FRIEND_SEND_TO_SHOW_VIEW, fvList, kRolesFound);
}

int FriendFunctionProxy::CheckIsFriend(std::int64_t checkId) const {
  if (FindFriend(M_DarkList, checkId)) return FriendStatus::kBlack;
  if (CheckIfFriend(checkId)) return FriendStatus::kFriend;
  const bool grouped = std::ranges::any_of(M_FriendGroupList, [&](const auto& group) { return group->Lists(checkId); });
  return grouped ? FriendStatus::kGrouped : FriendStatus::kNone;
}

bool FriendFunctionProxy::IsBlacklisted(std::string_view name) const {
  return std::ranges::find(M_DarkList, name, &FriendVO::name) != M_DarkList.end();
}

// Recent contacts.

void FriendFunctionProxy::InsetNewLatelyLinkMan(const Ptr<FriendVO>& fv, bool tiaozhuan) {
  const auto last = std::ranges::find(M_LatelyList.rbegin(), M_LatelyList.rend(), fv->id, &FriendVO::id);
  if (last != M_LatelyList.rend()) M_LatelyList.erase(std::prev(last.base()));
  M_LatelyList.insert(M_LatelyList.begin(), fv);
  if (std::ssize(M_LatelyList) > MaxLatelyCount) M_LatelyList.erase(M_LatelyList.begin() + MaxLatelyCount - 1);
  Rearrange();
  if (tiaozhuan) AnnounceContact(fv->id, 0);
}

void FriendFunctionProxy::InsertOneLatelyLinkMan(std::int64_t id, int tabIndex) {
  m_tabIndex = tabIndex;
  if (id == -1) return;
  if (!FindFriend(M_LatelyList, id)) return Request(ProtocolIn::CMD_FRIEND_ROLEID_SEARCH, id);
  std::ranges::stable_partition(M_LatelyList, [id](const auto& fv) { return fv->id == id; });
  Rearrange();
  AnnounceContact(id, m_tabIndex);
}

void FriendFunctionProxy::AddOneRecentLatelyLinkMan(const Ptr<FriendVO>& fv) {
  if (fv) {
    M_LatelyList.insert(M_LatelyList.begin(), fv);
    Rearrange();
  } else {
    Tip(21800391);
  }
  AnnounceContact(fv ? fv->id : 0, std::exchange(m_tabIndex, kNoTab));
}

void FriendFunctionProxy::AnnounceContact(std::int64_t id, int tab) {
  if (tab == kNoTab) return;
  wantedContact_ = id;
  SendNotification(NotificationConstant::FRIEND_INSERT_ONE_LATELY_LINKMAN, tab);
}

// Private chat.

Ptr<ChatVO> FriendFunctionProxy::ReceiveNewChat(const Ptr<PrivateChatInfoVo>& body) {
  const auto partner = body->Partner().roleId;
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
  return ChatInput::MaySpeakOn(kChannel) && ChatProxy::Instance()->sendChat(content, kChannel, false, roleId, true);
}

void FriendFunctionProxy::DeleteChat(std::int64_t id) { PrivateChatHistory::deletePrivateChatHistory(id); }

}  // namespace G

/*
 * Turns the player's actions on relations into server requests and, for some of them, changes the
 * local lists at once instead of waiting for the answer. Adding, blacklisting and deleting a
 * friend also send a follow or unfollow to the friends' circle. Wishes wait in a queue: the front
 * one is answered, and it leaves the queue when the server confirms the answer or DropWish is
 * called. One answer at a time is under way, held in m_friendWishType.
 */
#include "features/circle/CircleProxy.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/OwnNotes.h"
#include "features/friends/SwornProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "login/UserPersistentData.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void FriendFunctionProxy::RequestAllData() { Request(ProtocolIn::CMD_FRIEND_GET_MYFRIENDS); }

// The flag is raised before the request, so it already stands when the lists come in.
void FriendFunctionProxy::SendToGetAllData() {
  m_isRequest = true;
  RequestAllData();
}

// The player follows on the friends' circle whoever is a friend.

void FriendFunctionProxy::SendAddOneFriend(std::int64_t id) {
  Request(ProtocolIn::CMD_FRIEND_ADDAPPLY, id);
  CircleProxy::SendConcernRequest(Concern(id));
}

void FriendFunctionProxy::SendToAddBlackList(std::int64_t id) {
  Request(ProtocolIn::CMD_FRIEND_ADDBLACKLIST, id);
  CircleProxy::SendCancelConcernRequest(Concern(id));
}

// For a sworn role the player only gets a tip: neither the deletion nor the unfollow goes out.
void FriendFunctionProxy::SendDelOneFriend(std::int64_t id) {
  if (SwornProxy::IsSworn(id)) return Tip(21800392);
  Request(ProtocolIn::CMD_FRIEND_DEL, id);
  CircleProxy::SendCancelConcernRequest(Concern(id));
}

// Both sides get the player's own server id, so the follow names a role on the same server.
SendConCernRequestVO FriendFunctionProxy::Concern(std::int64_t id) {
  const std::string server = std::to_string(UserPersistentData::Get()->newServerId);
  return {
      .myRoleId = MyRole().roleid, .myServerId = server, .oppositeId = std::to_string(id), .oppositeServerId = server};
}

void FriendFunctionProxy::SendToChangeAddInfo() { Request(ProtocolIn::CMD_FRIEND_RECOMMEND); }

void FriendFunctionProxy::SendToSearchByName(const std::string& name) {
  Request(ProtocolIn::CMD_FRIEND_ROLENAME_SEARCH, name);
}

// Groups.

void FriendFunctionProxy::SendToRemoveRole(std::int64_t id) const {
  const auto group = OwnGroupOf(id);
  if (!group) return;
  Request(ProtocolIn::CMD_FRIEND_GROUP_REMOVE_ROLE, id, group->id);
  // The lists share their records, so this one write shows in each list that holds the friend.
  if (const auto fv = SearchOneFriendInfo(id)) fv->status = FriendStatus::kFriend;
}

void FriendFunctionProxy::SendToAddGroup(const FriendGroupVO& fgv) {
  Request(ProtocolIn::CMD_FRIEND_GROUP_CREATE, fgv.name, MemberIds(fgv));
}

// Here it changes at once: the next edit may come before the server's answer, and sends all members again.
void FriendFunctionProxy::SendToEditGroup(const FriendGroupVO& fgv) {
  Request(ProtocolIn::CMD_FRIEND_GROUP_EDIT, fgv.id, fgv.name, MemberIds(fgv));
  // Members leave their former groups before the edited one is overwritten, or a newly added role
  // would be listed in two.
  for (const auto id : fgv.FriendsId) LeaveGroups(id);
  const auto group = std::ranges::find(M_FriendGroupList, fgv.id, &FriendGroupVO::id);
  if (group != M_FriendGroupList.end()) **group = fgv;
}

void FriendFunctionProxy::SendToDeleteGroup(int groupId) { Request(ProtocolIn::CMD_FRIEND_GROUP_REMOVE, groupId); }

// Leaving the old groups comes first, or the role would be listed twice. The record from the
// friend list is preferred, because a second copy would miss later changes; fv itself serves only
// when the role is no known friend.
void FriendFunctionProxy::Change(const Ptr<FriendVO>& fv, const FriendGroupVO& fgv) {
  LeaveGroups(fv->id);
  const auto known = SearchOneFriendInfo(fv->id);
  PutInto(fgv.id, known ? known : fv);
  Rearrange();
  Request(ProtocolIn::CMD_FRIEND_GROUP_ADD_FRIEND, fv->id, fgv.id);
}

// Ids 12 and 7 become "12,7", in the order of FriendsId.
std::string FriendFunctionProxy::MemberIds(const FriendGroupVO& fgv) {
  std::vector<std::string> ids;
  for (const auto id : fgv.FriendsId) ids.push_back(std::to_string(id));
  return text::Join(ids, ",");
}

// Wishes.

void FriendFunctionProxy::ReceiveRoleWish(FriendWishVo vo) {
  m_friendWishVoList.push_back(std::move(vo));
  SendNotification(NotificationConstant::FRIEND_SHOW_WISH_UI);  // a change of scene may have swept the window away
}

// The queue is checked first, so that without a wish no answer is marked as under way.
void FriendFunctionProxy::SendRoleWishtype(int type) {
  if (m_friendWishVoList.empty() || !m_friendWishType.Begin(type)) return;
  Request(ProtocolIn::CMD_ROLE_WISHTYPE, m_friendWishVoList.front().roldId, type);
}

void FriendFunctionProxy::DropWish() {
  m_friendWishType.Forget();
  if (!m_friendWishVoList.empty()) m_friendWishVoList.pop_front();
}

// The tip has to come before DropWish, which removes the wish whose name it shows. With two wishes
// queued one remains and the window is refreshed; with one it is closed.
void FriendFunctionProxy::ReceiveRoleWishType() {
  const auto answer = m_friendWishType.Take();
  if (!answer || m_friendWishVoList.empty()) return;
  Tip(22500032, m_friendWishVoList.front().roldName,
      Localized(answer == FriendWishNotifyVo::kEgg ? 22500030 : 22500031));
  DropWish();
  SendNotification(m_friendWishVoList.empty() ? NotificationConstant::FRIEND_CLOSE_WISH_UI
                                              : NotificationConstant::FRIEND_REFRESH_WISH_UI);
}

void FriendFunctionProxy::ReceiveRoleWishNotify(const FriendWishNotifyVo& vo) {
  const bool egg = vo.type == FriendWishNotifyVo::kEgg;
  SendNotification(NotificationConstant::FRIEND_PLAY_WISH_TEXIAO, std::string(egg ? "EggEffect" : "FlowerEffect"));
  Tip(egg ? 22500033 : 22500034, vo.roldName);
}

}  // namespace G

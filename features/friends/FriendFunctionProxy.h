#pragma once

#include <deque>

#include "features/friends/FriendVO.h"
#include "framework/ModelProxy.h"
#include "net/Asked.h"

namespace G {

struct ChatVO;
struct PrivateChatInfoVo;
struct SendConCernRequestVO;

// The player's relations: friends, blacklist, recent contacts, groups, applications and wishes. Lists share their
// records, and have those who are on line first.
class FriendFunctionProxy : public ModelProxy {
 public:
  static constexpr int MaxLatelyCount = 48;
  static constexpr int kBuiltInGroups = 2;
  static constexpr int kNoTab = -1;
  // The types of "FRIEND_SEND_TO_SHOW_VIEW".
  static constexpr char kGroupsLoaded[] = "1", kFriendsChanged[] = "2", kRolesFound[] = "4",
                        kRequestsAnswered[] = "answered";

  FriendFunctionProxy() : ModelProxy("FriendFunctionProxy") {}
  static Ref<FriendFunctionProxy> Instance();
  void Reset() override;

  FriendList M_FriendDataList, M_OnLineFriend, M_DarkList, M_LatelyList, M_FriRequestList;
  // The friends of no other group, the blacklist, then the player's own groups.
  FriendGroups M_FriendGroupList;
  std::deque<FriendWishVo> m_friendWishVoList;
  bool RedPoint = false;     // an application waits
  bool m_isRequest = false;  // the friend page waits for the lists

  // What the server tells.

  void LoadAllFriendData(FriendList friendDataList, FriendList darkList);
  void LoadAllGroupData(const FriendGroups& fgvList);
  void AddOneFriend(const Ptr<FriendVO>& fv);
  void DeleteFriend(std::int64_t id);
  void UpdateFriendOnlineState(std::int64_t id, bool onLineState);
  void HandleFriRequest(const Ptr<FriendVO>& fv);
  void DropRequest(std::int64_t id);
  void EndRequestDot();                                     // the player has seen all applications
  void AddOneRecentLatelyLinkMan(const Ptr<FriendVO>& fv);  // none: no such role
  static void ReceiveSearchInfo(const Ptr<FriendVO>& fv);
  static void ReceiveRecommendFri(const List<Ptr<FriendVO>>& fvList);

  // Questions.

  int CheckIsFriend(std::int64_t checkId) const;  // a `FriendStatus`
  bool IsBlacklisted(std::string_view name) const;
  bool KnowsFriends() const { return knowsFriends_; }  // the server has told them
  bool CheckIfFriend(std::int64_t id) const { return bool(SearchOneFriendInfo(id)); }
  Ptr<FriendVO> SearchOneFriendInfo(std::int64_t roleId) const { return FindFriend(M_FriendDataList, roleId); }

  // Recent contacts and private chat.

  // With tiaozhuan or a tab, the friend page is told to talk to the role as soon as the server has named it.
  void InsetNewLatelyLinkMan(const Ptr<FriendVO>& fv, bool tiaozhuan);
  void InsertOneLatelyLinkMan(std::int64_t id, int tabIndex);
  // Whom "FRIEND_INSERT_ONE_LATELY_LINKMAN" is about: one who is off line doesn't stay first in the list.
  std::int64_t WantedContact() const { return wantedContact_; }
  Ptr<ChatVO> ReceiveNewChat(const Ptr<PrivateChatInfoVo>& body);
  static List<Ptr<ChatVO>> GetChatList(std::int64_t targetId);  // none without lines
  static bool SendNewChat(const std::string& content, std::int64_t roleId);
  static void DeleteChat(std::int64_t id);
  static void EndDotWhenRead();  // once nothing is left unread

  // Requests.

  void RequestAllData();
  void SendToGetAllData();  // for the friend page
  static void SendAddOneFriend(std::int64_t id);
  static void SendToAddBlackList(std::int64_t id);
  static void SendDelOneFriend(std::int64_t id);
  static void SendToChangeAddInfo();
  static void SendToSearchByName(const std::string& name);
  void SendToRemoveRole(std::int64_t id) const;  // from the own group that lists it
  static void SendToAddGroup(const FriendGroupVO& fgv);
  void SendToEditGroup(const FriendGroupVO& fgv);
  static void SendToDeleteGroup(int groupId);
  void Change(const Ptr<FriendVO>& fv, const FriendGroupVO& fgv);  // moves it here at once

  // Wishes.

  void ReceiveRoleWish(FriendWishVo vo);
  void SendRoleWishtype(int type);  // answers the first, once
  bool IsAnswering() const { return bool(m_friendWishType); }
  void DropWish();  // unanswered, or refused
  void ReceiveRoleWishType();
  static void ReceiveRoleWishNotify(const FriendWishNotifyVo& vo);

 private:
  void Rearrange();
  void Blacklist(const Ptr<FriendVO>& fv);
  void Befriend(const Ptr<FriendVO>& fv);
  void PutInto(int group, const Ptr<FriendVO>& fv);
  void LeaveGroups(std::int64_t id);
  Ptr<FriendGroupVO> OwnGroupOf(std::int64_t id) const;
  void AnnounceContact(std::int64_t id);
  void RecallUnread();
  static std::string MemberIds(const FriendGroupVO& fgv);
  static SendConCernRequestVO Concern(std::int64_t id);

  bool knowsFriends_ = false;
  int m_tabIndex = kNoTab;  // to select when the wanted contact has come
  std::int64_t wantedContact_ = 0;
  Asked<int> m_friendWishType{AnswerSaysNo{}};  // the answer on its way to the server
};

}  // namespace G

#pragma once

#include "framework/ModelProxy.h"
#include "util/OrderedMap.h"

namespace G {

struct CharacterVo;
struct FriendVO;
struct TeamMemberSVO;
struct TeamSVO;

// A group of sworn siblings.
struct SwornData {
  struct Member {
    std::int64_t roleId = 0;
    int rank = 0;  // 1 is the eldest
  };

  int id = 0;
  std::string name;
  int size_Max = 0, size = 0;
  std::string url;
  bool canImg = false, isTrue = false;
  std::vector<Member> List_RoleID_Index;

  bool isCaptain(std::int64_t roleid) const;  // is a member, of whatever rank
};

// One who is about to swear.
struct SwornRoleData {
  std::int64_t roleid = 0;
  std::string name;
  int clan = 0, lv = 0;
};

// The player's sworn groups, and whether the team could found one. A player without a team has no team mates.
class SwornProxy : public PlainProxy {
 public:
  SwornProxy() : PlainProxy("SwornProxy") {}
  static Ref<SwornProxy> Instance();

  OrderedMap<std::int64_t, Ptr<SwornData>> Dic_GroupID_SwornData;
  Ptr<SwornData> MData;                                             // the last that `GetGroupID` has found
  std::vector<std::int64_t> List_RoleID_Temp, List_RoleID_Temp_Up;  // candidates; further ones among the friends
  OrderedMap<std::int64_t, int> Dic_RoleID_Vote;
  OrderedMap<std::int64_t, SwornRoleData> Dic_RoleID_SwornRoleData;
  bool IsFriendlyVo = false;  // somebody is not friendly enough

  // Groups.

  bool bSworn() const { return !Dic_GroupID_SwornData.empty(); }
  static bool IsSworn(std::int64_t roleid);
  bool IfBoss() const;
  bool IfHasBoss() const { return IfBoss(); }
  int GetGroupID();  // where the player is the eldest, or 0
  Ptr<SwornData> GetSwornData(std::int64_t groupid) const;
  static std::vector<std::string> GetNameList(const SwornData& group);  // what the player calls each member
  static std::string GetNameByRoleIDAndIndex(int roleid, int rank);
  static std::string NumToCN(int rank);

  // The team and the friends.

  static bool ifMyself(std::int64_t roleid);
  static bool IsCaptain();
  static Ptr<TeamSVO> GetMyTeam();
  static bool IfHasOffline();
  static bool ifFriendDegreeSatisfy();
  static bool ifSameCamp();
  static bool ifHasSworn();
  static Ptr<FriendVO> GetFriendVO(int index);  // the friendliest first
  static Ptr<FriendVO> GetFriendVOByRoleID(std::int64_t roleid);
  void GetAllFriendlyInfo(const std::vector<int>& values);

  // Candidates.

  std::vector<std::int64_t> GetList_RoleID() const { return List_RoleID_Temp; }
  void AddList_RoleID_Temp(std::int64_t roleid);  // or takes one out who is in, unless it is the player
  void ReMoveList_RoleID_Temp(int index);
  void ClearList_RoleID_Temp() { List_RoleID_Temp.clear(); }
  void AddList_RoleID_Temp_Up(std::int64_t roleid);
  void InitDic_RoleID_VOTE();
  void InitDic_RoleID_SwornRoleData();
  void AddDic_RoleID_SwornRoleData(const SwornRoleData& data) { Dic_RoleID_SwornRoleData.Set(data.roleid, data); }

 private:
  static constexpr int kFriendlyEnough = 500, kEldest = 1;

  static const CharacterVo& Me();
  static std::vector<Ptr<TeamMemberSVO>> Members();
  static std::vector<Ptr<TeamMemberSVO>> Mates();
  static std::string Title(int rank, bool senior, int sex);
};

}  // namespace G

#pragma once

#include "util/Names.h"

namespace G {

// The relations between the player and a role. The first two are also the ids of the built-in groups.
struct FriendStatus {
  static constexpr int kNone = -1, kFriend = 1, kBlack = 2;
  static constexpr int kGrouped = 3;  // a friend in one of the player's own groups
  static constexpr int kRecent = 3;   // on the wire: only a recent contact
};

// A role, as the friend lists know it.
struct FriendVO {
  std::int64_t id = 0;
  int clan = 0;
  std::string name;
  int lv = 0;
  std::string team;
  std::int64_t guildId = 0;
  int camp = 0, sex = 0;
  int friendly = 0;
  int status = FriendStatus::kNone;  // on the wire also the id of the friend's own group
  int isOnline = 0;
  int decoPhotoId = 0, decoPopId = 0;
  std::int64_t power = 0;

  bool M_IsOnLine() const { return isOnline == 1; }
  static std::string SexName(int sex);  // raises on an unknown one
  std::string M_Sex() const { return SexName(sex); }
  std::string M_FriendLy() const;  // the name of the friendliness' band
  // How far the friendliness fills a row of hearts that stands for its band: 2.5 is two and a half.
  float Hearts(int count) const;
};

using FriendList = std::vector<Ptr<FriendVO>>;

// The first record of that role, or none.
Ptr<FriendVO> FindFriend(const FriendList& list, std::int64_t id);
// Puts the record in the place of the first one of its role; false without one.
bool ReplaceFriend(FriendList& list, const Ptr<FriendVO>& fv);
// Removes all records of that role; false without one.
bool RemoveFriend(FriendList& list, std::int64_t id);

struct FriendGroupVO {
  int id = -1;  // until the server knows it
  std::string name;
  std::vector<std::int64_t> FriendsId;  // as the server knows them
  FriendList FriendVO;

  bool IsBuiltIn() const { return id == FriendStatus::kFriend || id == FriendStatus::kBlack; }
  bool Lists(std::int64_t roleId) const;
  void PutFirst(const Ptr<G::FriendVO>& fv);
  void Remove(std::int64_t roleId);
};

using FriendGroups = std::vector<Ptr<FriendGroupVO>>;

enum class OperationSource { Null, Friend, Black, Normal, FriendGroup };

// The relation to the role that the action menu is about.
struct FriendSource {
  int status = FriendStatus::kNone;
  std::int64_t id = 0;

  OperationSource FriendSourceType() const;
};

// Another role has reached a level or got an item, and waits for an egg or flowers.
struct FriendWishVo {
  static constexpr int kLevel = 1;

  std::string roldName;
  std::int64_t roldId = 0;
  int type = 0;
  int value = 0;  // the level or the item
};

// Another role has answered the player's wish.
struct FriendWishNotifyVo {
  static constexpr int kEgg = 1, kFlowers = 2;

  std::int64_t roldId = 0;
  std::string roldName;
  int type = 0;
};

// How much of a gift may still go to a friend.
struct FriendGiftNum {
  std::int64_t roldId = 0;
  int itemId = 0, uselimit = 0, receiveLimit = 0;
};

// A gift that waits to be sent.
struct FriendGiftData {
  int itemId = 0, itemCount = 0;
  std::string words;
};

}  // namespace G

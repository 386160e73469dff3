#pragma once

#include "util/Names.h"

// What the game server keeps of the friends' circle.
namespace G {

// A tag of a profile.
struct CircleTips {
  std::string tip;
  bool isChoose = false;
  int color = 0;
};

// A role's profile.
struct PersonalInfoVO {
  std::int64_t roleId = 0;
  int level = 0, clan = 0, gender = 0, certificate = 0;
  std::string constel, appelation, birthday, gang, headUrl, homeTown, liveCity, mate, oldName, presentSlot;
  int serverId = 0;
  std::string serverName, thanksWords, tags;
  int popularDegree = 0, weeklyPopDegree = 0, starCoin = 0;
  std::string name;

  std::vector<CircleTips> ParseTags() const;
  std::string M_Sex() const;  // raises on an unknown gender
};

struct ReceiveGiftVO {
  std::int64_t roleId = 0;
  int itemId = 0, num = 0;
  std::int64_t senderId = 0;
  int createTiem = 0;
  std::string senderName;
  int clan = 0, level = 0;
};

// A gift or medal with its count, or a position with what it displays.
struct SplitVO {
  int arg1 = 0, arg2 = 0;

  friend bool operator==(const SplitVO&, const SplitVO&) = default;
};

}  // namespace G

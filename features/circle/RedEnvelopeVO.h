#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace G {

// Players make the first three. The server grants welfare packets, and sends the last two by itself.
enum class RedEnvelopeType { NORMAL = 1, LUCK, KEY, WELFARE, COPPER, BINDSILVER };
enum class RedEnvelopeSendType { WORLD, GUILD };
enum class RedEnvelopeStateType { UNTAKE, ALREADYTAKE, EMPTY };

constexpr int kCopperPerGold = 2000;  // what a packet's gold ingots become

struct PersonMoney {
  std::string name;
  int money = 0;
};

// A red packet of the world or the guild.
struct RedEnvelopeVO {
  std::int64_t ownID = 0;
  std::string ownName;
  RedEnvelopeType redType = {};
  RedEnvelopeSendType sendType = {};
  int id = 0;
  std::string key, content;          // password and blessing
  RedEnvelopeStateType status = {};  // for this player
  PersonMoney owner, best, worst;
  std::vector<PersonMoney> listPlayer;  // its takers
  int createTime = 0;
  int isGold = 0;
  std::int64_t expireTime = 0;
  int costItem = 0;  // that a welfare packet was made of
  int gold = 0;

  std::int64_t Copper() const { return std::int64_t{gold} * kCopperPerGold; }
  const std::string& Words() const { return redType == RedEnvelopeType::KEY ? key : content; }
};

// The body of "RED_ENVELOPE_DETAIL_UI_OPEN", as a `Ptr`.
struct RedEnvelopDetailVo {
  RedEnvelopeType redType = {};
  std::string text;
  PersonMoney owner, best, worst;
  std::vector<PersonMoney> listPlayer;
  int costItem = 0;
};

// The body of "RED_ENVELOPE_END_UI_OPEN", as a `Ptr`.
struct RedEnvelopEndVO {
  int itemId = 0;  // of the packet
  int value = 0;   // what the player got
  RedEnvelopeType type = {};
  int costItem = 0;
  std::string senderName;
};

// A welfare packet that the player has yet to send.
struct RedEnvelopeWelfareVO {
  std::int64_t idx = 0;  // of the grant
  std::string awardName;
  std::string awardItem;  // the packet's own item
  int awardIcon = 0, awardNum = 0;
  std::int64_t timeLimit = 0, createTime = 0;
  std::int64_t expireTime = 0;  // seconds since 1970
};

// The body of "RED_ENVELOPE_BROADCAST_UI_OPEN", as a `Ptr`.
struct RedEnvelopeBroadCastVO {
  std::string name, content;
  RedEnvelopeSendType sentType = {};
};

}  // namespace G

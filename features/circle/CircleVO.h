#pragma once

#include "util/Names.h"

// What the service of the friends' circle answers. Media are named by their keys in the cloud store.
namespace G {

enum class CircleType { MyCircle, CircleSquare, CircleRank, OtherCircle };

// A post.
struct SayInfoVO {
  int id = 0;
  std::int64_t roleId = 0;
  std::string name;
  int serverId = 0, level = 0, clan = 0, type = 0;
  std::string words, voice;
  int voiceSecond = 0;
  std::string photos;  // "full|full,small|small"; empty or "0" without any
  std::string video;   // "video|cover"
  std::string at;
  int time = 0, zanNum = 0, commentNum = 0;
  std::string city;
  int topic = 0;

  std::string Media() const;  // names what is attached; empty without

  void Fields(auto& f) {
    f("id", id);
    f("roleId", roleId);
    f("name", name);
    f("serverId", serverId);
    f("level", level);
    f("clan", clan);
    f("type", type);
    f("words", words);
    f("voice", voice);
    f("voiceSecond", voiceSecond);
    f("photos", photos);
    f("video", video);
    f("at", at);
    f("time", time);
    f("zanNum", zanNum);
    f("commentNum", commentNum);
    f("city", city);
    f("topic", topic);
  }
};

// A like of a post.
struct ZanInfoVO {
  int id = 0, sayId = 0, serverId = 0;
  std::int64_t roleId = 0;
  std::string name;
  int clan = 0;
  std::string guildname;
  int time = 0, state = 0;

  void Fields(auto& f) {
    f("id", id);
    f("sayId", sayId);
    f("serverId", serverId);
    f("roleId", roleId);
    f("name", name);
    f("clan", clan);
    f("guildname", guildname);
    f("time", time);
    f("state", state);
  }
};

// A comment on a post.
struct CommentInfoVO {
  int id = 0, saysId = 0, serverId = 0;
  std::int64_t roleId = 0;
  std::string name;
  int clan = 0;
  std::string guildname, comments;
  int toCommentId = 0, time = 0, state = 0;

  void Fields(auto& f) {
    f("id", id);
    f("saysId", saysId);
    f("serverId", serverId);
    f("roleId", roleId);
    f("name", name);
    f("clan", clan);
    f("guildname", guildname);
    f("comments", comments);
    f("toCommentId", toCommentId);
    f("time", time);
    f("state", state);
  }
};

// An entry of a feed.
struct CircleContentVO {
  SayInfoVO sayInfoVo;
  std::vector<ZanInfoVO> zanInfoVoList;
  std::vector<CommentInfoVO> commentInfoVoList;
  int lastTold = 0;  // the last comment that the service has given; the player's own new ones follow it

  void AddComments(const std::vector<CommentInfoVO>& told);  // those that weren't there yet
};

// An album.
struct PhotoInfo {
  std::int64_t roleId = 0;
  std::string serverId;
  std::string photoAddr;  // "key,key"
  int avator = 0;         // the slot that serves as the head picture
  int number1 = 0, number2 = 0, number3 = 0, number4 = 0, number5 = 0;
  std::string zan;
};

// Somebody who likes an album.
struct PhotoZanInfoVO {
  std::int64_t roleId = 0;
  int serverId = 0;
  std::string name;
  int level = 0, clan = 0;
  std::string avator;
};

// A signature.
struct SignInfoVO {
  static constexpr int kLongest = 80;  // for which a page has room

  int id = 0;
  std::int64_t roleId = 0;
  int serverId = 0;
  std::string words;
  std::string sighAddr;  // of its voice
  int time = 0, dateTime = 0;
};

// A visitor of the player's page.
struct LookInfo {
  int id = 0;
  std::int64_t roleId = 0;
  int myServerId = 0;
  std::int64_t oppositeRoleId = 0;
  int oppositeServerId = 0;
  int oppositeClan = 0;
  int oppositeRoleLevel = 0;
  int stepNumber = 0;
  int time = 0;
  Str oppositeName;

  void Fields(auto& f) {
    f("id", id);
    f("roleId", roleId);
    f("myServerId", myServerId);
    f("oppositeRoleId", oppositeRoleId);
    f("oppositeServerId", oppositeServerId);
    f("oppositeClan", oppositeClan);
    f("oppositeRoleLevel", oppositeRoleLevel);
    f("stepNumber", stepNumber);
    f("time", time);
    f("oppositeName", oppositeName);
  }
};

// How long ago that was; older dates are named.
std::string CircleAgo(std::int64_t seconds);
// For a place that has no room for more than `most` characters.
std::string CircleBrief(const std::string& words, int most);

}  // namespace G

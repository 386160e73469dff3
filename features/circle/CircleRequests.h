#pragma once

#include "util/OrderedMap.h"

// What callers fill in for the actions of the friends' circle.
namespace G {

struct GetCircleDataRequestVO {
  std::int64_t roleid = 0;
  std::string serverid, begin, type;
};

// Also the body of "SHOW_OTHER_CIRCLE".
struct SendGetSomeOneSaysRequestVO {
  std::int64_t myRoleId = 0;
  std::string myServerId;
  std::int64_t roleId = 0;
  std::string serverId, roleName, begin, type, myClan, myLevel;
};

struct SendGetWorldsSaysRequestVO {
  std::string site, serverId, type, beginId, city, topic;
};

// Somebody whom a post mentions.
struct AtPeopleVO {
  int serverId = 0;
  std::int64_t roleId = 0;
  std::string name;
};

struct SendGetNewestSayByIDRequestVO {
  std::int64_t roleId = 0;
  std::string serverId;
};

// A post with the bytes of its media; those that it lacks are empty.
struct SendShareWordsRequesetVO {
  using Photos = OrderedMap<int, std::string>;  // by slot

  std::int64_t roleId = 0;
  std::string name, level, clan, serverId, type, words, at, topic, city;
  std::string voice, video, videoPic;
  std::string voiceSecond;
  Photos photoDic, smallPhotoDic;
};

struct SendZanRequestVO {
  std::string sayId;
  std::int64_t roleid = 0;
  std::string serverId, name, guildname, clan, level;
};

struct SendCommentRequestVO {
  std::string sayId;
  std::int64_t roleId = 0;
  std::string serverId, name, guildname, comments, toCommentId, toRoleName, toRoleServerId, clan, level;
};

struct SendConCernRequestVO {
  std::int64_t myRoleId = 0;
  std::string myServerId, oppositeId, oppositeServerId;
};

struct SenddeleteShareVO {
  std::int64_t roleId = 0;
  std::string serverId, sayId;
};

struct SendGiftVO {
  std::int64_t roleId = 0;
  std::string serverId, itemId, hits, name, clan;
};

struct SenduploadPhotosVO {
  std::int64_t roleId = 0;
  std::string serverId, site;
  std::string photo1;  // bytes
};

struct SendSignRequestVO {
  std::int64_t roleId = 0;
  std::string serverId, words;
  std::string voice;  // bytes
  std::string voiceSeconds;
};

struct ZanPhotoVO {
  std::int64_t myRoleId = 0;
  std::string myServerId, name, level, clan, avator;
  std::int64_t oppositeRoleId = 0;
  std::string oppositeServerId, site;
};

}  // namespace G

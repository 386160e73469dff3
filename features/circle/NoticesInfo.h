/*
 * Carries one message as plain values, and Fields offers each of them to a visitor together with
 * its key. The members go in as themselves, so a visitor can fill them or read them; one left out
 * there would escape it.
 */
#pragma once

#include "util/Names.h"

namespace G {

// One message of the friends circle.
struct NoticesInfo {
  int id = 0, oppositeClan = 0;
  std::string oppositeName;
  std::int64_t oppositeRoleId = 0;
  int oppositeServerId = 0, oppositeRoleLevel = 0;
  std::int64_t roleId = 0;
  int sayId = 0, serverId = 0, state = 0, time = 0, type = 0;
  std::string words, photoAddr;

  void Fields(auto& f) {
    f("id", id);
    f("oppositeClan", oppositeClan);
    f("oppositeName", oppositeName);
    f("oppositeRoleId", oppositeRoleId);
    f("oppositeServerId", oppositeServerId);
    f("oppositeRoleLevel", oppositeRoleLevel);
    f("roleId", roleId);
    f("sayId", sayId);
    f("serverId", serverId);
    f("state", state);
    f("time", time);
    f("type", type);
    f("words", words);
    f("photoAddr", photoAddr);
  }
};

}  // namespace G

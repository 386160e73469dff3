/*
 * Get returns an empty Ptr, so callers must test it before reading the account name or server id.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct UserPersistentDataVO {
  // Static, so it can be reached without a record from Get.
  static inline Str token;
  std::string strAccountName;
  int newServerId = 0;
};

class UserPersistentData {
 public:
  static Ptr<UserPersistentDataVO> Get() { return {}; }
};

}  // namespace G

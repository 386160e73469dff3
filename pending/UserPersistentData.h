#pragma once

#include "util/Names.h"

namespace G {

struct UserPersistentDataVO {
  static inline Str token;
  std::string strAccountName;
};

class UserPersistentData {
 public:
  static Ptr<UserPersistentDataVO> Get() { return {}; }
};

}  // namespace G

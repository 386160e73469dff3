#pragma once

#include "framework/ModelProxy.h"
#include "util/OrderedMap.h"

namespace G {

// A group of sworn siblings.
struct SwornData {
  struct Member {
    std::int64_t roleId = 0;
    int rank = 0;  // 1 is the eldest
  };

  int id = 0;
  std::vector<Member> List_RoleID_Index;
};

// The player's sworn groups: nobody deletes a sibling from the friends.
class SwornProxy : public PlainProxy {
 public:
  SwornProxy() : PlainProxy("SwornProxy") {}
  static bool IsSworn(std::int64_t roleid);

  OrderedMap<std::int64_t, Ptr<SwornData>> Dic_GroupID_SwornData;
};

}  // namespace G

/*
 * Carries a request's fields as plain data; ids start at zero and strings empty.
 */
#pragma once

#include <cstdint>
#include <string>

namespace G {

struct SendGetSomeOneSaysRequestVO {
  std::int64_t myRoleId = 0;
  std::string myServerId;
  std::int64_t roleId = 0;
  std::string serverId, roleName, begin, type, myClan, myLevel;
};

}  // namespace G

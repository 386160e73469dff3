#pragma once

#include "util/Names.h"

namespace G {

// What the player types to sign in.
struct AccountVO {
  std::string name, password;
};

// The answer of an authentication service.
struct UserAuthVO {
  std::string uid, result, token;
};

// A role to be made.
struct CreateRoleDataVO {
  int userId = 0;
  std::string roleName;
  std::uint8_t clan = 0, gender = 0;
  int faceId = 0;
};

}  // namespace G

#pragma once

#include "standin/server/People.h"

namespace msg {
struct S2CFindRoleData;
}

// What others see of a role.

constexpr int kNoCamp = 0;  // nobody has joined one

struct WornTitle {
  int row = 0;  // 0 for none
  std::string name;
};
WornTitle TitleOf(const Role& role);
// Grants a title for good, without a window over what it was earned with.
void Honour(Session& session, Role& role, int title);

// What a feature shows to whoever looks at the role.
using View = void (*)(const Role& role, msg::S2CFindRoleData& looks);
void OnLook(View view);

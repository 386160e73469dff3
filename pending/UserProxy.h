/*
 * Takes login and logout calls. It names no base constructor, so ModelProxy must stay default
 * constructible.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

class UserProxy : public ModelProxy {
 public:
  void UserShowLogin(bool) {}
  bool GetBackLogin() const { return false; }
  void SetBackLogin(bool) {}
  void UserLogout() {}
  void RoleLogout() {}
  void Reset() override {}
};

}  // namespace G

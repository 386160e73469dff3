#pragma once

#include "util/Names.h"

namespace G {

struct SkillSettingItemVO {
  int skillId = 0;
  bool selected = false;

  void Fields(auto& f) {
    f("skillId", skillId);
    f("selected", selected);
  }
};

// The skills that a role releases in auto-battle.
struct UserOwnRoleVO {
  std::int64_t roleId = 0;
  std::vector<SkillSettingItemVO> skillSettings;

  bool Contain(int skillId) const;
  bool GetSkillCheckedState(int skillId) const;
  void Fields(auto& f) {
    f("roleId", roleId);
    f("skillSettings", skillSettings);
  }
};

// What this device remembers of the player.
struct UserPersistentDataVO {
  static inline Str token;  // of the last sign-in; never stored

  int nSelectedServerId = 0;
  std::string strServerName, strAccountName, strAccountPassword;
  std::vector<UserOwnRoleVO> userOwnRoleList;
  int newServerId = 0;  // as the game server counts itself

  std::vector<int> GetAutoSkillReleaseSettings(std::int64_t roleId) const;
  void Fields(auto& f) {
    f("nSelectedServerId", nSelectedServerId);
    f("strServerName", strServerName);
    f("strAccountName", strAccountName);
    f("strAccountPassword", strAccountPassword);
    f("userOwnRoleList", userOwnRoleList);
    f("newServerId", newServerId);
  }
};

// The record lies among the preferences, its password in the protected store.
class UserPersistentData {
 public:
  // A fresh copy; none when nothing is stored.
  static Ptr<UserPersistentDataVO> Get();
  static Ptr<UserPersistentDataVO> GetOrNew();
  static void Save(const Ptr<UserPersistentDataVO>& dataVo);

 private:
  static constexpr char kKey[] = "UserPersistentDataVO";
  static std::string PasswordKey(const std::string& account) { return "password/" + account; }
};

}  // namespace G

/*
 * Keeps the player's record as JSON text among the preferences and its password apart in the
 * secure store, under a key made from the account name. Get joins the two and Save parts them, so
 * callers handle one whole record. Get parses anew at each call, so a change to its result lasts
 * only once it is passed to Save.
 */
#include "login/UserPersistentData.h"

#include "engine/core/Json.h"
#include "engine/device/Preferences.h"
#include "util/DebugUtil.h"

namespace G {

bool UserOwnRoleVO::Contain(int skillId) const {
  return std::ranges::any_of(skillSettings, [&](const auto& setting) { return setting.skillId == skillId; });
}

// A skill without a setting counts as unchecked, just like one whose setting is off; Contain tells
// the two apart.
bool UserOwnRoleVO::GetSkillCheckedState(int skillId) const {
  const auto found = std::ranges::find(skillSettings, skillId, &SkillSettingItemVO::skillId);
  return found != skillSettings.end() && found->selected;
}

// Settings 11 on, 12 off and 13 on give 11 and 13, in stored order. An unknown role gives an empty
// list.
std::vector<int> UserPersistentDataVO::GetAutoSkillReleaseSettings(std::int64_t roleId) const {
  std::vector<int> skills;
  const auto role = std::ranges::find(userOwnRoleList, roleId, &UserOwnRoleVO::roleId);
  if (role == userOwnRoleList.end()) return skills;
  for (const auto& setting : role->skillSettings) {
    if (setting.selected) skills.push_back(setting.skillId);
  }
  return skills;
}

Ptr<UserPersistentDataVO> UserPersistentData::Get() {
  const std::string stored = engine::Preferences::Text(kKey);
  if (stored.empty()) return {};
  const auto record = New<UserPersistentDataVO>();
  try {
    engine::Json::Parse(stored, kKey).Read(*record);
  } catch (const Fault& fault) {
    // The player signs in as on the first day.
    DebugUtil::log(fault.what(), DebugUtil::ERROR);
    return {};
  }
  // Empty is the usual case, as Save blanks the password before it writes the JSON.
  if (record->strAccountPassword.empty()) {
    record->strAccountPassword = engine::SecureStore::Text(PasswordKey(record->strAccountName));
  } else {
    Save(record);  // an earlier version kept the password in clear
  }
  return record;
}

Ptr<UserPersistentDataVO> UserPersistentData::GetOrNew() {
  const auto stored = Get();
  return stored ? stored : New<UserPersistentDataVO>();
}

void UserPersistentData::Save(const Ptr<UserPersistentDataVO>& dataVo) {
  if (!dataVo) return;
  // The password is taken out of a copy, so the caller's record still has it afterwards.
  UserPersistentDataVO open = *dataVo;
  const std::string password = std::exchange(open.strAccountPassword, {}), key = PasswordKey(open.strAccountName);
  // An empty password deletes the one kept for this account name; those of other names lie under
  // their own keys and stay.
  if (password.empty()) {
    engine::SecureStore::Delete(key);
  } else if (engine::SecureStore::Text(key) != password) {
    engine::SecureStore::SetText(key, password);
  }
  engine::Preferences::SetText(kKey, engine::Json::From(open).Write());
}

}  // namespace G

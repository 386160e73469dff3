/*
 * Saves and reads the record of the last login and compares it with the text that lands in the
 * preferences. The password takes another way than the other fields: it is missing from that text,
 * yet Get returns it with the record.
 */
#include "engine/device/Preferences.h"
#include "login/UserPersistentData.h"
#include "tests/EngineTest.h"

namespace G::userpersistentdatatest {

using engine::Preferences;

class UserPersistentDataTest : public EngineTest {
 protected:
  static constexpr char kKey[] = "UserPersistentDataVO";
};

TEST_F(UserPersistentDataTest, KeepsThePasswordOutOfThePreferences) {
  EXPECT_FALSE(UserPersistentData::Get());
  const auto record = New<UserPersistentDataVO>();
  record->nSelectedServerId = 3;
  record->strAccountName = "wanderer";
  record->strAccountPassword = "secret";
  record->userOwnRoleList = {{.roleId = 77, .skillSettings = {{1, true}, {2, false}, {3, true}}}};
  UserPersistentData::Save(record);
  // The whole text is compared, so a renamed, added or reordered field shows up here. The
  // password's field stays in place but is empty.
  EXPECT_EQ(Preferences::Text(kKey),
            R"({"nSelectedServerId":3,"strServerName":"","strAccountName":"wanderer","strAccountPassword":"",)"
            R"("userOwnRoleList":[{"roleId":77,"skillSettings":[{"skillId":1,"selected":true},)"
            R"({"skillId":2,"selected":false},{"skillId":3,"selected":true}]}],"newServerId":0})");
  const auto read = UserPersistentData::Get();
  EXPECT_EQ(read->strAccountPassword, "secret");
  // Only the skills marked as selected are returned, so 2 is left out. A role without an entry,
  // such as 78, gives an empty list.
  EXPECT_EQ(read->GetAutoSkillReleaseSettings(77), (std::vector<int>{1, 3}));
  EXPECT_TRUE(read->GetAutoSkillReleaseSettings(78).empty());
}

TEST_F(UserPersistentDataTest, ReadsWhatEarlierVersionsLeft) {
  Preferences::SetText(kKey, R"({"strAccountName":"wanderer","strAccountPassword":"old","unknown":1})");
  // This first read also moves the password out of the old text, so it has to come before the
  // check on the preferences. The second read then proves that the password was moved and not
  // lost. A field the record does not know is no obstacle.
  EXPECT_EQ(UserPersistentData::Get()->strAccountPassword, "old");
  EXPECT_EQ(Preferences::Text(kKey).find("old"), std::string::npos);
  EXPECT_EQ(UserPersistentData::Get()->strAccountPassword, "old");
  // Text that cannot be parsed counts as no record at all.
  Preferences::SetText(kKey, "{broken");
  EXPECT_FALSE(UserPersistentData::Get());
}

}  // namespace G::userpersistentdatatest

/*
 * Checks the player's own role from the login to the logout: its record, attributes, level, power,
 * name and settings. Packets go in through Receive or the Give helpers, RoleInfoProxy and its
 * neighbours store them, and Heard collects the notifications that the rest of the game would act
 * on. Many of the cases turn on a repeated, foreign or incomplete packet, which must not be taken
 * for a change. State that outlives a test's first packets, such as the last known level or day,
 * decides what the next one does.
 */
#include "config/helpers/GameApp.h"
#include "config/records/NewSkillPo.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatVO.h"
#include "features/role/ExpAddMessage.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleConfigProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "login/UserPersistentData.h"
#include "login/UserProxy.h"
#include "net/messages/Role.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "util/IdNumberVo.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G::role_test {

class Role : public GameTest {};

TEST_F(Role, TakesItsRecordFromTheServerAndLosesItAtTheLogout) {
  Heard level(NotificationConstant::NOVICE_ROLE_LEVEL_UP);
  // The values differ wherever they can, so two fields read in the wrong order would show. The id
  // needs more than 32 bits. The 14 and 15 are not compared, but they have to be read for the
  // guild to come out right.
  Receive(ProtocolOut::CMD_PLAYER_INFO, std::int64_t{1} << 40, Varint{1001}, "风清扬", std::uint8_t{2}, std::uint8_t{5},
          std::uint8_t{3}, Varint{4}, Varint{12}, Varint{6}, Varint{700}, std::int64_t{8000}, Varint{9}, Varint{-10},
          Varint{11}, Varint{13}, Varint{14}, Varint{15}, std::int64_t{16}, "华山", std::int64_t{17});
  Receive(ProtocolOut::CMD_LEVEL_LEGENDARY, Varint{18});
  GiveAttributes({{7, 350}});
  // A copy, so the record can be compared field by field without a later packet changing it.
  const RoleBaseInfoVO role = MyRole();
  EXPECT_EQ(role.roleid, std::int64_t{1} << 40);
  EXPECT_EQ(role.name() + role.guild, "风清扬华山");
  EXPECT_EQ((std::vector<std::int64_t>{role.userId, role.gender, role.clan, role.camp, role.grade, role.level,
                                       role.lastLevel, role.title, role.hp, role.exp, role.sceneuid, role.x, role.y,
                                       role.z, role.guildId, role.createDttm, role.OverLegend}),
            (std::vector<std::int64_t>{1001, 2, 5, 3, 4, 12, 12, 6, 700, 8000, 9, -10, 11, 13, 16, 17, 18}));
  EXPECT_EQ(level.Take<int>(), std::vector{12});

  LogOut();
  EXPECT_EQ(MyRole().roleid, 0);
  // An empty record has no name of its own and shows a standard text.
  EXPECT_EQ(MyRole().name(), TextOf(22500147));
  EXPECT_EQ(RoleInfoProxy::Instance()->GetAttriValueInt(7), 0);
}

TEST_F(Role, RisesByItsRecordWhenItHadNoLine) {
  Heard level(NotificationConstant::ROLE_ATTRIBUTE_UPDATE_LEVEL);
  GiveRole({.id = 8, .level = 12});
  // The first record sets the level, an equal one says nothing, and the jump to 14 is announced
  // once although it comes twice.
  for (const int now : {12, 14, 14}) GiveRole({.id = 8, .level = now});
  EXPECT_EQ(level.Take<int>(), std::vector{14});
}

TEST_F(Role, KeepsAttributesAndShowsAChangeOnlyWhenTold) {
  Heard updated(NotificationConstant::ROLE_ATTRIBUTE_UPDATE), shown(NotificationConstant::SHOW_ROLE_ATTR_CHANGE),
      record(NotificationConstant::ROLE_BASE_INFO_UPDATE);
  const auto role = RoleInfoProxy::Instance();
  // Attribute 7 comes twice in one packet, and the later 300 holds.
  GiveAttributes({{7, 1}, {37, 1250}, {59, 1250}, {20, 5}, {7, 300}});
  // The last byte says whether the change is to be shown. Even this empty, quiet packet counts as
  // an update, which makes three with the two others.
  Receive(ProtocolOut::CMD_PLAYER_ATTR, std::int16_t{0}, std::uint8_t{0});
  EXPECT_EQ(shown.Times(), 0);
  Receive(ProtocolOut::CMD_PLAYER_ATTR, std::int16_t{1}, std::uint8_t{255}, Varint{9}, std::uint8_t{1});
  EXPECT_EQ(shown.Times(), 1);
  EXPECT_EQ(updated.Times(), 3);
  EXPECT_EQ(record.Take<Ptr<RoleBaseInfoVO>>().back(), role->roleBaseInfo);

  // 37 and 59 hold the same number but read differently, so the format belongs to the attribute.
  // The 5 of attribute 20 is 0.05% and is rounded up to 0.1%. Those that were never sent read as
  // zero in their own format.
  const std::pair<int, const char*> texts[] = {{7, "300"},   {37, "1250"}, {59, "12.5%"}, {20, "0.1%"}, {19, "0"},
                                               {46, "0.0%"}, {47, "0"},    {63, "0.0%"},  {64, "0"}};
  for (const auto& [id, text] : texts) EXPECT_EQ(role->GetAttriValueString(id), text) << id;
}

TEST_F(Role, AShortListOfAttributesKeepsWhatWasHeld) {
  GiveAttributes({{7, 300}, {8, 40}});
  // Announces 30000 attributes but brings one. Reading fails at the second, after 8 has been
  // stored, and neither that value nor the earlier ones may be lost.
  Receive(ProtocolOut::CMD_PLAYER_ATTR, std::int16_t{30000}, std::uint8_t{8}, Varint{41});
  EXPECT_EQ(TakeCaught(), 1);
  EXPECT_EQ(RoleInfoProxy::Instance()->GetAttriValueInt(7), 300);
  EXPECT_EQ(RoleInfoProxy::Instance()->GetAttriValueInt(8), 41);
}

TEST_F(Role, RisesInLevelOnlyWithItsOwnHero) {
  GiveRole({.level = 5});
  const auto brief = New<RoleBriefVO>(RoleBriefVO{.roleId = TestRole::kId, .roleLv = 5});
  // The list for choosing a role has its own entry, which has to rise along with the record.
  Facade::Proxy<UserProxy>()->userPo->listRoleBriefVo.push_back(brief);
  Heard popup(NotificationConstant::PLAYER_LEVEL_UP_UI_SHOW),
      changed(NotificationConstant::ROLE_ATTRIBUTE_UPDATE_LEVEL), rose(NotificationConstant::NOVICE_ROLE_LEVEL_UP);
  // The packet names a hero by its id in the scene, and this one belongs to someone else.
  Receive(ProtocolOut::CMD_PLAYER_LEVEL, Varint{SceneController::curUid + 1}, Varint{9});
  EXPECT_EQ(MyRole().level, 5);

  GiveLevel(6);
  EXPECT_EQ(std::tuple(MyRole().lastLevel, MyRole().level, brief->roleLv), std::tuple(5, 6, 6));
  GiveLevel(6);
  GiveLevel(6);
  EXPECT_EQ(popup.Take<int>(), (std::vector{6, 6, 6}));
  EXPECT_EQ(changed.Take<int>(), (std::vector{6, 6, 6}));
  // The three packets for level 6 all reach the popup and the change notice, but this one is heard
  // twice.
  EXPECT_EQ(rose.Take<int>(), (std::vector{6, 6}));
}

TEST_F(Role, ItsHeroShowsOneLevelUpAtATimeAndTakesTheMaximumHealth) {
  const auto hero = EnterScene();
  const auto effects = [&] { return std::ranges::count(hero->Node().Children(), "level_up(Clone)", &SceneNode::Name); };
  GiveLevel(2);
  ASSERT_TRUE(Until([&] { return effects() == 1; }));
  // The effect of level 2 is still playing, so level 3 adds no second one. Once it has ended,
  // level 4 shows its own again.
  GiveLevel(3);
  EXPECT_EQ(effects(), 1);
  ASSERT_TRUE(Until([&] { return effects() == 0; }));
  GiveLevel(4);
  EXPECT_EQ(effects(), 1);

  GiveAttributes({{6, 4321}, {7, 55}});
  // Attribute 6 is the maximum health and has to reach the hero in the scene, not just the stored
  // attributes.
  EXPECT_EQ(hero->characterVo->batHpMax, 4321);
}

TEST_F(Role, TellsOfItsPowerWhenItChanges) {
  GiveRole({.power = 900});
  Heard change(NotificationConstant::TOTAL_BATTLE_POWER_CHANGE),
      popup(NotificationConstant::TOTAL_BATTLE_POWER_CHANGE_IN_CONDITION);
  // The first packet repeats the known 900 and must stay silent. The second doesn't fit 32 bits.
  // The notice carries the old power as the id and the new one as the value.
  for (const std::int64_t power : {900LL, 5'000'000'000LL}) Receive(ProtocolOut::CMD_ROLE_ALLPOWER, power);
  const auto changes = change.Take<Ptr<IdValueVO<std::int64_t, std::int64_t>>>();
  ASSERT_EQ(changes.size(), 1);
  EXPECT_EQ(changes.front()->id, 900);
  EXPECT_EQ(changes.front()->value, 5'000'000'000);
  // Both notifications pass on the same object.
  EXPECT_EQ(popup.Take(), std::vector<Any>{changes.front()});
}

TEST_F(Role, TakesOnlyItsOwnNewNameAndHidesAProvisionalOne) {
  GiveRole({.name = "1001_7"});
  EnterScene();
  const auto other = Appear({.kind = RoleType::PLAYER, .roleId = 8});
  Heard record(NotificationConstant::ROLE_BASE_INFO_UPDATE);
  // Role 8 stands in the scene and is renamed there. Role 9 is nowhere to be seen, so its packet
  // has no effect, and neither may change the player's own record.
  Receive(ProtocolOut::CMD_ROLE_NAME, std::int64_t{8}, "岳不群");
  Receive(ProtocolOut::CMD_ROLE_NAME, std::int64_t{9}, "左冷禅");
  EXPECT_EQ(other->Node().Name(), "岳不群");
  EXPECT_EQ(MyRole().name(), TextOf(22500147));
  Receive(ProtocolOut::CMD_ROLE_NAME, TestRole::kId, "令狐冲");
  EXPECT_EQ(MyRole().name(), "令狐冲");
  EXPECT_EQ(record.Times(), 1);
}

TEST_F(Role, LearnsTheServersAgeButNeverGoesBackOnOneServer) {
  using Message::ExpAddMessage;
  Heard day(NotificationConstant::SERVER_DAY_UPDATE), level(NotificationConstant::EXP_ADDREDUCE_SERVERLV);
  // The 4 comes after the 9 and is ignored, but it is still announced, which is why four packets
  // make four notices.
  for (const int days : {9, 4}) Receive(ProtocolOut::CMD_OPEN_DAY, Varint{days});
  Receive(ProtocolOut::CMD_EXP_ADDREDUCE_SERVERLV, std::int16_t{8}, std::int16_t{60}, std::uint8_t{20});
  EXPECT_EQ(ExpAddMessage::ServerDays, 9);
  EXPECT_EQ(GameApp::serverLv, 60);
  const auto server = level.Take<Ptr<ServerLevelVO>>().at(0);
  // The notice passes on the 8 days as they were sent, although the stored number stays at 9.
  EXPECT_EQ(std::tuple(server->days, server->lv, server->addRate), std::tuple(8, 60, 20));
  Receive(ProtocolOut::CMD_EXP_ADDREDUCE_SERVERLV, std::int16_t{10}, std::int16_t{61}, std::uint8_t{0});
  EXPECT_EQ(ExpAddMessage::ServerDays, 10);
  EXPECT_EQ(day.Times(), 4);

  LogOut();
  SignIn();
  Receive(ProtocolOut::CMD_OPEN_DAY, Varint{2});
  // After a new login the server may be a younger one, so the highest day so far must not hold any
  // longer.
  EXPECT_EQ(ExpAddMessage::ServerDays, 2);
}

TEST_F(Role, PassesOnTheSharesOfAGainInExperience) {
  Heard tip(NotificationConstant::EXP_ADDREDUCE_TIP), posted(NotificationConstant::CHAT_NEW_CHAT_RECEIVE);
  Receive(ProtocolOut::CMD_EXP_ADDREDUCE_TIP, Varint{500}, Varint{30}, Varint{200});
  const auto gain = tip.Take<Ptr<ExpGainVO>>().at(0);
  EXPECT_EQ(std::tuple(gain->total, gain->serverLvAddValue, gain->doubleAddValue), std::tuple(500, 30, 200));
  const std::string line = posted.Take<Ptr<ChatVO>>().at(0)->message;
  // The markup around the numbers is part of the search, so 30 can't be found inside another
  // number. A missing one gives npos, the largest value, which would sort last and is ruled out by
  // the second check.
  const std::vector places{line.find(">500<"), line.find(">200<"), line.find(">30<")};
  EXPECT_TRUE(std::ranges::is_sorted(places) && places.back() != line.npos) << line;
}

TEST_F(Role, GetsItsClansSkillsForAutoBattleOnce) {
  // The numbers after the gap: base skill, next, normal attack, cooldown, type, clan.
  GiveTable<NewSkillPo>(R"([1, 0, "", 0, "", 0, 101, 0, 0, 0, 1, 2], [2, 0, "", 0, "", 0, 102, 0, 1, 0, 1, 2],
                           [3, 0, "", 0, "", 0, 103, 0, 0, 0, 2, 2], [4, 0, "", 0, "", 0, 104, 0, 0, 0, 1, 3],
                           [5, 0, "", 0, "", 0, 105, 0, 0, 0, 1, 2])");
  GiveRole({.clan = 2});
  RoleInfoProxy::Instance()->SaveSkillReleaseSettings();
  const auto stored = UserPersistentData::Get();
  // 102 is a normal attack, 103 is of another type and 104 belongs to another clan, which leaves
  // 101 and 105.
  EXPECT_EQ(stored->GetAutoSkillReleaseSettings(TestRole::kId), (std::vector{101, 105}));

  // The player switches 101 off. Saving again must neither add a second entry for the role nor
  // switch the skill back on.
  stored->userOwnRoleList.back().skillSettings.front().selected = false;
  UserPersistentData::Save(stored);
  RoleInfoProxy::Instance()->SaveSkillReleaseSettings();
  EXPECT_EQ(UserPersistentData::Get()->userOwnRoleList.size(), 1);
  EXPECT_EQ(UserPersistentData::Get()->GetAutoSkillReleaseSettings(TestRole::kId), std::vector{105});
}

TEST_F(Role, SettingsFollowOnlyACompleteSet) {
  struct Case {
    msg::S2CRoleConfig message;
    bool on;
  };
  // The cases build on one another. A set that isn't complete changes nothing, so the third leaves
  // the setting on. In a complete one the last value for a key holds, a missing key means off, and
  // a value of 2 is not on.
  const Case cases[] = {
      {{.config = {{1, 1}}, .isClear = false}, false}, {{.config = {{1, 0}, {1, 1}, {2, 0}}, .isClear = true}, true},
      {{.config = {{1, 0}}, .isClear = false}, true},  {{.isClear = true}, false},
      {{.config = {{1, 2}}, .isClear = true}, false},
  };
  for (const Case& c : cases) {
    Receive(c.message);
    EXPECT_EQ(RoleConfigProxy::Instance().Info.IsDontHaveGoldUseYuBi, c.on) << &c - cases;
  }
}

TEST_F(Role, AChangedSettingHoldsAtOnceAndGoesToTheServer) {
  auto& settings = RoleConfigProxy::Instance();
  for (const int value : {1, 0}) {
    settings.SetValue(RoleConfigKey::USE_ITEM_ID_100003_WHILE_100004_NOT_ENOUGH, value);
    // Checked before the message has gone out, since the setting must not wait for the server.
    EXPECT_EQ(settings.Info.IsDontHaveGoldUseYuBi, value == 1);
    Settle();
    const auto pairs = Sent<msg::C2SRoleConfig>()->config;
    ASSERT_EQ(pairs.size(), 1);
    // Just the changed setting is sent, under key 1, and not the whole set.
    EXPECT_EQ(std::pair(pairs.front().key, pairs.front().value), std::pair(1, value));
  }
}

}  // namespace G::role_test

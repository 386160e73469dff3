/*
 * Checks the rules and server replies behind the guild windows without opening one. GuildRules
 * sets up a guild and points, then asks whether a red dot is lit, a skill may be learnt or a plant
 * has been robbed. GuildServices feeds replies to NewGangProxy and looks at the notifications
 * raised and the fields kept. Several tests end with LogOut(), after which the kept replies and
 * timers must be gone.
 */
#include "config/StaticGroup.h"
#include "config/records/InternalForcePo.h"
#include "config/records/NewMonsterPo.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/guild/FlowerPlantSVO.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/NewGangProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleAttributeType.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/features/guild/GuildTest.h"
#include "world/scene/SceneController.h"

namespace G::guildtest {

class GuildRules : public GuildTest {
 protected:
  static constexpr int kCopper = 100002, kContribution = 100006;
};

TEST_F(GuildRules, TheGuildRisesByRightAndFundsUpToItsTop) {
  // Powers are bits, and the right to upgrade is the bit 4: 59 is 32 + 16 + 8 + 2 + 1, several
  // other rights without that one. From level 2 the price is 30000, so 29999 falls one short.
  // Level 4 is the top, and levels 0 and 99 stay dark whatever the funds.
  const std::pair<TestGuild, bool> cases[] = {
      {{.level = 2, .gold = 30000, .powers = 4}, true},   {{.level = 2, .gold = 29999, .powers = 4}, false},
      {{.level = 2, .gold = 30000, .powers = 59}, false}, {{.level = 4, .gold = 999999, .powers = 4}, false},
      {{.level = 0, .gold = 999999, .powers = 4}, false}, {{.level = 99, .gold = 999999, .powers = 4}, false}};
  for (const auto& [guild, rises] : cases) {
    GiveGuild(guild);
    EXPECT_EQ(Lit(3411), rises) << guild.level << " " << guild.gold;
  }
}

TEST_F(GuildRules, ASkillIsLearntWhenOpenBelowTheCapAndPaidFor) {
  struct Case {
    int guildLevel, skill, contribution, copper, opensAt;
    bool learnable;
  };
  // A skill id is its type times 10000 plus its level. 20001 costs 200 contribution and 4000
  // copper, and one less of either refuses it. 20002 has reached the cap of a level 2 guild, 10003
  // is at its last level, and 30000 opens at guild level 4. With guild level 0 or 99 the skill
  // counts as locked and the answer is its opening level, 1.
  const Case cases[] = {{2, 20001, 200, 4000, 0, true},  {2, 20001, 199, 4000, 0, false},
                        {2, 20001, 200, 3999, 0, false}, {2, 20002, 999, 9999, 0, false},
                        {2, 30000, 999, 9999, 4, false}, {4, 10003, 999, 9999, 0, false},
                        {0, 10000, 999, 9999, 1, false}, {99, 10000, 999, 9999, 1, false}};
  for (const Case& c : cases) {
    GiveGuild({.level = c.guildLevel});
    GivePoint(kContribution, c.contribution);
    GivePoint(kCopper, c.copper);
    const auto skill = Find<InternalForcePo>(c.skill);
    EXPECT_EQ(Gang().GuildSkillUnLock(skill), c.opensAt) << &c - cases;
    EXPECT_EQ(Gang().IsUpSkillByPo(skill), c.learnable) << &c - cases;
  }
}

TEST_F(GuildRules, TheSkillsFollowTheLevelsThatTheServerTells) {
  // Sends one type and level as the server would and returns the ids of the resulting skill rows,
  // so that the effect on the whole list is seen.
  const auto learn = [](int type, int level) {
    Receive(msg::S2CGuildSkillRefresh{.guildSkillMsg = New<msg::GuildSkillMsg>(msg::GuildSkillMsg{type, level})});
    std::vector<int> ids;
    for (const auto skill : GangProxy::GetInternalForcePos()) ids.push_back(skill->id);
    return ids;
  };
  GivePoint(kContribution, 999);
  GivePoint(kCopper, 9999);
  GiveGuild({.skills = {{3, 2}}});
  EXPECT_TRUE(Lit(3431));
  // Type 2 has not been told yet and stands at level 0, hence 20000. Type 3 keeps the level 2 that
  // came with the guild.
  EXPECT_EQ(learn(1, 1), (std::vector{10001, 20000, 30002}));
  EXPECT_FALSE(Lit(3431));
  // There is no row for level 77 of type 2, so the type drops out of the list instead of leaving a
  // null entry for the callers.
  EXPECT_EQ(learn(2, 77), (std::vector{10001, 30002}));
  EXPECT_EQ(GangProxy::GetMaxSkillLevelByType(2), 3);
  // One skill can raise several attributes, a line for each. Attribute 7 is written as a plain
  // number and attribute 11 as a percentage.
  EXPECT_EQ(
      GangProxy::GetEffectParam(Find<InternalForcePo>(20002)),
      Format("<color=#323232FF>{0}</color>：<color=#2D9405FF>+70</color>\n"
             "<color=#323232FF>{1}</color>：<color=#2D9405FF>+2.4%</color>",
             RoleAttributeType::GetRoleAttributeNameByTypeId(7), RoleAttributeType::GetRoleAttributeNameByTypeId(11)));
}

TEST_F(GuildRules, APlantKnowsItsSeedAndItsThieves) {
  FlowerPlantSVO plant, copy;
  EXPECT_THROW(plant.SetSeedID(99), Fault);
  plant.SetSeedID(1);
  // Commas part the thieves and a bar ends the id of a thief. Id 8 opens the second entry, whereas
  // 7 occurs inside 71 and after a bar, so a search for the bare digit would wrongly find it.
  plant.StealInfo = "71|2,8|7";
  copy.Update(plant);
  EXPECT_TRUE(copy.HasStealInfo(8));
  EXPECT_FALSE(copy.HasStealInfo(7));
}

class GuildServices : public GuildTest {
 protected:
  template <class Record>
  static void ExpectHandedOn(std::string_view notification) {
    // The listener has to exist before the reply arrives. The body must be a Ptr to the very
    // record type, and one must come, even when the record is empty.
    Heard heard(notification);
    Receive(Record{});
    EXPECT_EQ(heard.Take<Ptr<Record>>().size(), 1u) << notification;
  }

  // Tests go on reading through this reference after LogOut(), so a logout has to clear the proxy
  // in place and not replace it.
  NewGangProxy& services = NewGangProxy::Instance();
};

TEST_F(GuildServices, RepliesReachTheirWindows) {
  ExpectHandedOn<msg::S2CGetDonoteRecord>("GET_DONOTE_RECORD");
  ExpectHandedOn<msg::S2CGetGuildHelpList>("GET_GUILDHELP_LIST");
  ExpectHandedOn<msg::S2CGetStoneRoomListMsg>("GET_STONEROOM_LIST");
  ExpectHandedOn<msg::S2CGetStoneFragListMsg>("GET_STONEFRAG_LIST");
  ExpectHandedOn<msg::S2CReqStoneFrag>("REQ_STONE_FRAG");
  ExpectHandedOn<msg::S2CGetDonorRecord>("GET_DONOR_RECORD");
  ExpectHandedOn<msg::S2CDonorFrag>("GUILDHELP_DONOR_FRAG");

  // The number of boxes is kept although there is no guild yet. The dot needs both, and joining
  // lights it without a second message.
  Receive(msg::S2CGuildBuildRedDot{.build3BoxNum = 2});
  EXPECT_FALSE(Gang().IsRedPointGuildTreasure());
  GiveGuild();
  EXPECT_TRUE(Gang().IsRedPointGuildTreasure());
}

TEST_F(GuildServices, RepliesAboutSkillsAndTheBossAreKeptUntilALogout) {
  Overheard heard(
      {Said::GET_INERNAL_FORCEINFO, Said::GANG_BOSS_RECORD, Said::GANG_LINGZHU_BOSS_POPUP, Said::GANG_INSPIRE_REFRESH});
  Receive(msg::S2CGetInernalForceInfo{.internalForcemsg = {{.study = 7}}});
  Receive(msg::S2CGuildBossInfo{.guildBossId = 2});
  Receive(msg::S2CGuildBossSelect{.topGuildName = "青云", .topTime = 90});
  Receive(msg::S2CGuildBossInspire{.name = "甲", .inspireNum = 4});
  EXPECT_EQ(heard.Take(), "GET_INERNAL_FORCEINFO GANG_BOSS_RECORD GANGLINGZHUBOSSPOPUP GANG_INSPIRE_REFRESH");
  EXPECT_EQ(std::tuple(services.inernalForceInfo->internalForcemsg.at(0).study, services.guildBossInfo->guildBossId,
                       services.guildBossSelect->topTime, services.guildBossInspire->inspireNum),
            std::tuple(7, 2, 90, 4));
  LogOut();
  EXPECT_FALSE(services.inernalForceInfo || services.guildBossInfo || services.guildBossSelect ||
               services.guildBossInspire);
}

TEST_F(GuildServices, ARankingReplacesTheLast) {
  Heard ranked(Said::GANG_BOSS_RANK_UPDATE);
  const msg::GuildBossDamage first{1, 900, "甲"}, second{2, 700, "乙"};
  Receive(msg::S2CGuildBossDamageRank{{first, second}, New<msg::GuildBossDamage>(second)});
  EXPECT_EQ(services.guildBossDamageRankList.at(1)->damage, 700);
  // An empty ranking clears the list rather than leaving the old rows, and the player's own row is
  // still taken from the same message.
  Receive(msg::S2CGuildBossDamageRank{{}, New<msg::GuildBossDamage>(first)});
  EXPECT_EQ(services.guildBossDamageRankList.size(), 0u);
  EXPECT_EQ(services.myguildBossDamageRank->rank, 1);
  EXPECT_EQ(ranked.Times(), 2);
}

TEST_F(GuildServices, TheCountdownsKeepWhatTheServerLeavesOutAndEndAtALogout) {
  Heard boxes(Said::GANG_BOXNUM_UPFATE);
  const auto state = [&] {
    return Format("{0} {1} {2} {3} {4}", services.guildEndTimer, services.boxEndTimer, services.boxTimes,
                  services.boxNum, boxes.Times());
  };
  // After 2.3 seconds two whole seconds are gone: 60 - 2 = 58 and 4 - 2 = 2. The second message
  // names no end time, so the timers run on from there to 58 - 3 = 55 and to 0, where the box
  // timer stops.
  Receive(msg::S2CGuildBossEndTime{.endTime = 60, .treasureNum = 9, .lastTreasureTime = 4});
  Run(2.3f);
  EXPECT_EQ(state(), "58 2 0 9 0");
  Receive(msg::S2CGuildBossEndTime{.treasureFreshNum = 3});
  Run(3.3f);
  EXPECT_EQ(state(), "55 0 3 0 1");
  LogOut();
  // Time passes after the logout to show that no timer goes on below zero and no late notification
  // comes.
  Run(2);
  EXPECT_EQ(state(), "0 0 0 0 0");
}

TEST_F(GuildServices, TheDeathOfABossAnnouncesTheNext) {
  constexpr int kFirst = 203001101, kLast = 203001102;
  EnterScene();
  EXPECT_FALSE(NewGangProxy::IsGuildBoss(Find<NewMonsterPo>(kFirst))) << "outside of its lair";
  const auto city = SceneController::curScenePo;
  // The scene row is copied, since the table row is shared, and subtype 3 is what makes the copy a
  // lair. The last boss is not counted even there, as no other follows it.
  ScenePo lair = *city;
  lair.subType = 3;
  SceneController::curScenePo = Row<ScenePo>(&lair);
  EXPECT_FALSE(NewGangProxy::IsGuildBoss(Find<NewMonsterPo>(kLast)));

  Overheard heard({Said::HORN_UI_SHOW, Said::OPEN_BOSS_COMING});
  Appear({.id = 7, .row = kFirst});
  Receive(ProtocolOut::CMD_MAP_DIE, Varint{7}, Varint{TestScene::kHeroUid}, "");
  // curScenePo points at the local copy, so the city must be put back before the test returns, or
  // later code would read a dead row.
  SceneController::curScenePo = city;
  EXPECT_EQ(heard.Take(), "HORN_UI_SHOW OPEN_BOSS_COMING");
  EXPECT_EQ(ChatProxy::Instance()->GetChatVoListByChannel(1018)->back()->message, "3秒后将出现下一个首领");
}

}  // namespace G::guildtest

/*
 * Plays the server to the state level, the stages and the personality, and checks what their
 * proxies then hold, announce and send. A test subscribes with Heard, feeds packets in through
 * Receive or the Give helpers, and compares the proxy's state with the notifications collected so
 * far. The proxies keep their state from one packet to the next, so the order of packets within a
 * test matters, and a logout has to bring them back to empty.
 */
#include "config/records/CharacterEffectPo.h"
#include "config/records/RoleStepAtbPo.h"
#include "config/records/StateLevelPo.h"
#include "config/records/WorldLevelPo.h"
#include "features/items/ResourcePointType.h"
#include "features/role/AdvancedViewProxy.h"
#include "features/role/OwnNotes.h"
#include "features/role/StateLvProxy.h"
#include "features/role/XingGeProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Role.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"

namespace G::growth_test {

// Keeps the list's order, so a comparison checks the sorting as well as the members.
std::vector<int> Ids(const auto& list) {
  std::vector<int> ids;
  for (const auto& entry : list) ids.push_back(entry->id);
  return ids;
}

class StateLevel : public GameTest {
 protected:
  StateLvProxy& state = StateLvProxy::Instance();
};

TEST_F(StateLevel, RisesWithTheServersAnswerAndIsUnknownAfterALogout) {
  Heard updated(NotificationConstant::UPDATE_STATE_LV);
  StateLvProxy::SendC2SRoleLv2Up();
  Settle();
  EXPECT_TRUE(Sent<msg::C2SRoleLv2Up>());
  Receive(msg::S2CRoleLv2Up{.lv2 = 4});
  EXPECT_EQ(std::tuple(state.lv, state.GetNextExp(), state.isReachMaxLv()), std::tuple(4, 400, false));
  Receive(msg::S2CRoleLv2Up{.lv2 = 20});
  EXPECT_TRUE(state.isReachMaxLv());
  EXPECT_EQ(updated.Times(), 2);
  LogOut();
  // After a logout the level is -1, not 0, and the two derived numbers must cope with that instead
  // of looking up a row for it.
  EXPECT_EQ(std::tuple(state.lv, state.GetNextExp(), state.GetPercent()), std::tuple(-1, 0, 0));
}

// The step from level n costs 100 n, and the table ends at level 20.
TEST_F(StateLevel, ProgressCountsTheStepsThatThePoolPays) {
  // At level 1 a pool of 450 pays 100 and 200, and the 150 left are half of the next 300, hence
  // 2.5. From level 18 the steps of 1800 and 1900 leave 1900 of the 5600, which count as one whole
  // step more. An unknown level has no progress, whatever the pool holds.
  const std::tuple<int, int, float> cases[] = {{1, 0, 0}, {1, 100, 1}, {1, 450, 2.5}, {18, 5600, 3}, {-1, 50, 0}};
  for (const auto& [level, pool, steps] : cases) {
    Receive(msg::S2CRoleLv2Up{.lv2 = level});
    GivePoint(ResourcePointType::STATE_EXP, pool);
    EXPECT_EQ(state.GetPercent(), steps) << level << " " << pool;
  }
}

TEST_F(StateLevel, IsRedWhenThePoolAndOneKindOfItemPayTheStep) {
  const auto red = [&](int level, int pool) {
    Receive(msg::S2CRoleLv2Up{.lv2 = level});
    GivePoint(ResourcePointType::STATE_EXP, pool);
    return state.IsRedPoint();
  };
  // The same level and pool give no red point until the feature is open.
  EXPECT_FALSE(red(2, 200));
  OpenFeature(OpenSystemType::OPEN_SYSTEM_STATELV);
  EXPECT_TRUE(red(2, 200));
  // A full pool is not enough by itself: level 0 stays dark, and level 20 has no step left to pay
  // for.
  EXPECT_FALSE(red(0, 9999));
  EXPECT_FALSE(red(20, 9999));
  GiveItem(217001, 4);  // worth 80
  GiveItem(217002, 1);  // worth 100
  // The step from level 2 costs 200. With 99 in the pool the better kind brings 199, and although
  // both kinds together would make 279, they must not be added up. With 100 in the pool the single
  // item worth 100 pays exactly.
  EXPECT_FALSE(red(2, 99));
  EXPECT_TRUE(red(2, 100));
}

TEST_F(StateLevel, ARepeatedAttributeKeepsItsPlaceAndItsLastValue) {
  GiveTable<StateLevelPo>(R"([1, 1, "8|5,6|100,8|7"])");
  const auto attributes = StateLvProxy::GetAttributeLv(1);
  using Pairs = std::vector<std::pair<int, int>>;
  // Compared as a sequence of pairs: sorting by id would put 6 first, and appending the repeat
  // would put 8 last.
  EXPECT_EQ(Pairs(attributes.begin(), attributes.end()), (Pairs{{8, 7}, {6, 100}}));
}

TEST_F(StateLevel, TheCapLooksAheadAndTheBonusBack) {
  // The rows hold a number, a day and a level. The cap comes from the first row whose day is today
  // or later, so day 3 already has the 45 of day 5, and day 10, past the end, keeps 200.
  GiveTable<WorldLevelPo>("[1, 2, 30], [2, 5, 45], [3, 9, 200]");
  struct Case {
    int day, level, cap, bonus;
  };
  // The bonus measures the gap to the last row before today. The numbers fit 103 plus twice the
  // gap: on day 3 level 20 is 10 below 30, hence 123, and on day 10 a gap of 98 gives 299 while 99
  // stops at 300. Without a gap or an earlier row it is 100, and so it is for level 9, where level
  // 10 gets 143.
  const Case cases[] = {{2, 20, 30, 100}, {3, 20, 45, 123},    {5, 9, 45, 100},    {5, 10, 45, 143},
                        {5, 30, 45, 100}, {10, 102, 200, 299}, {10, 101, 200, 300}};
  for (const Case& c : cases) {
    Receive(ProtocolOut::CMD_OPEN_DAY, Varint{c.day});
    GiveRole({.level = c.level});
    EXPECT_EQ(std::pair(StateLvProxy::limitLv(), StateLvProxy::bonus()), std::pair(c.cap, c.bonus)) << &c - cases;
  }
}

class Stages : public GameTest {
 protected:
  // Writes the fields in the order in which the packet is read: number, count, held attributes,
  // washed attributes.
  static ByteArray Stage(std::uint8_t number, int count, const char* held, const char* washed = "") {
    return Bytes(number, Varint{count}, held, washed);
  }
};

TEST_F(Stages, AreAddedInOrderAndThenReplaced) {
  Heard updated(NotificationConstant::ADVANCED_CMD_STAGE_INFO);
  const auto& stages = Facade::Proxy<AdvancedViewProxy>()->List_Data;
  Receive(ProtocolOut::CMD_STAGE_INFO, std::int16_t{2}, Stage(1, 7, "101"), Stage(2, 300, "202,999,201"));
  // Stage 0 is dropped, stage 1 is replaced as a whole, so its held list becomes empty, and stage
  // 2 keeps its 300 because this packet doesn't name it. The 999 sent earlier for stage 2 is left
  // out of its list.
  Receive(ProtocolOut::CMD_STAGE_INFO, std::int16_t{2}, Stage(0, 1, "101"), Stage(1, 8, "", "103,102"));
  ASSERT_EQ(stages.size(), 2);
  EXPECT_EQ(std::pair(stages.front().mCount, stages.back().mCount), std::pair(8, 300));
  EXPECT_TRUE(stages.front().mOldAttr.empty());
  EXPECT_EQ(Ids(stages.front().mTempAttr), (std::vector{103, 102}));
  EXPECT_EQ(Ids(stages.back().mOldAttr), (std::vector{202, 201}));
  EXPECT_EQ(updated.Times(), 2);
  LogOut();
  EXPECT_TRUE(stages.empty());
}

TEST_F(Stages, AreAskedForByOneByte) {
  Notify(NotificationConstant::ADVANCED_CMD_STAGE_ACTIVE, 1);
  Notify(NotificationConstant::ADVANCED_CMD_STAGE_WASH, 2);
  // 259 is 256 + 3, so its low byte 3 is what goes out.
  Notify(NotificationConstant::ADVANCED_CMD_STAGE_WASH_SAVE, 259);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_STAGE_ACTIVE, std::uint8_t{1}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_STAGE_WASH, std::uint8_t{2}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_STAGE_WASH_SAVE, std::uint8_t{3}));
}

class Personality : public GameTest {
 protected:
  // The last column holds the conditions as value|bound pairs. Row 9 needs the first value at 10
  // or more and the second at -10 or less. The rows are deliberately not in order of id.
  Personality() {
    GiveTable<CharacterEffectPo>(R"t([9, 17830001, "", "", "(b)kind(/b)|heals|unused", "1|10,2|-10"],
                                     [5, 17830001, "", "", "", "3|0"], [7, 17830001, "", "", "", "3|1"],
                                     [2, 17830001, "", "", "", "3|1"], [1, 17830001, "", "", "", "3|1"])t");
  }
  static void Tell(int command, int first, int second, int third) {
    Receive(command, Varint{first}, Varint{second}, Varint{third});
  }

  const Ref<XingGeProxy> model = Facade::Proxy<XingGeProxy>();
  Heard unlocked{NotificationConstant::UNLOCK_NEW_BUFF}, updated{NotificationConstant::UPDATE_XINGGEBUFF};
};

TEST_F(Personality, ValuesAreSetThenChangedAndGoneAfterALogout) {
  Heard changes(NotificationConstant::CHANGE_XINGGE), done(NotificationConstant::UPDATE_XINGGE_VALUE);
  Tell(ProtocolOut::CMD_CHARACTER_INFO, 1, -9, 6);
  EXPECT_FALSE(model->GetShan_E());
  Tell(ProtocolOut::CMD_CHARACTER_INFO_DELTA, 5, 0, -3);
  EXPECT_EQ(model->XingGeData(), (std::vector{6, -9, 3}));
  // The middle change of 0 is not announced, though the sums are stored for all three values.
  EXPECT_EQ(changes.Take<int>(), (std::vector{5, -3}));
  EXPECT_EQ(done.Times(), 1);
  EXPECT_TRUE(model->GetShan_E());
  EXPECT_EQ(XingGeProxy::GetXingGeName(1, 0) + XingGeProxy::GetXingGeName(1, 1), "冷酷仁慈");

  // Something is worn before the logout, so the empty list afterwards proves that it was cleared.
  Receive(ProtocolOut::CMD_CHARACTER_BUFF_INFO, "9");
  LogOut();
  EXPECT_EQ(model->XingGeData(), (std::vector{0, 0, 0}));
  EXPECT_TRUE(model->GetEquipBuff().empty());
}

TEST_F(Personality, ABuffUnlocksWhenAllItsConditionsHold) {
  Tell(ProtocolOut::CMD_CHARACTER_INFO, 10, -9, 0);
  model->RefreshBuffActivity(true);
  EXPECT_EQ(unlocked.Times(), 0);
  Tell(ProtocolOut::CMD_CHARACTER_INFO, 10, -10, 0);
  model->RefreshBuffActivity(true);
  // The second refresh finds buff 9 already unlocked and must not announce it again.
  model->RefreshBuffActivity(true);
  const auto buffs = unlocked.Take<Ptr<XingGeBuffVO>>();
  ASSERT_EQ(Ids(buffs), std::vector{9});
  EXPECT_EQ(buffs.front()->condition + " " + buffs.front()->description, "<b>kind</b> heals");

  // 99 has no row and unlocks nothing.
  for (const int id : {5, 99}) Receive(ProtocolOut::CMD_CHARACTER_ALL_BUFF_ADD, Varint{id});
  EXPECT_EQ(Ids(unlocked.Take<Ptr<XingGeBuffVO>>()), std::vector{5});
  EXPECT_EQ(updated.Times(), 2);
}

TEST_F(Personality, BuffsAreSortedAndWaitToBeWorn) {
  Receive(ProtocolOut::CMD_CHARACTER_ALL_BUFF, "2,5,7,99");
  Receive(ProtocolOut::CMD_CHARACTER_BUFF_INFO, "2,7");
  model->SortedList();
  // The worn 7 and 2 come first, then 5, which is open but not worn, then the locked 1 and 9.
  EXPECT_EQ(Ids(model->XingGeBuffList()), (std::vector{7, 2, 5, 1, 9}));

  // Red means that an open buff waits and there is room for it. With four worn, the waiting 9
  // changes nothing. A blank list means that nothing is worn and is no error.
  const std::tuple<const char*, const char*, bool> cases[] = {
      {"1,2,5,7,9", "1,2,5,7", false}, {"1,2,5,7", "1,2,5", true}, {"1,2", "1,2", false}, {"1", " ", true}};
  for (const auto& [open, worn, red] : cases) {
    Receive(ProtocolOut::CMD_CHARACTER_ALL_BUFF, open);
    Receive(ProtocolOut::CMD_CHARACTER_BUFF_INFO, worn);
    EXPECT_EQ(model->showRedPoint(), red) << worn;
  }
}

TEST_F(Personality, AnUnreadableListLeavesTheBuffsAsTheyWere) {
  Receive(ProtocolOut::CMD_CHARACTER_BUFF_INFO, "9,5");
  // The gap between the commas can't be read as a number. The list has to be read to its end
  // before it replaces the old one, or 7 would already have pushed out 9 and 5.
  Receive(ProtocolOut::CMD_CHARACTER_BUFF_INFO, "7,,2");
  EXPECT_EQ(TakeCaught(), 1);
  EXPECT_EQ(Ids(model->GetEquipBuff()), (std::vector{9, 5}));
  EXPECT_EQ(updated.Times(), 1);
}

TEST_F(Personality, RequestsGoOut) {
  XingGeProxy::SendEquipBuff(9, 1);
  XingGeProxy::SnedResetXingGe(2);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_CHARACTER_BUFF_INFO, 9, 1));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_CHARACTER_RESET, 2));
}

}  // namespace G::growth_test

/*
 * Checks the assistant behind the panels: where its jumps lead, which topics it lists, how it
 * picks an answer, the live values it fills in and the letter to the game master. A jump ends
 * either in a notification with the body that the target window expects or in a tip, so the tests
 * listen for the one and read the other. Tables are replaced with a few rows where a rule needs
 * exact limits.
 */
#include "config/records/ElfPo.h"
#include "config/records/ElfSubTitlePo.h"
#include "features/activities/ActivityNotes.h"
#include "features/bosses/BossNotes.h"
#include "features/companions/CompanionNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/guild/GuildNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/shop/ShopNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/helpers/KitLite.h"
#include "util/Format.h"

namespace G::elftest {

namespace N = NotificationConstant;

class Assistant : public GameTest {
 protected:
  // Later tests rely on these values: level 10 decides which topics are listed, and the name and
  // the power return as live values.
  Assistant() { GiveRole({.name = "Li", .level = 10, .power = 4321}); }

  // "2", "{1 0}" for numbers, "[1001 1 0 5]" for goods, "-" for none.
  static std::string Describe(const Any& body) {
    // The kinds are tried in turn, and what is neither a number nor a list is read as goods. A
    // jump with another kind of body needs its own branch before that.
    if (!body) return "-";
    if (body.Is<int>()) return std::to_string(body.As<int>());
    std::string items;
    if (body.Is<List<int>>()) {
      for (const int item : body.As<List<int>>()) items += (items.empty() ? "" : " ") + std::to_string(item);
      return "{" + items + "}";
    }
    const auto goods = body.As<GoodsWanted>();
    // A missing tab is written as 0, so the text can't tell it from tab 0.
    return Format("[{0} {1} {2} {3}]", goods.item, static_cast<int>(goods.shop), goods.tab.value_or(0), goods.count);
  }
};

TEST_F(Assistant, AJumpClosesSecondaryWindowsAndSendsTheBodyThatItsWindowReads) {
  // For goods, the second argument is the item and the third the count, but not for every shop:
  // 20150 with {7, 1001, 5} asks for 5 pieces, 20040 with the same arguments for 1. The leading 7
  // shows up in no body. Without arguments 20200 leaves everything at zero but the count of 1.
  const struct {
    int id;
    std::vector<int> args;
    std::string_view notification, body;
  } cases[] = {
      {20001, {}, N::OPEN_RANK, "-"},
      {20038, {}, N::UI_ACTIVITYHALLVIEW_OPEN, "5"},
      {20020, {}, N::SHOW_EQUIP_VIEW, "4"},
      {20014, {}, N::SHOW_SKILLS_UI, "{8}"},
      {20190, {}, N::OPEN_BOSS_TRIAL, "{6 0}"},
      {20030, {}, N::OPEN_TORVIN_SOMEONE_TAB, "2"},
      {20004, {7, 1001}, N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, "[1001 2 0 1]"},
      {20150, {7, 1001, 5}, N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, "[1001 1 0 5]"},
      {20040, {7, 1001, 5}, N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, "[1001 3 0 1]"},
      {20008, {7, 1001}, N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, "[1001 4 3 1]"},
      {20200, {}, N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, "[0 0 0 1]"},
  };
  // Without this, a jump to a closed feature could end in a tip and not in its notification.
  OpenAllFeatures();
  for (const auto& [id, args, notification, body] : cases) {
    // Made anew in each round and before the jump, so the counts belong to one case.
    Heard closed(N::ELF_ClOSE_SECOND_VIEW), opened(notification);
    ElfProxy::OpenUIByID(id, args);
    EXPECT_EQ(closed.Times(), 1) << id;
    EXPECT_EQ(Describe(opened.Take().at(0)), body) << id;
  }
}

TEST_F(Assistant, AJumpThatLeadsNowhereOrIsNotAllowedSaysSo) {
  Heard martialArts(N::SHOW_WUXUE_PANEL_VIEW), welfare(N::SHOW_FULI_VIEW), stoneRoom(N::SHOW_STONEROOM_PANEL),
      activity(N::UI_ACTIVITYHALLVIEW_OPEN_BY_ID_N);
  const auto unknown = [](std::string name) { return TextOf(21800386) + name + TextOf(21800387); };
  // An unknown target is named between two fixed texts, by its number or, like 20039, by a name.
  // 20107 stays silent, hence the empty tip. No feature is opened here, unlike in the test above.
  const std::pair<int, std::string> cases[] = {
      {20107, ""},
      {20013, unknown("20013")},
      {20039, unknown("SHOUCHONG")},
      {-1, unknown("-1")},
      {20052, TextOf(21800788)},
      {20069, "今日在线奖励已领取完"},
      {20070, TextOf(21801142)},
      {20133, TextOf(21800788)},
  };
  for (const auto& [id, tip] : cases) {
    ElfProxy::OpenUIByID(id);
    EXPECT_EQ(Tips(), tip) << id;
  }
  // Counts can't be negative, so a sum of 0 means that none of the four windows was asked for in
  // the whole loop.
  EXPECT_EQ(martialArts.Times() + welfare.Times() + stoneRoom.Times() + activity.Times(), 0);
}

TEST_F(Assistant, TheDragonCaveWaitsForItsFeature) {
  Heard cave(N::SHOW_DRAGON_TOWER_VIEW);
  // The same jump is made twice, and only the opened feature turns the tip into the window.
  ElfProxy::OpenUIByID(Window_ID::DragonCave);
  EXPECT_EQ(cave.Times(), 0);
  EXPECT_NE(Tips(), "");
  OpenFeature(OpenSystemType::OPEN_SYSTEM_DRAGON_TOWER);
  ElfProxy::OpenUIByID(Window_ID::DragonCave);
  EXPECT_EQ(cave.Times(), 1);
}

TEST_F(Assistant, GuildSkillsLeadToTheListOfGuildsWithoutOne) {
  Heard list(N::GANG_VIEW_OPEN_CREATE_UI), building(N::GUILD_CURRENT_BUILDING), guild(N::GANG_VIEW_OPEN_GANG_UI);
  Heard skills(N::SHOW_GUILD_SKILL);
  OpenFeature(OpenSystemType::OPEN_SYSTEM_GUILD);
  ElfProxy::OpenUIByID(Window_ID::XIN_FA_UPGRADE);
  EXPECT_EQ(std::pair(list.Times(), guild.Times()), std::pair(1, 0));
  // Joining a guild is the only change between the two jumps. The building and the skills are read
  // once at the end, so their single entries also show that the first jump sent neither.
  GiveRole({.guildId = 5});
  ElfProxy::OpenUIByID(Window_ID::XIN_FA_UPGRADE);
  EXPECT_EQ(std::pair(list.Times(), guild.Times()), std::pair(0, 1));
  EXPECT_EQ(building.Take<int>(), std::vector{2});
  EXPECT_EQ(skills.Times(), 1);
}

TEST_F(Assistant, ListsTheTopicsOfTheRolesLevel) {
  // At level 10, rows 1 and 4 remain: "10|30" and "1|10" show that both limits are included.
  // "11|30" starts too late, "1|9" ends too early, and "1" is left out for lack of an upper limit.
  GiveTable<ElfPo>(R"([1, 0, "10|30", "", 10620002, "1;2|4"], [2, 0, "11|30", "", 0, ""], [3, 0, "1|9", "", 0, ""],
                      [4, 0, "1|10", "", 0, ""], [5, 0, "1", "", 0, ""])");
  const auto topics = ElfProxy::GetListElfPo();
  ASSERT_EQ(topics.size(), 2);
  EXPECT_EQ(topics.back()->id, 4);
  EXPECT_EQ(ElfProxy::GetSubTitleDesList(topics.front()), (std::vector<std::string>{"角色", "成长"}));
  // The bar parts the groups and the semicolon the entries in a group: "1;2|4" gives {1, 2} and
  // {4}.
  EXPECT_EQ(ElfProxy::GetSutTitleList(topics.front()), (std::vector<std::vector<int>>{{1, 2}, {4}}));
  EXPECT_TRUE(ElfProxy::BShowElfSubTitlePo(Find<ElfSubTitlePo>(3)));
  EXPECT_FALSE(ElfProxy::BShowElfSubTitlePo(Find<ElfSubTitlePo>(4)));
}

TEST_F(Assistant, AnswersWithTheFirstEntryOfAKeyOrTheDefault) {
  // The key b stands in two rows, and the earlier one wins. The key d stands in none, so the row
  // with the default key answers.
  GiveTable<ElfSubTitlePo>(R"([1, "", "", "", "a|b", "first"], [2, "", "", "", "b|c", "second"],
                              [3, "", "", "", "默认回答", "pardon?"])");
  for (const auto& [question, answer] : {std::pair{"b", "first"}, {"c", "second"}, {"d", "pardon?"}}) {
    // The flag goes in true with the question and must come back false, as the line is now the
    // assistant's and carries its name.
    const HeadDataElf line = ElfProxy::Instance()->Reply({.des = question, .bP1 = true});
    EXPECT_EQ(line.des.Text(), answer);
    EXPECT_EQ(line.name.Text(), TextOf(21800380));
    EXPECT_FALSE(line.bP1);
  }
}

TEST_F(Assistant, KnowsLiveValues) {
  GivePoint(100006, 60);
  GivePoint(100010, 75);
  // 10004 and 10005 both give the power, and 10007 and 10011 the two points set above. The date is
  // written without leading zeros and depends on the clock that the tests run with. 10012 yields
  // an empty text.
  const std::pair<int, std::string> cases[] = {
      {10001, "Li"},         {10002, KitLite::GetLevelString(10, false)},
      {10003, "7000000001"}, {10004, "4321"},
      {10005, "4321"},       {10006, "2024年5月15日4时0分"},
      {10007, "60"},         {10011, "75"},
      {10012, ""},
  };
  for (const auto& [id, value] : cases) EXPECT_EQ(ElfProxy::GetStringByCMDID(id), value) << id;
}

TEST_F(Assistant, WritesToTheGameMaster) {
  Heard refreshed(N::REFLUSHGMDATA);
  ElfProxy::SendRequest("title", "what", "who", "phone");
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FRIENDLY_GM, "title", "what", "who", "phone"));
  // The server's reply has no content; its arrival alone brings the refresh and the tip.
  Receive(ProtocolOut::CMD_FRIENDLY_GM);
  EXPECT_EQ(refreshed.Times(), 1);
  EXPECT_EQ(Tips(), TextOf(21800385));
}

}  // namespace G::elftest

/*
 * Works the operator's panel and its message checker through their fields, buttons and keys, then
 * compares what was sent to the server or shown as a tip. Commands, Tips, Sent and WasSent take
 * away what they report, so each has to be read right after the step it belongs to. The panel
 * closes after a command is accepted, which is why the fixture can open it again and keeps its
 * current one in panel.
 */
#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/DungeonPo.h"
#include "config/records/OpenSystemPo.h"
#include "engine/device/Preferences.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/TextInput.h"
#include "features/bag/BagNotes.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "gm/GMProxy.h"
#include "gm/KeyboardManager.h"
#include "gm/panel/GMView.h"
#include "gm/panel/MsgCheckerPanel.h"
#include "gm/requests/SelectTrigger.h"
#include "hud/unlock/Window_ID.h"
#include "net/messages/Bosses.h"
#include "net/messages/Guild.h"
#include "net/messages/GuildBattles.h"
#include "net/messages/Quests.h"
#include "net/messages/SideDungeons.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "tests/gm/OperatorTest.h"
#include "ui/Widgets.h"
#include "util/BuildingConfig.h"
#include "world/combat/ActBatScriptlet.h"

namespace G {

class GMPanel : public OperatorTest {
 protected:
  GMPanel() {
    GiveRole({.level = 5});
    Open();
  }

  void Open() {
    Hit({Input::kReturn});
    panel = View<GMView>();
  }
  // Answers whether the panel has closed, and opens it again.
  bool Enter(std::string_view typed) {
    Type(panel->commandInputField, typed);
    Press(panel->btnSend);
    // Leaves the panel time to close. The Ref turns false once the panel is gone, and that is how
    // a refused text, which leaves it open, is told apart.
    Run(0.6f);
    if (panel) return false;
    Open();
    return true;
  }

  Ref<GMView> panel;
};

TEST_F(GMPanel, TypedTextsBecomeCommands) {
  // A text that is no known shortcut goes out as typed, spaces included. "-setlv 1" is rewritten
  // but "-setlv 10" is not, so the whole text counts, not its beginning. "-tz" uses its first
  // number and drops the rest. The cframe texts send nothing but still close the panel.
  const std::pair<const char*, const char*> cases[] = {
      {" -Any 文字 ", " -Any 文字 "},
      {"-setlv 1", "-lvUp 1"},
      {"-setlv 10", "-setlv 10"},
      {"-niub", "-item 101002 1 1;-item 101003 1 1"},
      {"-tz 1001 x", "-task 1001"},
      {"-beibao", "-item 100002 7000 0"},
      {"cframe=30", ""},
      {"cframe=0", ""},
      {"", ""},
  };
  for (const auto& [typed, sent] : cases) {
    EXPECT_TRUE(Enter(typed)) << typed;
    EXPECT_EQ(Commands(), sent);
  }
  // 30 was taken and the later 0 refused. The exchange also puts 15 back, since the value is
  // static and outlives the test.
  EXPECT_EQ(std::exchange(ActBatScriptlet::m_frame, 15), 30);

  EXPECT_FALSE(Enter("-tz x"));
  // Joining both texts checks at once that the tip came and that no command did.
  EXPECT_EQ(Commands() + Tips(), "请输入数字");

  Enter("-jifen");
  const std::string money = Commands();
  EXPECT_TRUE(money.starts_with("-item 100002 100000000 0;-item 100003 ")) << money;
  EXPECT_TRUE(money.ends_with(";-item 100013 100000000 0"));

  GiveRole({.level = 26});  // below it, nobody hears a line of the nearby channel
  Enter("-zuoqi");
  // Checked with WasSent because this message starts with 1015, while Commands expects 1011.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GM_MSG, 1015, std::int64_t{0},
                      "-addMail 圆圆 羊驼 105283|1|0,105268|1|0,105280|1|0,105271|1|0,105269|1|0,100025|1000000|0", 0,
                      0));
}

TEST_F(GMPanel, MatchesOnlyOutsideOfATeam) {
  Enter("-sst");
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ARENA_BEGIN_MATCH));
  Enter("-hszd");
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MINGGUANG_BEGIN_MATCH));
  GiveTeam();
  // Throws away any tips from joining the team, so that the next read holds just the refusal.
  Tips();
  Enter("-sst");
  EXPECT_EQ(Tips(), TextOf(22500043));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ARENA_BEGIN_MATCH));
}

TEST_F(GMPanel, KeysAndButtonsGiveTheirCommands) {
  const std::pair<int, const char*> keys[] = {
      {1, "-lvUp 1"},
      {3, "-win"},
      {4, "-lose"},
      {5, "-revive"},
      {6, "-teleport 201003"},
      {7, "-die"},
      {8, "-item 120229 1 1;-item 120239 1 1"},
      {9, "-lv 15"},
      {10, "-lvUp 10"},
  };
  for (const auto& [number, sent] : keys) {
    // Numbers count from 1 as on the keyboard, so 1 is F1 itself. The buttons below count the same
    // way, hence their number - 1.
    Hit({Input::kF1 + number - 1});
    EXPECT_EQ(Commands(), sent);
  }
  const std::pair<int, const char*> buttons[] = {
      {1, "-lvUp 1"}, {2, "-lvUp 10"}, {5, "-liveness 50"}, {7, "-win"}, {12, "-syn"},
  };
  for (const auto& [number, sent] : buttons) {
    Press(panel->funcBtns.at(number - 1));
    EXPECT_EQ(Commands(), sent);
  }
  // F11 and the fourth button answer with tips, which Tips joins with a line break.
  Hit({Input::kF1 + 10});
  Press(panel->funcBtns.at(3));
  EXPECT_EQ(Tips(), TextOf(21800962) + "\n" + TextOf(21800963));

  BuildingConfig::isDebug = false;
  Hit({Input::kF1});
  // The flag is static and must be set back for whatever runs next. Hit has settled by then, so
  // the key was handled while it was false.
  BuildingConfig::isDebug = true;
  EXPECT_EQ(Commands(), "");
}

TEST_F(GMPanel, TenLevelsStopAtTheHighestAndOpenWhatTheyReach) {
  const int highest = RoleInfoProxy::MaxLevel();
  GiveRole({.level = highest - 3});
  // Row 3 asks for exactly the highest level and is expected to open. Row 2 asks for one more than
  // can be reached, and row 1 has a 2 where the others have a 1.
  GiveTable<OpenSystemPo>(
      Format("[1, 0, 0, 2, 0, 0, 1], [2, 0, 0, 1, 0, 0, {0}], [3, 0, 0, 1, 0, 0, {1}]", highest + 1, highest));
  ForgetSent();
  GMProxy::levelup10(true);
  // Three levels below the highest, ten more would overshoot, so the command names the highest. At
  // the highest itself nothing is sent.
  EXPECT_EQ(Commands(), Format("-lv {0}", highest));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_OPENEDSYATEM_SET, 3));
  GiveRole({.level = highest});
  GMProxy::levelup10(true);
  EXPECT_EQ(Commands(), "");
}

TEST_F(GMPanel, PaysFirstAndSpendsLater) {
  ItemProxy::Instance()->openCount = 1;
  Press(panel->funcBtns.at(7));
  GMProxy::giveRedPacker();
  EXPECT_EQ(Commands(), "-item 100002 6000 0;-item 100002 1000000 0");
  // The money is asked for at once, but what it pays for waits. The run below lets that delay
  // pass.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_BAG_UNLOCK));
  Run(0.6f);
  // WasSent takes one message away each time, so true, true, false means exactly two unlocks.
  for (const bool sent : {true, true, false}) EXPECT_EQ(bool(WasSent(ProtocolIn::CMD_BAG_UNLOCK)), sent);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_REDPACKET_ADD, 100002, 1000000, 100, "", "阳光普照"));
}

TEST_F(GMPanel, SearchPicksARowForTheButtons) {
  Press(panel->taskBtn);
  EXPECT_EQ(Tips(), TextOf(21800965));

  // A row is found by part of its "name(id)" text, by the id in brackets or by the initials of its
  // name.
  for (const char* typed : {"元宝(", "(100004)", "yb"}) {
    Type(panel->itemInputField, typed);
    ASSERT_FALSE(panel->list->Cells().empty()) << typed;
    EXPECT_EQ(panel->list->Cells().front()->Get<GMRenderer>()->nameText->GetText(),
              ColorUtil::GetColorStringByQualityBlack("元宝", 5));
  }
  Press(panel->list->Cells().front());
  EXPECT_EQ(panel->itemInputField->GetText(), "元宝(100004)");
  EXPECT_FALSE(panel->list->Node().Active());
  // A count of 0 is sent as 1, and one that is no number sends nothing.
  const std::pair<const char*, const char*> counts[] = {
      {"0", "-item 100004 1 0"}, {"7", "-item 100004 7 0"}, {"x", ""}};
  for (const auto& [typed, sent] : counts) {
    Type(panel->itemNumInputField, typed);
    Press(panel->itemBtn);
    EXPECT_EQ(Commands(), sent);
  }
  // The toggle changes the last number of the item command from 0 to 1; the 100 comes from the
  // button, not from the count field.
  Press(panel->bindToggle);
  Press(panel->item100Btn);
  EXPECT_EQ(Commands(), "-item 100004 100 1");

  Type(panel->monsterInputField, "(201001101)");
  Press(panel->monsterBtn);
  EXPECT_EQ(Commands(), "") << "a new search forgets the pick";
  Press(panel->list->Cells().at(0));
  Press(panel->monsterBtn);
  EXPECT_EQ(Commands(), "-monster 201001101 1 1");

  Type(panel->sceneInputField, "(201003)");
  Press(panel->list->Cells().at(0));
  Press(panel->sceneBtn);
  EXPECT_EQ(Commands(), "-teleport 201003");

  Type(panel->dungeonInputField, "(4101)");
  Press(panel->list->Cells().at(0));
  Press(panel->dungeonBtn);
  // A dungeon is entered with a request of its own, not an operator's command, and the panel
  // closes.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, 4101));
  EXPECT_FALSE(View<GMView>());
}

TEST_F(GMPanel, InitialsAreThoseOfCommonCharacters) {
  // Letters and digits are left out: five characters give three initials.
  EXPECT_EQ(GMProxy::getPingyinName("啊A芭1座"), "abz");
  // Characters without known initials give one star each. The emoji takes four bytes but counts
  // once, so the text is read by characters.
  EXPECT_EQ(GMProxy::getPingyinName("，亍龘😀"), "****");
}

TEST_F(GMPanel, SetsTheServersClock) {
  EXPECT_EQ(panel->txtWeek->GetText() + panel->hourInputField->GetText(), "星期三12");
  Type(panel->hourInputField, "8");
  Type(panel->minuteInputField, "75");
  Type(panel->secondInputField, "");
  Press(panel->timeBtn);
  EXPECT_EQ(Tips(), TextOf(21800969));
  Type(panel->secondInputField, "5");
  // With the seconds still empty nothing was sent. Now 75 minutes are cut to 59 and each part is
  // padded to two digits.
  Press(panel->timeBtn);
  EXPECT_EQ(Commands(), "-time 08:59:05");

  // A year too late is pulled back to 2020, while 2016 is refused. The day must exist in its
  // month: 2019 has no 29 February.
  const std::array<const char*, 4> dates[] = {
      {"2031", "3", "5", "-time 20200305"}, {"2016", "5", "1", "日期错误"},   {"2019", "4", "31", "日期错误"},
      {"2019", "2", "29", "日期错误"},      {"2019", "x", "1", "请输入数字"},
  };
  for (const auto& [year, month, day, outcome] : dates) {
    Type(panel->yearInputField, year);
    Type(panel->monthInputField, month);
    Type(panel->dayInputField, day);
    Press(panel->dateBtn);
    EXPECT_EQ(Commands() + Tips(), outcome);
  }
}

TEST_F(GMPanel, ToolsReachTheirFeatures) {
  Type(panel->inputFieldJumpNewGuide, "77");
  Press(panel->btnJumpNewGuide);
  EXPECT_TRUE(Sent<msg::C2SLeading>());
  Type(panel->Find<TextInput>("tools/UiWait/Input"), "1.5");
  Press(panel->btnUIWait);
  EXPECT_EQ(Preferences::Float("UiWaitTime"), 1.5f);

  // While this is on, one press sends its message a hundred times. The flag sits in a shared
  // instance, so logging out has to clear it.
  Press(panel->togHundredMessage);
  Press(panel->btnGoToGangBattleScene);
  int joins = 0;
  while (Sent<msg::C2SGuildBattleJoin>()) ++joins;
  EXPECT_EQ(joins, 100);
  LogOut();
  EXPECT_FALSE(GMProxy::Instance()->isHundredMessage);
}

TEST_F(GMPanel, AJumpClosesThePanelUnlessItsIdIsNoNumber) {
  // Made before the jump, since it counts the notifications sent during its life.
  Heard bag(NotificationConstant::BAGPACK_OPEN);
  Type(panel->inputFieldJumpView, "bag");
  Press(panel->btnJumpView);
  EXPECT_EQ(Tips(), "请输入数字");
  Type(panel->inputFieldJumpView, std::to_string(static_cast<int>(Window_ID::BAGPACK)));
  Press(panel->btnJumpView);
  Run(0.6f);
  EXPECT_EQ(bag.Times(), 1);
  EXPECT_FALSE(panel);
}

TEST_F(GMPanel, ATriggerTellsWhenItsFieldIsSelected) {
  int selections = 0;
  panel->commandInputField->Node().Add<SelectTrigger>()->onSelect.Add([&] { ++selections; });
  Type(panel->commandInputField, "-win");
  Type(panel->hourInputField, "8");
  // Moving on to the hour field isn't counted: just the selection of its own field is.
  EXPECT_EQ(selections, 1);
}

TEST_F(GMPanel, EditsNumberedPreferences) {
  const auto read = [&](const char* id) {
    Type(panel->inputGPPSearchId, id);
    Press(panel->btnGPPSearch);
    return panel->txtGPPSearchValue->GetText();
  };
  Press(panel->btnOpenGMPlayerPref);
  EXPECT_EQ(read("1"), "187.5");
  EXPECT_EQ(Preferences::Float("YUL2_PP_1"), 187.5f);
  EXPECT_EQ(read("7"), "0");
  Type(panel->inputGPPSetId, "1");
  // Three presses give one "Success Set": the empty value and "x" are ignored in silence, and the
  // 200 stays.
  for (const char* value : {"", "200", "x"}) {
    Type(panel->inputGPPSetValue, value);
    Press(panel->btnGPPSet);
  }
  EXPECT_EQ(Tips(), "Success Set");
  EXPECT_EQ(read("1"), "200");
}

TEST_F(GMPanel, KeysRunOnceInTheOrderOfTheirBinding) {
  std::string ran;
  KeyboardManager::registerKey('2', [&] { ran += '2'; });
  KeyboardManager::registerKey('1', [&] {
    // A key may unbind itself while its action runs. The first round gives "21" in the order of
    // binding, the second just "2".
    KeyboardManager::unregisterKey('1');
    ran += '1';
  });
  Hit({'1', '2'});
  Hit({'1', '2'});
  EXPECT_EQ(ran, "212");
  try {
    // F12 is bound already, and a second binding raises a Fault that names the key.
    KeyboardManager::registerKey(Input::kF12, [] {});
    FAIL();
  } catch (const Fault& fault) {
    EXPECT_STREQ(fault.what(), "duplicate key @F12");
  }
}

class MessageChecker : public GMPanel {
 protected:
  MessageChecker() {
    Press(panel->btnMsgChecker);
    Settle();
  }

  void Send(const std::vector<std::string>& typed) {
    for (std::size_t i = 0; i < typed.size(); ++i) Type(checker->items.at(i)->inputParam, typed.at(i));
    Press(checker->btnCheckOneMsg);
  }
  static std::string Redeemed() {
    std::string all;
    while (const auto sent = Sent<msg::C2SRedeemEquip>())
      all += Format("{0}{1} ", sent->idx, sent->isRedeem ? "+" : "-");
    return all;
  }

  // Set after the base constructor has opened the panel and before this class's own constructor
  // body presses the button.
  const Ref<MsgCheckerPanel> checker = panel->panelMsgChecker;
};

TEST_F(MessageChecker, SendsEveryCombination) {
  Press(checker->loopScrollRect->Cells().at(1));
  EXPECT_EQ(checker->txtMsg->GetText(), "C2SRedeemEquip-赎回装备");
  EXPECT_FALSE(checker->items.at(2)->Node().Active());
  // The first field varies slowest: two values for each field give four messages. null becomes 0,
  // and for the second field 1 is true and 2 false. The backward range and the unknown table
  // together leave a single 0. One bad value refuses the whole input, and so does a range that
  // goes over the limit.
  const std::array<const char*, 3> cases[] = {
      {"", "", "4001+ 4001- 4002+ 4002- "},
      {"7,null", "1,2", "7+ 7- 0+ 0- "},
      {"3~1,T|NoSuch|id", "0~1", "0- "},
      {"1,x", "1", "参数无效：idx"},
      {"1~2000000000", "1", "一次最多发送10000条协议"},
  };
  for (const auto& [first, second, outcome] : cases) {
    Send({first, second});
    EXPECT_EQ(Redeemed() + Tips(), outcome);
  }
}

TEST_F(MessageChecker, TakesValuesFromATable) {
  Send({});
  // An empty field takes its values from the dungeon table, one message for each row and in the
  // table's order.
  for (const auto dungeon : All<DungeonPo>()) EXPECT_EQ(Sent<msg::C2SChallenge>()->id, dungeon->id);
  EXPECT_FALSE(Sent<msg::C2SChallenge>());
}

TEST_F(MessageChecker, FindsMessagesByRowOrByName) {
  // The order matters: "nothing" finds no message and so keeps the title from the row before, and
  // the last row is the message sent below.
  const std::pair<const char*, const char*> titles[] = {
      {"帮战", "C2SGuildBattleJoin-进入帮战"},
      {"nothing", "C2SGuildBattleJoin-进入帮战"},
      {"S2CChueTimes", "S2CChueTimes暂不支持四个参数以上协议"},
      {"C2SEditGuildNotice", "C2SEditGuildNotice"},
  };
  for (const auto& [typed, title] : titles) {
    Type(checker->inputSearch, typed);
    EXPECT_EQ(checker->txtMsg->GetText(), title);
  }
  Send({"甲"});
  EXPECT_EQ(Sent<msg::C2SEditGuildNotice>()->notice, "甲");
}

}  // namespace G

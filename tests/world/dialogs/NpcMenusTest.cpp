/*
 * Checks the conditions behind the NPC menus: which entries appear, what a press sends or opens,
 * and which tip explains a refusal. A typical case sets role, team or activity first, because the
 * menu is made up when the talk begins, then talks, chooses and reads Tips and the sent commands.
 * Both readings use up what they return, so each check sees only what came since the one before.
 * Some NPCs act at once without a menu, and their tests stop after TalkTo.
 */
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "engine/device/Preferences.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/rank/RankView.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/teams/TeamProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/GiveTeam.h"
#include "tests/OpenFeature.h"
#include "tests/world/dialogs/DialogTest.h"
#include "ui/input/HotKey.h"
#include "world/OwnNotes.h"

namespace G {
namespace npc_menus_test {

namespace N = NotificationConstant;
using enum OpenNpcDialogMenu;

class NpcMenu : public DialogTest {
 protected:
  // Reads the captions before it leaves, as they are gone with the dialog. Closing it lets the
  // next talk start afresh with the role as it is then.
  static Texts MenuOf(OpenNpcDialogMenu function) {
    TalkTo(function);
    const Texts menu = Menu();
    Leave();
    return menu;
  }
};

TEST_F(NpcMenu, EntriesSendTheirRequestsAndClose) {
  const struct {
    OpenNpcDialogMenu function;
    int entry, command;
    std::vector<int> args;
  } cases[] = {
      {Treasure, 0, 9102, {NpcOf(Treasure)}},
      {HundredGhosts, 0, 9103, {kUid}},
      {PeachRobbery, 1, 17453, {}},
      {WuXianUp, 0, 19504, {}},
      {Gem, 0, 20111, {5148}},
      {GangRobber, 0, 19580, {2401, kUid}},
  };
  for (const auto& [function, entry, command, args] : cases) {
    TalkTo(function);
    Choose(entry);
    EXPECT_TRUE(WasSent(command, args));
    EXPECT_FALSE(Panel()) << command;
  }
}

TEST_F(NpcMenu, EntriesOpenWindows) {
  const struct {
    OpenNpcDialogMenu function;
    int entry;
    std::string_view notification;
    int body;
    bool stays;
  } cases[] = {{MarryDivorce, 1, N::MARRY_DIVORCE, 2, false},
               {Gem, 0, N::UI_DREAMLAND_OPEN, 2, false},
               {ExamRetrial, 1, N::OPEN_RANKBYRANKID, 29, true}};
  for (const auto& [function, entry, notification, body, stays] : cases) {
    Heard opened(notification);
    TalkTo(function);
    Choose(entry);
    EXPECT_EQ(opened.Take<int>(), std::vector{body});
    if (stays) Press(View<RankView>()->CloseBtn);  // the dialog waits behind it
    EXPECT_EQ(bool(Panel()), stays) << notification;
  }
}

TEST_F(NpcMenu, KeysTakeTheOnlyOffer) {
  // The space key takes an entry only when it is the single one. ExamRetrial offers two, and there
  // the key must not pick one for the player.
  for (const auto& [function, takes] : {std::pair{OutSidePVP, true}, {ExamRetrial, false}}) {
    TalkTo(function);
    EXPECT_EQ(Menu().size() == 1, takes);
    EXPECT_EQ(Panel()->m_ActivityMenu->m_BtnMenu.front()->Node().Get<HotKey>()->Takes(' '), takes);
    EXPECT_FALSE(Panel()->m_GoNextClick->Get<HotKey>()->Takes(' ')) << "it would leave without any";
    EXPECT_FALSE(Panel()->GetShowImpl().m_TxtLastTime->Node().Active());  // beside the offers nothing goes on
    Leave();
  }
}

TEST_F(NpcMenu, SomeEntriesHaveToBeEarned) {
  GiveRole({.clan = 6});
  // The role has the right clan but neither the level nor the quest nor the unlocked feature, so
  // these functions show no entry at all.
  for (const auto function : {ExamRetrialMember, ShiMen, ExperienceEntrance, RumorHost}) {
    EXPECT_EQ(MenuOf(function), Texts{}) << static_cast<int>(function);
  }
  constexpr int kTrials = 178;
  GiveLevel(10);
  // The parameter holds the id of the quest, so the test asks for whichever one the content names.
  GiveQuests({{.id = ParamInt(kTrials)}});
  OpenFeature(OpenSystemType::OPEN_SYSTEM_MAIN_UI_LEGEND);
  EXPECT_EQ(MenuOf(ShiMen), Texts{TextOf(21800674)});
  EXPECT_EQ(MenuOf(ExperienceEntrance), (Texts{TextOf(22500123), TextOf(21800669)}));
  EXPECT_EQ(MenuOf(RumorHost), Texts{TextOf(21800721)});
  // Level 10 as before but clan 2 in place of 6: this master's entry goes away.
  GiveRole({.clan = 2, .level = 10});
  EXPECT_EQ(MenuOf(ShiMen), Texts{});
}

TEST_F(NpcMenu, BattlefieldsAreListedByLevel) {
  constexpr int kMoor = 204005;
  // At the starting level no battlefield is open and a single entry is left. At level 30 the first
  // entry names the moor and the level 30.
  EXPECT_EQ(MenuOf(OutSidePVP).size(), 1u);
  GiveLevel(30);
  TalkTo(OutSidePVP);
  EXPECT_EQ(Menu().at(0), Format(TextOf(21800717), Find<ScenePo>(kMoor)->name(), 30));
  EXPECT_EQ(Panel()->m_ActivityMenu->Node().Rect()->Size().y, 200);
  Choose(0);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_CAMP_MAP_ENTER, kMoor));

  // Hands over 20 actions, more than there are buttons. Those beyond the last button have to be
  // left out, so the menu ends up as long as the list of buttons.
  Panel()->SetMenuButtonInfo(std::vector<OpenNpcClickAction>(20));
  EXPECT_EQ(Menu().size(), Panel()->m_ActivityMenu->m_BtnMenu.size());
}

TEST_F(NpcMenu, RefusalsAreTold) {
  TalkTo(Hundred);
  Choose(0);
  EXPECT_EQ(Tips(), TextOf(21800706) + "40" + TextOf(21800311));
  Leave();
  // The role has no guild in this test. Here the refusal closes the dialog by itself, so no Leave
  // follows.
  TalkTo(GuildDaily);
  Choose(0);
  EXPECT_EQ(Tips(), TextOf(21800667));
  EXPECT_FALSE(Panel());
}

TEST_F(NpcMenu, ATeamIsCheckedByTheMenuAndByTheNpcWithoutOne) {
  constexpr int kWithoutDialog = 3101064;
  // Makes the same request twice, through the menu and through an NPC that acts without a dialog.
  // The two may word a refusal differently but have to agree on whether it is accepted. The first
  // check takes its command out of the record, so the second needs one of its own.
  const auto expect = [](const std::string& byMenu, const std::string& byNpc, bool accepted = false) {
    TalkTo(WuZheng);
    Choose(0);
    EXPECT_EQ(Tips(), byMenu);
    EXPECT_EQ(bool(SentCommand(ProtocolIn::CMD_ACC_WUZHENG)), accepted);
    Leave();
    TalkTo(kWithoutDialog);
    EXPECT_EQ(Tips(), byNpc);
    EXPECT_EQ(bool(SentCommand(ProtocolIn::CMD_ACC_WUZHENG)), accepted);
  };
  const auto join = [](const TestTeam& team) {
    GiveTeam(team);
    // Drops the tips about joining, which would otherwise mix with the refusal that is checked
    // next.
    Tips();
  };
  // Without a team the menu gives no tip, while the other NPC does. With two members both refuse,
  // the NPC naming the 3 that are needed, and with three both send the command.
  expect("", TextOf(22500142));
  join({.members = {{}, {.id = 8}}});
  expect(TextOf(21801907), Format(TextOf(22500144), 3));
  join({.members = {{}, {.id = 8}, {.id = 9, .name = "丙"}}});
  expect("", "", true);

  const auto team = TeamProxy::Instance()->GetMyTeam();
  team->GetMember(9)->IsOnLine = false;
  expect("丙" + TextOf(21800723), "丙" + TextOf(21800723));
  // Member 9 is still offline, yet the tip is now a different one: who leads the team is checked
  // before who is online.
  team->SetCaptain(8);
  expect(TextOf(21800722), TextOf(21800722));
}

TEST_F(NpcMenu, AMasterGivesQuestsWhileTheyAreOpenAndNotAllDone) {
  GiveRole({.clan = 6, .level = 10});
  // Closed with none done, open with 20 done, and open with 10 done. The first two have a tip
  // each; the empty tip of the third stands for acceptance, and the loop expects the command just
  // there.
  const std::tuple<int, std::uint8_t, std::string> cases[] = {
      {0, 0, TextOf(21800767)}, {20, 1, TextOf(21800476)}, {10, 1, ""}};
  for (const auto& [done, open, tip] : cases) {
    Receive(ProtocolOut::CMD_ACTIVITY_INFO, std::int16_t{1}, Varint{5101}, Varint{done}, open, Varint{0}, Varint{0});
    TalkTo(ShiMen);
    Choose(0);
    EXPECT_EQ(Tips(), tip);
    EXPECT_EQ(bool(SentCommand(ProtocolIn::CMD_TASK_SHIMEN)), tip.empty());
  }
}

TEST_F(NpcMenu, AnActivityIsEnteredFromItsLevelOn) {
  Heard challenges(N::UI_ACTIVITY_SCHOOL_CHALLENGE_OPEN), flowers(N::OPEN_GANGFLOWERPANEL);
  const struct {
    OpenNpcDialogMenu function;
    int level, refusal;
    std::function<bool()> entered;
  } cases[] = {
      {ChallengeSchool, 22, 21800649, [&] { return challenges.Times() > 0; }},
      {ZhuRongZhenHuo, 24, 21800626, [&] { return bool(SentCommand(ProtocolIn::CMD_ACC_ZHURONGZHENHUO)); }},
      {FlowerMan, 26, 21800626, [&] { return flowers.Times() > 0; }},
      {PeachRobbery, 50, 21800626, [&] { return bool(SentCommand(ProtocolIn::CMD_TAOYUAN_SIGNUP)); }},
  };
  // Each activity is tried one level short and at its level, for example ChallengeSchool at 21,
  // which is refused, and at 22, which is let in without a tip. This catches a limit that is off
  // by one.
  for (const auto& [function, level, refusal, entered] : cases) {
    for (const bool reached : {false, true}) {
      GiveRole({.level = reached ? level : level - 1});
      TalkTo(function);
      Choose(0);
      EXPECT_EQ(Tips(), reached ? "" : TextOf(refusal)) << level;
      EXPECT_EQ(entered(), reached) << level;
      Leave();
    }
  }
}

TEST_F(NpcMenu, ACaptainReadsThatTheOthersAreAskedOnlyIfAllMaySignUp) {
  GiveRole({.level = 50});
  for (const bool fits : {false, true}) {
    // One member at 49 is enough to keep back the tip that the others are being asked; with both
    // at 50 it appears.
    GiveTeam({.members = {{.level = 50}, {.id = 8, .level = fits ? 50 : 49}}});
    Tips();
    TalkTo(PeachRobbery);
    Choose(0);
    EXPECT_EQ(Tips(), fits ? TextOf(70002553) : "");
    Leave();
  }
}

TEST_F(NpcMenu, AGuildGivesItsDailyQuestsOnceWhileTheyAreOpen) {
  GiveRole({.level = 15, .guildId = 5});
  // Closed, done once already, and open with none done. Unlike the master's quests, both refusals
  // share one tip, and a single round uses the activity up.
  const std::tuple<int, std::uint8_t, bool> cases[] = {{0, 0, false}, {1, 1, false}, {0, 1, true}};
  for (const auto& [done, open, given] : cases) {
    Receive(ProtocolOut::CMD_ACTIVITY_INFO, std::int16_t{1}, Varint{5131}, Varint{done}, open, Varint{0}, Varint{0});
    TalkTo(GuildDaily);
    Choose(0);
    EXPECT_EQ(Tips(), given ? "" : TextOf(21800666));
    EXPECT_EQ(bool(SentCommand(ProtocolIn::CMD_GUILDRING_ACC)), given);
  }
}

TEST_F(NpcMenu, ACaptainCallsAFullTeamIntoTheHiddenRealm) {
  Heard called(N::UI_MAIN_DUNGEON_REQUEST_ENTER_READY_CAPTAIN);
  GiveTeam({.members = {{}, {.id = 8}, {.id = 9}}});
  TalkTo(ShenYinMiJing);
  Choose(0);
  EXPECT_EQ(called.Times(), 1);
  EXPECT_FALSE(Panel());
}

// This NPC has no dialog. Below level 25 the talk gives a tip; from 25 on it sends the query 5148
// and opens the window with 2, the same values as the entry of Gem.
TEST_F(NpcMenu, TheKeeperOfADreamlandAsksForALevel) {
  constexpr int kKeeperOfGems = 3102065;
  Heard opened(N::UI_DREAMLAND_OPEN);
  TalkTo(kKeeperOfGems);
  EXPECT_EQ(Tips(), Format(TextOf(21801141), 25, TextOf(23210034)));
  GiveLevel(25);
  TalkTo(kKeeperOfGems);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_POINT_QUERY, 5148));
  EXPECT_EQ(opened.Take<int>(), std::vector{2});
  EXPECT_FALSE(Panel());
}

TEST_F(NpcMenu, TheCorridorHidesItsControlsDuringTheDialog) {
  constexpr int kCorridor = 207001;
  EnterScene({.id = kCorridor});
  Heard clock(N::UI_TIMECOUNT_SHOW_OR_HIDE);
  // Called for its effect, not its captions: it opens the dialog, which hides the clock, and
  // closes it, which brings the clock back.
  MenuOf(WuXianUp);
  EXPECT_EQ(clock.Take<bool>(), (std::vector{false, true}));
}

TEST_F(NpcMenu, TheDragonGatesIntroduceThemselvesOnceAMonth) {
  const struct {
    const char *before, *after;
    bool first;
  } cases[] = {
      {"5|云中鹤", "5|云中鹤", false}, {"4|云中鹤", "5|云中鹤", true}, {"5|乙", "5|云中鹤", true}, {"5", "5", true}};
  Heard film(N::DRAGON_OPEN_ANIMATION_UI), info(N::DRAGON_OPEN_INFO_UI);
  for (const auto& [before, after, first] : cases) {
    engine::Preferences::SetText("DragonPlayerTime", before);
    TalkTo(Dragon);
    Choose(0);
    // The bool serves as a count: exactly one of the two windows opens, once.
    EXPECT_EQ(film.Times(), first) << before;
    EXPECT_EQ(info.Times(), !first) << before;
    EXPECT_EQ(engine::Preferences::Text("DragonPlayerTime"), after);
  }
}

TEST_F(NpcMenu, TheFunctionDecidesWhatFollowsTheWalk) {
  for (const auto& [function, task] : {std::pair(ExamRetrialMember, -2), {ShiMen, 0}, {Dragon, -1}}) {
    EXPECT_EQ(OpenNpcDialogVO{NpcOf(function)}.StateTaskID(), task);
  }
  // A number below those that NpcOf gives. It ends in a Fault instead of a task number that the
  // walk could go on with.
  EXPECT_THROW(OpenNpcDialogVO{201001202}.StateTaskID(), Fault);
}

}  // namespace npc_menus_test
}  // namespace G

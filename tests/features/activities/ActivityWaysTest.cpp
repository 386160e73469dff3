/*
 * Follows the ways from an activity to its place: a walk to an NPC, a panel, a team search, or a
 * tip that says why not. A test prepares the role's guild, team or quests, calls one of the hall's
 * go functions and reads the notes sent and the tips shown. Both are emptied by reading, which
 * keeps the cases of a loop apart.
 */
#include "features/quests/QuestNotes.h"
#include "features/teams/TeamNotes.h"
#include "tests/EnterScene.h"
#include "tests/GiveGuild.h"
#include "tests/GiveQuest.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "tests/features/activities/ActivityTest.h"
#include "tests/hud/main/Overheard.h"
#include "world/dialogs/OpenNpcDialogVO.h"

namespace G {
namespace {

class GoingToAnActivity : public ActivityTest {
 protected:
  static constexpr int kNpc = 201001301;

  std::vector<int> WalkedTo() {
    std::vector<int> npcs;
    for (const auto& npc : walks_.Take<Ptr<OpenNpcDialogVO>>()) npcs.push_back(npc->NpcId);
    return npcs;
  }

 private:
  Heard walks_{NotificationConstant::START_RUN2NPC_AND_DOING_ACITVITY};
};

TEST_F(GoingToAnActivity, ClosesTheHallAndTakesItsOwnWay) {
  Overheard notes({"UI_ACTIVITYHALLVIEW_CLOSE", "UI_ACTIVITYHALLVIEW_OPEN", "SHOW_STOVE", "SHOW_SS_FE_QD_ACTIVITY",
                   "START_RUN2NPC_AND_DOING_ACITVITY", "GANG_VIEW_OPEN_CREATE_UI", "GANGLINGZHUVIEW_OPEN"});
  // The hall closes first even when the way is then refused, so "then" holds what follows, with
  // its leading space. Noon is past 9:00-10:00, which refuses the second 5107; 5104 without an NPC
  // leads nowhere and says nothing.
  const struct {
    Activity activity;
    std::string then, tip;
  } cases[] = {
      {{.id = 5107}, " SHOW_STOVE", ""},
      {{.id = 5107, .times = "9|00,10|00"}, "", TextOf(kName) + TextOf(21800632)},
      {{.id = 5111}, " SHOW_SS_FE_QD_ACTIVITY:0", ""},
      {{.id = 5125}, " SHOW_SS_FE_QD_ACTIVITY:1", ""},
      {{.id = 5124}, " UI_ACTIVITYHALLVIEW_OPEN:3", ""},
      {{.id = 5104, .players = 3, .npc = kNpc}, " START_RUN2NPC_AND_DOING_ACITVITY", ""},
      {{.id = 5104}, "", ""},
      {{.id = 5113, .npc = kNpc}, " START_RUN2NPC_AND_DOING_ACITVITY UI_ACTIVITYHALLVIEW_CLOSE", ""},
      {{.id = 5116, .npc = kNpc}, "", TextOf(21800633)},
      {{.id = 5131, .npc = kNpc}, "", TextOf(21800634)},
      {{.id = 5132}, " GANG_VIEW_OPEN_CREATE_UI", ""},
      {{.id = 5141}, "", TextOf(21800635)},
      {{.id = 5151, .npc = kNpc}, "", TextOf(21800636)},
      {{.id = 5160, .npc = kNpc}, "", TextOf(21800636)},
  };
  for (const auto& [activity, then, tip] : cases) {
    GiveActivities({activity});
    Hall::activityGoTo(activity.id);
    EXPECT_EQ(notes.Take(), "UI_ACTIVITYHALLVIEW_CLOSE" + then) << activity.id;
    EXPECT_EQ(Tips(), tip) << activity.id;
  }
}

TEST_F(GoingToAnActivity, AGuildOpensTheWaysOfItsOwn) {
  // The NPC numbers differ so that each walk can be traced to its activity.
  GiveActivities({{.id = 5116, .npc = kNpc}, {.id = 5131, .npc = kNpc + 1}, {.id = 5132}, {.id = 5141}});
  // The guild is joined before the notes are overheard, so joining cannot add to them.
  GiveGuild();
  Overheard notes({"SHOW_NEW_GANG_TASK_VIEW", "GANGLINGZHUVIEW_OPEN"});
  for (const int id : {5116, 5131, 5132, 5141}) Hall::activityGoTo(id);
  EXPECT_EQ(WalkedTo(), (std::vector{kNpc, kNpc + 1}));
  EXPECT_EQ(notes.Take(), "SHOW_NEW_GANG_TASK_VIEW GANGLINGZHUVIEW_OPEN");
}

TEST_F(GoingToAnActivity, TheSectSendsToTheSchoolsMasterUnlessAQuestIsHeld) {
  // Four clans are tried and two walks result: the other two have no master to go to.
  for (const int clan : {3, 7, 0, 6}) {
    GiveRole({.clan = clan});
    Hall::activityGoTo(5101);
  }
  EXPECT_EQ(WalkedTo(), (std::vector{201003213, 201001313}));

  EnterScene();
  // A held quest is taken up instead of the walk, so the note comes and nobody is visited.
  GiveQuests({{.id = TestQuest::kSect}});
  Heard started(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS);
  Hall::activityGoTo(5101);
  EXPECT_GT(started.Times(), 0);
  EXPECT_TRUE(WalkedTo().empty());
}

TEST_F(GoingToAnActivity, OnlyACaptainLeadsATeamThere) {
  GiveActivities({{.id = 5114, .players = 3, .npc = kNpc, .target = 2}, {.id = 5115, .players = 2}});
  Overheard notes({"OPEN_TEAMPLATPANEL", "UI_MAIN_DUNGEON_REQUEST_ENTER_READY_CAPTAIN"});
  // Without a team this throws and sends no note; the next Take holds just what 5114 sent.
  EXPECT_THROW(Hall::GotoActivity(5115), Fault);
  Hall::activityGoTo(5114);
  EXPECT_EQ(notes.Take(), "OPEN_TEAMPLATPANEL:0");

  GiveTeam({.captain = 8, .members = {{}, {.id = 8}}});
  // Drops any tip left by joining the team, so that the loop reads its own.
  Tips();
  for (const auto go : {Hall::GotoActivity, Hall::GotoEnterActivity}) {
    go(5114);
    EXPECT_EQ(Tips(), TextOf(21800629));
  }
  EXPECT_TRUE(WalkedTo().empty());

  Receive(ProtocolOut::CMD_ORGANIZE_LEAVE);
  // A team of two led by the role: it may walk to 5114, which wants three, but not enter; 5115
  // wants two and lets it in.
  GiveTeam({.members = {{}, {.id = 8}}});
  Tips();
  Hall::GotoActivity(5114);
  EXPECT_EQ(WalkedTo(), std::vector{kNpc});
  Hall::GotoEnterActivity(5114);
  EXPECT_EQ(Tips(), TextOf(21800630) + "3" + TextOf(21800631));
  EXPECT_EQ(notes.Take(), "");
  Hall::GotoEnterActivity(5115);
  EXPECT_EQ(notes.Take(), "UI_MAIN_DUNGEON_REQUEST_ENTER_READY_CAPTAIN");
}

TEST_F(GoingToAnActivity, ARingQuestComesBeforeTheSearchForATeam) {
  Heard search(NotificationConstant::OPEN_TEAMPLATPANEL);
  EnterScene();
  GiveQuests({{.id = TestQuest::kRing1}});
  Hall::GotoActivity(5102);
  EXPECT_EQ(search.Times(), 0);
  // The held quest stops the search for 5102 but not for 5120.
  Hall::GotoActivity(5120);
  EXPECT_EQ(search.Times(), 1);
}

}  // namespace
}  // namespace G

/*
 * Walks through the functions an NPC can have and presses each entry of their menus, to see that
 * it leads to a command, a window, a notification, a tip or a plain close. The fixture first gives
 * the player what the entries ask for, such as level, guild, quests and open activities, and then
 * rewrites the function of a single NPC for each talk. The expectations are Goals: small functions
 * built once, put in menu order and called with the number of the entry to press while the dialog
 * is open.
 */
#include "config/SceneDeployEntitiesPo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/ScenePo.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/entry/MainDungeonPanelEnterReadyView.h"
#include "features/games/ParkourProxy.h"
#include "features/pvp/battlefield/YULActivityBattleMatchingView.h"
#include "features/pvp/rank/RankView.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/dreamland/DreamlandMediator.h"
#include "features/sidedungeons/stoneroom/StoneRoomMediator.h"
#include "features/teams/platform/TeamPlatPanel.h"
#include "framework/Manifest.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/SideDungeons.h"
#include "tests/EditRow.h"
#include "tests/GiveGuild.h"
#include "tests/GiveTeam.h"
#include "tests/OpenFeature.h"
#include "tests/world/dialogs/DialogTest.h"
#include "ui/dialogs/MessageBoxView.h"
#include "world/OwnNotes.h"

namespace G {
namespace npc_functions_test {

namespace N = NotificationConstant;
using In = ProtocolIn;
using enum OpenNpcDialogMenu;

// A player who has earned every entry, and one NPC that takes each function in turn.
class NpcFunctions : public DialogTest {
 protected:
  // Presses an entry, and tells whether it has got where it should.
  using Goal = std::function<bool(int entry)>;

  static constexpr int kGuildLeader = 1, kRing = 5102, kTowerDungeon = 2401;

  NpcFunctions() {
    StopTracker();
    GiveRole({.clan = 6, .level = 60, .guildId = 5});
    GiveGuild({.position = kGuildLeader});
    OpenFeatures({OpenSystemType::OPEN_SYSTEM_MAIN_UI_LEGEND, OpenSystemType::OPEN_SYSTEM_STONEROOM});

    // Clears weekday and opening time in these rows, so that the result does not hang on the day
    // and hour of the run.
    for (const int timed : {5121, 5122, 5144}) {
      auto& activity = EditRow<GameSystemPo>(timed);
      activity.weekDay = activity.openTime = "";
    }
    for (const int served : {5101, 5131}) {
      // One activity in each message: its number, 0 times done, and 1 for open. With these values
      // the masters' and the guild's quests are not refused as closed or used up.
      Receive(ProtocolOut::CMD_ACTIVITY_INFO, std::int16_t{1}, Varint{served}, Varint{0}, std::uint8_t{1}, Varint{0},
              Varint{0});
    }
    YULActivityProxy::Instance()->isOpenGangWarsPre = true;
    Receive(msg::S2CStoneroomList{.stoneroomStatus = {{1, true, false}},
                                  .stoneroomMsg = New<msg::StoneroomMsg>(msg::StoneroomMsg{.stoneroomId = 1})});

    static const std::string forTrials = std::to_string(TestQuest::kSquare);
    // Parameter 178 holds the id of a quest that certain entries ask for. Both parameters are
    // pointed at kSquare, which the player is given below, so there is no need for the real
    // quests.
    for (const int trial : {178, 180}) EditRow<SystemParamPo>(trial).param = forTrials;
    // The type is changed before the quest is given, so the player receives it as a rush task.
    EditRow<NewTaskPo>(TestQuest::kBag).taskType = static_cast<int>(TaskType::RushTask);
    GiveQuests({{.id = TestQuest::kSquare}, {.id = TestQuest::kBag}});

    parkour->isOpen = true;
    parkour->ResponeParkourInfo(
        {New<ParkourInfoVO>(ParkourInfoVO{.type = ParkourVO::kNormalRun, .status = ParkourInfoVO::kFinished})},
        New<ParkourVO>());
    npc.gameSystemId = kRing;
    npc.fuBenID = kTowerDungeon;
  }

  // Starts from a clean state. Windows left by the entry before are closed and get kFade to go,
  // and commands sent so far are forgotten; otherwise an entry that does nothing could pass on
  // what its forerunner did. The function has to be in the record before the talk opens.
  void TalkAs(OpenNpcDialogMenu function) {
    UIManager::CleanAllUIExcept();
    Run(kFade);
    ForgetSent();
    npc.function = function_ = std::to_string(static_cast<int>(function));
    TalkTo(npc.id);
  }

  // Turns a check into a Goal: the entry is pressed, kFade passes, and only then is the check
  // made, so it sees the state after a closing dialog has gone.
  static Goal After(std::function<bool()> reached) {
    return [=](int entry) {
      Choose(entry);
      return reached();
    };
  }
  static Goal Requests(int command) {
    // SentCommand takes the command out of the record, so one sent command cannot satisfy two
    // goals.
    return After([=] { return bool(SentCommand(command)); });
  }
  template <class V>
  static Goal Opens() {
    return After([] { return bool(View<V>()); });
  }
  // Whoever stands in a scene leads to something that the client has.
  Goal Announces(const char* notification) {
    // The entry passes if it raises the notification exactly once and either an interest in the
    // manifest names it or no NPC of any scene offers this function. A notification that nobody
    // takes up is thus accepted only where no player can come upon it.
    return [=, this](int entry) {
      const auto isIt = [&](const auto& interest) { return interest.notification == notification; };
      const bool known = std::ranges::any_of(Manifest::Current().interests, isIt);
      Heard heard(notification);
      Choose(entry);
      // IsOffered loads the entities of the scenes one by one, so it is asked last, only when the
      // notification is not known.
      return heard.Times() == 1 && (known || !IsOffered());
    };
  }
  // Goes through the entities deployed in each scene and looks for a monster record with the
  // function under test. A scene may have no list and an entity no record; both count as no offer.
  bool IsOffered() const {
    return std::ranges::any_of(All<ScenePo>(), [this](const auto& scene) {
      SceneDeployEntitiesPo deployed;
      deployed.LoadSceneEntity(scene->id);
      const auto& people = deployed.sceneDeployEntityRecordPoList;
      return people && std::ranges::any_of(people, [this](const auto& one) {
               const auto row = Find<NewMonsterPo>(one->monsterid);
               // The NPC of the fixture is left out, since its record has just been given this
               // very function and would make each one look offered.
               return row && row->id != npc.id && row->function.Text() == function_;
             });
    });
  }
  static Goal InTeam(Goal goal) {
    return [=](int entry) {
      // The team is formed while the dialog is already open, as TalkAs comes before the goal.
      // Three members of level 60 are enough for the entries that want a full team.
      GiveTeam({.members = {{.level = 60}, {.id = 8, .level = 60}, {.id = 9, .level = 60}}});
      const bool reached = goal(entry);
      // Breaks the team up again, so that later entries meet a player without one. The result is
      // taken before that.
      Receive(ProtocolOut::CMD_ORGANIZE_LEAVE);
      return reached;
    };
  }

  // Initialised before the constructor's body runs, which already fills in this record and the
  // proxy below.
  NewMonsterPo& npc = EditRow<NewMonsterPo>(NpcOf(ShiMen));
  const Ref<ParkourProxy> parkour = Facade::Proxy<ParkourProxy>();

 private:
  std::string function_;
};

TEST_F(NpcFunctions, EveryEntryReachesItsFeature) {
  const Goal closes = After([] { return !Panel(); });
  const Goal findsTeam = Opens<TeamPlatPanel>(), ranks = Opens<RankView>(), dreamland = Opens<DreamlandView>();
  const Goal callsTeam = InTeam(Requests(In::CMD_TEAM_ENTER_RAID_APPLY)), teleports = Requests(In::CMD_MAP_TELEPORT);
  const Goal leavesGate = Requests(In::CMD_DRAGON_LEAVESCENE), runs = Requests(In::CMD_PARKOUR_START);
  const Goal records = After([&] { return Line() == parkour->GetHistory(); });
  // Looks only at the end of the tips, so one that came before this refusal does no harm.
  const Goal wantsPair = After([] { return Tips().ends_with(TextOf(21800542)); });
  const Goal divorces = Announces(N::MARRY_DIVORCE.name), fights = Requests(In::CMD_CAMP_MAP_ENTER);
  const Goal box = After([] {
    // The answer is kept before Hide takes the box away, which must not stay over the next talk.
    const bool shown = bool(View<MessageBoxView>());
    MessageBox::Hide();
    return shown;
  });
  // The goals stand in the order of the entries, since their position is the number that gets
  // pressed. A refusal that ends in a tip or a box is also a goal, as with TakeStudentGetTeacher.
  std::map<OpenNpcDialogMenu, std::vector<Goal>> menus = {
      {Tower, {callsTeam, findsTeam}},
      {WuZheng, {InTeam(Requests(In::CMD_ACC_WUZHENG)), findsTeam}},
      {ShenBingHuanJing, {dreamland}},
      {ChallengeSchool, {Announces(N::UI_ACTIVITY_SCHOOL_CHALLENGE_OPEN.name), closes}},
      {ExamRetrial, {Requests(In::CMD_ANSWER_CHOOSE_EXAM), ranks}},
      {ExamFinal, {Requests(In::CMD_ANSWER_START_FINAL), ranks}},
      {ShenYinMiJing, {callsTeam, findsTeam}},
      {Treasure, {Requests(In::CMD_VISIT_TREASURE_NPC), closes}},
      {HundredGhosts, {Requests(In::CMD_VISIT_HUNDRED_GOUST_NPC)}},
      {PeachRobbery, {Requests(In::CMD_TAOYUAN_SIGNUP), Requests(In::CMD_TAOYUAN_JOIN_IN), closes}},
      {ShiMen, {Requests(In::CMD_TASK_SHIMEN)}},
      {WuXianHuiLang, {Requests(In::CMD_LIMITLESSTOWER_GATECOUNT), closes}},
      {WuXianUp, {Requests(In::CMD_LIMITLESSTOWER_PRAVIAFLOOR), closes}},
      {WuXianDown, {Requests(In::CMD_LIMITLESSTOWER_NEXTFLOOR), closes}},
      {ParkourStart, {runs, runs, records, ranks}},
      {ParkourEnd, {records, ranks}},
      {ZhuRongZhenHuo, {Requests(In::CMD_ACC_ZHURONGZHENHUO)}},
      {GuildDaily, {Requests(In::CMD_GUILDRING_ACC)}},
      {JoinCampTeacher, {Requests(In::CMD_CAMP_GETCOUNT)}},
      {ExploreStoneRoom, {teleports}},
      {ExperienceEntrance, {Opens<YULActivityBattleMatchingView>(), Opens<MainDungeonPanelEnterReadyView>()}},
      {RandomStoneRoom, {teleports}},
      {StoneRoomJigsaw, {Opens<StoneRoomView>()}},
      {LeftWordStoneRoom, {After([] { return bool(Panel()); })}},
      {TakeStudentGetTeacher, {wantsPair, wantsPair}},
      {Marry, {Announces(N::MARRY_CONFIRM_VIEW_SHOW.name), Announces(N::MARRY_WEDDING_VIEW_SHOW.name), closes}},
      {MarryDivorce, {divorces, divorces, closes}},
      {MarryHongNiang, {box, closes, closes, closes}},
      {GangWars, {Requests(In::CMD_GUILDBATTLEPRE_WAIT_ENTER)}},
      {Hundred, {Requests(In::CMD_BAIQI_MAP_ENTER)}},
      {FlowerMan, {Announces(N::OPEN_GANGFLOWERPANEL.name)}},
      {GangRobber, {InTeam(Requests(In::CMD_GUILDROBBER_OPENNPC))}},
      {DragonScene, {InTeam(Announces(N::DRAGON_SEND_NPC_CMD.name)), leavesGate}},
      {DragonNextScene, {InTeam(Requests(In::CMD_DRAGON_CHALLENGE)), leavesGate}},
      {Dragon, {Announces(N::DRAGON_OPEN_ANIMATION_UI.name)}},
      {GuildQuit, {box}},
      {FactionBonFire, {closes}},
      {LevelRush, {Announces(N::LEVELRUSH_DUNGEON.name), findsTeam, Announces(N::GROWSTRONGER_OPEN.name)}},
      {OutSidePVP, {fights, closes}},
      {CashCarrier, {Requests(In::CMD_GUILDDART_APPLY_DART)}},
      {GangMap, {Requests(In::CMD_GUILDFIRE_ENTER_LAND)}},
      {zhenJiangCompete, {box}},
      {RumorHost, {Announces(N::OPEN_RUMORTALKPANEL.name)}},
      {Gem, {dreamland}},
      {Item, {dreamland}},
  };
  // Runs over the numbers up to Item and not over the map, so functions without goals are tried
  // too.
  for (int number = 1; number <= static_cast<int>(Item); ++number) {
    const auto function = static_cast<OpenNpcDialogMenu>(number);
    // A function missing from the map gets an empty list here, and so its menu has to be empty.
    const auto& goals = menus[function];
    TalkAs(function);
    // Ends the test on a mismatch, because the loop below would otherwise press entries that do
    // not exist.
    ASSERT_EQ(Menu().size(), goals.size()) << "function " << number;
    for (int entry = 0; entry < std::ssize(goals); ++entry) {
      // The first entry uses the dialog opened for the count. The others need a new one, as the
      // press before may have closed it.
      if (entry > 0) TalkAs(function);
      EXPECT_TRUE(goals.at(entry)(entry)) << "function " << number << ", entry " << entry << ": " << Tips();
    }
  }
}

TEST_F(NpcFunctions, ARunnerIsReportedAtTheNextNpcAloneAndPraisedAtTheLast) {
  const std::string course = std::to_string(npc.id);
  parkour->parkourVO->type = ParkourVO::kNormalRun;
  for (const bool next : {false, true}) {
    // In the first round the course is that of the content and this NPC is not the next on it. In
    // the second it consists of this NPC alone, which makes it both the next stop and the last.
    if (next) EditRow<SystemParamPo>(SystemParamType::PARKOUR_NORMAL_NPC).param = course;
    for (const auto function : {ParkourMove, ParkourEnd}) {
      TalkAs(function);
      // No entry is pressed: the report goes out with the talk itself, and the menu stays empty in
      // either round.
      EXPECT_EQ(bool(SentCommand(In::CMD_PARKOUR_NEXT)), next);
      EXPECT_EQ(Menu(), Texts{});
      // The praise takes both, the right place on the course and the function ParkourEnd: one case
      // of the four.
      EXPECT_EQ(Line() == TextOf(22500132), next && function == ParkourEnd);
    }
  }
}

}  // namespace npc_functions_test
}  // namespace G

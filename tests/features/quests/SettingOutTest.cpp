/*
 * Checks when an errand leads the hero off by itself, when it waits, and what makes it give way.
 * Tests bring an errand about with GiveQuests, Hold, Start or a fortune, let something happen to
 * the hero, and then ask whether he is led. Whether he is led shows in the shared autoFindVo or in
 * a running GeneralOperationBox; whether an errand may still lead him shows in the script's
 * permission to go on. Order matters throughout, since the later of two orders is mostly the one
 * that has to win.
 */
#include "config/define/MapType.h"
#include "config/define/MsgType.h"
#include "features/bag/BagNotes.h"
#include "features/games/GameNotes.h"
#include "features/games/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/pvp/battlefield/YULActivityBattleMatchingView.h"
#include "features/quests/FlyShoes.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "framework/MessagerMgr.h"
#include "hud/HudNotes.h"
#include "hud/notices/ArtsDynamicPromptView.h"
#include "net/NetNotes.h"
#include "tests/EditRow.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/GiveTeam.h"
#include "tests/features/quests/QuestTest.h"
#include "ui/UIManager.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "world/Ground.h"
#include "world/WorldNotes.h"
#include "world/actions/ActController.h"
#include "world/actions/ActState.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryMgr.h"

namespace G {
namespace setting_out_test {

namespace N = NotificationConstant;
using Q = TestQuest;

// Errands that set out by themselves.
class SettingOut : public QuestTest {
 protected:
  static constexpr int kDeliver = 5500930, kCitizen = 201003204;

  // One that is under way here, without having led the hero off yet.
  static void Hold(int id) {
    // ForgetErrand drops the start that the arrival of the quest brings with it. The permission is
    // given after that, as forgetting would take it away again.
    GiveQuests({{.id = id}});
    Quests().ForgetErrand();
    Script::Get(id)->UpdateAutoExec(true);
  }
  // A way within the scene sets autoFindVo, while a journey to another one may first show only the
  // progress box, so either counts. The call itself lets two seconds pass.
  static bool LeadsHim() {
    Run(2);
    return SceneController::autoFindVo || GeneralOperationBox::IsRunning;
  }
  // Tells the errand what a touch of the player's own would tell it.
  static void TakeOver() { Notify(N::INTERRUPT_TASK_AUTO_EXECUTION, "touchcontroller"); }
  static bool Calls(int id) { return Script::Get(id)->GetGainNewEffectState(); }
};

// Tries five ways of setting out in five scenes. The city is the control: there each of them must
// lead him off, which proves that it is the other four scenes that hold him back.
TEST_F(SettingOut, LeadsNobodyOutOfADungeonOrAMatch) {
  const std::pair<std::string, std::function<void()>> kWays[] = {
      {"a new errand", [] { GiveQuests({{.id = Q::kWolves}}); }},
      {"a story's end",
       [] {
         Hold(Q::kWolves);
         Notify(N::INTERRUPT_TASK_AUTO_EXECUTION, "storycontroller");
         Notify(N::STORY_PLAY_FINISHED);
       }},
      {"a blow's end",
       [] {
         Hold(Q::kWolves);
         Notify(N::ROLE_BATTLEFINISH);
       }},
      {"a load's end",
       [] {
         Hold(Q::kWolves);
         // Set after Hold and right before the news of the load, which is what acts on it.
         Quests().BlNeedAutoExecuteMainLineTask = true;
         Notify(N::ON_SCENE_LOADED, SceneController::curScenePo);
       }},
      {"what the bag lacked",
       [] {
         Hold(kDeliver);
         // The errand has to have begun and found the bag wanting before the item comes, or there
         // would be nothing to take up again.
         Script::Get(kDeliver)->Begin();
         GiveItem(Find<NewTaskPo>(kDeliver)->para1, 10);
       }},
  };
  constexpr int kTower = 204341, kLair = 204014, kRobbery = 204301, kMatch = 206001;
  for (const int scene : {kTower, kLair, kRobbery, kMatch, int{TestScene::kCity}}) {
    for (const auto& [way, begin] : kWays) {
      EnterScene({.id = scene});
      begin();
      EXPECT_EQ(LeadsHim(), scene == TestScene::kCity) << way << " in " << scene;
      // Leaves the next round without quests, so that what leads him there is its own doing.
      for (const int id : Held()) RemoveQuest(id);
    }
  }
}

// The game of another quest is open when the errand arrives. It is held back, not dropped: closing
// the game lets it set out without a new order.
TEST_F(SettingOut, WaitsForTheEndOfTheLastOnesGame) {
  constexpr int kSlip = 5510100;
  Notify(N::SHOW_SMALL_GAME_VIEW, Find<NewTaskPo>(kSlip));
  GiveQuests({{.id = Q::kWolves}});
  EXPECT_FALSE(LeadsHim());
  Notify(N::CLOSE_SMALL_GAME_VIEW);
  EXPECT_TRUE(LeadsHim());
}

// What counts is the state at the moment the line is lost. A way to another scene, a talk or a
// start about to happen is taken up again; a hero who stood still, or who walked within the scene,
// is left alone. An order given since then wins over the memory.
TEST_F(SettingOut, GoesOnOnceALostLineIsBackWithWhatThatHasBrokenOff) {
  // Plays a loss and what follows it: the way that he is on, the news of the new line, the end of
  // that way, and the list of quests sent again. With 0 he is on no way set here.
  const auto loseLine = [](int leadsTo) {
    if (leadsTo != 0)
      SceneController::autoFindVo = New<AutoFindVo>(AutoFindVo{.sceneId = leadsTo, .taskId = Q::kWolves});
    Notify(N::RECONECT);
    SceneController::autoFindVo = {};  // dropped, or at its end
    Quests().RenewTaskList();
    GiveQuests({{.id = Q::kWolves}});
  };
  // Begins with an errand that may lead but has not set out, loses the line, lets something happen
  // in between, and gives the taking up 1.1 seconds before it looks.
  const auto goesOn = [&](int leadTo, const std::function<void()>& meanwhile) {
    Hold(Q::kWolves);
    Run(2);
    loseLine(leadTo);
    meanwhile();
    Run(1.1f);
    return LeadsHim();
  };
  const std::function<void()> nothing = [] {}, order = [] { Quests().ForgetErrand(); };
  EXPECT_FALSE(goesOn(0, nothing)) << "who stood before";
  EXPECT_FALSE(goesOn(TestScene::kVillage, nothing)) << "whose way within the scene went on by itself";
  EXPECT_FALSE(goesOn(TestScene::kCity, order)) << "who has something else to do";
  // The second loss finds him on no way, and must not bring back what the order had already put
  // aside.
  EXPECT_FALSE(goesOn(TestScene::kCity, [&] { order(), loseLine(0); })) << "and loses the line again";
  // Here the second loss comes before anything was taken up, and what the first one broke off must
  // outlast it.
  EXPECT_TRUE(goesOn(TestScene::kCity, [&] { loseLine(0); })) << "who has lost it twice";
  // The talk is open while the line is lost and closes only afterwards, so it is the open talk
  // that has to be remembered.
  const auto loseTalk = [&] {
    SceneController::Instance()->heroRunStop();
    Script::Get(Q::kWolves)->UpdateAutoExec(true);
    Notify(N::OPEN_NPCDIALOGPANEL, Find<NewTaskPo>(Q::kTalk));
    loseLine(0);
    Notify(N::CLOSE_NPCDIALOGPANEL);
  };
  EXPECT_TRUE(goesOn(0, loseTalk)) << "who was talking";
  const auto strike = [&] { loseTalk(), Notify(N::INTERRUPT_TASK_AUTO_EXECUTION, "mainuiskill470"); };
  EXPECT_FALSE(goesOn(0, strike)) << "who strikes meanwhile";
  // TriggerFunction has only begun the wait before the way, so at the loss there is a start but no
  // way yet.
  const auto loseStart = [&] {
    SceneController::Instance()->heroRunStop();
    Script::Get(Q::kWolves)->UpdateAutoExec(true);
    Script::Get(Q::kWolves)->TriggerFunction();
    loseLine(0);
    Script::ForgetErrand();  // it found nobody to lead
  };
  EXPECT_TRUE(goesOn(0, loseStart)) << "who was about to set out";
  // From here on the arrival of the quest can't set out by itself, so only the memory of the
  // broken talk can lead him.
  EditRow<NewTaskPo>(Q::kWolves).isAutoExec = 0;
  EXPECT_TRUE(goesOn(0, loseTalk)) << "for an errand that goes on at a tap only";
  EXPECT_FALSE(goesOn(0, strike)) << "who strikes meanwhile";
}

// The way that was lost bears no quest id, only the mark isSentFor, and still has to be taken up.
// If he follows a captain, the same way is the captain's affair and nothing is taken up.
TEST_F(SettingOut, GoesOnToTheMasterOfTheSectOnceALostLineIsBack) {
  EditRow<NewTaskPo>(Q::kWolves).isAutoExec = 0;
  for (const bool follows : {false, true}) {
    Hold(Q::kWolves);
    Run(2);
    SceneController::Instance()->heroRunStop();
    Script::Get(Q::kWolves)->UpdateAutoExec(true);
    if (follows) GiveTeam({.captain = 8, .members = {{.follows = true}, {.id = 8}}});
    // Empties the tips of the preparation, so that the check at the end hears only what the loss
    // brings.
    Tips();
    SceneController::autoFindVo = New<AutoFindVo>(AutoFindVo{.sceneId = TestScene::kCity, .isSentFor = true});
    Notify(N::RECONECT);
    SceneController::autoFindVo = {};
    Quests().RenewTaskList();
    GiveQuests({{.id = Q::kWolves}});
    Run(1.1f);
    EXPECT_EQ(LeadsHim(), !follows) << "though that way bears no quest";
    EXPECT_EQ(Tips(), "") << "the way to a captain is no errand's";
  }
}

// Joining a captain takes the errand its permission and turns the hero round to walk to the
// captain, so the talk at the shop never opens.
TEST_F(SettingOut, EndsWhereTheHeroBeginsToFollowACaptain) {
  const auto hero = SceneController::CurrentHero();
  GiveQuests({{.id = Q::kShop}});
  Start(Q::kShop);
  ASSERT_TRUE(LeadsHim());
  // Twelve units from the hero, straight away from his goal. Were he at x 40 and the goal at x 62,
  // the captain would stand at x 28, so he can't come near him by simply walking on.
  const Vector3 there = hero->Position() + Normalized(hero->Position() - SceneController::autoFindVo->targetPos) * 12;
  Appear({.id = 7, .kind = RoleType::PLAYER, .at = there, .roleId = 8});
  const TestTeam team{.captain = 8, .members = {{.follows = true}, {.id = 8}}};
  GiveTeam(team);
  EXPECT_FALSE(Script::GetCanAutoExecCondi());
  EXPECT_TRUE(Until([&] { return GroundDistance(hero->Position(), there) < 4; }));
  Run(3);
  EXPECT_FALSE(UIManager::HasView("NpcDialogPanel"));
  // A new way is set by hand and the same team is told again. Only the beginning of following ends
  // a way, not each piece of news about it.
  SceneController::autoFindVo = New<AutoFindVo>();
  GiveTeam(team);
  EXPECT_TRUE(SceneController::autoFindVo) << "news of the team ends no way that he was sent since";
}

// The start is refused with a tip, and the captain's position that arrives just after must not let
// the errand through.
TEST_F(SettingOut, IsRefusedAlsoAsTheCaptainMovesOn) {
  GiveQuests({{.id = Q::kWolves}});
  GiveTeam({.captain = 8, .members = {{.follows = true}, {.id = 8}}});
  // Drops the tips that came with the team.
  Tips();
  Start(Q::kWolves);
  Run(0.1f);
  Receive(ProtocolOut::CMD_MAP_QUERY_POS, Varint{TestScene::kVillage}, Varint{9000}, Varint{9000},
          Varint{TestScene::kMapUid});
  Run(1);
  EXPECT_EQ(Tips(), TextOf(21800628));
  EXPECT_FALSE(Script::GetCanAutoExecCondi());
}

// Asking to follow somebody only sends a question about where he is. The errand keeps its
// permission until the answer shows that there is a way to him.
TEST_F(SettingOut, EndsWhereThePlayerSetsOutAfterSomebody) {
  Hold(Q::kWolves);
  MessagerMgr::getInstance().sendMessage({}, MsgType::FOLLOW_TO_PLAYER, std::vector<Any>{std::int64_t{8}});
  EXPECT_TRUE(Script::GetCanAutoExecCondi()) << "nobody knows yet whether he can";
  Receive(ProtocolOut::CMD_MAP_QUERY_POS, Varint{TestScene::kVillage}, Varint{9000}, Varint{9000},
          Varint{TestScene::kMapUid});
  EXPECT_FALSE(Script::GetCanAutoExecCondi());
}

// The reverse order: the start comes after the wish to follow, so the late answer belongs to an
// order that no longer holds and must not stop the errand.
TEST_F(SettingOut, IsNotHeldBackByNewsOfWhomTheHeroWentAfter) {
  GiveQuests({{.id = Q::kShop}});
  MessagerMgr::getInstance().sendMessage({}, MsgType::FOLLOW_TO_PLAYER, std::vector<Any>{std::int64_t{8}});
  Start(Q::kShop);
  Receive(ProtocolOut::CMD_MAP_QUERY_POS, Varint{TestScene::kVillage}, Varint{9000}, Varint{9000},
          Varint{TestScene::kMapUid});
  EXPECT_TRUE(Until([] { return SceneController::autoFindVo && SceneController::autoFindVo->taskId == Q::kShop; }, 1));
}

// Starting the errand of the bag ends work that is done for the wolves, but not work that is done
// for the bag itself.
TEST_F(SettingOut, AnErrandOfAWindowEndsTheWorkForAnother) {
  for (const auto& [task, goesOn] : {std::pair(int{Q::kWolves}, false), std::pair(int{Q::kBag}, true)}) {
    GiveQuests({{.id = Q::kBag}});
    GeneralOperationBox::Show("", OperationType::Work, 0, task);
    Run(0.1f);
    Start(Q::kBag);
    EXPECT_EQ(GeneralOperationBox::IsRunning, goesOn);
  }
}

// A journey, a flight and a dig show their progress first and send their command at its end. An
// errand started within that time takes over, and the command must not go out any more.
TEST_F(SettingOut, TakesThePlaceOfAJourneyThatIsAboutToBeginAndOfWork) {
  constexpr int kInCity = 5501060;
  const auto travel = [] { SceneController::doEnterScene(TestScene::kCity, 0, 0); };
  const auto fly = [] { FlyShoes::roleFlyById(Q::kWolves, Find<NewTaskPo>(Q::kWolves)->para1); };
  const auto dig = [] { GeneralOperationBox::Show("", OperationType::Work, 0, 0, &SceneController::diggingFinished); };
  const std::tuple<std::function<void()>, int, int> kJourneys[] = {
      {travel, ProtocolIn::CMD_MAP_TELEPORT, Q::kShop},
      {travel, ProtocolIn::CMD_MAP_TELEPORT, kInCity},
      {fly, ProtocolIn::CMD_ROLE_FLY, Q::kShop},
      {dig, ProtocolIn::CMD_DIG_TREASURE, Q::kShop},
  };
  for (const auto& [begin, request, errand] : kJourneys) {
    GiveQuests({{.id = errand}});
    SceneController::Instance()->heroRunStop();
    begin();
    // Far enough for the progress to be under way, which the next check makes sure of, and still
    // before its end.
    Run(0.75f);
    ASSERT_TRUE(GeneralOperationBox::IsRunning);
    Start(errand);
    // Copies the id, since a lambda could not capture a structured binding by name in every
    // compiler.
    const auto leads = [id = errand] {
      return SceneController::autoFindVo && SceneController::autoFindVo->taskId == id;
    };
    EXPECT_TRUE(Until(leads, 1));
    EXPECT_FALSE(SentCommand(request)) << errand;
    RemoveQuest(errand);
  }
}

// The hero is within 2.5 units of the shop when the other errand starts, so the end of the old way
// and the start of the new one fall close together. The new one has to win.
TEST_F(SettingOut, TakesThePlaceOfAWayThatIsAboutToEnd) {
  GiveQuests({{.id = Q::kWolves}});
  Quests().ForgetErrand();
  SceneController::autoFindRoad({MapType::TYPE_NPC, TestScene::kVillage, kShopkeeper});
  const Vector3 shop = SceneController::autoFindVo->targetPos;
  ASSERT_TRUE(Until([&] { return GroundDistance(SceneController::CurrentHero()->Position(), shop) < 2.5f; }));
  Start(Q::kWolves);
  EXPECT_TRUE(
      Until([] { return SceneController::autoFindVo && SceneController::autoFindVo->taskId == Q::kWolves; }, 1));
}

// Whose banner nothing else would take away, as no new way begins.
TEST_F(SettingOut, TakesThePlaceOfAWayToTheSamePerson) {
  GiveQuests({{.id = Q::kShop}});
  // The quest must not lead him yet, so that the way below is one without an errand.
  Quests().ForgetErrand();
  SceneController::autoFindRoad({MapType::TYPE_NPC, TestScene::kVillage, kShopkeeper});
  const Vector3 shop = SceneController::autoFindVo->targetPos;
  // Closer than the 2.5 units of the test before, because here he is meant to be all but there
  // already.
  ASSERT_TRUE(Until([&] { return GroundDistance(SceneController::CurrentHero()->Position(), shop) < 1.8f; }));
  // Taken before the start, so that the very same banner is looked at afterwards.
  const auto banner = View<ArtsDynamicPromptView>()->m_autoPathFinding;
  ASSERT_TRUE(banner->IsShown());
  SceneController::CurrentHero()->SetSpeed(12);  // as on horseback
  Start(Q::kShop);
  Run(2);
  EXPECT_FALSE(banner->IsShown());
}

// LeadTo is what a window uses to send the player on. Following a captain outweighs it, both for
// an errand in this scene and for one elsewhere.
TEST_F(SettingOut, WhoFollowsACaptainIsSentNowhereByAWindow) {
  EnterScene({.id = TestScene::kCity});
  const auto hero = SceneController::CurrentHero();
  // Twelve units away, so that he first has to walk to the captain.
  Appear({.id = 7, .kind = RoleType::PLAYER, .at = hero->Position() + Vector3{-12, 0, 0}, .roleId = 8});
  GiveTeam({.captain = 8, .members = {{.follows = true}, {.id = 8}}});
  Run(2);
  for (const int errand : {Q::kSquare, Q::kShop}) {
    GiveQuests({{.id = errand}});
    Script::LeadTo(errand);
    // Long enough for a wrong start to show up as a report or as a permission.
    Run(5);
    EXPECT_FALSE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 717, TestScene::kCity)) << "he was drawn back";
    EXPECT_FALSE(Script::GetCanAutoExecCondi()) << errand;
  }
}

// A film holds the errand back, while an open window does not: the panel is opened just as the
// film ends, and he is led off all the same.
TEST_F(SettingOut, WaitsUntilThePlayerHasTime) {
  StoryMgr::isPlayingCG = true;
  GiveQuests({{.id = Q::kWolves}});
  EXPECT_FALSE(LeadsHim());
  StoryMgr::isPlayingCG = false;
  Notify(N::OPEN_TASKPANEL, 0);
  EXPECT_TRUE(LeadsHim());
}

// A held stick only puts the errand off. Letting go is enough for it to set out.
TEST_F(SettingOut, WaitsUntilThePlayerLetsGoOfTheStick) {
  Notify(N::ROLE_CONTROL_MOVE_START);
  GiveQuests({{.id = Q::kWolves}});
  EXPECT_FALSE(LeadsHim());
  Notify(N::ROLE_CONTROL_MOVE_END);
  EXPECT_TRUE(LeadsHim());
}

// Something weightier happens while the stick is held and the errand waits for its release. The
// errand then loses its turn, and letting go no longer sets it off.
TEST_F(SettingOut, LeavesHimAloneWhoFightsOrTakesAGateUnderTheStick) {
  const auto hero = SceneController::CurrentHero();
  const std::pair<const char*, std::function<void()>> kCases[] = {
      {"a blow", [&] { hero->BatCtrl()->TryRequestBaseAttack(); }},
      {"a story", [] { SceneController::StopForStory(); }},
      {"a gate", [] { SceneController::doEnterScene(TestScene::kCity, 0, 0); }},
  };
  for (const auto& [what, happens] : kCases) {
    // Given so many hit points that the blow can't kill it, which would be an event of its own.
    Appear({.id = 7, .at = hero->Position() + Vector3{1, 0, 0}, .hp = 1'000'000});
    Notify(N::ROLE_CONTROL_MOVE_START);
    GiveQuests({{.id = Q::kWolves}});
    Run(2);
    happens();
    Notify(N::ROLE_CONTROL_MOVE_END);
    Run(2);
    EXPECT_FALSE(SceneController::autoFindVo) << what;
    // Removed so that the next round gives it as new again.
    RemoveQuest(Q::kWolves);
  }
}

// The panel opens while he is on his way. When the road ends the script still has to move from its
// first action to the talk, at cursor 1, though nobody can see it behind the window.
TEST_F(SettingOut, AnErrandGoesOnAtTheEndOfItsRoadAlsoBehindAWindow) {
  const auto step = [] { return Script::Get(Q::kTalk)->GetActionProcess(); };
  GiveQuests({{.id = Q::kTalk}});
  Start(Q::kTalk);
  ASSERT_TRUE(Until([] { return bool(SceneController::autoFindVo); }, 5));
  Notify(N::OPEN_TASKPANEL, 0);
  ASSERT_TRUE(Until([] { return !SceneController::autoFindVo; }, 30));
  Run(1);
  EXPECT_EQ(step(), 1);
}

// The order to travel comes in the middle of a blow, which first has to end. That end usually lets
// an errand go on, but here the player has chosen another goal, and the hunt must not call him
// back.
TEST_F(SettingOut, WhoeverTravelsAmidHisHuntIsNotLedBackByHisLastBlow) {
  // An action counts as a blow only if an attack is bound to it; between two blows there may be no
  // action at all.
  const auto strikes = [] {
    const auto act = SceneController::CurrentHero()->characterWrap->ActCtrl()->curAction;
    return act && act->curBindAttackId != 0;
  };
  for (const int kind : {int{MapType::TYPE_NPC}, int{MapType::TYPE_SCENE}}) {  // as a link in the chat leads
    EnterScene({.id = TestScene::kVillage});
    Appear({.id = 7});
    Hold(Q::kWolves);
    Script::StartAutoFight(Q::kWolves);
    ASSERT_TRUE(Until(strikes, 10));
    // Made only once a blow is under way, so that the one end it hears is that of this blow.
    Heard lastBlow(N::ROLE_BATTLEFINISH);
    SceneController::autoFindRoad({.findType = kind, .sceneId = TestScene::kCity, .monsterId = kCitizen});
    Run(3);
    EXPECT_EQ(lastBlow.Times(), 1);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_TELEPORT, TestScene::kCity));
    EXPECT_FALSE(SceneController::autoFindVo && SceneController::autoFindVo->taskId == Q::kWolves);
  }
}

// The same within one scene, with a skill that carries the hero along. The new way has to outlast
// both the movement and the end of the skill.
TEST_F(SettingOut, WhoeverIsLedToSomebodyHereAmidASkillThatMovesHimIsNotLedBack) {
  constexpr int kWhirl = 301013;
  const auto hero = SceneController::CurrentHero();
  Appear({.id = 7});
  Hold(Q::kWolves);
  Script::StartAutoFight(Q::kWolves);
  Run(1);
  // Asked again and again, since the skill may be refused while a blow of the hunt is still
  // running.
  ASSERT_TRUE(Until([&] { return hero->BatCtrl()->TryRequestCastSkill(kWhirl, true); }, 5));
  Run(0.2f);
  Heard lastBlow(N::ROLE_BATTLEFINISH);
  SceneController::autoFindRoad(
      {.findType = MapType::TYPE_NPC, .sceneId = TestScene::kVillage, .monsterId = kShopkeeper});
  EXPECT_TRUE(Until([&] { return lastBlow.Times() > 0; }, 5));
  Run(1);
  EXPECT_FALSE(SceneController::autoFindVo && SceneController::autoFindVo->taskId == Q::kWolves);
}

// The end of a hunt stops the fight, but it must not stop a walk that the player has begun himself
// in the meantime.
TEST_F(SettingOut, AHuntThatEndsWhileThePlayerWalksElsewhereLeavesHimHisWay) {
  constexpr Vector3 kAway{50, 0, 100};
  const auto hero = SceneController::CurrentHero();
  // Two to kill, and both still to go, so the hunt can end only by the removal below.
  GiveQuests({{.id = Q::kWolves, .count = 2}});
  Quests().ForgetErrand();
  Script::StartAutoFight(Q::kWolves);
  Run(1);
  hero->FindRoad(kAway);
  Run(0.5f);
  RemoveQuest(Q::kWolves);
  EXPECT_TRUE(Until([&] { return Distance(hero->Position(), kAway) < 2; }, 15));
}

// The hero lands in the same scene, at x 138 and z 40. Having been flown there, he is not led on
// by himself: the errand has lost its permission and needs a new order.
TEST_F(SettingOut, BehindAFlightTheErrandWaitsForThePlayer) {
  Hold(Q::kWolves);
  FlyShoes::roleFlyById(Q::kWolves, Find<NewTaskPo>(Q::kWolves)->para1);
  Run(1.5f);
  ASSERT_TRUE(SentCommand(ProtocolIn::CMD_ROLE_FLY));
  Receive(ProtocolOut::CMD_FLYSHOES_INFO, std::int64_t{0});
  Receive(ProtocolOut::CMD_MAP_MOVE_POS, Varint{TestScene::kHeroUid}, Hundredths({138, 0, 40}), 0.f);
  EXPECT_FALSE(LeadsHim());
  EXPECT_FALSE(Script::GetCanAutoExecCondi());
}

// The errand has already begun its journey when the flight to the same place is ordered. In the
// new scene he must be walking, so here the errand does go on behind the flight.
TEST_F(SettingOut, TheWayToAnotherSceneGoesOnBehindAFlightThere) {
  EnterScene();
  GiveQuests({{.id = Q::kWolves}});
  ASSERT_TRUE(Until([] { return GeneralOperationBox::IsRunning; }, 3));
  FlyShoes::roleFlyById(Q::kWolves, Find<NewTaskPo>(Q::kWolves)->para1);
  ASSERT_TRUE(Until([] { return bool(SentCommand(ProtocolIn::CMD_ROLE_FLY)); }, 3));
  EnterScene({.id = TestScene::kVillage});
  Run(1);
  EXPECT_EQ(SceneController::CurrentHero()->currentStatus(), CharacterStatusType::MOVE);
}

// The map is ready and the hero is there, but the load has not been closed. A way to another scene
// that begins in this gap must send its journey and must not be wiped out.
TEST_F(SettingOut, GoesOnToAnotherSceneAlsoWhereItBeginsBeforeTheEndOfALoad) {
  // The steps of entering a scene are taken one by one, as EnterScene would run past the moment
  // that matters.
  OrderTeleport({.id = TestScene::kCity});
  ASSERT_TRUE(AwaitMapReady());
  SpawnHero();
  SceneController::autoFindRoad(
      {.findType = MapType::TYPE_NPC, .sceneId = TestScene::kVillage, .monsterId = kShopkeeper, .taskId = Q::kShop});
  ASSERT_TRUE(Until([] { return bool(SentCommand(ProtocolIn::CMD_MAP_TELEPORT)); }, 3));
  EXPECT_TRUE(SceneController::autoFindVo);
}

// The hero is dead when the errand comes, so it waits. A stay in the tower ends that waiting for
// good, and coming back out doesn't revive it.
TEST_F(SettingOut, WhatWaitedBeforeATowerLeadsNobodyOffBehindIt) {
  constexpr int kTower = 204341;
  Receive(ProtocolOut::CMD_MAP_DIE, Varint{TestScene::kHeroUid}, Varint{0}, "");
  GiveQuests({{.id = Q::kWolves}});
  Run(1.5f);
  EnterScene({.id = kTower});
  Run(1);
  EnterScene();
  EXPECT_FALSE(LeadsHim());
}

TEST_F(SettingOut, WhatComesInAMatchLeadsNobodyOffBehindIt) {
  for (const int scene : {204281, 205003}) {  // the trial of experience, and one of several servers
    EnterScene({.id = scene});
    // Given inside the match, unlike the errand before the tower, which was already waiting when
    // he went in.
    GiveQuests({{.id = Q::kWolves}});
    Run(1);
    EnterScene();
    EXPECT_FALSE(LeadsHim()) << scene;
    RemoveQuest(Q::kWolves);
  }
}

// Two orders wait behind the same film. The wolves came first and by themselves, the sect was
// chosen in a window, and when the film ends only the chosen one begins.
TEST_F(SettingOut, WhereAWindowLeadsThePlayerTakesThePlaceOfTheErrandThatWaits) {
  GiveQuests({{.id = Q::kSect}});
  // Keeps the sect from counting as waiting already, so that only LeadTo can bring it about.
  Quests().ForgetErrand();
  StoryMgr::isPlayingCG = true;
  GiveQuests({{.id = Q::kWolves}});
  Run(1.5f);
  Script::LeadTo(Q::kSect);
  StoryMgr::isPlayingCG = false;
  Run(2);
  EXPECT_FALSE(Script::Get(Q::kWolves)->HasBegun());
  EXPECT_TRUE(Script::Get(Q::kSect)->HasBegun());
}

// LeaveFor takes the hero from a window to his hunt. The view of the search for a battle has to
// stay open, because the search goes on meanwhile.
TEST_F(SettingOut, WhoLeavesAWindowForAHuntGoesOnLookingForABattle) {
  GiveQuests({{.id = Q::kWolves}});
  UIManager::ShowUI({.path = YULActivityBattleMatchingView::kTemplate});
  Script::LeaveFor(Q::kWolves);
  EXPECT_TRUE(LeadsHim());
  EXPECT_TRUE(View<YULActivityBattleMatchingView>());
}

// This way leads to the master, and it has to go with the quest. No time passes between the
// removal and the check, so it is dropped at once.
TEST_F(SettingOut, TheWayToTheMasterOfTheSectEndsWithItsErrand) {
  constexpr int kThreeForSchool = 5501100;
  GiveQuests({{.id = kThreeForSchool}});
  Start(kThreeForSchool);
  EXPECT_TRUE(LeadsHim());
  RemoveQuest(kThreeForSchool);
  EXPECT_FALSE(SceneController::autoFindVo);
}

// The next quest of a round usually goes on by itself. It holds back if the player has started
// something else since, be it a walk or a choice to make.
TEST_F(SettingOut, TheNextOfARoundDoesNotTakeThePlaceOfWhatThePlayerHasBegunSince) {
  constexpr int kChoice = 5510090;
  for (const int errand : {int{Q::kShop}, kChoice}) {
    GiveQuests({{.id = errand}});
    Start(errand);
    // With one finished it arrives as the continuation of a round and not as its beginning.
    GiveQuests({{.id = Q::kSect, .finishNum = 1}});
    Run(2);
    EXPECT_FALSE(Script::Get(Q::kSect)->HasBegun()) << errand;
    for (const int id : Held()) RemoveQuest(id);
  }
}

// The counterpart: these errands only open a window and lead nowhere, so having looked into one
// does not keep the round from going on.
TEST_F(SettingOut, TheNextOfARoundGoesOnThoughThePlayerHasLookedIntoTheWindowOfAnotherErrand) {
  constexpr int kPet = 5501070, kMeridian = 5501180;
  for (const int errand : {kPet, kMeridian}) {
    GiveQuests({{.id = errand}});
    Start(errand);
    GiveQuests({{.id = Q::kSect, .finishNum = 1}});
    Run(2);
    EXPECT_TRUE(Script::Get(Q::kSect)->HasBegun()) << errand;
    for (const int id : Held()) RemoveQuest(id);
  }
}

// The start for the bag in the middle of the way must not cut the tie between the herbs and their
// errand. What he collects at the end of the road still has to be reported.
TEST_F(SettingOut, WhatIsCollectedCountsThoughThePlayerHasLookedIntoTheWindowOfAnotherErrandOnHisWay) {
  constexpr int kHerbs = 5510091, kHerbsOfAnother = 5510040, kHerb = 201001603;
  // A second errand for herbs is held as well, so the report has to name the herb of the one that
  // was started.
  GiveQuests({{.id = kHerbs}, {.id = Q::kBag}, {.id = kHerbsOfAnother}});
  Start(kHerbs);
  ASSERT_TRUE(Until([] { return bool(SceneController::autoFindVo); }, 3));
  Start(Q::kBag);
  // The box runs while he collects, so the two waits see the beginning and the end of it.
  ASSERT_TRUE(Until([] { return GeneralOperationBox::IsRunning; }, 60));
  ASSERT_TRUE(Until([] { return !GeneralOperationBox::IsRunning; }, 10));
  Run(0.5f);
  // A collected thing is told under condition 748 together with what was collected.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 748, kHerb));
}

// The values tell which step is next: {5, 0, 0} leaves the bandits, {5, 3, 0} only the report. The
// first change finds the player on the way to the shop and starts nothing; after that script is
// gone, the next change leads on.
TEST_F(SettingOut, AFortuneLeadsOnByItselfUnlessThePlayerFollowsAnotherErrand) {
  constexpr int kBandits = 5530020, kReport = 5530030;
  GiveQuests({{.id = Q::kShop}});
  Start(Q::kShop);
  GiveFortune({5, 0, 0}, 1);
  Run(2);
  EXPECT_FALSE(Script::Get(kBandits)->HasBegun());
  Script::Delete(Q::kShop);
  GiveFortune({5, 3, 0}, 1);
  Run(2);
  EXPECT_TRUE(Script::Get(kReport)->HasBegun());
}

// The same three steps with nothing done and status 0 mean that the fortune is no longer running.
// What it had begun has to end with it.
TEST_F(SettingOut, EndsWhereAFortuneIsGivenUp) {
  GiveFortune({5, 0, 0}, 1);
  EXPECT_TRUE(LeadsHim());
  GiveFortune({0, 0, 0}, 0);
  EXPECT_FALSE(LeadsHim());
}

TEST_F(SettingOut, AFortuneLeavesAloneWhoHuntsForAnotherErrand) {
  constexpr int kBandits = 5530020;
  // Must outlast the whole test, or the hunt would end and leave room for the fortune.
  Appear({.id = 7, .hp = 1'000'000});
  GiveFortune({4, 0, 0}, 1);
  GiveQuests({{.id = Q::kWolves}});
  ASSERT_TRUE(Until([] { return SceneController::CurrentHero()->characterWrap->isAutoBattle(); }, 40));
  // The fifth of the first step arrives amid the hunt. It would make the bandits the next step,
  // but he already fights for the wolves.
  GiveFortune({5, 0, 0}, 1);
  Run(2);
  EXPECT_FALSE(Script::Get(kBandits)->HasBegun());
}

// One blow can complete a step of the fortune and a quest of the ring together. The ring has then
// already handed him its next quest, and the news of the fortune that follows must not take him
// from it.
TEST_F(SettingOut, AFortuneLeavesAloneWhatTheSameBlowHasLedOn) {
  constexpr int kWolvesOfRing = 5540020, kBanditsOfRing = 5540010;
  GiveFortune({4, 0, 0}, 1);
  GiveQuests({{.id = kWolvesOfRing}});
  Start(kWolvesOfRing);
  Run(2);
  // No time passes from here to the news of the fortune, so everything arrives as if from one
  // blow.
  RemoveQuest(kWolvesOfRing);
  GiveQuests({{.id = kBanditsOfRing}});
  Receive(ProtocolOut::CMD_ACC_WUZHENG, Varint{1});
  GiveFortune({5, 0, 0}, 1);
  Run(2);
  // Checked with ASSERT, as the next line reads through the pointer.
  ASSERT_TRUE(SceneController::autoFindVo);
  EXPECT_EQ(SceneController::autoFindVo->taskId, kBanditsOfRing);
}

// An errand that needs the player's choice arrives while another one leads him. It must not take
// away the permission of the one that is running.
TEST_F(SettingOut, ANewErrandThatWaitsForThePlayerLeavesAnotherOneRunning) {
  constexpr int kThreeForTheSect = 5501110;
  GiveQuests({{.id = Q::kWolves}});
  EXPECT_TRUE(LeadsHim());
  GiveQuests({{.id = kThreeForTheSect}});
  Run(2);
  EXPECT_TRUE(Script::Get(Q::kWolves)->IsAutoExec());
}

// A takeover by the player stops what would lead him or open before him, but not the report of
// what he has already done.
TEST_F(SettingOut, WhatIsDoneIsToldWhateverThePlayerDoesNext) {
  Heard menu(N::OPEN_NPCDIALOGPANEL_BY_NPC);
  GiveQuests({{.id = Q::kShop}});
  Script::Get(Q::kShop)->SetActionProcess(2);
  Start(Q::kShop);
  // Falls into the wait before the report: the command still goes out, while the menu that would
  // follow it stays shut.
  TakeOver();
  Run(0.5f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 716, kShopkeeper));
  EXPECT_EQ(menu.Times(), 0);
  RemoveQuest(Q::kShop);

  GiveLevel(30);
  GiveQuests({{.id = Q::kWolves}});
  Quests().ForgetErrand();
  Run(1);
  // The new errand may draw attention to itself in the list even though it has been kept from
  // leading him.
  EXPECT_TRUE(Calls(Q::kWolves));
  EXPECT_FALSE(SceneController::autoFindVo);
}

// Several quests can end at the same NPC, and only one can be offered first. The raid comes last
// here and still goes before both challenges, so it is not the order of arrival that decides.
TEST_F(SettingOut, TheConstableLeadsToTheRaidWhicheverChallengesWaitBesideIt) {
  constexpr int kOfRank = 5560040, kOfStoneRoom = 5560030, kRaid = 5501090;
  GiveQuests({{.id = kOfRank}, {.id = kOfStoneRoom}});
  GiveQuests({{.id = kRaid}});
  EXPECT_EQ(Quests().GetITriggerTaskByEndNpcID(kCitizen)->GetID(), kRaid);
}

}  // namespace setting_out_test
}  // namespace G

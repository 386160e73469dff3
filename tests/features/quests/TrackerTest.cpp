/*
 * Feeds the quest tracker with quests, teams, levels, scenes and notifications, then reads what
 * its panel shows and what it sends. The fixture's panel is shared by the helpers and most tests;
 * the later ones follow the quest window, banners, the progress bar and the pointing out of
 * monsters, which open beside it. Much of this happens on timers or through animations, so tests
 * run a fitting time before they look. Config rows are edited before the code that reads them
 * runs, except where a change under way is the point.
 */
#include "config/records/NewMonsterPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/device/Screen.h"
#include "engine/widgets/ScrollView.h"
#include "features/items/widgets/ItemCell.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/SimulationTaskVO.h"
#include "features/quests/TrackerPage.h"
#include "features/quests/guide/FocusMonster.h"
#include "features/quests/tracker/NewTaskMiniPanel.h"
#include "features/quests/widgets/MainLineTaskProcess.h"
#include "features/quests/widgets/NewTaskHasFinishPanel.h"
#include "features/quests/window/NewTaskMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamNotes.h"
#include "framework/FindMediator.h"
#include "hud/HudNotes.h"
#include "tests/EditRow.h"
#include "tests/GiveRole.h"
#include "tests/GiveTeam.h"
#include "tests/OpenFeature.h"
#include "tests/features/quests/QuestTest.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/helpers/Notch.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/lists/MultiSizeVerticalListRender.h"
#include "ui/widgets/ToggleContainer.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryMgr.h"

namespace G {
namespace tracker_test {

namespace N = NotificationConstant;
using Q = TestQuest;

class Tracker : public QuestTest {
 protected:
  // Gives the ids in display order, so comparisons check the sorting as well. The cast to a
  // reference throws on an entry that is no ITriggerTask, where a pointer cast would give null.
  Ids Listed() const {
    Ids ids;
    for (const auto& entry : panel->m_MultiList->GetDataProvider())
      ids.push_back(dynamic_cast<ITriggerTask&>(*entry).GetID());
    return ids;
  }
  void PressTab(int page) const { Press(panel->m_ToggleContainer->m_Toggles.at(page)); }

  // Looked up once the QuestTest base is constructed, so the panel has to be open by then.
  const Ref<NewTaskMiniPanel> panel = View<NewTaskMiniPanel>();
};

TEST_F(Tracker, AsksForTheListWhileItIsEmpty) {
  // Drops requests made during the setup, so that only those of the next 2.1 seconds count.
  ForgetSent();
  Run(2.1f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_LIST));
  // WasSent has used up the one request, so this shows that no second one was made in that time.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TASK_LIST));
  GiveQuests({{.id = Q::kBag}});
  ForgetSent();
  Run(2.1f);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TASK_LIST));
}

TEST_F(Tracker, FoldsForATalkAndForThePlayer) {
  // Runs 0.6 seconds after the act to let the folding finish, and asks for ActiveInScene, which
  // also takes hidden parents into account.
  const auto shownAfter = [&](auto act) {
    act();
    Run(0.6f);
    return panel->m_GoTaskContent->ActiveInScene();
  };
  const auto talk = [](bool over) { return [=] { Notify(N::CHANGE_NEWTASKPANEL_SHOW_HIDE, over); }; };
  const auto arrow = [&] { Press(panel->m_GoArrow); };
  EXPECT_FALSE(shownAfter(talk(false)));
  EXPECT_TRUE(shownAfter(talk(true)));
  EXPECT_FALSE(shownAfter(arrow));
  // The end of a talk unfolds the panel even when the player had folded it with the arrow.
  EXPECT_TRUE(shownAfter(talk(true)));
}

TEST_F(Tracker, ATeamSeesItsPageWhereTheSceneHidesTheQuests) {
  constexpr int kTower = 204401;
  for (const bool inTeam : {false, true}) {
    if (inTeam) GiveTeam({.members = {{}, {.id = 8, .name = "乙"}}});
    EnterScene({.id = kTower});
    Run(1);
    // Without a team the whole panel goes, while its content keeps its own Active flag. With a
    // team the panel stays, but the quest content and the tabs are switched off. The city must
    // restore all of it in both cases.
    EXPECT_EQ(panel->Node().Active(), inTeam);
    EXPECT_EQ(panel->m_GoTaskContent->Active(), !inTeam);
    EXPECT_EQ(panel->m_ToggleContainer->Node().Active(), !inTeam);
    EnterScene({.id = TestScene::kCity});
    Run(1);
    EXPECT_TRUE(panel->Node().Active() && panel->m_ToggleContainer->Node().Active());
    EXPECT_TRUE(panel->m_GoTaskContent->Active());
  }
}

TEST_F(Tracker, KeepsClearOfANotch) {
  const float x = panel->Node().Transform().LocalPosition().x;
  Screen::SetResolution(2400, 1080);
  // The copy is made after the resolution change and under the same parent, so its local x can be
  // compared with the one read before: it has to lie further right by the notch's width.
  const auto another = SceneNode::Copy(RefTo(&panel->Node()), panel->Node().Parent());
  EXPECT_FLOAT_EQ(another->Transform().LocalPosition().x, x + Notch::kWidth);
}

TEST_F(Tracker, ListsTheQuestsOfTheChosenMode) {
  GiveQuests({{.id = Q::kRing1}, {.id = Q::kSect}});
  // kRing1 was given first but is listed second: the order is the list's own, not that of arrival.
  EXPECT_EQ(Listed(), (Ids{Q::kSect, Q::kRing1}));
  GiveQuests({{.id = Q::kBag}, {.id = 5560010}});
  Run(0.2f);
  // Without a tab being pressed, the list now holds kBag alone, though the two earlier quests are
  // still held.
  EXPECT_EQ(Listed(), Ids{Q::kBag});
  OpenFeature(5312);
  Press(panel->m_Tog4);
  // This entry was never given as a quest; the tab supplies it once the feature is open.
  EXPECT_EQ(Listed(), Ids{SimulationTaskVO::kHearsayId});
}

TEST_F(Tracker, StaysOnATabWhoseLastQuestIsDone) {
  GiveQuests({{.id = Q::kTalk}, {.id = Q::kBag}});
  Run(1);
  Press(panel->m_Tog2);
  EXPECT_EQ(Listed(), Ids{Q::kBag});
  RemoveQuest(Q::kBag);
  // Leaves time for an unwanted switch to another tab. kTalk is still held, so an empty list
  // proves that the tab stayed.
  Run(1);
  EXPECT_EQ(Listed(), Ids{});
  EXPECT_TRUE(panel->noQuests->Active());
}

TEST_F(Tracker, ScrollsToItsTopWhenAQuestIsDone) {
  GiveQuests({{.id = Q::kTalk}, {.id = Q::kSect}, {.id = Q::kRing1}, {.id = 5530010}, {.id = 5530020}});
  Run(2);
  const auto scroll = panel->m_MultiList->Node().Parent()->Above<ScrollView>();
  // Five quests have to overflow the view; if the list couldn't scroll, the places checked below
  // would say nothing.
  ASSERT_TRUE(scroll->vertical);
  scroll->SetVertical(0.5f);
  const auto place = [&] { return panel->m_MultiList->Node().Rect()->Anchored().y; };
  Notify(N::UPDATA_NEWUNSUMBITEDTASKLISTS);
  // A mere update must leave the player's place alone; only the removal of a quest takes the list
  // back to 0.
  EXPECT_GT(place(), 1);
  RemoveQuest(Q::kSect);
  EXPECT_FLOAT_EQ(place(), 0);
}

TEST_F(Tracker, StartsANewQuestOnceTheStoryIsOver) {
  GiveLevel(30);
  // A static flag that would outlive the test, so it has to be false again at the end. Until the
  // lines below clear it, the quest must not start by itself.
  StoryMgr::isPlayingCG = true;
  GiveQuests({{.id = Q::kWolves}});
  Run(1);
  EXPECT_FALSE(Script::Get(Q::kWolves)->IsAutoExec());
  StoryMgr::isPlayingCG = false;
  Run(0.8f);
  EXPECT_TRUE(Script::Get(Q::kWolves)->IsAutoExec());
  EXPECT_TRUE(Script::Get(Q::kWolves)->GetGainNewEffectState());
}

TEST_F(Tracker, TheFirstSectQuestStartsOnlyWhenAskedFor) {
  // With no quest finished in the round, the start depends on the request: (false, 0) stays idle
  // and (true, 0) starts. From one finished on, as in (false, 1), it starts unasked.
  for (const auto& [asked, done, starts] : {std::tuple{false, 0, false}, {true, 0, true}, {false, 1, true}}) {
    Quests().IsOpenShiMenDialogue = asked;
    GiveQuests({{.id = Q::kSect, .finishNum = done}});
    Run(0.8f);
    EXPECT_EQ(Script::Get(Q::kSect)->IsAutoExec(), starts) << asked << done;
    // The request has to be gone whichever way the case went, or it would carry over to the next
    // sect quest.
    EXPECT_FALSE(Quests().IsOpenShiMenDialogue);
    // The same quest id serves all three cases, so both the held quest and its script state must
    // be cleared before the next round.
    Receive(ProtocolOut::CMD_TASK_DEL_ALL);
    Script::Reset();
  }
}

TEST_F(Tracker, ASecondClickOnATabOpensItsWindow) {
  Heard teams(N::OPEN_TEAMPLATPANEL);
  PressTab(TrackerPage::kTeam);
  EXPECT_FALSE(panel->m_GoTaskContent->Active());
  PressTab(TrackerPage::kTeam);
  // Coming back from the team tab, this press only selects the quests; the window opens on the
  // next one.
  PressTab(TrackerPage::kQuests);
  EXPECT_FALSE(View<NewTaskPanel>());
  PressTab(TrackerPage::kQuests);
  EXPECT_TRUE(View<NewTaskPanel>());
  Run(0.4f);
  // Exactly one request with 0, so the first press on the team tab asked for nothing.
  EXPECT_EQ(teams.Take<int>(), Ids{0});
}

TEST_F(Tracker, TheWindowShowsGivesUpAndStartsAQuest) {
  // Two ids parted by a bar make the two item cells counted below. The row is edited before the
  // quest and the window come into being.
  EditRow<NewTaskPo>(Q::kSect).iconAwardID = "100002|101001";
  GiveQuests({{.id = Q::kRing1}, {.id = Q::kSect}});
  Notify(N::OPEN_TASKPANEL, 7);
  Run(0.5f);
  const auto window = View<NewTaskPanel>();
  EXPECT_EQ(window->m_TxtName->GetText(), TextOf(11300012));
  EXPECT_FALSE(window->m_BtnCancel->Node().Active());

  Press(window->m_DynList->Node().Below<ActiveTaskItemRenderer>());
  EXPECT_EQ(window->m_TxtName->GetText(), TextOf(11300008));
  EXPECT_EQ(window->rewards.container->AllBelow<ItemCell>().size(), 2u);
  EXPECT_FALSE(window->extraRewards.container->Active());
  // An update rebuilds the lists, but the quest the player picked must stay selected.
  Notify(N::UPDATA_NEWUNSUMBITEDTASKLISTS);
  EXPECT_EQ(window->m_TxtName->GetText(), TextOf(11300008));
  Press(window->m_BtnCancel);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_CANCEL, Q::kSect));

  // The cancel command got no reply here, so the quest is still held and can be started.
  Press(window->m_BtnGo);
  Run(0.5f);
  EXPECT_TRUE(Script::Get(Q::kSect)->IsAutoExec());
  // The handle itself turns false once the window has closed.
  EXPECT_FALSE(window);
}

TEST_F(Tracker, BannersGoByThemselves) {
  // The finish banner comes twice, to show that it can open again after it has been closed.
  for (std::string_view opening : {N::OPEN_TASKFINISHPANEL, N::OPEN_TASKFINISHPANEL, N::OPEN_BOSS_COMING}) {
    Notify(opening);
    Run(0.8f);
    ASSERT_TRUE(View<NewTaskHasFinishPanel>()) << opening;
    EXPECT_GT(View<NewTaskHasFinishPanel>()->m_Img->ShownAlpha(), 0);
    Notify(N::CLOSE_TASKFINISHPANEL);
    EXPECT_TRUE(Until([] { return !View<NewTaskHasFinishPanel>(); }, 3));
  }
}

TEST_F(Tracker, TheProgressBarFollowsTheMainLine) {
  const auto widget = SceneNode::Make("Progress", RefTo(&panel->Node()));
  const auto progress =
      SceneNode::Copy(Assets::Load<SceneNode>("UI/NewTask/MainLineTaskProcess"), widget)->Get<MainLineTaskProcess>();
  // The part after the bar is the percentage, so "2|57" reads as 57%.
  EditRow<NewTaskPo>(5500060).knightIslandRate = "2|57";
  GiveQuests({{.id = 5500060}});
  Run(2);
  EXPECT_EQ(progress->m_TxtRate->GetText(), "57%");
  // Changed under a held quest and without a notification, so the widget has to notice the new
  // rate by itself. At 100 a text takes the place of the percentage.
  EditRow<NewTaskPo>(5500060).knightIslandRate = "3|100";
  EXPECT_TRUE(Until([&] { return progress->m_GoBarLight->Active(); }, 2)) << "when a spark arrives";
  Run(2);
  EXPECT_EQ(progress->m_TxtRate->GetText(), TextOf(21801506));
  EXPECT_TRUE(progress->m_NewEffect->Active());
  RemoveQuest(5500060);
  Run(1);
  EXPECT_FALSE(progress->m_TxtRate->Node().ActiveInScene());
}

TEST_F(Tracker, AMonsterOffTheScreenOrBehindAWindowIsPointedOutLater) {
  // The list shares this object, so moving worldPos later also moves the queued monster. The delay
  // of 0.2 seconds is well within each half second run below.
  const auto entry = New<FocusParam>(FocusParam{.delay = 0.2f, .worldPos = {150, 0, 50}});
  Facade::Proxy<FocusMonsterProxy>()->FocusList = {entry};
  FindMediator<FocusMonsterMediator>()->ShowView();
  Run(0.5f);
  EXPECT_FALSE(entry->isDone);
  entry->worldPos = TestScene().at;
  Notify(N::OPEN_TASKPANEL, 0);
  FindMediator<FocusMonsterMediator>()->ShowView();
  Run(0.5f);
  // The monster is at a visible place now, but the window covers it. It must stay undone, so that
  // a later ShowView can still point it out.
  EXPECT_FALSE(entry->isDone);
  UIManager::HideUI(View<NewTaskPanel>()->uiAssetName());
  Run(0.5f);
  FindMediator<FocusMonsterMediator>()->ShowView();
  Run(0.5f);
  const auto mask = View<FocusMonster>()->m_mask;
  EXPECT_TRUE(mask->Active());
  EXPECT_TRUE(Until([&] { return !mask->Active(); }));
}

TEST_F(Tracker, AMonsterThatANoviceShouldNoticeIsPointedOutOnce) {
  const std::string here = std::to_string(SceneController::curScenePo->id);
  EditRow<SystemParamPo>(314).param = here;
  EditRow<NewMonsterPo>(TestCharacter::kWolf).sceneGuidance = 1;
  EditRow<NewMonsterPo>(TestCharacter::kWolf).guidanceParm = "200";
  // Too high a level for guidance: two seconds pass without the view. The level is then set to 3
  // without any notification, and the same monster gets pointed out.
  MyRole().level = 20;
  Appear({});
  EXPECT_FALSE(Until([] { return bool(View<FocusMonster>()); }, 2));
  MyRole().level = 3;
  EXPECT_TRUE(Until([] { return View<FocusMonster>() && View<FocusMonster>()->m_mask->Active(); }, 5));
  EXPECT_TRUE(Until([] { return !View<FocusMonster>()->m_mask->Active(); }, 5));
  // The monster and the low level are unchanged, so five quiet seconds show that it isn't pointed
  // out again.
  EXPECT_FALSE(Until([] { return View<FocusMonster>()->m_mask->Active(); }, 5));
}

}  // namespace tracker_test
}  // namespace G

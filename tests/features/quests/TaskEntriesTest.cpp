/*
 * Drives quest entries through presses and reads back their texts, tips, announcements and sent
 * commands. The fixture stores a quest, binds the stored object to an entry from the object pool
 * and lets it settle; a test then presses the entry or its fly shoes, runs time on and looks at
 * what came of it. Walks, dialogs, fights and flights take game time, so their checks follow Run
 * or Until. What was heard or sent is used up as it is read, so the order of checks matters.
 */
#include "config/helpers/GameApp.h"
#include "engine/canvas/Canvas.h"
#include "features/items/ItemNotes.h"
#include "features/quests/FlyShoes.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/SimulationTaskVO.h"
#include "features/quests/chapters/ChapterForecastView.h"
#include "features/quests/tracker/MultiNewTaskItem.h"
#include "resource/bundles/AssetProxy.h"
#include "tests/GiveItem.h"
#include "tests/OpenFeature.h"
#include "tests/features/quests/QuestTest.h"
#include "ui/OwnNotes.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/dialogs/NpcDialogPanel.h"
#include "world/scene/SceneController.h"

namespace G {
namespace task_entries_test {

namespace N = NotificationConstant;
using Q = TestQuest;

class TaskEntries : public QuestTest {
 protected:
  // The quest's render cache vars pick the pooled node, while the caller names the component to
  // take from it, so Entry has to be one that this node carries.
  template <class Entry = MultiNewTaskItem>
  Ref<Entry> EntryOf(const Ptr<ITriggerTask>& quest) {
    const auto entry = ObjectPoolCacheable::Get(quest->GetRenderCacheVars(), layer)->template Get<Entry>();
    entry->SetData(quest);
    Settle();
    return entry;
  }
  // The entry is bound to the object that Quests() holds under the id, not to the TestQuest, so it
  // shows what the game made of the given data.
  template <class Entry = MultiNewTaskItem>
  Ref<Entry> Give(const TestQuest& quest) {
    GiveQuests({quest});
    return EntryOf<Entry>(Quests().GetTaskVO(quest.id));
  }
  // Held quests go first, so that the new one stands alone. The second of running time lets the
  // shoes' state catch up before a test reads or presses them.
  Ref<FlyShoes> ShoesFor(int id) {
    for (const int held : Held()) RemoveQuest(held);
    const auto entry = Give({.id = id});
    Run(1);
    return entry->m_FlyShoes;
  }
  // Quest, scene and place.
  static Ids AwaitFlight() {
    Run(1.5f);
    const auto sent = SentCommand(ProtocolIn::CMD_ROLE_FLY);
    // Braces fix the evaluation order from left to right, which the successive reads rely on; the
    // same calls as function arguments could run in any order. Without a command the result is
    // empty, so at() on it throws.
    return sent ? Ids{sent->ReadInt(), sent->ReadInt(), sent->ReadInt(), sent->ReadInt(), sent->ReadInt()} : Ids{};
  }
  // Plays the server's reply to a flight, stamped msAgo milliseconds before the present server
  // time; a larger value means an older flight.
  static void TellFlown(int msAgo) { Receive(ProtocolOut::CMD_FLYSHOES_INFO, GameApp::getServerTime() - msAgo); }

  const Ref<SceneNode> layer = RefTo(&UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node());
  // Listens from the fixture's construction, before any press. Take empties it, which is why the
  // loop over the kinds can expect a single id each time.
  Heard started{N::OnClick_Task_Navigation};
};

TEST_F(TaskEntries, EachKindHasItsLinesAndItsAnswerToASecondClick) {
  // pass follows the quest's name, count follows its description, and scolds tells whether the
  // second click brings a tip. With finishNum 3 the pass reads one higher, and count 2 of target 5
  // gives 2/5: type 4 shows "(4/10)" and "：2/5", type 7 only the pass.
  const struct {
    int type;
    std::string pass, count;
    bool scolds;
  } kinds[] = {{1, "", "：2/5", false},        {2, "", "：2/5", false},      {4, "(4/10)", "：2/5", true},
               {12, "", "：2/5", true},        {7, "(4/10)", "", true},      {8, "", "：2/5", true},
               {9, "(4/100)", "：2/5", false}, {15, "", "：2/5", false},     {18, "", "：2/5", true},
               {19, "", "：2/5", false},       {35, "(4/20)", "：2/5", true}};
  std::vector<QuestRow> rows;
  for (const auto& kind : kinds) {
    // The type doubles as the row id, so Find by type gets the matching row. Condition, target and
    // description are the same throughout, which leaves the type to account for the differences.
    rows.push_back({.id = kind.type, .type = kind.type, .condition = 748, .target = 5, .description = 11310002});
  }
  GiveRows(rows);
  for (const auto& [type, pass, count, scolds] : kinds) {
    SCOPED_TRACE(type);
    const auto entry = Give({.id = type, .count = 2, .finishNum = 3});
    EXPECT_EQ(entry->m_TxtTaskName->GetText(), std::string(Find<NewTaskPo>(type)->name().Text()) + pass);
    EXPECT_EQ(entry->m_TxtTaskDes->GetText(), Format(TextOf(11310002), 5) + count);
    EXPECT_EQ(entry->GetRectTransformSize(), (Vector2{220, entry->m_TxtTaskDes->PreferredHeight() + 43}));
    Press(entry->m_RectBg);
    // No time passes between the presses, so the second meets a quest already under way. It must
    // not announce the navigation again, whatever the kind; only the tip differs.
    Press(entry->m_RectBg);
    EXPECT_EQ(started.Take<int>(), Ids{type});
    EXPECT_EQ(Tips(), scolds ? TextOf(22500103) : "");
  }
}

TEST_F(TaskEntries, ATalkQuestRunsFromTheClickToItsReport) {
  Appear({.id = 7, .kind = RoleType::NPC, .row = Find<NewTaskPo>(Q::kTalk)->endNpcId, .at = {56, 0, 50}});
  Press(Give({.id = Q::kTalk})->m_RectBg);
  // A fatal check, because the lines below dereference the view. Up to 30 seconds are allowed for
  // the hero to walk to the NPC.
  ASSERT_TRUE(Until([] { return bool(View<NpcDialogPanel>()); }, 30));
  Run(1);
  Press(View<NpcDialogPanel>()->m_GoBtnSkip);
  Run(0.5f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 701, Q::kTalk));
}

TEST_F(TaskEntries, ATalkQuestLeadsThroughItsLinesAndItsChapterToTheHandIn) {
  constexpr int kQuest = 5500070;
  const auto hero = EnterScene({.id = TestScene::kCity});
  const int guard = Find<NewTaskPo>(kQuest)->endNpcId;
  // The guard appears at the place the proxy gives for him, so the walk's goal and the NPC
  // coincide and the distance check below is meaningful.
  const Vector3 post = NewTaskProxy::getNpcPosition(TestScene::kCity, guard);
  Appear({.id = 7, .kind = RoleType::NPC, .row = guard, .at = post});
  const auto main = UIManager::GetCanvasLayer(CanvasLayerOption::Main);
  Press(Give({.id = kQuest})->m_RectBg);

  ASSERT_TRUE(Until([] { return bool(View<NpcDialogPanel>()); }, 30));
  EXPECT_LT(Length(hero->Position() - post), 5);
  EXPECT_EQ(View<NpcDialogPanel>()->GetShowImpl().m_TxtInfo->GetText(), TextOf(11330041));
  EXPECT_FALSE(main->Node().Active());
  Press(View<NpcDialogPanel>()->m_GoNextClick);

  ASSERT_TRUE(Until([] { return bool(View<ChapterForecastView>()); }));
  Run(1);
  EXPECT_FALSE(main->Node().Active());
  // The report has to wait until the chapter view is gone; sending it while the view still shows
  // would hand the quest in too early. The main layer stays hidden just as long.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TASK_NOTIFY));
  ASSERT_TRUE(Until([] { return !View<ChapterForecastView>(); }));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 701, kQuest));
  EXPECT_TRUE(main->Node().Active());

  // Made only now, so that it hears nothing but the completion caused by the removal.
  Heard completed(N::TASK_COMPLETE);
  RemoveQuest(kQuest);
  EXPECT_EQ(completed.Take<int>(), Ids{kQuest});
  EXPECT_EQ(Held(), Ids{});
}

TEST_F(TaskEntries, AClickOnANewMainQuestStartsItAndEndsItsEffects) {
  Script::Get(Q::kWolves)->SetGainNewEffectState(true);
  const auto entry = Give<MultiNewTaskMainLineItem>({.id = Q::kWolves});
  // Renders by hand, so the three marks reflect the present state without time running on. The
  // press flips all of them, from (false, true, true) to (true, false, false).
  const auto shown = [&] {
    entry->OnRender();
    return std::tuple(entry->m_GoAutoExec->Active(), entry->m_GoNewEffect->Active(), entry->m_GoGuideEffect->Active());
  };
  EXPECT_EQ(shown(), std::tuple(false, true, true));
  Press(entry->m_RectBg);
  EXPECT_EQ(shown(), std::tuple(true, false, false));
  Run(1.5f);
  Press(entry->m_RectBg);
  // Still one after 1.5 seconds, and again after 2: clicks during the walk must not start the
  // navigation anew.
  EXPECT_EQ(started.Times(), 1);
  Run(0.5f);
  Press(entry->m_RectBg);
  EXPECT_EQ(started.Times(), 1);
}

TEST_F(TaskEntries, AClickLeadsToTheWolvesAndFightsUntilTheQuestIsDone) {
  Heard fight(N::ROLE_CONTROL_SWITCH_AUTO_BATTLE);
  Press(Give({.id = Q::kWolves})->m_RectBg);
  // Each poll takes what was heard since the one before, so nothing is left over when the quest is
  // removed and the final check can demand exactly one false.
  ASSERT_TRUE(Until([&] { return std::ranges::count(fight.Take<bool>(), true) > 0; }, 60));
  EXPECT_GT(SceneController::CurrentHero()->Position().x, 120);
  RemoveQuest(Q::kWolves);
  EXPECT_EQ(fight.Take<bool>(), std::vector{false});
}

TEST_F(TaskEntries, AClickLeadsToTheHerbAndReportsItsCollecting) {
  constexpr int kQuest = 5500030, kHerb = 201001603;
  Appear({.id = 7, .kind = RoleType::NPC, .row = kHerb, .at = {30, 0, 70}});
  const auto entry = Give({.id = kQuest});
  Press(entry->m_RectBg);
  ASSERT_TRUE(Until([] { return GeneralOperationBox::IsRunning; }, 60));
  // Presses once a second while the collecting runs, to show that impatient clicks don't break it
  // off. Six rounds at most keep a failing run from looping forever.
  for (int i = 0; i < 6 && Script::IsNewTaskCondiActive(kQuest); ++i) {
    Press(entry->m_RectBg);  // in haste
    Run(1);
  }
  EXPECT_FALSE(Script::IsNewTaskCondiActive(kQuest));
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 748, kHerb));
}

TEST_F(TaskEntries, ABountyListsItsTargetsAboveItsBar) {
  const auto entry = Give<MultiNewTaskRewardItem>({.id = 5570010, .count = 3});
  EXPECT_EQ(
      entry->m_TxtTaskDes->GetText(),
      Format("{0}\n<color=#76D556>{1}3{2}</color>\n<color=#76D556>{3}20{4}</color>\n{5}\n", TextOf(22500436),
             TextOf(21801508), TextOf(21800051), TextOf(21801511), TextOf(21801507), Format(TextOf(22500437), "3/12")));
  // 3 of 12 is a quarter, so a width of 44 fits a full bar of 176.
  EXPECT_EQ(entry->m_ImgBar->Node().Rect()->Width(), 44);
  EXPECT_FLOAT_EQ(entry->GetRectTransformSize().y, entry->m_TxtTaskDes->PreferredHeight() + 33);
  EXPECT_FALSE(entry->m_FlyShoes);
}

TEST_F(TaskEntries, TheHearsayEntryAnswersEveryClick) {
  Heard opened(N::OPEN_RUMORV2PANEL);
  // Made directly and bound through EntryOf, since this entry stands for no quest held in
  // Quests(). Unlike the quests above, it must react to a second press too.
  const auto entry = EntryOf(New<SimulationTaskVO>());
  EXPECT_EQ(entry->m_TxtTaskDes->GetText(), TextOf(22500011));
  Press(entry->m_RectBg);
  Press(entry->m_RectBg);
  EXPECT_EQ(opened.Times(), 2);
}

TEST_F(TaskEntries, FlyShoesAreOfferedByFeatureRowAndBag) {
  EXPECT_FALSE(ShoesFor(Q::kShop)->Node().Active());
  OpenFeature(FlyShoes::kFeature);
  // The feature is open by now, so it is the quest's own row that keeps the shoes hidden here;
  // before, kShop lacked only the feature.
  EXPECT_FALSE(ShoesFor(Q::kBag)->Node().Active());
  const auto shoes = ShoesFor(Q::kShop);
  // With no shoes in the bag the add button shows, and it asks for the ways to get one pair: the
  // item id, then 1.
  Heard sources(N::SHOW_GET_WAY_VIEW);
  Press(shoes->m_BtnAdd);
  EXPECT_EQ(*sources.Take<List<int>>().at(0), (Ids{FlyShoes::FLY_SHOES_ID, 1}));
  GiveItem(FlyShoes::FLY_SHOES_ID, 6);
  Run(1);
  EXPECT_FALSE(shoes->m_BtnAdd->Node().Active());
  EXPECT_EQ(shoes->m_TxtCount->GetText(), "6");
}

TEST_F(TaskEntries, FlyShoesAskForAFlightToTheQuestsPlace) {
  OpenFeature(FlyShoes::kFeature);
  GiveItem(FlyShoes::FLY_SHOES_ID);
  Press(ShoesFor(Q::kShop)->m_ImgItem);
  EXPECT_EQ(Tips(), TextOf(21801504));
  Press(ShoesFor(Q::kSquare)->m_ImgItem);
  EXPECT_EQ(AwaitFlight(), (Ids{Q::kSquare, TestScene::kCity, 6000, 5000, 5500}));
  // The first flight has had no reply yet, so a further press must bring a tip instead of a second
  // command.
  Press(ShoesFor(Q::kWolves)->m_ImgItem);
  EXPECT_EQ(Tips(), TextOf(21801503)) << "another pair would be worn out for nothing";
  Press(Give({.id = Q::kWolves})->m_RectBg);
  EXPECT_EQ(Tips(), TextOf(21801505)) << "who walks isn't flown";
  // Ends the wait for the first flight, so that the loop's first press can send a command. The
  // loop does the same after each flight for the next one.
  TellFlown(3000);

  for (const auto& [quest, x, z] : {std::tuple(Q::kWolves, 14000, 4000), {5510060, 8050, 4000}}) {
    Press(ShoesFor(quest)->m_ImgItem);
    const Ids flight = AwaitFlight();
    // The goal may vary around the monsters: for the wolves, x from 13800 to 14200 passes. The
    // place of kSquare above is exact.
    EXPECT_NEAR(flight.at(2), x, 200);
    EXPECT_EQ(flight.at(3), 0);
    EXPECT_NEAR(flight.at(4), z, 200);
    TellFlown(3000);
  }

  // Fetched before the jump, because ShoesFor runs a second of game time and the hero has to be in
  // the air when the shoes are pressed.
  const auto shoes = ShoesFor(Q::kWolves);
  const auto hero = SceneController::CurrentHero();
  hero->DoJump();
  Press(shoes->m_ImgItem);
  EXPECT_EQ(Tips(), TextOf(21800135));
  // Lets the jump end, so that the next tip can only come from the recent flight.
  Run(3);
  // 2500 ms is too recent for another flight, and this press follows at once. In the loop the
  // reply was 3000 ms old and ShoesFor added another second.
  TellFlown(2500);
  Press(shoes->m_ImgItem);
  EXPECT_EQ(Tips(), TextOf(21801503));
  EXPECT_EQ(AwaitFlight(), Ids{});
}

}  // namespace task_entries_test
}  // namespace G

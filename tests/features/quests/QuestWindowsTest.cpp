/*
 * Checks the windows that quests and the guide open, with the real views and not only their
 * notifications. The fixture silences the tracker, raises the role to level 60 and opens the
 * features, so that a window stays shut only for reasons of its own. One test walks through the
 * conditions and compares the windows shown before and after a trigger; the others look at windows
 * built ahead for the guide and at a chapter of the trail.
 */
#include "config/records/NewGuidePo.h"
#include "engine/canvas/Canvas.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/skills/SkillMediator.h"
#include "features/cultivation/skills/SkillPanelMediator.h"
#include "features/pets/PetAttributeMediator.h"
#include "features/pets/PetNotes.h"
#include "features/pets/panel/PetPanelMediator.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/QuestScripts.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/trail/ExperienceMediator.h"
#include "features/welfare/trail/ExperienceMenuItem.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Welfare.h"
#include "tests/EditRow.h"
#include "tests/GiveRole.h"
#include "tests/OpenFeature.h"
#include "tests/features/quests/QuestTest.h"
#include "ui/Widgets.h"

namespace G {
namespace quest_windows_test {

namespace N = NotificationConstant;

// Where quests and the guide lead into the windows of other features.
class QuestWindows : public QuestTest {
 protected:
  QuestWindows() {
    StopTracker();
    GiveRole({.level = 60});
    // Opens the whole range of ids, both ends included.
    Ids features;
    for (int id = OpenSystemType::OPEN_SYSTEM_DRAGON_TOWER; id <= OpenSystemType::OPEN_SYSTEM_ROTATE_ACTIVITY_OPEN;
         ++id)
      features.push_back(id);
    OpenFeatures(features);
  }

  // True for a script with a single action and no way to walk. The try spans the whole function,
  // so a condition without a script counts as false instead of ending the loop of the caller.
  static bool OnlyPointsTheWay(const NewTaskPo& quest) try {
    const auto& script = QuestScripts::Of(quest);
    return script.path == QuestScript::Path::None && script.actions.size() == 1;
  } catch (const Fault&) {
    return false;  // a gap between the conditions
  }
  static std::set<std::string> WindowsShown() {
    std::set<std::string> names;
    for (const auto& view : UIManager::rootCanvas()->Node().AllBelow<BaseUIView>()) names.insert(view->uiAssetName());
    // A tip is no window, and one that pops up would otherwise pass for an opened one.
    names.erase("PopTip");
    return names;
  }
};

// Changes the condition of one row in place and triggers its script anew for each value that only
// points the way.
TEST_F(QuestWindows, AQuestThatOnlyPointsTheWayOpensAWindow) {
  using C = TaskFinishCondi;
  constexpr int kQuestWithChoice = 5500080, kDungeon = 2401;
  const std::set<C> withoutWindow = {// Only while their events run.
                                     C::LuckDraw, C::LuckyChance,
                                     // These turn to the server, or do nothing.
                                     C::ExpShilian, C::ExpShilianLayerNum, C::ExpShilianKillMonsterNum,
                                     C::SubmitFinishedTask, C::VIP};
  auto& quest = EditRow<NewTaskPo>(kQuestWithChoice);
  // Some conditions read these as numbers, so both get one that can be read.
  quest.para2 = quest.para3 = "102";
  int tried = 0;
  for (quest.taskCondition = int(C::Story); quest.taskCondition <= int(C::ShenBing); ++quest.taskCondition) {
    if (!OnlyPointsTheWay(quest)) continue;
    const C condition{quest.taskCondition};
    quest.para1 = condition == C::WuZheState ? kDungeon : 1;
    // Windows and boxes of the last round go first, since a window that is already open could not
    // count as newly opened.
    UIManager::CleanAllUIExcept();
    MessageBox::Hide();
    Run(0.5f);
    const auto before = WindowsShown();
    Script::Get(quest.id)->TriggerFunction();
    Run(0.5f);
    // True as soon as one window is shown that was not there before; windows that have closed in
    // between don't matter.
    const bool opened = !std::ranges::includes(before, WindowsShown());
    // Works both ways: a condition in the list that does open a window fails as well, so the list
    // can't go stale.
    EXPECT_NE(opened, withoutWindow.contains(condition)) << quest.taskCondition;
    Script::Reset();
    ++tried;
  }
  // Without this the test would also pass if the filter let nothing through.
  EXPECT_GT(tried, 70);
}

// Entering a scene with a fresh guide builds the inner views of pets and skills while their panels
// stay out of sight. They must still show up when asked for, and closing a panel must put it away
// as usual.
TEST_F(QuestWindows, WindowsBuiltAheadForTheGuideWaitUnseenAndWork) {
  GiveTable<NewGuidePo>(R"([1,0,"0",6,"","",0,""],[6,0,"3",29,"","",0,""],[29,0,"3",0,"","",0,""])");
  // The guide has to read the new table before the scene is entered, because that is where the
  // views are built.
  NewGuideProxy::Instance().Reset();
  EnterScene();
  Run(1);
  EXPECT_TRUE(UIManager::HasView("PetAttributeView") && UIManager::HasView("SkillView"));
  EXPECT_FALSE(View<PetPanelView>() || View<SkillPanelView>());

  Notify(N::PET_TAB_SHOW, 0);
  EXPECT_TRUE(View<PetAttributeView>());
  Press(View<PetPanelView>()->btnClose);
  Notify(N::SHOW_SKILL_PANEL, GlobalPanelEnum::SkillPanelIndex::WAIGONGSKILL);
  EXPECT_TRUE(View<SkillView>());
  Press(View<SkillPanelView>()->btnClose);
  Run(1);
  EXPECT_FALSE(View<PetPanelView>() || View<SkillPanelView>());
}

TEST_F(QuestWindows, AChapterOfTheTrailShowsHowFarThePlayerIs) {
  Notify(N::SHOW_EXPERIENCE_VIEW);
  const auto item = View<ExperienceView>()->menuItem;
  // For chapter 2, stage 1 shows neither mark, stage 4 shows it as running, and stage 5 with state
  // 2 as done. The same stage 4 counts as done for chapter 1, which lies behind the player.
  const struct {
    int chapter, stage, state;
    bool running, done;
  } cases[] = {{2, 1, 0, false, false}, {2, 4, 0, true, false}, {1, 4, 0, false, true}, {2, 5, 2, false, true}};
  for (const auto& [chapter, stage, state, running, done] : cases) {
    // The player's stage has to arrive first, as setState works out the marks from it.
    Receive(msg::S2CLilianInfo{.experienceId = stage, .state = state});
    item->setContextId(chapter);
    item->setState();
    EXPECT_EQ(std::pair(item->txtStage->Node().Active(), item->txtEnd->Node().Active()), std::pair(running, done))
        << chapter << " " << stage;
  }
}

}  // namespace quest_windows_test
}  // namespace G

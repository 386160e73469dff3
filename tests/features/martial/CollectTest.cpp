/*
 * Checks the art collection event: its quests as entries, the icons of the arts each one wants,
 * the countdown and the red point. The fixture opens the feature and starts a period, so a test
 * only adds slots, books and quests before opening the page. Icon states come from the bag and the
 * slots together, and completion from the quest list and the server's record of collected arts.
 */
#include "features/cultivation/CultivationNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/collect/WuXueCollectMediator.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/wire/ProtocolIn.h"
#include "tests/EnterScene.h"
#include "tests/GiveQuest.h"
#include "tests/OpenFeature.h"
#include "tests/features/martial/StudyTest.h"
#include "ui/dialogs/MessageBoxView.h"

class ArtCollection : public StudyTest {
 protected:
  static constexpr int kOuterTask = 5583201, kInnerTask = 5583202;

  ArtCollection() {
    OpenFeature(G::OpenSystemType::OPEN_SYSTEM_WUXUECOLLECT);
    // 33 hours and 2 seconds lie just above a full hour, so that a run of a few seconds is enough
    // to change the hour shown.
    Receive(msg::S2CWuXueCollectPeriod{.period = 1, .plusTime = 33 * 3600 + 2});
  }
  static G::WuXueCollectProxy& Event() { return G::WuXueCollectProxy::Instance(); }
  void Open() { page = Host<G::WuXueCollectView>(G::NotificationConstant::SHOW_WUXUECOLLECT_VIEW); }
  engine::Ref<G::WuXueCollectItem> Entry(int i) { return page->itemGroup->Child(i)->Get<G::WuXueCollectItem>(); }
  // A letter an icon: picture, replace, lock, or nothing.
  std::string Icons(int entry) {
    std::string looks;
    for (const auto& icon : Entry(entry)->Node().AllBelow<G::WuXueCollectIcon>()) {
      // The first match wins: a shown picture hides what the other marks say, and a replace mark
      // counts before a lock.
      looks += Shown(icon->imgIcon) ? 'P' : icon->replace->Active() ? 'R' : icon->unLock->Active() ? 'L' : '-';
    }
    return looks;
  }

  engine::Ref<G::WuXueCollectView> page;
};

TEST_F(ArtCollection, EachIconTellsTheNextStep) {
  GiveSlots({TestBook{19, TestBook::kOuter3, 4, 2}, TestBook{20, kOuter, 2, 1}, {}, {}});
  GiveBooks({{1, kOuter2, 1, 1}, {2, kOuter2, 2, 0}, {3, kOuter2, 2, 1}, {4, kInner, 2, 1}});
  // One is an art of a foreign school and the other is of the art already worn in slot 2, so
  // neither may bring a further icon to the replace state.
  for (const int item : {TestBook::kForeign, kOuter}) GiveBook({item, item, 2, 1});  // neither fits into a slot
  GiveQuests({{.id = kOuterTask, .count = 3}});
  Open();
  EXPECT_EQ(Icons(0), "PR-L");
  EXPECT_EQ(Entry(0)->texProgress->GetText(), "1/4");
  EXPECT_TRUE(Entry(1)->finish->Active()) << "a quest that the server doesn't list";

  Heard skills(G::NotificationConstant::SHOW_SKILL_PANEL);
  Press(Entry(0)->wuxueList.at(2));
  EXPECT_EQ(Lines(page->getWayGroup), (Texts{"武学领悟", "内门挑战"}));
  // Choosing a way closes the list of ways and leads to the skill panel.
  Press(page->getWayGroup->Child(0));
  EXPECT_FALSE(page->wayPanel->Active());
  EXPECT_EQ(skills.Times(), 1);
}

TEST_F(ArtCollection, AnArtInTheBagOffersTheWayToItsSlot) {
  OpenAllFeatures();
  GiveSlots({{}, {}, {}, {}});
  GiveBooks({{3, kOuter2, 2, 1}});
  GiveQuests({{.id = kOuterTask}});
  Open();
  Heard skills(G::NotificationConstant::SHOW_SKILL_PANEL);
  Press(Entry(0)->wuxueList.at(0));
  // Pressing the icon merely raises a question. The skill panel is asked for once the player
  // agrees.
  EXPECT_EQ(skills.Times(), 0);
  Press(View<G::MessageBoxView>()->btnOk);
  EXPECT_EQ(skills.Times(), 1);
}

TEST_F(ArtCollection, ACompleteTaskComesFirstAndLightsThePoint) {
  EnterScene();  // the quest list is announced only there
  // The server reports kInner as collected for the inner quest. Its picture is therefore shown
  // although neither bag nor slots hold the book.
  Receive(msg::S2CWuXueCollectFinishTask{{{kInnerTask, {kInner}}}});
  // The inner quest is given second but must become entry 0, as the complete one; its receive
  // button submits kInnerTask below.
  GiveQuests({{.id = kOuterTask}, {.id = kInnerTask, .count = 2}});
  EXPECT_TRUE(Until([] { return G::RedPointMgr::IsRedPointActive(G::RedPointType::COLLECT_WUXUE); }, 3));
  Open();
  EXPECT_EQ(Icons(0), "P-");
  Press(Entry(0)->btnReceive);
  EXPECT_TRUE(WasSent(G::ProtocolIn::CMD_TASK_SUBMIT, kInnerTask));
  // A period message with default values ends the event. The red point must then go out although
  // the reward has not been confirmed.
  Receive(msg::S2CWuXueCollectPeriod{});
  EXPECT_TRUE(Until([] { return !G::RedPointMgr::IsRedPointActive(G::RedPointType::COLLECT_WUXUE); }, 2)) << "over";
}

TEST_F(ArtCollection, TheTimeRunsOut) {
  Open();
  // 33 hours are 1 day and 9 hours. After 4 seconds less than 33 hours remain, and the text drops
  // to 8 hours.
  EXPECT_EQ(page->texEndTimer->GetText(), "1天09小时");
  Run(4);
  EXPECT_EQ(page->texEndTimer->GetText(), "1天08小时");
  Receive(msg::S2CWuXueCollectPeriod{.period = 2, .plusTime = 2});
  EXPECT_TRUE(Event().IsOpen());
  // The 2 seconds left run out on the client's own clock; no message from the server is needed to
  // close the event.
  Run(3);
  EXPECT_FALSE(Event().IsOpen());
}

/*
 * Checks the word exchange and the hub window that hosts it next to other events. Server day,
 * clock, items and exchange counts are set from outside, and the event's period, the red point,
 * the texts and the buying requests have to follow from them. The fixture opens the words and the
 * martial arts features up front, yet the arts page appears only after the server has sent its
 * period, so the hub starts with the words in most tests. Set reads from the open window and needs
 * Open to have been called.
 */
#include "config/helpers/GameApp.h"
#include "features/events/CarnivalProxy.h"
#include "features/events/CumulativeProxy.h"
#include "features/events/EventNotes.h"
#include "features/events/carnival/CarnivalMediator.h"
#include "features/events/cumulative/CumulativeMediator.h"
#include "features/games/GameNotes.h"
#include "features/games/WordCollectProxy.h"
#include "features/games/collect/CollectMediator.h"
#include "features/games/collect/WordCollectMediator.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/martial/collect/WuXueCollectMediator.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Games.h"
#include "net/messages/Martial.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"

// On the server's ninth day at noon; the first period lasts from the eighth to the tenth.
class WordCollection : public GameTest {
 protected:
  static constexpr int kFirstWord = 108601, kSecondWord = 108602, kLastWord = 108604;

  WordCollection() {
    GiveRole({.level = 20});
    G::GameApp::serverDayAt0 = 9;
    OpenFeatures({G::OpenSystemType::OPEN_SYSTEM_WORDCOLLECT, G::OpenSystemType::OPEN_SYSTEM_WUXUECOLLECT});
  }
  static G::WordCollectProxy& Event() { return G::WordCollectProxy::Instance(); }
  static void Open() { Notify(G::NotificationConstant::SHOW_COLLECT_VIEW); }
  static engine::Ref<G::WordCollectItem> Set(int i) {
    return View<G::WordCollectView>()->itemGroup->Child(i)->Get<G::WordCollectItem>();
  }
  static void GiveCount(int row, int count) { Receive(msg::S2CWordCollectList{{{row, count}}}); }
  // The second lets the red point catch up with the items and counts given just before.
  static bool Lit() {
    Run(1);
    return G::RedPointMgr::IsRedPointActive(G::RedPointType::COLLECT_WORD);
  }
};

TEST_F(WordCollection, ThePeriodFollowsFromDayAndHour) {
  const std::array<int, 4> kCases[] = {
      // day, hour, period, seconds left
      {6, 12, 0, 0}, {6, 3, 1, 93 * 3600}, {10, 23, 1, 3600}, {10, 3, 0, 0}, {28, 12, 2, 12 * 3600},
  };
  for (const auto& [day, hour, period, left] : kCases) {
    // One proxy serves all the cases, so what it holds from the case before is cleared before the
    // day and time change.
    Event().Reset();
    G::GameApp::serverDayAt0 = day;
    // kNow is noon, so hour 3 goes back 9 hours, counted in milliseconds.
    G::GameApp::SetCurrentTime(kNow + (hour - 12) * 3600'000);
    EXPECT_EQ(std::pair(Event().Period(), Event().EndTimer()), std::pair(period, left)) << day << " " << hour;
  }
}

TEST_F(WordCollection, ASetIsExchangedUpToItsLimit) {
  GiveItem(kFirstWord, 4);
  GiveItem(kSecondWord, 2);
  Open();
  EXPECT_EQ(View<G::WordCollectView>()->itemGroup->ChildCount(), 3);
  // The set costs 1 of the first word and 3 of the second. With 4 and 2 in the bag one is green
  // and one red, and no red point may light until the third arrives.
  EXPECT_EQ(Set(0)->costs.at(0)->GetText(), "<color=#3CBE2A>4</color>/1");
  EXPECT_EQ(Set(0)->costs.at(1)->GetText(), "<color=#ff0000>2</color>/3");
  EXPECT_FALSE(Set(0)->itemList.at(2)->Node().Active());
  EXPECT_FALSE(Lit());
  EXPECT_EQ(View<G::WordCollectView>()->texEndTimer->GetText(), "1天11小时59分钟");

  GiveItem(kSecondWord, 1);
  EXPECT_TRUE(Lit());
  Press(Set(0)->btnExchange);
  const auto bought = Sent<msg::C2SWordCollectBuy>();
  EXPECT_EQ(std::pair(bought->wordCollectId, bought->num), std::pair(1, 1));
  // Two exchanges use up the limit of the first set. The message about row 2 that follows carries
  // nothing on row 1 and must not reset its count.
  GiveCount(1, 2);
  GiveCount(2, 0);
  EXPECT_EQ(Set(0)->texCount->GetText(), "剩余次数：0");
  EXPECT_FALSE(Set(0)->btnExchange->Node().Active());
  EXPECT_FALSE(Lit());
}

TEST_F(WordCollection, ASetWithoutALimitNeedsItsWordsAndThePeriod) {
  // Seven exchanges on record don't block this set, since it has no limit; the words and the
  // period are what decide.
  GiveCount(3, 7);
  Open();
  Press(Set(2)->btnExchange);
  EXPECT_EQ(Tips(), "道具不足");
  GiveItem(kLastWord, 5);
  Press(Set(2)->btnExchange);
  EXPECT_EQ(Sent<msg::C2SWordCollectBuy>()->wordCollectId, 3);

  Tips();
  // The window is still open and the words are there, but the day after the period ends it. The
  // press must check the period anew and send nothing.
  G::GameApp::serverDayAt0 = 11;
  Press(Set(2)->btnExchange);
  EXPECT_EQ(Tips(), "活动结束");
  EXPECT_FALSE(Sent<msg::C2SWordCollectBuy>());
}

TEST_F(WordCollection, TheHubPrefersTheArtsAndClosesAllItsPages) {
  Receive(msg::S2CWuXueCollectPeriod{.period = 1, .plusTime = 3600});
  Open();
  const auto hub = View<G::CollectView>();
  EXPECT_TRUE(View<G::WuXueCollectView>());
  // The carnival hasn't been opened as a feature, so its toggle is hidden.
  EXPECT_FALSE(hub->toggles.at(2)->Node().Active());
  Press(hub->toggles.at(1));
  EXPECT_TRUE(View<G::WordCollectView>() && !View<G::WuXueCollectView>());

  // Closing the hub sends the close notification even for a page that was never shown, so the hub
  // needn't know which pages exist.
  Heard neverLoaded(G::NotificationConstant::CLOSE_CUMULATIVE_COST_VIEW);
  Press(hub->btnClose);
  EXPECT_EQ(neverLoaded.Times(), 1);
  EXPECT_FALSE(hub || View<G::WordCollectView>());
  // Reopened, the hub picks by preference again and doesn't return to the words page that was open
  // last.
  Open();
  EXPECT_TRUE(View<G::WuXueCollectView>());
}

TEST_F(WordCollection, TheHubHostsTheOtherEventsWithTheSpendingOneFirst) {
  OpenFeature(G::OpenSystemType::OPEN_SYSTEM_CARNIVAL);
  G::CarnivalProxy::Instance().endTimer = 60;
  // All the events run now, the words included by the fixture's day, so the page that opens shows
  // which one has priority.
  G::CumulativeRechargeProxy::Instance().state.period = G::CumulativeCostProxy::Instance().state.period = 1;
  Open();
  EXPECT_TRUE(View<G::CumulativeCostView>());
  Press(View<G::CollectView>()->toggles.at(3));
  EXPECT_TRUE(View<G::CumulativeRechargeView>());
  Press(View<G::CollectView>()->toggles.at(2));
  EXPECT_TRUE(View<G::CarnivalView>());
}

/*
 * Tests two displays of the role's buffs: the list window, opened by a notification that carries
 * them, and the row, which is handed them directly. Both leave out some buffs and go on following
 * the collection in RoleInfoProxy after they were shown. Run moves the clock, so the expected
 * times are what is left after it.
 */
#include "engine/assets/Sprite.h"
#include "engine/canvas/Canvas.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/OwnNotes.h"
#include "hud/buffs/BuffListViewMediator.h"
#include "hud/buffs/BuffView.h"
#include "tests/GameTest.h"
#include "ui/Widgets.h"

namespace G {

class BuffList : public GameTest {
 protected:
  static constexpr int kWorld = 4000001, kWithoutIcon = 4000003, kStun = 4110071, kRoot = 4110073, kRage = 4110074;

  static void Give(const BufferVO& buff) { RoleInfoProxy::Instance()->addBuff(buff); }
  static const RoleInfoProxy::Buffs& Buffs() { return RoleInfoProxy::Instance()->getBuffs(); }
  // Collected afresh on each call, since entries come and go. The window must be open.
  static std::vector<Ref<BuffListItemView>> Entries() {
    return View<BuffListView>()->root->AllBelow<BuffListItemView>();
  }
  static void Open() { Notify(NotificationConstant::BUFF_LIST_VIEW_OPEN, Buffs()); }
};

TEST_F(BuffList, DescribesTheBuffsThatHaveAnIconAndCountsThemDown) {
  Give({.id = kStun, .remainTime = 60});
  Give({.id = kWithoutIcon, .remainTime = 30});
  // Level and overlay count both stay with the buff, whose description is worded with numbers.
  Give({.id = kRage, .remainTime = 93700, .skillLv = 5, .overlayCount = 3});
  // No remaining time is given, so a fixed text takes the place of the countdown; the negative
  // value is shown as 0%.
  Give({.id = kWorld, .param = -5});
  Give({.id = kRoot, .remainTime = 3603});
  Open();
  Run(2.4f);

  const auto entries = Entries();
  // Five were given. The one without an icon is skipped and the rest keep their order.
  ASSERT_EQ(entries.size(), 4u);
  EXPECT_EQ(entries.at(0)->icon->GetSprite()->name, "buff_xuanyun");
  EXPECT_EQ(entries.at(0)->txtName->GetText(), "眩晕");
  EXPECT_EQ(entries.at(0)->txtDes->GetText(), TextOf(17841171));
  // Fractions are cut: 60 - 2.4 = 57.6 shows 57, and 93700 - 2.4 gives 93697 whole seconds, or
  // 26:01:37.
  EXPECT_EQ(entries.at(0)->txtTime->GetText(), "00:57");
  EXPECT_EQ(entries.at(1)->txtDes->GetText(), "攻击提升60点，致命几率提升1.5%");
  EXPECT_EQ(entries.at(1)->txtTime->GetText(), "26:01:37");
  EXPECT_EQ(entries.at(2)->txtDes->GetText(), "获得的经验提升0%");
  EXPECT_EQ(entries.at(2)->txtTime->GetText(), TextOf(21801416));
  // 3600 whole seconds are left, still written as minutes; hours need more than that.
  EXPECT_EQ(entries.at(3)->txtTime->GetText(), "60:00");

  Press(View<BuffListView>()->btnClose);
  EXPECT_FALSE(View<BuffListView>());
}

TEST_F(BuffList, FollowsTheBuffsAndClosesWithTheLast) {
  Give({.id = kWithoutIcon, .remainTime = 30});
  Open();
  EXPECT_FALSE(View<BuffListView>());

  Give({.id = kStun, .remainTime = 60});
  // A new buff fills an open window but does not open a closed one.
  EXPECT_FALSE(View<BuffListView>());
  Open();
  Give({.id = kRoot, .remainTime = 60});
  EXPECT_EQ(Entries().size(), 2u);
  for (const int id : {kStun, kRoot}) RoleInfoProxy::Instance()->delBuff(id);
  // The list is empty, yet the window stays, because the buff without an icon still counts. It
  // closes when that one goes too.
  EXPECT_TRUE(Entries().empty());
  RoleInfoProxy::Instance()->delBuff(kWithoutIcon);
  EXPECT_FALSE(View<BuffListView>());
}

TEST_F(BuffList, TheRowShowsMarkedBuffsReportsClicksAndEmptiesItself) {
  const auto row =
      SceneNode::Make("Buffs", &UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node())->Add<BuffView>();
  int clicks = 0;
  row->onBuffAddHandler = [&] { ++clicks; };
  for (const int id : {kRoot, kRage}) Give({.id = id, .remainTime = 60});
  row->showBuff(Buffs());
  Run(3);

  // Of the two buffs just kRage is marked for the row.
  ASSERT_EQ(row->Node().ChildCount(), 1);
  const auto item = row->Node().Below<BuffItemView>();
  EXPECT_EQ(item->icon->GetSprite()->name, "buff_kuangbao");
  Press(item->button);
  EXPECT_EQ(clicks, 1);
  // Together with the 3 seconds above this passes the 60 that the buffs last.
  Run(60);
  EXPECT_TRUE(Buffs()->empty()) << "they have run out";

  RoleInfoProxy::Instance()->clearAllBuff();
  Run(3);
  EXPECT_EQ(row->Node().ChildCount(), 0);
}

}  // namespace G

/*
 * Checks the VIP system from the level the server reports to the window that shows it: privileges,
 * bag size, gifts, packs and tasks. Some tests ask the proxies directly, others open the window at
 * a given level and read it as text. Two replace a table, privileges or system parameters, so that
 * their numbers do not hang on the game's own data. Gift and pack lists from the server add to
 * what is known unless they carry isClear, and several tests rest on that order of messages.
 */
#include "config/records/SystemParamPo.h"
#include "config/records/VipPo.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Slider.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/VipExProxy.h"
#include "features/recharge/VipProxy.h"
#include "features/recharge/VipTaskProxy.h"
#include "features/recharge/vip/VIPView.h"
#include "features/recharge/vip/VipTaskMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "features/shop/ShopNotes.h"
#include "hud/main/MainRoleInforView.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Role.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/GiveQuest.h"
#include "tests/GiveTables.h"
#include "tests/GiveVip.h"
#include "tests/features/recharge/RewardsTest.h"

namespace G::viptest {

using enum VipSVO::Function;
using looks::Seen;

class Vip : public rewardstest::RewardsTest {
 protected:
  static constexpr int kLevel20 = 5580020, kWolves = 5580030;

  // A level for each list of privileges.
  static void GivePrivileges(std::initializer_list<const char*> levels) {
    std::string rows;
    int level = 0;
    for (const char* list : levels) {
      rows +=
          Format(R"({0}[{1}, {1}, 0, 0, "", "", "", "", "", "", "", 0, 0, 0, "{2}"])", level ? "," : "", level, list);
      ++level;
    }
    GiveTable<VipPo>(rows);
  }
  static Ref<VIPView> Open(int level) {
    GiveRole();
    GiveVip(level);
    Notify(NotificationConstant::SHOW_VIP_VIEW);
    return View<VIPView>();
  }
  static std::string Items(const Ref<LoopList>& list) {
    std::string items;
    for (const auto& cell : list->Cells()) items += Format(" {0}", cell->Get<ItemIconCell>()->itemPo->id);
    return items;
  }
  // The marks at the end are the red points of the page buttons: "<" means something waits on a
  // lower level, ">" on a higher one.
  static std::string Gift(const Ref<VIPView>& v) {
    return Seen(v->txtGiftTitle) + Items(v->giftList) + Shown(v->btnGet, " get") + Shown(v->hadGet, " taken") +
           Shown(v->upRedPoint, " <") + Shown(v->downRedPoint, " >");
  }
  static Ref<VipTaskItemView> Task(int i) { return View<VipTaskView>()->list->Cells().at(i)->Get<VipTaskItemView>(); }
  // A row in state1 shows nothing but its background text, so the other labels are left out for
  // it.
  static std::vector<std::string> Tasks() {
    std::vector<std::string> lines;
    for (const auto& cell : View<VipTaskView>()->list->Cells()) {
      const auto t = cell->Get<VipTaskItemView>();
      lines.push_back(t->state1->Active() ? Seen(t->txtBg)
                                          : Seen(t->txtName) + " +" + Seen(t->txtVipExp) + Shown(t->btnGet, " get") +
                                                Shown(t->btnGetWay, " go") + Shown(t->btnToPay, " pay") +
                                                Shown(t->txtLoginTaskFinish, " over"));
    }
    return lines;
  }
};

// The request asks for two fields, the second with key 36. An answer counts only if it is about
// the player's own role and names key 36 among its fields; the first two answers fail one
// condition each, so the level stays 0.
TEST_F(Vip, TheLevelIsAskedForOnArrivalAndTakenFromItsOwnAnswerOnly) {
  EnterScene();
  const auto asked = Sent<msg::C2SFindRoleData>();
  EXPECT_EQ(asked->roleId, TestRole::kId);
  // An ASSERT, because reading the second field of a shorter list would throw.
  ASSERT_EQ(asked->fieldMap.size(), 2u);
  EXPECT_EQ(asked->fieldMap.at(1).key, 36);
  const auto vip = VipProxy::Instance();
  Receive(msg::S2CFindRoleData{.roleId = 5, .vipLv = 3, .fieldMap = {{.key = 36}}});
  Receive(msg::S2CFindRoleData{.roleId = TestRole::kId, .vipLv = 3, .fieldMap = {{.key = 35}}});
  EXPECT_EQ(vip->Level(), 0);
  GivePoint(ResourcePointType::VIP_EXP, 41);
  Receive(msg::S2CFindRoleData{.roleId = TestRole::kId, .vipLv = 2, .fieldMap = {{.key = 1}, {.key = 36}}});
  EXPECT_EQ(std::pair(vip->Level(), vip->LvExp), std::pair(2, 41));
  Run(1);
  EXPECT_EQ(View<MainRoleInforView>()->txtVip->GetText(), "2");

  // No level 77 exists, so one error is caught and the old level stays. The error is taken out
  // once it has been counted.
  Receive(msg::S2CVipLvUp{.lv = 77});
  EXPECT_EQ(engine::Output::Caught().size(), 1u);
  TakeCaught();
  EXPECT_EQ(vip->Level(), 2);
  LogOut();
  EXPECT_FALSE(vip->m_CurrentVip || vip->VipDetect(WorldChannelChat, true));
}

// Code 14 gives bag rows, 3 purchases per product and 31 shakes. Rows read 2, 1, 7 in the table
// but 2, 2, 7 from the proxy, because a lower number at a higher level does not take any away.
// Shakes follow the latest entry instead: 5, then 3, and still 3 at level 3, which does not name
// them. The empty entry between two commas is skipped, and 701 must not mix with 700.
TEST_F(Vip, CountsAreTheLargestReachedAndValuesTheLatest) {
  GivePrivileges({"", "14|2,,31|5|1,3|700|4", "14|1,31|3,3|701|9,3|700|6", "14|7,3|700|8"});
  const auto vip = VipProxy::Instance();
  const struct {
    int level, rows, purchases, shakes;
  } cases[] = {{0, 0, 0, 0}, {1, 2, 4, 5}, {2, 2, 6, 3}, {3, 7, 8, 3}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.level);
    GiveVip(c.level);
    int rows = -1, purchases = -1;
    EXPECT_EQ(vip->VipDetect(BagMaxCount, rows, false), c.level > 0);
    EXPECT_EQ(vip->VipDetect(MallBuyMaxCount, 700, purchases, false), c.level > 0);
    EXPECT_EQ(std::tuple(rows, purchases, vip->GetCurVipFunctionCount(MoneyTree)),
              std::tuple(c.rows, c.purchases, c.shakes));
    EXPECT_FALSE(vip->VipDetect(MoneyTree, rows, false));  // of another kind
  }
  // Answers for level 2 although the player stands at 3 by now.
  EXPECT_EQ(std::pair(vip->FindVipSvoFromHead2Lv(BagMaxCount, 2), vip->FindVipSvoFromHead2Lv(MallBuyMaxCount, 2, 700)),
            std::pair(2, 6));
  EXPECT_EQ(vip->GetFunctionOpenLv(MoneyTree), 1);
  // No row names this privilege, and the result is one above the highest level in the table, 3.
  EXPECT_EQ(vip->GetFunctionOpenLv(LimitGift), 4);
  EXPECT_EQ(Tips(), "");
}

// A privilege may appear at several levels with different values, as 16 does with 0 and then 1. At
// VIP 1 two checks fail, and each leaves a line naming the level to reach. The purchase for level
// 3 is refused the same way, before any request is sent.
TEST_F(Vip, TheLowestLevelThatNamesAPrivilegeDecidesAndARefusalNamesTheHigherOnes) {
  GivePrivileges({"", "16|0,1|1", "16|1,5|2", "5|1"});
  const auto vip = VipProxy::Instance();
  GiveVip(1);
  EXPECT_TRUE(vip->VipDetect(OneKeyStrength, true));
  EXPECT_FALSE(vip->VipDetect(CreateGang, true));
  EXPECT_FALSE(vip->VipDetect2(SixYuanTicket, true));
  EXPECT_EQ(Tips(), "贵宾等级达到2级后开放\n贵宾等级达到3级后开放");
  vip->RequestBuy(3);
  EXPECT_EQ(Tips(), "贵宾等级达到3级后开放");
  EXPECT_FALSE(Sent<msg::C2SVipLvPackageBuy>());
  GiveVip(2);
  EXPECT_TRUE(vip->VipDetect2(SixYuanTicket, true));
  EXPECT_FALSE(vip->VipDetect(WorldChannelChat, true));
}

TEST_F(Vip, TheBagGrowsWithTheLevel) {
  const auto bag = ItemProxy::Instance();
  GiveVip(2);  // one more row for sale
  GiveBagCells(49);
  EXPECT_TRUE(bag->getCanUnlockCell(false));
  // One row for sale ends at 50 cells, so 49 can still grow and 50 cannot.
  GiveBagCells(50);
  EXPECT_FALSE(bag->getCanUnlockCell(false));
  EXPECT_EQ(bag->bagNum(), 50);
  GiveVip(3);  // two, and five cells for free
  EXPECT_TRUE(bag->getCanUnlockCell(false));
  // The five free cells count on top of the 50 bought ones and do not use up the rows for sale.
  EXPECT_EQ(bag->bagNum(), 55);
}

TEST_F(Vip, TheGiftsRedPointLeavesOutTheOwnLevelsFreeGift) {
  const msg::S2CVipDailyReward waiting{.reward = {{.key = 101001, .value = 1}}};
  GiveVip(0);
  Receive(waiting);
  EXPECT_FALSE(Lit(RedPointType::VIPGIFT));
  GiveVip(3);
  // The second list does not replace the first, so levels 1 and 2 are both taken. What remains is
  // the free gift of level 3, the player's own, and the daily reward. The point goes out with the
  // daily reward, which shows that the own level's gift does not light it.
  Receive(msg::S2CVipLvPackageList{.lvFree = {1}});
  Receive(msg::S2CVipLvPackageList{.lvFree = {2}});
  EXPECT_TRUE(Lit(RedPointType::VIPGIFT));
  Receive(msg::S2CVipDailyReward{});
  EXPECT_FALSE(Lit(RedPointType::VIPGIFT));
  // With isClear the list starts afresh: only level 2 is taken now, so the gift of level 1 is open
  // again and lights the point.
  Receive(msg::S2CVipLvPackageList{.lvFree = {2}, .isClear = true});
  EXPECT_TRUE(Lit(RedPointType::VIPGIFT));

  Receive(waiting);
  // Both kinds of state must go with the session. Otherwise level 2 would still count as taken and
  // the daily reward as waiting.
  LogOut();
  SignIn();
  GiveVip(2);
  EXPECT_TRUE(VipExProxy::Instance().IsFreeGiftCanBuy(2));
  EXPECT_FALSE(VipExProxy::Instance().IsHaveEveryDayReward());
}

TEST_F(Vip, TheWindowPagesUpToTheNextLevel) {
  const auto v = Open(2);
  GivePoint(ResourcePointType::VIP_EXP, 25);
  EXPECT_EQ(Seen(v->imgLevel) + " " + Seen(v->txtExp), "vip_Lv.2 25/100");
  EXPECT_FLOAT_EQ(v->expBar->Value(), 0.25f);
  // The window opens on the player's level and pages one level beyond it at most, so the second
  // press stays on vip3. Going up, the third press stays on vip1.
  for (int i = 0; i < 2; ++i) Press(v->btnPageDown);
  EXPECT_EQ(Seen(v->txtFunTitle) + Seen(v->txtModelName) + Seen(v->imgModel), "vip3特权锦衣-");
  for (int i = 0; i < 3; ++i) Press(v->btnPageUp);
  EXPECT_EQ(Seen(v->txtFunTitle) + Seen(v->txtModelName) + Seen(v->imgModel), "vip1特权门派神兵vip_sword");
  EXPECT_EQ(Seen(v->modelLevel->Below<Image>()), "vip_wenzi_2");

  std::vector<std::string> lines;
  // A privilege without a number leaves the first label empty and gets the wider text, 256 instead
  // of 240.
  for (const auto& line : v->funContent->AllBelow<VIPFunItem>()) {
    lines.push_back(
        Format("{0}|{1}|{2}", Seen(line->vipNoTxt), Seen(line->vipTxt), line->vipTxt->Node().Rect()->Width()));
  }
  EXPECT_EQ(lines, (std::vector<std::string>{"|开启一键强化|256",
                                             "<color=#ffcc00>1</color>|<color=#ffcc00></color>次额外摇钱，收益+2%|240",
                                             "1|次额外运功|240"}));

  GiveVip(5);
  // At vip5 there is no next level to page to, so the experience text is empty and the bar stands
  // full.
  for (int i = 0; i < 5; ++i) Press(v->btnPageDown);
  EXPECT_EQ(Seen(v->txtFunTitle) + Seen(v->txtModelName) + Seen(v->txtExp), "vip5特权锦衣");
  EXPECT_EQ(v->expBar->Value(), 1);
  Press(v->btnClose);
  EXPECT_FALSE(View<VIPView>());
}

TEST_F(Vip, TheFreeGiftMakesWayForTheDailyOne) {
  const auto v = Open(2);
  Press(v->btnSwitch);
  EXPECT_EQ(Seen(v->txtSwitch), "特权和任务");
  EXPECT_EQ(Gift(v), "vip2免费礼包 101003 102001 get <");
  Press(v->btnGet);
  const auto taken = Sent<msg::C2SVipLvPackageBuy>();
  // One request serves both purchases: lv names a paid pack and lvFree a free gift, and the one
  // not meant is 0.
  EXPECT_EQ(std::pair(taken->lv, taken->lvFree), std::pair(0, 2));
  // With the free gifts of 1 and 2 taken, the page turns to the daily gift. It reads as taken
  // until the server reports a waiting reward.
  Receive(msg::S2CVipLvPackageList{.lvFree = {1, 2}});
  EXPECT_EQ(Gift(v), "vip2每日礼包 101001 taken");
  Receive(msg::S2CVipDailyReward{.reward = {{.key = 101001, .value = 3}}});
  EXPECT_EQ(Gift(v), "vip2每日礼包 101001 get");
  Press(v->btnGet);
  EXPECT_TRUE(Sent<msg::C2SVipDailyRewardFetch>());

  Press(v->btnPageUp);
  // Another level's daily gift can be seen but offers no button. The mark points back to the own
  // level, where the reward still waits.
  EXPECT_EQ(Gift(v), "vip1每日礼包 101001 >");
  for (int i = 0; i < 2; ++i) Press(v->btnPageDown);
  EXPECT_EQ(Gift(v), "vip3免费礼包 101003 102001 <");
  EXPECT_FALSE(v->btnBuy->IsLive() || v->hadBuy->Active());
}

TEST_F(Vip, ThePackIsBoughtWithEnoughIngots) {
  Heard recharge(NotificationConstant::COMMERCETOTALVIEW_OPEN);
  const auto v = Open(2);
  Press(v->btnSwitch);
  EXPECT_EQ(Seen(v->txtPrice) + "/" + Seen(v->txtOldPrice) + Items(v->packList), "120/600 102002 104004");
  // One ingot short of 120 opens the recharge window instead of sending the purchase.
  GivePoint(ResourcePointType::SILVERINGOT, 119);
  Press(v->btnBuy);
  EXPECT_EQ(recharge.Take<int>(), std::vector{2});
  EXPECT_FALSE(Sent<msg::C2SVipLvPackageBuy>());
  GivePoint(ResourcePointType::SILVERINGOT, 120);
  Press(v->btnBuy);
  const auto bought = Sent<msg::C2SVipLvPackageBuy>();
  EXPECT_EQ(std::pair(bought->lv, bought->lvFree), std::pair(2, 0));

  const auto state = [&] { return Shown(v->btnBuy, "buy") + Shown(v->hadBuy, "bought"); };
  // Level 99 does not exist and must do no harm. The next list names only 1, yet the pack of level
  // 2 stays bought until a list with isClear leaves it out.
  Receive(msg::S2CVipLvPackageList{.lv = {2, 99}});
  Receive(msg::S2CVipLvPackageList{.lv = {1}});
  EXPECT_EQ(state(), "bought");
  Receive(msg::S2CVipLvPackageList{.lv = {1}, .isClear = true});
  EXPECT_EQ(state(), "buy");
}

// Rows are sorted by what can be done: rewards to take come first, then tasks still open, then
// finished ones, and the plain text row last. Every 10 jade recharged give a point, so 4 of 10
// still shows the single point to be earned, while 25 of 10 gives 2 and drops the rest.
TEST_F(Vip, TasksStandByTheirStateAndAreTaken) {
  EnterScene();
  Open(1);
  GiveQuests({{.id = kLevel20, .count = 12}, {.id = kWolves, .count = 9}});
  EXPECT_FALSE(Lit(RedPointType::VIPTASK));
  GiveQuests({{.id = kWolves, .count = 10}});
  Receive(msg::S2CVipProgress{.progress = 4});
  const auto rank = &RoleInfoProxy::GetRankLevelStrByLv;
  EXPECT_EQ(Tasks(), (std::vector<std::string>{"击败野狼(10/10) +5 get", "每充值10玉璧(4/10) +1 pay",
                                               Format("提升等级({0}/{1}) +3 go", rank(12), rank(20)),
                                               "每日登录(1/1) +2 over", TextOf(11100036)}));
  EXPECT_TRUE(Lit(RedPointType::VIPTASK));
  ForgetSent();
  Press(Task(0)->btnGet);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_SUBMIT, kWolves));
  // The server removes a quest once its reward is handed out, and the red point goes with it.
  RemoveQuest(kWolves);
  EXPECT_FALSE(Lit(RedPointType::VIPTASK));
  Receive(msg::S2CVipProgress{.progress = 25});
  EXPECT_FALSE(Lit(RedPointType::VIPTASK)) << "only quests count";
  EXPECT_EQ(Tasks().front(), "每充值10玉璧(25/10) +2 get");
  Press(Task(0)->btnGet);
  EXPECT_TRUE(Sent<msg::C2SVipProgressChange>());

  GiveVip(2);  // has another daily task
  EXPECT_EQ(Tasks().at(2), "每日登录(1/1) +4 over");
  // With the wolves gone, row 1 is the level task; its button leads elsewhere and closes the
  // window.
  Press(Task(1)->btnGetWay);
  EXPECT_FALSE(View<VIPView>());
}

TEST_F(Vip, WithoutARateTheRechargeTaskOnlyLeadsToPaying) {
  Heard recharge(NotificationConstant::COMMERCETOTALVIEW_OPEN);
  const auto v = Open(0);
  EXPECT_EQ(Seen(v->txtFunTitle), "vip1特权");
  // A rate that is not a number reads as 0. The row must then neither divide by it nor offer a
  // reward, so even 25 recharged leaves only the button for paying.
  GiveTable<SystemParamPo>(R"([606, "", "none"])");
  Receive(msg::S2CVipProgress{.progress = 25});
  EXPECT_EQ(Tasks().front(), "每充值0玉璧(25/0) +1 pay");
  Press(Task(0)->btnToPay);
  EXPECT_EQ(recharge.Take<int>(), std::vector{2});
  EXPECT_FALSE(View<VIPView>());
  LogOut();
  EXPECT_EQ(VipTaskProxy::Instance().Progress, 0);
}

}  // namespace G::viptest

/*
 * Tests the first recharge offer: its window with a tab per reward, the tip on the main screen,
 * and the window that opens by itself in a dungeon. GiveStates sends the server's packet, the
 * proxy keeps the reward states and the countdown, and an open window redraws from them. Rows left
 * out of a packet keep their state, so the steps of a test build on each other. Several results
 * depend on time, which Run moves forward.
 */
#include "boot/BootNotes.h"
#include "config/define/SystemParamType.h"
#include "config/records/FirstChargeRewardPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/LoopList.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/recharge/FirstRechargeProxy.h"
#include "features/recharge/FirstRechargeProxyNew.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/first/FirstRechargeMediator_New.h"
#include "features/recharge/widgets/FirstRechargeTips.h"
#include "features/shop/ShopNotes.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EditRow.h"
#include "tests/EnterScene.h"
#include "tests/features/recharge/RewardsTest.h"
#include "ui/helpers/KitLite.h"
#include "ui/previews/RoleShowModelView.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G::rewardstest {

class FirstRecharge : public RewardsTest {
 protected:
  static constexpr int kDay1 = 1, kDay1OfOthers = 2, kDay2 = 12, kDay3 = 13, kStep98 = 21, kStep328 = 22;

  // A state of -1 is not available yet, 0 is ready to claim and 1 is taken; seconds is how long
  // the offer still runs.
  static void GiveStates(const std::vector<std::pair<int, int>>& states, int seconds = 0) {
    std::vector<ByteArray> rows;
    for (const auto& [id, state] : states) rows.push_back(Bytes(Varint{id}, state));
    // The fields must keep the packet's order: amount, seconds, a 16-bit row count, then a block
    // per row that starts with the id as a varint.
    Receive(ProtocolOut::CMD_PAYAWARD_AWARDSTALL, 128, seconds, static_cast<std::int16_t>(rows.size()), rows);
  }
  static Ref<FirstRechargeView_New> Open() {
    Notify(N::FIRSTRECHARGEVIEWOPEN);
    return View<FirstRechargeView_New>();
  }
  static Ref<FirstRechargeDayItem> Tab(int i) {
    return View<FirstRechargeView_New>()->loop->Cells().at(i)->Get<FirstRechargeDayItem>();
  }
  static std::string Tabs() {
    std::string tabs;
    for (const auto& cell : View<FirstRechargeView_New>()->loop->Cells()) {
      const auto tab = cell->Get<FirstRechargeDayItem>();
      tabs += Shown(tab->selected, ">") + tab->onLabel->GetText() + Shown(tab->redPoint, "!") + " ";
    }
    return tabs;
  }
  static std::string Offered() {
    const auto v = View<FirstRechargeView_New>();
    return Shown(v->btnRecharge, "pay") + Shown(v->btnReceive, "claim") + Shown(v->claimed, "claimed") +
           Shown(v->dueTomorrow, "tomorrow") + Shown(v->dueOnThirdDay, "third");
  }
  static std::string Showing(const RewardShowcase& s) {
    return Shown(s.background, "stage ") + Shown(s.role, "model") + Shown(s.picture, "picture") +
           Shown(s.video, "video") + Shown(s.title, "title");
  }
};

TEST_F(FirstRecharge, ARewardGoesFromNotYetToReadyToTaken) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_CHARGE);
  // Ids 2 and 999 have no tab here, so the point stays dark although both are ready.
  GiveStates({{kDay1OfOthers, 0}, {999, 0}});
  EXPECT_FALSE(Lit(RedPointType::FIRST_RECHARGE_NEW));
  const auto v = Open();
  EXPECT_EQ(Tabs(), ">第1天 第2天 第3天 98尊享 328尊享 ");
  EXPECT_EQ(ItemsOf(v->items), "101008 100002x5000");

  GiveStates({{kDay1, 0}});
  EXPECT_TRUE(Lit(RedPointType::FIRST_RECHARGE_NEW));
  EXPECT_EQ(Seen(v->rewardCondition), "首日充值即领");
  Press(v->btnReceive);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_PAYAWARD_AWARDTYPE, kDay1));
  Receive(ProtocolOut::CMD_PAYAWARD_AWARDTYPE, 0);
  EXPECT_EQ(Tips(), TextOf(21800198));
  Receive(ProtocolOut::CMD_PAYAWARD_AWARDTYPE, 1);
  EXPECT_EQ(Tips(), TextOf(21800197));
  // Either answer only brings a tip. The button stays until a packet of states says that the
  // reward is taken.
  EXPECT_EQ(Offered(), "claim");

  GiveStates({{kDay1, 1}});
  EXPECT_FALSE(Lit(RedPointType::FIRST_RECHARGE_NEW));
  GiveStates({{kStep98, 0}});
  EXPECT_TRUE(Lit(RedPointType::FIRST_RECHARGE_NEW));
  // The choice goes to the first reward not yet taken, not to the first that is ready: day 2 is
  // chosen although 98尊享 has the red point.
  EXPECT_EQ(Tabs(), "第1天 >第2天 第3天 98尊享! 328尊享 ");

  GiveStates({{kDay2, 1}, {kDay3, 2}, {kStep98, 1}, {kStep328, 1}});
  EXPECT_EQ(Tabs(), "第1天 第2天 第3天 98尊享 >328尊享 ");  // the table's last
  const auto model = FirstRechargeProxyNew::Instance();
  // Day 1 was taken in an earlier packet and still counts. State 2 finishes a reward just as 1
  // does.
  EXPECT_FALSE(model->IsShowFirstRecharge());
  EXPECT_EQ(model->payAddMoney, 128);
  LogOut();
  EXPECT_TRUE(model->IsShowFirstRecharge());
  EXPECT_EQ(model->payAddMoney, 0);
}

TEST_F(FirstRecharge, LaterDaysTellWhenTheyAreDue) {
  Open();
  // Day 3 gets no state, so what it shows follows from the days before it: with day 1 ready it is
  // due on the third day, with day 1 taken and day 2 ready it is due tomorrow. The fourth tab asks
  // for payment in all three cases.
  const struct {
    int day1, day2;
    Lines offered;
  } cases[] = {{-1, -1, {"pay", "pay", "pay", "pay"}},
               {0, -1, {"claim", "tomorrow", "third", "pay"}},
               {1, 0, {"claimed", "claim", "tomorrow", "pay"}}};
  for (const auto& c : cases) {
    GiveStates({{kDay1, c.day1}, {kDay2, c.day2}});
    Lines offered;
    for (int i = 0; i < 4; ++i) {
      Press(Tab(i));
      offered.push_back(Offered());
    }
    EXPECT_EQ(offered, c.offered);
  }
  Heard shop(N::COMMERCETOTALVIEW_OPEN);
  Press(View<FirstRechargeView_New>()->btnRecharge);
  EXPECT_EQ(shop.Take<int>(), std::vector{2});
}

TEST_F(FirstRecharge, TheShowcaseFollowsTheKindOfTheRow) {
  EnterScene();
  // This is a reference into the view, so the window must stay open until the end of the test.
  const auto& showcase = Open()->showcase;
  Run(1);
  EXPECT_EQ(Showing(showcase), "stage model");
  EXPECT_TRUE(showcase.role->Model()->Name().starts_with("role_brocade"));  // the reward's dress
  EXPECT_EQ(showcase.role->modelRawImage->Box().Size(), Vector2(400, 400));
  EXPECT_EQ(showcase.role->modelRawImage->Node().Transform().LocalPosition(), Vector3(10, -20, 0));
  Press(Tab(3));
  EXPECT_EQ(Showing(showcase), "stage title");
  EXPECT_EQ(Seen(showcase.titleText), KitLite::GetQualityColorText(3, TextOf(17820002)));
  FirstChargeRewardPo film;
  // A row with nothing but a resource shows the video alone, without the stage.
  film.resourceId = "2";
  showcase.Show(film);
  EXPECT_EQ(Showing(showcase), "video");
  Run(0.5f);
  EXPECT_TRUE(showcase.video->Get<TextureImage>()->GetTexture());
  Press(Tab(1));
  Run(0.5f);
  EXPECT_EQ(Showing(showcase), "stage picture");
  EXPECT_EQ(Seen(showcase.picture), "show_pill");
}

TEST_F(FirstRecharge, TheOfferEndsWithItsTimeOrWithThePayment) {
  Heard ended(N::FIRST_RECHARGE_CLOSE_TIPS);
  const auto model = FirstRechargeProxyNew::Instance();
  GiveStates({{kDay1, -1}, {kDay2, 0}}, 3);
  Run(2.5f);
  // Whole seconds count down: after 2.5 of 3 seconds, two have been taken off and 1 is left.
  EXPECT_EQ(std::pair(model->firstPayOpenTime, ended.Times()), std::pair(1, 0));
  Run(3);
  EXPECT_EQ(std::pair(model->firstPayOpenTime, ended.Times()), std::pair(0, 1));
  GiveStates({{kDay1, 0}}, 600);
  Run(3);
  // Day 1 being ready tells that the payment was made. The time goes to -1 although 600 seconds
  // were sent, and the end is not announced a second time.
  EXPECT_EQ(std::pair(model->firstPayOpenTime, ended.Times()), std::pair(-1, 1));
}

TEST_F(FirstRecharge, TheMainScreenAdvertisesItOnceALogin) {
  EnterScene();
  OpenFeature(OpenSystemType::OPEN_SYSTEM_CHARGE);
  GiveStates({}, 600);
  Settle();
  const auto tip = View<FirstRechargeTips>();
  std::string digits;
  // The digit is what follows the common part of the sprite's name; sizeof includes the
  // terminating zero, hence the 1 taken off.
  for (const auto& digit : tip->power->AllBelow<Image>()) digits += Seen(digit).substr(sizeof "zhu_sc_shuzi" - 1);
  EXPECT_EQ(digits, "330");
  EXPECT_EQ(Showing(tip->showcase), "stage model");
  Press(tip);
  EXPECT_TRUE(View<FirstRechargeView_New>());
  GiveStates({}, 500);
  EXPECT_FALSE(tip->Node().Active());
}

TEST_F(FirstRecharge, TheWindowOpensItselfOnceInAListedDungeon) {
  constexpr int kListed = 4101;
  EditRow<SystemParamPo>(SystemParamType::EnterDungeonShowFirstRecharge).param = "4101|1";
  const auto opensIn = [](int dungeon) {
    EnterScene({.id = TestScene::kFlashback});
    MainDungeonProxy::Instance()->SetDungeonID(dungeon);
    Notify(N::CLOSE_LOADING_SCENE_VIEW);
    // The window is due 3 seconds after the loading screen closes: absent at 2.9, present at 3.1.
    Run(2.9f);
    EXPECT_FALSE(View<FirstRechargeView_New>());
    Run(0.2f);
    return View<FirstRechargeView_New>();
  };
  EXPECT_FALSE(opensIn(1));
  MainDungeonProxy::Instance()->SetDungeonID(kListed);
  Notify(N::CLOSE_LOADING_SCENE_VIEW);
  // The logout falls inside the 3 second delay and must cancel the opening; the 4 seconds that
  // follow would be enough for it to show.
  LogOut();
  Run(4);
  EXPECT_FALSE(View<FirstRechargeView_New>()) << "over the login";

  SignIn();
  Press(opensIn(kListed)->btnClose);
  EXPECT_FALSE(opensIn(kListed));
}

TEST_F(FirstRecharge, ARoleMessageWithoutTheFieldLeavesThePaymentKnown) {
  // The order matters, because 0 keeps what the value before it set: 1 then 0 stays paid, -1 then
  // 0 stays unpaid.
  for (const auto& [sent, paid] : {std::pair(1, true), {0, true}, {-1, false}, {0, false}}) {
    Receive(msg::S2CRoleExt{.firstReward = sent});
    EXPECT_EQ(FirstRechargeProxy::Instance().isFinishRecharge, paid) << sent;
  }
}

}  // namespace G::rewardstest

/*
 * Checks the window that tells the player about gains such as a title, a mount or a reward. Gains
 * are sent as notifications with their kind and wait in a queue, so one panel shows at a time and
 * closing it brings up the next. A kind can reserve the next turn, which holds the others back
 * until it comes or is given up. The tests also see that windows closed from elsewhere and a
 * change of role leave the queue usable.
 */
#include "features/items/widgets/ItemCell.h"
#include "features/role/TitleVo.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "hud/main/CommonTips.h"
#include "hud/main/CommonTipsView.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "ui/UIClean.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "util/Text.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"

namespace G {

class GainTips : public GameTest {
 protected:
  using Kind = CommonTipsType;

  GainTips() { EnterScene(); }

  // The kind travels as digits in the type of the notification. The body depends on the kind: a
  // level, an id as a string, a record or another kind.
  static void Gain(Kind kind, Any body) {
    Facade::SendAny(NotificationConstant::SHOW_COMMON_TIPS_VIEW, std::move(body), std::to_string(int(kind)));
  }
  static void GainTitle() { Gain(Kind::NewTitle, New<TitleVo>(TitleVo{.titleId = 2})); }
  static void Close() {
    // The close area is hidden when a tip opens, so the press has to wait for it. The later wait
    // leaves time for the next tip to come up.
    Run(1.1f);
    Press(View<CommonTipsView>()->m_CloseView);
    Run(0.4f);
  }
  // The name of the panel that shows.
  static std::string Panel() {
    const auto tips = View<CommonTipsView>();
    // The panels are children of one window and are switched on and off. Without the window, or
    // with none of them active, the answer is empty.
    for (const char* panel : {"OPenMeridian", "NewMount", "NewTitle", "XiuweiUp", "Reward"}) {
      if (tips && tips->Find(panel)->Active()) return panel;
    }
    return "";
  }
  static std::string Texts(std::initializer_list<std::string_view> paths) {
    std::vector<std::string> texts;
    for (const auto path : paths) texts.push_back(View<CommonTipsView>()->Find<Text>(path)->GetText());
    return text::Join(texts, " ");
  }
};

TEST_F(GainTips, ShowsTipsThatComeTogetherOneAfterAnother) {
  GainTitle();
  Gain(Kind::OPenMeridian, 999);  // has no row
  Gain(Kind::XiuweiUp, 5);
  Gain(Kind::NewMount, "111");
  EXPECT_EQ(Panel(), "NewTitle");
  EXPECT_EQ(Texts({"NewTitle/AttrGroup/AttrName1/Value", "NewTitle/AttrGroup/AttrName2/Value"}), "+300 +30");
  EXPECT_FALSE(View<CommonTipsView>()->m_CloseView->Node().Active());
  Close();
  EXPECT_EQ(Panel(), "XiuweiUp");
  EXPECT_EQ(Texts({"XiuweiUp/qizhi/SkillBG/Text", "XiuweiUp/qizhi/AttrGroup/Attr2/Value",
                   "XiuweiUp/qizhi/AttrGroupEarn/Attr1/Value", "XiuweiUp/qizhi/AttrGroupEarn/Attr2/Value"}),
            "Lv.5 +100 20 300");
  Close();
  EXPECT_EQ(Panel(), "NewMount");
  Close();
  EXPECT_EQ(Panel(), "");
}

TEST_F(GainTips, LetsTheReservedKindGoFirstUnlessItIsGivenUp) {
  // Normalize with a kind as its body reserves the turn for that kind. The title sent next has to
  // wait although nothing is showing.
  Gain(Kind::Normalize, Kind::OPenMeridian);
  GainTitle();
  EXPECT_EQ(Panel(), "");
  Gain(Kind::OPenMeridian, 2);
  EXPECT_EQ(Texts({"OPenMeridian/TitleBG/NameTxt"}), TextOf(12010002));
  Close();
  EXPECT_EQ(Panel(), "NewTitle");
  Close();

  Gain(Kind::Normalize, Kind::OPenMeridian);
  GainTitle();
  // Normalize with itself as the body gives the reservation up, and the waiting title shows at
  // once.
  Gain(Kind::Normalize, Kind::Normalize);
  EXPECT_EQ(Panel(), "NewTitle");

  // Reserved while the title is still open: the title stays, but closing it leaves the place empty
  // until the reserved kind arrives.
  Gain(Kind::Normalize, Kind::OPenMeridian);
  Close();
  EXPECT_EQ(Panel(), "") << "the turn is reserved by then";
  Gain(Kind::OPenMeridian, 2);
  EXPECT_EQ(Panel(), "OPenMeridian");
}

TEST_F(GainTips, ASecondRewardReplacesTheCellsAndActionsOfTheFirst) {
  std::string calls;
  const auto reward = [&](int num, const std::vector<int>& items) {
    List<Ptr<IdNumberVo>> list(std::vector<Ptr<IdNumberVo>>{});
    for (const int item : items) list->push_back(New<IdNumberVo>(item, 2));
    Gain(Kind::Reward, New<GetRewardTips>(GetRewardTips{.txtButtonStr = "再来{0}次",
                                                        .num = num,
                                                        .itemId = 100002,
                                                        .itemNum = 70 * num,
                                                        .rewardList = list,
                                                        .callAgain = [&, num] { calls += Format("again{0} ", num); },
                                                        .callOK = [&, num] { calls += Format("ok{0} ", num); }}));
  };
  reward(1, {101001, 102001});
  // Has one item where the first had two, so a cell left over would be counted below. The price is
  // 70 * 10 = 700.
  reward(10, {103001});
  const auto tips = View<CommonTipsView>();
  Press(tips->btnOk);
  EXPECT_EQ(Texts({"Reward/BtnFind/Text", "Reward/TxtMoney"}), "再来10次 700");
  EXPECT_EQ(tips->Node().AllBelow<ItemCell>().size(), 1u);
  Press(tips->btnAgain);
  Run(1.1f);
  // Unlike the other tips, a reward does not get its close area after the wait; it is left by its
  // buttons or the back key.
  EXPECT_FALSE(tips->m_CloseView->Node().Active());
  EXPECT_TRUE(UIClean::CloseFront());  // by the back key
  // OK runs once for each reward, the back key counting as OK for the second. An action kept from
  // the first would add another "1" here.
  EXPECT_EQ(calls, "ok1 again10 ok10 ");
}

TEST_F(GainTips, IsNotBlockedByAWindowThatOthersClosedNorByAnEarlierRole) {
  GainTitle();
  Gain(Kind::NewMount, "111");
  Settle();
  // Closes the title without its close button. The queue must not wait for it forever: the mount
  // follows when the scene has loaded.
  UIManager::CleanAllUIExcept();
  Run(0.4f);
  Notify(NotificationConstant::ON_SCENE_LOADED, SceneController::curScenePo);
  EXPECT_EQ(Panel(), "NewMount");
  UIManager::CleanAllUIExcept();
  Run(0.4f);
  // With the mount closed in the same way and nothing waiting, a new gain is enough to go on.
  Gain(Kind::XiuweiUp, 1);
  EXPECT_EQ(Texts({"XiuweiUp/qizhi/AttrGroupEarn/Attr1/Value"}), "10");

  // Left open at logout. The next role must see its own tip and nothing after it.
  GainTitle();
  LogOut();
  SignIn();
  EnterScene();
  Gain(Kind::OPenMeridian, 1);
  Close();
  EXPECT_EQ(Panel(), "");
}

}  // namespace G

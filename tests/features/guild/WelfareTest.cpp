/*
 * Opens the welfare windows of the guild and plays both sides: presses on buttons, and the
 * server's answers while a window is open. Open() raises the notification and returns the view,
 * which is null when the window refuses to open. The tests read the labels through Line(), and
 * take sent records with Sent(). Currencies, guild level and rights come from GiveGuild(),
 * GivePoint() or refresh messages, and an open window has to follow them without being reopened.
 */
#include "engine/canvas/Ui.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/LoopList.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "features/guild/buildings/GuildBuilding.h"
#include "features/guild/buildings/GuildUpgradeTisMediator.h"
#include "features/guild/welfare/GuildDonateMediator.h"
#include "features/guild/welfare/GuildSkill.h"
#include "features/guild/welfare/GuildTreasureMediator.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Items.h"
#include "tests/GiveItem.h"
#include "tests/features/guild/GuildTest.h"
#include "util/Span.h"

namespace G::guildtest {

class GuildWelfare : public GuildTest {
 protected:
  // kNow is in milliseconds, while the times in guild records are in seconds.
  static constexpr int kCopper = 100002, kGold = 100004, kContribution = 100006, kSeconds = kNow / 1000;

  template <class V>
  static Ref<V> Open(std::string_view notification) {
    Notify(notification);
    return View<V>();
  }
  // A grey button is one whose image carries a material. It can still be pressed, which is why the
  // tests also check what a press does.
  static bool Grey(const Ref<Button>& button) { return bool(button->Node().Get<Image>()->GetMaterial()); }
};

TEST_F(GuildWelfare, DonationsNeedTheirCurrencyAndEndForTheDay) {
  const auto window = Open<GuildDonateView>(Said::SHOW_GUILD_DONATE);
  EXPECT_EQ(window->TxtNum->GetText(), "3/3") << "before the server has told";
  GiveGuild({.donations = 1});
  EXPECT_FALSE(Lit(3434));
  Receive(msg::S2CPointMsg{.pointId = kCopper, .num = 10000});
  EXPECT_TRUE(Lit(3434));
  const auto copper = window->ItemViews.at(0), gold = window->ItemViews.at(1);
  EXPECT_EQ(Line(window->TxtNum, gold->txtNeedNum, gold->txtRewardNum0, gold->txtRewardNum1), "2/3 50 30 300");
  EXPECT_TRUE(Grey(gold->btnDonate) && !Grey(copper->btnDonate));
  Press(window->ItemViews.at(2)->btnDonate);
  Press(copper->btnDonate);
  EXPECT_EQ(Sent<msg::C2SGuildDonate>()->type, 1);

  Heard poor(Said::HANDLER_GOLD_NOT_HAVE);
  // The grey button still answers: it raises a prompt that carries the missing amount and, in
  // ActionBuy, the donation itself. Once 50 gold are there, running ActionBuy sends type 2 with no
  // further press.
  Press(gold->btnDonate);
  const auto prompt = poor.Take<Ptr<GoldNotHaveMessage>>().at(0);
  EXPECT_EQ(prompt->GoldNeedNum, 50);
  GivePoint(kGold, 50);
  prompt->ActionBuy();
  Settle();
  EXPECT_EQ(Sent<msg::C2SGuildDonate>()->type, 2);

  Receive(msg::S2CGuildRefresh{.guildParam = GuildParam::DONATE_COUNT, .donateCount = 3});
  EXPECT_EQ(window->TxtNum->GetText(), "0/3");
  EXPECT_TRUE(Grey(copper->btnDonate));
  EXPECT_FALSE(Lit(3434));
}

TEST_F(GuildWelfare, TheRecordOfDonationsIsFetchedAnew) {
  const auto window = Open<GuildDonateView>(Said::SHOW_GUILD_DONATE);
  // The second round expects the very same rows, so reopening must replace the old ones and not
  // add to them.
  for (int opened = 0; opened < 2; ++opened) {
    Press(window->btn_Notes);
    EXPECT_TRUE(Sent<msg::C2SGuildDonateList>());
    Receive(msg::S2CGuildDonateList{{{"甲", 2, kSeconds + 7 * 60}, {"乙", 4, kSeconds - 3 * 3600}}});
    std::string rows;
    for (const auto& label : window->obj_DonateHistory_Item->Parent()->AllBelow<Text>()) rows += label->GetText() + ";";
    // Hours and minutes have no leading zero: seven minutes past twelve is 12:7, and three hours
    // before noon is 9:0. Donation type 4 has no text, so its row keeps the time and an empty
    // label.
    EXPECT_EQ(rows, "2024-5-15 12:7;甲捐献了50元宝;2024-5-15 9:0;;");
    Press(window->btn_Close_DonateHistory);
  }
  Press(window->btn_Notes);
  // Twenty rows are more than the window holds, which gives the drag something to scroll.
  Receive(msg::S2CGuildDonateList{std::vector<msg::GuildDonateMsg>(20, {"甲", 2, kSeconds})});
  const auto rows = window->obj_DonateHistory_Item->Parent();
  EXPECT_TRUE(engine::Ui::Drag(rows, {0, 200}));
  EXPECT_GT(rows->Rect()->Anchored().y, 100) << "a long record scrolls";
}

TEST_F(GuildWelfare, BoxesExpireOrAreClaimedTogether) {
  GiveGuild({.hasBox = true});
  const auto window = Open<GuildTreasure>(Said::SHOW_GUILD_TREASURE);
  const auto box = [&](int i) { return window->treasureScrollRect->Cells().at(i)->Get<GuildTreasureDonateItem>(); };
  EXPECT_TRUE(Sent<msg::C2SFindGuildBox>());
  EXPECT_EQ(window->txtContributeFirst->GetText(), "暂无");
  ReconnectProxy::Renew().Raise();
  EXPECT_TRUE(Sent<msg::C2SFindGuildBox>()) << "the answer went down with the line";
  // A box lives for a day. The first has 5 seconds left, the second 23 hours and the third ran out
  // a day ago, so 2 of 20 count and the longest lasting is on top. In the ranking a and b both
  // have 5, and the tie goes to a.
  Receive(msg::S2CFindGuildBox{
      .guildBoxRankMsg = {{"云中鹤", 2}, {"b", 5}, {"a", 5}},
      .guildBoxMsg = {
          {1, "甲", kSeconds - span::kDay + 5}, {2, "乙", kSeconds - 3600}, {1, "丙", kSeconds - 2 * span::kDay}}});
  EXPECT_EQ(Line(window->txt_Box_Num_Value, window->txtContributeFirst, window->txtSelfTreasure, box(0)->txtName,
                 box(0)->txtWhy),
            "2/20 a 2 乙 " + TextOf(12607102));
  EXPECT_TRUE(box(0)->txtTime->GetText().starts_with("剩余时间：2"));
  // Seven seconds outlast the box that had 5 left, and the window drops it with no message from
  // the server.
  Run(7);
  EXPECT_EQ(window->txt_Box_Num_Value->GetText(), "1/20");

  Press(window->btn_All_Open);
  EXPECT_TRUE(Sent<msg::C2SGetGuildBox>());
  ForgetSent();
  // A claim without an answer leaves the list in doubt, so a new connection asks for it again.
  // ForgetSent() makes sure that the request found is a new one.
  ReconnectProxy::Renew().Raise();
  EXPECT_TRUE(Sent<msg::C2SFindGuildBox>()) << "they may be open";
  // An opened box is shown with its contents even though it is two days old, but it no longer
  // counts among those to open, hence 0/20.
  Receive(msg::S2CGetGuildBox{{{2, "乙", kSeconds - 2 * span::kDay, {{kGold, 5}, {kCopper, 300}}}}});
  EXPECT_EQ(Line(window->txt_Box_Num_Value, box(0)->itemParent->AllBelow<Text>().at(1)), "0/20 铜钱:300");
  EXPECT_TRUE(Grey(window->btn_All_Open));
  EXPECT_FALSE(Lit(3433));

  ForgetSent();
  ReconnectProxy::Renew().Raise();
  EXPECT_FALSE(Sent<msg::C2SFindGuildBox>()) << "it would hide what the boxes held";
  Receive(msg::S2CGuildRefresh{.guildParam = msg::GuildParam::IS_OPEN_BOX, .isOpenBox = true});
  EXPECT_TRUE(Sent<msg::C2SFindGuildBox>()) << "a mate has earned another";
}

TEST_F(GuildWelfare, ASkillIsStudiedAsFarAsTheGuildAllows) {
  // Type 1 is at its last level, type 2 is one below the cap of a level 2 guild, and type 3 is
  // untold and locked until level 4. The three cells thus cover the three states of the learn
  // button.
  GiveGuild({.level = 2, .skills = {{1, 3}, {2, 1}}});
  const auto window = Open<GuildSkill>(Said::SHOW_GUILD_SKILL);
  const auto cell = [&](int i) { return window->loop->Cells().at(i)->Get<GuildSkillItemCell>(); };
  const auto refusal = [&] {
    Press(window->BtnLearn);
    return Tips();
  };
  EXPECT_TRUE(cell(0)->check->Active() && window->skillMax->Active() && !window->BtnLearn->Node().Active());
  Press(cell(2)->btn);
  EXPECT_EQ(refusal(), "需要帮会达到4级");

  Press(cell(1)->btn);
  // The price turns red while the player has less than it asks, and goes back to plain once the
  // points arrive.
  EXPECT_EQ(Line(window->skillName, window->TxtMax, window->costContrib),
            "破甲 当前上限：2级 <color=#FF0000FF>200</color>");
  EXPECT_EQ(refusal(), TextOf(21702019));
  GivePoint(kContribution, 200);
  GivePoint(kCopper, 4000);
  EXPECT_EQ(Line(window->costContrib, window->costGold), "200 4000");
  EXPECT_TRUE(window->learnRedPoint->Active() && cell(1)->redPoint->Active());
  Press(window->BtnLearn);
  EXPECT_EQ(Sent<msg::C2SGuildSkillUp>()->type, 2);

  // Level 2 is the cap of this guild, so the price gives way to the guild level that is needed
  // next, and a press is refused with the same reason.
  Receive(msg::S2CGuildSkillRefresh{New<msg::GuildSkillMsg>(2, 2)});
  EXPECT_EQ(Line(cell(1)->level, window->costTips), "2级 修习消耗：\n\n<color=red>帮会达到3级可继续修习</color>");
  EXPECT_EQ(refusal(), "需要帮会达到3级");
  Press(cell(2)->btn);
  EXPECT_TRUE(cell(2)->unlock->Active() && Grey(window->BtnLearn) && !cell(1)->check->Active());
  EXPECT_EQ(refusal(), "需要帮会达到4级");
  // Covers the refusals since the last look: neither the capped nor the locked skill may have sent
  // a request.
  EXPECT_FALSE(Sent<msg::C2SGuildSkillUp>());
}

TEST_F(GuildWelfare, TheGuildRisesLevelByLevelToItsTop) {
  // Rights 3 are 1 + 2 and lack the bit 4, so the first tip is about the right. The other rows
  // have it and fail on the level: 4 is the top, and 0 and 99 have no next one.
  for (const auto& [level, powers, tip] :
       {std::tuple{1, 3, 19911171}, {4, 4, 19911323}, {0, 4, 19911323}, {99, 4, 19911323}}) {
    GiveGuild({.level = level, .powers = powers});
    EXPECT_FALSE(Open<GuildUpgradeTisView>(Said::SHOW_GUILD_UPGRADE_TIPS));
    EXPECT_EQ(Tips(), TextOf(tip)) << level;
  }
  // One short of the price of 10000 still opens the window. The funds are checked at the press,
  // where the refusal is a tip.
  GiveGuild({.level = 1, .gold = 9999, .powers = 4});
  const auto window = Open<GuildUpgradeTisView>(Said::SHOW_GUILD_UPGRADE_TIPS);
  EXPECT_EQ(Line(window->levelNext, window->effectNext, window->capNext, window->newSkill, window->funds),
            "2级 2.5% 2级 破甲 9999/10000");
  Press(window->btn_Upgrade);
  EXPECT_EQ(Tips(), TextOf(19911188));
  Receive(msg::S2CGuildRefresh{.guildParam = GuildParam::GOLD, .gold = 10000});
  Press(window->btn_Upgrade);
  EXPECT_TRUE(Sent<msg::C2SGuildUpLv>());
  Receive(msg::S2CGuildRefresh{.guildParam = GuildParam::GOLD, .gold = 90000});  // somebody has donated
  Press(window->btn_Upgrade);
  EXPECT_FALSE(Sent<msg::C2SGuildUpLv>()) << "the next level costs more than the window says yet";

  // Level 4 opens a new skill, but the cap on skill levels does not rise with it, so that row is
  // hidden.
  Receive(msg::S2CGuildRefresh{.guildParam = GuildParam::GUILD_LV, .guildLv = 3});
  EXPECT_EQ(window->effectNext->GetText(), "10%");
  EXPECT_TRUE(window->newSkillRow->Active() && !window->capRow->Active());
  // At the top nothing is left to upgrade, and the window closes by itself.
  Receive(msg::S2CGuildRefresh{.guildParam = GuildParam::GUILD_LV, .guildLv = 4});
  EXPECT_FALSE(window);
}

TEST_F(GuildWelfare, TheBuildingsPanelShowsOneAtATime) {
  const auto panel = SceneNode::Copy(Assets::Load<SceneNode>("Template/Guild/GuildBuilding"))->Get<GuildBuilding>();
  // Joins the names of all active buildings, so two shown at once would fail the comparison as
  // surely as none.
  const auto shown = [&] {
    std::string names;
    for (const auto& node : {RefTo(&panel->mainHall->Node()), panel->skill, panel->treasure, panel->help}) {
      if (node->Active()) names += node->Name();
    }
    return names;
  };
  EXPECT_EQ(shown(), "GuildMainHall");
  // The building and the mark on its button are switched by separate calls, and a caller has to
  // make both with the same index.
  panel->setViewState(1);
  panel->setBtnState(1);
  EXPECT_EQ(shown(), "GuildSkill");
  EXPECT_TRUE(panel->selectMarks.at(1)->Active() && !panel->selectMarks.at(0)->Active());
}

}  // namespace G::guildtest

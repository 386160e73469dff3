/*
 * Takes a guild boss fight from the ladder, where it is chosen and joined, through the panel with
 * its clocks, ranking and inspiration, to the waves of boxes at the end. The message about
 * inspiration is what opens the panel, so Inspired() is used to get there even where the
 * percentage doesn't matter. The end message then turns the same panel from the fight's clock to
 * that of the boxes. The clocks are tested by setting the time of day or by letting it run, and
 * the tables decide when the fight is open.
 */
#include "config/records/GameSystemPo.h"
#include "engine/widgets/Slider.h"
#include "features/activities/ActivityNotes.h"
#include "features/bosses/widgets/TopBossInfo.h"
#include "features/guild/NewGangProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/boss/GangLingZhuMediator.h"
#include "features/guildbattles/boss/GangLingZhu_BoxMediator.h"
#include "features/guildbattles/boss/GangLingZhu_PlanView.h"
#include "features/guildbattles/boss/InspireViewMediator.h"
#include "hud/HudNotes.h"
#include "hud/headbars/BossInfoBar.h"
#include "hud/headbars/LayeredHpBar.h"
#include "net/messages/Guild.h"
#include "net/wire/ProtocolIn.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/GiveTables.h"
#include "tests/features/pvp/PvpTest.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

// Two bosses, open from 20:00 to 20:15, with 15 minutes to beat them and three waves of boxes.
class GuildBossFight : public PvpTest {
 protected:
  static constexpr int kScene = 203002;

  static Ref<GangLingZhu_PlanView> Inspired(int percent) {
    Receive(msg::S2CGuildBossInspire{"甲", percent});
    return View<GangLingZhu_PlanView>();
  }
  // Writes the whole ladder as one line, with a word for each mark that is shown, so a mark that
  // should be hidden shows up in the comparison too.
  static std::string Ladder(int target, int top) {
    Receive(msg::S2CGuildBossInfo{target, top});
    std::string line;
    for (const auto& boss : View<GangLingzhuView>()->content->AllBelow<GangLingzhuBossItemView>()) {
      line += Format("{0} {1}{2}{3}{4},", boss->txtState->GetText(), SpriteOf(boss->border),
                     Shown(boss->open) ? " open" : "", Shown(boss->lock) ? " lock" : "",
                     Shown(boss->topMark) ? " top" : "");
    }
    return line;
  }
};

TEST_F(GuildBossFight, IsJoinedFromTheLadderWhileItIsOpen) {
  Notify(NotificationConstant::GANGLINGZHUVIEW_OPEN);
  EXPECT_TRUE(Sent<msg::C2SGuildBossInfo>());
  // Without a target both bosses are closed, though just the second bears the lock. With the
  // second as target the first counts as beaten, and the mark for the top follows the second
  // number of the message.
  EXPECT_EQ(Ladder(0, 2), "尚未解锁 purple,尚未解锁 purple lock top,");
  EXPECT_EQ(Ladder(2, 1), "挑战成功 green top,当前挑战目标 yellow open,");
  const auto v = View<GangLingzhuView>();
  EXPECT_EQ(v->txtOpenTimes->GetText(), Localized(22500809, "12:05-12:20, 20:00-20:15"));
  Press(v->content->Child(1)->Get<GangLingzhuBossItemView>()->btnDetail);
  EXPECT_EQ(Sent<msg::C2SGuildBossSelect>()->guildBossId, 2);
  EXPECT_EQ(NewGangProxy::Instance().checkBossId, 2);

  // The clock is outside the opening hours here, so the press brings a tip and no command. At
  // 20:10 the same button works.
  Press(v->btnGo);
  EXPECT_EQ(Tips(), TextOf(21800479));
  EXPECT_FALSE(Sent<msg::C2SGuildBossJoinIn>());
  SetTime(20, 10);
  Heard reminder(NotificationConstant::HIDE_ACTIVITY_OPEN);
  Press(v->btnGo);
  EXPECT_TRUE(Sent<msg::C2SGuildBossJoinIn>());
  EXPECT_EQ(reminder.Times(), 0) << "the server may refuse it";
  // The panel's message is the sign that the player is in, so the reminder may go now and not at
  // the press.
  Inspired(0);
  EXPECT_EQ(reminder.Times(), 1);
}

TEST_F(GuildBossFight, ItsClocksCountFromTheRunningWindow) {
  // Two windows of half an hour, so the right start has to be picked. At 21:01:05 the second has
  // run for 01:05, which leaves 13:55 of the 15 minutes.
  GiveTable<GameSystemPo>(R"([5141, 0, "", "", "20|00,20|30,21|00,21|30"])");
  SetTime(21, 1, 5);
  const auto v = Inspired(0);
  EXPECT_EQ(Line({v->Text_tztime, v->txtTimeLeft}), "01:05 13:55");
  // The 15 minutes are over but the window lasts until 21:30. The clock stops at zero and the
  // button stays until the end message comes.
  SetTime(21, 20);
  Run(1.1f);
  EXPECT_EQ(v->txtTimeLeft->GetText(), "00:00");
  EXPECT_TRUE(Shown(v->btnInspire));
  Receive(msg::S2CGuildBossEndTime{.endTime = 60, .treasureFreshNum = 1});
  Run(1.1f);
  EXPECT_FALSE(Shown(v->btnInspire)) << "against treasure";
}

TEST_F(GuildBossFight, RanksTheDamageAndShowsTheBossThatIsHit) {
  EnterScene({.id = kScene});
  const auto v = Inspired(0);
  Receive(msg::S2CGuildBossDamageRank{{{1, 123456, "甲"}, {2, 9000, "乙"}, {3, 5000, "我"}},
                                      New<msg::GuildBossDamage>(msg::GuildBossDamage{3, 5000, "我"})});
  const auto first = v->rankList->Node().Below<GangLingzhuRankItem>();
  // Damage is shown in units of ten thousand, rounded to two places: 123456 gives 12.35 and 5000
  // gives 0.5.
  EXPECT_EQ(Line({first->txtRank, first->txtName, first->txtDamage, v->myRank->txtRank, v->myRank->txtDamage}),
            "1 甲 12.35万 3 0.5万");
  // Three rows of 30 make the list 90 long. The background grows by the same amount from its 100,
  // and the second press takes both back.
  for (const float extra : {90.0f, 0.0f}) {
    Press(v->btnArrow);
    Run(0.6f);
    EXPECT_NEAR(v->listLength->Rect()->Height(), extra, 0.01);
    EXPECT_NEAR(v->ViewBg->Rect()->Height(), 100 + extra, 0.01);
  }
  Press(v->btnArrow);
  Run(0.6f);
  Receive(msg::S2CGuildBossDamageRank{{{1, 9000, "甲"}}});
  EXPECT_NEAR(v->listLength->Rect()->Height(), 30, 0.01) << "as long as the ranking";

  Appear({.id = 7, .row = 201001105, .hp = 500});
  Notify(NotificationConstant::SHOW_BOSS_INFO_BAR, 7);
  EXPECT_EQ(Line({v->bossBar->txtLevel, v->bossBar->hpBar->txtRestHp}), "10 2");
  EXPECT_FALSE(View<BossInfoBar>()) << "one bar is enough";
  const auto& hp = *v->bossBar->hpBar;
  // The fill must have the width that the slider's value stands for, or the bar would show a
  // different share of health than it holds.
  EXPECT_NEAR(hp.fill->Box().Width(), hp.slider->Value() * hp.slider->Box().Width(), 0.1f);
  EXPECT_LT(hp.slider->Value(), 1);
  Notify(NotificationConstant::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, false);
  // The bar and the exit make room while the corner menu is switched the other way, and come back
  // with it as long as the boss is there.
  EXPECT_FALSE(Shown(v->bossBar) || Shown(v->btnQuit));
  Notify(NotificationConstant::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, true);
  EXPECT_TRUE(Shown(v->bossBar));
  Disappear({7});
  EXPECT_TRUE(Until([&] { return !Shown(v->bossBar); }));

  Press(v->btnQuit);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0}));
  Notify(NotificationConstant::GANGLINGZHU_PLANVIEW_HIDE);
  EXPECT_FALSE(v);
}

TEST_F(GuildBossFight, InspirationHasAPriceAndALimit) {
  EnterScene();
  Press(Inspired(4)->btnInspire);
  const auto v = View<InspireView>();
  EXPECT_EQ(Line({v->text_percent, v->Text_hurt, v->Text_cost}), "鼓舞上限为百分之十。 4% 5000");
  // The cases stand at the edges: one copper short of 5000, the last step below the limit of ten,
  // and the limit itself. Each press is confirmed first, so the refusal comes after the question.
  const std::tuple<int, int, std::string> cases[] = {
      {4999, 4, TextOf(21800315)}, {5000, 9, ""}, {5000, 10, TextOf(21800915) + "10%"}};
  for (const auto& [copper, percent, tip] : cases) {
    GivePoint(100002, copper);
    Inspired(percent);
    Press(v->Btn_Insper);
    Press(View<MessageBoxView>()->btnOk);
    EXPECT_EQ(Tips(), tip);
    EXPECT_EQ(bool(Sent<msg::C2SGuildBossInspire>()), tip.empty());
  }
  EXPECT_EQ(v->Text_hurt->GetText(), "10%");

  Press(v->Btn_Insper);
  // Leaving closes the window even while its question is still open.
  Notify(NotificationConstant::GANGLINGZHU_PLANVIEW_HIDE);
  EXPECT_FALSE(v) << "outside nobody needs it";
}

TEST_F(GuildBossFight, EndsInWavesOfBoxes) {
  EnterScene();
  Receive(msg::S2CGuildBossEndTime{.treasureFreshNum = 1});
  // In another scene the end message must not open the window of the boxes.
  EXPECT_FALSE(View<GangLingzhu_BoxView>());
  EnterScene({.id = kScene});
  Receive(msg::S2CGuildBossEndTime{.endTime = 600, .treasureFreshNum = 2, .treasureNum = 7, .lastTreasureTime = 30});
  const auto v = View<GangLingzhu_BoxView>();
  const auto panel = Inspired(0);
  EXPECT_TRUE(Shown(panel->end) && !Shown(panel->Text_tztime));
  Run(1.1f);
  // 600 and 30 seconds are each shown one second later. The panel's clock now agrees with that of
  // the boxes instead of the fight's 15 minutes.
  EXPECT_EQ(Line({v->Text_bhlz, v->Text_bxbc, v->Text_bxsysl, v->Text_jlxybbx, panel->txtTimeLeft}),
            "09:59 第2/3波 7 00:29 09:59");
  Receive(msg::S2CGuildBossEndTime{.treasureFreshNum = 3});
  // The third wave is the last, so there is no time until another, and a text takes the place of
  // the count.
  EXPECT_EQ(Line({v->Text_bxffwb, v->Text_jlxybbx}), TextOf(21800904) + " -");
  Notify(NotificationConstant::GANG_BOXVIEWHIDE);
  EXPECT_FALSE(v);
  // Joining again has to clear the end of the last fight; the panel is the same one as before and
  // would otherwise keep the boxes' clock. The message that follows names no wave, so it must not
  // bring that state back.
  NewGangProxy::SendC2SGuildBossJoinIn();
  Inspired(0);
  Receive(msg::S2CGuildBossEndTime{.endTime = 900});
  EXPECT_TRUE(Shown(panel->Text_tztime)) << "the next fight";
}

}  // namespace G

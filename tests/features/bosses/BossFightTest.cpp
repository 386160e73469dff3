/*
 * Tests the windows around a boss fight: buying inspirations, the show at a boss's entrance and
 * the guild's boss ladder. Scene, raid or guild state is set first, since the windows take their
 * boss from it, and then a note or a server message opens the window. From there the tests send
 * further answers or let time run, and check labels, requests and whether the window is still
 * there.
 */
#include "features/bosses/BossNotes.h"
#include "features/bosses/fight/BossInspireMediator.h"
#include "features/bosses/fight/BossShowMediator.h"
#include "features/bosses/guild/BossTipMediator.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/guild/NewGangProxy.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "net/messages/Guild.h"
#include "net/wire/ProtocolOut.h"
#include "tests/features/bosses/BossTest.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryController.h"
#include "world/story/StoryMgr.h"

namespace G::bosstest {

class BossFight : public BossTest {
 protected:
  // Stands a story controller in the scene and names the monster in its action group, from which
  // the show learns whom to present. The group must be set before the note goes out.
  static Ref<BossShowView> ShowEntrance(int monster) {
    StoryController::instance = SceneController::Instance()->Node().Add<StoryController>();
    Settle();  // it would play the group that it has at its start
    StoryController::instance->actionGroup = monster;
    Notify(N::SHOW_BOSS_SHOW_VIEW);
    return View<BossShowView>();
  }
};

TEST_F(BossFight, EachInspirationCostsTheNextPriceOfItsBossType) {
  EnterScene({.id = 204011});
  Receive(ProtocolOut::CMD_RAID_INFO, Varint{281203}, Varint{90'000}, Varint{1});
  Notify(N::OPEN_INSPIRE, 281203);
  const auto window = View<BossInspireView>();
  EXPECT_EQ(window->cost->GetText(), "10");
  EXPECT_TRUE(window->kinds.at(0)->Active() && !window->kinds.at(1)->Active());
  GivePoint(kGold, 10);
  Press(window->comfirmBtn);
  EXPECT_TRUE(Sent<msg::C2SInsp>());
  // The price follows the number already bought: 10, then 20, then 50, and the last price stays,
  // so the fifth costs no more than the second. The buff grows by 10 each time, to 20 after two.
  for (const auto& [times, price] : {std::pair{1, "20"}, {2, "50"}, {5, "50"}}) {
    Receive(msg::S2CInsp{.times = times, .left = 60});
    EXPECT_EQ((Texts{window->buff->GetText(), window->cost->GetText()}),
              (Texts{Localized(11801038, times * 10, times * 10), price}));
  }
  Heard prompt(N::HANDLER_GOLD_NOT_HAVE);
  Press(window->comfirmBtn);
  // The role was given 10 gold and the next price is 50. The prompt names the full price, not the
  // 40 that are short, and nothing is sent.
  EXPECT_EQ(prompt.Take<Ptr<GoldNotHaveMessage>>().at(0)->GoldNeedNum, 50);
  EXPECT_FALSE(Sent<msg::C2SInsp>());
  Notify(N::UI_MAIN_DUNGEON_REQUEST_EXIT);
  EXPECT_FALSE(window);
}

TEST_F(BossFight, ABannerSlidesInAndTheShowEndsByItself) {
  EnterScene();
  const auto show = ShowEntrance(204282001);
  EXPECT_EQ(show->bossDesc->GetText(), "<b>断魂谷主</b>\n一刀断魂");
  EXPECT_FALSE(show->bossShowBg->Active());
  // The clock of the show: hidden at the start, in place after 1.5 seconds, gone again by 3.5, and
  // the whole window closed by 15.5.
  Run(1.5f);
  EXPECT_TRUE(show->bossShowBg->Active());
  EXPECT_EQ(show->bossShowBg->Transform().LocalPosition(), (Vector3{0, -147, 0}));
  Run(2);
  EXPECT_FALSE(show->bossShowBg->Active());
  Run(12);
  EXPECT_FALSE(show);
}

TEST_F(BossFight, ASchoolCardStaysWhileAStoryHoldsTheCamera) {
  EnterScene();
  const auto show = ShowEntrance(204281102);
  StoryMgr::isPlayingCG = true;
  Run(1.5f);
  EXPECT_TRUE(show->stone->Active() && !show->common->Active());
  EXPECT_EQ((Texts{show->clanDes->GetText(), show->skills.at(0).name->GetText(), show->skills.at(0).des->GetText()}),
            (Texts{TextOf(12802011), TextOf(12020211), TextOf(12802012)}));
  EXPECT_FALSE(show->skills.at(1).icon->Node().Active());
  // That makes 16.5 seconds, longer than the show above lived, so the story is what keeps it. It
  // then takes a note to close it.
  Run(15);
  StoryMgr::isPlayingCG = false;
  ASSERT_TRUE(show);
  Notify(N::CLOSE_BOSS_SHOW_VIEW);
  EXPECT_FALSE(show);
}

TEST_F(BossFight, TheGuildsLadderTellsTimesAndWhatIsStillAhead) {
  Receive(msg::S2CGuildBossInfo{.guildBossId = 1});
  // The boss looked at is set by hand before the answer, which itself carries no boss id.
  NewGangProxy::Instance().checkBossId = 1;
  Receive(msg::S2CGuildBossSelect{.topGuildName = "丐帮", .topTime = 60, .lastTime = 125});
  const auto window = View<BossTipsView>();
  EXPECT_EQ((Texts{window->Text_sszkname->GetText(), window->Text_sszktime->GetText(), window->Text_tzsc->GetText()}),
            (Texts{"丐帮", "1分", "2分5秒"}));
  EXPECT_EQ(ItemsIn(window->iconFather), (Ids{100006, 102001}));
  // The ends of the ladder have no arrow: none to the left of boss 1, and none to the right of
  // boss 2 while the guild stands at 1.
  EXPECT_FALSE(window->btn_Left->Node().Active());
  Press(window->btn_Right);
  EXPECT_EQ(Sent<msg::C2SGuildBossSelect>()->guildBossId, 2);
  Receive(msg::S2CGuildBossSelect{.topGuildName = ""});
  EXPECT_TRUE(window->Text_sszk1->Active());
  EXPECT_EQ((Texts{window->Text_name->GetText(), window->Text_tzsc->GetText()}),
            (Texts{TextOf(12603002), "挑战成功后将出现下一个boss"}));
  EXPECT_FALSE(window->btn_Right->Node().Active());

  // Asks for boss 1 and closes before the answer comes; a late answer must not open the window
  // again.
  Press(window->btn_Left);
  Press(window->Btn_Close);
  Receive(msg::S2CGuildBossSelect{.topGuildName = "丐帮"});
  Run(1);
  EXPECT_FALSE(View<BossTipsView>()) << "it was closed before the answer";
}

}  // namespace G::bosstest

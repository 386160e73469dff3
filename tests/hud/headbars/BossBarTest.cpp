/*
 * Checks the health bar of a boss and the effects on the screen when the hero's own health is low.
 * The arithmetic of the layers is tested first, without a scene. After that a boss is put into the
 * scene, its health is changed on the character, and the bar is told whose health to read. The
 * hero's health comes as a server message instead. Much here moves over time, so the checks depend
 * on how long the tests let it run.
 */
#include "features/quests/QuestNotes.h"
#include "features/quests/widgets/BossComing.h"
#include "hud/HudNotes.h"
#include "hud/headbars/BossHealthBar.h"
#include "hud/headbars/BossInfoBar.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/Heard.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "world/camera/CameraController.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

TEST(BossLayers, AreCountedFromTheLastOne) {
  // A layer holds the full health divided by the number of layers, rounded up. For 6500 in 3 that
  // is 2167, so the top layer has 6500 - 2 * 2167 = 2166 of 2167. Exactly 200 of 300 is a full
  // second layer, not an empty third; 0 layers count as one; and with more layers than points, a
  // layer is one point.
  const std::vector<std::tuple<int, int, int, int, float>> cases = {
      {250, 300, 3, 3, 0.5f}, {200, 300, 3, 2, 1}, {0, 300, 3, 0, 0},
      {50, 200, 0, 1, 0.25f}, {2, 3, 5, 2, 1},     {6500, 6500, 3, 3, 2166 / 2167.0f}};
  for (const auto& [hp, most, layers, index, rate] : cases) {
    EXPECT_EQ(BossHealthBar::calIndex(hp, most, layers), index) << hp;
    EXPECT_EQ(BossHealthBar::calRate(hp, most, layers), rate) << hp;
  }
  // There are seven colours and the eighth layer starts again with the first. Index 0, when no
  // layer is left, takes the first one too.
  for (const auto& [index, colour] : {std::pair{0, "1"}, {7, "7"}, {8, "1"}}) {
    EXPECT_EQ(BossHealthBar::getSpriteByIndex(index), std::string("hpFast_Boos_") + colour);
  }
}

class BossBar : public GameTest {
 protected:
  static constexpr int kBlack = 204001151, kWhite = 204001152;

  void Enter(int scene) {
    EnterScene({.id = scene});
    bar = UIManager::GetUI("MainView")->Find<BossInfoBar>("BossInfoBar");
    Appear({.id = 1, .row = kBlack, .hp = 625, .level = 20});
    bar->setBossInfo(1);
    ShowPart(bar, true);
  }
  // The bar is given only the id and reads the health from the character, so the character has to
  // be changed first.
  void SetHp(int id, int hp) {
    SceneController::Instance()->getCharacter(id)->characterVo->batHp = hp;
    bar->setHpValue(id);
  }
  std::string Health() const {
    const auto health = bar->bossHealthBar;
    return Format("{0} {1:0.##}", health->HpTxt->GetText(), health->ChangeColorFast->FillAmount());
  }

  Ref<BossInfoBar> bar;
};

TEST_F(BossBar, TheFillRunsDownTheLayersAndTheTrailFollows) {
  Enter(TestScene::kCity);
  EXPECT_EQ(bar->txtLv->GetText() + bar->txtName->GetText() + bar->txtDes->GetText(), "LV.20黑煞 狂暴  吸血");
  EXPECT_EQ(Health(), "X3 0.5");

  SetHp(1, 125);
  // The fill loses 0.8 of a layer per frame and stops at its goal. From 2.5 layers it goes to 1.7,
  // 0.9 and then 0.5, shown as the number of the layer and how full it is.
  for (const char* shown : {"X2 0.7", "X1 0.9", "X1 0.5"}) {
    InOneFrame([] {});
    EXPECT_EQ(Health(), shown);
  }
  const auto trail = bar->bossHealthBar->ChangeColorSlow;
  Run(2);
  EXPECT_NEAR(trail->FillAmount(), 0.82, 0.05);
  Run(0.5f);
  EXPECT_EQ(trail->FillAmount(), 0.5f);

  SetHp(1, 0);
  Run(0.7f);
  EXPECT_EQ(Health(), "X0 0");
  EXPECT_EQ(trail->FillAmount(), 0);

  Disappear({1});
  // The boss is dead here, and its bar may stay for some seconds. When a living one disappears, as
  // in the next test, the bar goes at once.
  EXPECT_TRUE(Until([&] { return !bar->Node().Active(); }, 6.1f));
}

TEST_F(BossBar, ComesWithAFightAndGoesWithTheBoss) {
  namespace N = NotificationConstant;
  EnterScene({.id = TestScene::kCity});
  bar = UIManager::GetUI("MainView")->Find<BossInfoBar>("BossInfoBar");
  Appear({.id = 1, .row = kBlack, .hp = 625, .maxHp = 1000, .level = 20});
  Appear({.id = 2, .row = kWhite, .hp = 100});
  EXPECT_FALSE(bar->Node().Active());
  Notify(N::SHOW_BOSS_INFO_BAR, 1);
  EXPECT_TRUE(bar->Node().Active());
  // The two lists differ only in the fourth number, the id of the one who casts. The bar belongs
  // to boss 1, so a cast by 2 must not show on it.
  Notify(N::SET_BOSS_SKILL_STATE, List<float>{1, 0, 3, 2, -1});
  EXPECT_FALSE(bar->bossCDBar->Active()) << "another one casts";
  Notify(N::SET_BOSS_SKILL_STATE, List<float>{1, 0, 3, 1, -1});
  EXPECT_TRUE(bar->bossCDBar->Active());
  Disappear({2});
  EXPECT_TRUE(bar->Node().Active());
  Disappear({1});
  EXPECT_FALSE(bar->Node().Active());
  Appear({.id = 1, .row = kBlack, .hp = 625, .maxHp = 1000, .level = 20});
  Notify(N::SHOW_BOSS_INFO_BAR, 1);
  bar->setHpValue(1);
  EXPECT_TRUE(bar->Node().Active()) << "the same boss, back in sight";
}

TEST_F(BossBar, ThePairSharesOneLayer) {
  Enter(TestScene::kFlashback);
  Appear({.id = 2, .row = kWhite, .hp = 2375, .maxHp = 3000});
  SceneController::Instance()->maxDamagePlayer = "乙";
  bar->setBossInfo(2);
  Settle();
  EXPECT_EQ(bar->txtName->GetText() + bar->txtDes->GetText(), "黑煞  白煞 狂暴  吸血 & 剧毒");
  EXPECT_EQ(bar->txtMaxDamage->GetText(), TextOf(21801420) + "乙");
  // The healths of both are added up: 625 of 1000 and 2375 of 3000 make 3000 of 4000, which is
  // 0.75.
  EXPECT_EQ(Health(), "X1 0.75");

  SetHp(2, 0);
  Settle();
  // With the second one dead, the bar turns to the first alone, 625 of 1000, instead of showing
  // what is left of the sum.
  EXPECT_EQ(bar->bossHealthBar->ChangeColorFast->FillAmount(), 0.625f);
  SetHp(1, 125);  // by somebody else: the hero has hit the other one last
  Settle();
  EXPECT_EQ(bar->bossHealthBar->ChangeColorFast->FillAmount(), 0.125f);
}

TEST_F(BossBar, GoesWhenTheHeroLeavesWithoutAFight) {
  Enter(TestScene::kCity);
  Run(2);
  EXPECT_TRUE(bar->Node().Active());
  // The boss is moved instead of the hero, since it is the distance between them that counts. It
  // is still in the scene, so the bar has to notice the distance by itself.
  SceneController::Instance()->getCharacter(1)->SetPosition({90, 0, 50});
  EXPECT_TRUE(Until([&] { return !bar->Node().Active(); }, 1.1f));
}

TEST_F(BossBar, ACastEndsCompletedOrInterrupted) {
  using enum BossInfoBar::SkillState;
  Enter(TestScene::kCity);
  bar->setBossSkillState("震地", Chant, 3);
  Run(1);
  EXPECT_EQ(bar->txtBossCD->GetText(), "震地" + TextOf(21801417));
  // A chant fills the bar, over its own time plus 0.1 seconds. A channelled skill empties it by
  // the same rule: 0.3 of 0.9 + 0.1 seconds leaves 0.7.
  EXPECT_NEAR(bar->bossCDFast->FillAmount(), 1 / 3.1, 0.02);
  EXPECT_FALSE(bar->txtDes->Node().Active());
  // Five seconds after the start the word for the completed cast is still there, and 0.3 seconds
  // later it is gone. The text has to get its full opacity back for the next cast.
  Run(4);
  EXPECT_EQ(bar->txtBossCD->GetText(), TextOf(21801419));
  EXPECT_TRUE(bar->bossCDBar->Active());
  Run(0.3f);
  EXPECT_FALSE(bar->bossCDBar->Active());
  EXPECT_EQ(bar->txtBossCD->GetColor().a, 1);

  bar->setBossSkillState("震地", Channel, 0.9f);
  Run(0.3f);
  EXPECT_NEAR(bar->bossCDFast->FillAmount(), 0.7, 0.04);
  bar->setBossSkillState("震地", Interrupted, -1);
  Run(1);
  EXPECT_EQ(bar->txtBossCD->GetText(), TextOf(21801418));
  EXPECT_TRUE(bar->bossCDBar->Active());
  // Starts one second after the interruption, while its word still shows. The two seconds that
  // follow reach past the time when that word would have taken the bar away.
  bar->setBossSkillState("震地", Chant, 3);
  Run(2);
  EXPECT_TRUE(bar->bossCDBar->Active());
  EXPECT_EQ(bar->txtBossCD->GetColor().a, 1) << "the last one's end is over";
}

TEST_F(BossBar, TheBannerOfAComingBossGoesByItself) {
  UIManager::ShowUI<BossComing>({.path = BossComing::kTemplate})->PlayEffect();
  Run(0.9f);
  EXPECT_TRUE(View<BossComing>());
  Run(1);
  EXPECT_FALSE(View<BossComing>());
}

class LowHealth : public GameTest {
 protected:
  static void SetHp(int hp) { Receive(ProtocolOut::CMD_MAP_HP, Varint{TestScene::kHeroUid}, Varint{hp}, Varint{0}); }
  // Looked up anew at each call, because the effect comes and goes; it is null while there is
  // none.
  static Ref<SceneNode> Pulse() { return World::Find("ImageEffectNode/HpDangerEffect"); }
};

TEST_F(LowHealth, TheScreenPulsesUntilTheHeroIsWellOrGone) {
  EnterScene();
  Heard lessons(NotificationConstant::START_DO_NOVICE);
  SetHp(301);
  EXPECT_FALSE(Pulse());
  // The limit itself counts as low: 301 is still well and 300 is not. The further drop to 200 must
  // not start the lesson a second time.
  SetHp(300);
  SetHp(200);
  EXPECT_EQ(lessons.Take<int>(), std::vector{121});
  const auto image = Pulse()->Get<Image>();
  // Down and up again, to see that it really swings between the two values and doesn't just fade
  // once.
  for (const float alpha : {0.7f, 0.2f, 0.7f}) {
    EXPECT_TRUE(Until([&] { return std::abs(image->GetColor().a - alpha) < 0.001f; }, 1.1f));
  }
  SetHp(900);
  EXPECT_FALSE(Pulse());

  SetHp(100);
  EXPECT_TRUE(Pulse());
  LogOut();
  // Long enough for two more swings, so a pulse that went on after the logout would be found.
  Run(2.2f);
  EXPECT_FALSE(Pulse());
}

TEST_F(LowHealth, ACureGlowsOnceAboveThePulse) {
  EnterScene();
  // The glow is started before the pulse, so the order of their arrival would put it below. Its
  // index has to be the higher one all the same.
  CameraController::instance->DoCureEffect();
  SetHp(100);
  const auto glow = World::Find("ImageEffectNode/HpSafeEffect");
  EXPECT_GT(glow->Index(), Pulse()->Index());
  Run(0.6f);
  EXPECT_FALSE(glow->Active());
  EXPECT_TRUE(Pulse());
}

}  // namespace G

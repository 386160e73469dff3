/*
 * Plays the player at the skill bar with touches, clicks and keys, then checks the commands sent
 * to the server, the notifications raised in the game and the look of the buttons. Skill buttons
 * are addressed by behaviour number, and the simulated finger works in screen pixels, so positions
 * first go through the UI camera. Casts() empties the queue of attack requests as it reads, so a
 * check covers what came since the one before. The waits inside the helpers add to those in the
 * tests, which matters wherever a cooldown is timed.
 */
#include "config/define/MsgType.h"
#include "config/records/NewGuidePo.h"
#include "engine/assets/Material.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/Ui.h"
#include "engine/device/Input.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "features/items/ItemNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/teams/TeamProxy.h"
#include "framework/MessagerMgr.h"
#include "hud/HudNotes.h"
#include "hud/skillbar/RageSkillView.h"
#include "hud/skillbar/SkillMiniTipsView.h"
#include "hud/skillbar/SkillTouchController.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/GiveItem.h"
#include "tests/GiveTables.h"
#include "tests/hud/skillbar/SkillBarTest.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/images/CircleImage.h"
#include "world/WorldNotes.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BattleProxy.h"
#include "world/combat/CharacterWrap.h"

namespace G {

class SkillButtons : public SkillBarTest {
 protected:
  static constexpr int kPotion = 101001;

  Ref<MainUISkillView> Slot(int behaviour) { return bar->ButtonOf(behaviour); }
  Ref<SceneNode> Pad(int behaviour) { return &Slot(behaviour)->skillTouch->Node(); }
  static bool Shown(const Ref<Component>& widget) { return widget->Node().Active(); }
  // Input::Touch takes pixels while nodes live in the space of the UI, so a node's position has to
  // pass through the camera that draws the UI.
  static Vector2 OnScreen(const Ref<SceneNode>& node) {
    return UIManager::uiCamera()->WorldToScreen(node->Transform().Position());
  }
  // It is one and the same finger, number 0, throughout. Settling after each phase lets the button
  // handle that phase before the next one arrives.
  static void Finger(TouchPhase phase, Vector2 at) {
    Input::Touch(0, phase, at.x, at.y);
    Settle();
  }
  // Offsets count from the centre of the pad, not from the step before: {{0, 40}, {0, 20}} ends 20
  // above the centre. The finger lifts at the last offset, so the list must not be empty.
  void Slide(int behaviour, const std::vector<Vector2>& offsets) {
    const Vector2 centre = OnScreen(Pad(behaviour));
    Finger(TouchPhase::Began, centre);
    for (const Vector2 offset : offsets) Finger(TouchPhase::Moved, centre + offset);
    Finger(TouchPhase::Ended, centre + offsets.back());
    Run(0.3f);
  }
  // The 0.3 s belong to the time that a test measures: after Tap, a cooldown has already run that
  // long.
  void Tap(int behaviour) {
    Press(Pad(behaviour));
    Run(0.3f);
  }
  // The buff is told twice, to the role's own record and to the hero in the scene, under the same
  // number 70. Taking it off is a zero in place of the buff in the first call and in place of the
  // 60 in the second, so both must be changed together.
  static void Stun(bool on) {
    const auto role = RoleInfoProxy::Instance();
    role->updateBuffFromServer(role->getMyUID(), 70, on ? 4000002 : 0, 1, 0, 60, 1);
    SceneController::CurrentHero()->characterWrap->ReportBuff({70, 4110071, on ? 60 : 0});
  }
  // With a maximum of 1000, hp reads as tenths of a percent: 599 is 59.9 %. The maximum goes in
  // before the message, so that the new hp is measured against it.
  void GiveHp(int hp) {
    hero->characterVo->batHpMax = 1000;
    Receive(ProtocolOut::CMD_MAP_HP, kHero, Varint{hp}, Varint{0});
  }
  // Returns the slot of the bag where the potions lie. A test needs it to recognise the use
  // command and to change the count of the same stack later.
  static int GivePotions(int count) {
    OpenFeature(OpenSystemType::OPEN_SYSTEM_MADICINE);
    Receive(ProtocolOut::CMD_DRUG_OPNE, Varint{101003}, Varint{kPotion}, Varint{0}, Varint{0}, std::int16_t{0});
    return GiveItem(kPotion, count);
  }
};

TEST_F(SkillButtons, APressCastsAndTheButtonCoolsDown) {
  // The listeners have to exist before the tap, or they would miss what it raises.
  Heard interrupted(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION);
  Heard paused(NotificationConstant::ROLE_CONTROL_PAUSE_AUTO_ATTACK);
  Tap(1);
  EXPECT_EQ(Casts(), std::vector{kWave});
  EXPECT_EQ(interrupted.Take<std::string>(), std::vector<std::string>{"mainuiskill 539"});
  EXPECT_EQ(paused.Times(), 1);
  EXPECT_TRUE(Shown(Slot(1)->skillCDImage));
  EXPECT_FALSE(Shown(Slot(2)->skillCDImage));
  EXPECT_EQ(Slot(1)->txtSkillCD->GetText(), "6");

  // The numbers fit six seconds rounded up: 0.3 s after the press 5.7 are left, shown as 6; after
  // 2.8 s more and a second tap 2.6 are left, shown as 3. That tap falls into the cooldown and
  // must neither cast nor start it anew.
  Run(2.8f);
  Tap(1);
  EXPECT_TRUE(Casts().empty());
  EXPECT_EQ(Slot(1)->txtSkillCD->GetText(), "3");

  // By now 6.4 s have gone by since the cast, so both the shade and the number must be gone and a
  // tap casts again.
  Run(3);
  EXPECT_FALSE(Shown(Slot(1)->skillCDImage) || Shown(Slot(1)->txtSkillCD));
  Tap(1);
  EXPECT_EQ(Casts(), std::vector{kWave});
}

// Button 1 takes its art from book slot 2. That slot held kOuter, which cast kWave, and now gets
// kOuter2, whose kField was on button 2 before. Only 3 s of the wave's cooldown are over, yet the
// field can be cast, so the cooldown belongs to the skill and not to the button.
TEST_F(SkillButtons, AnotherArtInTheSlotBringsItsOwnCooldown) {
  Tap(1);
  Run(3);
  GiveSlots({{1, TestBook{.id = 1, .item = TestBook::kOuter3}}, {2, TestBook{.id = 3, .item = TestBook::kOuter2}}});
  Notify(NotificationConstant::REFRESH_WUXUE_SLOT_INFO);
  // The field is aimed at a point, hence a slide instead of a tap.
  Slide(1, {{40, 0}});
  EXPECT_EQ(Casts(), (std::vector{kWave, kField}));
  const auto left = [&] { return std::stoi(Slot(1)->txtSkillCD->GetText()); };
  // The number may only fall and the shade must stay: a leftover of the wave's cooldown would make
  // it jump or end it early. Half-second steps look at a number about twice. The loop stops at 1,
  // before the text can run empty and leave std::stoi nothing to read.
  for (int last = left(); last > 1; last = left()) {
    Run(0.5f);
    EXPECT_LE(left(), last);
    EXPECT_TRUE(Shown(Slot(1)->skillCDImage));
  }
}

TEST_F(SkillButtons, APressTellsTheTeamThatThePlayerIsThereUnlessTheSkillCoolsDown) {
  // Clears the flag first, so that what it returns comes from this press alone.
  const auto counts = [](const auto& press) {
    TeamProxy::Instance()->BlSelfOperateIn15sec = false;
    press();
    return TeamProxy::Instance()->BlSelfOperateIn15sec;
  };
  EXPECT_TRUE(counts([&] { Tap(1); }));
  // Comes 0.3 s after the first tap on the same button, well inside its cooldown.
  EXPECT_FALSE(counts([&] { Tap(1); }));
  EXPECT_TRUE(counts([&] { Press(bar->btnSkillMain); }));
}

TEST_F(SkillButtons, TheThumbAimsAPointAsTheCameraSeesIt) {
  // Takes only the camera's turn about the vertical axis. With its tilt included, the direction
  // would leave the ground and the expected point would come out too near.
  const Vector3 right =
      Quaternion::Euler(0, ActBatSysUtils::GetCurCamera()->Node().Transform().Euler().y, 0) * Vector3{1, 0, 0};
  // The aim must land 8 * 55 / 60, about 7.33 units, to the right of the hero as seen on screen.
  const Vector3 wanted = hero->Position() + right * (8 * 55 / 60.f);
  Slide(2, {{40, 0}, {120, 0}});
  const auto request = SentCommand(ProtocolIn::CMD_MAP_ATK);
  ASSERT_TRUE(request);
  request->ReadInt();  // the target
  EXPECT_EQ(request->ReadInt(), kField);
  // The request carries the point as whole hundredths of a unit, x before z, after the target and
  // the skill. The tolerance of 2 is thus 0.02 units. The reads must keep this order, as each one
  // moves on in the message.
  EXPECT_NEAR(request->ReadInt(), wanted.x * 100, 2);
  EXPECT_NEAR(request->ReadInt(), wanted.z * 100, 2);
}

TEST_F(SkillButtons, TheCancelAreaCallsAnAimOffUnlessTheFingerLeavesIt) {
  // Slide wants offsets from the pad's centre, so the place of the cancel area is turned into one.
  const Vector2 cancel = OnScreen(bar->Find("Root/Skill/CancelSkill")) - OnScreen(Pad(1));
  Slide(1, {{0, 40}, cancel});
  EXPECT_TRUE(Casts().empty());
  // Passing through the area isn't enough to call off; what counts is where the finger lifts, here
  // back at 40 above the centre.
  Slide(1, {{0, 40}, cancel, {0, 40}});
  EXPECT_EQ(Casts(), std::vector{kWave});
}

TEST_F(SkillButtons, ATapButtonIsCalledOffBySlidingAway) {
  // The dodge takes its proper place only in battle, and the change needs the 0.6 s that follow.
  BattleProxy::LeaderEnterBattle(true);
  Run(0.6f);
  Slide(SkillProxy::kDodgeBehavior, {{0, 20}, {0, 45}});
  EXPECT_TRUE(Casts().empty());
  // Lifting 45 above the centre called the dodge off just before. This time the finger has been as
  // far out but lifts at 20, so the dodge is cast.
  Slide(SkillProxy::kDodgeBehavior, {{0, 20}, {0, 45}, {0, 20}});
  EXPECT_EQ(Casts(), std::vector{kDodge});

  const auto background = bar->dodge->Node().Get<DodgeSkillView>()->bg;
  EXPECT_FALSE(background->GetMaterial());
  Run(3);
  EXPECT_TRUE(background->GetMaterial());
}

// On a screen twice as large in both directions, 60 pixels reach as far as 30 do at 1280 by 720.
// That lies between the 20 that still cast and the 45 that call off in the test before, so the
// dodge must go out.
TEST_F(SkillButtons, TheIconGrowsWithTheScreen) {
  BattleProxy::LeaderEnterBattle(true);
  engine::Screen::SetResolution(2560, 1440);
  Run(0.6f);
  Slide(SkillProxy::kDodgeBehavior, {{0, 60}});
  EXPECT_EQ(Casts(), std::vector{kDodge});
  // The resolution is shared by whatever runs next, so it is set back. The check above is an
  // EXPECT, which doesn't end the test, so this line is reached even when it fails.
  engine::Screen::SetResolution(1280, 720);
}

TEST_F(SkillButtons, AHeldButtonShowsItsTipAndShutsTheOthersOut) {
  const Vector2 at = OnScreen(Pad(1));
  Finger(TouchPhase::Began, at);
  // The finger still rests on button 1, so this press on another button must not cast. It also
  // lets 0.3 s pass, too few for the tip; the 0.6 s after it are enough.
  Tap(2);
  EXPECT_FALSE(Shown(bar->skillMiniView));
  Run(0.6f);
  EXPECT_TRUE(Shown(bar->skillMiniView));
  const auto tip = bar->skillMiniView;
  EXPECT_EQ(tip->txtName->GetText(), TextOf(12020211));
  // Builds a rectangle from the first corner and the third, which lies diagonally opposite, so
  // that the texts of the tip can be checked for overlap.
  const auto area = [](const Ref<Text>& text) {
    const auto corners = text->Node().Rect()->Corners();
    const Vector2 low = corners.front(), size = Vector2(corners.at(2)) - low;
    return Rect{low.x, low.y, size.x, size.y};
  };
  EXPECT_FALSE(area(tip->txtName).Overlaps(area(tip->txtCD)) || area(tip->txtName).Overlaps(area(tip->txtDes)));
  EXPECT_TRUE(Casts().empty());

  Heard ended(NotificationConstant::ROLE_CONTROL_PAUSE_AUTO_ATTACK);
  // The reset ends the hold in place of the finger: the tip closes and the end is told once.
  // Times() starts from zero after each reading, so the 0 further down shows that the real lift of
  // the finger tells nothing more and casts nothing.
  MessagerMgr::getInstance().sendMessage(MsgType::SKILL_TOUCH_RESET);
  EXPECT_FALSE(Shown(bar->skillMiniView));
  EXPECT_EQ(ended.Times(), 1);
  Finger(TouchPhase::Ended, at);
  EXPECT_EQ(ended.Times(), 0);
  Run(0.3f);
  EXPECT_TRUE(Casts().empty());
}

TEST_F(SkillButtons, LevelsOpenTheSeats) {
  // The lock is asked first, because a locked seat is described by its level or by "locked",
  // whatever icon it may hold.
  const auto look = [&](int behaviour) {
    const auto slot = Slot(behaviour);
    if (slot->tranLock->Active()) return Shown(slot->txtOpenLv) ? slot->txtOpenLv->GetText() : "locked";
    return Shown(slot->img) ? slot->img->GetSprite()->name : "empty";
  };
  // At level 12 seat 3 is open but has no book, while seat 4 and the rage name the levels they
  // wait for. At level 30 seat 4 is merely empty, and the rage brings its icon without a book.
  EXPECT_EQ((std::vector{look(1), look(3), look(4), look(SkillProxy::kRageBehavior)}),
            (std::vector<std::string>{"skill_301011", "empty", "20级", "30级"}));
  GiveLevel(30);
  Run(0.2f);
  EXPECT_EQ(look(4), "empty");
  EXPECT_EQ(look(SkillProxy::kRageBehavior), "rage");
}

TEST_F(SkillButtons, AStunLocksAllButTheDodgeAlsoPastACooldown) {
  BattleProxy::LeaderEnterBattle(true);  // brings the dodge
  Tap(1);
  Run(1);
  Tap(SkillProxy::kDodgeBehavior);
  Run(1);
  // Drops the wave and the dodge cast so far, so that the later check sees only what gets through
  // the stun.
  ForgetSent();
  Stun(true);
  // Long enough for the wave's cooldown of about six seconds to end during the stun: some 7.6 s
  // have passed since its cast. The end of the cooldown must not take the lock away.
  Run(5);
  Tap(1);
  Tap(2);
  Ui::Click(bar->btnSkillMain);
  EXPECT_TRUE(Slot(1)->tranLock->Active());
  // The material on the image tells the locked look from the usual one, which has none.
  const auto swords = bar->btnSkillMain->Node().Get<Image>();
  EXPECT_TRUE(swords->GetMaterial());
  Tap(SkillProxy::kDodgeBehavior);
  EXPECT_EQ(Casts(), std::vector{kDodge});

  Stun(false);
  Run(1);
  EXPECT_FALSE(swords->GetMaterial());
  Tap(1);
  EXPECT_EQ(Casts(), std::vector{kWave});
}

TEST_F(SkillButtons, TheAttackButtonStrikesOnceOrForAsLongAsItIsHeld) {
  Press(bar->btnSkillMain);
  Run(2);
  // Two seconds would leave time for further strikes, so a single cast shows that a short press
  // doesn't start a series.
  EXPECT_EQ(Casts(), std::vector{kSlash});
  ForgetSent();
  // Presses without letting go, so the strikes go on and move through the combo.
  Ui::Press(&bar->btnSkillMain->Node());
  Run(2);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_MOUNT)) << "he walks";
  const auto combo = Casts();
  // ASSERT, because the at(1) below would throw on a shorter list.
  ASSERT_GE(combo.size(), 2u);
  EXPECT_EQ(std::pair(combo.at(0), combo.at(1)), std::pair(kSlash, kSlash + 1));
}

TEST_F(SkillButtons, ARiderOnlyGetsOffAndStrikesWithTheNextPress) {
  // The horse is set directly on the hero, without a message from the server.
  hero->isRidingHorse = true;
  hero->characterVo->horseResourceId = 70060;
  Press(bar->btnSkillMain);
  Run(0.3f);
  EXPECT_TRUE(Casts().empty());
  // The server confirms that the hero is on foot. The first press must not be made up for now; a
  // strike needs a new one.
  Receive(ProtocolOut::CMD_MAP_MOUNT, kHero, Varint{0}, Varint{0});
  Run(0.3f);
  EXPECT_TRUE(Casts().empty());
  Press(bar->btnSkillMain);
  Run(0.3f);
  EXPECT_EQ(Casts(), std::vector{kSlash});
}

TEST_F(SkillButtons, KeysPressTheButtonsThatAFingerReaches) {
  // Holds the key for 0.1 s, which counts as a short press: Space gives one slash and no combo.
  // The 2 s afterwards let the cast go out before it is collected.
  const auto press = [&](int key) {
    Input::Key(key, true);
    Run(0.1f);
    Input::Key(key, false);
    Run(2);
    return Casts();
  };
  EXPECT_EQ(press(' '), std::vector{kSlash});
  EXPECT_EQ(press('1'), std::vector{kWave});
  // Empties the tips, so that the next one read comes from the key. With nobody near, 'e' gives
  // the same tip as the switch button.
  Tips();
  press('e');
  EXPECT_EQ(Tips(), TextOf(21801916));
  // The window lies over the bar. A key must then do as little as a finger that can't reach the
  // button.
  Confirm("", "is it covered?", {});
  Run(0.5f);
  EXPECT_TRUE(press(' ').empty());
}

TEST_F(SkillButtons, TheDodgeTakesTheJumpsPlaceInBattle) {
  Heard jumped(NotificationConstant::ROLE_CONTROL_JUMP);
  const auto x = [](const Ref<Component>& button) { return button->Node().Transform().LocalPosition().x; };
  // Measured before the battle, as the two buttons then trade places: the dodge moves to this x
  // and the jump 100 to the right of it.
  const float place = x(bar->btnJump);
  EXPECT_EQ(x(bar->dodge), place + 100);
  Tips();
  BattleProxy::LeaderEnterBattle(true);
  // Until the change is done, the jump can still be clicked, but it answers with a tip and doesn't
  // jump.
  EXPECT_TRUE(Ui::Click(bar->btnJump)) << "it hasn't gone yet";
  EXPECT_EQ(Tips(), TextOf(21801025));
  Run(0.6f);
  EXPECT_EQ(std::pair(x(bar->dodge), x(bar->btnJump)), std::pair(place, place + 100));

  BattleProxy::LeaderEnterBattle(false);
  Run(0.6f);
  Tips();
  // Level 3 is one short of the 4 that the tip asks for. The old level is kept, so that the last
  // press can succeed; the zero jumps cover both refusals.
  const int level = std::exchange(MyRole().level, 3);
  EXPECT_TRUE(Ui::Click(bar->btnJump));
  EXPECT_EQ(Tips(), Format(TextOf(21801024), 4));
  EXPECT_EQ(jumped.Times(), 0);
  MyRole().level = level;
  Press(bar->btnJump);
  EXPECT_EQ(jumped.Times(), 1);
}

TEST_F(SkillButtons, TheSwitchSaysWhenNobodyIsNear) {
  Press(bar->btnSwitch);
  EXPECT_EQ(Tips(), TextOf(21801916));
  // With somebody in the scene, the same button selects them.
  const auto wolf = Appear({});
  Press(bar->btnSwitch);
  EXPECT_EQ(SceneController::Instance()->selectCharacter, wolf);
}

TEST_F(SkillButtons, RageFillsItsButtonWhichWorksOnlyWhenFull) {
  Heard spent(NotificationConstant::CLOSE_ANGER_GUIDE);
  // Joins the two parts of the gauge: the width of the line and the height of the circle.
  const auto level = [&] {
    return Vector2{bar->rage->angerLineMask->Transform().LocalScale().x,
                   bar->rage->angerCircleMask->Transform().LocalScale().y};
  };
  GiveLevel(30);
  EXPECT_EQ(level(), Vector2());  // the maximum is still unknown
  EXPECT_FALSE(bar->rage->button->interactable);

  GiveRage(100);
  // The gauge climbs over time: right after the message the circle is still below a quarter. After
  // 1.5 s it stands at 100 / 200 = 0.5, with the line already full, and a tap still does nothing.
  EXPECT_LT(level().y, 0.25f);
  Run(1.5f);
  EXPECT_EQ(level(), (Vector2{1, 0.5f}));
  Tap(SkillProxy::kRageBehavior);
  EXPECT_TRUE(Casts().empty());

  GiveRage(200);
  Run(1.5f);
  Tap(SkillProxy::kRageBehavior);
  EXPECT_EQ(Casts(), std::vector{kRage});
  GiveRage(0);
  // Read right after the message: unlike the climb, the fall to zero takes no time. The shade
  // shows at zero and goes with the first point of rage.
  EXPECT_EQ(std::pair(level().y, spent.Times()), std::pair(0.0f, 1));
  EXPECT_TRUE(Shown(bar->rage->skillCDImage));
  GiveRage(1);
  EXPECT_FALSE(Shown(bar->rage->skillCDImage));
}

TEST_F(SkillButtons, TheLessonOfTheFullRageWaitsForAnOpenWindowAndAWalk) {
  GiveTable<NewGuidePo>(R"([2,0,"4",0,"1","",12591002,""])");
  GiveLevel(30);
  const auto mail = UIManager::ShowUI({.path = "Template/Mail/MailView"});
  GiveRage(200);
  Run(2);
  EXPECT_TRUE(UIManager::IsOpen(mail));
  EXPECT_FALSE(NewGuideProxy::Instance().IsInNormalGuide());
  // The walk starts before the window closes, so there is no moment without a hindrance in which
  // the lesson could begin.
  hero->FindRoad(hero->Position() + Vector3::Forward * 10);
  UIManager::HideUI("MailView");
  Run(0.5f);
  EXPECT_FALSE(NewGuideProxy::Instance().IsInNormalGuide()) << "it would break off the way";
  Run(5);
  EXPECT_TRUE(NewGuideProxy::Instance().IsInNormalGuide());
}

TEST_F(SkillButtons, ThePotionButtonRefusesDrinksAndCoolsDown) {
  Heard role(NotificationConstant::ROLE_ATTRIBUTE_TAB_SHOW);
  const auto answer = [&] {
    // Throws away earlier tips, so that the answer belongs to this press.
    Tips();
    Press(bar->btnHPAdd);
    return Tips();
  };
  EXPECT_EQ(answer(), TextOf(21801026));
  OpenFeature(OpenSystemType::OPEN_SYSTEM_MADICINE);
  // The feature is open, but no potion has been given yet, so the press leads to the role's window
  // instead of drinking.
  answer();
  EXPECT_EQ(role.Times(), 1);
  UIManager::HideUI("RolePanelView");

  const int slot = GivePotions(5);
  EXPECT_EQ(bar->txtHPBottleLeft->GetText(), "5");
  GiveHp(1000);
  EXPECT_EQ(answer(), TextOf(21801027));
  // Hurt, but above the 60 % at which the hero drinks unasked, so the command that follows must
  // come from the press.
  GiveHp(900);
  Press(bar->btnHPAdd);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_USE, slot, 1, std::int64_t{kPotion}));
  // Plays the server's part: one potion fewer in the same slot.
  GiveItem(kPotion, 4, slot);
  Run(0.2f);
  EXPECT_EQ(bar->txtHPCD->GetText(), "14");
  EXPECT_EQ(answer(), TextOf(21801029));
  Run(15);
  EXPECT_EQ(std::pair(bar->txtHPCD->GetText(), bar->imgHPCD->FillAmount()), std::pair(std::string(), 0.0f));
}

// The threshold lies at 60 % of 1000: 601 does nothing, 599 drinks. The second look for the
// command must find none, so one drop in hp costs one potion. The warning shows because the stack
// holds just one.
TEST_F(SkillButtons, TheHeroDrinksBelowItsThresholdAndIsWarnedOfTheLastPotion) {
  GivePotions(1);
  GiveHp(601);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_USE));
  GiveHp(599);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_ITEM_USE));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_USE));
  EXPECT_TRUE(bar->useHpBottleTip->Active());
}

}  // namespace G

/*
 * Drives the scene controller as a player would and watches whom it selects, which rings it draws
 * and where the hero goes. Tests place characters around the hero, let time run or send touches
 * through the main camera, and read the selection, the path in autoFindVo or the notifications
 * heard. The controller looks for enemies as time passes, so a check of its own choice comes after
 * a Run, while setSelectTarget chooses directly. The path, the scene record and the shader
 * keywords are static and outlast single steps.
 */
#include "config/define/MapType.h"
#include "engine/assets/Material.h"
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "engine/widgets/Button.h"
#include "features/friends/FriendNotes.h"
#include "features/role/NewClanType.h"
#include "features/role/widgets/ClickRoleTipsView.h"
#include "gm/SettingProxy.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "ui/dialogs/MessageBox.h"
#include "util/TimerController.h"
#include "world/Ground.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/combat/CharacterWrap.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

class InScene : public GameTest {
 protected:
  static constexpr int kWatchman = 201001202, kTrader = 201001203, kChest = 201001501;

  // Enemies stand on one line with the hero, who is at x = 50, so x gives the distance: 65 is 15
  // away and 48 is 2 away.
  static Ref<Character> Enemy(int id, float x, int row = TestCharacter::kWolf) {
    return Appear({.id = id, .row = row, .at = {x, 0, 50}});
  }
  // Rings hang below the node of the character they mark. They are counted rather than looked for,
  // so that a second ring shows as a mistake too.
  static int Rings(const Ref<Character>& character, std::string_view kind) {
    return std::ranges::count_if(character->Node().Children(),
                                 [&](const auto& part) { return part->Name().starts_with(kind); });
  }
  // Turns a point of the world into a point on the screen. All fingers go down before the first is
  // lifted, so two fingers really are down together.
  static void Tap(Vector3 point, int fingers = 1) {
    const Vector3 at = Camera::Main()->WorldToScreen(point);
    for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
      for (int finger = 0; finger < fingers; ++finger) Input::Touch(finger, phase, at.x, at.y);
    }
    Settle();
  }
  // Aims one unit above the feet, at the body instead of the ground below it.
  static void Tap(const Ref<Character>& character) { Tap(character->Position() + Vector3::Up); }
  // Presses beside it, and lets go over it.
  static void DragOnto(const Ref<Character>& character, Vector2 way) {
    // The distance given is in pixels of the screen and leads from the press to the character. The
    // press gets frames of its own before the finger moves, so it is seen where it began.
    const Vector3 end = Camera::Main()->WorldToScreen(character->Position() + Vector3::Up);
    Input::Touch(0, TouchPhase::Began, end.x - way.x, end.y - way.y);
    Settle();
    Input::Touch(0, TouchPhase::Moved, end.x, end.y);
    Input::Touch(0, TouchPhase::Ended, end.x, end.y);
    Settle();
  }
  // The path has to end within 30 seconds and the hero has to be at the goal. The second half
  // matters because a path that was dropped is empty too.
  bool Reaches(Vector3 goal, float within = 1.5f) const {
    return Until([&] { return !SceneController::autoFindVo; }, 30) && GroundDistance(hero->Position(), goal) <= within;
  }

  // Not const, because entering another scene brings a new hero. A test which calls Reaches after
  // that has to store him here first.
  Ref<Hero> hero = EnterScene();
  const Ref<SceneController> scene = SceneController::Instance();
};

TEST_F(InScene, TheNearestEnemyInRangeIsPickedUntilThePlayerPicksOrAttacksOne) {
  // Waits 0.7 seconds for the next search. What the controller picks by itself is in
  // selectCharacter2, apart from the player's own choice in selectCharacter.
  const auto picked = [&] {
    Run(0.7f);
    return scene->selectCharacter2;
  };
  // At 15.5 units the wolf is just out of range, and the player beside the hero is no enemy. The
  // next wolf, at exactly 15, is picked.
  Enemy(1, 65.5f);
  Appear({.id = 2, .kind = RoleType::PLAYER, .at = {51, 0, 50}});
  EXPECT_FALSE(picked());
  const auto far = Enemy(3, 65);
  EXPECT_EQ(picked(), far);

  // The last attacked enemy is kept although another comes much nearer, 5 units against 15. Only
  // when it has gone does distance decide again.
  scene->lastAttackUid = 3;
  const auto near = Enemy(4, 45);
  EXPECT_EQ(picked(), far);
  Disappear({3});
  EXPECT_EQ(picked(), near);

  // A choice by the player silences the search altogether, until it is cleared with an empty
  // target.
  scene->setSelectTarget(near);
  const auto nearer = Enemy(5, 52);
  EXPECT_FALSE(picked());
  scene->setSelectTarget({});
  EXPECT_EQ(picked(), nearer);
}

TEST_F(InScene, SwitchingStepsOutwardAndBeginsAgainAndTheRingFollows) {
  EXPECT_FALSE(scene->ManualSelectTarget());
  // The distances are 4, 2 and 3. After the wait the nearest is already picked, so the first
  // switch goes on to the middle one, then to the far one, and then starts over.
  const auto far = Enemy(1, 54), near = Enemy(2, 48), middle = Enemy(3, 53);
  Run(0.7f);
  Heard fight(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE);
  for (const auto& next : {middle, far, near}) {
    EXPECT_TRUE(scene->ManualSelectTarget());
    EXPECT_EQ(scene->selectCharacter, next);
    Settle();
  }
  EXPECT_EQ(fight.Take<bool>(), std::vector(3, true));

  // The ring was added last and is therefore the last child. It lies 0.02 above the ground, at the
  // feet of the wolf.
  const auto ring = near->Node().Child(near->Node().ChildCount() - 1);
  EXPECT_TRUE(ring->Name().starts_with("ring_enemy"));
  EXPECT_EQ(ring->Transform().Position(), (Vector3{48, 0.02f, 50}));
}

TEST_F(InScene, TheNextTargetGetsARingThoughTheLastTookItsAlong) {
  // At 30 and 32 units both are beyond the reach of the automatic search, so a ring can only come
  // from setSelectTarget.
  const auto first = Enemy(1, 80), second = Enemy(2, 82);
  scene->setSelectTarget(first);
  Run(1);
  scene->setSelectTarget(first);
  // The ring is a child of the first wolf and goes with it. The controller must not rely on it for
  // the second.
  Disappear({1});
  scene->setSelectTarget(second);
  EXPECT_EQ(Rings(second, "ring_enemy"), 1);
}

TEST_F(InScene, AFoeWhoLosesHisLineForAMomentGetsHisRingAgain) {
  Enemy(1, 52);
  Run(2);
  // The foe is remembered by its id alone. When the id returns it belongs to a new character,
  // which needs a ring of its own.
  scene->lastAttackUid = 1;
  Disappear({1});
  const auto back = Enemy(1, 52);
  Run(0.7f);
  EXPECT_EQ(Rings(back, "ring_enemy"), 1);
}

TEST_F(InScene, NoRingStaysBelowAPlayerWhoIsNoFoeAnyMore) {
  const auto home = SceneController::curScenePo;
  // A copy of the scene's record in which players may fight each other. The record itself is left
  // as it is.
  ScenePo wild = *home;
  wild.pkType = eScenePKType::SENCE_FORCE_PK;
  SceneController::curScenePo = Row(&wild);
  const auto foe = Appear({.id = 1, .kind = RoleType::PLAYER, .at = {52, 0, 50}, .roleId = 9});
  const auto choose = [](int id, int mode) {
    Receive(ProtocolOut::CMD_ROLE_PKMODE, Varint{id}, static_cast<std::uint8_t>(mode));
    Run(1);
  };
  // A ring only counts when it lies at the foe's feet, since one that is out of use may still hang
  // below his node at another place.
  const auto isMarked = [&] {
    return std::ranges::any_of(foe->Node().Children(), [&](const auto& part) {
      return part->Name().starts_with("ring_enemy") &&
             GroundDistance(part->Transform().Position(), foe->Position()) < 1;
    });
  };
  choose(TestScene::kHeroUid, ePkModeType::PK_KILL);
  // Both sides are tried in turn. While either of the two is at peace the other is no foe, so the
  // pick and the ring have to go, and PK_KILL is restored for the next round.
  for (const int id : {1, TestScene::kHeroUid}) {
    choose(id, ePkModeType::PK_KILL);
    EXPECT_TRUE(scene->selectCharacter2 == foe && isMarked()) << id;
    choose(id, ePkModeType::PK_PEACE);
    EXPECT_FALSE(scene->selectCharacter2 || isMarked()) << id;
    choose(id, ePkModeType::PK_KILL);
  }
  // Makes sure that there is a ring to lose before the team is formed.
  EXPECT_TRUE(isMarked());
  // The foe's roleId is 9, and that is how the team knows him. No time passes after the refresh,
  // so the ring has to go at once.
  GiveTeam({.members = {{}, {.id = 9}}});
  CharacterWrap::RefreshAllIdentityType();
  EXPECT_FALSE(isMarked()) << "a teammate";
  // The copy is a local and ends with the test, so curScenePo must not be left pointing to it.
  SceneController::curScenePo = home;
}

TEST_F(InScene, AHealerMarksOneOfItsTeamAtATime) {
  // The role id equals the id, which is how the members 1 and 2 of the team below are matched to
  // these players.
  const auto player = [](int id) { return Appear({.id = id, .kind = RoleType::PLAYER, .roleId = id}); };
  const auto first = player(1), second = player(2), stranger = player(3);
  hero->characterVo->clanId = NewClanType::CLAN_TYPE_EMEI;
  GiveTeam({.members = {{}, {.id = 1}, {.id = 2}}});
  // The mark moves from the first to the second. The stranger is not in the team, so he gets none
  // and does not take it from the second either.
  for (const auto& chosen : {first, second, stranger}) scene->setSelectTarget(chosen, true);
  Run(1);
  EXPECT_EQ((std::vector{Rings(first, "ring_friend"), Rings(second, "ring_friend"), Rings(stranger, "ring_friend")}),
            (std::vector{0, 1, 0}));
}

TEST_F(InScene, ABossGetsItsBarOnceItMayBeSelected) {
  Heard bar(NotificationConstant::SWITCH_BOSS_INFO_BAR);
  const auto boss = Appear({.id = 9, .row = 201001105, .at = {80, 0, 50}});
  Receive(ProtocolOut::CMD_MAP_CANCLICK, Varint{9}, std::uint8_t{0});
  scene->setSelectTarget(boss);
  EXPECT_FALSE(scene->selectCharacter);
  Receive(ProtocolOut::CMD_MAP_CANCLICK, Varint{9}, std::uint8_t{1});
  scene->setSelectTarget(boss);
  // A single entry also shows that the refused selection above raised no bar.
  EXPECT_EQ(bar.Take<int>(), std::vector{9});
}

TEST_F(InScene, ASearchAdmitsBySharedIdentity) {
  using Is = IdentityType;
  // The target stands 40 units from the hero, which makes 39 too short and 40 just enough. A range
  // of -1 sets no limit.
  const auto target = Appear({.at = {90, 0, 50}})->characterWrap;
  const struct {
    int identity, type, filter;
    float range;
    bool found;
  } cases[] = {
      {Is::friendPlayer, Is::allPlayer, Is::all, -1, true},
      {Is::friendPlayer, Is::allPlayer, Is::all, 39, false},
      {Is::friendPlayer, Is::allPlayer, Is::enemyPlayer, 40, false},
      {Is::monster | Is::boss, Is::monster, Is::all, 40, true},
      {Is::monster | Is::boss, Is::boss, Is::all, 40, false},
      {Is::enemyPlayerPet, Is::allnoSelf, Is::all, 40, false},
  };
  // One character serves for every row, since SetType overwrites its identity. Type and filter
  // must both admit it: a friendly player passes the type allPlayer but not the filter
  // enemyPlayer. The list is new in each round because its size is the result.
  for (const auto& [identity, type, filter, range, found] : cases) {
    target->SetType(identity);
    SceneController::SearchResults results;
    scene->GetSearchTargetsList(*hero->characterWrap, results, type, range, filter);
    EXPECT_EQ(results.size(), found ? 1u : 0u) << identity << " " << type << " " << filter << " " << range;
  }
}

TEST_F(InScene, ATapOnTheGroundWalksThereUnlessItIsOnAWindowOrOneOfTwo) {
  Heard tapped(NotificationConstant::POINTER_ON_NONE_UI),
      interrupted(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION);
  const Vector3 goal{53, 0, 52};
  Tap(goal, 2);
  // The window has to be on the screen before the tap, so that the touch falls on it and not on
  // the ground.
  MessageBox::Show({.title = "", .msg = "?"});
  Settle();
  Tap(goal);
  MessageBox::Hide();
  // Gives a walk from one of the refused taps time to show before the count is read.
  Run(1);
  EXPECT_EQ(tapped.Times(), 0);

  // A tap on the ground takes over from a path under way. The hero goes to the very spot, within
  // 0.1, and not just near it as at the end of a path.
  SceneController::autoFindVo = New<AutoFindVo>();
  Tap(goal);
  EXPECT_FALSE(SceneController::autoFindVo);
  EXPECT_TRUE(Until([&] { return Distance(hero->Position(), goal) < 0.1f; }));
  EXPECT_EQ(tapped.Times(), 1);
  EXPECT_EQ(interrupted.Take<std::string>(), std::vector<std::string>{"scenecontroller609"});
}

TEST_F(InScene, AFingerThatSlidesOntoSomebodyTapsNobody) {
  Heard menu(NotificationConstant::ROLE_OPERATION_VIEW_TIP_SHOW);
  const auto wolf = Appear({.id = 1, .at = {53, 0, 50}});
  const auto trader = Appear({.id = 2, .kind = RoleType::NPC, .row = kTrader, .at = {46, 0, 50}});
  const auto player = Appear({.id = 3, .kind = RoleType::PLAYER, .at = {50, 0, 54}});
  // One slide of 90 pixels along the screen and one of 60 up or down, tried on a monster, an NPC
  // and a player.
  for (const Vector2 way : {Vector2{90, 0}, {0, 60}}) {
    for (const auto& end : {wolf, trader, player}) DragOnto(end, way);
  }
  // Each kind would answer a tap in its own way: the monster is selected, the NPC becomes the goal
  // of a path and the player opens the menu. All of these must be absent.
  EXPECT_FALSE(scene->selectCharacter || SceneController::autoFindVo || hero->isMove);
  EXPECT_EQ(menu.Times(), 0);
  // A slip of 3 pixels each way still counts as a tap.
  DragOnto(wolf, {3, 3});
  EXPECT_EQ(scene->selectCharacter, wolf);
}

TEST_F(InScene, ATapSelectsAMonsterAndLeadsToAChestOrAnNpc) {
  const auto wolf = Appear({.id = 1, .at = {53, 0, 50}});
  Tap(wolf);
  EXPECT_EQ(scene->selectCharacter, wolf);

  // Kind of goal, row and uid of the current path. It dereferences autoFindVo, so a path must have
  // been set by the tap before it.
  const auto goal = [] {
    const AutoFindVo& path = *SceneController::autoFindVo;
    return std::vector{path.findType, path.monsterId, path.targetUid};
  };
  Tap(Appear({.id = 2, .kind = RoleType::CHEST, .row = kChest, .at = {46, 0, 50}}));
  EXPECT_EQ(goal(), (std::vector{MapType::TYPE_COLLECT, kChest, 2}));
  EXPECT_EQ(SceneController::autoFindVo->showText.Text(), TextOf(21800002));
  // Ends the walk to the chest, so that the next path is due to the next tap alone.
  scene->heroRunStop();

  // Of two who stand together, the one who has something to offer.
  Appear({.id = 3, .kind = RoleType::NPC, .row = kTrader, .at = {54.5f, 0, 54}});
  // The tap hits the watchman, but the path leads to the trader, 1.5 units beside him.
  Tap(Appear({.id = 4, .kind = RoleType::NPC, .row = kWatchman, .at = {53, 0, 54}}));
  EXPECT_EQ(goal(), (std::vector{MapType::TYPE_NPC, kTrader, 3}));
}

TEST_F(InScene, ATapOnACrowdOffersFourOfItWithThePlayersLast) {
  Heard menu(NotificationConstant::ROLE_OPERATION_VIEW_TIP_SHOW);
  // Joins the lists of all menus opened since the last call into one row of ids, in the order
  // offered.
  const auto offered = [&] {
    std::vector<int> ids;
    for (const auto& list : menu.Take<List<Ptr<CharacterVo>>>()) {
      for (const auto& vo : list) ids.push_back(vo->id);
    }
    return ids;
  };
  const auto player = Appear({.id = 1, .kind = RoleType::PLAYER, .at = {54, 0, 50}});
  Tap(player);
  EXPECT_EQ(offered(), std::vector{1});
  // Closes the menu first, or the next tap would land on it instead of the scene.
  Press(View<ClickRoleTipsView>()->m_buttonMask);  // the menu lies on the player

  Appear({.id = 2, .kind = RoleType::NPC, .row = kTrader, .at = {56, 0, 50}});
  for (const int id : {3, 4, 5, 6}) Appear({.id = id, .kind = RoleType::NPC, .row = kTrader, .at = {54, 0, 50}});
  Tap(player);  // the last of those who stand there stands before him
  // Number 6 was hit and comes first, then others from the same spot. The menu holds four, and the
  // player keeps the last place at the expense of 5. Number 2 stands 2 units away and is not part
  // of the crowd.
  EXPECT_EQ(offered(), (std::vector{6, 3, 4, 1}));
}

TEST_F(InScene, WhoIsTappedInACrowdIsOfferedAndWhoIsHiddenIsNot) {
  Heard menu(NotificationConstant::ROLE_OPERATION_VIEW_TIP_SHOW);
  // The first two players are hidden. Counted in, they would push the visible ones out of the four
  // places.
  for (const int id : {1, 2, 3, 4, 5}) {
    Appear({.id = id, .kind = RoleType::PLAYER, .at = {53, 0, 51.5f}, .hidden = id < 3});
  }
  Tap(Appear({.id = 6, .kind = RoleType::NPC, .row = kTrader, .at = {53, 0, 50}}));
  std::vector<int> offered;
  for (const auto& list : menu.Take<List<Ptr<CharacterVo>>>()) {
    for (const auto& vo : list) offered.push_back(vo->id);
  }
  // The tapped NPC appeared last of all and still leads the list.
  EXPECT_EQ(offered, (std::vector{6, 3, 4, 5}));
}

TEST_F(InScene, APathLeadsRoundTheHouse) {
  SpawnHero({85, 0, 100});
  SceneController::autoFindRoad({MapType::TYPE_POINT, TestScene::kCity, 0, {115, 0, 100}});
  EXPECT_TRUE(Until([&] { return hero->Position().x > 100; }));
  // Start and goal both lie at z = 100, so a straight walk would never leave that line. Halfway,
  // past x = 100, the hero has to be at least 10 units off it.
  EXPECT_GE(std::abs(hero->Position().z - 100), 10);
  EXPECT_TRUE(Reaches({115, 0, 100}));
}

TEST_F(InScene, NoWalkBeginsToAGoalThatIsNearOrUnknownNorOfTheDead) {
  // Tells whether the hero is moving right after the request, before any frame has passed.
  const auto walks = [&](int type, int monsterId, Vector3 goal) {
    SceneController::autoFindRoad({type, TestScene::kCity, monsterId, goal});
    return hero->isMove;
  };
  // Only 1.5 units away on the ground. The height of 9 does not count, and the path is closed as
  // if he had walked it.
  EXPECT_FALSE(walks(MapType::TYPE_POINT, 0, {51.5f, 9, 50}));
  EXPECT_FALSE(SceneController::autoFindVo) << "it has arrived";
  EXPECT_FALSE(walks(9, 0, {60, 0, 50}));
  EXPECT_FALSE(walks(MapType::TYPE_POINT, 0, {-20, 0, 50}));
  EXPECT_FALSE(walks(MapType::TYPE_NPC, kTrader, {}));
  // Comes last because the hero stays dead. The goal that follows is one a living hero would walk
  // to.
  Receive(ProtocolOut::CMD_MAP_DIE, Varint{TestScene::kHeroUid}, Varint{0}, "");
  EXPECT_FALSE(walks(MapType::TYPE_POINT, 0, {60, 0, 50}));
}

TEST_F(InScene, WhoFollowsACaptainMayOnlyBeSentToAPoint) {
  GiveTeam({.captain = 8, .members = {{.follows = true}, {.id = 8}}});
  // Clears the tips from joining the team, so that the refusal stands alone below.
  Tips();
  SceneController::autoFindRoad({MapType::TYPE_NPC, TestScene::kCity, kTrader, {60, 0, 50}});
  EXPECT_FALSE(SceneController::autoFindVo);
  Settle();
  EXPECT_EQ(Tips(), TextOf(21800628));
  SceneController::autoFindRoad({MapType::TYPE_POINT, TestScene::kCity, 0, {60, 0, 50}});
  EXPECT_TRUE(hero->isMove);
}

TEST_F(InScene, APathGoesOnInItsOwnSceneAndIsDroppedInAnother) {
  Heard closed(NotificationConstant::SEND_TO_CLOSE_ARTS_DYNAMIC_PROMPT_VIEW);
  SceneController::autoFindRoad({MapType::TYPE_NPC, TestScene::kVillage, kTrader});
  // The path began in the city and names no place. It outlasts the change of scene, and the hero
  // sets out only some frames after his arrival, to where the village has its trader.
  hero = EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(hero->isMove);
  EXPECT_TRUE(Reaches({62, 0, 55}, 1.5f));

  SceneController::autoFindRoad({MapType::TYPE_POINT, TestScene::kCity, 0, {60, 0, 60}});
  // Empties the listener, so that the one closing counted below comes from entering the dungeon,
  // which is not where the path leads.
  closed.Take();
  EnterScene({.id = TestScene::kDungeon});
  EXPECT_FALSE(SceneController::autoFindVo);
  EXPECT_EQ(closed.Times(), 1);
}

TEST_F(InScene, APathToSomebodyWhoStandsNowhereEndsWhereItsSceneBegins) {
  constexpr int kNowhere = 201003202;
  Heard opened(NotificationConstant::SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW);
  SceneController::autoFindRoad({MapType::TYPE_NPC, TestScene::kVillage, kNowhere});
  hero = EnterScene({.id = TestScene::kVillage});
  // What was opened by the request and on arrival is dropped here. Only the two seconds that
  // follow count.
  opened.Take();
  Run(2);
  EXPECT_FALSE(SceneController::autoFindVo || hero->isMove);
  EXPECT_EQ(opened.Times(), 0);
}

TEST_F(InScene, ANovicePointFiresOnceInItsOwnScene) {
  Heard reached(NotificationConstant::OPEN_SKILL_IN_NEWBIE);
  SpawnHero({80, 0, 60});
  Run(1);
  EnterScene({.id = TestScene::kFlashback, .at = {84.5f, 0, 60}});
  Run(1);
  // Neither 80 in the first scene nor 84.5 in the flashback may set it off.
  EXPECT_EQ(reached.Times(), 0);

  SpawnHero({84, 0, 60});
  // Two seconds at the point have to give a single notice, so standing there does not repeat it.
  Run(2);
  const auto points = reached.Take<NovicePos>();
  ASSERT_EQ(points.size(), 1u);
  EXPECT_EQ(std::tuple(points.front().id, points.front().Trigger), std::tuple(63, 104));
}

TEST_F(InScene, PolledTimersRunUntilTheSceneIsLeft) {
  int ticks = 0, fixedTicks = 0;
  const auto start = [](const Ptr<Timer>& timer, int& count) {
    // The listener holds a reference to the counter, which lives in the test body and therefore as
    // long as the timer is used.
    timer->addTimerEventListener([&count](Timer&) { ++count; });
    timer->start();
  };
  start(TimerController::getInstance().createTimer(1, 0), ticks);
  start(TimerController::getInstance().createFixedTimer(1, 0), fixedTicks);
  Run(2.5f);
  EnterScene({.id = TestScene::kVillage});
  Run(2);
  // In 2.5 seconds a timer of one second fires twice. The two seconds in the village would have
  // made it four.
  EXPECT_EQ(std::tuple(ticks, fixedTicks), std::tuple(2, 2));
}

TEST_F(InScene, TheShadersFollowAKnownQuality) {
  for (const auto& [quality, keyword, detail] :
       {std::tuple{0, "_MODE_MATCAP", 700}, {2, "_MODE_BUMP", 1000}, {3, "_MODE_BUMP", 1000}}) {
    Facade::Proxy<SettingProxy>()->SettingModel->iQuality = quality;
    // The quality takes effect when a scene is entered. City and village alternate, beginning from
    // the city of the fixture, so every round is a real change of scene.
    EnterScene({.id = quality == 2 ? TestScene::kCity : TestScene::kVillage});
    EXPECT_TRUE(Shader::keywords.contains(keyword));
    // Exactly one of the two modes may be on, so the keyword of the round before has to be
    // switched off.
    EXPECT_NE(Shader::keywords.contains("_MODE_BUMP"), Shader::keywords.contains("_MODE_MATCAP"));
    EXPECT_EQ(Shader::mostDetail, detail);
  }
}

}  // namespace G

/*
 * Checks the bar that hangs over a character: where it stands, when it shows, how its name and hit
 * points are coloured, and which titles, marks, icons and bubbles it carries. The fixture puts the
 * hero into a scene before a test body begins. A test then lets further characters appear, feeds
 * in server messages or edits records, lets game time pass with Run, Settle or Until, and reads
 * the widgets of the bar. Scene rules and config rows are changed before the characters that
 * depend on them appear; a bar that already exists is told through InitInfoBar.
 */
#include "config/records/NewMonsterPo.h"
#include "config/records/WuXueLevelPo.h"
#include "engine/assets/Sprite.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EditRow.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveQuest.h"
#include "tests/GiveTables.h"
#include "tests/GiveTeam.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/richtext/TextPic.h"
#include "world/characters/Hero.h"
#include "world/characters/Horse.h"
#include "world/characters/Monster.h"
#include "world/scene/SceneController.h"

namespace G {

class HeadBar : public GameTest {
 protected:
  static constexpr int kHero = TestScene::kHeroUid, kPlayer = RoleType::PLAYER;
  // Rows of the config tables, handed to Appear as .row; they are not ids of characters, which the
  // tests choose themselves.
  static constexpr int kNpc = 201001201, kBoss = 204001151, kElite = 204001153, kWard = 204001154, kCart = 204001155;

  static Ref<CharacterInfoBar> BarOf(const TestCharacter& who) { return Appear(who)->characterInfoBar; }
  // hp is what is left, not what is lost, and by is the id of whoever caused it. With the default
  // maximum of 1000, an hp of 800 fills the bar to 0.8.
  static void Hurt(int id, int hp, int by) { Receive(ProtocolOut::CMD_MAP_HP, Varint{id}, Varint{hp}, Varint{by}); }
  static bool Shown(const Ref<Component>& part) { return part->Node().Active(); }
  static Vector3 PlaceOf(const Ref<Component>& part) { return part->Node().Transform().LocalPosition(); }

  // "foe red bar": the name, the colour of the hit points, and whether they are shown.
  static std::string Looks(const CharacterInfoBar& bar) {
    // The order must match the numeric values of FastColor. A value outside the list makes at()
    // throw instead of reading past the end.
    static constexpr std::array kColours = {"red", "green", "blue"};
    // A foe is told by the markup at the very start of the name; a name in another colour reads as
    // plain.
    return Format("{0} {1}{2}", bar.txtName->GetText().starts_with("<color=#fa0000>") ? "foe" : "plain",
                  kColours.at(static_cast<int>(bar.gradientAssembly->FastColor())),
                  Shown(bar.gradientAssembly) ? " bar" : "");
  }
  static void MakeScene(int type, int pkType = 0, int subType = 0) {
    // Static because the current scene record refers to it after this returns. A second call
    // copies the record onto itself and sets the three fields anew, so an argument left out goes
    // back to 0 rather than keeping the value of the call before.
    static ScenePo scene;
    scene = *SceneController::curScenePo;
    scene.type = type;
    scene.pkType = pkType;
    scene.subType = subType;
    SceneController::curScenePo = Row<ScenePo>(&scene);
  }

  // Initialised while the fixture is built, so the scene and the hero are there before the first
  // line of a test. GoogleTest builds a new fixture for each test.
  const Ref<Hero> hero = EnterScene();
};

TEST_F(HeadBar, FollowsItsCharacterWhileTheCameraSeesIt) {
  const auto boss = Appear({.row = kBoss});
  const auto bar = boss->characterInfoBar;
  // Gives the bar time to reach its place before it is measured.
  Run(1);
  const Vector3 near = boss->Position();
  // The bar lives in UI units, so the point 3.4 above the boss is projected to the UI before the
  // two are compared.
  EXPECT_LT(Length(Vector2(PlaceOf(bar)) - SceneNodeUtil::worldToUI(near + Vector3{0, 3.4f, 0})), 0.5f);

  // Far outside the view. The bar is switched off rather than destroyed, as the same reference
  // must show again after the way back.
  boss->SetPosition({250, 0, 250});
  Run(0.4f);
  EXPECT_FALSE(Shown(bar));
  boss->SetPosition(near);
  Run(0.4f);
  EXPECT_TRUE(Shown(bar));
  const auto companion = Appear({.id = 2, .kind = RoleType::KNIGHT, .row = 1, .leader = kHero});
  const auto npc = Appear({.id = 3, .kind = RoleType::NPC, .row = kNpc});
  Run(0.4f);
  for (const auto& one : {boss, companion, npc}) EXPECT_TRUE(Shown(one->characterInfoBar)) << one->characterVo->id;
  // Hiding the model has to take the bar along. The first two are hidden themselves, the npc by
  // its row through the scene controller.
  for (const auto& one : {boss, companion}) one->SetVisibel(false);
  SceneController::Instance()->setNpcVisiable(kNpc, false);
  Run(0.4f);
  for (const auto& one : {boss, companion, npc}) EXPECT_FALSE(Shown(one->characterInfoBar)) << one->characterVo->id;

  // The boss was given no id and so has the default 1. Its bar must go with it, after which the
  // reference tests as false.
  Disappear({1});
  EXPECT_FALSE(bar);
}

TEST_F(HeadBar, ARidersStandsAboveTheMount) {
  const auto rider = Appear({.kind = kPlayer, .mount = 70008})->As<Player>();
  // The mount arrives some time after its rider. Measuring earlier would mix its arrival into the
  // rise that SetHorseNameHeight has to cause.
  ASSERT_TRUE(Until([&] { return bool(rider->horse); }));
  Run(0.4f);
  const float before = PlaceOf(rider->characterInfoBar).y;
  rider->characterInfoBar->SetHorseNameHeight(50);
  Settle();
  EXPECT_GT(PlaceOf(rider->characterInfoBar).y, before + 20);
}

TEST_F(HeadBar, TheHerosSinksWhenItSitsDown) {
  const auto bar = hero->characterInfoBar;
  // Pairs of the height before and after InitHeroBarPos: 61 is kept, while 60 and 100 are both
  // replaced by the standing height of 83.
  for (const auto& [from, to] : {std::pair{60.f, 83.f}, {61, 61}, {100, 83}}) {
    bar->SetPos({0, from, 0});
    bar->InitHeroBarPos();
    EXPECT_EQ(PlaceOf(bar).y, to);
  }
  bar->UpdateBarPos();
  const float standing = PlaceOf(bar).y;
  // Sitting down lowers the bar from 83 to 52, a difference of -31. The test compares the
  // difference, so the standing height itself may vary.
  hero->ChangeStatus(CharacterStatusType::PLAY_ANIMATION, false, CharacterAnimationSubType::Meditation);
  bar->UpdateBarPos();
  EXPECT_NEAR(PlaceOf(bar).y - standing, 52 - 83, 0.01);
}

// The looks depend on the type and pkType of the scene and on how the other player relates to the
// hero. Neighbouring cases differ in as little as possible, so that a failure points at one rule.
TEST_F(HeadBar, PlayersAreColouredByTheRulesOfTheScene) {
  struct Case {
    int type, pkType;
    TestCharacter who;
    std::string looks;
  };
  // In type 1 with pkType 1 the other's pkMode decides: 3 makes a foe, 2 does not, and role 8
  // stays a friend in spite of mode 3 because it is in the team. With pkType 4 even the hero's own
  // camp 1 is a foe.
  const std::vector<Case> cases = {
      {1, 0, {}, "plain blue"},
      {3, 0, {}, "plain blue bar"},
      {1, 1, {.pkMode = 3}, "foe red"},
      {1, 1, {.pkMode = 2}, "plain blue"},
      {1, 1, {.roleId = 8, .pkMode = 3}, "plain blue bar"},
      {1, 2, {.camp = 2}, "foe red"},
      {1, 3, {.camp = 1}, "plain blue"},
      {1, 3, {.camp = 2}, "foe red"},
      {1, 4, {.camp = 1}, "foe red"},
      {1, 9, {}, "plain green"},
      {5, 0, {}, "foe red bar"},
      {16, 0, {.guildId = 5}, "plain blue bar"},
      {16, 0, {.guildId = 6}, "foe red bar"},
      {10, 0, {.camp = 1}, "plain blue bar"},
      {10, 0, {.camp = 2}, "foe red bar"},
  };
  GiveTeam({.members = {{}, {.id = 8}}});
  CharacterVo& mine = *hero->characterVo;
  // The hero's side of the comparison: camp 1 and guild 5. Guild 5 in a scene of type 16 therefore
  // gives a friend, guild 6 a foe.
  std::tie(mine.pkMode, mine.camp, mine.joinCamp, mine.guildId, mine.guildName) = std::tuple(3, 1, 1, 5, "青云");
  // Taken by copy, since the cases are const and the kind is filled in here.
  for (Case one : cases) {
    MakeScene(one.type, one.pkType, 8);
    one.who.kind = kPlayer;
    EXPECT_EQ(Looks(*BarOf(one.who)), one.looks) << "type " << one.type << ", pk " << one.pkType;
    // Frees the default id 1 so that the next case appears as a new character under the new scene
    // rules.
    Disappear({1});
  }
}

TEST_F(HeadBar, OtherKindsAreColouredByWhoseTheyAre) {
  // These characters stay in the scene together, hence the different ids. The mirror with leader 7
  // belongs to the challenger two rows above it and shares its looks, while leader 404 is nobody
  // present.
  const std::vector<std::pair<TestCharacter, std::string>> cases = {
      {{.id = 1}, "plain red"},
      {{.id = 2, .row = kBoss}, "plain red bar"},
      {{.id = 3, .row = kWard}, "plain blue bar"},
      {{.id = 4, .kind = RoleType::NPC, .row = kNpc}, "plain green"},
      {{.id = 5, .kind = RoleType::KNIGHT, .row = 1, .leader = kHero}, "plain blue"},
      {{.id = 6, .kind = RoleType::KNIGHT, .row = 1, .leader = 404}, "plain red"},
      {{.id = 7, .kind = RoleType::TYPE_CHALLENGE}, "foe red bar"},
      {{.id = 8, .kind = RoleType::MIRROR, .leader = 7}, "foe red bar"},
      {{.id = 9, .kind = RoleType::MIRROR, .leader = kHero}, "plain blue bar"},
      {{.id = 10, .kind = RoleType::ROBOT, .row = 1}, "plain blue bar"},
      {{.id = 11, .kind = RoleType::ROBOT, .row = 1, .camp = 2}, "foe red bar"},
      {{.id = 12, .kind = RoleType::ROBOT, .row = 1, .camp = 2, .roleId = 9}, "foe green"},
      {{.id = 13, .row = kCart}, "plain blue bar"},
      {{.id = 14, .row = kCart, .camp = 2}, "plain red bar"},
  };
  for (const auto& [who, looks] : cases) EXPECT_EQ(Looks(*BarOf(who)), looks) << who.id;
}

TEST_F(HeadBar, NamesAreWrittenByKind) {
  EXPECT_EQ(hero->characterInfoBar->txtName->GetText(), "<color=#F6F5F5FF>云中鹤</color>");
  EXPECT_EQ(BarOf({.kind = RoleType::KNIGHT, .row = 1, .leader = kHero})->txtName->GetText(),
            "云中鹤" + TextOf(22500418));
  EXPECT_EQ(BarOf({.id = 2, .row = kElite})->txtDes->GetText(), "狂暴  剧毒");
  // The companion appears before its leader 5 does. Its name has to be filled in once the leader
  // arrives, and to follow when the leader is renamed.
  const auto early = BarOf({.id = 4, .kind = RoleType::KNIGHT, .row = 1, .leader = 5});
  const auto owner = BarOf({.id = 5, .kind = kPlayer});
  EXPECT_EQ(early->txtName->GetText(), "路人甲" + TextOf(22500418));
  owner->character->Rename("乙");
  EXPECT_EQ(early->txtName->GetText(), "乙" + TextOf(22500418));

  const auto cart = BarOf({.id = 3, .row = kCart});
  // Initialising the bar again must not ask for the cart's name a second time: after one request
  // is matched, no other may be left.
  cart->InitInfoBar();
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDDART_DART_CHANGE_NAME, 3));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GUILDDART_DART_CHANGE_NAME));
}

TEST_F(HeadBar, AnNpcKeepsItsFunctionAndMarksTheMainQuest) {
  const auto bar = BarOf({.kind = RoleType::NPC, .row = kNpc});
  Run(2);
  EXPECT_TRUE(bar->titleName->Node().ActiveInScene());
  EXPECT_EQ(bar->titleName->GetText(), "<color=#d1f4ff>" + TextOf(10950006) + "</color>");
  EXPECT_FALSE(Shown(bar->taskSymbolIocn));
  bar->ShowChatMsg("你好", 1);
  // Brings the parts to the bar's own space, as they may hang under different parents and their
  // local heights could not be compared.
  const auto middle = [&](const auto& part) {
    return bar->Node().Transform().ToLocal(part->Node().Transform().Position()).y;
  };
  // The bubble's lower edge has to stay at least 10 above the middle of the title.
  EXPECT_GE(middle(bar->chatMsgBg) + bar->chatMsgBg->Box().Area().y, middle(bar->titleName) + 10)
      << "what he says hides it";

  GiveQuests({{.id = TestQuest::kTalk}});
  EXPECT_TRUE(Until([&] { return Shown(bar->taskSymbolIocn); }, 0.4f));
}

TEST_F(HeadBar, OnlyASeenLossLeavesATrail) {
  const auto health = BarOf({})->gradientAssembly;
  // The fast image shows the hit points themselves, the slow one trails behind it.
  const auto fast = health->ChangeColorFast, slow = health->ChangeColorSlow;
  Run(0.4f);
  // A loss caused by someone else does not bring the bar up. The next one, by the hero, does, and
  // the trail starts at 0.8 at once instead of running down from a value nobody saw.
  Hurt(1, 900, 404);
  EXPECT_FALSE(Shown(health));
  Hurt(1, 800, kHero);
  EXPECT_TRUE(Shown(health));
  EXPECT_FLOAT_EQ(slow->FillAmount(), 0.8f);
  EXPECT_EQ(fast->GetSprite()->name, "juese_xuetiao_di04");

  // Now the bar is in view: the fast image drops to 0.4, while the trail has come from 0.8 to
  // about 0.6 after one second.
  Hurt(1, 400, kHero);
  Run(1);
  EXPECT_FLOAT_EQ(fast->FillAmount(), 0.4f);
  EXPECT_NEAR(slow->FillAmount(), 0.6, 0.03);
  // Healing to 500 ends the trail: it goes from about 0.6 straight to 0.5.
  Hurt(1, 500, kHero);
  EXPECT_FLOAT_EQ(slow->FillAmount(), 0.5f);

  // A maximum of 0 must give an empty bar, not the result of a division by zero.
  EXPECT_EQ(BarOf({.id = 2, .maxHp = 0})->gradientAssembly->ChangeColorFast->FillAmount(), 0);
}

TEST_F(HeadBar, TitlesFollowTheRecordWithinASecond) {
  const auto bar = BarOf({.kind = kPlayer});
  CharacterVo& vo = *bar->character->characterVo;
  const auto wear = [&](int row) {
    // Written straight into the record without a notification, so the bar has to find the change
    // by itself. Row 0 takes the title off.
    std::tie(vo.title, vo.titleNo, vo.titleName) = std::tuple(row == 0 ? 0 : 77, row, "一二三四五六七八九十百");
    Run(1.1f);
    return Shown(bar->titleName)    ? bar->titleName->GetText()
           : Shown(bar->titleImage) ? bar->titleImage->GetSprite()->name
                                    : "";
  };
  EXPECT_EQ(wear(2), KitLite::GetQualityColorText(3, "<" + TextOf(17820002) + ">"));
  // The name has eleven characters; ten are kept and dots stand for the rest. Row 2 above shows
  // the text of its own row instead of this name.
  EXPECT_EQ(wear(4), KitLite::GetQualityColorText(4, "<一二三四五六七八九十...>"));
  EXPECT_EQ(wear(5), "title_mengzhu");
  EXPECT_EQ(wear(0), "");

  MakeScene(6);
  SceneController::isInDungeon = true;
  // The bar was made under the old scene, so it is initialised again to take up the dungeon.
  // Titles are then left out while the name stays.
  bar->InitInfoBar();
  EXPECT_EQ(wear(2), "");
  EXPECT_TRUE(Shown(bar->txtName));
  EXPECT_EQ(Looks(*bar), "plain blue");
}

TEST_F(HeadBar, TheRankGrowsWithTheNameAndHighOnesGlow) {
  // The fourth number of a row picks the rank's sprite and the fifth the digit's, both padded to
  // two places: 9 and 2 give xiuwei_touxian_09 and xiuwei_02.
  GiveTable<WuXueLevelPo>(R"([1, 0, 0, 9, 2, 0, "", 0, 0, 0, 0, ""], [2, 0, 0, 10, 3, 0, "", 0, 0, 0, 0, ""],
                             [3, 0, 0, 8, 1, 0, "", 0, 0, 0, 0, ""])");
  const auto bar = BarOf({.kind = kPlayer, .name = "七个字的长名字"});
  // Rank 9 lights the first effect, rank 10 both, rank 8 neither. The lowest comes last to prove
  // that a glow is also put out again.
  const std::vector<std::tuple<int, std::string, std::string, bool, bool>> cases = {
      {1, "xiuwei_touxian_09", "xiuwei_02", true, false},
      {2, "xiuwei_touxian_10", "xiuwei_03", true, true},
      {3, "xiuwei_touxian_08", "xiuwei_01", false, false},
  };
  for (const auto& [level, rank, digit, first, second] : cases) {
    bar->character->SetWuXueLevel(level, true);
    Run(2.5f);
    EXPECT_EQ(bar->imgWuXueLevel0->GetSprite()->name, rank);
    EXPECT_EQ(bar->imgWuxueLevel1->GetSprite()->name, digit);
    EXPECT_EQ(bar->effect1Parent->Active(), first);
    EXPECT_EQ(bar->effect2Parent->Active(), second);
  }
  EXPECT_TRUE(Tween::IsTweening(bar->effect2Parent->Below<Image>(true)));
  // The width grows by 15 for a character of the name: seven give 64 + 105 - 100 = 69.
  EXPECT_EQ(bar->imgWuXueLevel0->Box().Width(), 64 + 7 * 15 - 100);

  bar->character->SetWuXueLevel(0, true);
  EXPECT_FALSE(bar->imgWuXueLevel0->IsEnabled() || Shown(bar->imgWuxueLevel1));
}

TEST_F(HeadBar, AnNpcGreetsAndAWoundedBossSpeaksInItsBubble) {
  constexpr int kLine = 10950001;
  // The npc's talk is a bare text id; the boss's puts a condition before it, divided by a bar.
  static const std::string greeting = Format("{0}", kLine), cry = Format("{0}|{1}", int{Monster::HpUnder}, kLine);
  EditRow<NewMonsterPo>(kNpc).talk = greeting;
  EditRow<NewMonsterPo>(kBoss).talk = cry;
  const auto speaks = [](const Ref<CharacterInfoBar>& bar) {
    return Shown(bar->chatMsgBg) && bar->txtChatMsg->GetText().find(TextOf(kLine)) != std::string::npos;
  };

  const auto boss = BarOf({.id = 1, .row = kBoss});
  // Exactly half of 1000 is not yet low enough; one point less is.
  Hurt(1, 500, kHero);
  EXPECT_FALSE(speaks(boss));
  Hurt(1, 499, kHero);
  EXPECT_TRUE(speaks(boss));

  // The hero is too far off at first and the npc stays silent for two seconds. Moved to within 3
  // units, the hero is greeted.
  const auto npc = BarOf({.id = 2, .kind = RoleType::NPC, .row = kNpc, .at = {57, 0, 50}});
  EXPECT_FALSE(Until([&] { return speaks(npc); }, 2));
  hero->Node().Transform().SetPosition({54, 0, 50});
  EXPECT_TRUE(Until([&] { return speaks(npc); }, 2));
}

TEST_F(HeadBar, ANewLineRestartsTheBubbleAndAnIconSilencesIt) {
  const auto bar = hero->characterInfoBar;
  bar->ShowChatMsg("你好", 2);
  Run(1.5f);
  // Comes 1.5 s into a line of 2 s. If the first timer went on, it would close the bubble after
  // another half second, before the check below.
  bar->ShowChatMsg("一二三四五六七八九十百千", 2, 30);
  EXPECT_EQ(bar->txtChatMsg->Box().Size(), (Vector2{202, 46}));
  const float name = bar->Node().Transform().ToLocal(bar->txtName->Node().Transform().Position()).y;
  // The third argument lifts the bubble: 30 as asked, plus 56 and 5, above the height of the name.
  EXPECT_EQ(PlaceOf(bar->chatMsgBg).y, name + 30 + 56 + 5);
  Run(1.5f);
  EXPECT_TRUE(Shown(bar->chatMsgBg));
  // Markup with an absurd width must not blow up the bubble, which has to stay below 1200 in
  // height.
  bar->ShowChatMsg("<quad name=1 x=1 y=1 width=" + std::string(38, '9') + "/>", 0.5f);
  EXPECT_LT(bar->chatMsgBg->Box().Height(), 1200) << "whatever a player writes";
  Run(0.6f);
  EXPECT_FALSE(Shown(bar->chatMsgBg));

  bar->SetTeamIcon(true);
  // Showing and removing another icon has to bring the team icon back, and while it stands there
  // the new line opens no bubble.
  bar->ShowIconByName("wine_2", true);
  bar->ShowIconByName("wine_2", false);
  bar->ShowChatMsg("你好", 2);
  Settle();
  EXPECT_FALSE(Shown(bar->chatMsgBg));
  EXPECT_EQ(bar->teamIcon->GetSprite()->name, "icon_duizhang");
}

TEST_F(HeadBar, NoNameStandsAcrossWhatSomebodySays) {
  const auto npc = BarOf({.id = 2, .kind = RoleType::NPC, .row = kNpc});
  // A sibling with the higher index is drawn later and so covers the others. Speaking moves the
  // npc's bar forward, and the end of the bubble moves it back.
  const auto inFront = [&] { return npc->Node().Index() > hero->characterInfoBar->Node().Index(); };
  EXPECT_FALSE(inFront());
  npc->ShowChatMsg("你好", 0.5f);
  EXPECT_TRUE(inFront());
  Run(0.6f);
  EXPECT_FALSE(inFront());
}

}  // namespace G

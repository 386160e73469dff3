/*
 * Plays the mount window from end to end: choosing and activating mounts, feeding grades, raising
 * horsemanship and mastery. Tests put server messages and items in, press buttons or call
 * HorseProxy directly, then check the command sent, the texts shown or the red dots. HorseProxy is
 * the shared state behind the tabs; it also keeps the selected mount, and a page follows a new
 * selection once it is notified. Requests change nothing by themselves, so a test has to feed in
 * the answer before it expects a new state.
 */
#include "config/define/DressType.h"
#include "config/records/DressPo.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/ScrollView.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/mounts/HorseProxy.h"
#include "features/mounts/MountNotes.h"
#include "features/mounts/horse/HorseControlMediator.h"
#include "features/mounts/horse/HorseGradeMediator.h"
#include "features/mounts/horse/HorseMasterMediator.h"
#include "features/mounts/horse/HorseMediator.h"
#include "features/mounts/horse/HorseRows.h"
#include "features/mounts/horse/HorseSelectMediator.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Appearance.h"
#include "net/messages/Mounts.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EditRow.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"
#include "ui/widgets/StepRow.h"
#include "world/characters/Hero.h"

namespace G::HorseTests {

namespace N = NotificationConstant;
using Ints = std::vector<int>;
using Texts = std::vector<std::string>;

class Mounts : public GameTest {
 protected:
  static constexpr int kChestnut = 2001, kBlack = 2002, kDeer = 2011, kLion = 2012, kWolf = 2013;
  static constexpr int kMoonDeer = 2197, kSnowBlack = 2418, kGoldBlack = 2431;  // rewards
  static constexpr int kDeerToken = 107011, kLionToken = 107012, kHay = 107021, kBeans = 107022, kPill = 107023;
  static constexpr int kWhip = 107031, kManual = 107032, kDeerModel = 70061;
  enum { kGradeTab, kSelectTab, kControlTab, kMasterTab };

  // The hero enters a scene first, because riding is checked on the character that EnterScene
  // returns.
  Mounts() {
    using F = OpenSystemType;
    hero = EnterScene();
    GiveBagCells(20);
    OpenFeatures({F::OPEN_SYSTEM_HORSE, F::OPEN_SYSTEM_HORSESELECT, F::OPEN_SYSTEM_HORSECONTROL,
                  F::OPEN_SYSTEM_HORSEMASTER, F::OPEN_SYSTEM_HORSE_RANK_UP});
  }

  // Adds one mount or changes its star. Lists sent one after another add up rather than replace
  // each other: the limits of two mounts owned this way are summed further down.
  static void Own(int dressId, int star) { Receive(msg::S2CDressList{{{dressId, 0, 3, 0, star}}, false}); }
  template <class Page>
  static Ref<Page> Open(int tab) {
    Notify(N::SHOW_HORSE_VIEW, tab);
    return View<Page>();
  }
  static testing::AssertionResult Used(int slot, int count, int itemId) {
    return WasSent(ProtocolIn::CMD_ITEM_USE, slot, count, std::int64_t{itemId});
  }
  // Dots are worked out with a delay, so this waits for the dot up to a limit instead of asking
  // once.
  static bool Lights(int point) {
    return Until([point] { return RedPointMgr::IsRedPointActive(point); }, 2);
  }

  HorseProxy& model = HorseProxy::Instance();
  Ref<Hero> hero;
};

TEST_F(Mounts, AMountIsActivatedAndRidden) {
  Own(kWolf, 1);
  GiveItem(kDeerToken, 2);
  Ints order;
  for (const auto& horse : model.GetListHorse()) order.push_back(horse->horseId);
  // The deer leads because its two tokens suffice to activate it, ahead of the wolf that is
  // already owned. Those that can't be activated yet come last.
  EXPECT_EQ(order, (Ints{kDeer, kWolf, kMoonDeer, kSnowBlack, kLion, kGoldBlack}));
  EXPECT_TRUE(Lights(RedPointType::HORSE_SELECT));

  const auto page = Open<HorseSelectView>(kSelectTab);
  EXPECT_EQ(page->txtOwn->GetText(), "2/2");
  Press(page->btnActivate);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRESS_UNLOCK_ONE, kDeer, 3));
  Own(kDeer, 1);
  Press(page->btnGetOn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_MOUNT, kDeer));
  // The ride begins with the server's message about the hero's uid, not with the press, so
  // isRidingHorse is awaited only after it.
  Receive(ProtocolOut::CMD_MAP_MOUNT, Varint{TestScene::kHeroUid}, Varint{70008}, Varint{kDeerModel});
  EXPECT_TRUE(Until([&] { return hero->isRidingHorse; }));
  Press(page->btnGetOff);
  // Getting off uses the same command as getting on, with -1 in place of a mount.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_MOUNT, -1));

  const auto third = page->loop->Cells().at(2);
  Press(third);
  // Tips hands over what has been shown and forgets it. Calling it before the press leaves only
  // the new message to compare.
  Tips();
  Press(page->btnActivate);
  EXPECT_EQ(Tips(), "激活材料未满足");
}

TEST_F(Mounts, TheWindowOutlastsALostLineAndShowsWhatHasRisenMeanwhile) {
  const auto page = Open<HorseMasterView>(kMasterTab);
  const std::string before = page->txtValue->GetText();
  ASSERT_TRUE(ReturnToScene());
  // The page held from before the reconnection must still be alive; the messages that follow have
  // to refresh it in place.
  ASSERT_TRUE(page);
  Receive(msg::S2CMountMaster{{{1, 1}}});
  EXPECT_NE(page->txtValue->GetText(), before);
  const auto grades = Open<HorseGradeView>(kGradeTab);
  Receive(msg::S2CMountHorsemanship{0, 0, 1, 3});
  EXPECT_EQ(grades->txtLv->GetText(), "3/3");

  // Going to another scene, unlike returning to the same one, does close the window.
  EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(View<HorseView>());
}

TEST_F(Mounts, EachThatAnItemPromisesCanBeActivated) {
  Own(kWolf, 1);
  for (const auto row : All<DressPo>()) {
    // Walks the whole table, so a new mount row with this condition is covered without touching
    // the test.
    if (row->type == DressType::kMount && !row->unlockCondition3.Empty()) EXPECT_TRUE(model.GetHorseById(row->id));
  }
}

TEST_F(Mounts, ThoseThatAreActiveRaiseTheLimitsAndASkinHidesTheMountBelow) {
  EditRow<DressPo>(kDeer).horsemanshipLimit = 3;
  EditRow<DressPo>(kWolf).horsemanshipLimit = 4;
  // The lion isn't owned, so its 50 must stay out of the sum: 3 + 4 = 7.
  EditRow<DressPo>(kLion).horsemanshipLimit = 50;
  Own(kDeer, 1);
  Own(kWolf, 1);
  EXPECT_EQ(model.GetRankLimit(), 7);

  EXPECT_FALSE(model.GetMyHorseOrSkin());
  hero->characterVo->horseResourceId = kDeerModel;
  EXPECT_TRUE(model.GetHorseById(kDeer)->GetIsOn());
  // The deer is still what the hero rides; the skin's resource takes precedence when the shown
  // mount is looked up.
  hero->characterVo->horseSkinResourcesId = Find<DressPo>(kWolf)->resourceId;
  EXPECT_EQ(model.GetMyHorseOrSkin()->horseId, kWolf);
}

TEST_F(Mounts, ATokenBoughtInTheShopCountsOnTheWayBack) {
  Own(kWolf, 1);
  GiveItem(kDeerToken);
  const auto page = Open<HorseSelectView>(kSelectTab);
  // The selection lives in the model, and the notification is what makes the page draw it.
  model.SetSelect(kDeer);
  Notify(N::HORSE_SELECT_UPDATE);
  EXPECT_EQ(page->txtOwn->GetText(), "1/2");
  View<HorseView>()->Hide(false, false);  // as the shop does, which covers it
  GiveItem(kDeerToken);
  EXPECT_EQ(page->txtOwn->GetText(), "2/2");
}

TEST_F(Mounts, OnlyTheFirstMountActivatesItself) {
  Receive(msg::S2CDressList{});
  GiveItem(kLionToken);
  model.FirstHorseCheck(kLionToken);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRESS_UNLOCK_ONE, kLion, 3));
  Own(kLion, 1);
  // Two tokens are enough for the deer, so if nothing is sent it is because a mount is already
  // owned, not for want of material.
  GiveItem(kDeerToken, 2);
  // Without this the request for the lion could be taken for one that the second check sent.
  ForgetSent();
  model.FirstHorseCheck(kDeerToken);
  Settle();
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_DRESS_UNLOCK_ONE));
}

TEST_F(Mounts, ATokenFromTheBagActivatesItsMountOrShowsTheOneThatIsActive) {
  Own(kWolf, 1);
  GiveItem(kLionToken);
  model.RequestActivateByItemId(kLionToken);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DRESS_UNLOCK_ONE, kLion, 3));
  // The model asks to ride the new mount by itself; no button has been pressed before the ride is
  // checked.
  model.OnUnlockNewHorse(kLion);
  Own(kLion, 1);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_MOUNT, kLion));
  // The lion is active now, so the same call opens the page on it instead of sending another
  // unlock, and the button there rides the lion.
  model.RequestActivateByItemId(kLionToken);
  Settle();
  Press(View<HorseSelectView>()->btnGetOn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_MOUNT, kLion));
}

TEST_F(Mounts, StarsAddToWhatTheHorsemanshipHasRaised) {
  Own(kDeer, 0);
  // The second number is the level of horsemanship. It is part of the 1050 shown at star 0; a star
  // adds 100 on top, giving 1150 at star 1 and 1250 for the next.
  Receive(msg::S2CMountHorsemanship{0, 5, 1, 1});
  const auto page = Open<HorseSelectView>(kSelectTab);
  EXPECT_EQ(page->attrStarRoot->Child(0)->Get<StepRow>()->now->GetText(), "1050");
  Own(kDeer, 1);
  // The row is looked up again after the star has risen, as the list may have been drawn anew.
  const auto health = page->attrStarRoot->Child(0)->Get<StepRow>();
  EXPECT_EQ((Texts{health->now->GetText(), health->add->GetText(), page->txtSpeed->GetText()}),
            (Texts{"1150", "1250", "35%"}));
  Own(kWolf, 0);
  model.SetSelect(kWolf);
  Notify(N::HORSE_SELECT_UPDATE);
  for (const auto& row : page->attrStarRoot->AllBelow<StepRow>()) {
    // Whatever the attribute, the next star must not promise less than the present one.
    EXPECT_GE(std::stoi(row->add->GetText()), std::stoi(row->now->GetText())) << row->name->GetText();
  }
  model.SetSelect(kDeer);
  GiveItem(kDeerToken);
  // One token is held, so copper alone decides: 4999 is refused and 5000 goes through.
  GivePoint(ResourcePointType::COPPER, 4999);
  Tips();
  Press(page->btnStar);
  EXPECT_EQ(Tips(), "材料不足");
  GivePoint(ResourcePointType::COPPER, 5000);
  Press(page->btnStar);
  EXPECT_EQ(Sent<msg::C2SDressUpStar>()->dressId, kDeer);
  Own(kDeer, 5);
  EXPECT_TRUE(page->texMaxStar->Node().Active() && !page->btnStar->Node().Active());
}

TEST_F(Mounts, TheDotOfTheGradesKnowsTheLevelThatWasReached) {
  // Enough for the lowest level, so the dot lights first; the later level turns it off although
  // the points stay the same.
  GivePoint(ResourcePointType::HorseExp, 300);
  Receive(msg::S2CDressList{});
  EXPECT_TRUE(Lights(RedPointType::HORSE_LEVELUP));
  Receive(msg::S2CMountHorsemanship{0, 0, 2, 2});  // wants 500
  EXPECT_TRUE(Until([] { return !RedPointMgr::IsRedPointActive(RedPointType::HORSE_LEVELUP); }, 2));
}

TEST_F(Mounts, AGradeIsFedAndBrokenThrough) {
  Receive(msg::S2CMountHorsemanship{0, 0, 1, 2});
  GivePoint(ResourcePointType::HorseExp, 75);
  const int hay = GiveItem(kHay, 30);
  const auto page = Open<HorseGradeView>(kGradeTab);
  EXPECT_EQ((Texts{page->txtLv->GetText(), page->txtExp->GetText()}), (Texts{"2/3", "75/200"}));
  EXPECT_TRUE(Lights(RedPointType::HORSE_LEVELUP));
  Press(page->costCells.at(0));
  // The level wants 200 and has 75, so 125 are missing. At 10 points a piece 12 give 120, which is
  // too little, and 13 give 130. The other 17 stay in the bag.
  EXPECT_TRUE(Used(hay, 13, kHay));
  // With 205 of 200 the level is already full, so another press must not use up feed.
  GivePoint(ResourcePointType::HorseExp, 205);
  Press(page->costCells.at(0));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_USE));

  // The first number tells what has risen. With 3 only the last two, grade and level, count; the
  // two nines must not reach the horsemanship, whose rank stays 0.
  Receive(msg::S2CMountHorsemanshipUp{3, 9, 9, 1, 3});
  EXPECT_EQ(model.GetHorseSkill().rank, 0);
  const int pills = GiveItem(kPill, 9);
  Press(page->btnUpgrade);
  // Level 3 of 3 is the end of the grade, so the button now spends pills to break through: 3 of
  // the 9.
  EXPECT_TRUE(Used(pills, 3, kPill));
  Press(page->loopHorse->content->Child(1));
  EXPECT_EQ(page->txtGradeTips->GetText(), "需提升坐骑至2阶");
  EXPECT_EQ(page->txtSpeed->GetText(), "25%");

  Receive(msg::S2CMountHorsemanshipUp{3, 0, 0, 2, 1});
  EXPECT_EQ(page->txtSelectCost->GetText(), "草料");
  Press(page->btnGetOn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_MOUNT, kBlack));
  Press(page->loopHorse->content->Child(0));
  // A grade that has been passed is shown as complete, with its own speed and not that of the
  // present grade.
  EXPECT_EQ((Texts{page->txtLv->GetText(), page->txtSpeed->GetText()}), (Texts{"3/3", "20%"}));
  Receive(msg::S2CMountHorsemanship{0, 0, 2, 2});  // risen again, but the answer went down with the line
  // The page was turned to the first mount; the message brings it back to the present grade.
  EXPECT_EQ((Texts{page->txtLv->GetText(), page->txtSpeed->GetText()}), (Texts{"2/3", "25%"}));
}

TEST_F(Mounts, NoMoreFeedIsTakenThanTheLevelNeeds) {
  model.HorseGradeLevel = 2;
  GivePoint(ResourcePointType::HorseExp, 80);
  Ints used;
  for (const auto& [id, count] : model.GetRequestCost({{kHay, 5}, {kBeans, 3}}, ResourcePointType::HorseExp)) {
    used.insert(used.end(), {id, count});
  }
  // Level 2 wants 200 and 80 are there. Five hay bring 50, which makes 130, and one bean covers
  // the remaining 70, so two beans are left.
  EXPECT_EQ(used, (Ints{kHay, 5, kBeans, 1}));
  // Eleven hay give 110, and 190 is still short of 200. Feed that can't fill the level isn't taken
  // at all.
  EXPECT_TRUE(model.GetRequestCost({{kHay, 11}}, ResourcePointType::HorseExp).empty());
  // Far more than the levels can hold: the rise has to stop at the top level.
  model.AddGradeExp(1'000'000);
  EXPECT_EQ(model.HorseGradeLevel, HorseProxy::TopLevel());
}

TEST_F(Mounts, FeedComesFromAsManyStacksAsItTakes) {
  const int rest = GiveItem(kHay, 4), stack = GiveItem(kHay, 9);
  HorseProxy::RequestHorseUpgrade({{kHay, 10}});
  Settle();
  // Ten are wanted: the first stack is emptied for 4 and the second gives the other 6, each by a
  // command of its own.
  EXPECT_TRUE(Used(rest, 4, kHay));
  EXPECT_TRUE(Used(stack, 6, kHay));
}

TEST_F(Mounts, TheHorsemanshipRisesToItsTop) {
  const auto page = Open<HorseControlView>(kControlTab);
  Receive(msg::S2CMountHorsemanship{0, 10, 1, 1});
  // Level 10 ends the rank, so the button offers the next rank instead of the next level.
  EXPECT_EQ(page->txtLvUp->GetText(), "升阶");
  Tips();
  Press(page->btnLvUp);
  EXPECT_EQ(Tips(), "升级材料不足");
  GiveItem(kWhip, 11);
  Press(page->btnLvUp);
  EXPECT_EQ(Sent<msg::C2SMountHorsemanshipUp>()->up, 1);

  Receive(msg::S2CMountHorsemanshipUp{1, 1, 1, 2, 2});
  // The kind is 1 here, so only the first pair counts and the 2, 2 must leave the grade as it was.
  EXPECT_EQ(model.HorseGradeLevel, 1);
  EXPECT_TRUE(page->texMaxTips->Node().Active() && !page->btnLvUp->Node().Active());
  EXPECT_TRUE(page->txtRankAttr->GetText().starts_with("坐骑基础气血 <color=#00FF24FF>+12%</color>\n"));
}

TEST_F(Mounts, AMasteryWaitsForTheOneBefore) {
  // The entries are pairs of position and level, in no order. Positions 0 and 9 belong to no
  // mastery on the page and must do no harm.
  Receive(msg::S2CMountMaster{{{1, 3}, {2, 1}, {3, 1}, {0, 2}, {9, 2}}});
  GiveItem(kManual, 5);
  const auto page = Open<HorseMasterView>(kMasterTab);
  // Position 2 is behind position 1, so the page opens on it.
  EXPECT_TRUE(page->listItem.at(1)->select->Active());
  EXPECT_EQ(page->txtValue->GetText(), "20<color=#00FF24FF>(+20)</color>");
  Press(page->listItem.at(2)->btn);
  EXPECT_FALSE(page->btnActive->Node().Active());

  // Position 3 stands at level 1. While position 2 was at 1 too its button was hidden; with
  // position 2 at level 2 it may rise.
  Receive(msg::S2CMountMasterUp{2, 2});
  Press(page->btnActive);
  EXPECT_EQ(Sent<msg::C2SMountMasterUp>()->position, 3);
  Press(page->btnAll);
  EXPECT_EQ(View<HorseMasterAll>()->loop->Cells().at(1)->Get<HorseMasterLoopItem>()->textLv->GetText(), "Lv.2");
}

}  // namespace G::HorseTests

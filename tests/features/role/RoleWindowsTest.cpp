/*
 * Drives the role windows from the outside: server messages, notifications and presses go in, and
 * widget texts, visibility, outgoing messages and proxy results are checked. The fixture adds
 * shortcuts for a new total power, for reading the cells of a list and for a full reply about
 * another player. A window test usually sets up the own role with GiveRole, opens the window by a
 * notification or a request, and only then takes it with View. Run lets time pass for fades and
 * closings, so checks on those come after it. Some tests open no window and ask StrongerProxy,
 * GrowStrongerProxy or GrowUpProxy for their figures directly.
 */
#include "config/define/RoleType.h"
#include "config/records/NewItemPo.h"
#include "config/records/StrongerPo.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/device/Input.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/TextInput.h"
#include "features/cultivation/SkillProxy.h"
#include "features/equipment/EquipGroupVO.h"
#include "features/equipment/forge/EquipMediator.h"
#include "features/equipment/plates/EquipGroup.h"
#include "features/equipment/widgets/EquipItemView.h"
#include "features/friends/widgets/RoleButtonView.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/PropTip.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/martial/suits/WuXueSuitView.h"
#include "features/role/CheckInforProxy.h"
#include "features/role/GrowStrongerProxy.h"
#include "features/role/GrowUpProxy.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/role/StrongerProxy.h"
#include "features/role/others/CheckInforEntryView.h"
#include "features/role/others/CheckInforLoopItem.h"
#include "features/role/panel/RolePanelMediator.h"
#include "features/role/popups/BattlePowerChangeView.h"
#include "features/role/popups/PlayerLevelUpMediator.h"
#include "features/role/ranks/WorldLvMediator.h"
#include "features/role/ranks/WuzheStateMediator.h"
#include "features/role/rename/ChangeNameMediator.h"
#include "features/role/rename/ModifyNameMediator.h"
#include "features/role/stronger/StrongerMediator.h"
#include "features/role/widgets/ClickRoleTipsView.h"
#include "features/role/widgets/PlayerLevelUpUIView.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Items.h"
#include "net/messages/Pets.h"
#include "net/messages/Role.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveBook.h"
#include "tests/GiveItem.h"
#include "tests/GiveQuest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"
#include "world/WorldNotes.h"
#include "world/characters/CharacterVo.h"

namespace G::role_windows_test {

namespace N = NotificationConstant;

class RoleWindows : public GameTest {
 protected:
  // The total goes out as a std::int64_t whatever literal the caller writes, because the type of
  // the argument decides how many bytes are put on the wire.
  static void Power(std::int64_t total) { Receive(ProtocolOut::CMD_ROLE_ALLPOWER, total); }
  // The popup draws its numbers with digit nodes, so the number is read from the name of the first
  // child below the holder. The holder must have a child.
  static std::string Digits(const Ref<SceneNode>& holder) { return holder->Child(0)->Name(); }
  // Returns the component of type Cell in the i-th cell the list holds now; at() throws when there
  // is no such cell, so the list must be filled first.
  template <class Cell>
  static Ref<Cell> CellOf(const Ref<LoopList>& list, int i) {
    return list->Cells().at(i)->Get<Cell>();
  }
  // Builds a reply about role 21 in which each part can be told apart: attribute 2 is 22,
  // attribute 7 is 77, pet 1 is the one in petPos, and the mounts in mountPos and dressIdMountSkin
  // differ. Field 15 in fieldMap is set in the replies that the viewer window accepts, so a reply
  // without it would not stand for a look at a player. Tests that need more, such as arts or
  // plates, fill in a copy.
  static msg::S2CFindRoleData Dressed() {
    const auto sword = New<msg::RoleItem>(msg::RoleItem{.itemId = 104001});
    return {.roleId = 21,
            .titleId = 2,
            .titleName = "行侠仗义",
            .power = 9000,
            .level = 12,
            .name = "甲",
            .attMsg = {{2, 22}, {7, 77}, {64, 1}},
            .equipBaseMsg = {{.pos = 1, .item = sword}},
            .petInfoMsg = {{1, 4}, {2, 0}},
            .mountInfoMsg = {{2001, 0}, {2002, 0}},
            .wuxueSuitMsg = {{1, 2, 5, 6, 7, 8}},
            .petPos = 1,
            .mountPos = 2001,
            .dressIdMountSkin = 2002,
            .fieldMap = {{15, 1}}};
  }
};

TEST_F(RoleWindows, ANewLevelPopsUpAndFades) {
  EnterScene();
  Heard closed(N::PLAYER_LEVEL_UP_UI_HIDE);
  GiveLevel(12);
  // A lower level that arrives while the popup is up must not replace its text, which therefore
  // still names level 12.
  GiveLevel(11);
  EXPECT_EQ(View<PlayerLevelUpUIView>()->levelText->GetText(), RoleInfoProxy::GetRankLevelStrByLv2(12));
  EXPECT_TRUE(PlayerLevelUpUIView::S_ISACTIVE);
  Run(3);
  EXPECT_EQ(closed.Times(), 1);
  EXPECT_FALSE(PlayerLevelUpUIView::S_ISACTIVE);

  // Logging out in the middle of a popup has to reset the static flag too, as it outlives the view
  // and would still claim an active popup in the next session.
  GiveLevel(13);
  LogOut();
  EXPECT_FALSE(PlayerLevelUpUIView::S_ISACTIVE);
}

TEST_F(RoleWindows, TheCornerEffectStaysThreeSecondsFromItsLastStart) {
  EnterScene();
  // The starts are at 0 and 2 seconds, so the loop ends at 4 seconds. A timer left over from the
  // first start would have closed the view at 3; the second start has to replace it and must not
  // add a second effect to the corner. At 5.5 seconds, 3.5 after the last start, the view is gone.
  for (int start = 0; start < 2; ++start) {
    dynamic_cast<PlayerLevelUpMediator&>(*Facade::RetrieveMediator("PlayerLevelUpMediator")).showNewLevelUpView();
    Run(2);
  }
  EXPECT_EQ(View<NewLevelUpView>()->corners.back()->ChildCount(), 1);
  Run(1.5f);
  EXPECT_FALSE(View<NewLevelUpView>());
}

TEST_F(RoleWindows, PowerChangesThatFollowEachOtherShowAsOne) {
  EnterScene();
  // The first total only sets the value that later ones are compared with, so it shows no popup.
  Power(5000);
  EXPECT_FALSE(View<BattlePowerChangeView>());
  Power(4800);
  const auto popup = View<BattlePowerChangeView>();
  Run(1);
  // The popup pairs the new total with the size of the change: from 5000 to 4800 gives 4800 and
  // 200. The direction is told by the sprite and not by a minus sign.
  EXPECT_EQ(Digits(popup->oldRoot) + " " + Digits(popup->signRoot), "4800 200");
  EXPECT_EQ(popup->sign->GetSprite()->name, "zjm_zongzhanli_icon_jiangdi");

  Notify(N::STORY_PLAY_START);
  // Both totals arrive within one frame and are merged: the popup goes from the last shown 4800 to
  // 4950, a gain of 150, and the step down from 5000 to 4950 is not seen.
  InOneFrame([] {
    Power(5000);
    Power(4950);
  });
  Run(1.5f);
  EXPECT_EQ(Digits(popup->oldRoot) + " " + Digits(popup->signRoot), "4950 150");
  EXPECT_EQ(popup->sign->GetSprite()->name, "zjm_zongzhanli_icon_zengjia");
  // During a story the popup keeps running but is moved far to the left, and it returns to 0 when
  // the story ends. Hiding it by position leaves its content and its fade untouched.
  EXPECT_LE(popup->Node().Rect()->Anchored().x, -1000);
  Notify(N::STORY_PLAY_FINISHED);
  EXPECT_EQ(popup->Node().Rect()->Anchored().x, 0);
  Run(2);
  EXPECT_EQ(popup->item->alpha, 0);
}

TEST_F(RoleWindows, TheGuideComparesEachSystemAndListsHints) {
  // With 14600 against the recommended 17400 the role has about 84 percent, which lights rating 3.
  // The later total of 21000 is about 121 percent and lights rating 5.
  GiveRole({.level = 60, .power = 14'600});
  OpenFeatures({5229, 5264, 5355});
  Notify(N::SHOW_STRONGER_VIEW);
  const auto guide = View<StrongerView>();
  EXPECT_EQ(Sent<msg::C2SModulePower>()->modulePowerType, 600);
  EXPECT_EQ(guide->txtRecommend->GetText(), "17400");
  EXPECT_TRUE(guide->ratings.at(3)->Active());
  EXPECT_EQ(guide->loopTag->Count(), 2);

  Receive(msg::S2CModulePower{New<msg::ModulePowerMsg>(msg::ModulePowerMsg{500, 1440})});
  Run(1);
  const auto equipment = CellOf<StrongerPowerLoopItem>(guide->loopPower, 0);
  EXPECT_EQ(equipment->txtPowerValue->GetText(), "1440");
  EXPECT_TRUE(equipment->txtPowerDes->GetText().find("精益求精") != std::string::npos);
  // The request made on opening is dropped from the record first, so the check below can only be
  // met by a second request, the one that a new total causes.
  ForgetSent();
  Power(21'000);
  EXPECT_EQ(guide->txtPower->GetText(), "21000");
  EXPECT_TRUE(guide->ratings.at(5)->Active());
  EXPECT_TRUE(Sent<msg::C2SModulePower>());

  Press(CellOf<StrongerTagLoopItem>(guide->loopTag, 1)->button);
  EXPECT_EQ(CellOf<StrongerResourceLoopItem>(guide->loopResource, 0)->txtGo->GetText(), TextOf(17880004));
  Heard jumped(N::ROLE_ATTRIBUTE_TAB_SHOW);
  Press(CellOf<StrongerResourceLoopItem>(guide->loopResource, 1)->btnGo);
  EXPECT_EQ(jumped.Times(), 1);

  Notify(N::HIDE_STRONGER_VIEW);
  // The older notification leads to the same window, so callers of either one reach the guide.
  Notify(N::GROWSTRONGER_OPEN, 0);
  EXPECT_TRUE(View<StrongerView>());
  LogOut();
  // The power of each system belongs to the session: the 1440 received for equipment must read as
  // 0 after the logout, or the next role would be compared with it.
  EXPECT_EQ(StrongerProxy::Instance().GetPowerByType(PowerType::EQUIP_ALL), 0);
}

TEST_F(RoleWindows, TheRoleIsRatedAgainstItsLevel) {
  // The level is the same in all cases, so only the power moves the rating. Neighbouring values
  // fix the borders: 909 still rates 4 while 918 rates 5, and 369 rates 1 while 378 rates 2.
  const std::pair<int, int> cases[] = {{1080, 6}, {918, 5}, {909, 4}, {729, 4}, {549, 3}, {378, 2}, {369, 1}};
  for (const auto& [power, rating] : cases) {
    GiveRole({.power = power});
    EXPECT_EQ(StrongerProxy::GetTotalPowerType(), rating) << power;
  }
}

TEST_F(RoleWindows, TheOlderJudgeRatesBySystemAndLevel) {
  GiveItem(104001, 1, 3001);  // of quality 2 and level 1: it counts 2.2
  // The same sword is measured against a reference that depends on the role's level: nothing at
  // level 1, 2.2 / 20 = 0.11 at level 3 and 2.2 / 30, about 0.073, at level 10.
  const std::pair<int, float> cases[] = {{1, 0}, {3, 2.2f / 20}, {10, 2.2f / 30}};
  for (const auto& [level, fraction] : cases) {
    GiveRole({.level = level, .power = 1400});
    EXPECT_FLOAT_EQ(GrowStrongerProxy::GetValueByReferenceValue(*Find<StrongerPo>(1)), fraction);
  }
  // These checks rely on the state that the last case of the loop leaves, level 10 with a power of
  // 1400. The power level equals the number of targets in the list that this power reaches, here
  // two.
  EXPECT_EQ(GrowStrongerProxy::GetPowerLv(), 2);
  EXPECT_EQ(std::ranges::count_if(GrowStrongerProxy::GetPowerList(), [](int target) { return target <= 1400; }), 2);
  EXPECT_EQ(GrowStrongerProxy::GetReferenceLv(0.85f), 3);
  EXPECT_EQ(GrowStrongerProxy::GetReferenceLv(0.95f), 4);
  EXPECT_NE(GrowStrongerProxy::GetReferenceName(0.85f).find(TextOf(22500427)), std::string::npos);
}

TEST_F(RoleWindows, TheOlderJudgeMeasuresWornPiecesAndSeats) {
  GiveRole({.level = 11});
  GiveItem(104001, 1, 3001);  // washes attribute 9 up to twice 30
  const auto sword = ItemProxy::Instance()->GetItemByIndex(3001);
  sword->refineLv = 10;
  sword->equipmentAttrList = {{.attrKey = 9, .attrValue = 45}, {.attrKey = 11, .attrValue = 5}};
  SkillProxy::Instance()->listSkills = {{.id = 1, .lv = 3}, {.id = 2, .lv = 5}};
  // The two skills have 3 + 5 = 8 levels, which is half of 16 in system 3. The refine level 10 is
  // a quarter of 40 in system 8, and against 5 it would be 2 but is capped at 1. An empty
  // reference gives 0 for system 3, while systems 7 and 11 get a result without one.
  const struct {
    int system;
    const char* reference;
    float fraction;
  } cases[] = {{3, "0|16|32", 0.5f}, {3, "", 0}, {7, "", 0.25f / 8}, {8, "40", 0.25f}, {8, "5", 1}, {11, "", 1}};
  for (const auto& [system, reference, fraction] : cases) {
    // The row is copied before it is changed, so the loaded configuration stays as it is for
    // whatever reads it next.
    StrongerPo row = *Find<StrongerPo>(2);
    row.referenceType = system;
    row.referenceValue = reference;
    EXPECT_FLOAT_EQ(GrowStrongerProxy::GetValueByReferenceValue(row), fraction) << system;
  }
}

TEST_F(RoleWindows, TheSeatsAreRedOnlyWhenEachCanBePaid) {
  GiveRole({.level = 10});
  OpenFeature(OpenSystemType::OPEN_SYSTEM_SKILL);
  SkillProxy::Instance()->listSkills = {{.id = 1, .lv = 3}, {.id = 2, .lv = 1}};
  const auto seats = Facade::Proxy<GrowUpProxy>();
  GivePoint(ResourcePointType::ENERGY, 20);
  GivePoint(ResourcePointType::COPPER, 150);
  // Level 3 of the first seat costs 150 and 60, level 1 of the second 50 and 20. With 59 the
  // second could be paid but the first could not, so there is no red point; 60 turns it on. Each
  // seat is checked against the whole purse: 150 copper is enough although both together cost 200.
  GivePoint(ResourcePointType::EXPERIENC, 59);
  EXPECT_FALSE(seats->CheckSkillRedPint());
  GivePoint(ResourcePointType::EXPERIENC, 60);
  EXPECT_TRUE(seats->CheckSkillRedPint());
  EXPECT_EQ(seats->lvDic, (std::map<int, std::string>{{1, "150|60"}, {2, "50|20"}}));
}

TEST_F(RoleWindows, TheWorldLevelGivesItsBonus) {
  GiveRole({.level = 20});
  Notify(N::SHOW_WORLD_LV_VIEW);
  EXPECT_FALSE(View<WorldLvView>()->isBonus->Active());
  // The window is already open without a bonus, and the message about the open day has to refresh
  // it in place.
  Receive(ProtocolOut::CMD_OPEN_DAY, Varint{2});
  EXPECT_EQ(View<WorldLvView>()->txtBonusPercent->GetText(), "123%");
}

TEST_F(RoleWindows, ARanksChallengeWaitsForItsConditions) {
  GiveRole({.level = 10, .exp = 9'999, .power = 1000});
  EnterScene();
  Notify(N::SHOW_WUZHESTATE_VIEW);
  const auto window = View<WuzheStateView>();
  EXPECT_TRUE(window->roleLevel->btnGo->Node().Active());
  // One point below the goal the button that leads to more experience is shown; at exactly 10000
  // the condition is met and the button goes away without reopening the window.
  Receive(msg::S2CPointMsg{ResourcePointType::EXPERIENCE, 10'000, 1, 0});
  EXPECT_FALSE(window->roleLevel->btnGo->Node().Active());
  EXPECT_EQ(window->third->txtProgress->GetText(), "战力值达到 <color=#942C2CFF>1000</color>");
  EXPECT_TRUE(window->EffectItemList->txtInfo->GetText().ends_with(":  +200  "));

  Receive(msg::S2CRoleLv2Up{.lv2 = 3});
  EXPECT_FALSE(window->State2->Active());
  // With the power at 1000 the State2 part stays hidden even after the server has reported lv2 3;
  // a total of 1001 then brings up the tip that the challenge is ready.
  Power(1001);
  EXPECT_TRUE(window->txtTipOK->Node().ActiveInScene());
  GiveQuests({{.id = 5560040}});
  Press(window->BtnChallenge);
  Run(1);
  EXPECT_FALSE(window);
}

TEST_F(RoleWindows, TheConditionsOfARankLeadToTheGuide) {
  GiveRole({.level = 10});
  // Pointers to members let one loop cover both conditions. The listener is made anew in each
  // round, so a count of 1 belongs to the button just pressed.
  for (const auto condition : {&WuzheStateView::roleLevel, &WuzheStateView::third}) {
    Heard guide(N::SHOW_STRONGER_VIEW);
    Notify(N::SHOW_WUZHESTATE_VIEW);
    Press(((*View<WuzheStateView>()).*condition)->btnGo);
    EXPECT_EQ(guide.Times(), 1);
  }
}

TEST_F(RoleWindows, WhoeverRisesSeesWhatTheRankAfterTheNextBrings) {
  GiveRole({.level = 10});
  Notify(N::SHOW_WUZHESTATE_VIEW);
  GiveLevel(11);
  // At level 10 the window promises +200 for the next rank. Rising to 11 while it is open moves
  // the preview one rank on, to +300.
  EXPECT_TRUE(View<WuzheStateView>()->EffectItemList->txtInfo->GetText().ends_with(":  +300  "));
}

TEST_F(RoleWindows, ARankThatTheServerHasNotReachedCannotBeChallenged) {
  GiveRole({.level = 40, .exp = 1'000'000});
  Power(5000);
  Receive(msg::S2CRoleLv2Up{.lv2 = 9});
  Notify(N::SHOW_WUZHESTATE_VIEW);
  EXPECT_TRUE(View<WuzheStateView>()->txtTipWait->Node().ActiveInScene());
  // The waiting tip stands in place of a usable challenge button, and Press throws when its button
  // cannot be pressed, so the exception itself is the proof here.
  EXPECT_ANY_THROW(Press(View<WuzheStateView>()->BtnChallenge));
}

TEST_F(RoleWindows, TheLastRankHasNoNextButItsChallengeCanBeLeft) {
  GiveRole({.level = 100});
  Notify(N::SHOW_WUZHESTATE_VIEW);
  // At level 100 there is no further rank to describe, so the notification must open nothing. The
  // view for a finished challenge does not depend on a next rank and still has to send the request
  // to leave.
  EXPECT_FALSE(View<WuzheStateView>());
  Notify(N::SHOW_WUZHESTATE_FINISHED_VIEW);
  Press(View<WuzheStateFinishedView>()->BtnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEAVE_RAID, std::int16_t{0}));
}

TEST_F(RoleWindows, AnotherPlayerIsShownBesideTheOwnRole) {
  GiveRole();
  GiveAttributes({{7, 70}});
  auto& viewer = CheckInforProxy::Instance();
  viewer.RequestEntryInfo(21);
  // The request is not on its way until things have settled, so reading the sent message earlier
  // would find nothing.
  Settle();
  EXPECT_EQ(Sent<msg::C2SFindRoleData>()->fieldMap.size(), 36u);
  Receive(Dressed());
  const auto window = View<CheckInforEntryView>();
  const auto state = [&](int list, int i) {
    return CellOf<CheckInforLoopItem>(window->lists.at(list)->list, i)->txtState->GetText();
  };
  EXPECT_EQ(window->txtPower->GetText() + window->txtGuild->GetText(), "9000暂无");
  EXPECT_EQ(window->txtTitle->GetText(), "<color=#1f64f6>行侠仗义</color>");
  EXPECT_EQ(window->baseAttributes.at(1)->txtValue->GetText(), "22");
  // Pet 1 is in petPos and is marked as the leader, pet 2 has no mark. Of the mounts the second is
  // marked as ridden, because dressIdMountSkin 2002 decides this and not mountPos 2001.
  EXPECT_EQ(state(2, 0) + "," + state(2, 1) + "," + state(3, 0) + "," + state(3, 1), "队长,,,骑乘");

  Press(window->listEquips.at(0)->itemCell);
  EXPECT_TRUE(View<PropTip>());
  PropTip::Hide();

  Press(window->lists.at(2)->btnAll);
  EXPECT_EQ(window->allContent->ChildCount(), 2);
  Press(window->btnCloseAll);
  Press(window->btnDetail);
  const auto rows = window->detailContent->AllBelow<CheckInforAttribute>();
  // Of the attributes 2, 7 and 64 in the reply only 7 makes a row among the details; it shows the
  // other player's 77 beside the own 70.
  ASSERT_EQ(rows.size(), 1u);
  EXPECT_EQ(rows.at(0)->txtValue->GetText() + " " + rows.at(0)->txtOwn->GetText(), "77 70");
  Press(window->btnCloseDetail);

  // The suit rank comes from the other player only while the own pages are shown on their behalf.
  // Before that the own role has 0; afterwards the third piece yields 7, out of the ranks 5, 6, 7
  // and 8 in the reply. Closing the page has to end this mode, or the own pages would keep showing
  // foreign data.
  EXPECT_EQ(viewer.GetSuitRank(1, 2, 3), 0);
  Press(window->btnShenGong);
  EXPECT_FALSE(View<RolePanelView>()->tabMenu->Active());
  EXPECT_EQ(viewer.GetSuitRank(1, 2, 3), 7);
  Notify(N::ROLE_ATTRIBUTE_TAB_HIDE);
  EXPECT_FALSE(viewer.IsCheckInfor()) << "the window leads on to the player's own pages";
}

TEST_F(RoleWindows, AnotherPlayersArtsSuitsAndPlatesAreTheirOwn) {
  GiveRole();
  OpenFeature(OpenSystemType::OPEN_SYSTEM_SUIT);
  const auto art = [](int book) { return New<msg::MartialSkillMsg>(msg::MartialSkillMsg{1, book, 2, 4}); };
  auto role = Dressed();
  role.career = 1;
  // Of the four positions only the second ends up in the list: the one with book 0 and the one
  // without an art are left out, and so is the first. The second meridian has no art and is
  // skipped likewise.
  role.martialSkillPositionMsg = {{1, 1, art(TestBook::kOuter)}, {2, 1, art(TestBook::kOuter2)}, {3, 1, art(0)}, {4}};
  role.meridianInfo = {{.id = 1, .martialSkillMsg = art(TestBook::kInner)}, {.id = 2}};
  role.mingPanMsgGroup = {{.type = 1, .mingPanMsg = {{1, 2}}}};
  CheckInforProxy::Instance().RequestEntryInfo(21);
  Receive(role);
  const auto window = View<CheckInforEntryView>();
  for (const auto& [list, book] : {std::pair{0, TestBook::kOuter2}, {1, TestBook::kInner}}) {
    ASSERT_EQ(window->lists.at(list)->list->Count(), 1);
    EXPECT_EQ(CellOf<CheckInforLoopItem>(window->lists.at(list)->list, 0)->icon->GetSprite()->name,
              Find<NewItemPo>(book)->icon.Text());
  }

  Press(window->btnSuit);
  EXPECT_EQ(View<WuXueSuitView>()->cells.back().at(2)->txtRank->GetText(), "7");
  EXPECT_FALSE(View<EquipView>()->cwdTabParent->ActiveInScene());
  Press(View<EquipView>()->btnClose);

  Press(window->btnFatePlate);
  // The levels of all plates are added up, so the sum of 2 shows both that the one plate of the
  // reply is there and that no other plate adds a level.
  int levels = 0;
  for (const auto& part : View<EquipGroup>()->listItem) levels += part->data->lv;
  EXPECT_EQ(levels, 2);
}

TEST_F(RoleWindows, OfTwoPlayersAskedForOnlyTheLastIsShown) {
  GiveRole();
  CheckInforProxy::Instance().RequestEntryInfo(21);
  Receive(Dressed());
  const auto window = View<CheckInforEntryView>();
  EXPECT_TRUE(window->listEquips.at(0)->data);

  // Role 23 is asked for last, so the late answer for 22 is dropped. The first message for 23
  // carries only field 34, and it must neither fill the window nor use up the request, since the
  // real answer follows.
  for (const int role : {22, 23}) CheckInforProxy::Instance().RequestEntryInfo(role);
  Receive(msg::S2CFindRoleData{.roleId = 22, .name = "乙", .fieldMap = {{15, 1}}});
  Receive(msg::S2CFindRoleData{.roleId = 23, .photoFrame = 1, .fieldMap = {{34, 1}}});  // others asked for a frame
  EXPECT_EQ(window->txtName->GetText(), "甲");
  Receive(msg::S2CFindRoleData{.roleId = 23, .name = "丙", .fieldMap = {{15, 1}}});
  EXPECT_EQ(window->txtName->GetText(), "丙");
  // The new reply has no equipment and no pets, and whatever the former player left in the cells
  // has to be cleared with it.
  EXPECT_FALSE(window->listEquips.at(0)->data);
  EXPECT_TRUE(window->lists.at(2)->list->Cells().empty());
}

TEST_F(RoleWindows, AStoryGetsItsNameWhenTheServerAgrees) {
  GiveRole();
  Notify(N::CHANGENAME_SHOW, true);
  const auto window = View<ChangeNameView>();
  EXPECT_FALSE(window->Input_Name->GetText().empty());
  window->Input_Name->SetText("");
  Press(window->Btn_CreateRole);
  EXPECT_EQ(Tips(), TextOf(21800802));
  window->Input_Name->SetText("令_狐");
  Press(window->Btn_CreateRole);
  EXPECT_EQ(Tips(), TextOf(21800469));
  Type(window->Input_Name, "令狐");
  Press(window->Btn_CreateRole);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_RENAME, "令狐"));
  // The check above takes the message from the record, so this one makes sure that a single press
  // sent the rename only once.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ROLE_RENAME));
  Receive(ProtocolOut::CMD_ROLE_RENAME, std::uint8_t{1}, "令狐");
  Run(1);
  EXPECT_FALSE(window);
}

TEST_F(RoleWindows, ANameThatWasTakenAsTheLineFellClosesItsWindow) {
  struct Case {
    std::string before, asked, after;
    bool closes;
  };
  // A second GiveRole plays the part of the login after the line fell. The window closes only if
  // the role now has the asked name and did not have it before, as in the third case, because then
  // the lost answer must have been a success.
  for (const auto& [before, asked, after, closes] : {Case{"侠客21", "令狐", "侠客21", false},
                                                     {"孙雪", "孙雪", "孙雪", false},  // nobody knows if it was heard
                                                     {"侠客21", "令狐", "令狐", true}}) {
    GiveRole({.name = before});
    Notify(N::CHANGENAME_SHOW, true);
    Type(View<ChangeNameView>()->Input_Name, asked);
    Press(View<ChangeNameView>()->Btn_CreateRole);
    GiveRole({.name = after});
    Run(1);
    EXPECT_EQ(!View<ChangeNameView>(), closes) << asked;
    // The late answer closes a window that is still open, so the next case starts with a fresh
    // one.
    Receive(ProtocolOut::CMD_ROLE_RENAME, std::uint8_t{1}, asked);
    Run(1);
  }
}

TEST_F(RoleWindows, AChosenNameStaysUnlessThePlayerChangesIt) {
  for (const auto& [name, stays] : {std::pair{"孙雪", true}, {"侠客9237", false}}) {
    GiveRole({.name = name});
    Notify(N::CHANGENAME_SHOW, true);
    EXPECT_EQ(View<ChangeNameView>()->Input_Name->GetText() == name, stays);
    // The return key is pressed and released while the window is open, and it must not confirm the
    // name by accident.
    for (const bool down : {true, false}) engine::Input::Key(engine::Input::kReturn, down);
    Run(1);
    EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ROLE_RENAME)) << "by a key that was meant for a talk";
    Notify(N::CHANGENAME_HIDE);
    Run(1);
  }
}

TEST_F(RoleWindows, AnItemRenamesTheRoleOrAPet) {
  GiveRole({.name = "旧名"});
  const auto confirm = [](std::string_view name) {
    View<ModifyNameView>()->inputFieldName->SetText(name);
    Press(View<ModifyNameView>()->btnConfigModify);
  };
  Heard sources(N::SHOW_GET_WAY_VIEW);
  Notify(N::SHOW_CHANGENAME_VIEW);
  confirm("新名");
  // Without the renaming item the confirmation leads to the ways of getting one, and the name is
  // not checked first.
  EXPECT_EQ(sources.Times(), 1);
  Notify(N::HIDE_GET_WAY_VIEW);

  GiveItem(103002);
  // Tips hands over what has gathered so far; dropping it here keeps the tip for the new item out
  // of the next comparison.
  Tips();
  confirm("旧名");
  EXPECT_EQ(Tips(), TextOf(21801144));
  confirm("新名");
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_ITEM_RENAME, "新名"));

  Notify(N::SHOW_PET_CHANGENAME_VIEW, 8);
  Tips();
  for (const auto& [name, tip] : {std::pair{"小_白", 21800469}, {"  ", 21801143}}) {
    confirm(name);
    EXPECT_EQ(Tips(), TextOf(tip));
  }
  EXPECT_FALSE(Sent<msg::C2SPetSetName>());
  // The name the role already bears was refused for the role itself, but it is a valid name for
  // the pet.
  confirm("旧名");
  EXPECT_EQ(Sent<msg::C2SPetSetName>()->petId, 8);
  EXPECT_FALSE(View<ModifyNameView>());
}

TEST_F(RoleWindows, ATapOffersTheCharactersThatItHit) {
  std::string picked;
  const auto offer = [&](const List<Ptr<CharacterVo>>& characters) {
    UIManager::ShowUIAsync({.path = ClickRoleTipsView::kTemplate}, [](const auto&) {});
    const auto tips = View<ClickRoleTipsView>();
    // Both callbacks write to the same string, so it records which of them ran and in which order.
    // The string must outlive the views, as it is captured by reference.
    tips->m_actShowRoleView = [&](std::int64_t id, const std::string& source) {
      picked += Format("{0}{1} ", source, id);
    };
    tips->m_actFindNpc = [&](const Ptr<CharacterVo>& npc) { picked += npc->name(); };
    tips->ResetValue(characters);
    return tips;
  };
  const auto player = New<CharacterVo>(), npc = New<CharacterVo>();
  player->type = RoleType::PLAYER;
  player->roleId = 31;
  player->SetName("东方不败");
  npc->type = RoleType::NPC;
  npc->SetName("小二");

  const auto one = offer({player});
  // A name of four characters is cut to its first two and an ellipsis on the button.
  EXPECT_EQ(one->m_roleName->GetText(), "东方...");
  Press(one->m_oneRoleButton);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_REQUEST_TEAMID, std::int64_t{31}));
  // The buttons stand in the order of the given list, so child 1 is the second character, the one
  // that goes to m_actFindNpc.
  Press(offer({player, npc})->m_parentNode->Child(1)->Get<RoleButtonView>()->button);
  EXPECT_EQ(picked, "Scene31 小二");
  EXPECT_FALSE(View<ClickRoleTipsView>());
}

}  // namespace G::role_windows_test

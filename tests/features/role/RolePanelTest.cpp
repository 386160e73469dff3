/*
 * Opens the role window as a player would, by notification and by pressing its widgets, and checks
 * the texts, marks and requests that follow. Packets and the Give helpers change the data
 * underneath while a page is open, which shows whether the page keeps up. Views are looked up
 * after the window is open and read as false once they are closed. Pages that are closed and
 * opened again must not carry over what belonged to the earlier visit.
 */
#include "config/records/NewItemPo.h"
#include "config/records/TitelPo.h"
#include "engine/device/Input.h"
#include "engine/widgets/ScrollView.h"
#include "features/appearance/decoration/DecorateMediator.h"
#include "features/bag/BagNotes.h"
#include "features/bag/food/FoodView.h"
#include "features/cultivation/divine/ShenGongMediator.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/role/StateLvProxy.h"
#include "features/role/panel/RoleAttributeView.h"
#include "features/role/panel/RoleDetailMediator.h"
#include "features/role/panel/RoleEquipListMediator.h"
#include "features/role/panel/RolePanelMediator.h"
#include "features/role/panel/StateLvMediator.h"
#include "features/role/panel/TitleView.h"
#include "features/role/ranks/WuzheStateMediator.h"
#include "features/role/widgets/TitleEffect.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Role.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/tabs/TabStrip.h"

namespace G::role_panel_test {

namespace N = NotificationConstant;

class RoleTabs : public GameTest {
 protected:
  static constexpr int kSword = 104001, kStateExp = 100075;

  static void Open(int tab) { Notify(N::ROLE_ATTRIBUTE_TAB_SHOW, tab); }
  // Looks the window up afresh each time, so it has to be open.
  static Ref<SceneNode> Tab(int i) { return View<RolePanelView>()->cwd->M_TabObjList.at(i); }
  static std::string NameOf(int attribute) { return RoleAttributeType::GetRoleAttributeNameByTypeId(attribute); }
  // The grant 50 + n is of the row n.
  static ByteArray Grant(int row, std::string name) {
    // Title packets carry this block once per title. The fields have to stay in this order, since
    // nothing in the bytes names them.
    return Bytes(Varint{50 + row}, TestRole::kId, Varint{row}, Varint{3}, Varint{1}, std::int64_t{0}, std::int64_t{0},
                 name);
  }
  template <class Entry>
  static std::vector<Ref<Entry>> Shown(const Ref<DynamicInfinityListRenderer>& list) {
    // The rows exist once the list has been laid out. They are sorted by their index because the
    // order of the nodes need not be the order on the screen.
    Settle();
    auto rows = list->Node().AllBelow<Entry>();
    std::ranges::sort(rows, {}, [](const auto& row) { return row->DRect().Index; });
    return rows;
  }
};

TEST_F(RoleTabs, ShowsThePagesOfItsOpenTabs) {
  GiveRole();
  OpenFeatures({5229, 5341, 5441, 5344});
  Notify(N::ROLE_ATTRIBUTE_TAB_SHOW);
  const auto panel = View<RolePanelView>();
  EXPECT_EQ(panel->txtTitle->GetText(), TextOf(19910077));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_CAMP_GETCOUNT));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_EXP_ADDREDUCE_SERVERLV));
  // The third tab's feature was not opened, so its tab stays hidden while those after it keep
  // their positions.
  EXPECT_FALSE(Tab(2)->Active());
  EXPECT_FALSE(panel->scrollRect->vertical);

  Heard listClosed(N::EQUIPMENT_LIST_CLOSE);
  Press(Tab(1));
  // The second press hits the tab that is already chosen and must not close the equipment list
  // again.
  Press(Tab(1));
  EXPECT_EQ(listClosed.Times(), 1);
  EXPECT_TRUE(View<FoodView>());
  EXPECT_FALSE(View<RoleAttributeView>());
  Press(Tab(3));
  EXPECT_TRUE(View<DecorateView>());
  Press(Tab(4));
  EXPECT_TRUE(View<ShenGongView>());

  Run(1.5f);  // the divine skills wait a second for their reply
  Press(panel->btnClose);
  EXPECT_FALSE(View<ShenGongView>());
  // The window was closed on another page and must still open on the one asked for.
  Open(0);
  EXPECT_TRUE(View<RoleAttributeView>());
}

TEST_F(RoleTabs, HidesItsTabsForOneVisit) {
  GiveRole();
  // The "1" hides the tabs for this opening, and the plain opening below has to bring them back.
  NoteSender::SendAny(N::ROLE_ATTRIBUTE_TAB_SHOW, 4, "1");
  EXPECT_FALSE(View<RolePanelView>()->tabMenu->Active());
  Notify(N::ROLE_ATTRIBUTE_TAB_HIDE);
  Open(4);
  EXPECT_TRUE(View<RolePanelView>()->tabMenu->Active());
}

TEST_F(RoleTabs, TheLastRankLeadsToNoOther) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_WUZHESTATE);
  // Level 90 already has the last rank, so the button opens nothing, while 80 still has one ahead.
  // The window is closed after each round so that the next one is built for the new role.
  for (const auto& [level, leadsOn] : {std::pair(90, false), {80, true}}) {
    GiveRole({.level = level});
    Open(0);
    Press(View<RoleAttributeView>()->btnWuzhe);
    EXPECT_EQ(bool(View<WuzheStateView>()), leadsOn);
    Notify(N::ROLE_ATTRIBUTE_TAB_HIDE);
  }
}

TEST_F(RoleTabs, TellsWhoTheRoleIs) {
  GiveRole({.clan = 3, .level = 2, .exp = 100, .guildId = 5, .guild = "青城", .power = 4321});
  EnterScene();
  // The values differ from one another, so a value shown in the wrong row would be noticed.
  // Attribute 10 is far too high in order to reach the limit of its rate.
  GiveAttributes({{2, 22}, {3, 33}, {9, 77}, {10, 99999}});
  Open(0);
  const auto page = View<RoleAttributeView>();
  EXPECT_EQ(page->txtExp->GetText() + page->txtGuild->GetText(), "100/400青城");
  // The role wears no title, so a grey standard text takes its place.
  EXPECT_EQ(page->txtTitle->GetText(), "<color=#6e7b83>" + TextOf(21801124) + "</color>");
  EXPECT_EQ(page->baseNames.at(1)->GetText(), "<color=#1c2832>" + NameOf(2) + "</color>");
  // The list counts from 0 and the attributes from 1, so place 1 shows attribute 2. Attributes 2
  // and 3 also differ in colour.
  EXPECT_EQ(page->baseValues.at(1)->GetText(), "<color=#1851a6>22</color>");
  EXPECT_EQ(page->baseValues.at(2)->GetText(), "<color=#9E541D>33</color>");
  EXPECT_EQ(page->txtFightingAttriValue.at(1)->GetText(), "77");
  EXPECT_FALSE(page->btnCareerTalent->Node().Active()) << "nobody answers it";

  // Arrives while the page is open, which has to show the new rate without being opened again.
  Receive(ProtocolOut::CMD_EXP_ADDREDUCE_SERVERLV, std::int16_t{4}, std::int16_t{45}, std::uint8_t{30});
  EXPECT_EQ(page->txtBuff1->GetText(), Localized(22500631, "<color='#66ff66'>30% </color>"));
  // The world level shown is 60, not the 45 from the packet.
  EXPECT_EQ(page->txtWorldLv->GetText(), RoleInfoProxy::GetRankLevelStrByLv(60));
  Press(page->btnExpInfo);
  Press(page->expSys->m_GoMask);

  Press(page->btnFightingAttri);
  // With attribute 10 at 99999 the damage taken is still reduced by no more than 95.0%.
  EXPECT_TRUE(page->tipsFightAttrbute->txtDetail->GetText().ends_with("受到的内功伤害减轻95.0%。\n"));
  Press(page->tipsFightAttrbute->btnFightAttributeMarsk);
  EXPECT_FALSE(View<RoleFightAttributeTipsView>());
  Press(page->btnDetailAttri);
  // The detail view is open by now and has to follow the change. Its place 46 shows the power from
  // the role's record, not an attribute.
  GiveAttributes({{7, 78}});
  EXPECT_EQ(View<RoleDetailView>()->values.at(6)->GetText(), "78");
  EXPECT_EQ(View<RoleDetailView>()->values.at(46)->GetText(), "4321");
}

TEST_F(RoleTabs, TheBackKeyClosesWhatLiesOverThePageBeforeTheWindow) {
  GiveRole();
  Open(0);
  const auto page = View<RoleAttributeView>();
  const auto pressBack = [] {
    // A press is a key going down and coming up again, followed by half a second for the views to
    // react.
    for (const bool down : {true, false}) engine::Input::Key(engine::Input::kEscape, down);
    Run(0.5f);
  };
  Press(page->btnExpBonus);
  pressBack();
  EXPECT_FALSE(page->objBuff1Content->Active());
  Press(page->btnBaseAttri);
  pressBack();
  EXPECT_FALSE(page->tipsBaseAttrbute->Node().Active());
  // With nothing left on top of the page, the third press closes the window itself.
  pressBack();
  EXPECT_FALSE(page);
}

TEST_F(RoleTabs, TurnsFightAttributesIntoRates) {
  GiveRole();
  // Attributes 14 to 17 hold different values so that a swapped one shows: 140, 160, 150 and 170
  // give 14.0%, 16.0%, 15.0% and 17.0% for the marks #5# to #8#, a tenth of each.
  GiveAttributes(
      {{8, 400}, {10, 1000}, {11, 1000}, {12, 100}, {13, 100}, {14, 140}, {15, 150}, {16, 160}, {17, 170}, {19, 95}});
  // A mark that occurs twice is filled in twice. #11# is no known mark and stays as it is, and it
  // must not be taken for #1# either.
  const std::pair<const char*, const char*> cases[] = {
      {"#1# #1#", "60.0% 60.0%"}, {"#2#", "95.0%"}, {"#3#/#4#", "150.0%/15.0%"}, {"#5# #6#", "14.0% 16.0%"},
      {"#7# #8#", "15.0% 17.0%"}, {"#9#", "30.0%"}, {"#10#", "19.0%"},           {"#11#", "#11#"}};
  for (const auto& [text, filled] : cases) EXPECT_EQ(RoleFightAttributeTipsView::WithRates(text), filled);
}

TEST_F(RoleTabs, MarksBetterEquipmentAndOpensThePositionAskedFor) {
  GiveRole({.level = 30});
  OpenFeature(5229);
  const int slot = GiveItem(kSword);
  // The sword needs attributes of its own to count as better than the empty position.
  ItemProxy::Instance()->GetItemByIndex(slot)->equipmentAttrList = {{9, 30}};
  Heard listed(N::EQUIPMENT_LIST_OPEN);
  // Sent before the window exists, so the position has to be remembered until the page opens. That
  // is why 5 is heard first below.
  Notify(N::EQUIPMENT_LIST_OPEN_TYPE, 5);
  Open(0);
  const auto& positions = View<RoleEquipListView>()->listItem;
  EXPECT_TRUE(positions.at(0)->redPoint->Active());
  EXPECT_FALSE(positions.at(1)->redPoint->Active());
  EXPECT_TRUE(Tab(0)->Find("RedPoint")->Active());

  Press(positions.at(2)->itemCell);
  // The positions are numbered from 1, so pressing the third one asks for 3, and the mark leaves
  // the fifth.
  EXPECT_EQ(listed.Take<int>(), (std::vector{5, 3}));
  EXPECT_FALSE(positions.at(4)->itemCell->imgSelect->Node().Active());
  Press(positions.at(0)->itemCell);
  // New equipment redraws the positions, and the mark must survive that as long as the list is
  // open.
  GiveItem(104002, 1, 3002);
  EXPECT_TRUE(positions.at(0)->itemCell->imgSelect->Node().Active()) << "its list is still open";
  Notify(N::EQUIPMENT_LIST_CLOSE);
  EXPECT_FALSE(positions.at(0)->itemCell->imgSelect->Node().Active());

  // Moves the sword out of the bag and onto the role, into the place that the first position
  // shows. Nothing better is left in the bag, so both red points go out.
  TakeItem(slot);
  GiveItem(kSword, 1, 3001);
  EXPECT_EQ(positions.at(0)->itemCell->itemPo->id, kSword);
  EXPECT_FALSE(positions.at(0)->redPoint->Active());
  EXPECT_FALSE(Tab(0)->Find("RedPoint")->Active());
}

TEST_F(RoleTabs, WearsATitleOnceTheServerAgrees) {
  GiveRole();
  // Each grant is followed by its power, and the page shows the sum of 100 and 200. The second
  // name has eleven characters, one more than is shown in full.
  Receive(ProtocolOut::CMD_TITLE_INFO, std::int16_t{2}, Grant(1, "甲"), std::int64_t{100},
          Grant(2, "一二三四五六七八九十百"), std::int64_t{200});
  Open(0);
  EXPECT_FALSE(View<RoleAttributeView>()->btnChangeTittle->Node().Active()) << "titles aren't open yet";
  OpenFeature(OpenSystemType::OPEN_SYSTEM_TITLE);
  Notify(N::ROLE_ATTRIBUTE_TAB_HIDE);
  Open(0);
  EXPECT_TRUE(View<RoleAttributeView>()->redPoint->Active());
  Press(View<RoleAttributeView>()->btnChangeTittle);
  const auto page = View<TitleView>();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_TITLE_CHECK_IN));
  EXPECT_EQ(page->txtPower->GetText(), "300");
  // Fetches the rows again on every call, since an answer may have rebuilt the list. The stronger
  // title, grant 52, stands first.
  const auto best = [&] { return Shown<TitleItemRender>(page->titleList).at(0); };
  EXPECT_EQ(best()->txtAttributes.at(1)->GetText(), NameOf(7) + ":30");
  Press(best()->btnUse);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_TITLE_LOAD, 52));
  // Pressing the button just sends the request. The title counts as worn when the answer below has
  // come.
  EXPECT_FALSE(page->txtWorn->Node().Active());

  Receive(ProtocolOut::CMD_TITLE_ATTR, Grant(2, "一二三四五六七八九十百"), std::uint8_t{0}, std::uint8_t{0}, Varint{52},
          "", std::int64_t{200});
  EXPECT_EQ(page->txtWorn->GetText(), "<color=#1f64f6><一二三四五六七八九十...></color>");
  Press(best()->btnClose);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_TITLE_UNLOAD, 52));
  // Stands for a new line on which the role's record has no title. No answer to the request above
  // ever comes, so the page has to take the state from the record and not wait.
  MyRole().title = 0;
  Receive(ProtocolOut::CMD_TITLE_INFO, std::int16_t{2}, Grant(1, "甲"), std::int64_t{100}, Grant(2, "乙"),
          std::int64_t{200});
  GivePoint(kStateExp, 5);
  EXPECT_FALSE(page->txtWorn->Node().Active()) << "the answer went down with the line";

  Press(Shown<TitleTabRender>(page->tabList).at(1)->look->unchoose);
  // The second tab lists titles that the role lacks, and they are marked as such.
  EXPECT_TRUE(best()->notOwned->Active());
  // The table now has a single title, so the third tab finds none of its kind and must show an
  // empty list.
  GiveTable<TitelPo>("[1, 17820001]");
  Press(Shown<TitleTabRender>(page->tabList).at(2)->look->unchoose);
  EXPECT_TRUE(Shown<TitleItemRender>(page->titleList).empty());
}

TEST_F(RoleTabs, LeavesATitlesEffectPlaying) {
  const auto root = SceneNode::Make("Effect");
  SetTitleEffect(root, "glow");
  const auto first = root->Child(0);
  SetTitleEffect(root, "glow");
  // The same effect asked for twice must leave the node alone, or its animation would start over.
  // Another name destroys it, and an empty name leaves nothing behind.
  EXPECT_TRUE(first);
  SetTitleEffect(root, "spark");
  EXPECT_FALSE(first);
  SetTitleEffect(root, "");
  EXPECT_EQ(root->ChildCount(), 0);
}

TEST_F(RoleTabs, RaisesTheStateLevelOutOfItsPool) {
  GiveRole();
  Open(5);
  const auto page = View<StateLvView>();
  EXPECT_FALSE(page->btnLevelUp->Node().Active());  // nobody knows the level yet
  Receive(msg::S2CRoleLv2Up{.lv2 = 2});
  GivePoint(kStateExp, 50);
  // Level 2 needs 200, so 50 in the pool are 25%.
  EXPECT_EQ(page->txtPercent->GetText() + page->txtNext->GetText(), "25%" + Localized(22200053, 200));
  EXPECT_EQ(page->attributeItem->value0->GetText() + " " + page->attributeItem->value1->GetText(), "200 300");
  Press(page->btnLevelUp);
  // The pool doesn't pay the step yet, so the press must not reach the server.
  EXPECT_FALSE(Sent<msg::C2SRoleLv2Up>());

  GivePoint(kStateExp, 350);
  // 200 pay the step from level 2, and the 150 left are half of the 300 for the next one, so the
  // figure may pass 100%.
  EXPECT_EQ(page->txtPercent->GetText(), "150%");
  EXPECT_FALSE(page->effectRoot->Active());
  // The effect comes on later than the number, so it is checked before and after the wait.
  Run(2);
  EXPECT_TRUE(page->effectRoot->Active());
  Press(page->btnLevelUp);
  EXPECT_TRUE(Sent<msg::C2SRoleLv2Up>());

  Receive(msg::S2CRoleLv2Up{.lv2 = 20});
  EXPECT_TRUE(page->tipMax->Active());
  // At the last level there is no next value for the arrow to point to.
  EXPECT_FALSE(page->attributeItem->arrow->Active());
}

TEST_F(RoleTabs, AStateItemIsUsedWholeOrShowsItsSources) {
  GiveRole();
  Receive(msg::S2CRoleLv2Up{.lv2 = 2});
  Open(5);
  const int pill = StateLvProxy::GetItems().at(0);
  const auto cell = View<StateLvView>()->itemExps.at(0);
  GiveItem(pill, 3, 4);
  EXPECT_EQ(cell->txtCount->GetText(), "3");
  Press(cell);
  // One press uses the whole stack: place 4, all 3 pieces, then the item's id as a 64-bit number.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_USE, 4, 3, std::int64_t{pill}));

  Receive(msg::S2CRoleLv2Up{.lv2 = 20});
  Run(1);
  Press(cell);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_USE)) << "nothing could take its experience";

  Heard sources(N::SHOW_GET_WAY_VIEW);
  TakeItem(4);
  Press(cell);
  // Without a piece in the bag the same press leads to the sources, even at the last level.
  EXPECT_EQ(sources.Times(), 1);
}

TEST_F(RoleTabs, LightsTheNextRankWhenAllThreeConditionsHold) {
  const struct {
    int stateLevel, power;
    // The power has to be above 1000, since exactly 1000 stays dark, and state level 3 is enough
    // where 2 is not. The role's own level, the third condition, holds in all the cases.
    bool lit;
  } cases[] = {{3, 1001, true}, {3, 1000, false}, {2, 1001, false}};
  for (const auto& [stateLevel, power, lit] : cases) {
    GiveRole({.level = 10, .power = power});
    Receive(msg::S2CRoleLv2Up{.lv2 = stateLevel});
    EXPECT_EQ(RedPointChecker::CheckPoint(RedPointType::WUZHE), lit);
  }
}

}  // namespace G::role_panel_test

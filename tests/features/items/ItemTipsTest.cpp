/*
 * Checks the tip of an item and the list of its sources by opening them as the game does, then
 * reading the live views back as text. A tip is filled at once but needs a moment for its layout,
 * which is why tests of layer, size or place call Run or Settle before they look. Static members
 * of PropTip and EquipTipContentHandler take extra content or callbacks and are set before the tip
 * is opened. Later tests follow the sources: which form they take, where they lead, and when they
 * give way to a shop or a refusal.
 */
#include "config/records/CharacterEffectPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/TrailParametePo.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/LayoutHint.h"
#include "engine/device/Input.h"
#include "engine/scene/Layers.h"
#include "engine/space/Camera.h"
#include "engine/widgets/ScrollView.h"
#include "features/appearance/ApperanceFragmentVO.h"
#include "features/cultivation/SkillProxy.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/GemFillVO.h"
#include "features/items/EquipTipContentHandler.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/OwnNotes.h"
#include "features/items/sources/GetWayViewMediator.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleAttributeType.h"
#include "features/shop/ShopNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Equipment.h"
#include "net/messages/Items.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/features/items/CellLooks.h"
#include "ui/UiNotes.h"
#include "ui/widgets/OpenSources.h"
#include "ui/widgets/Star.h"
#include "world/WorldNotes.h"

namespace G::item_tips_test {
namespace N = NotificationConstant;
using looks::Seen;
using Lines = std::vector<std::string>;

constexpr int kPass = 105356, kPotion = 101001, kPill = 101002, kPurse = 101003, kFragment = 101006,
              kPetContract = 101007, kBrocade = 101008, kStone = 102001, kMaterial = 102002, kGem = 103001,
              kSword = 104001, kRedSword = 104003;

// As high as its data says.
struct Spacer : PropTipContentHandler {
  using PropTipContentHandler::PropTipContentHandler;
  // After the clearing the divider is child 0, and its preferred height is the float given to
  // Show, so a test dictates the height of the content exactly.
  void ContentHandler() override {
    propTipView.right->Clear();
    propTipView.right->AddDivider({});
    propTipView.right->content->Child(0)->Get<LayoutHint>()->SetPreferred({320, data.As<float>()});
  }
};

class ItemTips : public GameTest {
 protected:
  ItemTips() { GiveRole(); }

  // Without what is empty.
  static Lines Blocks(const Ref<PropTipPane>& pane) {
    Lines blocks;
    for (const auto& text : pane->content->AllBelow<Text>()) {
      const std::string& line = text->GetText();
      if (!line.empty()) blocks.push_back(line);
    }
    return blocks;
  }
  static std::string Name(int attribute) { return RoleAttributeType::GetRoleAttributeNameByTypeId(attribute); }
  // The power is drawn with one image per digit, so the number is read by joining what the images
  // show: 2, 7 and 0 make "270".
  static std::string Power(const Ref<PropTipPane>& pane) {
    std::string digits;
    for (const auto& digit : pane->powerPanel->Find("Group")->Children()) digits += Seen(digit->Get<Image>());
    return digits;
  }
  static std::string Blue(const std::string& text) { return "<color=#409fed>" + text + "</color>"; }
  static Ref<SceneNode> NodeAt(Vector2 place) {
    const auto node = SceneNode::Make("Place", RefTo(&UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node()));
    node->Rect()->SetAnchored(place);
    return node;
  }
  // Touches are given in screen coordinates, hence the conversion through the UI camera. Settling
  // after each phase lets the press be handled before the release arrives.
  static void Tap(const SceneNode& node) {
    const Vector3 at = UIManager::uiCamera()->WorldToScreen(node.Transform().Position());
    for (const auto phase : {TouchPhase::Began, TouchPhase::Ended}) {
      Input::Touch(0, phase, at.x, at.y);
      Settle();
    }
  }
  // A star stands before a source whose corner mark is live. Each name is followed by a space, so
  // the expected strings end with one.
  static std::string Sources() {
    std::string rows;
    for (const auto& row : View<GetWayView>()->gridLayoutTrans->AllBelow<GetWayItemView>()) {
      rows += (row->imgCornetMark->IsLive() ? "*" : "") + row->txtGetWayName->GetText() + " ";
    }
    return rows;
  }
  static void PressSource(int i) { Press(View<GetWayView>()->gridLayoutTrans->Child(i)); }
};

TEST_F(ItemTips, AnItemIsDescribedAndShownOnceItHasItsSize) {
  PropTip::Show(Find<NewItemPo>(kFragment));
  const auto tip = View<PropTip>();
  // Until its size is settled the content sits on a layer that is not shown; half a second later
  // it has moved to the visible one.
  EXPECT_EQ(tip->right->content->Child(1)->Layer(), LayerNumber("UI Invisible"));
  Run(0.5f);
  EXPECT_EQ(tip->right->content->Child(1)->Layer(), LayerNumber("UI"));
  EXPECT_EQ(Blocks(tip->right), (Lines{"物品描述", "集齐后可唤来灵狐。\n可在行囊中合成。"}));
  EXPECT_EQ(Seen(tip->right->imgPropQualityBG) + Seen(tip->right->icon) + Seen(tip->right->overlays.qualityRawImage),
            "pinzi4"
            "101006"
            "0.1/0.1");
  EXPECT_FALSE(tip->left->Node().Active() || tip->right->powerPanel->Active());

  // The same pane is filled again without closing it. Two children show that the old content was
  // replaced and not added to, and the fragment's overlay has to go as well.
  PropTip::Show(Find<NewItemPo>(kPotion));
  EXPECT_EQ(tip->right->content->ChildCount(), 2);
  EXPECT_EQ(Seen(tip->right->overlays.qualityRawImage), "-");
}

TEST_F(ItemTips, AnEffectOfPersonalityShowsOnlyItsIconAndName) {
  // The potion comes first so that the pane has a description line and content, which the effect
  // must then take away.
  PropTip::Show(Find<NewItemPo>(kPotion));
  PropTip::Show(TipContent::CharacterBuff, Find<CharacterEffectPo>(2));
  Run(0.5f);
  const auto pane = View<PropTip>()->right;
  EXPECT_EQ(Seen(pane->icon), "xingge_2");
  EXPECT_EQ(pane->txtPropName->GetText(), "<color=#dde1e3>" + TextOf(17830002) + "</color>");
  EXPECT_FALSE(pane->txtPropDescLine02->Node().Active());
  EXPECT_EQ(pane->content->ChildCount(), 0);
}

TEST_F(ItemTips, ThePaneGrowsWithItsContentAndItsButton) {
  // From here on a CharacterBuff tip is filled by Spacer, so its data is a height and not a
  // record.
  PropTip::AddContent<Spacer>(TipContent::CharacterBuff);
  // The pane is the content plus 110, up to 570: 459 gives 569, 460 reaches the limit and already
  // scrolls, and 900 stays at 570. With content of 100, one button adds another 50 and makes 260,
  // while two leave it at 210.
  const struct {
    float content;
    int buttons;
    float pane;
    bool scrolls;
  } cases[] = {
      {459, 0, 569, false}, {460, 0, 570, true}, {900, 0, 570, true}, {100, 2, 210, false}, {100, 1, 260, false}};
  for (const auto& c : cases) {
    // The action reads this turn's case by reference, so it is set anew before each Show.
    PropTip::extContentAction = [&](const Ref<SceneNode>& row) {
      for (int i = 0; i < c.buttons; ++i) SceneNode::Make("Button", row);
    };
    PropTip::Show(TipContent::CharacterBuff, c.content);
    Settle();
    EXPECT_EQ(View<PropTip>()->right->Node().Rect()->Height(), c.pane);
    EXPECT_EQ(View<PropTip>()->right->scrollRect->IsEnabled(), c.scrolls);
  }
  const auto pane = View<PropTip>()->right;
  // Corner 1 is at the top and corner 0 at the bottom, so the row of buttons begins exactly where
  // the viewport ends.
  EXPECT_NEAR(pane->extBtn->Rect()->Corners()[1].y, pane->viewport->Rect()->Corners()[0].y, 0.01f);
  // The last case left an action that makes a button. Hide has to drop it, or the potion's tip
  // would get a button too.
  PropTip::Hide();
  PropTip::Show(Find<NewItemPo>(kPotion));
  EXPECT_EQ(pane->extBtn->ChildCount(), 0);
}

TEST_F(ItemTips, ItHangsOnThePressedControlButStaysOnTheScreen) {
  const auto show = [](const Ref<SceneNode>& control) {
    // No place is passed to Show; the tip finds the control through the current selection.
    EventSystem::Select(control);
    PropTip::Show(Find<NewItemPo>(kPotion));
    Settle();
    return View<PropTip>()->right->Node().Rect()->Corners();
  };
  const auto control = NodeAt({100, 200});
  // With room enough, the upper right corner of the pane lies on the control. Near the edges the
  // pane is pushed back until its own corner meets that of the screen: the lower left one for
  // (-550, -300), the upper right one for (900, 500).
  EXPECT_LT(Distance(show(control)[2], control->Transform().Position()), 0.01f);
  const auto screen = UIManager::rootCanvas()->Box().Corners();
  EXPECT_LT(Distance(show(NodeAt({-550, -300}))[0], screen[0]), 0.01f);
  EXPECT_LT(Distance(show(NodeAt({900, 500}))[2], screen[2]), 0.01f);
}

TEST_F(ItemTips, ATouchOutsideClosesItButNotTheOneThatOpensIt) {
  UIManager::CleanAllUIExcept();  // the choice of roles covers the screen
  const auto button = NodeAt({400, 200});
  // The image gives the touch something to hit.
  button->Add<Image>();
  Click(button, [] { PropTip::Show(Find<NewItemPo>(kPotion), NodeAt({})); });
  // The second round shows that closing the tip by a touch leaves nothing behind that would spoil
  // the next opening.
  for (int time = 0; time < 2; ++time) {
    // The button lies away from the tip, so the very touch that opens it counts as outside and
    // must be let pass. A touch at the tip's own place keeps it open, and only the third one
    // closes it.
    Tap(*button);
    ASSERT_TRUE(PropTip::IsActivated());
    Tap(*NodeAt({}));
    EXPECT_TRUE(PropTip::IsActivated());
    Tap(*NodeAt({-400, -200}));
    EXPECT_FALSE(PropTip::IsActivated());
  }
}

TEST_F(ItemTips, LinkedEquipmentStandsBesideTheWornPiece) {
  // Slot 3001 is the worn piece of position 1, which the comparison looks up for itself; the note
  // carries only the linked piece.
  GiveItem(kSword, 1, 3001);
  const auto worn = ItemProxy::Instance()->getRoleEquipByType(1);
  // With refineLv 1 the worn sword gains a tenth, cut down to a whole number: 999 becomes 1098.9
  // and is shown as 1098.
  worn->equipmentAttrList = {{9, 999}};
  worn->refineLv = 1;
  Ptr<ItemVO> compared;
  EquipTipContentHandler::compareTipExtContentAction = [&](const auto&, const auto& item) { compared = item; };
  Notify(N::EQUIPMENT_TIPS_COMPARE, New<ItemVO>(ItemVO{.itemId = kRedSword,
                                                       .enhance = 1,
                                                       .star = 2,
                                                       .equipmentAttrList = {{9, 1200}, {20, 250}},
                                                       .equipEntryCopyCount = 1,
                                                       .equipEntryList = {{1, 77}, {0, 5}},
                                                       .refineLv = 2}));
  Run(0.5f);
  const auto right = View<PropTip>()->right, left = View<PropTip>()->left;
  // The linked piece gains a half: 1200 becomes 1800, and 250 becomes 375, which is shown as 3.75%
  // because attribute 20 is a rate in hundredths of a percent. Entry 1 names attribute 6 with its
  // 77, while the other line is only question marks.
  EXPECT_EQ(Blocks(right),
            (Lines{"基础属性", Name(9) + "：1800\n" + Name(20) + "：3.75%", TextOf(22200084),
                   "<color=#409fed>" + Name(6) + "：77</color>\n<color=#409fed>？？？</color>", TextOf(22500449)}));
  EXPECT_NE(right->txtPropName->GetText().find("卓越·" + TextOf(10704003)), std::string::npos);
  EXPECT_NE(right->txtPropDescLine02->GetText().find("#ca0f31"), std::string::npos) << "of another clan";
  EXPECT_TRUE(right->star->IsLive() && !left->star->IsLive());
  EXPECT_EQ(Blocks(left).at(1), Name(9) + "：1098");
  // The extra content of the comparing pane is asked for with the worn piece, not with the linked
  // one.
  EXPECT_EQ(compared, worn);

  const UiRect &main = *right->Node().Rect(), &other = *left->Node().Rect();
  EXPECT_EQ(main.Height(), right->content->Rect()->Height() + 110 + 70);
  // Both panes hang from one height, half that of the taller, so their tops are level and the
  // taller one is centred. The 170 to each side puts them next to each other.
  const float top = std::max(main.Height(), other.Height()) / 2;
  EXPECT_EQ(main.Anchored(), Vector2(170, top));
  EXPECT_EQ(other.Anchored(), Vector2(-170, top));
}

TEST_F(ItemTips, AWornPieceHasTheEnhancementAndTheOpenGemsOfItsPosition) {
  Receive(msg::S2CItemList{.item = {{.itemId = kRedSword, .idx = 3001, .num = 1, .attr = {{9, 200}}}}});
  // Both sockets hold a gem, but only the first is open, so the gems add 10 and not 20.
  Receive(msg::S2CEquipSlot{.equipSlot = {{.pos = 1, .gem = {{1, kGem}, {2, kGem}}}}});
  const auto worn = ItemProxy::Instance()->getRoleEquipByType(1);
  // The piece is compared with itself, which shows how the two panes differ: the left one spells
  // out an enhancement of +0, the right one leaves that block out.
  PropTip::Show(worn, {}, worn);
  Run(0.5f);
  const auto right = View<PropTip>()->right;
  EXPECT_EQ(Blocks(right), (Lines{"基础属性", Name(9) + "：200", "宝石属性", Name(9) + " + 10"}));
  EXPECT_EQ(Blocks(View<PropTip>()->left).at(3), Blue(Name(9) + "+0"));
  std::string locks;
  for (const auto& slot : right->content->Child(3)->Find("Slots")->Children()) {
    locks += slot->Find("Lock")->Active() ? 'L' : '-';
  }
  EXPECT_EQ(locks, "-LLLL");

  // At level 2 the base value rises by a fifth, from 200 to 240, and the enhancement adds 20. With
  // the gem's 10 the power is 240 + 20 + 10 = 270.
  EquipProxy::Instance().SetEquipPowerVO(1, 2);
  PropTip::Show(worn);
  Run(0.5f);
  EXPECT_EQ(Blocks(right), (Lines{"基础属性", Name(9) + "：240", TextOf(22200083), Blue(Name(9) + "+20"), "宝石属性",
                                  Name(9) + " + 10"}));
  EXPECT_EQ(Power(right), "270");
  EXPECT_NEAR(right->Node().Rect()->Corners()[0].y + right->Node().Rect()->Corners()[2].y, 0, 0.01f) << "centred";
}

TEST_F(ItemTips, AnotherPlayersPieceHasItsOwnEnhancementAndMayNameUnknownEntries) {
  // Level 3 comes with the piece and gives +30, whatever the own position has. Entry 999 has no
  // record and is dropped without a line, while entry 1 still shows its 77.
  const auto piece = New<ItemVO>(ItemVO{.itemId = kRedSword, .equipSlotLv = 3, .equipEntryList = {{999, 5}, {1, 77}}});
  // This piece is built by hand and did not pass through the bag, so its type is copied from the
  // record.
  piece->type = Find<NewItemPo>(kRedSword)->type;
  PropTip::Show(piece);
  Run(0.5f);
  const auto pane = View<PropTip>()->right;
  EXPECT_EQ(Blocks(pane),
            (Lines{"基础属性", TextOf(22200084), Blue(Name(6) + "：77"), TextOf(22200083), Blue(Name(9) + "+30")}));
  // Only the entry's 77 is counted here; the 30 of the enhancement is not part of this power.
  EXPECT_EQ(Power(pane), "77");
}

TEST_F(ItemTips, ASuitTellsWhatIsWornAndReached) {
  // One of three pieces is worn. Its name and the effect for one piece are therefore green inside
  // the grey that encloses the whole block, and the effect for three stays grey.
  GiveItem(kSword, 1, 3001);
  PropTip::Show(Find<NewItemPo>(kSword));
  const auto pane = View<PropTip>()->right;
  const auto blocks = Blocks(pane);
  ASSERT_EQ(blocks.size(), 4u);
  EXPECT_EQ(blocks.at(1), Name(9) + "：30");
  EXPECT_TRUE(blocks.at(3).starts_with("<color=#8b98a1><color=#00A199>初入江湖："));
  EXPECT_EQ(
      blocks.at(3).substr(blocks.at(3).find("（")),
      Format("（1/3）</color>\n<color=#00A199> ·{0}</color> ·{1}\n ·{2}\n"
             "<color=#00A199>1 件套装效果：{3}+100\n              {4}+2.50%</color>\n3 件套装效果：{5}+40</color>",
             TextOf(10704001), TextOf(10704002), TextOf(10704009), Name(6), Name(32), Name(9)));
  EXPECT_FALSE(pane->powerPanel->Active()) << "not owned";
}

TEST_F(ItemTips, AGemGivesTheAttributeOfItsPosition) {
  constexpr int kYellow = 103007;
  // The same gem gives different attributes by position: 103001 adds 10 to attribute 9 in position
  // 1, but 80 to attribute 6 in position 6.
  for (const auto& [gem, position, gives] : {std::tuple(kGem, 1, Name(9) + " + 10"),
                                             {kGem, 6, Name(6) + " + 80"},
                                             {kYellow, 3, Name(6) + " + 80"},
                                             {kYellow, 4, Name(8) + " + 10"}}) {
    const auto item = New<ItemVO>(ItemVO{.itemId = kRedSword, .equipmentGems = New<GemFillVO>()});
    item->equipmentGems->type = position;
    item->equipmentGems->InitSlot();
    item->equipmentGems->SetSlot(1, gem);
    PropTip::Show(item);
    // The texts can be read without a Run, since they are there as soon as Show returns.
    EXPECT_EQ(Blocks(View<PropTip>()->right), (Lines{"基础属性", "宝石属性", gives}));
  }
}

TEST_F(ItemTips, AnotherPlayersSocketsAreOpenWhateverTheOwnTowerSays) {
  const auto item = New<ItemVO>(ItemVO{.itemId = kRedSword, .equipmentGems = New<GemFillVO>()});
  item->equipmentGems->type = 1;
  item->equipmentGems->InitSlot();
  // Sockets 2 and 3 are given a value and are open, the third although it is empty. Sockets 1, 4
  // and 5 stay as InitSlot left them and are locked.
  item->equipmentGems->SetSlot(2, kGem);
  item->equipmentGems->SetSlot(3, GemInfoVO::kEmpty);
  PropTip::Show(item);
  std::string locks;
  for (const auto& slot : View<PropTip>()->right->content->Child(3)->Find("Slots")->Children()) {
    locks += slot->Find("Lock")->Active() ? 'L' : '-';
  }
  EXPECT_EQ(locks, "L--LL");
}

TEST_F(ItemTips, AnHeirloomThatIsStillToBeHadTellsWhatItGives) {
  SkillProxy::Instance()->genreSkillsVO->curGenreId = 11;
  PropTip::Show(Find<NewItemPo>(104004));
  EXPECT_GT(Blocks(View<PropTip>()->right).size(), 1u);
}

TEST_F(ItemTips, AnUnknownItemOpensNothing) {
  // No record has this id. The tip, the comparison and the sources must each turn back before a
  // view is made.
  const auto unknown = New<ItemVO>(ItemVO{.itemId = 999});
  PropTip::Show(unknown);
  Notify(N::EQUIPMENT_TIPS_COMPARE, unknown);
  OpenSources(999);
  EXPECT_FALSE(View<PropTip>() || View<GetWayView>());
}

TEST_F(ItemTips, AnItemWithoutSourcesShowsNothing) {
  constexpr int kBook = 281900;
  OpenSources(kBook);
  EXPECT_FALSE(View<PropTip>() || View<GetWayView>());
  // There is no message either: an item without sources is passed over in silence.
  EXPECT_EQ(Tips(), "");
}

TEST_F(ItemTips, TheBackKeyClosesTheTipFirst) {
  const auto pressBack = [] {
    // The key goes down and up again. The tip uses up this press, so no message box may open from
    // it as well.
    for (const bool down : {true, false}) Input::Key(Input::kEscape, down);
    Run(0.5f);
  };
  PropTip::Show(Find<NewItemPo>(kPill));
  pressBack();
  EXPECT_FALSE(PropTip::IsActivated());
  EXPECT_FALSE(UIManager::HasView("MessageBoxView-OK_CANCLE_SPECIAL_0"));
}

TEST_F(ItemTips, TheSourcesAreListedInTheFormThatFits) {
  Heard guide(N::START_DO_NOVICE), closed(N::GET_WAY_VIEW_CLOSE);
  OpenSources(kPill);
  EXPECT_EQ(Sources(), "*快速购买 玉璧商城 生活技能 ");
  // Opening the sources also calls for guides, two for the pill and one for the stone.
  EXPECT_EQ(guide.Take<int>(), (std::vector{57, 421}));
  OpenSources(kStone);
  EXPECT_EQ(Sources(), "*快速购买 商会 元宝商城 帮贡商店 日常活动 首领 ");
  EXPECT_EQ(guide.Take<int>(), std::vector{57});
  // Opening the sources again replaces the first list. The six sources of the stone use the
  // scrolling form, and the tip moves to the place marked by Pos1.
  EXPECT_EQ(World::FindAll<GetWayView>().size(), 1u);
  EXPECT_EQ(View<GetWayView>()->uiAssetName(), "GetWayView-ScrollView");
  EXPECT_EQ(View<PropTip>()->right->Node().Transform().Position(), View<GetWayView>()->Pos1->Transform().Position());

  // While the sources are open, a press beside the tip does not close it. The list handles such a
  // press and passes it on to closeOnClick.
  PropTip::PointerPressedOverPropTip({1, 1});
  EXPECT_TRUE(PropTip::IsActivated());
  int beside = 0;
  View<GetWayView>()->closeOnClick = [&] { ++beside; };
  View<GetWayView>()->PointerPressedOverTip({1, 1});
  EXPECT_EQ(beside, 1);
  Press(View<GetWayView>()->btnClose);
  EXPECT_FALSE(View<GetWayView>() || PropTip::IsActivated());
  // Counted from the start of the test, so replacing the pill's list with the stone's announced no
  // closing.
  EXPECT_EQ(closed.Times(), 1);

  // These two items put the tip at Pos0 instead of Pos1.
  for (const int unlocksModel : {kPetContract, kBrocade}) {
    OpenSources(unlocksModel);
    EXPECT_EQ(View<PropTip>()->right->Node().Transform().Position(), View<GetWayView>()->Pos0->Transform().Position());
  }
  Notify(N::OPEN_NPCDIALOGPANEL_STATE, true);
  EXPECT_FALSE(View<GetWayView>());
}

TEST_F(ItemTips, AFragmentOfALookHasItsOwnTipBesideTheSources) {
  const auto stone = Find<NewItemPo>(kStone);
  Notify(N::SHOW_GET_WAY_VIEW_FRAGMENT, New<ApperanceFragmentVO>(ApperanceFragmentVO{.itemPo = stone, .useLimit = 5}));
  EXPECT_EQ(Sources(), "*快速购买 商会 元宝商城 帮贡商店 日常活动 首领 ");
  EXPECT_TRUE(View<PropTip>()->right->txtPropName->GetText().find(stone->name().Text()) != std::string::npos);
  const int whole = View<PropTip>()->right->content->ChildCount();
  // With 5 of 5 uses spent the content has two children fewer than with none spent.
  const ApperanceFragmentVO usedUp{.itemPo = stone, .useLimit = 5, .useCount = 5};
  Notify(N::SHOW_GET_WAY_VIEW_FRAGMENT, New<ApperanceFragmentVO>(usedUp));
  EXPECT_EQ(View<PropTip>()->right->content->ChildCount(), whole - 2) << "promises something for another use";
}

TEST_F(ItemTips, ASourceLeadsToItsWindowOnceItsFeatureIsOpen) {
  constexpr int kGinseng = 101051, kForged = 104016;
  Heard forge(N::SHOW_EQUIP_VIEW);
  OpenSources(kGinseng);
  PressSource(0);
  // A source without a target leaves the list open when pressed.
  ASSERT_TRUE(View<GetWayView>()) << "leads nowhere";
  OpenSources(kForged);
  PressSource(0);
  // A closed feature still closes the list, but it gives a message instead of the forge window.
  EXPECT_FALSE(View<GetWayView>());
  EXPECT_NE(Tips(), "");
  EXPECT_EQ(forge.Times(), 0);

  OpenFeatures({OpenSystemType::OPEN_SYSTEM_FORGE, OpenSystemType::OPEN_SYSTEM_FORGE_MAIN});
  OpenSources(kForged);
  PressSource(0);
  EXPECT_FALSE(View<GetWayView>());
  EXPECT_EQ(forge.Times(), 1);
}

TEST_F(ItemTips, AnArenaRefusesTheSources) {
  EnterScene();
  GiveTable<TrailParametePo>(Format(R"([15, 16, {0}, ""])", TestScene::kCity));  // the trial is fought here
  OpenSources(kStone);
  Settle();
  // The refusal covers both views: the tip that would stand beside the sources stays away too.
  EXPECT_EQ(Tips(), TextOf(22500300));
  EXPECT_FALSE(View<GetWayView>() || PropTip::IsActivated());
}

TEST_F(ItemTips, AQuickBuyGoesStraightToAShop) {
  // One flag covers both outcomes: either the shop is called once and no list opens, or the list
  // opens and the shop is not called. For the stone it is the type that decides: "2" goes to the
  // shop, "1" and "" do not.
  const struct {
    int item;
    const char* type;
    bool direct;
  } cases[] = {
      {kPass, "1", true}, {kStone, "1", false}, {kStone, "2", true}, {kStone, "", false}, {kPurse, "2", false}};
  OpenFeature(OpenSystemType::OPEN_SYSTEM_GUILD);
  Heard shop(N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE);
  for (const auto& c : cases) {
    NoteSender::SendAny(N::SHOW_GET_WAY_VIEW, List<int>{c.item, 3}, c.type);
    // Times counts from its previous call, so each case is judged alone.
    EXPECT_EQ(shop.Times(), c.direct) << c.item << c.type;
    EXPECT_EQ(!View<GetWayView>(), c.direct) << c.item << c.type;
    // Closes the list, so that the next case does not find one left open.
    Notify(N::HIDE_GET_WAY_VIEW);
  }
}

}  // namespace G::item_tips_test

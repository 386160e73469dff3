/*
 * Checks the widgets that show an item, from the plain cell and the icon cell to the chest, along
 * with the helpers for claims, costs, prices and qualities. Most tests fill a widget and compare
 * what a player would see, written as one line of text with a dash for a hidden part. Sprites load
 * late, so a look is taken after some time has run. The same cell is filled again and again on
 * purpose, because what matters is that nothing of the previous item remains. Clicks are checked
 * by the notes they send or by the value handed to the owner's action.
 */
#include "config/records/NewItemPo.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Ui.h"
#include "engine/space/Camera.h"
#include "features/equipment/widgets/EquipCellEffect.h"
#include "features/items/Costs.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/tips/ChestTipMediator.h"
#include "features/items/widgets/ChestItem.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/items/widgets/ItemLook.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "tests/Picture.h"
#include "tests/features/items/CellLooks.h"
#include "ui/UIViewLoader.h"
#include "ui/widgets/Claim.h"

namespace G::item_cells_test {
using looks::Marks, looks::Seen;

constexpr int kCopper = 100002, kPotion = 101001, kFragment = 101006, kSword = 104001, kRedSword = 104003,
              kLeggings = 104005, kUnknown = 999;

class ItemCells : public GameTest {
 protected:
  // The cells compare items with the player's own stock and equipment, so a role has to exist
  // before any cell is filled.
  ItemCells() { GiveRole(); }

  // A widget has to hang below a canvas layer to be live and clickable. Tests that need a hidden
  // one build it by hand instead.
  template <class Widget>
  static Ref<Widget> Put(std::string_view path) {
    const auto widget = UIViewLoader::LoadUIView<Widget>(path);
    widget->Node().SetParent(RefTo(&UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node()), false);
    return widget;
  }
  // Frame, icon, count, both overlays, marks.
  static std::string Look(const ItemCellBase& cell) {
    // Gives the sprites time to load, otherwise the icon would still read as a dash.
    Run(0.5f);
    return Format("{0} {1} {2} {3} {4} [{5}]", Seen(cell.imgItemQuality), Seen(cell.imgItemIcon),
                  Seen(cell.txtItemCount), Seen(cell.overlays.qualityRawImage), Seen(cell.overlays.equipRawImage),
                  Marks(cell));
  }
};

// One cell for all rows, so that whatever stays of an item shows in the next.
TEST_F(ItemCells, ACellShowsEachItemAndNothingOfTheLast) {
  // These amounts decide the colours below: 500 copper is red against the 300 owned, while 3
  // potions are exactly enough.
  GivePoint(kCopper, 300);
  GiveItem(kPotion, 3);
  const auto cell = Put<ItemCell>(ItemCell::kTemplate);
  const auto owned = New<ItemVO>(ItemVO{.itemId = kSword, .num = 5, .locked = 1, .select = true});
  // The order of the rows matters, as UpdateClan adds its mask and lock to whatever the row before
  // left. A count of 1 is hidden by UpdateItemCell2 but SetItemCell2 shows even a 0. Large numbers
  // are shortened in units of ten thousand: 12345 gives 1.2万 and 20000 gives 2万. Switching
  // IsDisplayQEffect off removes the quality overlay and leaves the one for equipment.
  const std::pair<std::function<void()>, std::string> cases[] = {
      {[&] { cell->UpdateItemCell2(kLeggings, 5, true); }, "quality_icon_7 104005 - 0.6/0.6 0.6/0.6 [CellLock]"},
      {[&] { cell->UpdateItemCell3(kRedSword, 5); }, "quality_icon_6 104003 5 0.1/0.6 0.6/0.1 []"},
      {[&] { cell->UpdateItemCell2(kFragment, 12345); }, "quality_icon_4 101006 1.2万 0.1/0.1 - [Piece]"},
      {[&] { cell->UpdateItemCell(kUnknown); }, "quality_icon_1 - - - - []"},
      {[&] { cell->UpdateItemCell(owned); }, "quality_icon_2 104001 - - - [ItemLock Select Bind Up]"},
      {[&] { cell->UpdateItem(Find<NewItemPo>(kPotion), 2); }, "quality_icon_1 101001 2 - - []"},
      {[&] { cell->UpdateItemCell2(kPotion, 1); }, "quality_icon_1 101001 - - - []"},
      {[&] { cell->SetItemCell2(kPotion, 0); }, "quality_icon_1 101001 0 - - []"},
      {[&] { cell->UpdateItemCell(kCopper); }, "quality_icon_1 big_100002 - - - []"},
      {[&] { cell->SetItemCell(kCopper, 500); }, "quality_icon_1 big_100002 <color=#C70C19FF>500</color> - - []"},
      {[&] { cell->SetItemCell(kPotion, 3); }, "quality_icon_1 101001 <color=#FFFFFFFF>3/3</color> - - []"},
      {[&] { cell->SetItemCell1(kPotion, 20000, 7); }, "quality_icon_1 101001 <color=#C70C19FF>7/2万</color> - - []"},
      {[&] { cell->UpdateClan(New<ItemVO>(ItemVO{.itemId = kRedSword})); },
       "quality_icon_1 101001 <color=#C70C19FF>7/2万</color> - - [Mask CellLock]"},
      {[&] { cell->LockedCell(); }, "quality_icon_1 - - - - [CellLock]"},
      {[&] { cell->IsDisplayQEffect = false, cell->UpdateItemCell(kLeggings); },
       "quality_icon_7 104005 - - 0.6/0.6 []"},
      {[&] { cell->EmptyItemCell(); }, "quality_icon_1 - - - - []"},
  };
  // The leggings use both overlays, so the nodes for these exist before the count is taken.
  cell->UpdateItemCell(kLeggings);
  const int nodes = looks::CountNodes(cell->Node());
  for (const auto& [fill, look] : cases) {
    fill();
    EXPECT_EQ(Look(*cell), look);
  }
  // Parts have to be reused or removed. A cell that added a node per item would grow as its list
  // scrolls.
  EXPECT_EQ(looks::CountNodes(cell->Node()), nodes);
}

TEST_F(ItemCells, AnIconCellShowsTheStarsOfOwnedEquipment) {
  const auto cell = Put<ItemIconCell>("Template/Common/ItemIconCell");
  // The star value of 3 isn't the number of stars drawn: the row has one Star8 and four Star0_1.
  cell->UpdateItemByVo(New<ItemVO>(ItemVO{.itemId = kLeggings, .num = 2, .star = 3}));
  EXPECT_EQ(Look(*cell), "quality_icon_7 104005 - 0.6/0.6 0.6/0.6 [Star Up]");
  EXPECT_EQ(looks::Stars(*cell), "Star8 Star0_1 Star0_1 Star0_1 Star0_1") << "seven, in the second tier";
  // The sword has the same star value but shows no stars, so those of the leggings must go.
  cell->UpdateItemByVo(New<ItemVO>(ItemVO{.itemId = kSword, .star = 3}));
  EXPECT_EQ(Look(*cell), "quality_icon_2 104001 - - - [Up]");
  cell->UpdateItemById(kPotion, 7, true);
  EXPECT_EQ(Look(*cell), "quality_icon_1 101001 7 - - [imgLock]");
  // An id without a record also loses its count, although 7 was passed.
  cell->UpdateItemById(kUnknown, 7);
  EXPECT_EQ(Look(*cell), "quality_icon_1 - - - - []");
  cell->EmptyItemCell(true);
  EXPECT_EQ(Look(*cell), "quality_icon_1 wuxue_icon_bg01 - - - []");
}

TEST_F(ItemCells, ALateSpriteOfTheLastItemNeverShows) {
  const auto cell = Put<ItemIconCell>("Template/Common/ItemIconCell");
  // Copies of the records, with atlases that load slowly. The cell gets pointers to them, so they
  // have to live until the loads are done.
  NewItemPo first = *Find<NewItemPo>(kPotion), second = *Find<NewItemPo>(kSword);
  first.atlas = "Slow";
  second.atlas = "Slower";
  // Fills the icon first. If the next update didn't clear it at once, the wait below would end on
  // the copper's sprite.
  cell->UpdateItemById(kCopper, 1);
  Run(0.5f);
  cell->UpdateItem(Row<NewItemPo>(&first), 1);
  // No time passes between the two updates, so both loads are under way together. The first sprite
  // seen must be 104001; 101001 would mean that an outdated load was still applied.
  cell->UpdateItem(Row<NewItemPo>(&second), 1);
  ASSERT_TRUE(Until([&] { return Seen(cell->imgItemIcon) != "-"; }));
  EXPECT_EQ(Seen(cell->imgItemIcon), "104001");
}

TEST_F(ItemCells, AHiddenCellAndTheCopyOfAFilledOneWorkAlike) {
  const auto holder = SceneNode::Make("Holder");
  // Below an inactive node the cell is filled before it has ever been shown. The look must be
  // right as soon as the holder is switched on.
  holder->SetActive(false);
  const auto hidden = SceneNode::Copy(Assets::Load<SceneNode>(ItemCell::kTemplate), holder)->Get<ItemCell>();
  hidden->UpdateItemCell(kFragment);
  Run(0.5f);
  holder->SetActive(true);
  EXPECT_EQ(Look(*hidden), "quality_icon_4 101006 - 0.1/0.1 - [Piece]");
  // The overlay is drawn larger than the cell: 84 / 64 * 1.3 is about 1.706.
  EXPECT_FLOAT_EQ(hidden->overlays.qualityRawImage->Node().Transform().LocalScale().x, 84 / 64.f * 1.3f);

  // The copy includes the overlay of the fragment. The potion has none, so the copy must find and
  // remove its own and leave the original's alone.
  const auto copy = SceneNode::Copy(hidden, holder);
  copy->UpdateItemCell(kPotion);
  EXPECT_FALSE(copy->Node().Below<TextureImage>());
  EXPECT_TRUE(hidden->Node().Below<TextureImage>());
}

// Every kind of effect is drawn into one texture, and an overlay shows its part of it by the
// corner: 0.1/0.35 for the first and 0.6/0.6 for the eighth. Many cells can thus share one camera.
TEST_F(ItemCells, AllOverlaysOfAKindShareOneStage) {
  const auto low = EquipCellEffect::GetQualityRawImage("effect_equip_1");
  const auto high = EquipCellEffect::GetQualityRawImage("effect_equip_8");
  EXPECT_EQ(Seen(low) + " " + Seen(high), "0.1/0.35 0.6/0.6");
  ASSERT_TRUE(low->GetTexture());
  EXPECT_EQ(low->GetTexture(), high->GetTexture());
  Run(0.5f);
  const auto fifth = World::Find("Utility/EquipCellEffect/EquipCellEffect5");
  EXPECT_EQ(fifth->Transform().LocalPosition(), (Vector3{0, 2070, 0}));
  EXPECT_TRUE(fifth->Child(0)->Name().starts_with("effect_equip_5"));
  for (const char* name : {"", "effect_equip_9", "glow"}) EXPECT_FALSE(EquipCellEffect::HasEffect(name));

  const auto camera = World::Find("Utility/EquipCellEffect/GRender_WhiteCamera")->Get<engine::Camera>();
  // The corner and the texture would be right even if nothing was drawn, so the camera's picture
  // is looked at too.
  EXPECT_TRUE(Until([&] { return SeesAnything(*camera); }));
}

TEST_F(ItemCells, AClickOpensTheSourcesOrRunsTheOwnersAction) {
  Heard sources(NotificationConstant::SHOW_GET_WAY_VIEW);
  const auto cell = Put<ItemCell>(ItemCell::kTemplate);
  const auto owned = New<ItemVO>(ItemVO{.itemId = kPotion, .num = 9});
  Any got;
  // An owner's action takes the place of the sources. It receives what the cell was filled with:
  // the owned item, or the record if only an id was given. A locked cell hands over itself.
  cell->onClickAction = [&](const Any& item) { got = item; };
  cell->UpdateItemCell(owned);
  Press(cell);
  EXPECT_EQ(got.As<Ptr<ItemVO>>(), owned);
  cell->UpdateItemCell(kSword);
  Press(cell);
  EXPECT_EQ(got.As<Row<NewItemPo>>()->id, kSword);
  cell->cellLocked = true;
  Press(cell);
  EXPECT_EQ(got.As<Ref<ItemCell>>(), cell);
  cell->EmptyItemCell();
  Press(cell);
  EXPECT_EQ(sources.Times(), 0);

  cell->UpdateItemCell(owned);
  // The second action runs in addition to the sources. Their note carries the id and a 1, not the
  // 9 that the player owns.
  cell->onClickAction2 = [&](const Any& item) { got = item; };
  Press(cell);
  EXPECT_EQ(*sources.Take<List<int>>().at(0), (std::vector{kPotion, 1}));
  EXPECT_EQ(got.As<Ptr<ItemVO>>(), owned);

  // Closes the sources before the next way to open them is tried.
  Notify(NotificationConstant::HIDE_GET_WAY_VIEW);
  const auto link = Put<ItemCell>(ItemCell::kTemplate);
  link->EmptyItemCell();
  // The bound id counts and not the content, so even an emptied cell leads to the sword's sources.
  ItemCell::BindOnClickTip(RefTo(&link->Node()), kSword);
  Press(link);
  EXPECT_EQ(*sources.Take<List<int>>().at(0), (std::vector{kSword, 1}));
}

TEST_F(ItemCells, AnIconShrinksUnderTheFinger) {
  const auto cell = Put<ItemIconCell>("Template/Common/ItemIconCell");
  Heard sources(NotificationConstant::SHOW_GET_WAY_VIEW);
  const auto scale = [&] { return cell->imgItemIcon->Node().Transform().LocalScale().x; };
  cell->UpdateItemById(kSword, 1);
  Run(0.5f);
  Ui::Press(RefTo(&cell->Node()));
  EXPECT_FLOAT_EQ(scale(), 0.8f);
  Ui::Release(RefTo(&cell->Node()));
  EXPECT_FLOAT_EQ(scale(), 1);
  // The sources open when the finger is lifted, after the icon is back at full size.
  EXPECT_EQ(*sources.Take<List<int>>().at(0), (std::vector{kSword, 1}));
}

TEST_F(ItemCells, AChestIsClaimedOrListsItsRewards) {
  Register<ChestItem>({"Test/Chest"});
  const auto chest = Put<ChestItem>("Test/Chest");
  chest->redPoint = SceneNode::Make("RedPoint", RefTo(&chest->Node()));
  chest->SetChestState(ChestState::CanGet);
  EXPECT_EQ(Marks(*chest), "Icon RedPoint");
  int claims = 0;
  chest->OnClick = [&] { ++claims; };
  // The text lists id and count with a bar between them and commas between the pairs. 999 has no
  // record and is there to show that an unknown item doesn't break the list.
  chest->SetAwardInfo("101001|2,999|7,100002|30000");
  Press(chest);
  EXPECT_EQ(claims, 1);
  EXPECT_FALSE(View<ChestTipView>());

  // Without an action, a press shows the rewards instead of claiming them.
  chest->OnClick = {};
  chest->SetChestState(ChestState::AlreadyGet);
  EXPECT_EQ(Marks(*chest), "Icon AlreadyGet");
  Press(chest);
  std::string rows;
  for (const auto& row : View<ChestTipView>()->itemInfos) rows += Seen(row->txtCount) + " ";
  // The window has five rows and three rewards, so two rows stay hidden. The unknown item keeps
  // its 7, and 30000 is written out here, unlike in a cell.
  EXPECT_EQ(rows, "2 7 30000 - - ");
  EXPECT_NE(View<ChestTipView>()->itemInfos.at(2)->txtName->GetText().find(TextOf(10700002)), std::string::npos);
  Press(View<ChestTipView>()->btnMask);
  EXPECT_FALSE(View<ChestTipView>());

  // An entry without a count is a fault in the data and is reported, while a text with no entries
  // at all just opens nothing.
  EXPECT_THROW(Notify(NotificationConstant::SHOW_CHEST_TIP_VIEW, "101001"), Fault);
  Notify(NotificationConstant::SHOW_CHEST_TIP_VIEW, "");
  EXPECT_FALSE(View<ChestTipView>());
}

TEST_F(ItemCells, ARewardsButtonIsGreyThenReadyThenGone) {
  const auto node = SceneNode::Make("Button");
  const auto image = node->Add<Image>();
  const ClaimParts parts{node->Add<Button>(), SceneNode::Make("Mark"), SceneNode::Make("Dot")};
  const auto show = [&](Claim state) {
    ShowClaim(state, parts);
    // The second value is true while the image has a material, which is what makes the button
    // grey.
    return std::tuple(node->Active(), bool(image->GetMaterial()), parts.mark->Active(), parts.dot->Active());
  };
  EXPECT_EQ(show(Claim::NotYet), std::tuple(true, true, false, false));
  EXPECT_EQ(show(Claim::Ready), std::tuple(true, false, false, true));
  EXPECT_EQ(show(Claim::Taken), std::tuple(false, false, true, false));
}

TEST_F(ItemCells, ACostKnowsTheChangesThatConcernIt) {
  namespace N = NotificationConstant;
  // A cost of 2 potions and 50 copper.
  const List<Ptr<IdNumberVo>> cost{New<IdNumberVo>(kPotion, 2), New<IdNumberVo>(kCopper, 50)};
  const auto item = [](int id) { return New<ItemVO>(ItemVO{.itemId = id}); };
  // Item notes are searched for an id from the cost, also behind other items in the list. The
  // silver coin note concerns copper by its name, whatever its value, and the gold coin note
  // doesn't even if its value is the copper id. A note without a value must give false and not
  // fail.
  const std::pair<Note, bool> cases[] = {
      {{N::GET_ITEM_NAD, ItemList{item(kSword), item(kPotion)}}, true},
      {{N::GET_ITEM_NAD, ItemList{item(kSword)}}, false},
      {{N::DELETE_PARCEL_ITEM_SUC, item(kPotion)}, true},
      {{N::CURRENCY_SILVERCOIN_UPDATE, 7}, true},
      {{N::CURRENCY_GOLDCOIN_UPDATE, kCopper}, false},
      {{N::UPDATE_RESOURCE_POINT, kCopper}, true},
      {{N::GET_ITEM_NAD}, false},
  };
  for (const auto& [change, touches] : cases) EXPECT_EQ(Touches(change, cost), touches) << change.name;
}

TEST_F(ItemCells, APriceIsRedAsLongAsItCantBePaid) {
  const auto label = Put<ItemCell>(ItemCell::kTemplate)->txtItemCount;
  ShowPart(label, true);
  ShowPrice(label, kCopper, 50);
  // No copper has been given yet, so this is the colour of a price that can't be paid.
  const Color red = label->GetColor();
  GivePoint(kCopper, 50);
  Run(1);
  EXPECT_NE(label->GetColor().Parts(), red.Parts());
  // Sets the amount and doesn't add to it: 49 is one short of the price, so the label has to turn
  // red again without another ShowPrice.
  GivePoint(kCopper, 49);
  Run(1);
  EXPECT_EQ(label->GetColor().Parts(), red.Parts());
}

TEST_F(ItemCells, QualitiesHaveSpritesAndNames) {
  // Quality 7 has a name of its own but uses the sprite of 6. Zero has a name and no sprite. The
  // values on either side of the range, -1 and 8, give empty texts and not a fault.
  const std::tuple<int, std::string, std::string> cases[] = {
      {-1, "", ""}, {0, "", "无"}, {1, "item_quality_1", "白色"}, {7, "item_quality_6", "彩色"}, {8, "", ""}};
  for (const auto& [quality, sprite, name] : cases) {
    EXPECT_EQ(ItemQualityUtil::GetQualitySpriteNameByItemQuality(quality), sprite);
    EXPECT_EQ(ItemQualityUtil::GetQualityDescByItemQuality(quality).Text(), name);
  }
}

}  // namespace G::item_cells_test

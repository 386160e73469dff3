/*
 * Checks how the icon widgets draw a martial book: its frame, its stars and its picture, and how
 * they return to a plain item. The frames come from WuXueFrameMgr, which has none until they are
 * loaded, so LoadFrames has to run before a frame is expected. The widgets are reused for one item
 * after another, and the tests therefore also look for remains of the last. Marks, Stars and Seen
 * turn what is visible into short texts, with a dash for a hidden part.
 */
#include "config/records/NewItemPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/martial/WuXueVo.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "tests/EditRow.h"
#include "tests/GameTest.h"
#include "tests/GiveBook.h"
#include "tests/Touchable.h"
#include "tests/features/items/CellLooks.h"
#include "ui/UIViewLoader.h"

namespace G::book_icons_test {
using looks::Marks, looks::Seen, looks::Stars;

class BookIcons : public GameTest {
 protected:
  static constexpr int kPotion = 101001;

  BookIcons() {  // the first star of the next quality
    auto& row = EditRow<WuXueUnderstandPo>(103);
    row.quality = 2;
    row.starlevel = 1;
  }

  // As a window without a file gets it.
  template <class Widget>
  static Ref<Widget> Make() {
    // The path is made from the class name, so each widget type is registered under its own.
    const std::string path = "Test/" + ClassOf<Widget>().name;
    Register<Widget>({path});
    return UIViewLoader::LoadUIView<Widget>(path);
  }
  static void LoadFrames() {
    WuXueFrameMgr::InitDic();
    // InitDic only starts the loading; the frames are there after some time has passed.
    Run(1);
  }
};

TEST_F(BookIcons, ABookShowsTheFrameAndStarsOfItsUnderstanding) {
  const auto icon = Make<WuXueIcon>();
  icon->redPoint->SetActive(false);
  // Drawing a book must work even while no frame can be had.
  icon->UpdateWuXuePo(Find<NewItemPo>(TestBook::kOuter));  // before the frames are there
  LoadFrames();
  // Each case is the understanding, the marks and the stars. Level 3 uses the row edited above,
  // quality 2 with star level 1, hence frame 2 and a single star. Level 99 has no row, so it gets
  // neither frame nor stars.
  const std::tuple<int, std::string, std::string> cases[] = {
      {3, "imgBg Star wuxuebiankuang2", "Star3"},
      {2, "imgBg Star wuxuebiankuang1", "Star2 Star2"},
      {0, "Star wuxuebiankuang1", ""},
      {99, "Star", ""},
  };
  // One icon goes through all levels, so the two stars of level 2 have to vanish at level 0.
  for (const auto& [level, marks, stars] : cases) {
    icon->UpdateWuXuePo(Find<NewItemPo>(TestBook::kOuter), level, 1);
    Run(0.5f);
    EXPECT_EQ(Marks(*icon), marks);
    EXPECT_EQ(Stars(*icon), stars);
    EXPECT_EQ(Seen(icon->imgItemQuality) + Seen(icon->imgItemIcon), "-281001");
  }
  icon->EmptyItemCell();
  Run(0.5f);
  EXPECT_EQ(Seen(icon->imgItemQuality) + " " + Seen(icon->imgItemIcon), "quality_icon_1 wuxue_icon_bg01");

  int taps = 0;
  icon->onClickAction = [&](WuXueIcon&) { ++taps; };
  Press(Touchable(RefTo(&icon->Node())));
  EXPECT_EQ(taps, 1);
}

TEST_F(BookIcons, AnUnknownQualityGetsTheFirstFrame) {
  EXPECT_FALSE(WuXueFrameMgr::GetImgQuailty(1));
  LoadFrames();
  // Quality 6 still has a frame of its own, while 7 falls back to the first.
  EXPECT_TRUE(WuXueFrameMgr::GetImgQuailty(6)->Name().starts_with("wuxuebiankuang6"));
  EXPECT_TRUE(WuXueFrameMgr::GetImgQuailty(7)->Name().starts_with("wuxuebiankuang1"));
}

TEST_F(BookIcons, AnIconCellGetsItsFrameBackAfterABook) {
  LoadFrames();
  const auto cell = Make<ItemIconCell>();
  cell->UpdateWuXuePo(Find<NewItemPo>(TestBook::kOuter), 3, 1);
  Run(0.5f);
  EXPECT_EQ(Seen(cell->imgItemQuality) + Marks(*cell), "-Star wuxuebiankuang2");
  EXPECT_EQ(Stars(*cell), "Star1 Star1 Star1");
  // Counted while the frame and stars are up. The updates below must reuse or hide nodes and not
  // add any, or a cell in a list would grow each time it is filled.
  const int nodes = looks::CountNodes(cell->Node());

  cell->UpdateItemById(281011, 5, true);
  // The count of 5 isn't shown for a martial book.
  EXPECT_EQ(Seen(cell->txtItemCount) + Marks(*cell), "-Star wuxuebiankuang1");
  cell->UpdateItemById(kPotion, 1);
  EXPECT_EQ(Seen(cell->imgItemQuality) + Marks(*cell), "quality_icon_1");
  EXPECT_EQ(looks::CountNodes(cell->Node()), nodes);
}

TEST_F(BookIcons, ACellShowsStarsInTiersAndFramesFromStudyQualityTwo) {
  LoadFrames();
  const auto cell = ItemCell::Create();
  cell->UpdateItem(Find<NewItemPo>(281011), 5);
  Run(0.5f);
  EXPECT_EQ(Seen(cell->imgItemQuality) + Seen(cell->txtItemCount) + Marks(*cell), "quality_icon_1-Star");
  // Three stars make one of the next tier, so 3 gives three of Star1 and 4 a single Star2.
  for (const auto& [count, stars] : {std::pair(0, ""), {3, "Star1 Star1 Star1"}, {4, "Star2"}}) {
    cell->SetStarCount(count);
    EXPECT_EQ(Stars(*cell), stars);
  }
  cell->SetQuailty(2);
  // The framed qualities begin at 2, which therefore gets frame 1; the ordinary quality picture is
  // hidden under it.
  EXPECT_EQ(Seen(cell->imgItemQuality) + Marks(*cell), "-Star wuxuebiankuang1");
  cell->UpdateItemCell(kPotion);
  EXPECT_EQ(Seen(cell->imgItemQuality) + Marks(*cell), "quality_icon_1");
}

}  // namespace G::book_icons_test

/*
 * Exercises the static helpers of KitLite: times and weekdays as text, a doubly linked chain,
 * shortened labels, strings read out of records, and pictures taken through a camera. Words come
 * from a text table looked up by id, which the fixture fills before each test, so the expected
 * strings are pieced together from its short entries. Records live on the stack and are handed
 * over as rows that point at them, so they must outlive the call.
 */
#include "config/records/AffinagePo.h"
#include "config/records/BuffPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "engine/assets/Texture.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "engine/widgets/Text.h"
#include "features/items/ItemVO.h"
#include "tests/GiveTables.h"
#include "tests/WindowTest.h"
#include "ui/helpers/KitLite.h"

namespace kit_lite_test {
namespace {

using engine::SceneNode;
using G::KitLite;

class KitLiteTest : public WindowTest {
 protected:
  KitLiteTest() {
    GiveTexts(R"([22500386, "m"], [22500382, "s"], [22500470, "D"], [22500471, "H"], [22500472, "M"],
                 [21800035, ","], [21800036, "Mon"], [21800038, "Wed"], [21800043, "on "], [21800046, "W"],
                 [1, "Sword"], [2, "Fine"])");
  }
};

TEST_F(KitLiteTest, WritesTimesAndDays) {
  // 65 seconds are one minute and five. With true the unit texts of the fixture replace the colon.
  EXPECT_EQ(KitLite::GetTimeFormatFS(65, false), "01:05");
  // 6005 is 100 * 60 + 5: this format has no hours, so the minutes run past 59.
  EXPECT_EQ(KitLite::GetTimeFormatFS(6005, true), "100m05s");
  EXPECT_EQ(KitLite::GetTimeFormatHFS(3725, false), "01:02:05");
  EXPECT_EQ(KitLite::GetTimeFormatHFS(3725, true), "01H02m05s");
  EXPECT_EQ(KitLite::GetTimeFormatHF(36000, false), "10:00");
  EXPECT_EQ(KitLite::GetTimeFormatHF(36060, true), "10H1M");
  // 30 seconds hold neither a full hour nor a full minute, so no part is left to write.
  EXPECT_EQ(KitLite::GetTimeFormatHF(30, true), "");
  // 90061 is 86400 + 3600 + 60 + 1. The second argument picks the units: 15 asks for all four, 4
  // for the minutes alone, which are written even when they are 0.
  EXPECT_EQ(KitLite::GetTimeFormatDHMS(90061, 15), "1D1H1M1s");
  EXPECT_EQ(KitLite::GetTimeFormatDHMS(59, 4), "0M");
  EXPECT_EQ(KitLite::getOpenTime("1|3"), "Mon,Wed");
  EXPECT_EQ(KitLite::getOpenTimeInShort("3"), "on W");
  EXPECT_EQ(KitLite::getOpenTimeInShort(" "), "");
}

TEST_F(KitLiteTest, ANodeLeavesItsChain) {
  struct Node : G::ILinkNode {
    ILinkNode *next = nullptr, *prev = nullptr;
    ILinkNode* GetNext() const override { return next; }
    void SetNext(ILinkNode* value) override { next = value; }
    ILinkNode* GetPrev() const override { return prev; }
    void SetPrev(ILinkNode* value) override { prev = value; }
  } a, b, c;
  // Builds a, b, c from both sides, so removing b has to join a and c in both directions.
  KitLite::AddNext(a, b);
  KitLite::AddPrev(c, b);
  KitLite::Remove(b);
  EXPECT_EQ(a.next, &c);
  EXPECT_EQ(c.prev, &a);
  EXPECT_EQ(b.prev, &a) << "its own links stay";
}

TEST_F(KitLiteTest, CutsTextsThatReachTheWidth) {
  const auto label = SceneNode::Make("A")->Add<engine::Text>();
  label->SetFontSize(20);
  const auto cut = [&](std::string_view text) {
    // The limit of 40 is twice the font size. Two characters stay whole, and a third makes the
    // helper keep two and add dots.
    KitLite::SetShortText(label, text, 40);
    return label->GetText();
  };
  EXPECT_EQ(cut("侠客"), "侠客");
  EXPECT_EQ(cut("侠客行"), "侠客...");
}

TEST_F(KitLiteTest, ReadsNamesAndNumbersOutOfRecords) {
  const auto buff = [](int type) {
    G::BuffPo po;
    po.shortType = type;
    // The number between the marks is a text id, here 1 for "Sword"; the "!" outside them is kept.
    po.shortName = "^$1$^!";
    return KitLite::GetBuffShortName(G::Row<G::BuffPo>(&po));
  };
  // Red covers 100 to 199 with both ends included, and the neighbours 99 and 200 are green.
  for (const int type : {100, 199}) EXPECT_EQ(buff(type), "<color=#ff0000>Sword!</color>");
  for (const int type : {99, 200}) EXPECT_EQ(buff(type), "<color=#00ff00>Sword!</color>");

  GiveTable<G::AffinagePo>("[2, 3]");
  G::NewItemPo item;
  item.nameId = 1;
  item.type = 2;
  const auto name = [&](int refined) {
    return KitLite::GetItemName(G::Row<G::NewItemPo>(&item), engine::New<G::ItemVO>(G::ItemVO{.refineLv = refined}));
  };
  EXPECT_EQ(name(3), "Fine·Sword");
  EXPECT_EQ(name(4), "Sword");
  item.type = 1;
  EXPECT_EQ(name(3), "Sword");
  EXPECT_EQ(KitLite::GetItemName({}), "");

  const auto health = [](const char* attributes) {
    G::NewMonsterPo monster;
    monster.batAttrExp = attributes;
    return KitLite::GetMonsterMaxHp(G::Row<G::NewMonsterPo>(&monster));
  };
  // The value under 6 is the health. It does not fit in 32 bits, so a narrower parse would spoil
  // it; without a 6 the largest 64-bit number stands in.
  EXPECT_EQ(health("1|500,6|5000000000"), 5000000000);
  EXPECT_EQ(health("1|500"), std::numeric_limits<std::int64_t>::max());
  EXPECT_EQ(health(""), std::numeric_limits<std::int64_t>::max());
  EXPECT_EQ(KitLite::ParseColorString(R"((color=#ff0000)a(/color)\nb)"), "<color=#ff0000>a</color>\nb");
}

TEST_F(KitLiteTest, KnowsWideScreensAndTakesPictures) {
  // A ratio of exactly 2, as in 2160 by 1080, already counts as wide, while 1920 by 1080 and
  // upright screens do not.
  for (const auto& [width, height, expected] :
       {std::tuple(2340, 1080, true), {2160, 1080, true}, {1920, 1080, false}, {720, 1280, false}}) {
    engine::Screen::SetResolution(width, height);
    KitLite::SetAbnormalScreenFunc([&](bool wide) { EXPECT_EQ(wide, expected) << width; });
  }
  engine::Screen::SetResolution(1280, 720);
  const auto camera = G::UIManager::uiCamera();
  // The picture takes its size from the rectangle, not from the screen, and the camera must come
  // back without a target.
  const auto picture = KitLite::CaptureCamera(camera, camera, {0, 0, 8, 4});
  EXPECT_EQ(picture->Width(), 8);
  EXPECT_TRUE(std::filesystem::exists(Folder() + "/persistent/Screenshot.png"));
  EXPECT_FALSE(camera->target);
}

}  // namespace
}  // namespace kit_lite_test

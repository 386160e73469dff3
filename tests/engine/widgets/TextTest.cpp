/*
 * Checks how a text is measured, broken into lines and built into a mesh. The fixture's text has
 * size 20 in a box 100 wide, so a line holds five Chinese characters of 20 or ten Latin ones of
 * 10. Tests change the text and read sizes or corners, which follow without a frame in between,
 * except where a modifier was just added.
 */
#include "engine/canvas/MeshModifier.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Text.h"
#include "tests/EngineTest.h"

namespace engine::texttest {

class Texts : public EngineTest {
 protected:
  Texts() : text_(SceneNode::Make("Text")->Add<Text>()) {
    text_->SetFontSize(20);
    text_->Box().SetSizeDelta({100, 200});
  }
  Ref<Text> text_;
};

TEST_F(Texts, SizesFollowTheMetric) {
  // Heights are counted in lines of 23, and a line at size 40 counts as two. A quad is as wide as
  // the font size times its width, 20 * 1.5 = 30, and takes no room if a number in it is infinite,
  // negative or not a number.
  const struct {
    const char* text;
    float width, lines;
  } cases[] = {
      {"", 0, 0},
      {"abc", 30, 1},
      {"剑a", 30, 1},
      {"ab\nabcd", 40, 2},
      {"<color=#ff0000>剑</color><b>a</b>", 30, 1},
      {"a<b", 30, 1},
      {"<href=1>剑", 100, 1},  // no tag of ours
      {"<quad name=7 x=25 y=22 width=1.5/>a", 40, 1},
      {"<quad width=inf/>a", 10, 1},
      {"<quad size=nan width=-9/>a", 10, 1},
      {"一二三四五", 100, 1},
      {"一二三四五六", 120, 2},
      {"一二三四五，六七八九", 200, 3},  // no line begins with a comma
      {"一二三四五</b>！六七八九", 200, 3},
      {"！！！！！！", 120, 2},
      {"one two three", 130, 2},   // "one two " and "three"
      {"abcdefghijklmn", 140, 2},  // no blank to break at
      {"one threefour", 130, 2},   // the word goes down whole
      {"😀", 20, 1},
      {"<size=40>剑</size>\na", 40, 3},  // a high line and a usual one
  };
  for (const auto& one : cases) {
    text_->SetText(one.text);
    // The width is that of the longest line before wrapping, so it can exceed the box: 14 letters
    // give 140 even though they need two lines.
    EXPECT_EQ(text_->PreferredWidth(), one.width) << one.text;
    EXPECT_NEAR(text_->PreferredHeight(), one.lines * 23, 0.001f) << one.text;
  }
  text_->SetText("一二三四五六");
  text_->SetLineSpacing(2);
  // Two lines at double spacing make 2 * 46 = 92; without wrapping, one line of 46 is left.
  EXPECT_NEAR(text_->PreferredHeight(), 92, 0.001f);
  text_->SetWraps(false);
  EXPECT_NEAR(text_->PreferredHeight(), 46, 0.001f);
}

// Corners of the n-th place in the text.
static std::array<Vector3, 4> Corners(Text& text, std::size_t n) {
  const auto& all = text.Mesh().vertices;
  return {all.at(n * 4).position, all.at(n * 4 + 1).position, all.at(n * 4 + 2).position, all.at(n * 4 + 3).position};
}

TEST_F(Texts, EveryPlaceInTheTextHasFourCorners) {
  text_->SetText("<b>一</b>二三四五六");
  // Characters of tags take places too: 3 for the opening tag, 1, 4 for the closing one and 5 make
  // 13. So place 3 is the first visible character and place 12 the last.
  ASSERT_EQ(text_->Mesh().vertices.size(), 13u * 4);
  const auto first = Corners(*text_, 3), last = Corners(*text_, 12);
  EXPECT_EQ(first, (std::array<Vector3, 4>{Vector3{-50, 100}, {-30, 100}, {-30, 80}, {-50, 80}}));
  EXPECT_EQ(last, (std::array<Vector3, 4>{Vector3{-50, 77}, {-30, 77}, {-30, 57}, {-50, 57}}));
  text_->SetAlignment(TextAnchor::LowerRight);
  EXPECT_EQ(Corners(*text_, 12)[2], (Vector3{50, -97, 0}));
}

TEST_F(Texts, ModifiersRunAfterEachBuildWhileSwitchedOn) {
  struct Shift : MeshModifier {
    void ModifyMesh(UiMesh& mesh) override {
      for (UiVertex& corner : mesh.vertices) corner.position.x += 5;
    }
  };
  text_->SetText("一");
  const auto shift = text_->Node().Add<Shift>();
  engine_.Step();
  EXPECT_EQ(text_->Mesh().vertices.at(0).position.x, -45);
  shift->SetEnabled(false);
  // The mesh is built afresh without the modifier, so the shift of 5 doesn't stay behind.
  EXPECT_EQ(text_->Mesh().vertices.at(0).position.x, -50);
}

}  // namespace engine::texttest

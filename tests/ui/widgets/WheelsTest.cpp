/*
 * Checks a box that stacks rows, a picker that glides to the nearest row that can be chosen, and a
 * date view made of three such wheels. Windows come from templates written by Host. The picker is
 * fed with values, moved by call or by shifting its column, and given time to settle before OnPick
 * is read. The date test turns one wheel after another, and each turn builds on the date that the
 * one before has left.
 */
#include "engine/canvas/UiRect.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Text.h"
#include "tests/GiveTables.h"
#include "tests/Touchable.h"
#include "tests/WindowTest.h"
#include "ui/widgets/ChooseDateView.h"
#include "ui/widgets/VBoxLayout.h"
#include "util/Format.h"

namespace wheels_test {
namespace {

using engine::Ref;
using engine::SceneNode;
using State = G::PickElementData::DataState;

class WheelsTest : public WindowTest {
 protected:
  // The node of a window that a template file describes.
  static Ref<SceneNode> Host(std::string_view parts) {
    WriteFile("content/resources/Template/Host.json", "{\"\": {\"DarkView\": {}}, " + std::string(parts) + "}");
    return RefTo(&G::UIManager::ShowUI({.path = "Template/Host"})->Node());
  }
};

TEST_F(WheelsTest, StacksRows) {
  const auto host = Host(R"("Box": {"size": [70, 10], "VBoxLayout": {}})");
  const auto box = host->Find("Box")->Get<G::VBoxLayout>();
  std::vector<Ref<SceneNode>> rows;
  for (const float height : {40.0f, 60.0f, 40.0f}) {
    rows.push_back(SceneNode::Make("Row", host->Find("Box")));
    rows.back()->NeedRect().SetSize({50, height});
    // An offset on all three axes shows that stacking sets x and z back to 0 as well as placing y.
    rows.back()->Rect()->SetAnchored3D({9, 9, 9});
  }
  box->SetTransList(rows);
  // Rows lie 2 apart: the second starts at -(40 + 2) = -42, the third at -(42 + 60 + 2) = -104.
  // The box becomes 104 + 40 = 144 high and keeps its width of 70.
  EXPECT_EQ(rows[1]->Rect()->Anchored3D(), (engine::Vector3{0, -42, 0}));
  EXPECT_FLOAT_EQ(rows[2]->Rect()->Anchored().y, -104);
  EXPECT_EQ(box->Box().Size(), (engine::Vector2{70, 144}));
}

TEST_F(WheelsTest, PickerGlidesToWhatCanBeChosen) {
  const auto host = Host(R"(
    "View": {"size": [100, 90], "ScrollView": {"content": "@View/Column", "inertia": false}},
    "View/Column": {"anchors": [0.5, 1, 0.5, 1], "pivot": [0.5, 1],
                    "Picker": {"m_GoRenderItem": "@Row", "m_Pin": "@Pin"}},
    "Row": {"anchors": [0.5, 1, 0.5, 1], "size": [100, 30], "pivot": [0.5, 1], "PickerElement": {}}, "Pin": {"size": [100, 2]})");
  const auto picker = host->Find("View/Column")->Get<G::Picker>();
  G::Picker::DataProvider values;
  // Just the values 2 and 3 are Normal and can be picked. The others sit at both ends, so a glide
  // towards them has to turn back.
  for (const auto state : {State::Up, State::Up, State::Normal, State::Normal, State::Down}) {
    values.push_back(engine::New<G::PickElementData>());
    values.back()->State = state;
  }
  Ref<SceneNode> tapped;
  picker->SetClickHandler([&](const Ref<SceneNode>& row) { tapped = row; });
  picker->SetDataProvider(values);
  const auto row = host->Find("View/Column")->Child(1);
  row->Get<G::PickerElement>()->OnClickHandler(row);
  EXPECT_TRUE(tapped == row);
  EXPECT_EQ(host->Find("View/Column")->ChildCount(), 5);
  int picked = -1;
  picker->OnPick = [&](int index) { picked = index; };
  // From 0 the nearest that can be picked is 2, and from 4 it is 3. Index 9 lies outside the five
  // values and picks nothing, which leaves the column at 3 for the step after the loop.
  const struct { int from, to; } cases[] = {{3, 3}, {0, 2}, {4, 3}, {9, -1}};
  for (const auto& [from, to] : cases) {
    picked = -1;
    picker->LocateToIndex(from);
    engine_.Run(1);
    EXPECT_EQ(picked, to) << from;
  }
  const auto column = host->Find("View/Column");
  // Shifts the column by 8, less than half a row of 30, so row 3 is still the nearest. The last
  // case left picked at -1, so the 3 must come from a new pick.
  column->Rect()->SetAnchored(column->Rect()->Anchored() - engine::Vector2{0, 8});
  engine_.Run(1);
  EXPECT_EQ(picked, 3) << "a column that stopped dead is aligned, too";
  picked = -1;
  picker->LocateToData(values[0]);
  picker->SetDataProvider({});
  engine_.Run(1);
  EXPECT_EQ(picked, -1) << "new values end the glide";
  // The scroll view stays while its column and the picker go. The drag has no expectation of its
  // own: it must pass without reaching the destroyed picker.
  Destroy(host->Find("View/Column"));
  engine_.Step();
  engine::Ui::Drag(Touchable(host->Find("View")), {0, 50});  // the view may live longer
}

TEST_F(WheelsTest, DateFollowsTheMonth) {
  const auto host = Host(R"("Date": {"ChooseDateView": {}}, "Date/Item": {"pos": [0, 300], "size": [50, 20]},
    "Date/ButtonShowDate": {"pos": [0, 200]}, "Date/View/ButtonSure": {"pos": [0, -200]},
    "Date/View/Year": {"pos": [-150, 0]}, "Date/View/Day": {"pos": [150, 0]},
    "Date/View/Year/Viewport/Content": {"ColumnLayout": {"expandHeight": false}},
    "Date/View/Month/Viewport/Content": {"ColumnLayout": {"expandHeight": false}},
    "Date/View/Day/Viewport/Content": {"ColumnLayout": {"expandHeight": false}})");
  GiveTexts(R"([21800382, "y"], [21800383, "m"], [21800050, "d"])");
  const auto date = host->Find("Date")->Get<G::ChooseDateView>();
  std::string sent;
  date->m_actSendDate = [&](int year, int month, int day) { sent = G::Format("{0}-{1}-{2}", year, month, day); };
  date->SetShow(true, "1", "2", "3");
  EXPECT_EQ(TextAt("Host", "Date/ButtonShowDate/Text"), "1y2m3d");
  EXPECT_TRUE(Click("Host", "Date/ButtonShowDate"));
  // Lets a wheel go with that entry in the middle.
  const auto turn = [&](const std::string& wheel, int entry) {
    // A turn of another wheel may have changed the rows, so a step lets the layout place them
    // before positions are read.
    engine_.Step();
    const auto node = host->Find("Date/View/" + wheel);
    auto& content = node->Find("Viewport/Content")->Transform();
    // Entries count from 1 and three blank rows stand before them, so entry 1 is child 3.
    const float away =
        node->Find("Viewport/Content")->Child(entry + 2)->Transform().Position().y - node->Transform().Position().y;
    // Leaves the entry 3 units off the middle, so that the wheel has to align itself when the drag
    // ends.
    content.SetPosition(content.Position() - engine::Vector3{0, away + 3, 0});
    EXPECT_TRUE(engine::Ui::Drag(Touchable(node), {0, 50}));
  };
  // Takes off the blank rows, three above and three below the days.
  const auto days = [&] { return host->Find("Date/View/Day/Viewport/Content")->ChildCount() - 6; };
  // The years begin with 1950, so 2000 is entry 51. Day 31 falls to 28 when February is chosen.
  // The leap year gives 29 days and April 30, but the day stays at 28 and does not go back to 31.
  turn("Day", 31);
  turn("Month", 2);
  EXPECT_EQ(days(), 28);
  turn("Year", 2000 - 1949);
  EXPECT_EQ(days(), 29);
  turn("Month", 4);
  EXPECT_EQ(days(), 30);
  EXPECT_TRUE(Click("Host", "Date/View/ButtonSure"));
  EXPECT_EQ(sent, "2000-4-28") << "the day was held within February of 1950";
  EXPECT_EQ(TextAt("Host", "Date/ButtonShowDate/Text"), "2000y4m28d");
}

}  // namespace
}  // namespace wheels_test

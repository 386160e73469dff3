/*
 * Builds tab strips from data records, selects tabs by call or by click, and reads the result from
 * the scene nodes. A strip's record is the shared state: it carries the names, options and
 * callback in, and M_TabObjList holds the nodes once the strip is made. Options are therefore set
 * before CreateTabTips, and selections and looks come after it. The last test does the same for
 * single buttons, whose record hangs on their node as a component.
 */
#include "engine/canvas/GridLayout.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Text.h"
#include "hud/redpoints/RedPointItem.h"
#include "tests/Touchable.h"
#include "tests/WindowTest.h"
#include "ui/tabs/CommonWidget.h"
#include "ui/tabs/TabStrip.h"

namespace tab_strip_test {
namespace {

using engine::Ref;
using engine::SceneNode;
using G::CommonWidget;
using G::TabStrip;

class TabStripTest : public WindowTest {
 protected:
  TabStripTest() : WindowTest({.invent = true}) {}

  // What the callback of a strip heard: "-0" for a tab that was left, "+1" for one that was chosen.
  template <class Data>
  engine::Ptr<Data> Strip(std::vector<std::string> names) {
    const auto data = engine::New<Data>();
    data->M_NameList = std::move(names);
    // Writes to the fixture's log, which all strips made by Strip share. A test that makes a
    // second strip must compare the log before it uses that one.
    data->m_actClickBtn = [this](const Ref<SceneNode>&, int index, bool selected) {
      heard += (selected ? "+" : "-") + std::to_string(index) + " ";
    };
    return data;
  }
  // Returns the text with its colour tag, so that one comparison checks both the name and whether
  // the tab looks selected. The tab needs a "Text" node, which a strip with m_showText off does
  // not have.
  static std::string Label(const G::TabStripData& data, int i) {
    return data.M_TabObjList.at(i)->Find("Text")->Get<engine::Text>()->GetText();
  }
  static bool IsShown(const G::TabStripData& data, int i, std::string_view part) {
    return data.M_TabObjList.at(i)->Find(part)->Active();
  }

  // Members are initialised after the base class, so the root canvas of WindowTest can be used
  // here.
  Ref<SceneNode> menu = SceneNode::Make("Menu", RefTo(&G::UIManager::rootCanvas()->Node()));
  std::string heard;
};

TEST_F(TabStripTest, SideMenuFollowsClicks) {
  std::string chosen;
  // The last list gives each tab the id of its red point. Tab 0 has id 0 and shows none, tab 1
  // passes 31 on to its RedPointItem.
  const auto tabs = G::SideTabs(menu, {"one", "two"}, [&](int tab) { chosen += std::to_string(tab); }, {0, 31});
  // Joins the labels of all tabs that look selected, so two selected at once would show up as a
  // longer string. On the way it checks that each tab shows exactly one of its two backgrounds.
  const auto look = [&] {
    std::string all;
    for (int i = 0; i < 2; ++i) {
      EXPECT_NE(IsShown(*tabs, i, "ImagePreNormal"), IsShown(*tabs, i, "ImagePreHigh"));
      if (!IsShown(*tabs, i, "ImagePreHigh")) continue;
      EXPECT_TRUE(IsShown(*tabs, i, "ImageNode/ImageHighLight"));
      all += Label(*tabs, i);
    }
    return all;
  };
  EXPECT_TRUE(menu->Find("Tab/TabParentNode/Tab_nui_btn01_1"));
  EXPECT_FALSE(IsShown(*tabs, 0, "RedPoint"));
  EXPECT_EQ(tabs->M_TabObjList[1]->Find("RedPoint")->Get<G::RedPointItem>()->PointId, 31);
  TabStrip::SetSelectedByIndex(tabs, 0);
  EXPECT_EQ(look(), "<color=#FFEAC6FF>one</color>");
  engine_.Step();
  EXPECT_TRUE(engine::Ui::Click(tabs->M_TabObjList[1]));
  EXPECT_EQ(look(), "<color=#FFEAC6FF>two</color>");
  EXPECT_EQ(Label(*tabs, 0), "<color=#88A4E2FF>one</color>");
  // With false the look changes but the callback is not called. The string of chosen tabs stays
  // "01": 0 from the first call and 1 from the click.
  TabStrip::SetSelectedByIndex(tabs, 0, false);
  EXPECT_EQ(look(), "<color=#FFEAC6FF>one</color>");
  TabStrip::SetSelectedByIndex(tabs, 1, false);
  EXPECT_EQ(Label(*tabs, 0), "<color=#88A4E2FF>one</color>");
  EXPECT_EQ(chosen, "01") << "the last choices were silent";
}

TEST_F(TabStripTest, TellsWhatWasLeftAndChosen) {
  const auto tabs = Strip<G::CommonWidgetData>({"a", "b", "c"});
  TabStrip::CreateTabTips(tabs)->SetParent(menu, false);
  // Nothing was selected before, so just "+1" is heard. The first click on 2 gives "-1 +2". The
  // second is not ignored: tab 2 is left and chosen again, "-2 +2".
  TabStrip::SetSelectedByIndex(tabs, 1);
  TabStrip::OnClickTabButton(tabs, 2);
  TabStrip::OnClickTabButton(tabs, 2);
  EXPECT_EQ(heard, "+1 -1 +2 -2 +2 ");
  EXPECT_EQ(Label(*tabs, 1), "<color=#3a4a59>b</color>");
  EXPECT_EQ(Label(*tabs, 2), "<color=#17334b>c</color>");
  EXPECT_TRUE(IsShown(*tabs, 2, "ImageNode/ImageHighLight"));
  EXPECT_FALSE(IsShown(*tabs, 1, "ImageNode/ImageHighLight"));

  // Two tabs with the same name: after 1 and then 0 are clicked, tab 1 must have its plain colour
  // back. This fails if the tab that is left is looked up by name.
  const auto twins = Strip<G::CommonWidgetData>({"a", "a"});
  TabStrip::CreateTabTips(twins)->SetParent(menu, false);
  TabStrip::OnClickTabButton(twins, 1);
  TabStrip::OnClickTabButton(twins, 0);
  EXPECT_EQ(Label(*twins, 1), "<color=#3a4a59>a</color>");

  TabStrip::ShowRedPoint(tabs, 0, true);
  // There are three tabs, so index 3 is one past the end, and the call has to pass without effect.
  TabStrip::ShowRedPoint(tabs, 3, true);
  EXPECT_TRUE(IsShown(*tabs, 0, "RedPoint"));
  EXPECT_FALSE(IsShown(*tabs, 1, "RedPoint"));
}

TEST_F(TabStripTest, LiesInOneLineAndScrolls) {
  const auto tabs = Strip<G::CommonWidgetUIData>({"a", "b", "c"});
  tabs->m_axis = G::TabAxis::Horizontal;
  tabs->m_hasPreAndLastImage = true;
  tabs->m_isSlider = true;
  tabs->m_showBackGround = false;
  const auto root = TabStrip::CreateTabTips(tabs);
  root->SetParent(menu, false);
  // Positions are set by the layout, so a step has to pass before they are read, here and again
  // after a tab is closed.
  engine_.Step();
  const auto at = [&](int i) { return tabs->M_TabObjList[i]->Transform().LocalPosition(); };
  EXPECT_FLOAT_EQ(at(1).x - at(0).x, 80);
  EXPECT_FLOAT_EQ(at(2).y, at(0).y);
  EXPECT_FLOAT_EQ(tabs->M_TabObjList[2]->Find("ImageNode")->Transform().LocalScale().x, -1) << "the end cap, mirrored";
  const auto scroll = root->Get<engine::ScrollView>();
  EXPECT_TRUE(scroll->horizontal && !scroll->vertical);
  EXPECT_TRUE(scroll->content->Get<G::WidgetData>()->M_Cwd == tabs);
  EXPECT_EQ(scroll->ViewSize(), (engine::Vector2{300, 100}));
  // Taken before tab 0 is closed: its x is where tab 1 has to move, 80 back from its old place.
  const float first = at(0).x;
  TabStrip::SetOpenOrClose(tabs, 0, false);
  engine_.Step();
  EXPECT_FLOAT_EQ(at(1).x, first) << "a closed tab takes no room";
}

TEST_F(TabStripTest, MovesIntoAScrollViewOfTheWindow) {
  const auto tabs = Strip<G::CommonWidgetUIData>({"a", "b"});
  const auto root = TabStrip::CreateTabTips(tabs);
  const auto scroll = menu->Add<engine::ScrollView>();
  // The content set here carries no WidgetData. After the move the scroll view's content must have
  // one that leads to the record of the strip, and still lie below the viewport.
  scroll->content = SceneNode::Make("Content", SceneNode::Make("Viewport", menu));
  TabStrip::AddTabTipsToScrollRect(root, scroll);
  EXPECT_TRUE(scroll->content->Get<G::WidgetData>()->M_Cwd == tabs);
  EXPECT_TRUE(scroll->content->IsBelow(*menu->Find("Viewport")));
}

TEST_F(TabStripTest, MarksTheSelectedTabAndPutsDotsBetween) {
  const auto tabs = Strip<G::CommonWidgetUIData>({"a", "b"});
  tabs->m_showSelectedImage = tabs->m_showTabPoint = tabs->m_isWelt = true;
  tabs->m_selectedImageAltasPath = "Cmd";
  tabs->m_selectedImageNamePath = "mark";
  tabs->m_showText = false;
  const auto root = TabStrip::CreateTabTips(tabs);
  root->SetParent(menu, false);
  EXPECT_FLOAT_EQ(root->Find("TabParentNode")->Transform().LocalPosition().x, 20);
  TabStrip::SetSelectedByIndex(tabs, 1);
  EXPECT_TRUE(!IsShown(*tabs, 0, "SelectedImage") && IsShown(*tabs, 1, "SelectedImage"));
  // Counts children by name, as Find would give just one. Two tabs have three dots: one on the
  // first tab, two on the last.
  const auto dots = [&](int i) {
    return std::ranges::count(tabs->M_TabObjList[i]->Children(), "TabPoint",
                              [](const auto& part) { return part->Name(); });
  };
  EXPECT_EQ(std::pair(dots(0), dots(1)), std::pair(1L, 2L));
  // With m_showText off the node is not hidden but absent.
  EXPECT_FALSE(tabs->M_TabObjList[0]->Find("Text"));
}

TEST_F(TabStripTest, ButtonsCallTheirRecord) {
  const auto data = engine::New<G::CommonWidgetBtnData>();
  data->m_id = 7;
  const auto button = CommonWidget::CreateCommonButton(data);
  button->SetParent(menu, false);
  // The record has no callback yet, so this click must land and do nothing.
  EXPECT_TRUE(engine::Ui::Click(Touchable(button)));
  int pressed = 0;
  // Set through the component on the button, yet read from data further down: both lead to the
  // same record.
  button->Get<G::CommonButtonData>()->M_Cwbd->m_actOnClicked = [&](const Ref<SceneNode>&, int id) { pressed = id; };
  engine::Ui::Click(button);
  EXPECT_EQ(pressed, 7);

  // The menu carries no button record at this point, so the call has nothing to do. With a new
  // record the callback runs and gets its default id, -1, instead of the 7 from before.
  CommonWidget::OnButtonClicked(menu);
  menu->Add<G::CommonButtonUIData>()->M_Cwbd->m_actOnClicked = data->m_actOnClicked;
  CommonWidget::OnButtonClicked(menu);
  EXPECT_EQ(pressed, -1);
}

}  // namespace
}  // namespace tab_strip_test

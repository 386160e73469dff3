/*
 * Drives a built strip of tabs: selection, red points, opening and closing, and the move into a
 * scroll view. The state lies in the data that the window keeps; a tab is found by its index in
 * M_TabObjList and its parts by the names the builder gave them. A click takes the selected look
 * off the earlier tab, puts it on the new one and tells the callback of both. SideTabs fills in
 * the data for a side menu, has the strip built and returns the data for later calls.
 */
#include "ui/tabs/TabStrip.h"

#include "engine/canvas/SizeFitter.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Text.h"
#include "ui/tabs/TabStripBuilder.h"
#include "util/Text.h"
#include "util/Utf16.h"

namespace G {

CommonWidgetUIData::CommonWidgetUIData() : TabStripData(true) {
  m_altasPath = m_preImageAltasPath = m_redPointAltasPath = "Cmd";
  m_highLightPath = "nui_btn02";
  m_imageSize = {80, 87};
  m_imageSpaceing = {};
}

// A part that wasn't built is passed over, so callers needn't know which options the strip was
// made with.
static void TabStripShow(const SceneNode& tab, std::string_view part, bool on) {
  if (const auto node = tab.Find(part)) node->SetActive(on);
}

Ref<SceneNode> TabStrip::CreateTabTips(const Data& cwd) { return TabStripBuilder(cwd).Build(); }

void TabStrip::ShowSelected(const TabStripData& data, const SceneNode& tab, int index, bool selected) {
  if (const auto label = tab.Find("Text")) {
    const auto& color = selected ? data.m_colorClick : data.m_colorUsual;
    label->Get<Text>()->SetText(color + data.M_NameList.at(index) + data.m_colorEnd);
  }
  if (data.m_showPreImage) {
    TabStripShow(tab, "ImagePreNormal", !selected);
    TabStripShow(tab, "ImagePreHigh", selected);
  }
  if (data.m_showPreBackGround) TabStripShow(tab, "ImageNode/ImageHighLight", selected);
  if (data.m_showSelectedImage) TabStripShow(tab, "SelectedImage", selected);
}

// The selected tab is no exception: clicked again, it is switched off and on, and the callback
// hears of both.
void TabStrip::OnClickTabButton(const Data& cwd, int index) {
  const auto tell = cwd->m_actClickBtn;
  if (const auto previous = cwd->m_preClick) {
    const int last = ChildIndexOfParent(*previous);
    ShowSelected(*cwd, *previous, last, false);
    if (tell) tell(previous, last, false);
  }
  const auto tab = cwd->M_TabObjList.at(index);
  cwd->m_preClick = tab;
  ShowSelected(*cwd, *tab, index, true);
  if (tell) tell(tab, index, true);
}

// kNone goes with isClick false, as a click needs a tab to look up. The loop runs after a click
// too and sets the look of every tab, whatever m_preClick held before.
void TabStrip::SetSelectedByIndex(const Data& cwd, int index, bool isClick) {
  if (!cwd) return;
  if (isClick) OnClickTabButton(cwd, index);
  const auto& tabs = cwd->M_TabObjList;
  for (int i = 0; i < static_cast<int>(tabs.size()); ++i) ShowSelected(*cwd, *tabs[i], i, i == index);
  cwd->m_preClick = index == kNone ? Ref<SceneNode>() : tabs.at(index);
}

void TabStrip::ShowRedPoint(const Data& cwd, int index, bool isShow) {
  if (index >= 0 && index < static_cast<int>(cwd->M_TabObjList.size())) {
    TabStripShow(*cwd->M_TabObjList[index], "RedPoint", isShow);
  }
}

std::vector<Ref<SceneNode>> TabStrip::GetRedPoint(const Data& cwd) {
  std::vector<Ref<SceneNode>> points;
  for (const auto& tab : cwd->M_TabObjList) points.push_back(tab->Find("RedPoint"));
  return points;
}

void TabStrip::SetOpenOrClose(const Data& cwd, int index, bool isOpen) {
  cwd->M_TabObjList.at(index)->SetActive(isOpen);
}

void TabStrip::AddTabTipsToScrollRect(const Ref<SceneNode>& root, const Ref<ScrollView>& scrollRect) {
  root->SetParent(scrollRect->content, false);
  const auto grid = root->Find("TabParentNode");
  // The grid itself becomes the content, so its height has to follow its tabs; the horizontal fit
  // stays as it was.
  const auto fitter = grid->Get<SizeFitter>();
  fitter->SetFits(fitter->Horizontal(), SizeFitter::Fit::Preferred);
  grid->SetParent(scrollRect->Node().Find("Viewport"), false);
  scrollRect->content = grid;
}

int TabStrip::ChildIndexOfParent(const SceneNode& node) {
  const auto siblings = node.Parent()->Children();
  // Found by name: the first sibling with that name counts, so the index is right only while the
  // tabs' names differ.
  const auto same = std::ranges::find_if(siblings, [&](const auto& other) { return other->Name() == node.Name(); });
  return static_cast<int>(same - siblings.begin());
}

void StandUpright(Text& label, std::string_view name) {
  constexpr int kLarge = 18, kSmall = 14;
  // Half the characters, rounded up, stand in a line. Four give 2 at size 18 and a box 37 wide;
  // five give 3 at size 14 and a box 43 wide, just inside the 44 of a side tab.
  const int across = (u16::Length(name) + 1) / 2;
  label.SetFontSize(across > 2 ? kSmall : kLarge);
  label.SetWraps(true);
  label.Box().SetSize({static_cast<float>(across * label.FontSize()) + 1, kSideTab.y});
}

Ptr<CommonWidgetUIData> SideTabs(const Ref<SceneNode>& menu, std::vector<std::string> names,
                                 std::function<void(int tab)> select, std::vector<int> redPoints) {
  const auto cwd = New<CommonWidgetUIData>();
  cwd->m_showPreImage = true;
  cwd->m_showBackGround = cwd->m_showDivedLine = false;
  cwd->m_colorClick = "<color=#FFEAC6FF>";
  cwd->m_colorUsual = "<color=#88A4E2FF>";
  cwd->m_imageSize = kSideTab;
  cwd->m_imageSpaceing = {0, kSideTabGap};
  cwd->m_verPos = {0, menu->NeedRect().Area().Max().y};
  cwd->m_txtNamePos = {};
  // Seen from the middle of the cell its upper right corner is (22, 26); the red point sits 4
  // inside it each way, at (18, 22).
  cwd->RedpointPos = kSideTab / 2 - Vector2{4, 4};
  // The texts break their lines for other tabs, and are spaced for the title.
  for (std::string& name : names) {
    for (const char* gap : {"\n", "/n", " "}) name = text::Replaced(name, gap, "");
  }
  // With icons shown, the builder makes as many tabs as there are icons, so both lists need one
  // for each name. They are sized here, before the names are moved away.
  cwd->M_PreImageNormalPathList.assign(names.size(), "nui_btn01");
  cwd->M_PreImageHighLightPathList.assign(names.size(), "nui_btn02");
  cwd->M_NameList = std::move(names);
  cwd->RedPoints = std::move(redPoints);
  cwd->m_actClickBtn = [select = std::move(select)](const Ref<SceneNode>&, int tab, bool selected) {
    if (selected) select(tab);
  };
  const auto root = TabStrip::CreateTabTips(cwd);
  root->SetParent(menu, false);
  root->Transform().SetLocalPosition({});
  for (int i = 0; i < std::ssize(cwd->M_TabObjList); ++i) {
    if (const auto label = cwd->M_TabObjList[i]->Find("Text")) {
      StandUpright(*label->Get<Text>(), cwd->M_NameList.at(i));
    }
  }
  return cwd;
}

}  // namespace G

#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

class ExtendImage;

enum class TabAxis { Horizontal, Vertical };

// Describes a strip of tabs, and afterwards drives it: the window keeps it and hands it to `TabStrip`.
struct TabStripData {
  virtual ~TabStripData() = default;

  // Hears of every change: first of the tab that was selected, then of the new one.
  std::function<void(const Ref<SceneNode>& tab, int index, bool selected)> m_actClickBtn;
  std::vector<std::string> M_NameList;
  std::vector<Ref<SceneNode>> M_TabObjList;  // the tabs that were built
  Ref<SceneNode> m_preClick;                 // the selected one

  TabAxis m_axis = TabAxis::Vertical;
  Vector2 m_verPos{0, 220}, m_verPiv{0.5f, 1}, m_horPos, m_horPiv{0.5f, 0.5f};
  bool m_isWelt = false;  // moves the tabs to the x of
  Vector2 m_weltPos{20, 0};
  bool m_isSlider = false;  // the strip scrolls
  Vector2 m_viewPortSize{300, 100};

  std::string m_altasPath = "Tab";  // for all that names no other
  Vector2 m_imageSize, m_imageSpaceing{5, 5}, m_imageHoriPos;
  bool m_showPreBackGround = true;  // a background for each tab
  std::string m_normalPath, m_highLightPath = "common_tab_bg";
  bool m_hasPreAndLastImage = false;  // the first and the last tab have others
  std::string m_preLastImageNormal = "tab2_left_uns", m_preLastImageHigh = "tab2_left_s";
  bool m_showBackGround = true;  // one behind the strip
  std::string m_bgPath = "tab_bg";
  Vector2 m_bgSize;             // zero: as large as the picture
  bool m_showDivedLine = true;  // between the tabs
  std::string m_linePath = "tab_dividing_line";
  Vector2 m_lineSize;
  bool m_showTabPoint = false;
  std::string m_pointAltas = "SpriteSheet/NewFriend_ui", m_pointPath = "left_tab_dot";
  Vector2 m_pointPos{45, 30};

  bool m_showPreImage = false;  // an icon for each tab; there are as many tabs as icons
  std::string m_preImageAltasPath;
  std::vector<std::string> M_PreImageNormalPathList, M_PreImageHighLightPathList;
  bool m_showSelectedImage = false;
  std::string m_selectedImageAltasPath, m_selectedImageNamePath;

  std::string m_colorClick = "<color=#17334b>", m_colorUsual = "<color=#3a4a59>", m_colorEnd = "</color>";
  std::string m_font = "Font/FZZYJT";
  int m_textSize = 20;
  std::string m_redPointAltasPath = "Tab", m_redPointNamePath = "New";

  // What only the side menus have.
  const bool isSideMenu;
  bool m_showText = true;
  Vector2 m_txtNamePos{6, 0}, RedpointPos{22, 33};
  std::vector<int> RedPoints;  // ids, for all tabs or none

 protected:
  explicit TabStripData(bool sideMenu) : isSideMenu(sideMenu) {}
};

// The older strips, mostly horizontal.
struct CommonWidgetData : TabStripData {
  CommonWidgetData() : TabStripData(false) {}
};

// The side menus of the feature windows.
struct CommonWidgetUIData : TabStripData {
  CommonWidgetUIData();
};

// Sits on the grid of a built strip; its children are the tabs.
class WidgetData : public Component {
 public:
  Ptr<TabStripData> M_Cwd;
};

// Builds strips of tabs and selects among them.
class TabStrip {
 public:
  using Data = Ptr<TabStripData>;

  // The root, for the window to place.
  static Ref<SceneNode> CreateTabTips(const Data& cwd);
  // With isClick as if the player had: the callback hears of it.
  static constexpr int kNone = -1;  // for a page without a tab
  static void SetSelectedByIndex(const Data& cwd, int index, bool isClick = true);
  static void OnClickTabButton(const Data& cwd, int index);
  static void ShowRedPoint(const Data& cwd, int index, bool isShow);
  static std::vector<Ref<SceneNode>> GetRedPoint(const Data& cwd);
  // A closed tab takes no room.
  static void SetOpenOrClose(const Data& cwd, int index, bool isOpen);
  // Moves a built strip into a scroll view of the window.
  static void AddTabTipsToScrollRect(const Ref<SceneNode>& root, const Ref<ScrollView>& scrollRect);

 private:
  static void ShowSelected(const TabStripData& data, const SceneNode& tab, int index, bool selected);
  static int ChildIndexOfParent(const SceneNode& node);
};

inline constexpr Vector2 kSideTab{44, 52};
inline constexpr float kSideTabGap = 4;
// In two lines, as the tabs are higher than wide.
void StandUpright(Text& label, std::string_view name);

// The strip of most side menus, in its place; `select` gets the tab that was selected. Red points: ids for all or none.
Ptr<CommonWidgetUIData> SideTabs(const Ref<SceneNode>& menu, std::vector<std::string> names,
                                 std::function<void(int tab)> select, std::vector<int> redPoints = {});

}  // namespace G

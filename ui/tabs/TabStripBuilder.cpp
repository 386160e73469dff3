/*
 * Builds the nodes of a strip from its data: a root, a grid below it, and in the grid a node for
 * each tab with its pictures, label and red point. Build makes the background first, then the
 * grid, then the tabs, and writes the tabs and some sizes back to the data. AddImage notes the
 * size of the latest picture in size_, from which the older strips take their cell size, so the
 * order of calls within a tab counts. TabStrip later finds the parts by the names given here.
 */
#include "ui/tabs/TabStripBuilder.h"

#include "engine/canvas/GridLayout.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/canvas/UiRect.h"
#include "engine/space/Records.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Text.h"
#include "hud/redpoints/RedPointItem.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/images/ExtendImage.h"
#include "ui/input/PointerClickListener.h"

namespace G {

// Transparent until the sprite has come; the callback then sets the draw type, the colour and the
// size. Before that the box doesn't have its final size.
Ref<ExtendImage> TabStripBuilder::CreateCommonImage(Image::Type type, std::string_view atlas, std::string_view sprite,
                                                    Vector2 size, bool needEnable) {
  const auto image = SceneNode::Make("Image")->Add<ExtendImage>();
  image->SetIsNeedEnable(needEnable);
  image->SetColor({1, 1, 1, 0});
  image->SetSprite(atlas, sprite, [image, type, size] {
    image->SetDrawType(type);
    image->SetColor(Color::White);
    if (type == Image::Type::Sliced) image->Box().SetSizeDelta(size);
    if (type == Image::Type::Simple) image->NativeSize();
  });
  return image;
}

// Draw type and size are set ahead of the sprite here, so a sliced image has its size as soon as
// this returns, when AddImage reads it.
Ref<ExtendImage> TabStripBuilder::CreateCommonImageNew(Image::Type type, std::string_view atlas,
                                                       std::string_view sprite, Vector2 size) {
  const auto image = SceneNode::Make("Image")->Add<ExtendImage>();
  image->SetDrawType(type);
  if (type == Image::Type::Sliced) image->Box().SetSizeDelta(size);
  image->SetSprite(atlas, sprite, type == Image::Type::Simple);
  return image;
}

Ref<ExtendImage> TabStripBuilder::AddImage(std::string_view name, const Ref<SceneNode>& parent, std::string_view atlas,
                                           std::string_view sprite, Vector2 size) {
  // A zero size stands for the picture's own: it is drawn Simple, while any other size is drawn
  // Sliced and stretched to fit.
  const auto type = size == Vector2() ? Image::Type::Simple : Image::Type::Sliced;
  const auto image =
      data_.isSideMenu ? CreateCommonImage(type, atlas, sprite, size) : CreateCommonImageNew(type, atlas, sprite, size);
  image->Node().SetName(name);
  image->Node().SetParent(parent, false);
  size_ = image->Box().Size();
  return image;
}

Ref<SceneNode> TabStripBuilder::Build() {
  const auto root = SceneNode::Make("Tab"), gridNode = SceneNode::Make("TabParentNode");
  root->NeedRect();
  if (data_.m_showBackGround && !data_.m_bgPath.empty()) {
    const auto back = AddImage("ImageBg", root, data_.m_altasPath, data_.m_bgPath, data_.m_bgSize);
    back->catchesTouches = false;
    // MakeScroll takes this for the size of the viewport, so the background has to be made before
    // the grid.
    data_.m_bgSize = back->Box().Size();
  }
  // With icons shown, the names don't decide the number: three icons and five names make three
  // tabs.
  const int count = static_cast<int>((data_.m_showPreImage ? data_.M_PreImageNormalPathList : data_.M_NameList).size());
  MakeGrid(root, gridNode, count);
  if (data_.isSideMenu) data_.M_TabObjList.clear();
  // The background's size must not pass for that of a tab, should the tabs have no pictures.
  size_ = {};
  for (int i = 0; i < count; ++i) MakeTab(gridNode, i, count);
  const auto grid = gridNode->Get<GridLayout>();
  grid->cellSize = data_.isSideMenu ? data_.m_imageSize : size_;
  grid->Changed();
  if (data_.m_isWelt) {
    auto& place = gridNode->Transform();
    place.SetLocalPosition({data_.m_weltPos.x, place.LocalPosition().y, 0});
  }
  return root;
}

void TabStripBuilder::MakeGrid(const Ref<SceneNode>& root, const Ref<SceneNode>& gridNode, int count) {
  const bool vertical = data_.m_axis == TabAxis::Vertical;
  gridNode->Add<WidgetData>()->M_Cwd = cwd_;
  const auto grid = gridNode->Add<GridLayout>();
  grid->spacing = data_.m_imageSpaceing;
  grid->downFirst = vertical;
  // As many rows or columns as tabs, so that they lie in one line: four vertical tabs make four
  // rows and a single column.
  grid->constraint = vertical ? GridLayout::Constraint::Rows : GridLayout::Constraint::Columns;
  grid->constraintCount = count;
  if (data_.m_isSlider) {
    MakeScroll(root, gridNode);
  } else {
    gridNode->SetParent(root, false);
  }
  gridNode->Rect()->SetPivot(vertical ? data_.m_verPiv : data_.m_horPiv);
  gridNode->Transform().SetLocalPosition(vertical ? data_.m_verPos : data_.m_horPos);
  gridNode->Add<SizeFitter>()->SetFits(SizeFitter::Fit::Preferred, SizeFitter::Fit::Preferred);
}

void TabStripBuilder::MakeScroll(const Ref<SceneNode>& root, const Ref<SceneNode>& gridNode) {
  const auto viewport = SceneNode::Make("TabScrollView", root);
  viewport->Add<Image>();
  viewport->Add<engine::Mask>()->showsGraphic = false;
  gridNode->SetParent(viewport, false);
  // A known background size replaces the one in the data, so the default of 300 by 100 counts only
  // while m_bgSize is zero.
  if (data_.m_bgSize != Vector2()) data_.m_viewPortSize = data_.m_bgSize;
  viewport->Rect()->SetSizeDelta(data_.m_viewPortSize);
  root->Rect()->SetSizeDelta(data_.m_viewPortSize);
  root->SetActive(false);  // it looks for its parts as it wakes
  const auto scroll = root->Add<ScrollView>();
  scroll->viewport = viewport;
  scroll->content = gridNode;
  root->SetActive(true);
  (data_.m_axis == TabAxis::Vertical ? scroll->horizontal : scroll->vertical) = false;
}

void TabStripBuilder::MakeTab(const Ref<SceneNode>& gridNode, int i, int count) {
  const auto tab = SceneNode::Make(TabName(i), gridNode);
  tab->NeedRect().SetSizeDelta(data_.m_imageSize);
  PointerClickListener::Get(tab)->onClick = [cwd = cwd_, i](const Ref<SceneNode>&) {
    TabStrip::OnClickTabButton(cwd, i);
  };
  MakeBackground(tab, i);
  if (data_.m_showPreImage) MakeIcons(tab, i);
  MakeLabel(tab, i);
  if (data_.m_showSelectedImage && !data_.m_selectedImageAltasPath.empty() && !data_.m_selectedImageNamePath.empty()) {
    const auto mark = AddImage("SelectedImage", tab, data_.m_selectedImageAltasPath, data_.m_selectedImageNamePath);
    mark->catchesTouches = false;
    mark->Node().Transform().SetLocalPosition({-50, 0, 0});
    mark->Node().SetActive(false);
  }
  const Vector2 size = size_;  // what follows doesn't count
  MakeRedPoint(tab, i, count);
  if (data_.m_showTabPoint) MakeDots(tab, i + 1 == count);
  size_ = size;
  tab->Add<Image>()->SetColor(Color::Clear);  // the whole cell takes clicks
  data_.M_TabObjList.push_back(tab);
}

// Picture names may repeat, as SideTabs gives the same one to every tab, so the number keeps side
// tabs apart: Tab_nui_btn01_0, Tab_nui_btn01_1. TabStrip needs that to get from a tab's name to
// its index.
std::string TabStripBuilder::TabName(int i) const {
  const auto& names = data_.M_PreImageNormalPathList.empty() ? data_.M_NameList : data_.M_PreImageNormalPathList;
  const std::string number = std::to_string(i);
  if (names.empty()) return "Tab_" + number;
  return "Tab_" + names.at(i) + (data_.isSideMenu ? "_" + number : "");
}

// There are two kinds. With m_hasPreAndLastImage the first and the last tab have pictures of their
// own, and there are no dividing lines; otherwise the tabs share one pair of pictures, and each
// but the last may get a line.
void TabStripBuilder::MakeBackground(const Ref<SceneNode>& tab, int i) {
  const bool ends = data_.m_hasPreAndLastImage, last = i + 1 == static_cast<int>(data_.M_NameList.size());
  if (ends && !data_.m_showPreBackGround) return;
  const auto node = SceneNode::Make("ImageNode", tab);
  node->NeedRect();
  if (data_.m_showPreBackGround) {
    const bool atEnd = ends && (i == 0 || last);
    const std::string& normal = atEnd ? data_.m_preLastImageNormal : data_.m_normalPath;
    const std::string& high = atEnd ? data_.m_preLastImageHigh : data_.m_highLightPath;
    if (!normal.empty()) AddImage("ImageNormal", node, data_.m_altasPath, normal, data_.m_imageSize);
    if (!high.empty()) {
      const auto image = AddImage("ImageHighLight", node, data_.m_altasPath, high, data_.m_imageSize);
      image->catchesTouches = ends;
      if (!ends) image->Node().Transform().SetLocalPosition(data_.m_imageHoriPos);
      image->Node().SetActive(false);
    }
  }
  if (ends) {
    // Only the last of several tabs goes on to be mirrored. A lone tab is first and last at once
    // and stays as it is.
    if (i == 0 || !last) return;
    node->Rect()->SetSizeDelta(size_);
    node->Transform().SetLocalScale({-1, 1, 0});  // the picture of the first tab, mirrored
  } else if (data_.m_showDivedLine && !data_.m_linePath.empty() && !last) {
    const auto line = AddImage("ImageLine", node, data_.m_altasPath, data_.m_linePath, data_.m_lineSize);
    line->catchesTouches = false;
    line->Node().Transform().SetLocalPosition({0, -50, 0});
  }
}

void TabStripBuilder::MakeIcons(const Ref<SceneNode>& tab, int i) {
  const Vector2 size = data_.isSideMenu ? data_.m_imageSize : Vector2();
  // Both lists need an entry for each tab, or at() throws; an empty entry just leaves that icon
  // out.
  const std::string &normal = data_.M_PreImageNormalPathList.at(i), &high = data_.M_PreImageHighLightPathList.at(i);
  if (!normal.empty()) AddImage("ImagePreNormal", tab, data_.m_preImageAltasPath, normal, size);
  if (!high.empty()) {
    AddImage("ImagePreHigh", tab, data_.m_preImageAltasPath, high, size)->Node().SetActive(false);
  }
}

void TabStripBuilder::MakeLabel(const Ref<SceneNode>& tab, int i) {
  // A side menu goes without the label when m_showText is off or the name is empty; an older strip
  // has either icons or labels, not both. The text starts in the usual colour, as the tab isn't
  // selected yet.
  if (data_.isSideMenu ? !data_.m_showText || data_.M_NameList.at(i).empty() : data_.m_showPreImage) return;
  const auto text = SceneNodeUtil::CreateCommonText(data_.m_colorUsual + data_.M_NameList.at(i) + data_.m_colorEnd,
                                                    data_.m_textSize, data_.m_font);
  text->Node().SetParent(tab, false);
  if (data_.isSideMenu) text->Box().SetAnchored(data_.m_txtNamePos);
}

void TabStripBuilder::MakeRedPoint(const Ref<SceneNode>& tab, int i, int count) {
  // The ids count just when there is one for each tab: with five tabs and three ids, all five get
  // 0.
  const int id = static_cast<int>(data_.RedPoints.size()) == count ? data_.RedPoints[i] : 0;
  const auto point = AddImage("RedPoint", tab, data_.m_redPointAltasPath, data_.m_redPointNamePath);
  point->catchesTouches = false;  // its sprite may reach far into the tab before
  point->Node().Transform().SetLocalPosition(data_.isSideMenu ? data_.RedpointPos : Vector2{24, 27});
  // Without an id the point stays hidden until TabStrip::ShowRedPoint switches it on.
  if (id == 0) return point->Node().SetActive(false);
  point->SetIsNeedEnable(false);  // the red point does that
  point->SetEnabled(false);
  const auto item = point->Node().Add<RedPointItem>();
  item->SetPointId(id);
  item->UpdateState();
}

// One dot for each tab and a second for the last, so three tabs have four dots. With the default
// m_pointPos the last tab has them at y 30 and y -30.
void TabStripBuilder::MakeDots(const Ref<SceneNode>& tab, bool last) {
  const auto dot = [&](Vector2 at) {
    const auto image = AddImage("TabPoint", tab, data_.m_pointAltas, data_.m_pointPath);
    image->catchesTouches = false;
    image->Node().Transform().SetLocalPosition(at);
  };
  dot(data_.m_pointPos);
  if (last) dot({45, -30});
}

}  // namespace G

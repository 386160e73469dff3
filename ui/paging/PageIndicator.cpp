/*
 * Builds a row of dots and lights the one whose share of the scroll range holds the view's
 * position. Being enabled schedules createListItem, which replaces the dots; after that the view's
 * moved event drives initPos. Subclasses supply the view and the number of elements.
 */
#include "ui/paging/PageIndicator.h"

#include "engine/widgets/LoopList.h"
#include "resource/bundles/AssetProxy.h"
#include "util/Numbers.h"

namespace G {

void ScrrIndicatorItemView::Fields(Binder& b) {
  b.Part(point, "Image");
  b.Part(pointDark, "ImageDark");
}

void ScrrIndicatorItemView::Show(float position) {
  // Ranges are half open, so a shared border lights one dot: of four, 0.5 lights the third. The
  // two extra cases keep an end dot lit when the view is pulled past 0 or 1.
  const bool lit =
      (minX <= position && position < maxX) || (position <= 0 && minX == 0) || (position >= 1 && maxX == 1);
  point->SetActive(lit);
  pointDark->SetActive(!lit);
}

void PageIndicator::Fields(Binder& b) {
  b.Field(raw, "raw");
  b.Field(maxItem, "maxItem");
  b.Op("createListItem", &PageIndicator::createListItem);
}

void PageIndicator::Created() {
  itemTemplate = ResourcesMgr::Load<SceneNode>(ScrrIndicatorItemView::kTemplate);
  View()->moved.Add(this, &PageIndicator::initPos);
}

// The window fills its list after it has been shown.
void PageIndicator::Enabled() { CallLater("createListItem", 0); }

void PageIndicator::createListItem() {
  for (const auto& dot : Node().Children()) Destroy(dot);
  listItem.clear();
  // A single element gets its dot whatever raw is. With 12 elements and raw 3 there are 4 dots,
  // and the second covers 0.25 to 0.5.
  const int elements = Elements(), dots = std::min(elements == 1 ? 1 : Div(elements, raw), maxItem);
  for (int i = 0; i < dots; ++i) {
    const auto dot = SceneNode::Copy(itemTemplate, RefTo(&Node()))->Get<ScrrIndicatorItemView>();
    dot->minX = static_cast<float>(i) / static_cast<float>(dots);
    dot->maxX = static_cast<float>(i + 1) / static_cast<float>(dots);
    listItem.push_back(dot);
  }
  // New dots start as if the view were at its beginning, until it next reports a move.
  initPos({});
}

void PageIndicator::initPos(Vector2 position) {
  for (const auto& dot : listItem) dot->Show(position.x);
}

void ScrrIndicatorHView::Fields(Binder& b) {
  PageIndicator::Fields(b);
  b.Field(scrr, "scrr");
}
Ref<ScrollView> ScrrIndicatorHView::View() const { return scrr; }
int ScrrIndicatorHView::Elements() const { return scrr->content->ChildCount(); }

void LoopIndicator::Fields(Binder& b) {
  PageIndicator::Fields(b);
  b.Field(scrr, "scrr");
  b.Field(dataCount, "dataCount");
}
Ref<ScrollView> LoopIndicator::View() const { return scrr; }

}  // namespace G

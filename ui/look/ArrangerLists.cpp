/*
 * Sizes lists and other tall parts and arranges the row that they repeat. A list is either a
 * LoopList or an InfinityGrid, and GridOf, RowOf and LanesOf hide the difference from the
 * measuring code. Tall sets the size of the view first and then gives the row its share of the
 * width that came out. ScrollViews works apart from this: it walks a tree and adds scrolling where
 * a view holds content that can grow.
 */
#include "engine/canvas/LayoutHint.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextureImage.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/look/Arranger.h"

namespace G {

Ref<InfinityGrid> Arranger::GridOf(const SceneNode& list) {
  auto grid = list.Get<InfinityGrid>();
  // The grid may sit on a direct child instead; the first one found counts.
  for (const auto& child : list.Children()) {
    if (!grid) grid = child->Get<InfinityGrid>();
  }
  return grid;
}

Ref<SceneNode> Arranger::RowOf(const SceneNode& list) {
  if (const auto loop = list.Get<LoopList>()) return loop->cell;
  const auto grid = GridOf(list);
  return grid ? grid->RenderGO : nullptr;
}

int Arranger::LanesOf(const SceneNode& list) {
  const auto loop = list.Get<LoopList>();
  const auto grid = loop ? nullptr : GridOf(list);
  // At least 1, because widths are multiplied by it.
  return std::max(loop ? loop->lanes : grid ? grid->lanes : 1, 1);
}

// How wide a list would be with all that a row holds in one line.
float Arranger::ListWish(SceneNode& part) {
  if (engine::TemplateFile::SizeTold(part)) return part.Rect()->Width();
  const auto row = RowOf(part);
  if (!row) return 320;
  const auto lanes = static_cast<float>(LanesOf(part));
  if (Kind(*row) == PartKind::Cell) return lanes * (kCell + kGap);
  Blocks blocks;
  Collect(*row, false, blocks);
  // The gaps stand for the edges of the row. With a gap of 8 and two blocks of 100, a lane wishes
  // for 32 + 216 = 248.
  float width = 4 * kGap;
  for (Block& block : blocks) {
    Size(block, {kColumn, 0});
    width += block.size.x + kGap;
  }
  return std::max(width * lanes, 240.0f);
}

// A list that runs sideways is as high as its cells; 0 for the others.
float Arranger::StripHeight(SceneNode& part) {
  if (Kind(part) != PartKind::List) return 0;
  const auto loop = part.Get<LoopList>();
  const auto grid = loop ? nullptr : GridOf(part);
  // A LoopList says by a flag that it runs sideways, a grid by its class. A part with neither ends
  // here too, as the cast of nothing gives nothing.
  if (loop ? !loop->sideways : !dynamic_cast<DynamicHorizontalListRenderer*>(grid.Get())) return 0;
  const auto row = RowOf(part);
  if (!row) return 0;
  // Asking for the height really arranges the row, at the width of a column, since its height is
  // known only after that.
  Row(*row, kColumn);
  return row->Rect()->Height() * static_cast<float>(std::max(loop ? loop->lanes : grid->lanes, 1));
}

void Arranger::Tall(SceneNode& part, Vector2 size) {
  // The cells of a sideways list decide its height, whatever height was offered.
  if (const float height = StripHeight(part); height > 0) size.y = height;
  SetSize(part, size);
  const Vector2 real = part.Rect()->Size();
  if (Kind(part) == PartKind::PageHost) return;
  if (Kind(part) == PartKind::Figure) {
    // Models are filmed into squares.
    const float side = std::min(real.x, real.y);
    for (const auto& picture : part.Children()) {
      if (!picture->Get<engine::TextureImage>()) continue;
      SetSize(*picture, {side, side});
      Put(*picture, (real - Vector2{side, side}) / 2, real);
    }
    return;
  }
  listWidth_ = std::max(listWidth_, real.x);
  const auto viewport = part.Find("Viewport");
  if (viewport) Cover(*viewport);
  if (const auto list = part.Get<LoopList>()) {
    if (list->content) Cover(*list->content);
    // The row of a sideways list keeps the width that StripHeight gave it.
    if (list->cell && !list->sideways) Row(*list->cell, real.x / static_cast<float>(std::max(list->lanes, 1)));
    return;
  }
  if (const auto grid = GridOf(part)) {
    if (&grid->Node() != &part) Cover(grid->Node());
    if (!grid->RenderGO) return;
    if (!dynamic_cast<DynamicHorizontalListRenderer*>(grid.Get())) {
      Row(*grid->RenderGO, real.x / static_cast<float>(std::max(grid->lanes, 1)));
    }
    // Unless the file says it; a list may be arranged more than once.
    if (grid->CellSize == Vector2{20, 20}) sized_.insert(grid.Get());
    if (sized_.contains(grid.Get())) grid->CellSize = grid->RenderGO->Rect()->Size();
    return;
  }
  if (const auto view = part.Get<ScrollView>(); view && view->content) return Scroll(*view->content, real.x);
  const auto holder = viewport ? viewport : Ref<SceneNode>(&part);
  for (const auto& content : holder->Children()) {
    if (TakesRoom(Kind(*content))) Scroll(*content, real.x);
  }
}

// Hangs at the top edge of its view and is as long as what it holds.
void Arranger::Scroll(SceneNode& content, float width) {
  if (engine::TemplateFile::PlaceTold(content) || engine::TemplateFile::SizeTold(content)) return;
  // The height is left open, so the content becomes as long as its parts need.
  const Vector2 size = SizeOf(content, {width, 0});
  UiRect& box = content.NeedRect();
  box.SetPivot({0.5f, 1});
  box.SetAnchors({0.5f, 1}, {0.5f, 1});
  box.SetSize({width, size.y});
  box.SetAnchored({});
}

// What grows with what code or a server puts into it; none when the file has placed all parts.
static Ref<SceneNode> GrowingContent(const SceneNode& view) {
  Ref<SceneNode> only;
  for (const auto& part : view.Children()) {
    // Follows a chain of single children down to the first layout or text. A node with several
    // children, or with none, ends the search without a result.
    if (part->Get<LayoutGroup>() || part->Get<Text>()) return view.ChildCount() == 1 ? part : nullptr;
    only = part;
  }
  return view.ChildCount() == 1 ? GrowingContent(*only) : nullptr;
}

void Arranger::ScrollViews(SceneNode& root) {
  // A view that scrolls already is left alone with all that is below it.
  if (root.Get<ScrollView>()) return;
  const bool named = NameMatches(root.Name(), "viewport *scrollview");
  const auto content =
      named && !root.Below<ScrollView>(true) && !root.Below<InfinityGrid>(true) ? GrowingContent(root) : nullptr;
  if (!content) {
    for (const auto& part : root.Children()) ScrollViews(*part);
    return;
  }
  // The nodes between the view and its content are stretched first, so that the size of the view
  // read below is the one that is really seen.
  for (auto part = content->Parent(); part.Get() != &root; part = part->Parent()) Cover(*part);
  SceneNode& above = *content->Parent();
  const bool sideways = bool(content->Get<engine::RowLayout>());
  UiRect& box = content->NeedRect();
  const Vector2 view = above.NeedRect().Size();
  if (!content->Get<SizeFitter>()) {
    // As large as the view at least, so that what fits stands as the file has it.
    const Vector2 size = box.Size(), corner = sideways ? Vector2{0, 0.5f} : Vector2{0.5f, 1};
    box.SetPivot(corner);
    box.SetAnchors(corner, corner);
    box.SetSize(size);
    box.SetAnchored({});
    content->GetOrAdd<LayoutHint>()->SetMin(sideways ? Vector2{view.x, -1} : Vector2{-1, view.y});
    const auto fits = [](bool grows) { return grows ? SizeFitter::Fit::Preferred : SizeFitter::Fit::Free; };
    content->Add<SizeFitter>()->SetFits(fits(sideways), fits(!sideways));
  }
  // Sits on the direct parent of the content and moves along the one axis in which the content
  // grows.
  const auto scroll = above.Add<ScrollView>();
  scroll->content = content;
  (sideways ? scroll->vertical : scroll->horizontal) = false;
}

}  // namespace G

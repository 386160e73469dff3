#include "ui/look/Surface.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"
#include "engine/scene/TemplateFile.h"
#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"
#include "ui/lists/LoopItem.h"
#include "ui/look/Parts.h"
#include "ui/look/Theme.h"

namespace G {

void Surface::Fields(Binder& b) {
  Graphic::Fields(b);
  b.Field(letsThrough, "letsThrough");
}

bool Surface::HitTest(Vector2, const Camera*) const {
  return !letsThrough && (!Node().Get<BaseUIView>() || Theme::HasPanel(Node()));
}

static bool NeedsSurface(const SceneNode& part, PartKind kind) {
  switch (kind) {
    case PartKind::Background:
    case PartKind::RedDot:
    case PartKind::Mark:
    case PartKind::Close:
    case PartKind::Bar:
    case PartKind::Switch:
    case PartKind::Tab:
    case PartKind::Field:
    case PartKind::Button:
    case PartKind::MainButton:
    case PartKind::Tool:
    case PartKind::List:
    case PartKind::Card:
      return true;
    default:
      return part.Get<BaseUIView>() || part.Get<DynamicInfinityItem>() || part.Get<LoopItem>();
  }
}

// The part that darkens the screen behind a window comes first, and the panel lies on that.
static void LayPanel(SceneNode& window) {
  const auto shade = window.ChildCount() > 0 ? window.Child(0) : nullptr;
  if (!shade || !shade->Rect() || !window.Rect() || KindOf(*shade) != PartKind::Mask) return;
  if (shade->Rect()->Width() < 2 * window.Rect()->Width()) return;
  SceneNode& panel = engine::TemplateFile::NodeAt(window, Surface::kPanel);
  panel.SetIndex(1);
  panel.NeedRect().SetAnchors({0, 0}, {1, 1});
  panel.Rect()->SetSizeDelta({});
  panel.Rect()->SetAnchored({});
  panel.Add<Surface>();
}

void Surface::Lay(SceneNode& root) {
  LayPanel(root);
  const PartKind kind = KindOf(root);
  if (root.Rect() && !root.Get<Graphic>() && NeedsSurface(root, kind)) {
    root.Add<Surface>()->letsThrough =
        kind == PartKind::Background || kind == PartKind::RedDot || kind == PartKind::Mark;
  }
  for (const auto& child : root.Children()) Lay(*child);
}

}  // namespace G

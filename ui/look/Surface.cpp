#include "ui/look/Surface.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"
#include "ui/lists/LoopItem.h"
#include "ui/look/Parts.h"

namespace G {

void Surface::Fields(Binder& b) {
  Graphic::Fields(b);
  b.Field(letsThrough, "letsThrough");
  b.Field(plate, "plate");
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
    case PartKind::Mask:
      return bool(part.Get<engine::Button>());  // closes what lies on it
    default:
      return part.Get<BaseUIView>() || part.Get<DynamicInfinityItem>() || part.Get<LoopItem>();
  }
}

// It lies on what darkens the screen behind the window, and takes the touches that would reach the scene.
static void LayPanel(SceneNode& window) {
  const auto shade = window.Find("WindowShade");
  if (!shade) return;
  int place = shade->Index() + 1;
  while (place < window.ChildCount() && KindOf(*window.Child(place)) == PartKind::Mask) ++place;
  SceneNode& panel = engine::TemplateFile::NodeAt(window, Surface::kPanel);
  panel.SetIndex(place);
  panel.NeedRect().SetAnchors({0, 0}, {1, 1});
  panel.Rect()->SetSizeDelta({});
  panel.Rect()->SetAnchored({});
  panel.Add<Surface>();
}

static Rect AreaInGroup(const SceneNode& part) {
  const Rect own = part.Rect()->Area();
  const Vector2 at(part.Transform().LocalPosition()), scale(part.Transform().LocalScale());
  const Vector2 low = at + Scale(own.Min(), scale), size = Scale(own.Size(), scale);
  return {low.x, low.y, size.x, size.y};
}

// A label that lies on a button beside it would take the button's touches.
static void LetThroughLabels(const SceneNode& group) {
  std::vector<Rect> buttons;
  for (const auto& part : group.Children()) {
    if (!part->Rect()) continue;
    const auto label = part->Get<engine::Text>();
    if (part->Get<engine::Control>()) {
      buttons.push_back(AreaInGroup(*part));
    } else if (label && label->Class().name == "Text") {  // others have links to press
      const Rect area = AreaInGroup(*part);
      if (std::ranges::any_of(buttons, [&](const Rect& one) { return one.Overlaps(area); }))
        label->catchesTouches = false;
    }
  }
}

void Surface::Lay(SceneNode& root) {
  LayPanel(root);
  const PartKind kind = KindOf(root);
  if (root.Rect() && !root.Get<Graphic>() && NeedsSurface(root, kind)) {
    root.Add<Surface>()->letsThrough =
        kind == PartKind::Background || kind == PartKind::RedDot || kind == PartKind::Mark || root.Get<BaseUIView>();
  }
  if (kind == PartKind::RedDot && root.Get<Graphic>()) root.Get<Graphic>()->catchesTouches = false;
  LetThroughLabels(root);
  for (const auto& child : root.Children()) Lay(*child);
}

}  // namespace G

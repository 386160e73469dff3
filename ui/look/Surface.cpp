/*
 * Prepares the tree of a built template for drawing and touch, from the root down. At each node
 * the window frame is laid first, then a part that needs a graphic and has none may get a surface,
 * then labels lying on buttons give up their touches.
 */
#include "ui/look/Surface.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Text.h"
#include "ui/BaseUIView.h"
#include "ui/look/Looks.h"
#include "ui/look/Skin.h"
#include "ui/look/WindowFrame.h"

namespace G {

void Surface::Fields(Binder& b) {
  Graphic::Fields(b);
  b.Field(letsThrough, "letsThrough");
}

// In the parent's coordinates, so that siblings can be compared; rotation is left out. An area
// from (-50, -20) of size 100 x 40, at (200, 0) with scale 0.5, gives (175, -10) and 50 x 20.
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
      // Only buttons that come earlier in the group are known by now.
      if (std::ranges::any_of(buttons, [&](const Rect& one) { return one.Overlaps(area); }))
        label->catchesTouches = false;
    }
  }
}

void Surface::Lay(SceneNode& root) {
  if (const auto frame = root.Get<WindowFrame>()) frame->Lay();
  const Skin* skin = Looks::Of(root);
  const bool view = bool(root.Get<BaseUIView>());
  const bool needsOne = view || (skin && skin->shape != Skin::Shape::Cell);  // a cell shows its parts
  if (needsOne && root.Rect() && !root.Get<Graphic>()) {
    const bool touched =
        root.Get<Control>() || root.Get<ScrollView>() || Looks::IsRow(root) || Looks::Is(root, "Beside");
    // Only a view can come here without a skin, so it must be tested before the skin's shape is
    // read.
    root.Add<Surface>()->letsThrough = view || !(touched || skin->shape == Skin::Shape::List);
  }
  if (skin && skin->shape == Skin::Shape::Dot) root.Get<Graphic>()->catchesTouches = false;
  LetThroughLabels(root);
  for (const auto& child : root.Children()) Lay(*child);
}

}  // namespace G

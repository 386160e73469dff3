/*
 * Greys or disables graphics by swapping their material and, for disabling, their touch flag.
 * Nodes and buttons are first broken down into graphics, each of which then goes through the
 * overload for one.
 */
#include "ui/helpers/Grey.h"

#include "engine/canvas/Graphic.h"
#include "engine/scene/SceneNode.h"
#include "engine/widgets/Button.h"
#include "ui/effects/Glimmer.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/helpers/ShownWith.h"

namespace G {

// But its glow, which is no part of it and lets touches through.
static std::vector<Ref<Graphic>> GraphicsShownWith(const SceneNode& root) {
  return Where(ShownWith<Graphic>(root),
               [](const Ref<Graphic>& graphic) { return !dynamic_cast<const Glimmer*>(graphic.Get()); });
}

void SetGrey(const Ref<Graphic>& graphic, bool grey) {
  // Ungreying clears the material, so one set by other code before is not brought back.
  if (graphic) graphic->SetMaterial(grey ? SceneNodeUtil::getUIGray() : nullptr);
}

void SetGrey(const Ref<SceneNode>& node, bool grey) {
  if (!node) return;
  for (const auto& graphic : GraphicsShownWith(*node)) SetGrey(graphic, grey);
}

void SetGrey(const Ref<Button>& button, bool grey) {
  if (button) SetGrey(RefTo(&button->Node()), grey);
}

void SetDisabled(const Ref<Graphic>& graphic, bool disabled) {
  if (!graphic) return;
  SetGrey(graphic, disabled);
  graphic->catchesTouches = !disabled;
}

void SetDisabled(const Ref<Button>& button, bool disabled) {
  if (!button) return;
  // Going by way of SetGrey for buttons would leave the touch flags as they were, so each graphic
  // is disabled singly.
  for (const auto& graphic : GraphicsShownWith(button->Node())) SetDisabled(graphic, disabled);
}

}  // namespace G

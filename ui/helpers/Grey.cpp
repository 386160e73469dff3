#include "ui/helpers/Grey.h"

#include "engine/scene/SceneNode.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/look/Surface.h"

namespace G {

void SetGrey(const Ref<Graphic>& graphic, bool grey) {
  if (graphic) graphic->SetMaterial(grey ? SceneNodeUtil::getUIGray() : nullptr);
}

void SetGrey(const Ref<SceneNode>& node, bool grey) {
  if (!node) return;
  for (const auto& image : node->AllBelow<Image>()) SetGrey(image, grey);
  for (const auto& text : node->AllBelow<Text>()) SetGrey(text, grey);
  for (const auto& plate : node->AllBelow<Surface>()) SetGrey(plate, grey);
}

}  // namespace G

#include "ui/helpers/Grey.h"

#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/helpers/ShownWith.h"
#include "ui/look/Surface.h"

namespace G {

void SetGrey(const Ref<Graphic>& graphic, bool grey) {
  if (graphic) graphic->SetMaterial(grey ? SceneNodeUtil::getUIGray() : nullptr);
}

void SetGrey(const Ref<SceneNode>& node, bool grey) {
  if (!node) return;
  for (const auto& image : ShownWith<Image>(*node)) SetGrey(image, grey);
  for (const auto& text : ShownWith<Text>(*node)) SetGrey(text, grey);
  for (const auto& plate : ShownWith<Surface>(*node)) SetGrey(plate, grey);
}

}  // namespace G

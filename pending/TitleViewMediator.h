#pragma once

#include "ui/CanvasLayerOption.h"
#include "util/Names.h"

namespace G {

class TitleViewMediator {
 public:
  static void SetTitleEffect(const Ref<SceneNode>& /*effectRoot*/, int /*type*/, std::string_view /*effectName*/,
                             const Ref<Text>& /*txt*/, const Ref<Image>& /*img*/, const Ref<SceneNode>& /*maskParent*/,
                             CanvasLayerOption /*option*/) {}
};

}  // namespace G

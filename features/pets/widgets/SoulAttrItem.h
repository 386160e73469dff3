#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// An attribute, and what it will be when that is more.
struct SoulAttrItem : Component {
  Ref<Text> texAttrName, texAttrValue, texAttrUp;

  void SetPower(int basicValue, int nextValue) const;
  void Fields(Binder& b) override;
};

}  // namespace G

#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ExtendImage;
struct EquipmentAttributeVO;

// One entry of a piece, with how far it is refined.
struct EquipEntryItem : Component {
  Ref<Text> txtEntryName, txtAttrName, txtAttrValue, txtAttrUp;
  Ref<ExtendImage> imgValue;
  // Not in every row.
  Ref<Button> btnWash;
  Ref<SceneNode> redPoint, effectRoot;

  void Fields(Binder& b) override;
  // The gain over a previous value is celebrated; 0 is none.
  void SetEntry(int position, const EquipmentAttributeVO& entry, int tier, int previousValue) const;
};

}  // namespace G

#include "features/pets/widgets/SoulAttrItem.h"

#include "ui/Widgets.h"

namespace G {

void SoulAttrItem::Fields(Binder& b) {
  b.Part(texAttrName, "Name");
  b.Part(texAttrValue, "Value");
  b.Part(texAttrUp, "Up");
}

void SoulAttrItem::SetPower(int basicValue, int nextValue) const {
  texAttrValue->SetText(std::to_string(basicValue));
  texAttrUp->SetText(std::to_string(nextValue));
  ShowPart(texAttrUp, basicValue < nextValue);
}

}  // namespace G

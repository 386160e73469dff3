#pragma once

#include "engine/scene/Component.h"
#include "features/items/ItemVO.h"
#include "util/Names.h"

namespace G {

// An attribute, and what it will be when that is more.
struct SoulAttrItem : Component {
  Ref<Text> texAttrName, texAttrValue, texAttrUp;

  void SetPower(int basicValue, int nextValue) const;
  void Fields(Binder& b) override;
};

// The power and the attributes of something that grows, against its next step.
struct SoulAttrPanel {
  std::vector<Ref<SoulAttrItem>> rows;  // the power first

  void Fields(Binder& b, std::string_view path);
  void ShowPower(int now, int next) const { rows.at(0)->SetPower(now, next); }
  void ShowAttributes(const ItemVO::Attributes& now, const ItemVO::Attributes& next) const;
};

}  // namespace G

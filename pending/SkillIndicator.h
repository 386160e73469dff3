#pragma once

#include "util/Names.h"

namespace G {

class IEntityChar;
class SkillItem;

class SkillIndicator {
 public:
  bool hasCancle = false;

  void Update(Vector3 /*v*/) {}
  void OpenRangeIndicator(const SkillItem& /*attackEntity*/) {}
  void DragIndicator(const SkillItem& /*skill*/, Vector2 /*v*/) {}
  void CancleIndicator() {}
  void GetTarget(IEntityChar& /*hero*/, bool /*getInputPos*/) {}
};

}  // namespace G

#pragma once

#include "config/Record.h"
#include "util/Text.h"

namespace G {

// One row per guide step.
struct NewGuidePo {
  static constexpr char ASSET_NAME[] = "NewGuide";

  int id = 0, guideType = 0;
  Cell triggerType;
  int nextId = 0;
  Cell showType, pictureName;
  int text = 0;
  Cell template_;

  void Load(const F::Cells* row) {
    ReadRow(row, id, guideType, triggerType, nextId, showType, pictureName, text, template_);
  }

  // What shows the step, and the numbers that belong to it.
  int type() const { return TypeNumbers().front(); }
  std::vector<int> typeParams() const {
    auto numbers = TypeNumbers();
    numbers.erase(numbers.begin());
    return numbers;
  }

 private:
  std::vector<int> TypeNumbers() const { return text::Ints(triggerType.Text(), '|', text::Bad::Zero); }
};

}  // namespace G

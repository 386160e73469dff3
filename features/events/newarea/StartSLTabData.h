#pragma once

#include "util/Names.h"

namespace G {

struct StartSLabelPo;

// An activity in the menu of the new-server panel.
struct StartSLTabData {
  Row<StartSLabelPo> Po;
  bool IsSelect = false;

  // Of the activities that are on offer now, in the order of the menu.
  static List<Ptr<StartSLTabData>> Offered();
  bool IsRed() const;
  const char* Icon() const;
};

}  // namespace G

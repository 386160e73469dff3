#pragma once

#include "config/StaticGroup.h"
#include "config/records/InternalForcePo.h"

namespace G {

// An inner force at one of its levels.
struct InternalForceVO {
  int id = 0, type = 0, lv = 0;
  Row<InternalForcePo> po;
  std::vector<Row<InternalForcePo>> listPo;  // all levels of the type

  // A level that the table lacks only adds to the list.
  void Init(int forceType, int level) {
    for (const auto row : All<InternalForcePo>()) {
      if (row->type != forceType) continue;
      listPo.push_back(row);
      if (row->lv != level) continue;
      id = row->id;
      type = forceType;
      lv = level;
      po = row;
    }
  }
};

}  // namespace G

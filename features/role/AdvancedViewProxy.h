#pragma once

#include "framework/Facade.h"

namespace G {

struct RoleStepAtbPo;

// One stage of the role's advance.
struct AdvanvedData {
  int mStage = 0;  // from 1
  int mCount = 0;
  std::vector<Row<RoleStepAtbPo>> mOldAttr;   // the entries that count
  std::vector<Row<RoleStepAtbPo>> mTempAttr;  // those of the last wash, until they are saved
};

// The stages of the role's advance, as the server last sent them.
class AdvancedViewProxy : public ModelProxy {
 public:
  AdvancedViewProxy() : ModelProxy("AdvancedViewProxy") {}
  void Reset() override { List_Data.clear(); }

  std::vector<AdvanvedData> List_Data;

  void PutStage(AdvanvedData stage);
};

}  // namespace G

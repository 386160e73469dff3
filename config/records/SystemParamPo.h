#pragma once

#include "config/Record.h"
#include "config/define/SystemParamType.h"

namespace G {

// One row per global parameter. Its value is a number, a list "a|b" or pairs
// "a|b,c|d".
struct SystemParamPo {
  static constexpr char ASSET_NAME[] = "SystemParam";

  int id = 0;
  Cell name, param;

  void Load(const F::Cells* row) { ReadRow(row, id, name, param); }
};

// A parameter's value, or none.
Str Param(int id);
// A parameter's number, or that of one field of its list "a|b|c". `missing`
// stands for what is absent or no number.
int ParamInt(int id, int field = 0, int missing = 0);

}  // namespace G

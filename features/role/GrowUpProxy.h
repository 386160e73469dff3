#pragma once

#include <map>

#include "framework/ModelProxy.h"

namespace G {

// Whether the next level of every skill seat can be paid, and what that costs.
class GrowUpProxy : public ModelProxy {
 public:
  GrowUpProxy() : ModelProxy("GrowUpProxy") {}
  void Reset() override;

  // Of the last check.
  std::map<int, std::string> lvDic;  // by seat: "copper|experience"
  std::vector<int> levelIdList;      // of those seats, lowest first

  bool CheckSkillRedPint();
};

}  // namespace G

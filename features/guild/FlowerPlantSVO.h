#pragma once

#include "util/Names.h"

namespace G {

// A plant of the guild's garden.
class FlowerPlantSVO {
 public:
  std::int64_t RoleID = 0;
  int Index = 0, StartDttm = 0, WaterStatus = 0;
  std::string StealInfo, WaterInfo;  // "role|…,role|…"

  int SeedID() const { return seedId_; }
  void SetSeedID(int id);  // raises for an unknown seed
  void Update(const FlowerPlantSVO& other);
  bool HasStealInfo(std::int64_t roleId) const;

 private:
  int seedId_ = 0;
};

}  // namespace G

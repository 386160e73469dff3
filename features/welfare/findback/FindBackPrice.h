#pragma once

#include "config/Entries.h"

namespace G {

struct AwardRetrievePo;

// What so many find-backs of a row cost, against what the player holds.
class FindBackPrice {
 public:
  explicit FindBackPrice(const AwardRetrievePo& row, int times = 1);

  int ItemId() const { return itemId_; }
  Str ItemName() const;
  std::string Label() const;       // red when it is too much
  int Affordable(int most) const;  // how often the player could pay it
  bool HeldOrTip() const;

 private:
  int Held() const;

  int itemId_ = 0;
  std::int64_t amount_ = 0;
};

}  // namespace G

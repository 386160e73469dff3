#pragma once

#include "config/define/CommonEnum.h"
#include "util/Names.h"

namespace G {

// The four tabs that filter the bag, on its own page and beside the warehouse.
class BagTabs {
 public:
  using Tab = CommonEnum::ParcelType;
  static constexpr int kCount = 4;

  std::array<Ref<Toggle>, kCount> toggles;  // by `Tab`

  void Fields(Binder& b, const std::string& path);
  // Once for each window.
  void Bind(std::function<void(Tab)> chosen) const;
  // Is reported also when it was on already. A number that is no tab leaves all off.
  void Choose(int tab) const;

 private:
  std::array<Ref<Text>, kCount> labels_;
  Ref<ToggleGroup> group_;
};

}  // namespace G

#pragma once

#include "config/Record.h"

namespace G {

// One row per city of the personal profile.
struct CitysPo {
  static constexpr char ASSET_NAME[] = "Citys";

  int id = 0, provinceId = 0, cityId = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, provinceId, cityId); }

  LOCAL_TEXT(province, provinceId)
  LOCAL_TEXT(city, cityId)
};

}  // namespace G

#pragma once

#include "config/Record.h"
#include "config/helpers/StringUtil.h"
#include "util/Lazy.h"

namespace G {

// One row per attribute type.
struct AttributePo {
  static constexpr char ASSET_NAME[] = "Attribute";

  int id = 0, nameId = 0, isPercent = 0, descripId = 0;
  Cell battlePowerParam;
  int battlePowerParamHero = 0, soulStoneType = 0, soulStoneOrder = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, isPercent, descripId, battlePowerParam, battlePowerParamHero, soulStoneType,
            soulStoneOrder);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(descrip, descripId)

  // The battle power of one point for each career; none without any.
  const List<std::string>& battlePowerParamArr() const {
    return battlePowerParamArr_.Get(
        [this] { return battlePowerParam.Empty() ? List<std::string>() : StringUtil::SplitOften1(battlePowerParam); });
  }

 private:
  Lazy<List<std::string>> battlePowerParamArr_;
};

}  // namespace G

#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "util/Lazy.h"

namespace G {

// One row per item.
struct NewItemPo {
  static constexpr char ASSET_NAME[] = "NewItem";

  int id = 0, nameId = 0, descripId = 0, quality = 0;
  Cell getWay, icon, dropModel;
  int max = 0, batchUse = 0, career = 0, lv = 0, quickUse = 0, type = 0, subType = 0, gemType = 0, gemLv = 0,
      gemPositon1 = 0;
  Cell gemAtb1;
  int gemPositon2 = 0;
  Cell gemAtb2;
  int backAtbBase = 0, canDiscard = 0, isMaterial = 0, packTab = 0;
  Cell atbExp;
  int commercePrice = 0;
  Cell resolveAward;
  int recoverPrice = 0, itemIndex = 0, useDelete = 0, useCd = 0, autoUse = 0, useType = 0, useValue = 0, useValue2 = 0,
      useValue3 = 0, useValue4 = 0, useLimitType = 0, useLimitNum = 0;
  Cell itemDrop, bigIcon;
  int directUse = 0, floorPrice = 0, buyPrice = 0;
  Cell atlas;
  int baseId = 0;
  Cell recommendedCollocation, effectEquip;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, descripId, quality, getWay, icon, dropModel, max, batchUse, career, lv, quickUse, type,
            subType, gemType, gemLv, gemPositon1, gemAtb1, gemPositon2, gemAtb2, backAtbBase, canDiscard, isMaterial,
            packTab, atbExp, commercePrice, resolveAward, recoverPrice, itemIndex, useDelete, useCd, autoUse, useType,
            useValue, useValue2, useValue3, useValue4, useLimitType, useLimitNum, itemDrop, bigIcon, directUse,
            floorPrice, buyPrice, atlas, baseId, recommendedCollocation, effectEquip);
  }

  LOCAL_TEXT(name, nameId)

  // Equipment tells its attributes, too, a line each.
  Str descrip() const;
  int useLimitLevel() const { return lv; }
  // What a gem gives in its first and its second position, or none.
  const Ptr<IdValueVO<int, int>>& gemAtb1List() const;
  const Ptr<IdValueVO<int, int>>& gemAtb2List() const;
  // The level as a rank of the role.
  std::string GetLegendLevel() const;

  static constexpr std::string_view GetQualityDefaultIconImgName() { return "quality_icon_1"; }
  std::string GetQualityIconImgName() const { return "quality_icon_" + std::to_string(quality); }
  std::string GetQualityBgImgName() const { return "quality_bg_" + std::to_string(quality); }
  std::string GetCircularQualityBgImgName() const { return "circular_qualitybg" + std::to_string(quality); }

  // "108128"
  std::string_view GetQualityHexColor() const;
  // The name in the colour of its quality; empty beyond quality 5.
  std::string GetQualityHexColorName(std::string_view addvalue = {}) const;
  // The sub-kind's name; empty when it has none.
  Str GetItemSubTypeInfo() const;

  // The attributes that the tips of martial arts show.
  const AttributeMap& DicAttributes() const;
  const std::vector<int>& RecommendCollocationList() const;
  // What a box holds; none when that is not told.
  const List<AwardVo>& ItemDropList() const;

 private:
  Lazy<Ptr<IdValueVO<int, int>>> gemAtb1List_, gemAtb2List_;
  Lazy<AttributeMap> dicAttributes_;
  Lazy<std::vector<int>> recommendCollocationList_;
  Lazy<List<AwardVo>> itemDropList_;
};

}  // namespace G

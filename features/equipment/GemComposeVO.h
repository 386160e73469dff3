#pragma once

#include "util/IdNumberVo.h"
#include "util/Names.h"

namespace G {

struct GemComposePo;
struct NewItemPo;

// What a recipe lacks; the id of what `GetWillCostList` and `OldComposeCheck` answer.
struct GemShortage {
  enum : int { None = 1, Gems, Material, Both };
};

// A recipe that makes a gem out of lesser ones, held against the bag.
struct GemComposeVO {
  int compseId = 0;

  Row<GemComposePo> GetComposePo() const;

  // The gem that it makes.
  int GetItemId() const;
  Row<NewItemPo> GetItemPo() const;
  std::string GetName() const;

  // The gems that it takes.
  int GetCostGemId() const;
  int GetCostGemNum() const;
  int GetCostGemOwnNum() const { return GetItemNumById(GetCostGemId()); }

  // The material that it takes; zeros without one.
  int GetCostItemId() const;
  int GetCostItemNum() const;
  int GetCostItemOwnNum() const { return GetItemNumById(GetCostItemId()); }

  static int GetItemNumById(int itemId);
  // How often it can be made. `addSelf` counts one gem more: the inlaid one.
  int IsCostEnoughNumber(bool addSelf = false) const;
  // A `GemShortage` and how many are missing: of the material if that lacks, else of the gems.
  IdNumberVo GetWillCostList() const;
};

}  // namespace G

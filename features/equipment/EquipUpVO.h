#pragma once

#include "util/IdNumberVo.h"
#include "util/Names.h"

namespace G {

struct EquipBasicPo;
struct ItemVO;
struct NewItemPo;

// The next step of a worn piece in stars and quality, or in tier, and what it would become.
struct EquipUpVO {
  static constexpr int kQuality = 2, kLevel = 3;
  static constexpr int kMostStars = 3;  // the step after them raises the quality

  int type = kQuality;
  int idx = 0;  // the position
  Ptr<ItemVO> itemVo;

  // None without a piece.
  Row<G::NewItemPo> ItemPo() const;
  Row<G::EquipBasicPo> EquipBasicPo() const;
  bool IsMax() const;

  // After the step.
  int NewItemId() const;
  Row<G::NewItemPo> NewItemPo() const;
  Row<G::EquipBasicPo> NewEquipBasicPo() const;
  int NewStar() const;
  int NewQuality() const;
  std::vector<IdNumberVo> NewAttrList() const;
  Ptr<ItemVO> NewItemVo() const;
  bool CanWearNew() const;

  // The role level that a tier asks for.
  static int WearLevel(int tier) { return tier * 80 + 1; }

 private:
  int StarBonus(int star) const;  // in ten-thousandths; 0 for a star that can't be reached
};

}  // namespace G

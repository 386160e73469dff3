/*
 * Gathers the common pieces of the bag that can be broken, narrows them to a quality and sends the
 * selected ones. InitList builds the full list and then has InitFilterList fill the visible one.
 * Both lists point to the same candidates, so a mark belongs to the piece and not to a list.
 * `earnItems_` holds the yield of the last sending and blocks another until it is taken or the
 * list is rebuilt.
 */
#include "features/equipment/EquipmentDecomposeProxy.h"

#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "features/equipment/EquipmentDecomposeProxy1.h"
#include "features/items/ItemProxy.h"
#include "util/Lists.h"

namespace G {

void EquipmentDecomposeProxy::Reset() {
  selectQuality = SelectQuality::All;
  equipmentList.clear();
  filterEquipmentList.clear();
  earnItems_.Forget();
}

std::vector<int> EquipmentDecomposeProxy::DecomposeTypes() { return StringUtil::SplitInt1(Param(547)); }

bool EquipmentDecomposeProxy::IsCanDecomposeBySubType(int subtype) {
  return std::ranges::count(DecomposeTypes(), subtype) > 0;
}

void EquipmentDecomposeProxy::InitList() {
  const auto types = DecomposeTypes();
  // The place serves twice: the end means that the kind can't be broken, and otherwise it gives
  // the order of the kinds.
  const auto placeOf = [&](const ItemVO& item) { return std::ranges::find(types, item.subType); };
  equipmentList.clear();
  earnItems_.Forget();
  for (const auto& item : ItemProxy::Instance()->getParcelEquip()) {
    if (placeOf(*item) == types.end() || !EquipmentDecomposeProxy1::HasYield(*item)) continue;
    // Pieces already on their way to being broken may still be in the bag and must not be offered
    // again.
    if (EquipmentDecomposeProxy1::Instance().IsBeingBroken(*item)) continue;
    const auto quality = static_cast<SelectQuality>(Find<NewItemPo>(item->itemId)->quality);
    if (quality >= SelectQuality::White && quality <= SelectQuality::Purple) {
      equipmentList.push_back(New<DecomposeEquipment>(false, item));
    }
  }
  // The slot comes last and settles the order of pieces with equal quality and kind.
  std::ranges::sort(equipmentList, {}, [&](const auto& candidate) {
    const ItemVO& item = *candidate->itemVo;
    return std::tuple(Find<NewItemPo>(item.itemId)->quality, placeOf(item), item.index);
  });
  InitFilterList();
}

void EquipmentDecomposeProxy::InitFilterList() {
  filterEquipmentList = Where(equipmentList, [this](const auto& candidate) {
    return selectQuality == SelectQuality::All ||
           Find<NewItemPo>(candidate->itemVo->itemId)->quality == static_cast<int>(selectQuality);
  });
  // Undoes earlier deselections among the pieces that pass. Marks on the others don't matter,
  // because Selected reads the filtered list.
  for (const auto& candidate : filterEquipmentList) candidate->isSelected = true;
}

std::vector<Ptr<ItemVO>> EquipmentDecomposeProxy::Selected() const {
  std::vector<Ptr<ItemVO>> pieces;
  for (const auto& candidate : filterEquipmentList) {
    if (candidate->isSelected) pieces.push_back(candidate->itemVo);
  }
  return pieces;
}

// A second touch would break whatever has come into the slots meanwhile.
void EquipmentDecomposeProxy::SendDecompose() {
  if (earnItems_) return;
  EquipmentDecomposeProxy1::AskAndBreak(Selected(), [this](const std::vector<Ptr<ItemVO>>& broken) {
    std::vector<IdNumberVo> yield;
    // Adds up what was really broken, as the callback reports it, and not what was selected.
    for (const auto& piece : broken) EquipmentDecomposeProxy1::AddYield(yield, piece->itemId, piece->num);
    earnItems_.Begin(std::move(yield));
  });
}

}  // namespace G

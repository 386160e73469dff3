#pragma once

#include "features/items/ItemVO.h"
#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "net/Asked.h"
#include "util/IdNumberVo.h"

namespace G {

struct DecomposeEquipment {
  bool isSelected = false;
  Ptr<ItemVO> itemVo;
};

// Which kinds of equipment may be broken, and a list of common pieces to choose from.
class EquipmentDecomposeProxy : public GameProxy, public IDataModel {
 public:
  using Candidates = std::vector<Ptr<DecomposeEquipment>>;
  enum class SelectQuality { All, White, Green, Blue, Purple };

  static EquipmentDecomposeProxy& Instance() { return Module<EquipmentDecomposeProxy>(); }
  void Init() override { DataModelManager::RegisterDataModel(this); }
  void Reset() override;

  static bool IsCanDecomposeBySubType(int subtype);

  SelectQuality selectQuality = SelectQuality::All;
  Candidates filterEquipmentList;  // what passes `selectQuality`

  void InitList();        // all of the bag that can be broken
  void InitFilterList();  // selects all that passes
  void updateSelectCount(bool isSelect, int index) { filterEquipmentList.at(index)->isSelected = isSelect; }
  int selectedCount() const { return static_cast<int>(Selected().size()); }
  void SendDecompose();
  // What the pieces sent last yield; none when the player has broken nothing since the last call.
  std::optional<std::vector<IdNumberVo>> GetEarnItems() { return earnItems_.Take(); }

 private:
  static std::vector<int> DecomposeTypes();  // in the order of the list
  std::vector<Ptr<ItemVO>> Selected() const;

  Candidates equipmentList;
  Asked<std::vector<IdNumberVo>> earnItems_;
};

}  // namespace G

#pragma once

#include <map>

#include "features/items/ItemVO.h"
#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "net/Asked.h"
#include "util/IdNumberVo.h"

namespace msg {
struct S2CBreakEquipMsg;
}

namespace G {

// Breaks the equipment of the bag by quality: a whole tier when asked, and weak pieces as they come.
class EquipmentDecomposeProxy1 : public GameProxy, public IDataModel {
 public:
  using Pieces = std::vector<Ptr<ItemVO>>;
  static constexpr std::array QualityTypes{1, 2, 3, 4, 5};

  // The pieces of one quality that yield something.
  struct EquipDecompose {
    Pieces ListEquipItem;
    std::vector<IdNumberVo> ListRewrad;  // what all of them yield
  };

  static EquipmentDecomposeProxy1& Instance() { return Module<EquipmentDecomposeProxy1>(); }
  void Init() override;
  void Reset() override;

  std::map<int, EquipDecompose> DicEquipDecompose;  // by quality, as of the last update
  void UpdateEquipDecompose();
  void EquipDecomposeByQuality(int quality);

  // The switches of the automatic break: as last asked for, until the server has answered all that was asked.
  void S2CCmdItemAuto(int autoValue);
  bool isEquipDecomposeAuto(int quality) const;
  void SetEquipDecomposeAuto(int quality, bool isAuto);
  int WantAuto(int quality, bool isAuto);  // for who asks himself: all switches, as they shall be
  void GetNewEquip(const Pieces& listItemVo);
  void Spare(const ItemVO& departed);  // what came before it left its slot has only moved
  bool IsBeingBroken(const ItemVO& piece) const;

  // Asks first when one of them is stronger than what is worn in its place.
  static void AskIfDear(const Pieces& pieces, const std::function<void()>& act);
  // The same before they are broken. `done` hears which were sent.
  static void AskAndBreak(const Pieces& pieces, const std::function<void(const Pieces&)>& done);
  // Adds what breaking the item yields, so many times.
  static void AddYield(std::vector<IdNumberVo>& yield, int itemId, int times);
  static bool HasYield(const ItemVO& piece);  // without one it would be lost for nothing

 private:
  static constexpr char TIMER_NAME_CHECK_LIST_INDEX[] = "TIMER_NAME_CHECK_LIST_INDEX";
  static constexpr int kHighestSwitch = 7;  // a quality

  static int GetEquipDecomposeAutoTypeByQuality(int quality);
  static bool MayBeatWorn(const Ptr<ItemVO>& piece);
  // The server is told slots, so a piece that has left its slot since it was chosen is left out of the answer, too.
  static Pieces BreakUnchanged(const Pieces& pieces);
  bool BreaksByItself(const Ptr<ItemVO>& item) const;
  void CheckListIndex();
  void OnBreakEquip(const msg::S2CBreakEquipMsg&);

  static void ShowState();

  int AutoValue = 0;               // a bit for each quality
  Asked<int> wanted_{&ShowState};  // what `AutoValue` shall become
  Asked<Pieces> sent_{&ShowState};
  Pieces waiting_;  // for the automatic break
};

}  // namespace G

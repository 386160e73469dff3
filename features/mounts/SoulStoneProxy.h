#pragma once

#include <map>
#include <set>

#include "features/equipment/SuitParts.h"
#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

class ByteArray;
struct ItemVO;
struct SoulStoneSuitPo;

struct StageVO {
  int SuitAffixId = 0, point = 0;
};

struct SoulStoneSuitStageVO {
  int Stage = 0;                   // 0 to 3
  std::vector<StageVO> StageList;  // one for each part
};

// A suit, and which of its parts the worn stones carry.
struct SoulStoneSuitAffixVO {
  int Id = 0, Rank = 0, SuitCount = 0, HaveSuitPartCount = 0;
  bool UnLockSuit = false;
  std::string SuitIcon, SuitInfo, SuitName;
  std::vector<SuitParts> SuitAffixList;
};

// The soul stones of suits, which are items: the levels of their sixteen cells, and the stages of the suits.
class SoulStoneProxy : public ModelProxy {
 public:
  static constexpr int kCells = 16;

  static Ref<SoulStoneProxy> Instance() { return EmberFacade::Proxy<SoulStoneProxy>(); }
  static void BindReplies();
  SoulStoneProxy() : ModelProxy("SoulStoneProxy") {}
  void Reset() override;

  bool haveRedPoint = false;
  int luckPoint = 0;

  int LevelOfCell(int cellId) const;
  int getSoulStoneAllLevel() const;
  static int getMaxLeveUp();                                         // that a cell can reach
  int LowestLevel() const { return std::ranges::min(cellLevels_); }  // of the cell that rises next

  static std::vector<Row<SoulStoneSuitPo>> getSoulStoneSuitPartsListBySuitId(int suitId);
  static std::set<int> getSoulStoneSuitAffixDic();  // of the worn stones
  static bool getUnLockSuit(int suitId) { return getSoulStoneSuitVOBySuitId(suitId).UnLockSuit; }
  static SoulStoneSuitAffixVO getSoulStoneSuitVOBySuitId(int suitId);
  static std::optional<std::vector<int>> getSuitAttrBySuitIdAndState(int suitId, int stage);  // its passive skills
  static std::vector<int> getAdviseSoulStoneSuid();                                           // for the player's clan
  int getSoulStoneSuitStageLvBySuitID(int suitId);
  int getAffixPointById(int affixid);
  int getAffixUpPointById(int affixid);

  static bool HaveSuitAffix(const Ptr<ItemVO>& vo);
  static std::string SuitAffixes(const ItemVO& stone);             // a line each
  static float ColorBonus(const ItemVO& stone);                    // the share by which a colour stone is stronger
  static float getIncrease(const Ptr<ItemVO>& itemvo);             // the factor of its cell
  int GetSoulStonePower(const Ptr<ItemVO>& itemVO, bool isClear);  // `isClear`: with the roll that isn't saved yet
  static Ptr<ItemVO> Worn(int cellId);
  bool HasBetterInBag(int cellId);
  void UpdateRedPoint();  // `haveRedPoint`, anew

  // Stones go by their slots.
  static void SendUpgradeRequest();
  static void SendEquipSoulStone(int index);
  static void SendUnEquipSoulStone(int SoulStoneIndex);
  static void SendUnlockSoulStonHoleRequest(int chooseItemIndex, int index);
  static void SendMeltingRequest(int chooseItemIndex, int MeltingAffixId, int index);
  static void SendMakeSoulStone(int itemId, const std::map<int, Ptr<ItemVO>>& TempSelectItemDic, int IsUseColorStone);
  static void SendDecomposeRequest(int num, const std::vector<int>& itemIndexList);
  static void SendClearRequest(int chooseItemIndex);
  static void SendClearRequestSave(int chooseItemIndex);
  static void SendTransferRequest(int chooseItemIndex, int tempItemIndex);
  static void SendAffixAddPointRequest(int suitId, int soulindiaIndex);

 private:
  SoulStoneSuitStageVO* StageOf(int suitId);  // null for a suit that the table lacks
  int SuitPower(const ItemVO& stone);

  static void SoulStoneCellList(ByteArray& bytes);
  static void SoulStoneSuitInfo(ByteArray& bytes);
  static void SoulStoneUpgradeSuc(ByteArray& bytes);
  static void SoulStoneRecast(ByteArray& bytes);

  std::array<int, kCells> cellLevels_{};
  std::map<int, SoulStoneSuitStageVO> stages_;  // by suit; made on first use
};

}  // namespace G

#pragma once

#include <map>

#include "config/define/CommonEnum.h"
#include "features/equipment/EquipPowerVO.h"
#include "features/items/ItemVO.h"
#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "net/Asked.h"

namespace msg {
struct S2CGemCompose;
struct S2CGemToSlot;
struct S2CGemUnload;
struct S2CMingPan;
struct S2CMingPanResolve;
struct S2CMingPanUpLevel;
}  // namespace msg

namespace G {

struct EquipBuildPo;
struct EquipGroupVO;
struct EquipWashVO;
struct IdNumberVo;
struct MingPanLevelPo;

// The steps of a worn piece, as requests and replies name them.
struct EquipUpType {
  enum : int { Shown = -1, Star, Quality, Tier, Wash, Keep, Refine };
};

// How the player's equipment and fate plates have grown, and whether they can grow further. The pieces themselves are
// in the item store. `type` is a position wherever nothing else is said.
class EquipProxy : public GameProxy, public IDataModel {
 public:
  using Amounts = List<Ptr<IdNumberVo>>;
  static constexpr int kFirstShown = static_cast<int>(CommonEnum::EquipmentSubType::Helmet);
  // Better pieces can be washed and refined, and none is made for their position.
  static constexpr int kBestCommonQuality = 4;

  static EquipProxy& Instance() { return Module<EquipProxy>(); }
  void Init() override;
  void Reset() override;

  // What the item messages leave for the windows.
  std::vector<TempEquipPowerVO> tempEquipPower;  // in the order of their turns
  std::map<int, Ptr<ItemVO>> oldItemVo;          // by slot, as they were before their last update
  int equipUpType = 0;                           // of the last reply, until a window has shown it
  Asked<> refining;                              // until then nobody knows whether more is needed

  // What the windows have selected.
  std::vector<EquipPowerVO> ListTempEquipPower;
  int CurRefineType = 0;
  Ptr<EquipWashVO> CurWashVO;
  int qualityUpIdx = kFirstShown, levelUpIdx = kFirstShown;

  // What is worn.
  static Ptr<ItemVO> GetEquipInUse(int type);
  static bool CheckEquipInUse(int type, bool isShowPopTips);
  static int GetEquipQualityInUse(int type);  // 0 for nothing
  static bool IsMyEquip(const Ptr<ItemVO>& item);

  // Enhancing.
  const std::vector<Ptr<EquipPowerVO>>& ListEquipPower() const { return _listEquipPower; }
  Ptr<EquipPowerVO> GetEquipPowerVO(int type) const;
  void SetEquipPowerVO(int type, int lv);
  // Empty for a position or level that doesn't exist.
  static Cell GetCost(int type, int lv);
  static Cell GetAttr(int type, int lv);
  static Cell GetExtra(int type, int lv);
  static bool HaveExtra(int type);
  static void SetStageList(int type, std::vector<EquipPowerVO>& list);  // the levels at which the extra reward grows
  bool HaveEquipPower(int type) const;
  void RequestPower(int type) const;
  void RequestAutoPower(int type);

  // Refining. The server's lists of entries may be shorter than expected: a missing place is an empty one.
  static EquipmentAttributeVO EntryAt(const ItemVO::Attributes& entries, int idx);
  static int GetRefineLvByType(int type);  // 0 for nothing
  int GetOldEntryValue(int index, int idx) const;
  static int EntryCap(const EquipmentAttributeVO& entry, int tier);
  static bool IsMaxLv(const Ptr<ItemVO>& item);
  static Amounts GetRefineCost(int itemId);
  static bool RefineCostEnough(int itemId, bool isShowNeedTips);
  bool CanEquipRefine(int type) const;
  bool CheckRefine() const;  // of the selected position; a tip tells why not
  bool RequestRefine();      // false when there is nothing to refine or to pay with

  // Washing.
  int MaxQuality() const;  // of all entries
  // 1 when the washed entry is better than the one in its place, 0 when as good, -1 when worse or missing.
  static int IsUpForTempEntryQuality(const EquipWashVO& wash, int idx);
  static std::optional<ItemVO::Attributes> GetListWash(int type);  // none for nothing
  static Amounts GetWashCost(int itemId);
  static bool WashCostEnough(int itemId, bool isShowNeedTips);
  bool CanEntryWash(int type, const EquipmentAttributeVO& entry) const;
  bool CanEquipWash(int type) const;

  // Stars, quality and tier.
  static Amounts GetQualityUpCostItem(const Ptr<ItemVO>& item);
  static bool QualityUpCostEnough(const Ptr<ItemVO>& item);
  static bool CanQualityUp(int type);
  static Amounts GetLevelUpCostItem(const Ptr<ItemVO>& item);
  static bool LevelUpCostEnough(const Ptr<ItemVO>& item);
  static bool CanLevelUp(int type);

  // Making.
  static std::vector<Row<EquipBuildPo>> GetBuildPos();  // the recipes of the role's clan, by position and tier
  static std::vector<Row<EquipBuildPo>> GetBuildPosByType(int type);
  static bool CanEquipMade(Row<EquipBuildPo> recipe);
  static bool CanEquipMade();

  static void UpdateRedPoint();
  static void UpdateRedPoint(int itemId);  // if its kind can be a material

  // Fate plates.
  const std::vector<Ptr<EquipGroupVO>>& GetListEquipGroup() const { return _listEquipGroup; }
  Ptr<EquipGroupVO> GetEquipGroupByType(int group) const;
  void SetPart(int group, int part, int lv);
  static int GetMaxMingPanLv();
  static Row<MingPanLevelPo> GetMingPanLevelPo(int group, int lv);
  static Amounts GetMingPanCost(int group, int part, int lv);  // of the level after `lv`; none at the highest
  static Amounts GetGroupAttr(int group, int attrType, int lv);
  static int GetAttrTypeByCount(int count);
  static std::string GetGroupNameByType(int group);
  static std::string GetPartNameByType(int part);
  static std::string GetAttrTypeName(int attrType);
  int GetEquipGroup() const { return _equipGroup; }
  void SetEquipGroup(int group) { _equipGroup = group; }
  int GetCurPart() const { return _part; }
  void SetCurPart(int part) { _part = part; }
  void RequestGroupInfo();
  void RequestPositions();  // their levels and gems, which the server also tells unasked
  void RequestUpgradePart(int group, int part) const;
  void RequestDetachPart(int group, int part) const;
  bool CanGroupPart(int group) const;
  static void UpdateGroupRedPoint();

 private:
  static Cell LevelColumn(std::span<Cell EquipPowerPo::*const> columns, int type, int lv);
  static std::optional<int> FirstLacking(Cell cost);
  static bool CanGrowEntries(int type);
  static int EntryQuality(const EquipmentAttributeVO& entry);
  void ResetGroups();

  // The slots themselves come with the item messages, so two of these have nothing to do.
  void OnGemToSlot(const msg::S2CGemToSlot&) {}
  void OnGemUnload(const msg::S2CGemUnload&) {}
  void OnGemCompose(const msg::S2CGemCompose& reply);
  void ResponseGroupInfo(const msg::S2CMingPan& plates);
  void ResponseUpgradePart(const msg::S2CMingPanUpLevel& reply);
  void ResponseDetachPart(const msg::S2CMingPanResolve& reply);

  std::vector<Ptr<EquipPowerVO>> _listEquipPower;
  float click1KeyTime = 0;
  float nextRefineTime_ = 0;
  mutable int maxQuality = 0;  // until it is first asked for
  std::vector<Ptr<EquipGroupVO>> _listEquipGroup;
  int _equipGroup = 0, _part = 0;
};

}  // namespace G

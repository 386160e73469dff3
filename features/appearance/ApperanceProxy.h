#pragma once

#include <set>

#include "features/appearance/ApperanceFragmentVO.h"
#include "features/appearance/ApperanceKind.h"
#include "framework/GameFacade.h"
#include "util/OrderedMap.h"

namespace msg {
struct AppearanceMsg;
struct S2CAppearance;
struct S2CAppearanceActive;
struct S2CAppearanceDebrisUpLv;
struct S2CAppearanceEditShow;
struct S2CAppearanceShow;
struct S2CAppearanceUpLv;
struct S2CDressList;
}  // namespace msg

namespace G {

struct AppearanceDebrisPo;
struct AppearancePo;
struct DressPo;
struct ItemVO;
struct MountsStarPo;

// One entry of the list of looks; as a `Ptr`, the body of "UPDATE_SELECT_HUAXING" and "UPDATE_HUAXING_ACTIVE".
struct DressSVO {
  Row<DressPo> dressPo;
  bool isActive = false, isRedPoint = false;
  bool isSelected = false;  // in the window
};

// What a look asks for before it is unlocked.
struct UnLockCondition {
  enum : int { kItem = 1, kMarry = 3, kLevel = 8 };
  int type = -1;
  int param1 = -1, param2 = -1;  // the item and its count, or the level
};

// One kind of appearance as the server last sent it: its level, its slots of fragments, and its looks with their
// stars. Each kind hears all replies and takes its own.
class ApperanceProxy : public GameProxy, public IDataModel {
 public:
  using Attributes = std::vector<LevelUpAttribute>;

  static std::array<ApperanceProxy*, 3> Kinds();
  static ApperanceProxy& OfLook(const DressPo& look);

  void Init() override;
  void Reset() override;
  static void SendC2SAppearance();  // for all kinds

  const ApperanceKind& kind;

  // The level. Only the server raises it.
  int Level() const { return state_.level; }
  bool IsReachMaxLevel() const { return Level() >= Tables().maxLevel; }
  int totalExp() const;
  int Exp() const { return totalExp() - ExpOf(Level()); }
  int LevelExp() const;                                    // at the top, that of the last step
  std::vector<Row<NewItemPo>> GetUpgradeItemInfo() const;  // none in the place of an unknown item
  static int ItemCount(int itemId);
  const OrderedMap<int, int>& passiveSkillLockInfo() const { return Tables().passiveSkills; }  // skill, level
  Attributes GetNextLevelAddAttributes() const;
  bool UseUpgradeItem(int itemId) const;  // up to the next level; false when nothing is asked for
  void UseAllItem() const;                // up to the top
  void AfterUpgradeItemUse() const;

  // Fragments.
  std::vector<int> FragmentIndex() const;  // the slots, ascending
  ApperanceFragmentVO GetFragment(int subType) const;
  void UseFrag(int subType) const;

  // Looks.
  bool IsShow() const { return state_.isShow; }
  int DefaultDressId() const { return Tables().defaultDressId; }
  int HuaXingId() const;  // that is worn; the default in place of none and of an unknown one
  std::vector<Ptr<DressSVO>> GetHuaXingList() const;  // by quality
  static std::optional<UnLockCondition> GetUnlockCondition(const DressPo& look, int type);
  int LookOfItem(int itemId) const;  // the first that it unlocks, or 0
  void useUnLockItem(int huaXingId) const;
  void equipHuaXingRequest(int huaXingId) const;
  void SendC2SAppearanceEditShow(bool isShow) const;

  // Stars. The row of a star holds its bonus and the cost of the next.
  int GetStar(int id) const;
  Row<MountsStarPo> GetMountsStarPo(int id, int star) const;
  bool CheckStarCost(int id) const;
  void RequestStar(int id) const;

  // Whether the item is one of the kind's. None is before the kind's first use.
  bool isFragment(int itemId) const { return tables_ && tables_->fragItemIds.contains(itemId); }
  bool isHuaXing(int itemId) const { return tables_ && tables_->huaXingItemIds.contains(itemId); }

  // What it is all worth.
  static Attributes TotalOfLooks();  // of all kinds
  Attributes TotalOfFragments() const;
  static int PowerOf(Cell attributes);
  int GetLvPower() const;
  int GetFragmentPower() const;
  int GetHuaXingPower() const;
  int GetBattlePower(int id) const;  // of one look; 0 without a star
  int getHandbookPowerNow() const;
  static int GetTotalBattlePower();

  // Red points.
  bool IsRedPoint() const;  // of the level and the fragments
  bool huaXingRedPoint() const { return !state_.redLooks.empty(); }
  bool handBookRedPoint() const;
  void UpdateRedPointByItem(int itemId);

 protected:
  explicit ApperanceProxy(const ApperanceKind& ofKind) : kind(ofKind) {}

 private:
  // The kind's rows; the looks are those of the role's clan.
  struct KindTables {
    std::map<int, Row<AppearancePo>> levels;
    int maxLevel = 0;
    OrderedMap<int, int> passiveSkills;
    std::map<int, std::map<int, Row<AppearanceDebrisPo>>> fragments;  // by slot and level
    OrderedMap<int, Row<DressPo>> looks;
    int defaultDressId = 0;
    std::map<std::pair<int, int>, Row<MountsStarPo>> stars;  // by look and star
    std::set<int> upgradeItemIds, fragItemIds, huaXingItemIds, starItemIds;

    void ReadLevels(int typeId);
    void ReadFragments(int typeId);
    void ReadLooks(int typeId);
    void ReadStars();
  };

  struct State {
    int level = 0, huaXingId = 0;
    bool isShow = false;
    std::map<int, int> fragmentUseCount, starDic;
    std::set<int> unLockSituation;
    bool levelUpRedPoint = false, fragmentRedPoint = false;
    std::set<int> redLooks;

    bool operator==(const State&) const = default;
  };

  const KindTables& Tables() const;
  void Announce(const NoteName<>& name) const { SendNotification(name, nullptr, kind.Message); }
  template <class Body>
  void Announce(const NoteName<Body>& name, const Body& body) const {
    SendNotification(name, body, kind.Message);
  }

  Cell AttributeOfLevel(int level) const;
  int ExpOf(int level) const;  // with which it begins
  int SendUse(const ItemVO& stack, int missingExp) const;
  Cell AttributeOfFragment(int subType, int level) const;
  static bool IsFree(const DressPo& look);
  Ptr<DressSVO> EntryOf(Row<DressPo> look) const;
  Cell AttributeOfStar(int id) const;
  int PowerOfLook(int id) const;
  void AddLookTo(Attributes& total, const DressPo& look) const;

  bool CanGrow(const DressPo& look) const;
  void UpdateLevelUpRedPoint();
  void UpdateFragmentRedPoint();
  void UpdateHuaXingRedPoint();

  void ResponseS2CAppearance(const msg::S2CAppearance& record);
  void Apply(const msg::AppearanceMsg& entry);
  void ResponseS2CAppearanceUpLv(const msg::S2CAppearanceUpLv& risen);
  void ResponseS2CAppearanceDebrisUpLv(const msg::S2CAppearanceDebrisUpLv& risen);
  void ResponseS2CAppearanceEditShow(const msg::S2CAppearanceEditShow& switched);
  void unlockHuaXing(const msg::S2CAppearanceActive& unlocked);
  void equipHuaXing(const msg::S2CAppearanceShow& worn);
  void OnStars(const msg::S2CDressList& dresses);

  State state_;
  mutable std::optional<KindTables> tables_;  // made on first use
};

class FashionProxy : public ApperanceProxy {
 public:
  static FashionProxy& Instance() { return Module<FashionProxy>(); }
  FashionProxy() : ApperanceProxy(ApperanceKind::kFashion) {}
};

class WeaponDecorationProxy : public ApperanceProxy {
 public:
  static WeaponDecorationProxy& Instance() { return Module<WeaponDecorationProxy>(); }
  WeaponDecorationProxy() : ApperanceProxy(ApperanceKind::kWeaponDecoration) {}
};

// The wings.
class DazzleProxy : public ApperanceProxy {
 public:
  static DazzleProxy& Instance() { return Module<DazzleProxy>(); }
  DazzleProxy() : ApperanceProxy(ApperanceKind::kDazzle) {}
};

}  // namespace G

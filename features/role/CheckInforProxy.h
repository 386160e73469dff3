#pragma once

#include <optional>

#include "features/items/ItemVO.h"
#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"

namespace msg {
struct S2CFindRoleData;
}

namespace G {

struct EquipGroupVO;

// One of the things that a viewed role has.
struct CheckInforItem {
  enum class Kind { OuterArt = 1, InnerArt, Pet, Mount, Fashion, WeaponLook, WingLook };

  Kind type = Kind::OuterArt;
  int id = 0;
  int level = 0;  // of a martial art
  int stars = 0;
  int place = 0;  // of a pet, from 1
};

// Another player's role, as the server has described it.
class CheckInforEntryVO {
 public:
  explicit CheckInforEntryVO(const Ptr<msg::S2CFindRoleData>& data);

  const Ptr<msg::S2CFindRoleData> roleData;

  int GetAttributeValueByType(int type) const;    // 0 for one that it lacks
  std::vector<Ptr<ItemVO>> GetlistEquip() const;  // the `index` of each is its position
  std::vector<Ptr<CheckInforItem>> GetList(CheckInforItem::Kind kind) const;
  Ptr<EquipGroupVO> GetEquipGroupByType(int groupType) const;  // or none
  int GetSuitRank(int type, int subType, int pos) const;
  int rideHorse() const;  // the mount, or its skin

 private:
  std::vector<Ptr<EquipGroupVO>> _listEquipGroup;
};

// The role that the player looks at. While `OpenFlag` is 1, the windows of other features show it in place of the own.
class CheckInforProxy : public GameProxy, public IDataModel {
 public:
  static CheckInforProxy& Instance() { return Module<CheckInforProxy>(); }
  void Init() override;
  void Reset() override;

  int OpenFlag = 0;
  Ptr<G::CheckInforEntryVO> CheckInforEntryVO;

  void RequestEntryInfo(std::int64_t roleId);
  bool IsCheckInfor() const { return OpenFlag == 1 && CheckInforEntryVO; }
  int GetSuitRank(int type, int subType, int pos) const;  // of the viewed role, or else of the own

 private:
  void OnRoleData(const Ptr<msg::S2CFindRoleData>& data);

  std::optional<std::int64_t> awaitedRole_;
};

}  // namespace G

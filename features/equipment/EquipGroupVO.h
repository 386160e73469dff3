#pragma once

#include <map>

#include "util/OrderedMap.h"

namespace G {

struct IdNumberVo;
struct MingPanLevelPo;

struct EquipGroupType {
  enum : int { Ren = 1, Di, Tian };
};

struct EquipGroupPartType {
  enum : int { Kai = 1, Xiu, Sheng, Shang, Du, Jing, Si, Surprise };
};

// One part of a fate plate.
struct EquipGroupPartVO {
  int groupType = 0;
  int partType = 0;
  int lv = 0;

  Row<MingPanLevelPo> GetPo(int level) const;
  List<Ptr<IdNumberVo>> GetCost() const;  // of the next level; none at the highest
  std::string GetPartName() const;
};

// A set: the parts of a group that share a level, and what they give.
struct EquipGroupAttr {
  int lv = 0;
  int type = 0;  // the tier: 2, 4, 6 or 8
  List<Ptr<IdNumberVo>> attr;
  std::vector<int> listPart;

  std::string GetAttrTypeName() const;
};

// One of the three fate plates, of the player or of another role.
struct EquipGroupVO {
  int groupType = 0;
  OrderedMap<int, Ptr<EquipGroupPartVO>> _dicPart;

  void IniPart();
  void SetPart(int group, int partType, int lv);
  Ptr<EquipGroupPartVO> GetPart(int partType) const;
  std::string GetGroupName() const;

  // The number of parts by level.
  OrderedMap<int, int> GetGroup() const;  // without level 0
  std::map<int, int> GetSortedGroup() const;
  std::vector<int> GroupPartByLv(int lv) const;

  std::vector<EquipGroupAttr> GetActiveAttr() const;
  static std::vector<EquipGroupAttr> GetConfigAttr(const EquipGroupPartVO& part);  // all tiers of its level
  static List<Ptr<IdNumberVo>> GetAttr(int group, int attrType, int lv);
  bool IsAttrTypeActive(int type) const;
  bool IsAttrTypeActiveByPart(int type, int part) const;
  bool IsPartActive(int part) const { return GetActiveAttrCount(part) > 0; }
  bool IsPartActiveInSameGroup(int part1, int part2) const;
  int GetActiveAttrCount(int part) const;  // the size of its set, 0 without one

  // For `StableSort`: the highest level first; `SortAttr` puts the active tiers before all others.
  static int SortActiveAttr(const EquipGroupAttr& a, const EquipGroupAttr& b) { return b.lv - a.lv; }
  int SortAttr(const EquipGroupAttr& a, const EquipGroupAttr& b) const;

  // What the window of the fate plates has selected.
  static int GetSelectGroup();
  static int GetSelectPart();

 private:
  static constexpr int kSmallestSet = 2;
};

}  // namespace G

#pragma once

#include "ui/lists/BaseTreeNodeData.h"

namespace G {

struct TeamPo;
class TeamTargetCatalogVO;

// A row of a target tree: a catalog, or a target in it.
class ITeamTargetNode {
 public:
  virtual ~ITeamTargetNode() = default;

  virtual int GetID() const = 0;
  virtual std::string GetCatalogName() const = 0;
  virtual std::string GetTagName() const = 0;
  virtual std::string GetTargetActiveName() const = 0;
  virtual int GetGroupID() const = 0;
  virtual int GetShowMinLevel() const = 0;
  virtual int GetShowMaxLevel() const = 0;
  virtual bool GetEnable() const = 0;
  bool GetIsSelect() const { return m_IsSelect; }
  void SetIsSelect(bool value) { m_IsSelect = value; }

 private:
  bool m_IsSelect = false;
};

// An activity or dungeon that a team can form for.
class TeamTargetVO : public ITeamTargetNode {
 public:
  explicit TeamTargetVO(Row<TeamPo> row = {}) : PO(row) {}

  Row<TeamPo> PO;

  int GetID() const override;
  std::string GetCatalogName() const override;
  std::string GetTagName() const override;
  std::string GetTargetActiveName() const override;
  int GetGroupID() const override;
  int GetShowMinLevel() const override;
  int GetShowMaxLevel() const override;
  bool GetEnable() const override;  // at the role's level

  void SetParent(const Ptr<TeamTargetCatalogVO>& parent) { m_Parent = parent.Shared(); }
  Ptr<TeamTargetCatalogVO> GetParent() const { return Ptr<TeamTargetCatalogVO>(m_Parent.lock()); }

 private:
  std::weak_ptr<TeamTargetCatalogVO> m_Parent;  // it owns its children
};

// A group of targets. Its children are `Ptr<TeamTargetVO>`.
class TeamTargetCatalogVO : public BaseTreeNodeData, public ITeamTargetNode {
 public:
  static constexpr int kId = std::numeric_limits<int>::min();  // tells a catalog from a target

  TeamTargetCatalogVO(int groupID, std::string name) : m_GroupID(groupID), m_TargetName(std::move(name)) {}

  int m_GroupID;
  std::string m_TargetName;
  bool m_IsExpand = false;

  int GetID() const override { return kId; }
  std::string GetCatalogName() const override { return m_TargetName; }
  int GetGroupID() const override { return m_GroupID; }
  bool GetEnable() const override { return true; }
  Ptr<TeamTargetVO> GetChild(int id) const;

  std::string GetTagName() const override { Unsupported(); }
  std::string GetTargetActiveName() const override { Unsupported(); }
  int GetShowMinLevel() const override { Unsupported(); }
  int GetShowMaxLevel() const override { Unsupported(); }

 private:
  [[noreturn]] static void Unsupported() { throw Fault("not implemented"); }
};

// The targets of one activity, which differ by a tag such as the difficulty.
class TeamTargetVOUnion {
 public:
  std::vector<Ptr<TeamTargetVO>> m_ListUnion;
  int SelectIndex = 0;
  bool m_IsSelect = false;

  void Add(Ptr<TeamTargetVO> target) { m_ListUnion.push_back(std::move(target)); }
  std::string GetTargetActiveName() const { return At(0)->GetTargetActiveName(); }
  int GetGroupID() const { return At(0)->GetGroupID(); }
  Ptr<TeamTargetVO> GetSelectTargetVO() const { return At(SelectIndex); }
  int GetTargetIndexByTargetID(int targetID) const;  // or -1
  std::vector<std::string> GetSmallTargetName() const;

 private:
  const Ptr<TeamTargetVO>& At(int index) const;
};

// A chosen target and a range of levels.
struct TeamTargetSelectVO {
  enum class From { Plat, Self };  // made of a target alone, or with levels

  static constexpr int kAnyTarget = 0;
  static constexpr int kLowestLevel = 1, kHighestLevel = 100;

  TeamTargetSelectVO() : TeamTargetSelectVO(kAnyTarget, kLowestLevel, kHighestLevel) {}
  explicit TeamTargetSelectVO(int targetID) : TargetID(targetID), m_From(From::Plat) {}
  TeamTargetSelectVO(int targetID, int minLv, int maxLv) { Update(targetID, minLv, maxLv); }

  int TargetID = kAnyTarget, MinLv = 0, MaxLv = 0;
  From m_From = From::Self;

  bool operator==(const TeamTargetSelectVO&) const = default;

  void Update(int targetID) { TargetID = targetID; }
  // Keeps no level above the highest that a role can reach. True when what is asked differs from what was kept.
  bool Update(int targetID, int minLv, int maxLv);

  Row<TeamPo> PO() const;
  std::string GetTargetName() const;
  std::string GetLevelString() const { return LevelRange(MinLv, MaxLv); }
  static std::string LevelRange(int minLv, int maxLv);
};

}  // namespace G

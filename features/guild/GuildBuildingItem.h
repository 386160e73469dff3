#pragma once

#include "util/Names.h"

namespace G {

struct GuildBuildingPo;

// How far guild skills go at one level of the guild.
struct EffectParamStruct {
  int Value0 = 0;  // the highest type that is open
  int Value1 = 0;  // the highest level that can be learnt
};

// The lists in the row of a guild building. Their entry n - 1 belongs to level n; those of an unknown building are
// empty.
class GuildBuildingItem {
 public:
  static constexpr int kMainHall = 1, kSkills = 2;

  explicit GuildBuildingItem(int id);

  Row<G::GuildBuildingPo> GuildBuildingPo() const { return _guildBuildingPo; }
  std::vector<int> CostGolds() const;                  // of the step to the next level
  std::vector<int> NeedBuildingLvs() const;            // that the step takes of other buildings
  std::vector<int> EffectParam() const;                // of any building but that of the skills
  std::vector<EffectParamStruct> SkillLimits() const;  // the effect of that one
  std::vector<int> Descriptions() const;               // text ids
  int DescriptionsCount() const { return static_cast<int>(Descriptions().size()); }
  Str GetDescriptionStringByIndex(int index) const;

 private:
  const G::GuildBuildingPo& Columns() const;

  Row<G::GuildBuildingPo> _guildBuildingPo;
};

}  // namespace G

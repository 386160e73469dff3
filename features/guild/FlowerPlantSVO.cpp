/*
 * Checks a garden plant's seed against the config table and searches its thefts for a role.
 */
#include "features/guild/FlowerPlantSVO.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GuildplantPo.h"
#include "util/Format.h"

namespace G {

void FlowerPlantSVO::SetSeedID(int id) {
  if (!Find<GuildplantPo>(id)) throw Fault(Format("guildplant xml error    {0}", id));
  seedId_ = id;
}

void FlowerPlantSVO::Update(const FlowerPlantSVO& other) {
  // Checked before the copy, so an unknown seed throws while this plant is still unchanged.
  SetSeedID(other.seedId_);
  *this = other;
}

bool FlowerPlantSVO::HasStealInfo(std::int64_t roleId) const {
  // Whole ids are compared as text, so role 12 isn't found in an entry of role 123.
  const std::string thief = Format("{0}", roleId);
  return std::ranges::any_of(StringUtil::SplitToList1(StealInfo),
                             [&](const auto& theft) { return theft.at(0) == thief; });
}

}  // namespace G

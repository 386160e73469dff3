/*
 * Splits the text columns of one building's row into lists, anew on each call, so a loop does
 * better to keep the result than to ask again.
 */
#include "features/guild/GuildBuildingItem.h"

#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GuildBuildingPo.h"
#include "util/IdNumberVo.h"

namespace G {

GuildBuildingItem::GuildBuildingItem(int id) : _guildBuildingPo(Find<G::GuildBuildingPo>(id)) {}

std::vector<int> GuildBuildingItem::CostGolds() const { return StringUtil::SplitInt1(Columns().costGold); }

std::vector<int> GuildBuildingItem::NeedBuildingLvs() const { return StringUtil::SplitInt1(Columns().needBuildingLv); }

std::vector<int> GuildBuildingItem::EffectParam() const { return StringUtil::SplitInt1(Columns().effectParam); }

// Reads the same column as EffectParam, but as pairs: 2 with 10 opens types up to 2 and levels up
// to 10.
std::vector<EffectParamStruct> GuildBuildingItem::SkillLimits() const {
  std::vector<EffectParamStruct> limits;
  for (const auto& pair : StringUtil::BuildIdNumberVoList(Columns().effectParam)) {
    limits.push_back({.Value0 = pair->id, .Value1 = pair->num});
  }
  return limits;
}

std::vector<int> GuildBuildingItem::Descriptions() const { return StringUtil::SplitInt1(Columns().description); }

Str GuildBuildingItem::GetDescriptionStringByIndex(int index) const {
  // The index counts from 0 and must be below DescriptionsCount(), as at() throws beyond it.
  return KLocalization::GetLocalString(Descriptions().at(index));
}

const GuildBuildingPo& GuildBuildingItem::Columns() const {
  // It is static because a reference to it is returned and must outlive the call.
  static const G::GuildBuildingPo blank;
  return _guildBuildingPo ? *_guildBuildingPo : blank;
}

}  // namespace G

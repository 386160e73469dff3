/*
 * Answers what the guild can build and what the player can learn, from the config tables and the
 * current state. The guild's level, which is its building1Lv, selects the entry of a building's
 * cost or limit list, and those lists count from 1. The skill checks build on one another: the red
 * point asks IsUpSkillByPo about the player's present row of each type, and that asks for the
 * unlock, the level cap and the cost in turn.
 */
#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GuildBuildingPo.h"
#include "config/records/InternalForcePo.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/GangPowerProxy.h"
#include "features/guild/GangProxy.h"
#include "features/items/ItemVO.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/RoleAttributeType.h"
#include "util/Format.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

std::optional<int> GangProxy::GetBuildingCost(int buildingId, int lv) const {
  const auto costs = GetGuildBuildingItem(buildingId).CostGolds();
  const int level = lv == 0 ? GuildLevel() : lv;
  // With three costs, levels 1 to 3 have one and level 4 has none. Level 0, a guild without a
  // record, has none either.
  if (level < 1 || level > std::ssize(costs)) return std::nullopt;
  return At1(costs, level);
}

bool GangProxy::isUpgrade() const {
  // The record must be checked before its gold is read below, as the role can have a guild id
  // without it.
  if (!IsJoinGuild() || !gangVO) return false;
  if (!GangPowerProxy::Instance().HavePowerHero(GangPowerProxy::POWER_GUILD_LEVEL_UP)) return false;
  const auto cost = GetBuildingCost(GuildBuildingItem::kMainHall);
  // Gold equal to the cost is enough, but at maxLv the answer is no however much there is.
  return cost && GuildLevel() < Find<GuildBuildingPo>(GuildBuildingItem::kMainHall)->maxLv && gangVO->gold >= *cost;
}

EffectParamStruct GangProxy::SkillLimit(int guildLevel) {
  return At1(GetGuildBuildingItem(GuildBuildingItem::kSkills).SkillLimits(), guildLevel, EffectParamStruct{});
}

// Gives 0 for a type that the table doesn't have.
int GangProxy::GetMaxSkillLevelByType(int type) {
  int most = 0;
  for (const auto row : All<InternalForcePo>()) {
    if (row->type == type) most = std::max(most, row->lv);
  }
  return most;
}

// A type without a row for the player's level is left out.
std::vector<Row<InternalForcePo>> GangProxy::GetInternalForcePos() {
  return Where(All<InternalForcePo>(),
               [](auto row) { return row->lv == GangMessageProxy::Instance().GetGuildSkillLevel(row->type); });
}

List<Ptr<ItemVO>> GangProxy::GetGuildSkillCost(int type, int level) {
  const auto contribution = New<ItemVO>(ItemVO{.itemId = ResourcePointType::GAMGCONTRIBUTION});
  const auto copper = New<ItemVO>(ItemVO{.itemId = ResourcePointType::COPPER});
  const auto skill =
      FirstWhere(All<InternalForcePo>(), [&](auto row) { return row->type == type && row->lv == level; });
  if (skill && !skill->lvUpCost.Empty()) {
    // The table's cost must list contribution first and copper second, since the amounts are taken
    // by place and the ids in it are ignored.
    const auto cost = StringUtil::BuildIdNumberVoList(skill->lvUpCost);
    contribution->num = cost.at(0)->num;
    copper->num = cost.at(1)->num;
  }
  return {contribution, copper};
}

int GangProxy::GuildSkillUnLock(Row<InternalForcePo> po) const {
  // Any skill needs a guild of at least level 1, so without one that is the level to name.
  if (GuildLevel() < 1) return 1;
  if (SkillLimit(GuildLevel()).Value0 >= po->type) return 0;
  const auto limits = GetGuildBuildingItem(GuildBuildingItem::kSkills).SkillLimits();
  // Value0 is the highest type open at a level, and the first level to reach the type is the one
  // wanted. With Value0 of 1, 1, 2 over levels 1 to 3, a level 1 guild asking for type 2 finds
  // index 2 and gets level 3.
  const auto opening = std::ranges::find(limits, po->type, &EffectParamStruct::Value0);
  return opening == limits.end() ? 0 : static_cast<int>(opening - limits.begin()) + 1;
}

bool GangProxy::IsUpSkillByPo(Row<InternalForcePo> po) const {
  // The next level is looked up as the next id, so the table has to number the levels of a type
  // one after another.
  const auto next = Find<InternalForcePo>(po->id + 1);
  if (GuildSkillUnLock(po) != 0 || !next) return false;
  // Value1 caps the skill's level at this guild level, and it is the level to be learnt that must
  // fit under it.
  if (SkillLimit(GuildLevel()).Value1 < next->lv) return false;
  // The cost stands in the row of the present level, not in that of the next.
  return std::ranges::all_of(*GetGuildSkillCost(po->type, po->lv), [](const auto& cost) {
    return ResourcePointProxy::Instance()->getPoint(cost->itemId) >= cost->num;
  });
}

bool GangProxy::IsRedPointSkill() const {
  return IsJoinGuild() && gangVO &&
         std::ranges::any_of(GetInternalForcePos(), [this](auto skill) { return IsUpSkillByPo(skill); });
}

std::string GangProxy::GetEffectParam(Row<InternalForcePo> po) {
  constexpr std::string_view kHundredthsOfPercent = "2";
  if (po->effectParam.Empty()) return {};
  std::vector<std::string> lines;
  for (const auto& bonus : StringUtil::SplitToList1(po->effectParam)) {
    const std::string name = RoleAttributeType::GetRoleAttributeNameByTypeId(text::Int(bonus.at(0)));
    // A bonus is a type id, a kind and an amount. For kind "2" an amount of 250 becomes 250 /
    // 100.0 = 2.5 and shows as "+2.5%"; for other kinds it shows as "+250". Dividing by a double
    // keeps the fraction.
    const std::string value =
        bonus.at(1) == kHundredthsOfPercent ? Format("{0:0.0}%", text::Int(bonus.at(2)) / 100.0) : bonus.at(2);
    lines.push_back(ColorUtil::ColorText("323232FF", name) + "：" + ColorUtil::ColorText("2D9405FF", "+" + value));
  }
  return text::Join(lines, "\n");
}

}  // namespace G

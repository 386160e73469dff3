/*
 * Looks up attributes by id for their name, description and percentage flag, wraps texts in colour
 * tags, and turns attribute values into battle power. An id without a row yields an empty text,
 * false or a rate of 0 instead of an error, so callers needn't check first.
 */
#include "features/role/RoleAttributeType.h"

#include "config/helpers/StringUtil.h"
#include "config/records/AttributePo.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {

// Id 0 has no name even if the table holds such a row.
std::string RoleAttributeType::GetRoleAttributeNameByTypeId(int attributeTypeId) {
  const auto attribute = Find<AttributePo>(attributeTypeId);
  return attributeTypeId != 0 && attribute ? attribute->name().Text() : "";
}

std::string RoleAttributeType::GetRoleAttributeDescripByTypeId(int attributeTypeId) {
  const auto attribute = Find<AttributePo>(attributeTypeId);
  return attribute ? attribute->descrip().Text() : "";
}

bool RoleAttributeType::GetRoleAttributeIsPercentByTypeId(int attributeTypeId) {
  const auto attribute = Find<AttributePo>(attributeTypeId);
  return attribute && attribute->isPercent == 1;
}

std::string RoleAttributeType::MainAttriChangeColor(std::string_view txt) {
  return Format("<color=#9E541D>{0}</color>", txt);
}

std::string RoleAttributeType::OtherAttriTitleChangeColor(std::string_view txt) {
  return Format("<color=#1851a6>{0}</color>", txt);
}

std::string RoleAttributeType::OtherAttriValueChangeColor(std::string_view txt) {
  return Format("<color=#1c2832>{0}</color>", txt);
}

// The clan counts from 1, so clan 1 reads the first rate. A missing or unreadable one counts as 0.
float RoleAttributeType::GetRate(int attributeTypeId, int clan) {
  const auto attribute = Find<AttributePo>(attributeTypeId);
  if (!attribute || !attribute->battlePowerParamArr()) return 0;
  return text::Float(At1(*attribute->battlePowerParamArr(), clan, ""), 0);
}

int RoleAttributeType::GetBattlePower(Cell attr, int clan) {
  return GetBattlePower(StringUtil::BuildIdNumberVoList(attr), clan);
}

int RoleAttributeType::GetBattlePower(const List<Ptr<IdNumberVo>>& list, int clan) {
  if (!list) return 0;
  float power = 0;
  for (const auto& attribute : list) power += GetRate(attribute->id, clan) * static_cast<float>(attribute->num);
  return ToInt(power);
}

// The cast keeps the fraction: 1250 with a per of 100 becomes 12.5, where integer division would
// give 12.
std::string AttributeText(int id, std::int64_t value, std::string_view percent, int per) {
  if (!RoleAttributeType::GetRoleAttributeIsPercentByTypeId(id)) return std::to_string(value);
  return FormatArg(static_cast<double>(value) / per).Print(percent) + "%";
}

}  // namespace G

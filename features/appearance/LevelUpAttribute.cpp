/*
 * Pairs an attribute's present value with its gain and turns the pair into coloured text.
 * GetAddAttributes builds the list from two cells through LineOf; the GetDescri methods then
 * colour the numbers, and Named puts the attribute's name in front.
 */
#include "features/appearance/LevelUpAttribute.h"

#include "config/Entries.h"
#include "config/helpers/ColorUtil.h"
#include "features/role/RoleAttributeType.h"
#include "util/Format.h"
#include "util/IdNumberVo.h"

namespace G {

std::vector<LevelUpAttribute> LevelUpAttribute::GetAddAttributes(Cell now, Cell next) {
  std::vector<LevelUpAttribute> lines;
  for (const auto& pair : ReadEntries<IdNumberVo>(now)) LineOf(lines, pair.id).nowValue = pair.num;
  // From "1|100,2|50" and "1|120,3|10" come three lines: 1 with 100 and 20, 2 with 50 and 0, 3
  // with 0 and 10.
  for (const auto& pair : ReadEntries<IdNumberVo>(next)) {
    LevelUpAttribute& line = LineOf(lines, pair.id);
    line.addValue = pair.num - line.nowValue;
  }
  return lines;
}

LevelUpAttribute& LevelUpAttribute::LineOf(std::vector<LevelUpAttribute>& lines, int id) {
  const auto line = std::ranges::find(lines, id, &LevelUpAttribute::id);
  // Adding a line can move the vector's storage, so use a returned reference only until the next
  // call.
  return line != lines.end() ? *line : lines.emplace_back(id);
}

std::string LevelUpAttribute::GetDescri() const { return Named(addValue == 0 ? Now() : Now() + Gain()); }

std::string LevelUpAttribute::GetDescri2() const {
  return Named(ColorUtil::ColorText("00ba0d", NumToString(addValue)));
}

std::string LevelUpAttribute::GetDescri3() const { return Named(addValue == 0 ? Now() : Gain()); }

std::string LevelUpAttribute::Named(std::string_view values) const {
  return Format("{0}  {1}", RoleAttributeType::GetRoleAttributeNameByTypeId(id), values);
}

std::string LevelUpAttribute::NumToString(int value) const { return AttributeText(id, value, "0.00"); }

std::string LevelUpAttribute::Now() const { return ColorUtil::ColorText("39779B", NumToString(nowValue)); }

std::string LevelUpAttribute::Gain() const { return ColorUtil::ColorText("0B8B1A", "+" + NumToString(addValue)); }

}  // namespace G

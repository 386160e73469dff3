/*
 * Builds the attribute texts of the stone rooms, one attribute as name, sign and amount, or
 * several in a row.
 */
#include "features/sidedungeons/stoneroom/StoneRoomTexts.h"

#include "features/role/RoleAttributeType.h"
#include "util/Format.h"

namespace G {

std::string StoneRoomAttribute(const AwardVo& attribute, std::string_view plus) {
  return Format("{0}{1}{2}", RoleAttributeType::GetRoleAttributeNameByTypeId(attribute.itemId), plus,
                attribute.itemNum);
}

std::string StoneRoomAttributes(const std::vector<AwardVo>& attributes, std::string_view plus) {
  std::string line;
  // Two spaces follow the last attribute as well; an empty list gives an empty string.
  for (const AwardVo& attribute : attributes) line += StoneRoomAttribute(attribute, plus) + "  ";
  return line;
}

}  // namespace G

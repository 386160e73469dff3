/*
 * Turns a list of attributes into rows of name and value, one per entry, with the text formatting
 * left to shared helpers.
 */
#include "features/role/widgets/AttributeRows.h"

#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"

namespace G {

void FillAttributeRows(const Ref<SceneNode>& root, const Ref<SceneNode>& row, const List<Ptr<IdNumberVo>>& attributes,
                       std::string_view nameLabel, std::string_view sign) {
  FillRows(root, row, static_cast<int>(attributes.size()), [&](SceneNode& node, int i) {
    const auto [id, value] = *attributes.at(i);
    NADUtils::SetText(RefTo(&node), nameLabel, RoleAttributeType::GetRoleAttributeNameByTypeId(id));
    // The sign is placed in front as it is: with "+" a value text of "25" becomes "+25".
    NADUtils::SetText(RefTo(&node), "TxtValue", std::string(sign) + AttributeText(id, value, "0"));
  });
}

}  // namespace G

/*
 * Defines the two kinds of decoration as constants and turns an attribute cell into names, values
 * and power. Code that handles both kinds takes its type, feature, red point and notifications
 * from these constants instead of branching.
 */
#include "features/appearance/DecorateKind.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/OwnNotes.h"
#include "features/equipment/PowerProxy.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "util/IdNumberVo.h"

namespace G {

// DecorateKindProxy tells the kinds apart by address, so pass this object by reference; a copy
// wouldn't be recognised as the photo kind.
constinit const DecorateKind DecorateKind::kPhoto{
    .type = 1,
    .itemSubType = static_cast<int>(CommonEnum::PropSubType::Photo),
    .feature = OpenSystemType::OPEN_SYSTEM_DECORATE_PHOTO,
    .redPoint = RedPointType::DECORATE_PHOTO,
    .show = NotificationConstant::SHOW_DECORATE_PHOTO_VIEW,
    .update = NotificationConstant::UPDATE_DECORATE_PHOTO_VIEW,
    .hide = NotificationConstant::HIDE_DECORATE_PHOTO_VIEW,
};

constinit const DecorateKind DecorateKind::kPop{
    .type = 2,
    .itemSubType = static_cast<int>(CommonEnum::PropSubType::Pop),
    .feature = OpenSystemType::OPEN_SYSTEM_DECORATE_POP,
    .redPoint = RedPointType::DECORATE_POP,
    .show = NotificationConstant::SHOW_DECORATE_POP_VIEW,
    .update = NotificationConstant::UPDATE_DECORATE_POP_VIEW,
    .hide = NotificationConstant::HIDE_DECORATE_POP_VIEW,
};

// Names and values run in parallel: "1|100,2|50" gives two names and the values 100 and 50. The
// power is rated for the player's clan.
DecorateAttributes DecorateAttributes::Of(Cell attribute) {
  DecorateAttributes made;
  // An empty cell, as for a decoration that isn't owned, leaves both lists empty and the power 0.
  if (attribute.Empty()) return made;
  ItemVO::Attributes rated;
  for (const auto& [id, value] : ReadEntries<IdNumberVo>(attribute)) {
    made.AttributeNames.push_back(RoleAttributeType::GetRoleAttributeNameByTypeId(id));
    made.AttributeValues.push_back(value);
    rated.push_back({id, value});
  }
  made.Power = PowerProxy::getAttrPower(rated, MyRole().clan);
  return made;
}

}  // namespace G

/*
 * Holds the constant descriptions by which one shared proxy class serves three kinds of
 * appearance. Each proxy keeps a reference to its description, picks table rows and server entries
 * by typeId, and sends its notifications with Message as their type, so both must differ between
 * the kinds.
 */
#include "features/appearance/ApperanceKind.h"

#include "config/define/DressType.h"
#include "features/items/ResourcePointType.h"
#include "hud/unlock/OpenSystemType.h"

namespace G {

// Being constinit, it is ready before any code runs, so a proxy may bind to it at any time.
constinit const ApperanceKind ApperanceKind::kFashion{
    .Message = "fashion",
    .typeId = DressType::kFashion,
    .ExpType = ResourcePointType::HUALI,
    .handbookType = 3,
    .feature = OpenSystemType::OPEN_SYSTEM_MODEL_FASHION,
    .nameId = 19911090,
    .functionNameId = 13600020,
    .mediator = "FASHION_MEDIATOR",
    .huaXingMediator = "FASIONHX_MEDIATOR",
    .huaXingTemplate = "Template/Apperance/HuaXinView",
};

constinit const ApperanceKind ApperanceKind::kWeaponDecoration{
    .Message = "weaponDecoration",
    .typeId = DressType::kWeapon,
    .ExpType = ResourcePointType::JINGCHUN,
    .handbookType = 4,
    .feature = OpenSystemType::OPEN_SYSTEM_MODEL_BATTLE_FASHION,
    .nameId = 19911091,
    .functionNameId = 13600022,
    .mediator = "WEAPHONDECORATION_MEDIATOR",
    .huaXingMediator = "WEAPONDECORATIONHX_MEDIATOR",
    .huaXingTemplate = "Template/Apperance/HuaXinViewA",
};

// Its typeId is matched like the others, but ApperanceProxy::OfLook also falls back to this kind
// for a look of an unknown type.
constinit const ApperanceKind ApperanceKind::kDazzle{
    .Message = "dazzle",
    .typeId = DressType::kWings,
    .ExpType = ResourcePointType::XUANCAI,
    .handbookType = 5,
    .feature = OpenSystemType::OPEN_SYSTEM_MODEL_WING,
    .nameId = 19911092,
    .functionNameId = 13600026,
    .mediator = "DAZZLE_MEDIATOR",
    .huaXingMediator = "DAZZLEHX_MEDIATOR",
    .huaXingTemplate = "Template/Apperance/HuaXinViewB",
};

}  // namespace G

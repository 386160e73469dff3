/*
 * Declares notes about items and medicines as constants that pair a name with the type of the
 * body; empty angle brackets mean that there is no body. Senders and receivers share the constant,
 * so both agree on that type. As the constants are inline, many source files can include them and
 * still share one definition.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// A declaration is enough here, since the row's type is merely named in the body of GET_ITEM.
struct NewItemPo;
}  // namespace G

namespace G::NotificationConstant {

// MedicamentCommand passes the number on as the id in CMD_DRUG_EQUIP.
inline constexpr Notification<int> ROLE_MEDIC_UNWIELD{"ROLE_MEDIC_UNWIELD"};
inline constexpr Notification<int> ROLE_MEDIC_WIELD{"ROLE_MEDIC_WIELD"};
// Here the number is an item's index, by which SenUse looks the item up, and not the id that the
// two notes above carry.
inline constexpr Notification<int> ROLE_MEDIC_USE{"ROLE_MEDIC_USE"};
// Sent after the new pool has been stored, with its amount as the body.
inline constexpr Notification<int> ROLE_MEDIC_CMD_DRUG_HPPOOL{"ROLE_MEDIC_CMD_DRUG_HPPOOL"};

// Nobody hears these yet.
inline constexpr Notification<int> EXPERIENC_UPDATE{"EXPERIENC_UPDATE"};
inline constexpr Notification<> Add_Item{"Add_Item"};
inline constexpr Notification<> REFRESH_BAG_LIST{"REFRESH_BAG_LIST"};
inline constexpr Notification<List<int>> USER_ITEM_RESPONSE{"USER_ITEM_RESPONSE"};
inline constexpr Notification<> GET_WAY_VIEW_CLOSE{"GET_WAY_VIEW_CLOSE"};
inline constexpr Notification<> COMPOSE_VIEW_UPDATE{"COMPOSE_VIEW_UPDATE"};
// The body is a config row, so it tells the kind of item but nothing about a single stack.
inline constexpr Notification<Row<NewItemPo>> GET_ITEM{"GET_ITEM"};
inline constexpr Notification<> RESHOW_FIRST_RECHARGE_EFFECT{"RESHOW_FIRST_RECHARGE_EFFECT"};

// Nobody sends or hears these yet.
inline constexpr Notification<> RESOURCEPOINT_POPTIP{"RESOURCEPOINT_POPTIP"};
inline constexpr Notification<> SET_ITEM_AUTO{"SET_ITEM_AUTO"};
inline constexpr Notification<> USE_DOUBLE_EXPITEM{"USE_DOUBLE_EXPITEM"};
inline constexpr Notification<> SHOW_QUICKSYNTHESIS{"SHOW_QUICKSYNTHESIS"};
inline constexpr Notification<> SHOW_ORDINARYSYNTHESIS{"SHOW_ORDINARYSYNTHESIS"};
inline constexpr Notification<> STOVE_OPEN{"STOVE_OPEN"};
inline constexpr Notification<> SEND_GET_STOVE_NEEDMATERAIL{"SEND_GET_STOVE_NEEDMATERAIL"};
inline constexpr Notification<> SEND_OPEN_STOVE{"SEND_OPEN_STOVE"};
inline constexpr Notification<> STOVE_NEEDMATERAIL{"STOVE_NEEDMATERAIL"};
inline constexpr Notification<> STOVE_REWARED{"STOVE_REWARED"};
inline constexpr Notification<> STOVE_UPDATE{"STOVE_UPDATE"};
inline constexpr Notification<> STOVE_REDPOINT{"STOVE_REDPOINT"};
inline constexpr Notification<> CULTURE_STOVE_REDPOINT{"CULTURE_STOVE_REDPOINT"};
inline constexpr Notification<> ONEKEYADD_RESPONSE{"ONEKEYADD_RESPONSE"};
inline constexpr Notification<> SEND_GETREALREAWARED{"SEND_GETREALREAWARED"};
inline constexpr Notification<> SEND_STOVE_ADDEXP{"SEND_STOVE_ADDEXP"};
inline constexpr Notification<> SHOW_CULTURESTOVE{"SHOW_CULTURESTOVE"};
// A note like its neighbours, despite the prefix of a server command.
inline constexpr Notification<> CMD_ITEM_REFINE_IN{"CMD_ITEM_REFINE_IN"};
inline constexpr Notification<> CMD_ITEM_REFINE_OUT{"CMD_ITEM_REFINE_OUT"};
inline constexpr Notification<> OPEN_ITEM_COMPOSE_VIEW{"OPEN_ITEM_COMPOSE_VIEW"};

}  // namespace G::NotificationConstant

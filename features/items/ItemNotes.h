/*
 * Ties each notification about items, currencies and the views that show them to the type of what
 * it carries. Sender and receiver share the constant, so a change of payload concerns both sides.
 * Some carry nothing, and the receiver then reads the store again; others carry a record, a slot
 * number or an equipment position, which can all look alike as int. Being inline constexpr, each
 * constant is one object for all the sources that include it.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Declarations are enough, because the payloads hold these types only through Ptr. Code that looks
// inside a payload has to include the full type itself.
struct ApperanceFragmentVO;
struct ItemVO;
struct ResourcePointVO;
struct UserItemVo;

// What has come into a slot of the bag.
struct ItemGain {
  Ptr<ItemVO> item;
  // The amount that has just come, as passed to ItemProxy::GetItem. The amount of the whole stack
  // is item->num.
  int count;
};
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<int> USE_ITEM_SUCCESS{"USE_ITEM_SUCCESS"};
inline constexpr Notification<int> CURRENCY_GOLDCOIN_UPDATE{"CURRENCY_GOLDCOIN_UPDATE"};
inline constexpr Notification<int> CURRENCY_SILVERCOIN_UPDATE{"CURRENCY_SILVERCOIN_UPDATE"};
inline constexpr Notification<int> CURRENCY_GOLDBULLION_UPDATE{"CURRENCY_GOLDBULLION_UPDATE"};
inline constexpr Notification<int> CURRENCY_BINDGOLDBULLION_UPDATE{"CURRENCY_BINDGOLDBULLION_UPDATE"};
inline constexpr Notification<int> CURRENCY_MILITARYEXPLOITS_UPDATE{"CURRENCY_MILITARYEXPLOITS_UPDATE"};
inline constexpr Notification<Ptr<ResourcePointVO>> RESOURCEPOINT_UPDATA{"RESOURCEPOINT_UPDATA"};
// ItemProxy sends it once for a whole batch of changes, and holds it back while its IsRefresh is
// off.
inline constexpr Notification<> UPDATE_PARCEL_ITEM{"UPDATE_PARCEL_ITEM"};
inline constexpr Notification<> UPDATE_WAREHOUSE_ITEM{"UPDATE_WAREHOUSE_ITEM"};
inline constexpr Notification<> UPDATE_TEMP_ITEM{"UPDATE_TEMP_ITEM"};
inline constexpr Notification<int> DELETE_ITEM{"DELETE_ITEM"};
inline constexpr Notification<int> SEND_SELL_ITEM{"SEND_SELL_ITEM"};
inline constexpr Notification<int> SEND_BREAK_ITEM{"SEND_BREAK_ITEM"};
// Carries the record itself, because the store has already dropped it and a lookup by slot would
// no longer find it.
inline constexpr Notification<Ptr<ItemVO>> DELETE_PARCEL_ITEM_SUC{"DELETE_PARCEL_ITEM_SUC"};
// Carries the slot that was emptied, as does the one for the temporary bag.
inline constexpr Notification<int> DELETE_WAREHOUSE_ITEM_SUC{"DELETE_WAREHOUSE_ITEM_SUC"};
inline constexpr Notification<int> DELETE_TEMPBAG_ITEM_SUC{"DELETE_TEMPBAG_ITEM_SUC"};
// Carries the item's subType, which is its equipment position, not its slot.
inline constexpr Notification<int> DELETE_ROLEEQUIPMENT_ITEM_SUC{"DELETE_ROLEEQUIPMENT_ITEM_SUC"};
inline constexpr Notification<> SEND_SORTPARCE{"SEND_SORTPARCE"};
inline constexpr Notification<> SEND_SORTWAREHOUSE{"SEND_SORTWAREHOUSE"};
inline constexpr Notification<> SEND_ITEM_CELL_UNLOCK{"SEND_ITEM_CELL_UNLOCK"};
inline constexpr Notification<> SEND_WAREHOUSE_CELL_UNLOCK{"SEND_WAREHOUSE_CELL_UNLOCK"};
inline constexpr Notification<> PARCEL_ITEM_CELL_UPDATE{"PARCEL_ITEM_CELL_UPDATE"};
inline constexpr Notification<> WAREHOUSE_ITEM_CELL_UPDATE{"WAREHOUSE_ITEM_CELL_UPDATE"};
inline constexpr Notification<int> SEND_ITEM_EQUIP{"SEND_ITEM_EQUIP"};
inline constexpr Notification<int> SEND_ITEM_UNEQUIP{"SEND_ITEM_UNEQUIP"};
inline constexpr Notification<int> SEND_EQUIPMENT_LOCK{"SEND_EQUIPMENT_LOCK"};
inline constexpr Notification<int> SEND_EQUIPMENT_UNLOCK{"SEND_EQUIPMENT_UNLOCK"};
inline constexpr Notification<Ptr<UserItemVo>> SEND_USER_ITEM{"SEND_USER_ITEM"};
inline constexpr Notification<int> SEND_REMOVE_WAREHOUSE{"SEND_REMOVE_WAREHOUSE"};
inline constexpr Notification<int> SEND_IN_WAREHOUSE{"SEND_IN_WAREHOUSE"};
inline constexpr Notification<> SEND_BAGPACK_GETALL{"SEND_BAGPACK_GETALL"};
inline constexpr Notification<> ROLE_MEDIC_SHOW{"ROLE_MEDIC_SHOW"};
inline constexpr Notification<> ROLE_MEDIC_CMD_DRUG_OPNE{"ROLE_MEDIC_CMD_DRUG_OPNE"};
inline constexpr Notification<List<int>> ROLE_MEDIC_CMD_DRUG_EQUIP{"ROLE_MEDIC_CMD_DRUG_EQUIP"};
inline constexpr Notification<> ROLE_MEDIC_CMD_DRUG_EQUIP_LIST{"ROLE_MEDIC_CMD_DRUG_EQUIP_LIST"};
inline constexpr Notification<List<int>> ROLE_MEDIC_GET_DRUG_EQUIP_LIST{"ROLE_MEDIC_GET_DRUG_EQUIP_LIST"};
inline constexpr Notification<List<Ptr<ItemVO>>> GET_ITEM_NAD{"GET_ITEM_NAD"};
// ItemProxy::GetItem sends it only for gains in bag slots from 1 up, so a gain in the temporary
// bag doesn't cause it.
inline constexpr Notification<ItemGain> GET_ITEMS{"GET_ITEMS"};
inline constexpr Notification<List<int>> SHOW_GET_WAY_VIEW{"SHOW_GET_WAY_VIEW"};
inline constexpr Notification<Ptr<ApperanceFragmentVO>> SHOW_GET_WAY_VIEW_FRAGMENT{"SHOW_GET_WAY_VIEW_FRAGMENT"};
inline constexpr Notification<> HIDE_GET_WAY_VIEW{"HIDE_GET_WAY_VIEW"};
inline constexpr Notification<> UPDATE_BOT_TIME{"UPDATE_BOT_TIME"};
inline constexpr Notification<> REFRESH_PET_EXCHANGE_POINT{"REFRESH_PET_EXCHANGE_POINT"};
inline constexpr Notification<int> UPDATE_RESOURCE_POINT{"UPDATE_RESOURCE_POINT"};
inline constexpr Notification<Str> SHOW_CHEST_TIP_VIEW{"SHOW_CHEST_TIP_VIEW"};
inline constexpr Notification<> HIDE_CHEST_TIP_VIEW{"HIDE_CHEST_TIP_VIEW"};
inline constexpr Notification<> USE_HMZQ{"USE_HMZQ"};

}  // namespace G::NotificationConstant

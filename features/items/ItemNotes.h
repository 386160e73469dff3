#pragma once

namespace G::NotificationConstant {

inline constexpr char USE_ITEM_SUCCESS[] = "USE_ITEM_SUCCESS";
inline constexpr char CURRENCY_GOLDCOIN_UPDATE[] = "CURRENCY_GOLDCOIN_UPDATE";
inline constexpr char CURRENCY_SILVERCOIN_UPDATE[] = "CURRENCY_SILVERCOIN_UPDATE";
inline constexpr char CURRENCY_GOLDBULLION_UPDATE[] = "CURRENCY_GOLDBULLION_UPDATE";
inline constexpr char CURRENCY_BINDGOLDBULLION_UPDATE[] = "CURRENCY_BINDGOLDBULLION_UPDATE";
inline constexpr char CURRENCY_MILITARYEXPLOITS_UPDATE[] = "CURRENCY_MILITARYEXPLOITS_UPDATE";
inline constexpr char RESOURCEPOINT_UPDATA[] = "RESOURCEPOINT_UPDATA";
inline constexpr char UPDATE_PARCEL_ITEM[] = "UPDATE_PARCEL_ITEM";
inline constexpr char UPDATE_WAREHOUSE_ITEM[] = "UPDATE_WAREHOUSE_ITEM";
inline constexpr char UPDATE_TEMP_ITEM[] = "UPDATE_TEMP_ITEM";
inline constexpr char DELETE_ITEM[] = "DELETE_ITEM";
inline constexpr char SEND_SELL_ITEM[] = "SEND_SELL_ITEM";
inline constexpr char SEND_BREAK_ITEM[] = "SEND_BREAK_ITEM";
inline constexpr char DELETE_PARCEL_ITEM_SUC[] = "DELETE_PARCEL_ITEM_SUC";
inline constexpr char DELETE_WAREHOUSE_ITEM_SUC[] = "DELETE_WAREHOUSE_ITEM_SUC";
inline constexpr char DELETE_TEMPBAG_ITEM_SUC[] = "DELETE_TEMPBAG_ITEM_SUC";
inline constexpr char DELETE_ROLEEQUIPMENT_ITEM_SUC[] = "DELETE_ROLEEQUIPMENT_ITEM_SUC";
inline constexpr char SEND_SORTPARCE[] = "SEND_SORTPARCE";
inline constexpr char SEND_SORTWAREHOUSE[] = "SEND_SORTWAREHOUSE";
inline constexpr char USE_HMZQ[] = "USE_HMZQ";
inline constexpr char SEND_ITEM_CELL_UNLOCK[] = "SEND_ITEM_CELL_UNLOCK";
inline constexpr char SEND_WAREHOUSE_CELL_UNLOCK[] = "SEND_WAREHOUSE_CELL_UNLOCK";
inline constexpr char PARCEL_ITEM_CELL_UPDATE[] = "PARCEL_ITEM_CELL_UPDATE";
inline constexpr char WAREHOUSE_ITEM_CELL_UPDATE[] = "WAREHOUSE_ITEM_CELL_UPDATE";
inline constexpr char SEND_ITEM_EQUIP[] = "SEND_ITEM_EQUIP";
inline constexpr char SEND_ITEM_UNEQUIP[] = "SEND_ITEM_UNEQUIP";
inline constexpr char SEND_EQUIPMENT_LOCK[] = "SEND_EQUIPMENT_LOCK";
inline constexpr char SEND_EQUIPMENT_UNLOCK[] = "SEND_EQUIPMENT_UNLOCK";
inline constexpr char SEND_USER_ITEM[] = "SEND_USER_ITEM";
inline constexpr char SEND_REMOVE_WAREHOUSE[] = "SEND_REMOVE_WAREHOUSE";
inline constexpr char SEND_IN_WAREHOUSE[] = "SEND_IN_WAREHOUSE";
inline constexpr char SEND_BAGPACK_GETALL[] = "SEND_BAGPACK_GETALL";
inline constexpr char ROLE_MEDIC_SHOW[] = "ROLE_MEDIC_SHOW";
inline constexpr char ROLE_MEDIC_CMD_DRUG_OPNE[] = "ROLE_MEDIC_CMD_DRUG_OPNE";
inline constexpr char ROLE_MEDIC_CMD_DRUG_EQUIP[] = "ROLE_MEDIC_CMD_DRUG_EQUIP";
inline constexpr char ROLE_MEDIC_CMD_DRUG_EQUIP_LIST[] = "ROLE_MEDIC_CMD_DRUG_EQUIP_LIST";
inline constexpr char ROLE_MEDIC_GET_DRUG_EQUIP_LIST[] = "ROLE_MEDIC_GET_DRUG_EQUIP_LIST";
inline constexpr char GET_ITEM_NAD[] = "GET_ITEM_NAD";
inline constexpr char GET_ITEMS[] = "GET_ITEMS";
inline constexpr char SHOW_GET_WAY_VIEW[] = "SHOW_GET_WAY_VIEW";
inline constexpr char SHOW_GET_WAY_VIEW_FRAGMENT[] = "SHOW_GET_WAY_VIEW_FRAGMENT";
inline constexpr char HIDE_GET_WAY_VIEW[] = "HIDE_GET_WAY_VIEW";
inline constexpr char UPDATE_BOT_TIME[] = "UPDATE_BOT_TIME";
inline constexpr char REFRESH_PET_EXCHANGE_POINT[] = "REFRESH_PET_EXCHANGE_POINT";
inline constexpr char UPDATE_RESOURCE_POINT[] = "UPDATE_RESOURCE_POINT";
inline constexpr char SHOW_CHEST_TIP_VIEW[] = "SHOW_CHEST_TIP_VIEW";
inline constexpr char HIDE_CHEST_TIP_VIEW[] = "HIDE_CHEST_TIP_VIEW";

}  // namespace G::NotificationConstant

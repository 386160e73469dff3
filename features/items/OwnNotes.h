#pragma once

namespace G::NotificationConstant {

inline constexpr char EXPERIENC_UPDATE[] = "EXPERIENC_UPDATE";
inline constexpr char RESOURCEPOINT_POPTIP[] = "RESOURCEPOINT_POPTIP";
inline constexpr char Add_Item[] = "Add_Item";
inline constexpr char REFRESH_BAG_LIST[] = "REFRESH_BAG_LIST";
inline constexpr char SET_ITEM_AUTO[] = "SET_ITEM_AUTO";
inline constexpr char USER_ITEM_RESPONSE[] = "USER_ITEM_RESPONSE";
inline constexpr char USE_DOUBLE_EXPITEM[] = "USE_DOUBLE_EXPITEM";
inline constexpr char SHOW_QUICKSYNTHESIS[] = "SHOW_QUICKSYNTHESIS";
inline constexpr char SHOW_ORDINARYSYNTHESIS[] = "SHOW_ORDINARYSYNTHESIS";
inline constexpr char STOVE_OPEN[] = "STOVE_OPEN";
inline constexpr char SEND_GET_STOVE_NEEDMATERAIL[] = "SEND_GET_STOVE_NEEDMATERAIL";
inline constexpr char SEND_OPEN_STOVE[] = "SEND_OPEN_STOVE";
inline constexpr char STOVE_NEEDMATERAIL[] = "STOVE_NEEDMATERAIL";
inline constexpr char STOVE_REWARED[] = "STOVE_REWARED";
inline constexpr char STOVE_UPDATE[] = "STOVE_UPDATE";
inline constexpr char STOVE_REDPOINT[] = "STOVE_REDPOINT";
inline constexpr char CULTURE_STOVE_REDPOINT[] = "CULTURE_STOVE_REDPOINT";
inline constexpr char ONEKEYADD_RESPONSE[] = "ONEKEYADD_RESPONSE";
inline constexpr char SEND_GETREALREAWARED[] = "SEND_GETREALREAWARED";
inline constexpr char SEND_STOVE_ADDEXP[] = "SEND_STOVE_ADDEXP";
inline constexpr char SHOW_CULTURESTOVE[] = "SHOW_CULTURESTOVE";
inline constexpr char ROLE_MEDIC_UNWIELD[] = "ROLE_MEDIC_UNWIELD";
inline constexpr char ROLE_MEDIC_WIELD[] = "ROLE_MEDIC_WIELD";
inline constexpr char ROLE_MEDIC_USE[] = "ROLE_MEDIC_USE";
inline constexpr char ROLE_MEDIC_CMD_DRUG_HPPOOL[] = "ROLE_MEDIC_CMD_DRUG_HPPOOL";
inline constexpr char CMD_ITEM_REFINE_IN[] = "CMD_ITEM_REFINE_IN";
inline constexpr char CMD_ITEM_REFINE_OUT[] = "CMD_ITEM_REFINE_OUT";
inline constexpr char GET_WAY_VIEW_CLOSE[] = "GET_WAY_VIEW_CLOSE";
inline constexpr char OPEN_ITEM_COMPOSE_VIEW[] = "OPEN_ITEM_COMPOSE_VIEW";
inline constexpr char COMPOSE_VIEW_UPDATE[] = "COMPOSE_VIEW_UPDATE";
inline constexpr char GET_ITEM[] = "GET_ITEM";
inline constexpr char RESHOW_FIRST_RECHARGE_EFFECT[] = "RESHOW_FIRST_RECHARGE_EFFECT";

}  // namespace G::NotificationConstant

#pragma once

namespace G::NotificationConstant {

inline constexpr char EXPERIENC_UPDATE[] = "EXPERIENC_UPDATE";
inline constexpr char Add_Item[] = "Add_Item";
inline constexpr char REFRESH_BAG_LIST[] = "REFRESH_BAG_LIST";
inline constexpr char USER_ITEM_RESPONSE[] = "USER_ITEM_RESPONSE";
inline constexpr char ROLE_MEDIC_UNWIELD[] = "ROLE_MEDIC_UNWIELD";
inline constexpr char ROLE_MEDIC_WIELD[] = "ROLE_MEDIC_WIELD";
inline constexpr char ROLE_MEDIC_USE[] = "ROLE_MEDIC_USE";
inline constexpr char ROLE_MEDIC_CMD_DRUG_HPPOOL[] = "ROLE_MEDIC_CMD_DRUG_HPPOOL";
inline constexpr char GET_WAY_VIEW_CLOSE[] = "GET_WAY_VIEW_CLOSE";
inline constexpr char COMPOSE_VIEW_UPDATE[] = "COMPOSE_VIEW_UPDATE";
inline constexpr char GET_ITEM[] = "GET_ITEM";
inline constexpr char RESHOW_FIRST_RECHARGE_EFFECT[] = "RESHOW_FIRST_RECHARGE_EFFECT";

}  // namespace G::NotificationConstant

#pragma once

namespace G::NotificationConstant {

inline constexpr char EQUIPMENT_LIST_OPEN[] = "EQUIPMENT_LIST_OPEN";
inline constexpr char EQUIPMENT_LIST_CLOSE[] = "EQUIPMENT_LIST_CLOSE";
inline constexpr char MAKEVIEW_SUCCESS[] = "MAKEVIEW_SUCCESS";
inline constexpr char SHOW_ENHANCEMENT_SUIT_VIEW[] = "SHOW_ENHANCEMENT_SUIT_VIEW";
inline constexpr char SHOW_EQUIP_VIEW[] = "SHOW_EQUIP_VIEW";
inline constexpr char EQUIP_POWER_RESPONSE[] = "EQUIP_POWER_RESPONSE";
inline constexpr char EQUIP_UPINFO[] = "EQUIP_UPINFO";
inline constexpr char SHOW_EQUIP_GROUP_ENTRY[] = "SHOW_EQUIP_GROUP_ENTRY";
inline constexpr char SLOT_STATE_CHANGE[] = "SLOT_STATE_CHANGE";
inline constexpr char SHOW_EQUIPMENT_DECOMPOSE_VIEW[] = "SHOW_EQUIPMENT_DECOMPOSE_VIEW";
inline constexpr char UPDATE_ARTIFACT_INFO[] = "UPDATE_ARTIFACT_INFO";

}  // namespace G::NotificationConstant

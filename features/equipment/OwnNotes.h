#pragma once

namespace G::NotificationConstant {

inline constexpr char UPDATE_ROELGEM_ITEM[] = "UPDATE_ROELGEM_ITEM";
inline constexpr char GEMSYNTHESISRESULT[] = "GEMSYNTHESISRESULT";
inline constexpr char GEMQUICKSYNTHESISRESULT[] = "GEMQUICKSYNTHESISRESULT";
inline constexpr char WASHEQUIPVIEW_GET_EQUIP_REMAKE_SAVE[] = "WASHEQUIPVIEW_GET_EQUIP_REMAKE_SAVE";
inline constexpr char WASHEQUIPVIEW_GET_EQUIP_REMAKE[] = "WASHEQUIPVIEW_GET_EQUIP_REMAKE";
inline constexpr char CLOSE_ENHANCEMENT_SUIT_VIEW[] = "CLOSE_ENHANCEMENT_SUIT_VIEW";
inline constexpr char CLOSE_EQUIP_VIEW[] = "CLOSE_EQUIP_VIEW";
inline constexpr char SHOW_EQUIP_POWER_VIEW[] = "SHOW_EQUIP_POWER_VIEW";
inline constexpr char CLOSE_EQUIP_POWER_VIEW[] = "CLOSE_EQUIP_POWER_VIEW";
inline constexpr char SHOW_EQUIP_MADE_VIEW[] = "SHOW_EQUIP_MADE_VIEW";
inline constexpr char CLOSE_EQUIP_MADE_VEIW[] = "CLOSE_EQUIP_MADE_VEIW";
inline constexpr char CLICKTAB_EQUIP_MADE[] = "CLICKTAB_EQUIP_MADE";
inline constexpr char SHOW_EQUIP_EFFECT[] = "SHOW_EQUIP_EFFECT";
inline constexpr char SHOW_EQUIP_UP_VEIW[] = "SHOW_EQUIP_UP_VEIW";
inline constexpr char CLOSE_EQUIP_UP_VEIW[] = "CLOSE_EQUIP_UP_VEIW";
inline constexpr char SHOW_EQUIP_WASH[] = "SHOW_EQUIP_WASH";
inline constexpr char CLOSE_EQUIP_WASH[] = "CLOSE_EQUIP_WASH";
inline constexpr char SHOW_EQUIP_REFINE[] = "SHOW_EQUIP_REFINE";
inline constexpr char CLOSE_EQUIP_REFINE[] = "CLOSE_EQUIP_REFINE";
inline constexpr char CLOSE_EQUIP_GROUP_ENTRY[] = "CLOSE_EQUIP_GROUP_ENTRY";
inline constexpr char SHOW_EQUIP_GROUP[] = "SHOW_EQUIP_GROUP";
inline constexpr char CLOSE_EQUIP_GROUP[] = "CLOSE_EQUIP_GROUP";
inline constexpr char EQUIP_PART_UPGRADE[] = "EQUIP_GROUP_UPGRADE";
inline constexpr char EQUIP_PART_DETACH[] = "EQUIP_PART_DETACH";
inline constexpr char EQUIP_UPGRADE_OPEN[] = "EQUIP_UPGRADE_OPEN";
inline constexpr char SHOW_GEM_FILL[] = "SHOW_GEM_FILL";
inline constexpr char CLOSE_GEM_FILL[] = "CLOSE_GEM_FILL";
inline constexpr char SHOW_GEM_SELECT[] = "SHOW_GEM_SELECT";
inline constexpr char CLOSE_GEM_SELECT[] = "CLOSE_GEM_SELECT";
inline constexpr char SHOW_GEM_COMPOSE[] = "SHOW_GEM_COMPOSE";
inline constexpr char UPDATE_EQUIPMENT_DECOMPOSE_VIEW[] = "UPDATE_EQUIPMENT_DECOMPOSE_VIEW";
inline constexpr char SHOW_ARTIFACT_VIEW[] = "SHOW_ARTIFACT_VIEW";
inline constexpr char SHOW_ACTIVATION_ARTIFACT[] = "SHOW_ACTIVATION_ARTIFACT";

}  // namespace G::NotificationConstant

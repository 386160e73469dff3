/*
 * Names the notifications of the equipment windows, each typed by the payload it carries; empty
 * angle brackets mean none. Senders and listeners share these constants and so agree on name and
 * payload: EquipmentDecomposeProxy1 sends UPDATE_EQUIPMENT_DECOMPOSE_VIEW, and GemProxy sends
 * SLOT_STATE_CHANGE after a gem has been composed.
 */
#pragma once

#include "framework/Notification.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {
// A declaration is enough here, since the type serves as a template argument and nothing more.
enum class EnhancementSuitKind;
struct ItemVO;
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<int> EQUIPMENT_LIST_OPEN{"EQUIPMENT_LIST_OPEN"};
inline constexpr Notification<> EQUIPMENT_LIST_CLOSE{"EQUIPMENT_LIST_CLOSE"};
inline constexpr Notification<int> MAKEVIEW_SUCCESS{"MAKEVIEW_SUCCESS"};
inline constexpr Notification<EnhancementSuitKind> SHOW_ENHANCEMENT_SUIT_VIEW{"SHOW_ENHANCEMENT_SUIT_VIEW"};
inline constexpr Notification<GlobalPanelEnum::EquipMadeIndex> SHOW_EQUIP_VIEW{"SHOW_EQUIP_VIEW"};
inline constexpr Notification<> EQUIP_POWER_RESPONSE{"EQUIP_POWER_RESPONSE"};
inline constexpr Notification<Ptr<ItemVO>> EQUIP_UPINFO{"EQUIP_UPINFO"};
inline constexpr Notification<int> SHOW_EQUIP_GROUP_ENTRY{"SHOW_EQUIP_GROUP_ENTRY"};
inline constexpr Notification<> SLOT_STATE_CHANGE{"SLOT_STATE_CHANGE"};
inline constexpr Notification<> SHOW_EQUIPMENT_DECOMPOSE_VIEW{"SHOW_EQUIPMENT_DECOMPOSE_VIEW"};
inline constexpr Notification<> UPDATE_EQUIPMENT_DECOMPOSE_VIEW{"UPDATE_EQUIPMENT_DECOMPOSE_VIEW"};
inline constexpr Notification<> UPDATE_ARTIFACT_INFO{"UPDATE_ARTIFACT_INFO"};

}  // namespace G::NotificationConstant

/*
 * Declares the notifications around windows as constants that tie a name to the type of its body;
 * those with no type carry none.
 */
#pragma once

#include "framework/Notification.h"
#include "ui/keyboard/SmallKeyboardKeyValue.h"

namespace G {
// Declared only, which spares those who include this the full classes.
class BaseUIView;
struct ItemVO;
}  // namespace G

namespace G::NotificationConstant {

// Sent by UIManager after the view is shown, but not for the cache pool, nor when the window was
// already on top of the navigation.
inline constexpr Notification<Ref<BaseUIView>> UI_OPEN_FROM_UI_MANAGER{"UI_OPEN_FROM_UI_MANAGER"};
inline constexpr Notification<Ref<SceneNode>> SMALL_KEYBOARD_VIEW_SHOW{"SMALL_KEYBOARD_VIEW_SHOW"};
inline constexpr Notification<SmallKeyboardKeyValue::KeyValue> SMALL_KEYBOARD_VIEW_SEND{"SMALL_KEYBOARD_VIEW_SEND"};
inline constexpr Notification<Ptr<ItemVO>> EQUIPMENT_TIPS_COMPARE{"EQUIPMENT_TIPS_COMPARE"};
inline constexpr Notification<> SHOW_DARKVIEW{"SHOW_DARKVIEW"};
inline constexpr Notification<> CLOSE_DARKVIEW{"CLOSE_DARKVIEW"};
inline constexpr Notification<> SHOW_NEED_TIPS_VIEW{"SHOW_NEED_TIPS_VIEW"};
inline constexpr Notification<> SHOW_MASK_VIEW{"SHOW_MASK_VIEW"};
inline constexpr Notification<> HIDE_MASK_VIEW{"HIDE_MASK_VIEW"};

// Nobody hears these yet.
inline constexpr Notification<std::string> HIDE_RESOURCE_POINT_NAVI_VIEW{"HIDE_RESOURCE_POINT_NAVI_VIEW"};

}  // namespace G::NotificationConstant

/*
 * Defines the notes by which the appearance features reach their listeners without calling them
 * directly. A sender passes one of these constants with a payload of the type in the angle
 * brackets; empty brackets mean no payload, so a listener has to get the new state elsewhere, such
 * as from a proxy. The text in each constant equals its identifier, so a rename has to change both
 * to keep them alike. Being inline, each constant is one object across the sources that include
 * it.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// A declaration is enough, since the notes below name DressSVO only inside Ptr.
struct DressSVO;
}  // namespace G

namespace G::NotificationConstant {

// The payload type is part of the constant's type, so changing it affects the senders and
// listeners together.
inline constexpr Notification<Ref<SceneNode>> SHOW_DECORATE_OVER_VIEW{"SHOW_DECORATE_OVER_VIEW"};
inline constexpr Notification<> UPDATE_DECORATE_OVER_VIEW{"UPDATE_DECORATE_OVER_VIEW"};
inline constexpr Notification<> HIDE_DECORATE_OVER_VIEW{"HIDE_DECORATE_OVER_VIEW"};
inline constexpr Notification<> DECORATE_OVER_OPEN_EXCHANGE{"DECORATE_OVER_OPEN_EXCHANGE"};
inline constexpr Notification<bool> DECORATE_OVER_SET_EFFECT_ACTIVE{"DECORATE_OVER_SET_EFFECT_ACTIVE"};
inline constexpr Notification<Ref<SceneNode>> SHOW_DECORATE_EXCHANGE_VIEW{"SHOW_DECORATE_EXCHANGE_VIEW"};
inline constexpr Notification<> UPDATE_DECORATE_EXCHANGE_VIEW{"UPDATE_DECORATE_EXCHANGE_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_DECORATE_RESOLVE_VIEW{"SHOW_DECORATE_RESOLVE_VIEW"};
// DecorateResolveProxy sends this when the server has answered a request to break decorations
// down.
inline constexpr Notification<> UPDATE_DECORATE_RESOLVE_VIEW{"UPDATE_DECORATE_RESOLVE_VIEW"};
// The photo view has notes to show and hide it but none here to update it, while the pop view
// below has all three.
inline constexpr Notification<Ref<SceneNode>> SHOW_DECORATE_PHOTO_VIEW{"SHOW_DECORATE_PHOTO_VIEW"};
inline constexpr Notification<> HIDE_DECORATE_PHOTO_VIEW{"HIDE_DECORATE_PHOTO_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_DECORATE_POP_VIEW{"SHOW_DECORATE_POP_VIEW"};
inline constexpr Notification<> UPDATE_DECORATE_POP_VIEW{"UPDATE_DECORATE_POP_VIEW"};
inline constexpr Notification<> HIDE_DECORATE_POP_VIEW{"HIDE_DECORATE_POP_VIEW"};
// Takes an int where the other SHOW notes here take a scene node.
inline constexpr Notification<int> SHOW_DECORATE_TIP_VIEW{"SHOW_DECORATE_TIP_VIEW"};
inline constexpr Notification<> HIDE_DECORATE_TIP_VIEW{"HIDE_DECORATE_TIP_VIEW"};
inline constexpr Notification<Ref<SceneNode>> SHOW_APPERANCE_VIEW{"SHOW_APPERANCE_VIEW"};
inline constexpr Notification<> UPDATE_APPERANCE_INFO{"UPDATE_APPERANCE_INFO"};
inline constexpr Notification<Ref<SceneNode>> SHOW_HUAXING_VIEW{"SHOW_HUAXING_VIEW"};
inline constexpr Notification<> HIDE_HUAXING_VIEW{"HIDE_HUAXING_VIEW"};
inline constexpr Notification<> UPDATE_APPERANCE_EXP{"UPDATE_APPERANCE_EXP"};
inline constexpr Notification<int> UPDATE_APPERANCE_FRAGMENT{"UPDATE_APPERANCE_FRAGMENT"};
// This note and the next hand over the DressSVO itself, not an id to look up.
inline constexpr Notification<Ptr<DressSVO>> UPDATE_SELECT_HUAXING{"UPDATE_SELECT_HUAXING"};
inline constexpr Notification<Ptr<DressSVO>> UPDATE_HUAXING_ACTIVE{"UPDATE_HUAXING_ACTIVE"};
inline constexpr Notification<> UPDATE_HUAXING_STAR{"UPDATE_HUAXING_STAR"};
inline constexpr Notification<int> UPDATE_HUAXING_EQUIP{"UPDATE_HUAXING_EQUIP"};
inline constexpr Notification<> SWITCH_IS_SHOW_HUAXING{"SWITCH_IS_SHOW_HUAXING"};

// Nobody hears these yet.
inline constexpr Notification<> DRESS_UNLOCK_ONE{"DRESS_UNLOCK_ONE"};
// Goes out after the worn flags, dressNow and the hero's dress ids are set, so a listener can read
// them at once.
inline constexpr Notification<> DRESS_ON_ONE{"DRESS_ON_ONE"};
// Sent once both worn flags have changed; the ids are not passed on.
inline constexpr Notification<> DRESS_OFF_CURRENT{"DRESS_OFF_CURRENT"};
// Follows the server's own numbers for level and points, which are stored before it is sent.
inline constexpr Notification<> TREASURE_POINT_VIEW_UPDATE{"TREASURE_POINT_VIEW_UPDATE"};
// Sent when the level is raised locally, ahead of the server's answer, and not at the top level.
inline constexpr Notification<> TREASURE_POINT_LEVEL_UP{"TREASURE_POINT_LEVEL_UP"};

// Nobody sends these yet.
inline constexpr Notification<Str> GO_TO_HUAXING{"GO_TO_HUAXING"};

// Nobody sends or hears these yet.
inline constexpr Notification<> TAKE_UI_SCENE_PHOTO{"TAKE_UI_SCENE_PHOTO"};
inline constexpr Notification<> IS_CLOSE_TAKE_PHOTOPANLE{"IS_CLOSE_TAKE_PHOTOPANLE"};
inline constexpr Notification<> TAKE_PHOTO_SUCCESS{"TAKE_PHOTO_SUCCESS"};
inline constexpr Notification<> Refresh_Photo_Template{"Refresh_Photo_Template"};
inline constexpr Notification<> DELETE_PHOTO_TEMPLATE_OK{"DELETE_PHOTO_TEMPLATE_OK"};
inline constexpr Notification<> OPEN_TAKE_PHOTOSETTING_PANEL{"OPEN_TAKE_PHOTOSETTING_PANEL"};
inline constexpr Notification<> DRESS_VIEW_OPEN{"DRESS_VIEW_OPEN"};
inline constexpr Notification<> DRESS_VIEW_UPDATE{"DRESS_VIEW_UPDATE"};
inline constexpr Notification<> TREASURE_POINT_VIEW_OPEN{"TREASURE_POINT_VIEW_OPEN"};
inline constexpr Notification<> DRESS_BUY_VIEW_OPEN{"DRESS_BUY_VIEW_OPEN"};
inline constexpr Notification<> DRESS_CAMERAL_FIX{"DRESS_CAMERAL_FIX"};
inline constexpr Notification<> DRESS_VIEW_OPEN_ITEM{"DRESS_VIEW_OPEN_ITEM"};
inline constexpr Notification<> OPEN_PINCHTHEFACE_VIEW{"OPEN_PINCHTHEFACE_VIEW"};
inline constexpr Notification<> HIDE_APPERANCE_VIEW{"HIDE_APPERANCE_VIEW"};

}  // namespace G::NotificationConstant

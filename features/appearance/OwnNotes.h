#pragma once

namespace G::NotificationConstant {

inline constexpr char TAKE_UI_SCENE_PHOTO[] = "TAKE_UI_SCENE_PHOTO";
inline constexpr char IS_CLOSE_TAKE_PHOTOPANLE[] = "IS_CLOSE_TAKE_PHOTOPANLE";
inline constexpr char TAKE_PHOTO_SUCCESS[] = "TAKE_PHOTO_SUCCESS";
inline constexpr char Refresh_Photo_Template[] = "Refresh_Photo_Template";
inline constexpr char DELETE_PHOTO_TEMPLATE_OK[] = "DELETE_PHOTO_TEMPLATE_OK";
inline constexpr char OPEN_TAKE_PHOTOSETTING_PANEL[] = "OPEN_TAKE_PHOTOSETTING_PANEL";
inline constexpr char DRESS_VIEW_OPEN[] = "DRESS_VIEW_OPEN";
inline constexpr char DRESS_VIEW_UPDATE[] = "DRESS_VIEW_UPDATE";
inline constexpr char DRESS_UNLOCK_ONE[] = "DRESS_UNLOCK_ONE";
inline constexpr char DRESS_ON_ONE[] = "DRESS_ON_ONE";
inline constexpr char DRESS_OFF_CURRENT[] = "DRESS_OFF_CURRENT";
inline constexpr char TREASURE_POINT_VIEW_OPEN[] = "TREASURE_POINT_VIEW_OPEN";
inline constexpr char TREASURE_POINT_VIEW_UPDATE[] = "TREASURE_POINT_VIEW_UPDATE";
inline constexpr char TREASURE_POINT_LEVEL_UP[] = "TREASURE_POINT_LEVEL_UP";
inline constexpr char DRESS_BUY_VIEW_OPEN[] = "DRESS_BUY_VIEW_OPEN";
inline constexpr char DRESS_CAMERAL_FIX[] = "DRESS_CAMERAL_FIX";
inline constexpr char DRESS_VIEW_OPEN_ITEM[] = "DRESS_VIEW_OPEN_ITEM";
inline constexpr char SHOW_DECORATE_OVER_VIEW[] = "SHOW_DECORATE_OVER_VIEW";
inline constexpr char UPDATE_DECORATE_OVER_VIEW[] = "UPDATE_DECORATE_OVER_VIEW";
inline constexpr char HIDE_DECORATE_OVER_VIEW[] = "HIDE_DECORATE_OVER_VIEW";
inline constexpr char DECORATE_OVER_OPEN_EXCHANGE[] = "DECORATE_OVER_OPEN_EXCHANGE";
inline constexpr char DECORATE_OVER_SET_EFFECT_ACTIVE[] = "DECORATE_OVER_SET_EFFECT_ACTIVE";
inline constexpr char SHOW_DECORATE_EXCHANGE_VIEW[] = "SHOW_DECORATE_EXCHANGE_VIEW";
inline constexpr char UPDATE_DECORATE_EXCHANGE_VIEW[] = "UPDATE_DECORATE_EXCHANGE_VIEW";
inline constexpr char SHOW_DECORATE_RESOLVE_VIEW[] = "SHOW_DECORATE_RESOLVE_VIEW";
inline constexpr char UPDATE_DECORATE_RESOLVE_VIEW[] = "UPDATE_DECORATE_RESOLVE_VIEW";
inline constexpr char SHOW_DECORATE_PHOTO_VIEW[] = "SHOW_DECORATE_PHOTO_VIEW";
inline constexpr char HIDE_DECORATE_PHOTO_VIEW[] = "HIDE_DECORATE_PHOTO_VIEW";
inline constexpr char SHOW_DECORATE_POP_VIEW[] = "SHOW_DECORATE_POP_VIEW";
inline constexpr char UPDATE_DECORATE_POP_VIEW[] = "UPDATE_DECORATE_POP_VIEW";
inline constexpr char HIDE_DECORATE_POP_VIEW[] = "HIDE_DECORATE_POP_VIEW";
inline constexpr char SHOW_DECORATE_TIP_VIEW[] = "SHOW_DECORATE_TIP_VIEW";
inline constexpr char HIDE_DECORATE_TIP_VIEW[] = "HIDE_DECORATE_TIP_VIEW";
inline constexpr char OPEN_PINCHTHEFACE_VIEW[] = "OPEN_PINCHTHEFACE_VIEW";
inline constexpr char SHOW_APPERANCE_VIEW[] = "SHOW_APPERANCE_VIEW";
inline constexpr char HIDE_APPERANCE_VIEW[] = "HIDE_APPERANCE_VIEW";
inline constexpr char UPDATE_APPERANCE_INFO[] = "UPDATE_APPERANCE_INFO";
inline constexpr char SHOW_HUAXING_VIEW[] = "SHOW_HUAXING_VIEW";
inline constexpr char HIDE_HUAXING_VIEW[] = "HIDE_HUAXING_VIEW";
inline constexpr char UPDATE_APPERANCE_EXP[] = "UPDATE_APPERANCE_EXP";
inline constexpr char UPDATE_APPERANCE_FRAGMENT[] = "UPDATE_APPERANCE_FRAGMENT";
inline constexpr char UPDATE_SELECT_HUAXING[] = "UPDATE_SELECT_HUAXING";
inline constexpr char UPDATE_HUAXING_ACTIVE[] = "UPDATE_HUAXING_ACTIVE";
inline constexpr char UPDATE_HUAXING_STAR[] = "UPDATE_HUAXING_STAR";
inline constexpr char UPDATE_HUAXING_EQUIP[] = "UPDATE_HUAXING_EQUIP";
inline constexpr char SWITCH_IS_SHOW_HUAXING[] = "SWITCH_IS_SHOW_HUAXING";
inline constexpr char GO_TO_HUAXING[] = "GO_TO_HUAXING";

}  // namespace G::NotificationConstant

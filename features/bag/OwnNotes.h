#pragma once

namespace G::NotificationConstant {

inline constexpr char PARCEL_OPEN[] = "PARCEL_OPEN";
inline constexpr char CHOOSE_PARCEL_TAB[] = "CHOOSE_PARCEL_TAB";
inline constexpr char UPDATE_BAGPROPINFO[] = "UPDATE_BAGPROPINFO";
inline constexpr char ITEM_CELL_UNLOCK[] = "ITEM_CELL_UNLOCK";
inline constexpr char WAREHOURSE_ITEM_CELL_UNLOCK[] = "WAREHOURSE_ITEM_CELL_UNLOCK";
inline constexpr char SELLORDECOMPOSE_OPEN[] = "SELLORDECOMPOSE_OPEN";
inline constexpr char SHOW_BATCH_USAGE_VIEW[] = "SHOW_BATCH_USAGE_VIEW";
inline constexpr char CLOSE_BATCH_USAGE_VIEW[] = "CLOSE_BATCH_USAGE_VIEW";
inline constexpr char SHOW_SELECT_AWARD_VIEW[] = "SHOW_SELECT_AWARD_VIEW";
inline constexpr char WAREHOUSE_OPEN[] = "WAREHOUSE_OPEN";
inline constexpr char SHOW_IN_WAREHOUSE[] = "SHOW_IN_WAREHOUSE";
inline constexpr char SHOW_REMOVE_WAREHOUSE[] = "SHOW_REMOVE_WAREHOUSE";
inline constexpr char RESET_STOVEMATERIAL_COUNT[] = "RESET_STOVEMATERIAL_COUNT";
inline constexpr char SEND_RESET_OPEN_MATERIAL[] = "SEND_RESET_OPEN_MATERIAL";
inline constexpr char KNIGHTISLAND_CANWU_FINISHCAMEARPATH[] = "KNIGHTISLAND_CANWU_FINISHCAMEARPATH";
inline constexpr char SET_QUICK_USE_VIEW_ALPHA[] = "SET_QUICK_USE_VIEW_ALPHA";
inline constexpr char DISCARD_CONFIRM_VIEW[] = "DISCARD_CONFIRM_VIEW";
inline constexpr char DECOMPOSESCARD_CONFIRM_VIEW[] = "DECOMPOSESCARD_CONFIRM_VIEW";
inline constexpr char MERGE_CONFIRM_VIEW[] = "MERGE_CONFIRM_VIEW";
inline constexpr char HIDE_FOOD_VIEW[] = "HIDE_FOOD_VIEW";
inline constexpr char FOOD_USECOUNT_RESPONSE[] = "FOOD_USECOUNT_RESPONSE";
inline constexpr char SHOW_HANDBOOK_PREVIEW_VIEW[] = "SHOW_HANDBOOK_PREVIEW_VIEW";
inline constexpr char HIDE_HANDBOOK_PREVIEW_VIEW[] = "HIDE_HANDBOOK_PREVIEW_VIEW";
inline constexpr char SHOW_HANDBOOK_LEVELUP_VIEW[] = "SHOW_HANDBOOK_LEVEL_VIEW";
inline constexpr char HIDE_HANDBOOK_LEVELUP_VIEW[] = "HIDE_HANDBOOK_LEVEL_VIEW";
inline constexpr char SHOW_COMPOSE_VIEW[] = "SHOW_COMPOSE_VIEW";
inline constexpr char COMPOSE_CHANGE_TAB[] = "COMPOSE_CHANGE_TAB";
inline constexpr char COMPOSE_CHANGE_SELECTED_ITEM[] = "COMPOSE_CHANGE_SELECTED_ITEM";
inline constexpr char CLOSE_COMPOSE_VIEW[] = "CLOSE_COMPOSE_VIEW";
inline constexpr char COMPOSE_UPDATE_GET_ITEM[] = "COMPOSE_UPDATE_GET_ITEM";

}  // namespace G::NotificationConstant

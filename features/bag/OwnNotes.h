/*
 * Declares the notifications that the bag's screens exchange, each with the type of body it
 * carries, so that sender and listener are held to the same type by the compiler. Parts that use
 * the same constant need not know each other: a compose row, for example, sends its id and the
 * mediator picks it up. Bodies are nodes to build a page in, shared items, plain ids, or nothing.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Declarations are enough, since the bodies name these types only inside Ptr and Row.
struct ItemVO;
struct StovePo;

// A stack that is to be used, and the node that the question about it is put under; none: a layer of its own.
struct StackToUse {
  Ref<SceneNode> place;
  Ptr<ItemVO> stack;
  int count = 1;
};
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<Ref<SceneNode>> PARCEL_OPEN{"PARCEL_OPEN"};
inline constexpr Notification<Ptr<ItemVO>> CHOOSE_PARCEL_TAB{"CHOOSE_PARCEL_TAB"};
inline constexpr Notification<Ptr<ItemVO>> UPDATE_BAGPROPINFO{"UPDATE_BAGPROPINFO"};
// What SlotCell::LockedCellOnClick sends unless a derived cell overrides it.
inline constexpr Notification<> ITEM_CELL_UNLOCK{"ITEM_CELL_UNLOCK"};
inline constexpr Notification<> WAREHOURSE_ITEM_CELL_UNLOCK{"WAREHOURSE_ITEM_CELL_UNLOCK"};
inline constexpr Notification<> SELLORDECOMPOSE_OPEN{"SELLORDECOMPOSE_OPEN"};
inline constexpr Notification<StackToUse> SHOW_BATCH_USAGE_VIEW{"SHOW_BATCH_USAGE_VIEW"};
inline constexpr Notification<> CLOSE_BATCH_USAGE_VIEW{"CLOSE_BATCH_USAGE_VIEW"};
inline constexpr Notification<StackToUse> SHOW_SELECT_AWARD_VIEW{"SHOW_SELECT_AWARD_VIEW"};
inline constexpr Notification<Ref<SceneNode>> WAREHOUSE_OPEN{"WAREHOUSE_OPEN"};
inline constexpr Notification<Ptr<ItemVO>> SHOW_IN_WAREHOUSE{"SHOW_IN_WAREHOUSE"};
inline constexpr Notification<Ptr<ItemVO>> SHOW_REMOVE_WAREHOUSE{"SHOW_REMOVE_WAREHOUSE"};
inline constexpr Notification<int> DISCARD_CONFIRM_VIEW{"DISCARD_CONFIRM_VIEW"};
inline constexpr Notification<int> DECOMPOSESCARD_CONFIRM_VIEW{"DECOMPOSESCARD_CONFIRM_VIEW"};
// The number is optional, so a listener has to cope with a body that holds none.
inline constexpr Notification<std::optional<int>> FOOD_USECOUNT_RESPONSE{"FOOD_USECOUNT_RESPONSE"};
inline constexpr Notification<List<int>> SHOW_HANDBOOK_PREVIEW_VIEW{"SHOW_HANDBOOK_PREVIEW_VIEW"};
// The text says LEVEL where the constant says LEVELUP, and its HIDE counterpart below does the
// same. Search for both spellings.
inline constexpr Notification<List<int>> SHOW_HANDBOOK_LEVELUP_VIEW{"SHOW_HANDBOOK_LEVEL_VIEW"};
// Carries the page node that ComposeMediator adopts as its view.
inline constexpr Notification<Ref<SceneNode>> SHOW_COMPOSE_VIEW{"SHOW_COMPOSE_VIEW"};
inline constexpr Notification<int> COMPOSE_CHANGE_TAB{"COMPOSE_CHANGE_TAB"};
// The id of the recipe, not that of the item it makes; a ComposeItem has both.
inline constexpr Notification<int> COMPOSE_CHANGE_SELECTED_ITEM{"COMPOSE_CHANGE_SELECTED_ITEM"};
inline constexpr Notification<> CLOSE_COMPOSE_VIEW{"CLOSE_COMPOSE_VIEW"};
// Sent by ComposeView::Frame, once for all the item and currency changes noted since the last
// frame.
inline constexpr Notification<> COMPOSE_UPDATE_GET_ITEM{"COMPOSE_UPDATE_GET_ITEM"};

// Nobody hears these yet.
inline constexpr Notification<> SEND_RESET_OPEN_MATERIAL{"SEND_RESET_OPEN_MATERIAL"};

// Nobody sends these yet.
inline constexpr Notification<Row<StovePo>> RESET_STOVEMATERIAL_COUNT{"RESET_STOVEMATERIAL_COUNT"};
inline constexpr Notification<List<int>> KNIGHTISLAND_CANWU_FINISHCAMEARPATH{"KNIGHTISLAND_CANWU_FINISHCAMEARPATH"};
inline constexpr Notification<Ptr<ItemVO>> MERGE_CONFIRM_VIEW{"MERGE_CONFIRM_VIEW"};
inline constexpr Notification<> HIDE_FOOD_VIEW{"HIDE_FOOD_VIEW"};
inline constexpr Notification<> HIDE_HANDBOOK_PREVIEW_VIEW{"HIDE_HANDBOOK_PREVIEW_VIEW"};
inline constexpr Notification<> HIDE_HANDBOOK_LEVELUP_VIEW{"HIDE_HANDBOOK_LEVEL_VIEW"};

// Nobody sends or hears these yet.
inline constexpr Notification<> SET_QUICK_USE_VIEW_ALPHA{"SET_QUICK_USE_VIEW_ALPHA"};

}  // namespace G::NotificationConstant

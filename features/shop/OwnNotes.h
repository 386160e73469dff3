#pragma once

namespace G::NotificationConstant {

inline constexpr char MALL_RED_POINT[] = "MALL_RED_POINT";
inline constexpr char SHOPVIEW_CMD_INTEGRAL_SHOP_OPEN[] = "SHOPVIEW_CMD_INTEGRAL_SHOP_OPEN";
inline constexpr char SHOPVIEW_CMD_INTEGRAL_SHOP_BUY[] = "SHOPVIEW_CMD_INTEGRAL_SHOP_BUY";
inline constexpr char SHOPVIEW_GET_DATA[] = "SHOPVIEW_GET_DATA";
inline constexpr char SHOPVIEW_CMD_POINT_CUMULATE[] = "SHOPVIEW_CMD_POINT_CUMULATE";
inline constexpr char SHOPVIEW_GET_POINT_CUMULATE[] = "SHOPVIEW_GET_POINT_CUMULATE";
inline constexpr char SHOPVIEW_GET_POINT_HHHH[] = "SHOPVIEW_GET_POINT_HHHH";
inline constexpr char COMMERCETOTALVIEW_RED_POINT[] = "COMMERCETOTALVIEW_RED_POINT";
inline constexpr char COMMERCETOTALVIEW_GET_BUY[] = "COMMERCETOTALVIEW_GET_BUY";
inline constexpr char SHOPPING_BUY_RESULT[] = "SHOPPING_BUY_RESULT";
inline constexpr char SHOPPING_BUY[] = "SHOPPING_BUY";
inline constexpr char SHOPPING_UI_DATE[] = "SHOPPING_UI_DATE";
inline constexpr char SHOPPINGTIPS_OPEN[] = "SHOPPINGTIPS_OPEN";
inline constexpr char SHOW_STORE[] = "SHOW_STORE";
inline constexpr char STORE_DEAL[] = "STORE_DEAL";
inline constexpr char SHOW_QUICK_BUY_VIEW[] = "SHOW_QUICK_BUY_VIEW";
inline constexpr char OPEN_AE_SILVER[] = "OPEN_AE_SILVER";
inline constexpr char SEND_EXCHANGE[] = "SEND_EXCHANGE";
inline constexpr char EXCHANGESUC[] = "EXCHANGESUC";
inline constexpr char HIDE_MONEYTREE_VIEW[] = "HIDE_MONEYTREE_VIEW";
inline constexpr char SHOW_NEW_SHOP_VIEW[] = "SHOW_NEW_SHOP_VIEW";
inline constexpr char HIDE_NEW_SHOP_VIEW[] = "HIDE_NEW_SHOP_VIEW";
inline constexpr char REFRESH_SELECTED_SCORE_SHOP[] = "REFRESH_SELECTED_SCORE_SHOP";
inline constexpr char SHOW_NEW_SHOP_BUY_BY_SHOP_DATA[] = "SHOW_NEW_SHOP_BUY_BY_SHOP_DATA";

}  // namespace G::NotificationConstant

#pragma once

namespace G::NotificationConstant {

inline constexpr char OPEN_NAVIGATION[] = "OPEN_NAVIGATION";
inline constexpr char STALL_SHELVESVIEW_OPEN[] = "STALL_SHELVESVIEW_OPEN";
inline constexpr char SHOPVIEW_OPEN[] = "SHOPVIEW_OPEN";
inline constexpr char SHOPVIEW_GET_SHOP_BUY[] = "SHOPVIEW_GET_SHOP_BUY";
inline constexpr char COMMERCETOTALVIEW_OPEN[] = "COMMERCETOTALVIEW_OPEN";
inline constexpr char COMMERCETOTALVIEW_SEND_BUY[] = "COMMERCETOTALVIEW_SEND_BUY";
inline constexpr char COMMERCETOTALVIEW_SEND_SELL[] = "COMMERCETOTALVIEW_SEND_SELL";
inline constexpr char HIDE_QUICK_BUY_VIEW[] = "HIDE_QUICK_BUY_VIEW";
inline constexpr char OPEN_AE_GOLD[] = "OPEN_AE_GOLD";
inline constexpr char OPEN_PE_SILVER[] = "OPEN_PE_SILVER";
inline constexpr char OPEN_PE_GOLD[] = "OPEN_PE_GOLD";
inline constexpr char CLOSE_EXCHANGECURRENCY[] = "CLOSE_EXCHANGECURRENCY";
inline constexpr char SHOW_INSUFFICIENT_JADE[] = "SHOW_INSUFFICIENT_JADE";
inline constexpr char SHOW_MONEYTREE_VIEW[] = "SHOW_MONEYTREE_VIEW";
inline constexpr char UPDATE_MONEYTREE_VIEW[] = "UPDATE_MONEYTREE_VIEW";
inline constexpr char SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE[] = "SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE";
inline constexpr char HANDLER_GOLD_NOT_HAVE[] = "HANDLER_GOLD_NOT_HAVE";

}  // namespace G::NotificationConstant

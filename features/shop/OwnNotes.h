/*
 * Declares the notes through which the shop's windows, proxies and commands reach each other
 * without knowing one another. Each constant ties a name to the type of the body that travels with
 * it, so sender and receiver agree on both. The string repeats the name of its constant. The notes
 * are grouped by whether they have senders and receivers, so one that gains its first sender or
 * receiver has to move to another group.
 */
#pragma once

#include "framework/Notification.h"

namespace G {
// Forward declarations are enough, as these bodies travel as a `Ptr`. Code that looks into one
// needs the header that defines it, such as NewShopProxy.h for NewShopData.
struct NewShopData;
struct QuickBuyVO;
struct SendExchangeVO;

// The body of COMMERCETOTALVIEW_RED_POINT. A note has a single body, so the tab and its state are
// packed together.
struct TabRedPoint {
  int tab;
  bool lit;
};
}  // namespace G

namespace G::NotificationConstant {

// NewShopProxy::RequestCounts sends this next to its mall and commerce requests, as its way to get
// the counts of the score shop.
inline constexpr Notification<> SHOPVIEW_CMD_INTEGRAL_SHOP_OPEN{"SHOPVIEW_CMD_INTEGRAL_SHOP_OPEN"};
// The list is [row, count], in this order: {12, 3} asks for 3 of score row 12. NewShopData::Buy
// sends it for discounted goods as well.
inline constexpr Notification<List<int>> SHOPVIEW_CMD_INTEGRAL_SHOP_BUY{"SHOPVIEW_CMD_INTEGRAL_SHOP_BUY"};
inline constexpr Notification<> SHOPVIEW_GET_DATA{"SHOPVIEW_GET_DATA"};
inline constexpr Notification<int> SHOPVIEW_CMD_POINT_CUMULATE{"SHOPVIEW_CMD_POINT_CUMULATE"};
// Sent after a full list and after each accepted trade, a sale as well as a purchase. A refused
// trade doesn't send it. It has no body: the new numbers are read from CommerceViewProxy.
inline constexpr Notification<> COMMERCETOTALVIEW_GET_BUY{"COMMERCETOTALVIEW_GET_BUY"};
inline constexpr Notification<> SHOW_STORE{"SHOW_STORE"};
inline constexpr Notification<> STORE_DEAL{"STORE_DEAL"};
inline constexpr Notification<Ptr<QuickBuyVO>> SHOW_QUICK_BUY_VIEW{"SHOW_QUICK_BUY_VIEW"};
// CurrencyExchangeCommand dereferences the body, so the pointer must not be null. A purchase that
// is to follow the exchange goes into its `then`.
inline constexpr Notification<Ptr<SendExchangeVO>> SEND_EXCHANGE{"SEND_EXCHANGE"};
// Comes after the waiting purchase has been called, and also when none was waiting. It doesn't
// tell which exchange has succeeded.
inline constexpr Notification<> EXCHANGESUC{"EXCHANGESUC"};
inline constexpr Notification<Ref<SceneNode>> SHOW_NEW_SHOP_VIEW{"SHOW_NEW_SHOP_VIEW"};
inline constexpr Notification<> HIDE_NEW_SHOP_VIEW{"HIDE_NEW_SHOP_VIEW"};
inline constexpr Notification<> REFRESH_SELECTED_SCORE_SHOP{"REFRESH_SELECTED_SCORE_SHOP"};
// Carries the whole entry and not just its id: ids come from separate tables, and without the shop
// type a bare id wouldn't tell which shop is meant.
inline constexpr Notification<Ptr<NewShopData>> SHOW_NEW_SHOP_BUY_BY_SHOP_DATA{"SHOW_NEW_SHOP_BUY_BY_SHOP_DATA"};

// Nobody hears these yet.
inline constexpr Notification<int> MALL_RED_POINT{"MALL_RED_POINT"};
inline constexpr Notification<List<int>> SHOPVIEW_GET_POINT_CUMULATE{"SHOPVIEW_GET_POINT_CUMULATE"};
inline constexpr Notification<> SHOPVIEW_GET_POINT_HHHH{"SHOPVIEW_GET_POINT_HHHH"};
inline constexpr Notification<int> SHOPPING_BUY_RESULT{"SHOPPING_BUY_RESULT"};
inline constexpr Notification<int> SHOPPING_BUY{"SHOPPING_BUY"};
inline constexpr Notification<> SHOPPING_UI_DATE{"SHOPPING_UI_DATE"};
inline constexpr Notification<List<int>> SHOPPINGTIPS_OPEN{"SHOPPINGTIPS_OPEN"};

// Nobody sends these yet.
inline constexpr Notification<> COMMERCEVIEW_OPEN{"COMMERCEVIEW_OPEN"};
// This body travels by value, so TabRedPoint has to be complete before this line, unlike the types
// that are only declared above.
inline constexpr Notification<TabRedPoint> COMMERCETOTALVIEW_RED_POINT{"COMMERCETOTALVIEW_RED_POINT"};
inline constexpr Notification<> OPEN_AE_SILVER{"OPEN_AE_SILVER"};
inline constexpr Notification<> HIDE_MONEYTREE_VIEW{"HIDE_MONEYTREE_VIEW"};

// Nobody sends or hears these yet.
inline constexpr Notification<> MARKET_TAB_SHOW{"MARKET_TAB_SHOW"};
// The notes of this group are declared without a body. One that is put to use with data needs its
// body type here first, so that both ends share it.
inline constexpr Notification<> MARKET_TAB_HIDE{"MARKET_TAB_HIDE"};
// Exchanges go by SEND_EXCHANGE, which carries the currency, the count and the purchase that
// waits.
inline constexpr Notification<> CURRENCYEXCHANGE{"CURRENCYEXCHANGE"};
inline constexpr Notification<> STALL_OPEN_AND_SEARCHAPPOINT{"STALL_OPEN_AND_SEARCHAPPOINT"};
inline constexpr Notification<> STALL_OPEN_AND_SEARCH_TYPE{"STALL_OPEN_AND_SEARCH_TYPE"};
inline constexpr Notification<> STALL_CONCERNS_FILTERVIEW_OPEN{"STALL_CONCERNS_FILTERVIEW_OPEN"};
inline constexpr Notification<> STALL_ALL_SHOW{"STALL_ALL_SHOW"};
inline constexpr Notification<> STALL_SEARCHAPPOINTPROP_SHOW{"STALL_SEARCHAPPOINTPROP_SHOW"};
inline constexpr Notification<> STALL_SEARCHTYPEPROP_SHOW{"STALL_SEARCHTYPEPROP_SHOW"};
inline constexpr Notification<> STALL_ONCLICK_FILTER{"STALL_ONCLICK_FILTER"};
inline constexpr Notification<> STALL_ONCLICK_SEARCHLIST{"STALL_ONCLICK_SEARCHLIST"};
inline constexpr Notification<> STALL_CONCERNS_SHOW{"STALL_CONCERNS_SHOW"};
inline constexpr Notification<> STALL_SEARCHMORERESULT_SHOW{"STALL_SEARCHMORERESULT_SHOW"};
inline constexpr Notification<> STALL_SEARCHONERESULT_SHOW{"STALL_SEARCHONERESULT_SHOW"};
// The spelling is the same in the constant and in its string; a change has to be made to both.
inline constexpr Notification<> STALL_SEARHCMORETITLE_SHOW{"STALL_SEARHCMORETITLE_SHOW"};
inline constexpr Notification<> STALL_SEARCHONETITLE_SHOW{"STALL_SEARCHONETITLE_SHOW"};
inline constexpr Notification<> STALL_SHELVESVIEW_SHOW{"STALL_SHELVESVIEW_SHOW"};
inline constexpr Notification<> PRE_UPDATE_FILTERCONDITION{"PRE_UPDATE_FILTERCONDITION"};
// A number at the end makes a separate note, not a variant of one. Commands can tell notes apart
// by name, as CommerceViewCommand does, so no two constants may share a string.
inline constexpr Notification<> STALL_SEARCH_OPEN1{"STALL_SEARCH_OPEN1"};
inline constexpr Notification<> STALL_SEARCH_OPEN2{"STALL_SEARCH_OPEN2"};
inline constexpr Notification<> STALL_SHELVESPER_SHOW{"STALL_SHELVESPER_SHOW"};
inline constexpr Notification<> STALL_SHELVESPER_SHOW2{"STALL_SHELVESPER_SHOW2"};
inline constexpr Notification<> STALL_CHECKPROFIT_SHOW{"STALL_CHECKPROFIT_SHOW"};
inline constexpr Notification<> STALL_CHECKPROFIT_SHOW2{"STALL_CHECKPROFIT_SHOW2"};
inline constexpr Notification<> STALL_ADDCELL_SHOW{"STALL_ADDCELL_SHOW"};
inline constexpr Notification<> STALL_ADDCELL_SHOW2{"STALL_ADDCELL_SHOW2"};
inline constexpr Notification<> STALL_BUYTIP_SHOW{"STALL_BUYTIP_SHOW"};
inline constexpr Notification<> STALL_BUYTIP_SHOW2{"STALL_BUYTIP_SHOW2"};
inline constexpr Notification<> STALL_SHELVESTIP_SHOW{"STALL_SHELVESTIP_SHOW"};
inline constexpr Notification<> STALL_SHELVESTIP_SHOW2{"STALL_SHELVESTIP_SHOW2"};
inline constexpr Notification<> STALL_BUYPROP_SHOW{"STALL_BUYPROP_SHOW"};
inline constexpr Notification<> STALL_BUYPROP_SHOW2{"STALL_BUYPROP_SHOW2"};
inline constexpr Notification<> STALL_FILTER_ONCLICK{"STALL_FILTER_ONCLICK"};
inline constexpr Notification<> STALL_FILTER_OPEN{"STALL_FILTER_OPEN"};
inline constexpr Notification<> SEND_STALLS_PRE{"SEND_STALLS_PRE"};
inline constexpr Notification<> SEND_STALLS_SEARCH{"SEND_STALLS_SEARCH"};
inline constexpr Notification<> SEND_STALLS_SEARCHBYCONDITION{"SEND_STALLS_SEARCHBYCONDITION"};
inline constexpr Notification<> SEND_STALL_SHELVES_PRE{"SEND_STALL_SHELVES_PRE"};
inline constexpr Notification<> SEND_STALL_SHELVES{"SEND_STALL_SHELVES"};
inline constexpr Notification<> SEND_STALL_SHELVES_OFF{"SEND_STALL_SHELVES_OFF"};
inline constexpr Notification<> SEND_STALL_INCOME_PRE{"SEND_STALL_INCOME_PRE"};
inline constexpr Notification<> SEND_STALL_INCOME_GET{"SEND_STALL_INCOME_GET"};
inline constexpr Notification<> SEND_STALL_RENAME{"SEND_STALL_RENAME"};
inline constexpr Notification<> SEND_STALL_EXPAND{"SEND_STALL_EXPAND"};
inline constexpr Notification<> SEND_STALL_BUY{"SEND_STALL_BUY"};
inline constexpr Notification<> SEND_STALLS_ATTENTION{"SEND_STALLS_ATTENTION"};
inline constexpr Notification<> SEND_STALL_ATTENT{"SEND_STALL_ATTENT"};
inline constexpr Notification<> SEND_STALL_STATUS{"SEND_STALL_STATUS"};
inline constexpr Notification<> SEND_STALL{"SEND_STALL"};
inline constexpr Notification<> SEND_STALL_CARD{"SEND_STALL_CARD"};
inline constexpr Notification<> SEND_STALL_HOT_SEARCH{"SEND_STALL_HOT_SEARCH"};
inline constexpr Notification<> STALL_HOT_SEARCH_UPDATE{"STALL_HOT_SEARCH_UPDATE"};
inline constexpr Notification<> STALL_CONCERNDATA_UPDATE{"STALL_CONCERNDATA_UPDATE"};
inline constexpr Notification<> STALL_STALLSEARCH_UPDATE{"STALL_STALLSEARCH_UPDATE"};
inline constexpr Notification<> STALL_CONCERNLISTDATA_UPDATE{"STALL_CONCERNLISTDATA_UPDATE"};
inline constexpr Notification<> STALL_SHELVES_UPDATE{"STALL_SHELVES_UPDATE"};
inline constexpr Notification<> STALL_SHELVESPRE_UPDATE{"STALL_SHELVESPRE_UPDATE"};
inline constexpr Notification<> STALL_PROIFT_UPDATE{"STALL_PROIFT_UPDATE"};
inline constexpr Notification<> STALL_REDPOINT_UPDATE{"STALL_REDPOINT_UPDATE"};
inline constexpr Notification<> STALL_CHANGENAME{"STALL_CHANGENAME"};
inline constexpr Notification<> SHOPVIEW_HIDE{"SHOPVIEW_HIDE"};
inline constexpr Notification<> SHOPVIEW_QUICK_BUG{"SHOPVIEW_QUICK_BUG"};
inline constexpr Notification<> SHOPVIEW_QUICK_BUY_NUM{"SHOPVIEW_QUICK_BUY_NUM"};
inline constexpr Notification<> SHOPVIEW_QUICK_BUY_NUM_BACK{"SHOPVIEW_QUICK_BUY_NUM_BACK"};
inline constexpr Notification<> COMMERCEVIEW_OPEN_ID{"COMMERCEVIEW_OPEN_ID"};
inline constexpr Notification<> COMMERCETOTALVIEW_OPEN_1_BUY_ID{"COMMERCETOTALVIEW_OPEN_1_BUY_ID"};
// What is left of a limit can be had without a note: GetLeftNumID and GetLeftNumByItemID of
// CommerceViewProxy answer at once.
inline constexpr Notification<> COMMERCETOTALVIEW_GET_LEFTNUMBYID{"COMMERCETOTALVIEW_GET_LEFTNUMBYID"};
inline constexpr Notification<> COMMERCETOTALVIEW_SEND_LEFTNUM{"COMMERCETOTALVIEW_SEND_LEFTNUM"};
inline constexpr Notification<> COMMERCETOTALVIEW_GET_LEFTNUMBYITEMID{"COMMERCETOTALVIEW_GET_LEFTNUMBYITEMID"};
// A sale is reported by COMMERCETOTALVIEW_GET_BUY, which CommerceViewProxy::OnTraded sends for
// both directions.
inline constexpr Notification<> COMMERCETOTALVIEW_GET_SELL{"COMMERCETOTALVIEW_GET_SELL"};
inline constexpr Notification<> COMMERCEVIEW_UPDATE_SELLITEM{"COMMERCEVIEW_UPDATE_SELLITEM"};
inline constexpr Notification<> SHOPPINGTIPS_UPDATE{"SHOPPINGTIPS_UPDATE"};
inline constexpr Notification<> STORE_OPEN{"STORE_OPEN"};
// A new list for the item mall isn't announced by a note either: ItemMallProxy sets its Dirty
// flag.
inline constexpr Notification<> ITEM_MALL_OPEN{"ITEM_MALL_OPEN"};
inline constexpr Notification<> SHOW_ACTIVITY_SHOP{"SHOW_ACTIVITY_SHOP"};

}  // namespace G::NotificationConstant

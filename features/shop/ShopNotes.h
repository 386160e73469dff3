#pragma once

#include "framework/Notification.h"

namespace G {
struct GoldNotHaveMessage;
enum class NewShopType;

// What is to be bought, and where: in one tab of a shop, or in any.
struct GoodsWanted {
  int item;
  NewShopType shop;
  std::optional<int> tab = {};
  int count = 1;
};

// What is missing, and what is to go on once it has been exchanged.
struct MoneyLack {
  int missing;
  std::function<void()> whenExchanged = {};
};
}  // namespace G

namespace G::NotificationConstant {

inline constexpr Notification<int> SHOPVIEW_OPEN{"SHOPVIEW_OPEN"};
inline constexpr Notification<List<int>> SHOPVIEW_GET_SHOP_BUY{"SHOPVIEW_GET_SHOP_BUY"};
inline constexpr Notification<int> COMMERCETOTALVIEW_OPEN{"COMMERCETOTALVIEW_OPEN"};
inline constexpr Notification<List<int>> COMMERCETOTALVIEW_SEND_BUY{"COMMERCETOTALVIEW_SEND_BUY"};
inline constexpr Notification<List<int>> COMMERCETOTALVIEW_SEND_SELL{"COMMERCETOTALVIEW_SEND_SELL"};
inline constexpr Notification<> HIDE_QUICK_BUY_VIEW{"HIDE_QUICK_BUY_VIEW"};
inline constexpr Notification<> OPEN_AE_GOLD{"OPEN_AE_GOLD"};
inline constexpr Notification<MoneyLack> OPEN_PE_SILVER{"OPEN_PE_SILVER"};
inline constexpr Notification<MoneyLack> OPEN_PE_GOLD{"OPEN_PE_GOLD"};
inline constexpr Notification<> CLOSE_EXCHANGECURRENCY{"CLOSE_EXCHANGECURRENCY"};
inline constexpr Notification<> SHOW_INSUFFICIENT_JADE{"SHOW_INSUFFICIENT_JADE"};
inline constexpr Notification<Ref<SceneNode>> SHOW_MONEYTREE_VIEW{"SHOW_MONEYTREE_VIEW"};
inline constexpr Notification<> UPDATE_MONEYTREE_VIEW{"UPDATE_MONEYTREE_VIEW"};
inline constexpr Notification<GoodsWanted> SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE{"SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE"};
inline constexpr Notification<Ptr<GoldNotHaveMessage>> HANDLER_GOLD_NOT_HAVE{"HANDLER_GOLD_NOT_HAVE"};
inline constexpr Notification<std::string> OPEN_NAVIGATION{"OPEN_NAVIGATION"};

// Nobody hears it yet.
inline constexpr Notification<> STALL_SHELVESVIEW_OPEN{"STALL_SHELVESVIEW_OPEN"};

}  // namespace G::NotificationConstant

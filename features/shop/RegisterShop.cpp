/*
 * Wires the shop feature into the game in a single call. Proxies, mediators and commands are
 * provided, views are registered, server messages are bound to proxy handlers, and HUD buttons are
 * given the notes they send. At run time a press sends a note that opens a window, while a server
 * reply goes to its bound handler, which in the proxies for the score shops, the mall and the gift
 * bags sends a further note to the listeners.
 */
#include "features/shop/CommerceViewProxy.h"
#include "features/shop/CurrencyExchangeProxy.h"
#include "features/shop/ItemMallProxy.h"
#include "features/shop/NewShopProxy.h"
#include "features/shop/ShopNotes.h"
#include "features/shop/ShopViewProxy.h"
#include "features/shop/ShoppingProxy.h"
#include "features/shop/StoreProxy.h"
#include "features/shop/exchange/CurrencyExchangeMediator.h"
#include "features/shop/exchange/CurrencyExchangeView.h"
#include "features/shop/exchange/GoldNotHaveMediator.h"
#include "features/shop/exchange/InsufficientJadeMediator.h"
#include "features/shop/mall/CommerceTotalViewMediator.h"
#include "features/shop/mall/NewShopBuyMediator.h"
#include "features/shop/mall/NewShopMediator.h"
#include "features/shop/moneytree/MoneyTreeMediator.h"
#include "features/shop/quickbuy/QuickBuyViewMediator.h"
#include "features/shop/widgets/CurrencyassemblyView.h"
#include "features/shop/widgets/GiftView.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

void RegisterShop() {
  Provide<CommerceTotalViewMediator>();
  Provide<CommerceViewProxy>();
  Provide<CurrencyExchangeMediator>();
  Provide<CurrencyExchangeProxy>();
  Provide<CurrencyassemblyMediator>();
  Provide<GoldNotHaveMediator>();
  Provide<InsufficientJadeMediator>();
  Provide<ItemMallProxy>();
  Provide<MoneyTreeMediator>();
  Provide<NewShopBuyMediator>();
  Provide<NewShopMediator>();
  Provide<NewShopProxy>();
  Provide<QuickBuyViewMediator>();
  Provide<ShopViewProxy>();
  Provide<ShoppingProxy>();
  Provide<StoreProxy>();
  // Commands turn notes into requests, so a window can ask for something without calling a proxy.
  // ShopViewCommand, for one, handles buying score goods and asking for counts and totals.
  ProvideCommand<CommerceViewCommand>();
  ProvideCommand<CurrencyExchangeCommand>();
  ProvideCommand<ShopViewCommand>();

  Register<CommerceTotalView>({CommerceTotalView::kTemplate});
  Register<CurrencyExchangeView>({CurrencyExchangeView::kTemplate});
  Register<CurrencyassemblyView>();
  Register<GiftView>();
  // The `pays` flag is set for three windows here: this one, NewShopBuyView and QuickBuyView. The
  // other views are registered without it.
  RegisterWindow<GoldNotHaveView>(GoldNotHaveView::kTemplate, {.pays = true});
  Register<InsufficientJadeView>({InsufficientJadeView::kTemplate});
  Register<MoneyTreeView>({MoneyTreeView::kTemplate});
  RegisterWindow<NewShopBuyView>(NewShopBuyView::kTemplate, {.pays = true});
  Register<NewShopView>({NewShopView::kTemplate});
  RegisterWindow<QuickBuyView>(QuickBuyView::kTemplate, {.pays = true});
  Register<ShopLoopItem>();
  Register<ShopScoreLoopItem>();

  // Each handler reads its fields from the bytes in a fixed order, so an id must stay paired with
  // the handler that knows its layout. StoreShow, for example, expects two count lists and then a
  // byte, while StoreDeal expects a byte first.
  CommandManager::Bind(ProtocolOut::CMD_ROLE_CURRENCY_TRANSFORM, &CurrencyExchangeProxy::ExchangeSUC);
  CommandManager::Bind(ProtocolOut::CMD_INTEGRAL_SHOP_OPEN, &ShopViewProxy::CMD_INTEGRAL_SHOP_OPEN);
  CommandManager::Bind(ProtocolOut::CMD_INTEGRAL_SHOP_BUY, &ShopViewProxy::CMD_INTEGRAL_SHOP_BUY);
  CommandManager::Bind(ProtocolOut::CMD_POINT_CUMULATE, &ShopViewProxy::CMD_POINT_CUMULATE);
  CommandManager::Bind(ProtocolOut::CMD_COMMERCE_SHOP_PRE, &CommerceViewProxy::OnGoodsList);
  CommandManager::Bind(ProtocolOut::CMD_COMMERCE_SHOP_TRADE, &CommerceViewProxy::OnTraded);
  CommandManager::Bind(ProtocolOut::CMD_MALL_PRE, &StoreProxy::StoreShow);
  CommandManager::Bind(ProtocolOut::CMD_MALL_TRADE, &StoreProxy::StoreDeal);
  CommandManager::Bind(ProtocolOut::CMD_MALL_SHOP_INFO, &ShoppingProxy::ShopInfo);
  CommandManager::Bind(ProtocolOut::CMD_MALL_SHOP_BUY, &ShoppingProxy::ShopBuy);
  CommandManager::Bind(ProtocolOut::CMD_NEWLIMITSHOP_INFO, &ItemMallProxy::CMD_NEWLIMITSHOP_INFO);

  namespace N = NotificationConstant;
  constexpr int kScoreShop = 1;
  const auto openMall = Sends(N::COMMERCETOTALVIEW_OPEN, GlobalPanelEnum::Commerce::LimitTime);
  const auto openScoreShop = Sends(N::SHOPVIEW_OPEN, kScoreShop);
  // Reads the proxy whenever it is called instead of keeping a value from registration.
  // StoreProxy::StoreShow sets `isReflush` back to 0, so the condition turns false once the mall's
  // listing has arrived.
  const auto restocked = [] { return StoreProxy::Instance()->isReflush == 1; };
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnMall",
            .press = openMall,
            .sound = "ui_shangcheng",
            .feature = OpenSystemType::OPEN_SYSTEM_BUSINESS,
            .lit = restocked});
  // Shares the press action and the lit condition with the main mall button, so both open the same
  // tab and light up together.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "SubGroupMall/BG/BtnSubMall",
            .press = openMall,
            .sound = "ui_shangcheng",
            .lit = restocked});
  // Opens the score shop with the same argument as the Business button below. Neither passes
  // `lit`, as `isReflush` belongs to the mall.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "SubGroupMall/BG/BtnSubScoreStore",
            .press = openScoreShop,
            .sound = "ui_shangcheng"});
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnBusiness",
            .press = openScoreShop,
            .sound = "ui_shangcheng"});
  // CurrencyExchangeMediator answers this note by opening its window for turning silver into gold,
  // with nothing to resume afterwards.
  AddEntry(
      {.strip = EntryStrip::Screen, .button = "LeftTop/RoleInfor/ResourceBG/GoldAdd", .press = Sends(N::OPEN_AE_GOLD)});
}

}  // namespace G

/*
 * Hooks the recharge features into the game in one function: proxies and mediators, views and
 * their items, handlers for server commands, red points, and buttons of the main screen. The parts
 * meet through shared names: a button sends a notification and names a red point as its dot, and
 * the red point's test asks a proxy. The tests are functions that look their proxy up when they
 * run, so no instance is captured here.
 */
#include "config/helpers/GameApp.h"
#include "engine/scene/Scene.h"
#include "features/recharge/DaoZhuProxy.h"
#include "features/recharge/EverydayFirstRechargeProxy.h"
#include "features/recharge/EverydayRechargeProxy.h"
#include "features/recharge/FirstRechargeMessage.h"
#include "features/recharge/FirstRechargeProxy.h"
#include "features/recharge/FirstRechargeProxyNew.h"
#include "features/recharge/FreeBuyProxy.h"
#include "features/recharge/LimitGiftProxy.h"
#include "features/recharge/MonthCardProxy.h"
#include "features/recharge/NewServerRechargeProxy.h"
#include "features/recharge/Panel_RechargeProxy.h"
#include "features/recharge/RechargeMessage.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/RechargeProxy.h"
#include "features/recharge/RechargeTodayProxy.h"
#include "features/recharge/RechargeTodayRankProxy.h"
#include "features/recharge/VipExProxy.h"
#include "features/recharge/VipProxy.h"
#include "features/recharge/VipTaskProxy.h"
#include "features/recharge/WeekGiftProxy.h"
#include "features/recharge/cards/DaoZhuMediator.h"
#include "features/recharge/daily/EverydayFirstRechargeMediator.h"
#include "features/recharge/daily/EverydayRechargeMediator.h"
#include "features/recharge/daily/NewEverydayRechargeMediator.h"
#include "features/recharge/first/FirstRechargeMediator_New.h"
#include "features/recharge/gifts/FreeBuyMediator.h"
#include "features/recharge/gifts/GetLimitGiftTipsMediator.h"
#include "features/recharge/gifts/LimitGiftMediator.h"
#include "features/recharge/gifts/OptionalGiftMediator.h"
#include "features/recharge/gifts/WeekGiftViewMediator.h"
#include "features/recharge/newserver/NewServerRechargeMediator.h"
#include "features/recharge/page/RechargeMediator.h"
#include "features/recharge/page/RechargeSuccessMediator.h"
#include "features/recharge/today/RechargeTodayMediator.h"
#include "features/recharge/today/RechargeTodayRankMediator.h"
#include "features/recharge/vip/VipMediator.h"
#include "features/recharge/vip/VipTaskMediator.h"
#include "features/recharge/widgets/FirstRechargeTips.h"
#include "features/shop/ShopNotes.h"
#include "framework/Note.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/OpenQuestions.h"
#include "net/messages/Recharge.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "world/InField.h"

namespace G {

void RegisterRecharge() {
  // Mediators and proxies stand in alphabetical order, not in order of dependence.
  // RechargeTodayRankProxy, for one, fetches RechargeTodayProxy through Instance() at the moment
  // it needs the period.
  Provide<DaoZhuMediator>();
  Provide<DaoZhuProxy>();
  Provide<EverydayFirstRechargeMediator>();
  Provide<EverydayFirstRechargeProxy>();
  Provide<EverydayRechargeMediator>();
  Provide<EverydayRechargeProxy>();
  Provide<FirstRechargeMediator_New>();
  Provide<FirstRechargeProxy>();
  Provide<FirstRechargeProxyNew>();
  Provide<FreeBuyMediator>();
  Provide<FreeBuyProxy>();
  Provide<GetLimitGiftTipsMediator>();
  Provide<LimitGiftMediator>();
  Provide<LimitGiftProxy>();
  Provide<MonthCardProxy>();
  Provide<NewEverydayRechargeMediator>();
  Provide<NewServerRechargeMediator>();
  Provide<NewServerRechargeProxy>();
  Provide<OptionalGiftMediator>();
  Provide<Panel_RechargeProxy>();
  Provide<RechargeMediator>();
  Provide<RechargeProxy>();
  Provide<RechargeSuccessMediator>();
  Provide<RechargeTodayMediator>();
  Provide<RechargeTodayProxy>();
  Provide<RechargeTodayRankMediator>();
  Provide<RechargeTodayRankProxy>();
  Provide<VipExProxy>();
  Provide<VipMediator>();
  Provide<VipProxy>();
  Provide<VipTaskMediator>();
  Provide<VipTaskProxy>();
  Provide<WeekGiftProxy>();
  Provide<WeekGiftViewMediator>();

  // Views with a template of their own name it here. Types registered bare, such as the list
  // items, name none; VipTaskView is among these.
  Register<DaoZhuCard>();
  Register<DaoZhuView>({DaoZhuView::kTemplate});
  Register<EnergyRewardItem>();
  Register<EverydayFirstRechargeItem>();
  Register<EverydayFirstRechargeView>({EverydayFirstRechargeView::kTemplate});
  Register<FirstRechargeDayItem>();
  Register<FirstRechargeTips>();
  Register<FirstRechargeView_New>({FirstRechargeView_New::kTemplate});
  RegisterWindow<FreeBuyView>(FreeBuyView::kTemplate, {.atOnce = true});
  Register<GetLimitGiftTips>({GetLimitGiftTips::kTemplate});
  Register<Item_Recharge>();
  Register<LimitGiftItem>();
  Register<LimitGiftView>({LimitGiftView::kTemplate});
  Register<NewEverydayRechargeView>({NewEverydayRechargeView::kTemplate});
  Register<NewServerRechargeGiftItem>();
  Register<NewServerRechargeRechargeItem>();
  Register<NewServerRechargeView>({NewServerRechargeView::kTemplate});
  Register<OptionalGiftItemView>();
  Register<OptionalGiftView>({OptionalGiftView::kTemplate});
  RegisterWindow<RechargeSuccessView>(RechargeSuccessView::kTemplate, {.atOnce = true});
  Register<RechargeTodayBuyItemView>();
  Register<RechargeTodayRankItemView>();
  Register<RechargeTodayRankView>({RechargeTodayRankView::kTemplate});
  Register<RechargeTodayRewardItemView>();
  Register<RechargeTodayView>({RechargeTodayView::kTemplate});
  Register<RechargeView>({RechargeView::kTemplate});
  Register<Template_Recharge>();
  Register<VIPFunItem>();
  Register<VIPGiftItem>();
  // `closedBy` ties the window to a notification, so code that wants it closed can send that and
  // needs no reference to the view.
  RegisterWindow<VIPView>(VIPView::kTemplate, {.closedBy = NotificationConstant::HIDE_VIP_VIEW});
  Register<VipTaskItemView>();
  Register<VipTaskView>();
  Register<WeekGiftItem>();
  Register<WeekGiftView>({WeekGiftView::kTemplate});

  using Message::FirstRechargeMessage, Message::RechargeMessage;
  // The directions are named from the server's side: what arrives here is bound under ProtocolOut,
  // while RechargeProxy::GetOrder sends its request under ProtocolIn. A handler bound under the
  // wrong one would wait for the client's own command.
  CommandManager::Bind(ProtocolOut::CMD_ORDER_CREATE, &RechargeMessage::ORDERCREATE);
  CommandManager::Bind(ProtocolOut::CMD_ORDER_NOTIFY, &RechargeMessage::ORDERNOTIFY);
  CommandManager::Bind(ProtocolOut::CMD_PAYAWARD_AWARDSTALL, &FirstRechargeMessage::AWARDDATA);
  CommandManager::Bind(ProtocolOut::CMD_PAYAWARD_AWARDTYPE, &FirstRechargeMessage::CMD_PAYAWARD_AWARDTYPE);
  // The handlers of these two treat their data differently: the first adds keys to those already
  // known, the second replaces the whole string of gift ids.
  CommandManager::Bind(ProtocolOut::CMD_RECHARGED_TEMIDS, &RechargeMessage::RechargedTemids);
  CommandManager::Bind(ProtocolOut::CMD_RECHARGED_GIFTS, &RechargeMessage::RechargedGifts);
  AskAnew<msg::S2CWeekendMsg>();  // asked with the answer's record

  AddRedPoint({.id = RedPointType::EVERY_DAY_FIRST_RECHARGE,
               .lit = [] { return EverydayFirstRechargeProxy::Instance().isRed(); }});
  // Like the point above, this one names no feature; the unlock condition stands with its button
  // further down.
  AddRedPoint(
      {.id = RedPointType::EVERY_DAY_RECHARGE, .lit = [] { return EverydayRechargeProxy::Instance().Uncollected(); }});
  // Two buttons use this point as their dot, the one on the activities strip and the one beside
  // the role's portrait, so a change to its test shows on both.
  AddRedPoint({.id = RedPointType::FIRST_RECHARGE_NEW, .feature = OpenSystemType::OPEN_SYSTEM_CHARGE, .lit = [] {
                 return FirstRechargeProxyNew::Instance()->showRedPoint();
               }});
  AddRedPoint({.id = RedPointType::FREE_BUY_RED_POINT, .feature = OpenSystemType::OPEN_SYSTEM_FREE_BUY, .lit = [] {
                 return FreeBuyProxy::Instance().HasReward();
               }});
  AddRedPoint({.id = RedPointType::LIMIT_GIFT, .feature = OpenSystemType::OPEN_SYSTEM_LIMITGIFT});
  // RedPoint is false while the event is closed, whatever its tiers and boxes say.
  AddRedPoint({.id = RedPointType::NEW_SERVER_HAO_LI, .parent = RedPointType::NEW_SERVER, .lit = [] {
                 return NewServerRechargeProxy::Instance().RedPoint();
               }});
  // Has no test of its own: the gift and task points below name it as their parent. Three buttons
  // use it as their dot: the charge group, the VIP button inside that group and the one at the
  // role's portrait.
  AddRedPoint({.id = RedPointType::VIP});
  AddRedPoint({.id = RedPointType::VIPGIFT, .parent = RedPointType::VIP, .lit = [] {
                 return VipExProxy::Instance().IsGiftRed();
               }});
  // IsTaskRed needs no instance, so its address can serve as the test; the gift point needs a
  // lambda to reach the proxy.
  AddRedPoint({.id = RedPointType::VIPTASK, .parent = RedPointType::VIP, .lit = &VipExProxy::IsTaskRed});

  namespace N = NotificationConstant;
  // For buttons whose glow has no condition of its own.
  const auto always = [] { return true; };
  // Has no `press`, as there is no window behind it. It carries the VIP dot so that a waiting
  // reward can be seen while the group is still folded.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnCharge",  // unfolds the two below
            .feature = OpenSystemType::OPEN_SYSTEM_BUSINESS_CHARGE,
            .dot = RedPointType::VIP});
  // Sends fixes the notification and its payload now; the press sends them later. It is the same
  // notification that OpenRecharge uses, with the tab as its argument.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "SubGroupRecharge/BG/BtnCharge",
            .press = Sends(N::COMMERCETOTALVIEW_OPEN, GlobalPanelEnum::Commerce::Recharge),
            .sound = "ui_shangcheng"});
  AddEntry({.strip = EntryStrip::Activities,
            .button = "SubGroupRecharge/BG/BtnVip",
            .press = Sends(N::SHOW_VIP_VIEW),
            .sound = "ui_shangcheng",
            .feature = OpenSystemType::OPEN_SYSTEM_MAIN_UI_VIP,
            .dot = RedPointType::VIP});
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnFirstCharge",
            .press = Sends(N::FIRSTRECHARGEVIEWOPEN),
            .sound = "ui_baitan",
            .feature = OpenSystemType::OPEN_SYSTEM_CHARGE,
            // While its countdown runs, the offer has a button beside the role's portrait.
            .shows =
                [] {
                  const auto offer = FirstRechargeProxyNew::Instance();
                  // Both conditions have to hold. With firstPayOpenTime at 1 or more this button
                  // stays away even though the offer exists; below 1 it takes over.
                  return offer->IsShowFirstRecharge() && offer->firstPayOpenTime < 1;
                },
            .dot = RedPointType::FIRST_RECHARGE_NEW,
            .glows = always});
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnEverydayFirstRecharge",
            .press = Sends(N::SHOW_EVERYDAY_FIRSTRECHARGE_VIEW),
            .sound = "ui_jineng",
            .feature = OpenSystemType::OPEN_SYSTEM_EVERYDAY_FIRSTRECHARGE,
            .dot = RedPointType::EVERY_DAY_FIRST_RECHARGE});
  // The 0 is there because SHOW_FREEBUY_VIEW is typed with an int. An empty list of offers hides
  // the button, so the window isn't opened from here with nothing to show.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnFreeBuy",
            .press = Sends(N::SHOW_FREEBUY_VIEW, 0),
            .sound = "ui_zuduipingtai",
            .feature = OpenSystemType::OPEN_SYSTEM_FREE_BUY,
            .shows = [] { return !FreeBuyProxy::Instance().freeBuyInfos.empty(); },
            .dot = RedPointType::FREE_BUY_RED_POINT,
            .glows = always});
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnEverydayRecharge",
            .press = Sends(N::SHOW_NEW_EVERYDAY_RECHARGE, 0),
            .sound = "ui_jineng",
            .feature = OpenSystemType::OPEN_SYSTEM_EVERY_DAY_RECHARGE,
            .shows =
                [] {
                  const auto& today = EverydayRechargeProxy::Instance();
                  // The message is tested first, so ReceiveAwardCompleted isn't asked before there
                  // is one. Swapping the two would ask it about a day whose state hasn't come.
                  return today.everydayMsg && today.ReceiveAwardCompleted();
                },
            .dot = RedPointType::EVERY_DAY_RECHARGE,
            .glows = always});
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnWeekendReward",
            .press = Sends(N::SHOW_WEEKGIFT_VIEW),
            .sound = "ui_jineng",
            .feature = OpenSystemType::OPEN_SYSTEM_WEEKENDREWARD,
            .shows = [] { return WeekGiftProxy::isWeekend(GameApp::getDateTime()); },
            .glows = always});
  AddEntry({.strip = EntryStrip::Screen,
            .button = "LeftTop/RoleInfor/VIPBG",
            .press =
                [] {
                  // A lambda and not Sends, because the arena check has to run at each press. When
                  // it refuses, no notification goes out and the window stays closed.
                  if (!RefusedInArena(70002030)) NoteSender::SendNotification(N::SHOW_VIP_VIEW);
                },
            .feature = OpenSystemType::OPEN_SYSTEM_VIP,
            .dot = RedPointType::VIP});
  // Opens the same window as BtnFirstCharge but names neither a feature nor a `shows` condition,
  // so this entry doesn't decide when the button can be seen.
  AddEntry({.strip = EntryStrip::Screen,
            .button = "LeftTop/RoleInfor/BtnFirstRecharge",
            .press =
                [] {
                  // The tips needn't be in the scene, hence the test. They are closed before the
                  // notification goes out, so they don't stay up beside the window it opens.
                  if (const auto tips = engine::World::FindOne<FirstRechargeTips>()) tips->OnClose();
                  NoteSender::SendNotification(N::FIRSTRECHARGEVIEWOPEN);
                },
            .dot = RedPointType::FIRST_RECHARGE_NEW});
}

}  // namespace G

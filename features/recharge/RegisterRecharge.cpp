#include "features/recharge/Panel_RechargeProxy.h"
#include "features/recharge/RechargeMessage.h"
#include "features/recharge/RechargeProxy.h"
#include "features/recharge/VipExProxy.h"
#include "features/recharge/VipProxy.h"
#include "features/recharge/VipTaskProxy.h"
#include "features/recharge/page/RechargeMediator.h"
#include "features/recharge/page/RechargeSuccessMediator.h"
#include "features/recharge/vip/VipMediator.h"
#include "features/recharge/vip/VipTaskMediator.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterRecharge() {
  Provide<Panel_RechargeProxy>();
  Provide<RechargeMediator>();
  Provide<RechargeProxy>();
  Provide<RechargeSuccessMediator>();
  Provide<VipExProxy>();
  Provide<VipMediator>();
  Provide<VipProxy>();
  Provide<VipTaskMediator>();
  Provide<VipTaskProxy>();

  Register<Item_Recharge>("Item_Recharge");
  Register<RechargeSuccessView>("RechargeSuccessView", {RechargeSuccessView::kTemplate});
  Register<RechargeView>("RechargeView", {RechargeView::kTemplate});
  Register<Template_Recharge>("Template_Recharge");
  Register<VIPFunItem>("VIPFunItem");
  Register<VIPGiftItem>("VIPGiftItem");
  Register<VIPView>("VIPView", {VIPView::kTemplate});
  Register<VipTaskItemView>("VipTaskItemView");
  Register<VipTaskView>("VipTaskView");

  using Message::RechargeMessage;
  CommandManager::Bind(ProtocolOut::CMD_ORDER_CREATE, &RechargeMessage::ORDERCREATE);
  CommandManager::Bind(ProtocolOut::CMD_ORDER_NOTIFY, &RechargeMessage::ORDERNOTIFY);
  CommandManager::Bind(ProtocolOut::CMD_RECHARGED_TEMIDS, &RechargeMessage::RechargedTemids);
  CommandManager::Bind(ProtocolOut::CMD_RECHARGED_GIFTS, &RechargeMessage::RechargedGifts);

  RedPointChecker::Add(RedPointType::VIPGIFT, [] { return VipExProxy::Instance().IsGiftRed(); });
  RedPointChecker::Add(RedPointType::VIPTASK, &VipExProxy::IsTaskRed);
}

}  // namespace G

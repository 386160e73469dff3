/*
 * Tracks the money tree's free and paid shakes and keeps its red point right. The server's state
 * message sets the fields, and a timer then watches for the free shake to return without asking
 * the server again. After a shake the state is requested anew.
 */
#include "features/welfare/NewWelfareProxy.h"

#include "config/define/SystemParamType.h"
#include "config/helpers/GameApp.h"
#include "config/records/SystemParamPo.h"
#include "features/shop/ShopNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/WelfareProxy.h"
#include "net/messages/Welfare.h"
#include "util/TimerMgr.h"

namespace G {

void NewWelfareProxy::Init() {
  On(&NewWelfareProxy::GetMoneyTree);
  On(&NewWelfareProxy::GetUseMoneyTree);
  DataModelManager::RegisterDataModel(this);
}

std::int64_t NewWelfareProxy::SecondsUntilFree() const {
  // The stamp is in milliseconds and the parameter in hours. With a stamp of 1000000 and a
  // parameter of 8, the free shake is back at 1000 + 28800 = 29800 seconds.
  const std::int64_t free =
      lastFreeRefreshTime / 1000 + std::int64_t{ParamInt(SystemParamType::FreeMoneyTreeTime)} * 3600;
  return std::max<std::int64_t>(GameApp::SecondsUntil(free), 0);
}

void NewWelfareProxy::SendMoneyTree() { Send(msg::C2SMoneyTree{}); }

void NewWelfareProxy::SendUseMoneyTree(int type) { Send(msg::C2SUseMoneyTree{.type = type}); }

void NewWelfareProxy::GetMoneyTree(const msg::S2CMoneyTree& tree) {
  lastFreeRefreshTime = tree.lastFreeRefreshTime;
  payNum = tree.payNum;
  SetMoneyTreeIsFree(tree.isFree);
  TimerMgr::Instance()->RemoveTimer("FreeMoneyTree");  // the window's, which it starts anew
  SendNotification(NotificationConstant::UPDATE_MONEYTREE_VIEW);
}

void NewWelfareProxy::GetUseMoneyTree(const Ptr<msg::S2CUseMoneyTree>& shake) {
  constexpr int kPaid = 2;
  SendMoneyTree();
  SendNotification(NotificationConstant::USER_MONEYTREE, shake);
  if (shake->type != kPaid) return;
  // The reply to the request above overwrites this with the server's own count.
  ++payNum;  // the next price is in sight before anybody can pay it
  SendNotification(NotificationConstant::UPDATE_MONEYTREE_VIEW);
}

void NewWelfareProxy::SetMoneyTreeIsFree(bool free) {
  constexpr char kTimer[] = "FreeMoneyTreeData";
  isFree = free;
  WelfareProxy::Instance()->SetRedPoint(WelfareType::MoneyTree, free);
  // This also ends the timer when its own tick finds that the wait is over.
  if (free) return TimerMgr::Instance()->RemoveTimer(kTimer);
  const auto tick = [this] {
    // Compares with the clock instead of counting ticks, so late or skipped ticks don't shift the
    // moment.
    if (SecondsUntilFree() == 0) SetMoneyTreeIsFree(true);
  };
  TimerMgr::Instance()->CreateTimerByTime(kTimer, tick, 1, 0);
}

}  // namespace G

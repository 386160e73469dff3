/*
 * Runs a window with a wheel and a panel of recharge rewards. A press on the draw button checks
 * the stakes and sends a request; the wheel turns later, when the answer arrives as a note and
 * `Spin` starts. By then the proxy may already hold the next tier, so `plateTier_` and two timers,
 * spin and rest, keep the drawn tier on the plate until the result has been seen. `Hide` stops the
 * named timers before it closes the view.
 */
#include "features/games/luckdraw/LuckDrawMediator.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/LuckDrawPo.h"
#include "engine/widgets/ScrollView.h"
#include "features/games/GameNotes.h"
#include "features/games/LuckDrawProxy.h"
#include "features/games/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "features/recharge/OpenRecharge.h"
#include "hud/redpoints/RedPointItem.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "ui/paging/PageView.h"
#include "util/EachSecond.h"
#include "util/TimerMgr.h"

namespace G {

LuckDrawMediator::LuckDrawMediator() : WindowMediator("LuckDrawMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_LUCKDRAW_VIEW, &LuckDrawMediator::Show);
  On(N::UPDATE_ZHAOCAIJINBAO_INFO, &LuckDrawMediator::OnInfo, When::Live);
  On(N::UPDATE_ZHAOCAIJINBAO_RECORD, &LuckDrawMediator::ShowRecords, When::Live);
  On(N::SHOW_LUCKDRAW_ZCJB, &LuckDrawMediator::Spin, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &LuckDrawMediator::ShowJade, When::Live);
  On(N::UPDATE_JINBAOSHENFU_STATUS, &LuckDrawMediator::OnRewardTaken, When::Live);
  On(N::UPDATE_PARCEL_ITEM, &LuckDrawMediator::ShowStake, When::Live);
}

// Empty when no info has come or its `luckId` is 0. `Draw` then sends nothing, and the cost and
// the plate fall back on the last record.
Row<LuckDrawPo> LuckDrawMediator::Tier() {
  const auto info = LuckDrawProxy::Instance().ZhaocaijinbaoInfo();
  return info && info->luckId != 0 ? Find<LuckDrawPo>(info->luckId) : Row<LuckDrawPo>();
}

int LuckDrawMediator::Jade() { return ResourcePointProxy::Instance()->getPoint(ResourcePointType::SILVERINGOT); }

// Text i lies on slot i + 1. The last one lies under the pointer, where an unknown multiple ends, too.
int LuckDrawMediator::StopAngle(const LuckDrawPo& tier, float multiple) {
  // Angles run downward from 0, so a stop lies past `kTwoTurns` by part of a turn. With 8 slots of
  // 45 degrees, a match on slot 2 lies 360 - 90 = 270 degrees further. Of equal multiples, the
  // later slot wins.
  constexpr int kSlotAngle = 360 / LuckDrawView::kSlots;
  const auto texts = StringUtil::SplitOften1(tier.multiple);
  for (int slot = static_cast<int>(texts.size()) - 1; slot > 0; --slot) {
    if (text::TryFloat(texts.at(slot - 1)) == multiple) return kTwoTurns - (360 - slot * kSlotAngle);
  }
  return kTwoTurns;
}

void LuckDrawMediator::StopTimers() {
  for (const char* timer : {kEndTimer, kSpinTimer, kRestTimer, kScrollTimer}) TimerMgr::Instance()->RemoveTimer(timer);
}

void LuckDrawMediator::Show() {
  if (LuckDrawProxy::Instance().ZhaocaijinbaoEndTimer() < 1) return PopTips::ShowPopTips("不在活动时间");
  view.Open({.path = LuckDrawView::kTemplate, .history = true, .animation = true}, [this](LuckDrawView& v, bool) {
    openView = false;
    // Forgets the tier shown before, so that `ShowPlate` fills the plate even if the tier is still
    // the same.
    plateTier_ = 0;
    BindButtons();
    v.ShowPanel(openView);
    ShowMain();
  });
}

void LuckDrawMediator::Hide() {
  StopTimers();
  view.Close();
}

void LuckDrawMediator::BindButtons() {
  Click(view->btnMainClose, [this] { Hide(); });
  Click(view->btnLuckDraw, [this] { Draw(); });
  Click(view->btnMainRecharge, OpenRecharge);
  Click(view->btnShenfuRecharge, OpenRecharge);
  Click(view->btnOpenShenfu, [this] {
    openView = true;
    ShowRewards();
  });
  Click(view->btnShenfuClose, [this] {
    openView = false;
    view->ShowPanel(openView);
  });
  Click(view->btnLeft, [pages = view->pageView] { pages->ScrollToPage(pages->getPageIndex() - 1); });
  Click(view->btnRight, [pages = view->pageView] { pages->ScrollToPage(pages->getPageIndex() + 1); });
}

void LuckDrawMediator::OnInfo() {
  ShowMain();
  ShowRewards();
  // `ShowRewards` opens its panel as it fills it, so the choice kept in `openView` is put back
  // last.
  view->ShowPanel(openView);
}

// The player may have left the rewards meanwhile.
void LuckDrawMediator::OnRewardTaken() {
  if (view->shenfuPanel->Active()) ShowRewards();
}

void LuckDrawMediator::ShowStake() {
  if (const auto tier = Tier()) view->ShowStake(*tier);
}

void LuckDrawMediator::ShowMain() {
  constexpr int kTalisman = 107132;
  EachSecond(kEndTimer, [this] {
    const int left = LuckDrawProxy::Instance().ZhaocaijinbaoEndTimer();
    if (view) view->ShowTime(left);
    return view && left > 0;
  });
  view->redPoint->SetPointId(RedPointType::LUCKDRAW_SHENFU);
  view->redPoint->UpdateState();
  LuckDrawView::ShowJadeIcon(view->imgJadeIcon);
  ShowJade();
  ItemIcon(view->shenfuIcon, kTalisman);
  const auto tier = Tier();
  view->ShowCost(tier ? *tier : *All<LuckDrawPo>().back());
  ShowPlate();
  Localize(view->txtBtnLuckDraw, tier ? 21200003 : 21200019);
  SetDisabled(view->btnLuckDraw, !tier);
  ShowRecords();
}

void LuckDrawMediator::ShowJade() {
  view->texJadeNum->SetText(std::to_string(Jade()));
  ShowStake();
}

void LuckDrawMediator::ShowRecords() {
  view->ShowRecords(LuckDrawProxy::Instance().RecordMsgs());
  // To the newest line, once the list is laid out.
  const auto list = view->recordList;
  TimerMgr::Instance()->CreateTimerByTime(kScrollTimer, WhenAlive(list, [list] { list->SetVertical(0); }), 0.01f, 1);
}

void LuckDrawMediator::ShowRewards() {
  auto& model = LuckDrawProxy::Instance();
  const auto info = model.ZhaocaijinbaoInfo();
  const int charged = info ? info->chargeValue : 0;
  view->ShowPanel(true);
  view->texRechargeNum->SetText(Format(KLocalization::GetLocalString("活动内已充值{0}元"), charged));
  view->ShowRewards(model.JinbaoShenfuList(), charged, LuckDrawProxy::SendGetjinbaoshenfuReward);
  // The pages are counted after a short delay, from the children present by then; the window may
  // have closed meanwhile.
  const auto layOut = [this] {
    if (view) view->pageView->reset(view->shenfuContent->ChildCount());
  };
  TimerMgr::Instance()->CreateTimerByTime(kScrollTimer, layOut, 0.05f, 1);
}

// The next tier comes while the last draw is still on the plate.
void LuckDrawMediator::ShowPlate() {
  const auto timers = TimerMgr::Instance();
  if (timers->HasTimer(kSpinTimer) || timers->HasTimer(kRestTimer)) return;
  const auto tier = Tier() ? Tier() : All<LuckDrawPo>().back();
  // The plate is filled again just when the tier differs, and `plateTier_` takes the new id in the
  // same step.
  if (std::exchange(plateTier_, tier->id) != tier->id) view->ShowPlate(*tier);
}

// Both stakes are needed, jade for the price and items for the cost: with a price of 100, 99 jade
// leads to recharge, while 100 goes on to the items. A press during a spin is dropped without a
// tip.
void LuckDrawMediator::Draw() {
  if (TimerMgr::Instance()->HasTimer(kSpinTimer)) return;
  if (LuckDrawProxy::Instance().activityIds.empty())
    return PopTips::ShowPopTips(KLocalization::GetLocalString("活动已结束"));
  const auto tier = Tier();
  if (!tier || gaveWay_.Refuses()) return;
  if (Jade() < tier->price) {
    Tip(22500212);
    return OpenRecharge();
  }
  const auto cost = ReadEntry<Reward>(tier->item);
  if (ItemProxy::Instance()->GetParcelItemNumByID(cost.itemId) >= cost.itemNum) {
    return LuckDrawProxy::SendDoZhaocaijinbao(tier->id);
  }
  Tip(24000301, CUtils::GetItemName(cost.itemId));
  ShowRewards();
}

void LuckDrawMediator::Spin(const Ptr<msg::S2CDoZhaocaijinbao>& draw) {
  constexpr int kFastStep = 20, kSlowStep = 15;
  constexpr float kRest = 1.5f;
  const auto drawn = Find<LuckDrawPo>(draw->luckId);
  if (!drawn) return;
  // An answer may come while the last draw still rests on the plate, and that rest ends here.
  TimerMgr::Instance()->RemoveTimer(kRestTimer);
  plateTier_ = drawn->id;
  view->ShowPlate(*drawn);
  // Runs each 0.03 seconds, with `angle` kept between calls, and ends at the first angle at or
  // below the stop. If `kTwoTurns` is -720, 36 steps of 20 reach it and a stop at -990 takes 18
  // more of 15, about 1.6 seconds in all.
  const auto step = [this, angle = 0, stop = StopAngle(*drawn, draw->multiple)]() mutable {
    if (!view) return StopTimers();
    angle -= angle > kTwoTurns ? kFastStep : kSlowStep;
    view->TurnPlate(angle);
    if (angle > stop) return;
    gaveWay_.Note();
    if (!Tier()) view->ShowCostRow(false);
    const auto showNext = [this] {
      // `ShowPlate` does nothing while this timer is listed, so it has to go first.
      TimerMgr::Instance()->RemoveTimer(kRestTimer);
      if (view) ShowPlate();
    };
    TimerMgr::Instance()->CreateTimerByTime(kRestTimer, showNext, kRest, 1);
    // Removed after the rest timer is set, so that there is no moment between the two when
    // `ShowPlate` could bring the next tier.
    TimerMgr::Instance()->RemoveTimer(kSpinTimer);
  };
  TimerMgr::Instance()->CreateTimerByTime(kSpinTimer, step, 0.03f, 0);
}

}  // namespace G
